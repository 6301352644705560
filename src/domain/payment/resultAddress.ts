import { addQuery } from '@/utils/address'

export const payResultPage = '/subPackages/pagesOther/payResult/index'

/** "sgdg" and "agent" both mean the purchasing agent; "yahoo" is an auction's product bought at once. */
export type OrderType = 'normal' | 'photoSamples' | 'recharge' | 'yahoo_auctions' | 'yahoo' | 'sgdg' | 'agent' | 'subscribe' | 'message'

const passedOn = ['status', 'isDirectPurchase', 'platform', 'isReturnApp', 'gsChain', 'paypal', 'paymentId', 'PayerID', 'token', 'cardToken'] as const

type Key = typeof passedOn[number] | 'payType' | 'photo' | 'topUp' | 'auctions'
  | 'orderNo' | 'order_id' | 'outTradeNo' | 'out_trade_no' | 'orderType' | 'order_type' | 'type'

/** What the result page is told. Web pages and providers still use older names for the number and the kind. */
export type PayResultQuery = Partial<Record<Key, string>>

type Input = Partial<Record<Key, string | number | boolean>>

const kindsByNumber: [prefix: string, kind: OrderType, flag?: Key][] = [
  ['photo', 'photoSamples', 'photo'],
  ['recharge', 'recharge', 'topUp'],
  ['auctions', 'yahoo_auctions', 'auctions'],
  ['SGDG', 'sgdg'],
  ['subscribe', 'subscribe'],
]

const renamed = new Map([['agent', 'sgdg'], ['auctions', 'yahoo_auctions'], ['subscribeOrder', 'subscribe']])

export const getRawOrderType = ({ orderType, order_type, type }: Input) => String(orderType || order_type || type || '')

/** The kind that a flag or the beginning of the number tells, for who knows nothing else of the order. */
export const orderTypeOf = (orderNo: string, flags: Input = {}): OrderType =>
  kindsByNumber.find(([prefix, , flag]) => (flag && Number(flags[flag])) || orderNo.startsWith(prefix))?.[1] ?? 'normal'

/** The address of the page on which every payment ends. */
export function buildPayResultUrl(input: Input = {}): string {
  const orderNo = String(input.orderNo || input.order_id || input.out_trade_no || '')
  const named = getRawOrderType(input)
  return addQuery(payResultPage, {
    orderNo,
    orderType: named ? renamed.get(named) ?? named : orderTypeOf(orderNo, input),
    payType: input.payType,
    outTradeNo: input.outTradeNo || input.out_trade_no,
    ...Object.fromEntries(passedOn.map(key => [key, input[key] || ''])),
  })
}
