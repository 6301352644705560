/*
 * Runs the purchase of a photo service from choice to payment result. The page's address or the
 * stored `serviceItem` gives the order; `offer` loads it with the ways to pay, and `amounts`
 * follows the pick, the points and the way to pay. `submit` gathers card or balance token, checks
 * that the amount still holds, pays, and hands the outcome to `follow`. As the paying call also
 * places the order, the checks have to come before it.
 */
import type { OfferedPayType } from '@/domain/payment/payTypes'
import type { PhotoPick } from '@/domain/photoService/photoPick'
import type { PayOutcome, PayParams } from '@/modules/payment/paymentManager'
import { onUnload } from '@dcloudio/uni-app'
import { computed, ref, watch } from 'vue'
import { getOrderDetail } from '@/api/orders'
import { getPaymentMethod, getPaymentType } from '@/api/pay'
import { photoPay, serviceUpgrade } from '@/api/photoServices'
import { useLoad } from '@/composables/loading/load'
import { whileLoading } from '@/composables/loading/whileLoading'
import { useQuery } from '@/composables/navigation/query'
import { alert } from '@/composables/ui/dialogs'
import { getAppPlatform } from '@/config/configs'
import { getStorageSync, removeStorageSync } from '@/config/storage'
import { getDefaultPayList } from '@/domain/payment/payList'
import { buildPayResultUrl } from '@/domain/payment/resultAddress'
import { lacksUnpackAnswer } from '@/domain/photoService/photoPick'
import { photoAmounts, photoPayList } from '@/domain/photoService/photoPurchase'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { isStillAsked } from '@/modules/payment/amountInSight'
import { isUnanswered } from '@/modules/payment/paymentManager'
import { goPayResult, showPayFailure, usePayment } from '@/modules/payment/usePayment'
import { ifTold } from '@/modules/payment/verification'
import { useBalancePay } from '@/modules/paySecurity/useBalancePay'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { addQuery } from '@/utils/address'
import { markOrdersChanged } from '../actions'
import { goBack, tellAndGo } from '../leaving'

async function loadPayList() {
  // Not knowing the last way to pay is no obstacle, so only that failure is caught. Without the
  // switches the whole offer fails.
  const [switches, lastPayType] = await Promise.all([getPaymentMethod(), getPaymentType().catch(() => undefined)])
  return photoPayList(getDefaultPayList($t, 'photoServices'), switches, getAppPlatform(), lastPayType)
}

/** Where nothing was paid and nothing is open, the choice stays for another try. */
async function follow(outcome: PayOutcome) {
  // Comes first: with no answer it is open whether money was taken, so neither a failure nor a
  // result is shown.
  if (isUnanswered(outcome)) {
    await alert($t('payTips.unanswered'))
    return goBack()
  }
  // A failed payment by weixin is the exception: it goes on to the notice and the result page
  // below.
  if (outcome.status === 'refused' || (outcome.status === 'failed' && outcome.payType !== 'weixin'))
    return showPayFailure(outcome)
  switch (outcome.status) {
    case 'away': return
    case 'paid': return tellAndGo($t('common.paySuccess'), () => goPayResult(outcome), { icon: 'success' })
    case 'failed':
    case 'cancelled':
      await alert({ text: $t('common.payFail'), confirmText: $t('common.define') })
  }
  // Reached after the notice of a failed or cancelled payment, and at once for a status without a
  // case of its own.
  goPayResult(outcome)
}

