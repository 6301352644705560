import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayResultQuery } from '@/domain/payment/resultAddress'
import { getSuctionsDetail } from '@/api/auctions'
import { getSubscribeDetail } from '@/api/keywordSubscriptions'
import { getOrderDetail } from '@/api/orders'
import {
  alipayQueryPayResult,
  cardPayQueryPayResult,
  paypalExecutePaymentResult,
  paypalExecutePaymentResultV2,
  queryPayResultV2,
  topUpPayResult,
  wechatQueryPayResult,
} from '@/api/pay'
import { photoPayResult } from '@/api/photoServices'
import { getPurchaseAgentPayStatusDetail } from '@/api/purchasingAgent'
import { isPaid, isVerifiable } from '@/domain/payment/payResult'
import { normalizePayType } from '@/domain/payment/payTypes'
import { isRequestError } from '@/request/error'
import { newestTry } from './known'

const isAgentOrder = (orderType: string) => orderType === 'sgdg' || orderType === 'agent'

/** The record of whatever was paid for, from the endpoint of its kind. */
export function fetchOrderDetail(orderNo: string, orderType: string): Promise<PaidOrder> {
  if (isAgentOrder(orderType))
    return getPurchaseAgentPayStatusDetail(orderNo)
  switch (orderType) {
    case 'photoSamples': return photoPayResult(orderNo)
    case 'recharge': return topUpPayResult(orderNo)
    case 'yahoo_auctions': return getSuctionsDetail(orderNo)
    case 'subscribe': return getSubscribeDetail(orderNo)
    default: return getOrderDetail(orderNo, orderType)
  }
}

export interface Payment extends Pick<PayResultQuery, 'outTradeNo' | 'paypal' | 'paymentId' | 'PayerID'> {
  orderNo: string
  orderType: string
  payType: string
}

export interface Verification {
  success: boolean
  /** Why not. */
  message?: string
}

/** PayPal moves the money only when the service executes what the user has approved. */
async function executePaypal({ orderNo, orderType, paypal = '', paymentId, PayerID }: Payment): Promise<Verification> {
  if (!paymentId || !PayerID)
    return { success: false, message: '用户取消支付' }
  const approval = { orderId: orderNo, paymentId, payerId: PayerID, paypal }
  const isAgent = isAgentOrder(orderType)
  const { data, message } = await (isAgent ? paypalExecutePaymentResultV2 : paypalExecutePaymentResult)(approval)
  return { success: isAgent ? data === true : message === 'ok', message: message || '支付异常' }
}

/** Has the service ask the provider about an order that it holds for unpaid. */
export async function verifyPayment(payment: Payment): Promise<Verification> {
  const { orderNo, orderType, outTradeNo } = payment
  const payType = normalizePayType(payment.payType)
  if (payType === 'paypal')
    return executePaypal(payment)
  if (!isVerifiable(payType))
    return { success: false }
  if (isAgentOrder(orderType)) {
    const { data, message } = await queryPayResultV2({ orderNo, payType, ...outTradeNo && { outTradeNo } })
    return { success: Boolean(data), message }
  }
  if (payType === 'weixin')
    return { success: Boolean(await wechatQueryPayResult(orderNo)) }
  const isAlipay = payType === 'alipay' || payType === 'internationalalipay'
  return { success: Boolean(await (isAlipay ? alipayQueryPayResult(orderNo) : cardPayQueryPayResult(orderNo, payType))) }
}

/** The service may refuse to confirm what the provider hasn't got. */
const hasProviderGot = (payment: Payment): Promise<boolean | undefined> =>
  verifyPayment(payment).then(({ success }) => success, error => isRequestError(error, 'refused') ? false : undefined)

/** The service's word on whether the money has arrived; nothing when it can't be had. */
export async function hasArrived(payment: Payment): Promise<boolean | undefined> {
  const isKnownPaid = await fetchOrderDetail(payment.orderNo, payment.orderType).then(isPaid).catch(() => undefined)
  return isKnownPaid === false ? hasProviderGot(payment) : isKnownPaid
}

/** The order that is to be paid; nothing when the service, or the provider of an earlier try, has the money. */
export async function fetchUnpaidOrder(orderNo: string, orderType: string): Promise<PaidOrder | undefined> {
  const order = await fetchOrderDetail(orderNo, orderType)
  const { payType = '', outTradeNo } = order
  return isPaid(order) || await hasProviderGot({ orderNo, orderType, payType: newestTry(orderNo)?.payType ?? payType, outTradeNo }) ? undefined : order
}
