/*
 * Turns the state of a payment into tracking events. `useResultReports` sets up one watcher on
 * `result.state`; once a state has settled it sends the page view and, depending on the outcome
 * and the order type, the pay event, the end of a repurchase, the subscription result and the
 * conversion. The small getters read `result` and `query` at the moment of sending, so they see
 * the record fetched by then. It has to be called before the manager runs, since the watcher
 * doesn't fire for a state that is already there.
 */
import type { PageState, PaymentResultManager } from './manager'
import type { PayResultQuery } from '@/domain/payment/resultAddress'
import { watch } from 'vue'
import { TRACKING_NAMES } from '@/domain/payment/payResult'
import { factsOf, formatPayMethodLabel } from '@/domain/payment/payTypes'
import { reportPay } from '@/tracking/advertising/conversions'
import { searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { clearPayResultGoodsFunnelContext, syncPayResultGoodsFunnelFromOptions, trackPayResultGoodsFunnelStep } from '@/tracking/purchase/payResultGoodsFunnel'
import { getSubscribeResultContext, isSubscribeResultReported, markSubscribeResultReported } from '@/tracking/purchase/subscribeResult'

/**
 * '1,200' becomes 1200; null, undefined and text that is no number become 0.
 */
const amountOf = (amount: unknown) => Number(String(amount ?? '').replaceAll(',', '')) || 0

/** What the result page tells of a payment. It follows the state, so a success that arrives late is reported too. */
export function useResultReports(result: PaymentResultManager, query: PayResultQuery & { payPrice?: string }) {
  const orderNo = () => query.orderNo || result.orderData?.orderNo || result.orderData?.orderId || ''
  const payType = () => result.orderData?.payType || query.payType || ''
  const outcome = () => result.isSuccess ? 'success' : 'fail'
  const failCode = () => result.isSuccess ? '' : result.errorMessage || result.state

  // Happens once at setup; a truthy result is what lets a later success close the repurchase.
  const repurchase = syncPayResultGoodsFunnelFromOptions(query, { orderNo: result.orderId, orderType: result.orderType, payType: query.payType })

  function endRepurchase() {
    trackPayResultGoodsFunnelStep('pay_success', { orderNo: orderNo(), orderType: result.orderType, payType: payType() })
    clearPayResultGoodsFunnelContext()
  }

  function reportSubscription() {
    const { raw = {}, orderId, payPrice } = result.orderData ?? {}
    const number = raw.subscribeOrderNo || orderId || query.orderNo || result.orderId
    // The mark goes by number and outcome, so a failure and a later success are both told, but a
    // second visit with the same outcome isn't.
    if (isSubscribeResultReported(number, outcome()))
      return
    const context = getSubscribeResultContext(number)
    pointReport.event('subscribe_purchase_result', {
      订阅订单号: number,
      订阅分类: context?.订阅分类 || [raw.firstCateName, raw.secondCateName].filter(Boolean).join('/') || raw.className,
      订阅时长: context?.订阅时长 ?? 0,
      实际支付方式: formatPayMethodLabel(result.payType || raw.payType),
      实际支付金额: amountOf(payPrice),
      结果: outcome(),
      失败错误码: failCode(),
    })
    markSubscribeResultReported(number, outcome())
  }

  /** Money that only moves to the balance has bought nothing yet. */
  function reportConversion() {
    const { raw, orderNo, photoSamplesOrderNo, payPrice } = result.orderData ?? {}
    const orderId = (orderNo || photoSamplesOrderNo || result.orderId).trim()
    // Any of three signs makes it a recharge, such as an order number like 'RECHARGE1' when the
    // type says nothing.
    const isRecharge = result.orderType === 'recharge' || raw?.rechargeType || /^recharge/i.test(orderId)
    if (!isRecharge && orderId !== '-')
      reportPay({ payPrice: amountOf(payPrice || query.payPrice), orderId })
  }

  let reported: PageState | undefined
  watch(() => result.state, (state) => {
    // The page asks again, and mostly hears the same.
    if (result.isLoading || state === reported)
      return
    // Loading leaves `reported` alone, so failed, loading, failed is told once, whereas a success
    // after a failure is told as well.
    reported = state
    // Without an event in the facts of the pay type, `user_pay` is left out.
    const successEvent = result.isSuccess && factsOf(result.orderData?.payType)?.successEvent
    if (successEvent)
      pointReport.event('user_pay', successEvent)
    if (result.isSuccess && repurchase)
      endRepurchase()
    pointReport.event('pay_result_page_view', {
      order_id: orderNo(),
      pay_method: payType(),
      pay_amount: amountOf(result.orderData?.payPrice),
      result: outcome(),
      fail_code: failCode(),
    })
    if (result.orderType === 'subscribe')
      reportSubscription()
    if (result.isSuccess)
      reportConversion()
  })

  return {
    trackPageView: () => pointReport.pageReport(TRACKING_NAMES[result.orderType]),

    /** The first page of recommended goods has come, or failed. */
    recommendationsSettled: (hasGoods: boolean) => searchFunnel.track('payResultPageView', {
      订单号: orderNo(),
      订单所属站点: result.orderData?.originSite || result.orderType,
      实际支付金额: result.orderData?.payPrice,
      支付方式: payType(),
      推荐商品是否有数据: hasGoods,
    }),
  }
}
