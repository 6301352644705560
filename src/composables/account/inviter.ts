import { spread } from '@/api/promotion'
import { appCache, safeSetStorageSync } from '@/config/storage'

/** The id of who invited the user, as a link told it. */
export const inviterId = () => appCache.has('spread') ? Number(appCache.get('spread')) || undefined : undefined

/** Calls tell the invitation from now on; without a new code the old one stays. */
export function keepInviteCode(code?: string) {
  if (code)
    safeSetStorageSync('inviteCode', code)
}

/** Binds the user who has just logged in to who invited him, without a word: a link told the inviter's id. */
export async function silenceBindingSpread() {
  const told = getApp<{ spread?: number | string }>().globalData!
  const inviter = Number.parseInt(String(told.spread)) || 0
  if (inviter)
    await spread(inviter).catch(() => told.spread = 0)
  else
    appCache.set('spread', 0)
}
