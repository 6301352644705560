import { getAdKey } from '@/api/advertising'
import { getStorageSync } from '@/config/storage'
import { adAttribution } from './adAttribution'

/** Somebody has made an account, or has paid for something other than a recharge. Only the first of each is told, and only after a click. */
export const { reportRegister, reportPay } = adAttribution

/** Tells that the advertisement which opened the client has led to a login, unless that was too long ago. */
export function reportAdClick(now = Date.now()) {
  const click = getStorageSync('adKey')
  if (click && click.expiration > now)
    getAdKey(click).catch(() => {})
}
