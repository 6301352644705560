import { chinaTime } from '@/utils/serviceTime'

/** An order for a keyword subscription can be paid for so long, in ms. */
export const payWindow = 600_000

export type WatchState = 'unpaid' | 'running' | 'cancelled' | 'ended'

export const timeToPay = (createTime: string, now: number) => chinaTime(createTime) + payWindow - now

/** An unpaid one counts as cancelled once its time is up, though the service may not say so yet. */
export function watchStateOf(status: number | undefined, timeLeft: number): WatchState {
  if (status === 0)
    return timeLeft > 0 ? 'unpaid' : 'cancelled'
  return status === 1 ? 'running' : status === 2 ? 'cancelled' : 'ended'
}

export type WatchAction = 'history' | 'resume' | 'pause' | 'renew' | 'delete' | 'again' | 'cancelOrder' | 'pay'

/** The buttons of a keyword subscription, from left to right. `isOnSale`: subscriptions can be bought at present. */
export function watchActionsOf(state: WatchState, { suspend, canRenewal }: { suspend: boolean, canRenewal: boolean }, isOnSale: boolean): WatchAction[] {
  const buying = (action: WatchAction) => isOnSale ? [action] : []
  if (state === 'running')
    return ['history', suspend ? 'resume' : 'pause', ...canRenewal ? buying('renew') : []]
  return state === 'unpaid' ? ['cancelOrder', ...buying('pay')] : ['delete', ...buying('again')]
}
