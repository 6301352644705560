export type IdentityPurpose = 'PASSWORD_SET' | 'PASSWORD_CHANGE' | 'PASSWORD_RESET' | 'BIOMETRIC_ENROLLMENT'

export interface PaySecurityStatus {
  passwordSet: boolean
  /** False when the service doesn't accept this device's credential. */
  biometricAvailable?: boolean
}

/** What an authorisation is good for: one order, or an amount while there is no order yet. */
export type PayTarget = { orderNo: string, orderType: string } | { amount?: number | string, currency: string }

type Flag = number | string | boolean

/** What callers know of the kind of an order, under the names of their own records. */
export interface OrderKind {
  orderType?: string
  order_type?: string
  type?: string
  photo?: Flag
  topUp?: Flag
  auctions?: Flag
  messageType?: Flag
}

const orderTypeNames = {
  order: ['normal', 'order'],
  sgdg: ['agent', 'sgdg'],
  auctions: ['auctions', 'yahoo_auctions'],
  message: ['message'],
  photoSamples: ['photosamples', 'photo_sample', 'photo'],
  subscribeOrder: ['subscribe', 'subscribeorder', 'subscribe_order'],
  recharge: ['recharge', 'topup'],
}

/** The kind of an order as pay security calls it, which isn't always as the result page does. */
export function resolvePaySecurityOrderType(kind: OrderKind, orderNo = ''): string {
  const named = kind.orderType || kind.order_type || kind.type
  if (named)
    return Object.entries(orderTypeNames).find(([, names]) => names.includes(named.toLowerCase()))?.[0] ?? named
  if (Number(kind.photo) || orderNo.startsWith('photo'))
    return 'photoSamples'
  if (Number(kind.topUp) || orderNo.startsWith('recharge'))
    return 'recharge'
  if (Number(kind.auctions) || orderNo.startsWith('auctions'))
    return 'auctions'
  if (orderNo.toUpperCase().startsWith('SGDG'))
    return 'sgdg'
  if (orderNo.startsWith('subscribe'))
    return 'subscribeOrder'
  return orderNo.startsWith('message') || kind.messageType ? 'message' : 'order'
}

export interface Purchase extends OrderKind {
  /** In yen, unless `currency` says otherwise. */
  amount?: number | string
  /** Authorised in place of an absent `amount`. */
  price?: number | string
  currency?: string
  orderNo?: string
}

export function payTargetOf(purchase: Purchase): PayTarget {
  const { orderNo, amount = '', price, currency } = purchase
  if (orderNo)
    return { orderNo, orderType: resolvePaySecurityOrderType(purchase, orderNo) }
  return { amount: amount === '' ? price : amount, currency: currency || 'JPY' }
}

/** A balance that isn't known is left for the service to judge. */
export const isBalanceInsufficient = (amount: number | string | undefined, balance?: number | string | null) =>
  (balance ?? '') !== '' && Number(balance) < (Number(amount) || 0)
