/*
 * Carries a tap on the pay button through to a payment from the balance: gates, confirmation of
 * the amount, creation of the order, a second look at the amount, verification, payment and
 * result. The checkout holds the shared state, and its order number decides whether a tap creates
 * an order or goes on with the one that waits. Since a quote is replaced as a whole, comparing the
 * object shows whether the panel has moved on during a wait.
 */
import type { PurchaseHost } from '../host'
import type { PurchaseReports } from '../reports'
import type { QuickCheckout } from './checkout'
import type { Quote } from './quote'
import type { PreOrderAmounts } from '@/domain/orders/preOrder'
import type { PayOutcome } from '@/modules/payment/paymentManager'
import { orderPay } from '@/api/pay'
import { orderCreate } from '@/api/preOrders'
import { commitCounters } from '@/components/counter-input/counter'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { alert } from '@/composables/ui/dialogs'
import { useIsHere } from '@/composables/ui/isHere'
import { orderRequestOf, sceneOf } from '@/domain/orders/checkout'
import { buildPayResultUrl } from '@/domain/payment/resultAddress'
import { $t } from '@/locale'
import { useOrderNotice } from '@/modules/orderNotice/useOrderNotice'
import { isStillAsked, readOrderAmounts, readUnpaidAmounts } from '@/modules/payment/amountInSight'
import { goPayResult, showPayFailure, usePayment } from '@/modules/payment/usePayment'
import { useBalancePay } from '@/modules/paySecurity/useBalancePay'
import { tw } from '@/platform/toast'
import { isRequestError, mayBeDone } from '@/request/error'
import { reportPayforSuccess } from '@/tracking/purchase/goodsPurchaseTrack'
import { checkoutAddress } from '@/tracking/purchase/journey'
import { buildPaymentStatContext } from '@/tracking/purchase/paymentStatContext'
import { appendPayResultGoodsFunnelParams } from '@/tracking/purchase/payResultGoodsFunnel'
import { sleep } from '@/utils/sleep'
import { QUICK_BUY_PAY_TYPE } from './quote'

const PENDING_PAY_ORDER_LIST_PATH = '/pages/users/order_list/index?status=0'
const successTime = 2000

const paymentFacts = ({ info, couponId, useIntegral }: Quote) =>
  ({ orderInfoVo: info, payment_method: QUICK_BUY_PAY_TYPE, coupon_id: couponId, use_integral: useIntegral, quick_buy_enabled: true })

