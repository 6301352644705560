/*
 * Carries a tap on the pay button from the first questions to the exit. `submit` settles the
 * notice, the Korean goods, the way to pay and the fresh price; `payBy` then asks for a card or
 * the balance, creates the order if there is none, checks what is due, has the balance authorized
 * and sends the pay call. Many of these steps can end the tap, and what outlasts it is mainly
 * `checkout.orderNo`. As the user may go back during a wait, `isHere` is asked again before steps
 * that create, pay or navigate.
 */
import type { Checkout } from './checkout'
import type { OrderKind } from './purchase'
import type { OrderRequest } from '@/domain/orders/checkout'
import type { PayRequest } from '@/domain/payment/payment'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import type { PayParams } from '@/modules/payment/paymentManager'
import type { Confirmed } from '@/modules/paySecurity/useBalancePay'
import { watch } from 'vue'
import { YahooPayment } from '@/api/auctions'
import { orderPay, purchaseAgentPay } from '@/api/pay'
import { orderCreate } from '@/api/preOrders'
import { getIsNewHand } from '@/api/user'
import { useLoad } from '@/composables/loading/load'
import { whileLoading } from '@/composables/loading/whileLoading'
import { confirm } from '@/composables/ui/dialogs'
import { useIsHere } from '@/composables/ui/isHere'
import { safeSetStorageSync } from '@/config/storage'
import { orderRequestOf, sceneOf } from '@/domain/orders/checkout'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { isStillAsked, readOrderAmounts, readUnpaidAmounts } from '@/modules/payment/amountInSight'
import { toApiParams } from '@/modules/payment/paymentManager'
import { goPayResult, usePayment } from '@/modules/payment/usePayment'
import { ifTold } from '@/modules/payment/verification'
import { useBalancePay } from '@/modules/paySecurity/useBalancePay'
import { tw } from '@/platform/toast'
import { errorCodeOf, errorMessage, isRequestError, mayBeDone, showError } from '@/request/error'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { useQuickBuy } from '@/store/quickBuy'
import { pointReport } from '@/tracking/pointReport'
import { afterCancelledAuthorization, afterFailedCreation, afterPayment, AUCTION_WAIT_PAY_URL } from './exits'
import { useLeave } from './leave'
import { useCheckoutReports } from './reports'

/** The purchasing agent's checkout names only what the way to pay needs, and an older password with it. */
const payAgent = ({ orderNo, payType, payChannel, scene, statContext, payAuthorizationToken, ...card }: PayRequest) => purchaseAgentPay({
  orderNo,
  payType,
  payChannel,
  scene,
  statContext,
  ...payType === 'cardpay' && card,
  ...payType === 'yue' && { payPassword: '', payAuthorizationToken },
})

/**
 * The call and its order type belong together, as the amounts are read under the same type that is
 * paid. Whether an order is paid as an auction depends on its number, so this gives the right
 * answer only once the order exists: a Yahoo order `auctions12` goes to `YahooPayment`, one
 * without that prefix to `orderPay`.
 */
function payCallOf({ isAgent, isPaidAsAuction, isMessage }: OrderKind) {
  if (isAgent)
    return { call: payAgent, orderType: 'agent' } as const
  if (isPaidAsAuction)
    return { call: YahooPayment, orderType: 'yahoo_auctions' } as const
  return { call: orderPay, orderType: isMessage ? 'message' : 'normal' } as const
}

/** Where "忘记密码？" comes back to. */
function passwordWayBack({ isMessage, isAuction, isAgent }: OrderKind) {
  // Being a message outweighs being an auction, so this has to be asked first.
  if (isMessage)
    return { source: 'message' } as const
  if (isAuction)
    return { source: 'auction', returnPath: AUCTION_WAIT_PAY_URL } as const
  return { source: isAgent ? 'purchaseAgent' : '' } as const
}

/**
 * Needs a loaded pre-order, since `info` and `request` are taken as present. Address, coupon and
 * points come from the price request, so the order asks for the same choice that was priced.
 */
function orderOf({ preOrderNo, info, request, form, kind, load, freightPrice }: Checkout, payType: OfferedPayType): OrderRequest {
  const { addressId, couponId, useIntegral } = request!
  return orderRequestOf({ preOrderNo, info: info!, supportPartialSplit: load.data?.supportPartialSplit }, {
    addressId,
    couponId,
    useIntegral,
    payType,
    payChannel: toApiParams({ payType }).payChannel,
    purchaseType: form.purchaseType,
    remarks: form.remarks,
    storeId: form.storeId,
    mark: form.agentRemark,
    ...kind.isAgent && { freightPrice },
  })
}

