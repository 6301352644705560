import type { PayOutcome } from './paymentManager'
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
import { $t } from '@/locale'
import { isRequestError, RequestError } from '@/request/error'
import { sleep } from '@/utils/sleep'
import { isOpen, newestTry } from './known'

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

/** Whether the money of a payment that has been begun is there: by the order's record, else by the provider. Rejects when nobody can tell. */
export async function hasArrived({ orderNo, orderType, ...tried }: Partial<Payment> & Pick<Payment, 'orderNo' | 'orderType'>, fetchRecord = fetchOrderDetail): Promise<boolean> {
  const order = await fetchRecord(orderNo, orderType).catch((error): PaidOrder => {
    // Some have a record only once they are paid. But the balance has no other witness.
    if (!isRequestError(error, 'refused') || !isVerifiable(tried.payType ?? ''))
      throw error
    return {}
  })
  // The number of a bid may be due once more, and its record tells of what was paid before.
  if (orderType !== 'yahoo_auctions' && isPaid(order, orderType))
    return true
  const { payType = order.payType ?? '', outTradeNo = order.outTradeNo } = tried
  return verifyPayment({ orderNo, orderType, payType, outTradeNo }).then(({ success }) => success, falseIfRefused)
}

/** What is asked before a payment only to be on the safe side. Without an answer in time the payment goes on, and the service has the last word. */
export const ifTold = <Answer>(answer: Promise<Answer>): Promise<Answer | void> => Promise.race([answer, sleep(10_000)]).catch(() => {})

/** Whether an order that waits needs no payment any more. Rejects while a try of this client is open and nobody can tell how it went. */
export async function isSettled(orderNo: string, orderType: OrderType, fetchRecord = fetchOrderDetail): Promise<boolean> {
  const tried = newestTry(orderNo)
  const isBid = [orderType, tried?.orderType].includes('yahoo_auctions')
  if (tried?.status === 'paid')
    return !isBid
  const isTried = Boolean(tried && isOpen(tried))
  if (isBid && !isTried)
    return false
  const arrived = await ifTold(hasArrived({ ...tried, orderNo, orderType }, fetchRecord))
  if (isTried && arrived === undefined)
    throw new RequestError('offline', $t('order_pay_status.unknown'))
  return Boolean(arrived)
}

/** The open tries that have held up a payment. */
const held = new WeakSet<PayOutcome>()

/** The same before another payment. An open try holds that up only once: when the user taps again, the service has the last word. */
export const isPaidMeanwhile = (...order: Parameters<typeof isSettled>) => isSettled(...order).catch(() => {
  const tried = newestTry(order[0])!
  if (held.has(tried))
    return false
  held.add(tried)
  throw new RequestError('offline', $t('payTips.unconfirmed'))
})
