import type { PaidOrder } from '../orders/paidOrder'
import type { OrderType, PayResultQuery } from './resultAddress'
import { isOfferedPayType, normalizePayType, PayStatus } from './payTypes'
import { getRawOrderType } from './resultAddress'

/** The first rule that matches gives the kind: by one of its names, or by its flag. */
const ORDER_TYPE_RULES: { kind: OrderType, names: string[], flag?: keyof PayResultQuery }[] = [
  { kind: 'yahoo_auctions', names: ['yahoo_auctions', 'auctions'], flag: 'auctions' },
  { kind: 'yahoo', names: ['yahoo'] },
  { kind: 'sgdg', names: ['agent', 'sgdg'] },
  { kind: 'message', names: ['message'] },
  { kind: 'photoSamples', names: ['photoSamples'], flag: 'photo' },
  { kind: 'recharge', names: ['recharge'], flag: 'topUp' },
  { kind: 'subscribe', names: ['subscribe', 'subscribeOrder'] },
]

export const normalizeOrderType = (query: PayResultQuery): OrderType =>
  ORDER_TYPE_RULES.find(({ names, flag }) => names.includes(getRawOrderType(query)) || (flag && Number(query[flag])))?.kind ?? 'normal'

/** The address of the result page, whoever wrote it. */
export function parseOptions(query: PayResultQuery) {
  const outTradeNo = query.outTradeNo || query.out_trade_no || ''
  return {
    orderId: query.orderNo || query.order_id || outTradeNo,
    outTradeNo,
    orderType: normalizeOrderType(query),
    payType: normalizePayType(query.payType),
    isDirectPurchase: Boolean(query.isDirectPurchase),
    isMarkedCancelled: query.paypal === 'cancel' || Number(query.status) === PayStatus.CANCELLED,
    isMarkedUnknown: Number(query.status) === PayStatus.UNKNOWN,
  }
}

/** Whether there is a provider whom the service can ask. */
export const isVerifiable = (payType: string) => isOfferedPayType(payType) && payType !== 'yue'

/** The `payStatus` of these isn't about their payment, so `paid` goes first, as their lists and details read it. */
const goods: OrderType[] = ['normal', 'yahoo', 'message']

export function isPaid({ payStatus, paid }: PaidOrder, orderType: OrderType): boolean {
  const byStatus = typeof payStatus === 'number' ? payStatus === 1 : undefined
  return Boolean(goods.includes(orderType) ? paid ?? byStatus : byStatus ?? paid)
}

/** One record for all kinds of orders. */
export function normalizeData(answer: PaidOrder, orderType: OrderType) {
  return {
    orderId: answer.orderNo || answer.orderId || answer.subscribeOrderNo || '',
    orderNo: answer.orderNo || '',
    photoSamplesOrderNo: answer.photoSamplesOrderNo || answer.subscribeOrderNo || '',
    payType: answer.rechargeType || answer.payType || '',
    payTypeStr: answer.payTypeStr || '',
    payPrice: answer.price || answer.payPrice || 0,
    payStatus: isPaid(answer, orderType) ? 1 : 0,
    createTime: answer.createTime || answer.payTime || '',
    isDirectPurchase: answer.createType === 1,
    isOpenVIPDialog: Boolean(answer.isOpenVIPDialog),
    originSite: answer.originSite || '',
    externalProductIds: answer.externalProductIds ?? [],
    externalProductId: answer.externalProductId || '',
    outTradeNo: answer.outTradeNo || '',
    isShowExperience: ['true', '1'].includes(String(answer.isShowExperience)),
    experience: answer.experience ?? 0,
    totalDiscount: answer.totalDiscount ?? answer.TotalDiscount ?? '',
    raw: answer,
  }
}

export type PayResultOrderData = ReturnType<typeof normalizeData>

/** What page reports call each kind of order. */
export const TRACKING_NAMES: Record<OrderType, string> = {
  normal: '普通订单',
  photoSamples: '拍照服务订单',
  recharge: '余额充值订单',
  yahoo_auctions: '日拍订单',
  yahoo: 'Yahoo一口价订单',
  sgdg: '手工代购订单',
  agent: '手工代购订单',
  subscribe: '订阅订单',
  message: '留言订单',
}
