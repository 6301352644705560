import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { OrderType, PayResultQuery } from '@/domain/payment/resultAddress'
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

const isAgentOrder = (orderType: OrderType) => orderType === 'sgdg' || orderType === 'agent'

/** The record of whatever was paid for, from the endpoint of its kind. */
export function fetchOrderDetail(orderNo: string, orderType: OrderType): Promise<PaidOrder> {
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
  orderType: OrderType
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

/** The service refuses to confirm what the provider hasn't got; without its answer the money may have been taken. */
export function falseIfRefused(error: unknown) {
  if (!isRequestError(error, 'refused'))
    throw error
  return false
}

/**
 * What has become of an order: its record while it is unpaid, nothing once the service or the provider has the money.
 * It rejects when nobody can tell, and then the order may be neither paid nor cancelled.
 */
export async function fetchUnpaidOrder(orderNo: string, orderType: OrderType, attempt: Partial<Pick<Payment, 'payType' | 'outTradeNo'>> = {}): Promise<PaidOrder | undefined> {
  const newest = newestTry(orderNo)
  // Its record may follow late. But the number of a bid that is raised may be paid once more.
  if (newest?.status === 'paid' && orderType !== 'yahoo_auctions')
    return undefined
  const order = await fetchOrderDetail(orderNo, orderType)
  if (isPaid(order, orderType))
    return undefined
  const { payType = newest?.payType ?? order.payType ?? '', outTradeNo = order.outTradeNo } = attempt
  const hasProviderGot = await verifyPayment({ orderNo, orderType, payType, outTradeNo }).then(({ success }) => success, falseIfRefused)
  return hasProviderGot ? undefined : order
}
