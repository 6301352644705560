/*
 * Pure decisions for the older result flow: which kind an order is, which provider check fits it,
 * what its answer means and where the user goes next. The kind is settled first, since both the
 * reading of the record and the target page depend on it. Nothing here waits or keeps state, so
 * the same input gives the same choice.
 */
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { OrderType, PayResultQuery } from '@/domain/payment/resultAddress'
import type { TextKey } from '@/locale'
import { normalizeData } from '@/domain/payment/payResult'
import { payTypeLabelKey } from '@/domain/payment/payTypes'
import { addQuery } from '@/utils/address'

export type LegacyPayStatusQuery = PayResultQuery

/**
 * An empty orderType still wins over type, because only null and undefined fall through.
 */
export const resolveOrderType = ({ orderType, type }: LegacyPayStatusQuery) => orderType ?? type ?? ''

/**
 * The order matters, as the first match wins: with topUp "1" and the number "SGDG1" the kind is
 * "recharge". Prefixes are compared with their case.
 */
const kinds: { kind: OrderType, prefix: string, names: string[], flag?: keyof LegacyPayStatusQuery }[] = [
  { kind: 'photoSamples', prefix: 'photo', names: ['photoSamples'], flag: 'photo' },
  { kind: 'recharge', prefix: 'recharge', names: ['recharge'], flag: 'topUp' },
  { kind: 'yahoo_auctions', prefix: 'auctions', names: ['auctions'], flag: 'auctions' },
  { kind: 'sgdg', prefix: 'SGDG', names: [] },
  { kind: 'subscribe', prefix: 'subscribe', names: ['subscribe', 'subscribeOrder'] },
]

/** The first kind that the flag, the named type or the beginning of the number tells. */
export const kindOf = (orderNo: string, query: LegacyPayStatusQuery): OrderType => kinds.find(({ prefix, names, flag }) =>
  (flag && Number(query[flag])) || names.includes(resolveOrderType(query)) || orderNo.startsWith(prefix))?.kind ?? 'normal'

/**
 * The two fields come after the spread so that they replace what normalizeData gives. A price of 0
 * is kept and doesn't fall back to the other field.
 */
export const normalizePayData = (record: PaidOrder, kind: OrderType) => ({
  ...normalizeData(record, kind),
  payType: record.payType ?? record.rechargeType ?? '',
  payPrice: record.payPrice ?? record.price ?? 0,
})

export type Check = 'weixin' | 'alipay' | 'card' | '3d' | 'paypal'

/** Whom to ask about an order that the service holds for unpaid. Some providers may take money after a "cancelled". */
export function checkFor(payType: string, { isCancelled = false, isPaypalApproved = false, creditCardShow = false }): Check | undefined {
  // This and the next case stand before the cancelled test, so a cancelled address doesn't stop
  // the question. Moving them below it would call such orders cancelled unasked.
  if (payType === 'alipay')
    return 'alipay'
  if (payType === 'unionpay' || payType === 'antompay')
    return 'card'
  if (isCancelled)
    return undefined
  // A pay type that isn't listed gives undefined, and so does PayPal without approval: no provider
  // is asked.
  const checks: Partial<Record<string, Check>> = {
    weixin: 'weixin',
    aftee: 'card',
    cardpay: creditCardShow ? 'card' : '3d',
    paypal: isPaypalApproved ? 'paypal' : undefined,
  }
  return checks[payType]
}

export const hasPassed3D = (answer: { mstatus?: string } | boolean | null) => answer === true || (!!answer && answer.mstatus === 'success')

export function payLabel({ payType, payTypeStr }: { payType: string, payTypeStr: string }, text: (key: TextKey) => string): string {
  const key = payTypeLabelKey(payType)
  // For "yue" a text from the record goes before the translated label; a type with neither gives
  // an empty text.
  return (payType === 'yue' && payTypeStr) || (key ? text(key) : '')
}

export type Outcome = 'paid' | 'cancelled' | 'failed'

/** Where "查看订单" leads. */
export function orderPage(kind: OrderType, orderId: string, outcome: Outcome): string {
  // tab_status comes last, so a caller's query can't replace it.
  const details = (query: Record<string, string>) =>
    addQuery('/subPackages/pagesOther/order_details/index', { order_id: orderId, ...query, tab_status: 'orderDetail' })
  switch (kind) {
    case 'message': return '/subPackages/pages/myMessage/newIndex'
    case 'recharge': return '/pages/users/user_bill/index?type=all'
    case 'yahoo_auctions': return `/subPackages/pages/auction/index?statusId=${outcome === 'paid' ? 0 : 4}`
    case 'subscribe': return '/subPackages/pagesB/subscribe/index?current=2&from=payResult'
    case 'sgdg': return details({ type: 'auditOrder' })
    // Normal orders and photo services both end here, the paid ones with the status "已支付".
    default: return details({ status: { paid: '已支付', cancelled: '待支付', failed: '' }[outcome] })
  }
}
