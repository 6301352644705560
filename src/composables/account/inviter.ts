import { spread } from '@/api/promotion'
import { appCache } from '@/config/storage'

/** Binds the user who has just logged in to who invited him, without a word: a link told the inviter's id. */
export async function silenceBindingSpread() {
  const told = getApp<{ spread?: number | string }>().globalData!
  const inviter = Number.parseInt(String(told.spread)) || 0
  if (inviter)
    await spread(inviter).catch(() => told.spread = 0)
  else
    appCache.set('spread', 0)
}
