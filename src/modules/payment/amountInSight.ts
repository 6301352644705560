import type { PreOrderAmounts } from '@/domain/orders/preOrder'
import { whileLoading } from '@/composables/loading/whileLoading'
import { amountsOfOrder } from '@/domain/orders/checkout'
import { isPaid } from '@/domain/payment/payResult'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { fetchOrderDetail } from './verification'

/**
 * Whether the service still asks for the amount that the user has seen, and so may take it. `ask` brings the page up to date and
 * gives what it shows then, or nothing when that failed and the user knows. A new amount is his to confirm by another tap.
 */
export async function isStillAsked(seen: number, ask: () => Promise<number | undefined>): Promise<boolean> {
  const answer = await ask()
  if (answer === undefined)
    return false
  // The service may write it as a text. What is no number equals nothing, not even itself.
  const [before, now] = [seen, answer].map(amount => Number.parseFloat(String(amount)))
  if (now !== before)
    tw($t(Number.isNaN(now) ? 'loading.loadFail' : 'order_confirm.priceUpdated'))
  return now === before
}

/** What an order asks for now: its goods may have become dearer while it was created, or its points may be gone. */
export async function readOrderAmounts(orderNo: string, orderType: string): Promise<Partial<PreOrderAmounts>> {
  const order = await whileLoading(() => fetchOrderDetail(orderNo, orderType), $t('order_confirm.orderPaying'))
  // It asks for nothing more, and tells what it took, with the surcharge.
  if (isPaid(order))
    return {}
  const amounts = amountsOfOrder(order)
  if (amounts.payFee === undefined)
    throw new Error(`The order ${orderNo} has no amount.`)
  return amounts
}
