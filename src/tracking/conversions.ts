import { getAdKey } from '@/api/advertising'
import { getStorageSync } from '@/config/storage'

/** On the bus of the client, when somebody has made an account: what attributes installations to advertisements listens for it. */
export const REGISTERED_EVENT = 'account:registered'

export const reportRegister = () => uni.$emit(REGISTERED_EVENT)

/** The same when something other than a recharge has been paid for. */
export const PAID_EVENT = 'order:paid'

export const reportPay = (payment: { payPrice: number, orderId: string }) => uni.$emit(PAID_EVENT, payment)

/** Tells that the advertisement which opened the client has led to a login, unless that was too long ago. */
export function reportAdClick(now = Date.now()) {
  const click = getStorageSync('adKey')
  if (click && click.expiration > now)
    getAdKey(click).catch(() => {})
}
