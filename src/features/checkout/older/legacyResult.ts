/*
 * Settles one returned payment in a single pass. The address and order number give the kind, the
 * kind picks the record, and the record together with the address decides whether a provider is
 * asked. A record that already has a payStatus skips the provider; otherwise the answer alone
 * makes the payment paid. A failed record load rejects to the caller, whereas a failed provider
 * question goes through falseIfRefused first. Page and payment events are sent on the way, before
 * the outcome is returned.
 */
import type { Check, LegacyPayStatusQuery, Outcome } from './legacyRules'
import { alipayQueryPayResult, cardPayQueryPayResult, getCardPay3DResult, paypalExecutePaymentResult, wechatQueryPayResult } from '@/api/pay'
import { parseOptions, TRACKING_NAMES } from '@/domain/payment/payResult'
import { $t } from '@/locale'
import { falseIfRefused, fetchOrderDetail } from '@/modules/payment/verification'
import { useApp } from '@/store/app'
import { reportCompletePurchase } from '@/tracking/advertising/marketing'
import { pointReport } from '@/tracking/pointReport'
import { sleep } from '@/utils/sleep'
import { checkFor, hasPassed3D, kindOf, normalizePayData, resolveOrderType } from './legacyRules'

/** The time that a provider gets to tell the service. */
const providerTime = 2000

/**
 * Alipay has no entry, so a payment that it confirms sends no event.
 */
const successEvents: Partial<Record<Check, string>> = {
  'weixin': 'wx_pay_success',
  'card': 'card_pay_success',
  '3d': 'card_pay_success',
  'paypal': 'paypal_pay_success',
}

async function ask(check: Check, orderNo: string, payType: string, { paypal = '', paymentId, PayerID, token }: LegacyPayStatusQuery) {
  if (check === 'paypal') {
    // Without all three values there is nothing to execute, so the answer is false at once,
    // without the pause.
    if (!paymentId || !PayerID || !token)
      return false
    await sleep(providerTime)
    return (await paypalExecutePaymentResult({ paypal, orderId: orderNo, paymentId, payerId: PayerID })).message === 'ok'
  }
  await sleep(providerTime)
  switch (check) {
    case 'weixin': return wechatQueryPayResult(orderNo)
    case 'alipay': return alipayQueryPayResult(orderNo)
    case 'card': return cardPayQueryPayResult(orderNo, payType)
    case '3d': return hasPassed3D(await getCardPay3DResult(orderNo))
  }
}

function reportPurchase(record: unknown) {
  try {
    reportCompletePurchase(record as Parameters<typeof reportCompletePurchase>[0])
  }
  catch {
    // A record without lines is paid all the same.
  }
}

/** Loads what was paid for, and asks its provider once if the service holds it for unpaid. Fails when nobody can tell. */
export async function loadLegacyResult(orderNo: string, query: LegacyPayStatusQuery) {
  const kind = kindOf(orderNo, query)
  const orderType = resolveOrderType(query)
  const isCancelled = parseOptions(query).isMarkedCancelled
  // A cancelled return counts here too: it skips the page report, but sends no payment event
  // unless the order turns out paid.
  const isPaypalReturn = kind === 'normal' && (query.paypal === 'success' || query.paypal === 'cancel')
  if (!isPaypalReturn)
    pointReport.pageReport(TRACKING_NAMES[kind])

  // A message order has the kind "normal", as the table of kinds has no entry for it, so its own
  // type must be passed on here. A null record becomes an empty one.
  const record = await fetchOrderDetail(orderNo, kind === 'normal' && orderType === 'message' ? orderType : kind) ?? {}
  const order = normalizePayData(record, kind)
  const facts = { isCancelled, isPaypalApproved: query.paypal === 'success', creditCardShow: useApp().creditCardShow }
  // Any nonzero payStatus skips the provider, yet only 1 counts as paid below.
  const check = order.payStatus ? undefined : checkFor(order.payType, facts)
  // The record of a photo service also has the number of its goods' order, which is paid by itself.
  const paidNo = kind === 'normal' ? orderNo : order.photoSamplesOrderNo || orderNo
  const isPaid = check ? await ask(check, paidNo, order.payType, query).catch(falseIfRefused) : order.payStatus === 1

  // A PayPal return reports even when the record was already paid and no check ran. For others, a
  // paid record without a check sends nothing.
  const event = isPaypalReturn ? successEvents.paypal : check && successEvents[check]
  if (isPaid && event)
    pointReport.event('user_pay', { type: check === '3d' && orderType === 'recharge' ? `recharge_${event}` : event })
  if (isPaid && isPaypalReturn)
    reportPurchase(record)

  // Paid goes before cancelled: an Alipay order marked cancelled is still asked about, and may
  // prove paid.
  const outcome: Outcome = isPaid ? 'paid' : isCancelled ? 'cancelled' : 'failed'
  return {
    kind: orderType === 'message' ? 'message' : kind,
    outcome,
    orderId: kind === 'normal' ? orderNo : order.orderId || orderNo,
    payType: order.payType,
    orderData: { ...order, isOpenVIPDialog: order.isOpenVIPDialog && kind === 'normal' && outcome !== 'cancelled' },
    isDirectPurchase: Boolean(query.isDirectPurchase) || ((kind === 'sgdg' || kind === 'yahoo_auctions') && order.isDirectPurchase),
    successText: $t(orderType === 'recharge' && check !== 'alipay' ? 'user_payment.paySuccess' : 'common.paySuccess'),
  }
}

export type LegacyResult = Awaited<ReturnType<typeof loadLegacyResult>>