/** Turns a quote into one order, and pays that from the balance. A further tap tries to pay the same order. */
export function useQuickSubmission(
  { options, type }: PurchaseHost,
  checkout: QuickCheckout,
  { tracked, repurchase }: PurchaseReports,
  passesGates: () => boolean | Promise<boolean>,
) {
  const notice = useOrderNotice()
  const balancePay = useBalancePay()
  const payment = usePayment({ orderNo: () => checkout.orderNo.value })
  const isHere = useIsHere()

  // Coupon, points and photo come from the quote, but the handling of missing stock and the remark
  // are read from the panel when this runs, so edits made after the quote still count.
  function orderOf(quote: Quote) {
    const { info, couponId, useIntegral, photo } = quote
    return orderRequestOf(quote, {
      addressId: info.addressId ?? null,
      couponId,
      useIntegral,
      photo,
      payType: QUICK_BUY_PAY_TYPE,
      payChannel: QUICK_BUY_PAY_TYPE,
      purchaseType: checkout.outOfStockHandlingValue.value,
      remarks: [checkout.remarkText.value],
    })
  }

  // The number goes to the checkout as soon as it is known, so a later tap finds it and pays this
  // order instead of creating another. A failed call reaches neither the checkout nor the purchase
  // report.
  async function createOrder(quote: Quote) {
    const { orderNo } = await whileLoading(() => orderCreate(orderOf(quote)), $t('order_confirm.orderPaying'))
    checkout.keepOrder(quote, orderNo)
    reportPayforSuccess(tracked(), { requestData: quote.request, orderNo, source: '速购模式' })
    return orderNo
  }

  function goToUnpaidOrders() {
    if (isHere())
      uigo({ type: 'closePageGo', path: PENDING_PAY_ORDER_LIST_PATH })
  }

  /** Without an answer the order may exist all the same, and another tap must not make a second. */
  async function afterFailedCreation(error: unknown) {
    // The goods, the coupon or the points may be gone.
    if (isRequestError(error, 'refused'))
      checkout.renew()
    // Only an error after which the order may exist goes on from here. That path returns nothing,
    // which leaves the caller without an order number and ends the tap.
    if (!mayBeDone(error) || !isHere())
      throw error
    await alert($t('payTips.unanswered'))
    goToUnpaidOrders()
  }

  const resultUrlOf = (orderNo: string) =>
    checkoutAddress(appendPayResultGoodsFunnelParams(buildPayResultUrl({ orderNo, orderType: 'normal', payType: QUICK_BUY_PAY_TYPE }), repurchase()))

  function getOrderPay(quote: Quote, orderNo: string, payAuthorizationToken: string) {
    const { gsChain } = options.value
    const scene = sceneOf(type.value)
    checkout.funnel.value?.trackPaymentInitiate({ ...paymentFacts(quote), order_id: orderNo })
    const statContext = buildPaymentStatContext({ ...paymentFacts(quote), gsChain, orderNo })
    return payment.pay({
      payType: QUICK_BUY_PAY_TYPE,
      orderType: 'normal',
      orderNo,
      payAuthorizationToken,
      send: params => orderPay({ ...params, payChannel: QUICK_BUY_PAY_TYPE, orderNo, scene, statContext }),
      buildResultUrl: () => resultUrlOf(orderNo),
    })
  }

  /** When money may have left, the result page asks the service. */
  async function follow(outcome: PayOutcome) {
    if (outcome.status !== 'paid' && outcome.status !== 'unknown')
      return showPayFailure(outcome)
    if (outcome.status === 'paid') {
      tw($t('common.paySuccess'), 'success', successTime, true)
      await sleep(successTime)
    }
    // The user may have left during the wait, and then the result page must not open.
    if (isHere())
      goPayResult(outcome)
  }

  /** What the order costs, which the panel shows from then on. */
  function showOrder(quote: Quote, orderNo: string, amounts: Partial<PreOrderAmounts>) {
    // The later spread wins: a quote of 500 with amounts of { payFee: 480 } gives 480, while
    // fields that the amounts lack keep the value of the quote.
    const info = { ...quote.info, ...amounts }
    checkout.keepOrder({ ...quote, info }, orderNo)
    return info.payFee
  }

  const readOrder = async (quote: Quote, orderNo: string) => showOrder(quote, orderNo, await readOrderAmounts(orderNo, 'normal', quote.info.payFee))

  /** An order that has been paid meanwhile leads to its result. */
  async function readWaitingOrder(quote: Quote, orderNo: string) {
    const amounts = await readUnpaidAmounts(orderNo, 'normal', quote.info.payFee)
    if (amounts)
      return showOrder(quote, orderNo, amounts)
    if (isHere())
      goPayResult({ status: 'paid', resultUrl: resultUrlOf(orderNo) })
  }

  async function quickBuyCreateOrder(quote: Quote) {
    // What the gates had the user add takes a new quote.
    if (checkout.quote.value !== quote)
      return
    if (!quote.photo)
      return tw($t('serviceDescription.selectServiceHint'))
    // A new order is priced from its pre-order first. One that already waits skips this, because
    // its own amount is read further down.
    if (!checkout.orderNo.value && !await isStillAsked(quote.info.payFee, () => checkout.reprice(quote)))
      return
    // Fixed before the confirmation, so that the amount the user agrees to is also the one that
    // the order is compared with and that is verified.
    const terms = { amount: quote.info.payFee, scene: 'order' } as const
    const confirmed = await balancePay.confirmBeforeOrder(terms)
    // What the user has confirmed must still be what is on the screen.
    if (!confirmed || checkout.quote.value !== quote || checkout.isLoading.value)
      return
    // Read before the creation, which fills the same ref: afterwards a new order would look like
    // one that had been waiting.
    const waiting = checkout.orderNo.value
    const orderNo = waiting || await createOrder(quote).catch(afterFailedCreation)
    // With 500 confirmed and 520 in the order, the reader puts the 520 on the open panel before it
    // returns it. If the tap ends here, the order number stays, and the next tap starts from the
    // quote of 520.
    if (!orderNo || !await isStillAsked(terms.amount, () => waiting ? readWaitingOrder(quote, orderNo) : readOrder(quote, orderNo)))
      return
    const authorization = await balancePay.verifyBalancePay({ ...confirmed, ...terms, orderNo })
    // The order exists by now, so a user who backs out is led to the unpaid orders.
    if (authorization.status === 'cancelled')
      return goToUnpaidOrders()
    // Any other status gives false and ends the tap without a payment.
    const outcome = authorization.status === 'authorized' && await getOrderPay(quote, orderNo, authorization.token)
    if (outcome)
      await follow(outcome)
  }

  /** The tap on the pay button. */
  function confirmPay() {
    // Comes before the quote is read, so that a change it makes at once is already seen by the
    // checks below.
    commitCounters('quickBuy')
    const quote = checkout.quote.value
    if (!quote || checkout.isLoading.value || payment.lookBack())
      return
    // Tracked even when the notice isn't accepted yet, with that state in the event. The gates run
    // inside the action, so the checkout is frozen while they ask.
    checkout.funnel.value?.trackOrderSubmitClick({ ...paymentFacts(quote), is_agree_order_protocol: notice.isAccepted })
    if (notice.ensureAccepted())
      checkout.submitting.run(async () => await passesGates() && quickBuyCreateOrder(quote))
  }

  return { notice, balancePay, confirmPay }
}