/** What the pay button does. It creates the order once; every later tap pays that order. */
export function useSubmit(checkout: Checkout) {
  const app = useApp()
  const payment = usePayment({ orderNo: () => checkout.orderNo })
  const balancePay = useBalancePay()
  const reports = useCheckoutReports(checkout)
  const leave = useLeave()
  const isNewUser = useLoad(getIsNewHand, { immediate: false, silent: true })
  // Remembers a yes for as long as the page lives. A no leaves it false, and the next tap asks
  // again.
  let knowsOfKorea = false
  const isHere = useIsHere()

  // Until the answer is there, or if it fails, `data` is empty and the user is treated as not new.
  watch(() => checkout.load.data, isNewUser.reload)

  /** Korean goods can't travel with the Japanese ones that the user may have waiting. */
  async function acceptsKoreanWarehouse() {
    // The first true value ends the chain, so the dialog opens only for goods from BUNJANG and a
    // user not known to be new. The class in the text becomes an inline colour, which needs no
    // style rule in the dialog.
    knowsOfKorea ||= isNewUser.data || !isSameSite(checkout.info?.originSite, 'BUNJANG') || await confirm({
      title: $t('guide.warmTips'),
      html: $t('order_confirm.bunjangSecondConfirm').replaceAll('class="danger"', 'style="color: #ff3d58"'),
      confirmText: $t('common.gotoBuy'),
      cancelText: $t('order_addcart.consider'),
      align: 'left',
    })
    return knowsOfKorea
  }

  /** It may have run out since it was chosen. Then the order costs more, which the page now shows. */
  async function hasLostCoupon() {
    const { coupons } = checkout
    // The order counts: a coupon was chosen, the list was read anew, and now none is chosen. If
    // the list can't be read, nothing is concluded from it.
    return Boolean(coupons.chosen) && await checkout.getCouponList() && !coupons.chosen
  }

  async function tellFailedCreation(error: unknown) {
    // The user is being asked to log in, or told that the service is closed.
    if (isRequestError(error, 'login') || isRequestError(error, 'maintenance'))
      return
    // With the coupon gone the user stays to see the new price, where the exit for a refused order
    // could lead away from the page.
    if (isRequestError(error, 'refused') && await hasLostCoupon())
      return showError(error)
    const exit = afterFailedCreation(checkout.kind, { message: errorMessage(error), errorCode: errorCodeOf(error), isUnsent: isRequestError(error) && error.isUnsent })
    // Both causes are dealt with before `leave`, which may wait or close the page. Refused points
    // have no destination, so the user stays and can tap again without them.
    if (exit.cause === 'price')
      app.mercariAuctionPriceCheck = true
    if (exit.cause === 'points')
      checkout.dropPoints()
    await leave(exit)
  }

  async function readPrice() {
    await ifTold(checkout.refreshPrice())
    // Read after the refresh, since an amount taken before it would be the old one.
    return checkout.info!.payFee
  }

  /** The page shows what the order costs if that is more than the user has seen. One that has been paid meanwhile leads to its result. */
  async function isDue(seen: number, payType: OfferedPayType, isNew: boolean) {
    const { orderNo, kind } = checkout
    // An older order may have been paid since, so it is read by another function than one just
    // created.
    const dearer = await (isNew ? readOrderAmounts : readUnpaidAmounts)(orderNo, payCallOf(kind).orderType, seen, payType)
    if (!isHere())
      return false
    // Nothing at all means paid. An object without `payFee` means no higher price. With 1000 seen
    // and a `payFee` of 1200, the page gets the new amounts and `isStillAsked` compares 1000 with
    // 1200.
    if (!dearer)
      goPayResult({ status: 'paid', resultUrl: reports.buildPayResultUrl({ orderNo }) })
    else if (dearer.payFee !== undefined)
      checkout.ordered = dearer
    return isStillAsked(seen, async () => dearer && (dearer.payFee ?? seen))
  }

  async function createOrder(request: OrderRequest) {
    if (isNewUser.data)
      reports.newcomerAgreed()
    try {
      // Set only when the service has answered with a number. After a failure it stays empty,
      // which is how `payBy` learns that there is nothing to pay.
      checkout.orderNo = (await whileLoading(() => orderCreate(request), $t('order_confirm.orderPaying'))).orderNo
    }
    catch (error) {
      // It may have been created all the same.
      if (mayBeDone(error))
        useCartSelection().markChanged()
      return tellFailedCreation(error)
    }
    useCartSelection().markChanged()
    // Reads `checkout.orderNo`, so it has to follow the assignment above.
    reports.orderCreated()
  }

  /** The token, which may be empty; nothing when the balance is not to pay. */
  async function authorizeBalance(amount: number, confirmed: Confirmed) {
    const { orderNo, kind } = checkout
    const result = await balancePay.verifyBalancePay({ ...confirmed, ...passwordWayBack(kind), amount, orderNo, scene: 'order' })
    if (result.status === 'cancelled')
      await leave(afterCancelledAuthorization(kind))
    // An empty token is still a permission, so the caller must compare with `undefined` and not
    // test for truth.
    return result.status === 'authorized' ? result.token : undefined
  }

  async function send(params: PayParams) {
    const { orderNo, kind } = checkout
    // The consent is recorded before the money is asked for. The flag for the notice is stored
    // only after the call has come back, so a call that throws leaves it as it was.
    reports.payCallSent()
    const answer = await payCallOf(kind).call({ ...params, orderNo, scene: sceneOf(checkout.info!.preOrderType === 'video' ? 'video' : 'normal'), statContext: reports.statContext() })
    if (!kind.isAgent)
      safeSetStorageSync('checkNoticeStatus_orderconfirm', true)
    // A first purchase opens quick buy to the user.
    if (!useQuickBuy().config?.eligible)
      useQuickBuy().clearConfig()
    return answer
  }

  async function payBy(payType: OfferedPayType) {
    // The amount and the request are fixed before the first wait. What changes while the user
    // types a card number or a password doesn't slip into the order, and `isDue` later compares
    // with the price that was seen at the tap.
    const amount = checkout.info!.payFee
    const request = checkout.orderNo ? undefined : orderOf(checkout, payType)
    // Other ways get an empty object, which counts as true, so only a card that wasn't given ends
    // the tap. `confirmed` below works the same way.
    const card = payType === 'cardpay' ? await payment.askCard() : {}
    if (!card)
      return
    pointReport.pageReport('确认下单结算')
    const confirmed = payType === 'yue' ? await balancePay.confirmBeforeOrder({ amount, scene: 'order' }) : {}
    // The last stop before an order exists: who declines or goes back here leaves no unpaid order
    // behind.
    if (!confirmed || !isHere())
      return
    if (request)
      await createOrder(request)
    // Read only now, because the new order number also decides the kind, and with it the pay call.
    const { orderNo, kind } = checkout
    if (!orderNo || !isHere())
      return
    if (!await isDue(amount, payType, Boolean(request)))
      return
    const payAuthorizationToken = payType === 'yue' ? await authorizeBalance(amount, confirmed) : ''
    // Ways other than the balance carry an empty token and pass.
    if (payAuthorizationToken === undefined)
      return
    reports.paymentAuthorized()
    const { orderType } = payCallOf(kind)
    const outcome = await payment.pay({ payType, orderNo, orderType, card, payAuthorizationToken, send, buildResultUrl: reports.buildPayResultUrl })
    // No exit is taken when the user has to log in, so the page stays for another tap.
    if (outcome && !isRequestError(outcome.error, 'login'))
      await leave(afterPayment(kind, outcome))
  }

  async function submit() {
    // Beside a provider's window this page stays in sight.
    if (payment.lookBack())
      return
    // Comes before the checks, so a tap that they turn down is counted too.
    reports.submitClicked()
    // The list may come while the rest is asked, and what it preselects then wasn't ticked at the tap.
    const payType = checkout.pay.type
    if (!checkout.notice.ensureAccepted() || !await acceptsKoreanWarehouse())
      return
    if (!payType)
      return tw($t('order_confirm.selectPayWay'))
    // The price in sight is read before `readPrice` refreshes it, so the two can differ and the
    // user isn't charged an amount that wasn't shown.
    if (await isStillAsked(checkout.info!.payFee, readPrice))
      await payBy(payType)
  }

  // The page gets the same `payment` and `balancePay` that a tap works with, so both share one
  // state.
  return { submit, payment, balancePay }
}