/** Buying a photo service for the order that was stored as `serviceItem`, or a larger one for the order that the address names. */
export function usePhotoPurchase() {
  const app = useApp()
  const { recommend, oldId, orderId } = useQuery<Record<'recommend' | 'oldId' | 'orderId', string>>()
  // Either parameter makes it an upgrade. The order number then comes from the address, and the
  // stored item is not read at all.
  const isUpgrade = Boolean(recommend || oldId)
  const item = (!isUpgrade && getStorageSync('serviceItem')) || undefined
  const orderNo = (isUpgrade ? orderId : item?.id) ?? ''
  // Cleared on leaving, so that a later purchase does not find the item of this one.
  onUnload(() => removeStorageSync('serviceItem'))

  const pick = ref<PhotoPick | null>(null)
  const usesPoints = ref(false)
  const payType = ref<OfferedPayType>('weixin')
  // Points are dropped when the pick is taken back. Because of `&&=`, a new pick never switches
  // them on by itself.
  watch(pick, chosen => usesPoints.value &&= Boolean(chosen))

  const offer = useLoad(async () => {
    const [order, payList] = await Promise.all([getOrderDetail(orderNo), loadPayList()])
    // The first way to pay is chosen beforehand; an empty list leaves the choice as it was.
    payType.value = payList[0]?.value ?? payType.value
    return { order, payList }
  }, { immediate: Boolean(orderNo) })

  // Without an order number the offer is not loaded either, and the page only shows the message
  // and goes back.
  if (!orderNo)
    tellAndGo($t('order_list.MissingOrderInformation'), goBack)
  else if (app.isLogin)
    app.USERINFO().catch(() => {})

  // Points that are not to be used enter as 0, and without a pick the price is 0, so there is an
  // amount to show at all times.
  const amounts = computed(() => photoAmounts({
    price: pick.value?.plan.servicePrice ?? 0,
    points: usesPoints.value ? app.userInfo.integral ?? 0 : 0,
    payType: payType.value,
    rate: app.userInfo.rate ?? 0,
    roundsUp: useSetting().roundUpSwitch,
  }))

  // An empty text means that nothing is in the way. `submit` shows the same text as a message when
  // there is one.
  const problem = computed(() => {
    if (!pick.value)
      return $t('common.PleasePhotoService')
    return lacksUnpackAnswer(pick.value) ? $t('common.plsChooseIsUnpack') : ''
  })

  const payment = usePayment({ asksAfterPaypal: false })
  const balancePay = useBalancePay()

  /** The points may have been spent elsewhere; without an answer they count as before. */
  async function readTotal() {
    // Renewed points reach the total through `amounts`. Without points there is nothing to ask,
    // and the total is given as it stands.
    if (usesPoints.value)
      await whileLoading(() => ifTold(app.USERINFO()))
    return amounts.value.total
  }

  /** The token, which may be empty; nothing when the balance is not to pay. */
  async function authorizeBalance(amount: number): Promise<string | undefined> {
    // The amount is checked before the balance, so a total that no longer holds ends here without
    // asking for verification.
    if (!await isStillAsked(amount, readTotal) || !await balancePay.ensureBalanceSufficient(amount))
      return undefined
    const result = await balancePay.verifyBalancePay({ amount, currency: offer.data?.order.currency, scene: 'order', source: 'photo' })
    return result.status === 'authorized' ? result.token : undefined
  }

  function send({ plan, isUnpack, mark }: PhotoPick, params: PayParams) {
    // For orders from BUNJANG the answer about unpacking is sent as false, whatever was picked.
    const wish = { serviceType: plan.value, isUnpack: isSameSite(offer.data?.order.originSite, 'BUNJANG') ? false : isUnpack, mark }
    const request = { ...params, ...wish, orderNo, useIntegral: usesPoints.value }
    // `oldId` alone decides on the upgrade call: an address with only `recommend` counts as an
    // upgrade on the page, yet pays through `photoPay`.
    return oldId ? serviceUpgrade({ ...request, rejectPhotoSamplesOrderNo: oldId }) : photoPay(request)
  }

  async function submit() {
    if (payment.lookBack())
      return
    // Held from here on, so that a change of the pick during the questions below does not alter
    // what is sent.
    const chosen = pick.value
    if (!chosen || problem.value)
      return tw(problem.value)
    const amount = amounts.value.total
    const card = payType.value === 'cardpay' ? await payment.askCard() : {}
    // An empty text means that no token is needed and passes the check below; undefined means that
    // the balance is not to pay, and stops it. In the same way `{}` passes for a card that was not
    // asked for.
    const payAuthorizationToken = payType.value === 'yue' ? await authorizeBalance(amount) : ''
    // The call orders and pays at once, and card or password may have taken a while.
    if (!card || payAuthorizationToken === undefined || !await isStillAsked(amount, readTotal))
      return
    // Marked before paying, since an order may have been placed even if the payment brings no
    // clear outcome.
    markOrdersChanged()
    const outcome = await payment.pay({
      payType: payType.value,
      orderType: 'photoSamples',
      card,
      payAuthorizationToken,
      send: params => send(chosen, params),
      buildResultUrl: facts => addQuery(buildPayResultUrl(facts), { photo: 1 }),
    })
    if (outcome)
      await follow(outcome)
  }

  return { isUpgrade, recommend, itemStatus: item?.status, offer, pick, usesPoints, payType, amounts, problem, payment, balancePay, submit }
}
