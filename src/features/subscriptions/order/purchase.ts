/*
 * Takes a subscription form from its price to the end of its payment. The plan, the account's
 * points and the way to pay feed one computed total. Submitting checks the form, gets a card or a
 * balance token for that total, and hands `send` to the payment module, so that ordering and
 * paying are one call. The outcome then decides which page the user sees next. Once an order
 * exists, `hasOrder` turns each later submit into a look back at its payment.
 */
import type { KeywordForm } from './watchForm'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import type { PayOutcome, PayParams } from '@/modules/payment/paymentManager'
import { onShow } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { keywordUpNewSubscribe, returnFirstMsg } from '@/api/keywordSubscriptions'
import { getPaymentMethod, getPaymentType } from '@/api/pay'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { useLoad } from '@/composables/loading/load'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { alert } from '@/composables/ui/dialogs'
import { chosenWay, getDefaultPayList } from '@/domain/payment/payList'
import { formatPayMethodLabel } from '@/domain/payment/payTypes'
import { amountsOf, isFreePlan, planPrice, plans } from '@/domain/subscriptions/amounts'
import { watchOf } from '@/domain/subscriptions/form'
import { subscriptionPayList } from '@/domain/subscriptions/payList'
import { $t } from '@/locale'
import { isStillAsked } from '@/modules/payment/amountInSight'
import { isUnanswered } from '@/modules/payment/paymentManager'
import { goPayResult, showPayFailure, usePayment } from '@/modules/payment/usePayment'
import { ifTold, isPaidMeanwhile } from '@/modules/payment/verification'
import { useBalancePay } from '@/modules/paySecurity/useBalancePay'
import { tw } from '@/platform/toast'
import { notePage } from '@/platform/topPage'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { pointReport } from '@/tracking/pointReport'
import { cacheSubscribeResultContext } from '@/tracking/purchase/subscribeResult'
import { addQuery } from '@/utils/address'

const keywordList = '/subPackages/pagesB/subscribe/index?current=2'

async function follow(outcome: PayOutcome) {
  // An unanswered payment has no result to show, so the user is told so and sent to his
  // subscriptions instead of a result page.
  if (isUnanswered(outcome)) {
    await alert($t('payTips.unanswered'))
    return uigo({ type: 'closePageGo', path: keywordList })
  }
  switch (outcome.status) {
    case 'refused':
      return showPayFailure(outcome)
    case 'paid':
      tw($t('common.paySuccess'), 'success')
      // Neither awaited nor reported: a failure to refresh the user's record mustn't keep him from
      // the result page.
      useApp().USERINFO().catch(() => {})
      return goPayResult({ ...outcome, resultUrl: addQuery(outcome.resultUrl, outcome.payType === 'yue' ? { type: 'subscribe' } : {}) })
    case 'cancelled':
    case 'failed':
      await alert($t('common.payFail'))
      return goPayResult(outcome)
    case 'unknown':
      return goPayResult(outcome)
  }
}

/** What the form costs, and how it is ordered and paid. */
export function usePurchase(form: KeywordForm) {
  const app = useApp()
  const setting = useSetting()
  // Never reset, so that a payment that fails after ordering can't lead to a second order from the
  // same form.
  let hasOrder = false
  // The form orders only once, so nothing is left to do here once the result page has been seen.
  const payment = usePayment({ orderNo: () => form.orderNo ?? '', onResult: isPaid => (isPaid || hasOrder) && uigo('back') })
  const balancePay = useBalancePay()
  const isForSale = form.mode !== 'edit'
  // Not loaded here, because `onShow` below does it, on the first showing as well as on later
  // ones.
  const account = useLoad(returnFirstMsg, { immediate: false, silent: true })
  // The payment types are optional: when they fail, the list is built from the methods alone. An
  // edit sells nothing and so doesn't load the ways at once.
  const ways = useLoad(() => Promise.all([getPaymentMethod(), getPaymentType().catch(() => undefined)]), { immediate: isForSale, watch: () => app.isLogin })
  const usesPoints = ref(false)
  const chosen = ref<OfferedPayType>()

  const payList = computed(() => ways.data ? subscriptionPayList(getDefaultPayList($t, 'subscriptions'), ...ways.data) : [])
  const payType = computed(() => chosenWay(payList.value, chosen.value)?.value)
  // Until the account has loaded, the points count as 0 and `isFirst` is undefined, so the total
  // may change when it arrives.
  const amounts = computed(() => amountsOf({
    price: planPrice(form.plan, account.data?.isFirst),
    points: account.data?.integral ?? 0,
    usesPoints: usesPoints.value,
    payType: payType.value,
    rate: app.userInfo.rate,
    roundsUp: setting.roundUpSwitch,
  }))

  // The user may come back from logging in, or from topping up his balance.
  onShow(() => isForSale && account.reload())

  // With 0 points, or before the account has loaded, the switch stays as it is. The reload comes
  // either way, so the next tap works with fresh points.
  function togglePoints() {
    if (account.data?.integral)
      usesPoints.value = !usesPoints.value
    account.reload()
  }

  function report(orderNo = '') {
    const { keyword, className, classId, lowPrice, highPrice } = form.fields
    const context = { 订阅分类: className || String(classId), 订阅时长: plans[form.plan!]?.days ?? 0 }
    cacheSubscribeResultContext(orderNo, context)
    pointReport.event('subscribe_purchase_click', {
      ...context,
      订阅关键字: keyword,
      最低价: Number(lowPrice),
      最高价: Number(highPrice),
      选择的支付方式: formatPayMethodLabel(payType.value),
      是否开启积分抵扣: Number(usesPoints.value),
      应付总金额: amounts.value.total,
    })
  }

  async function send(params: PayParams) {
    // The order of the spreads matters: at a total of 0 the undefined token replaces the one from
    // `params`. In mode `again` the id is null, though the form has one.
    const answer = await keywordUpNewSubscribe({
      ...watchOf(form.fields),
      ...params,
      ...amounts.value.total === 0 && { payAuthorizationToken: undefined },
      subscribeClass: form.plan!,
      useIntegral: usesPoints.value,
      isRenewal: form.mode === 'renew',
      userBusinessSubscribeId: form.mode === 'again' ? null : form.id ?? null,
      from: '',
      free: isFreePlan(form.plan, account.data?.isFirst),
    })
    // Set only after the answer: if the call throws, the form can still be submitted again.
    hasOrder = true
    report(answer.orderNo)
    return answer
  }

  /** The points, or the free first plan, may have been taken elsewhere. */
  async function readTotal() {
    // Only these two cases make the total depend on the account; otherwise it is returned without
    // a request.
    if (usesPoints.value || form.plan === 0)
      await whileLoading(() => ifTold(account.reload()))
    return amounts.value.total
  }

  /** The token for the balance, empty where none is needed; nothing when the payment must not go on. */
  async function authorize(amount: number): Promise<string | undefined> {
    if (payType.value !== 'yue' || amount === 0)
      return ''
    // The total is checked first, then the balance, and only then is the password asked for, so
    // nobody confirms an amount that has gone stale.
    if (!await isStillAsked(amount, readTotal) || !await balancePay.ensureBalanceSufficient(amount))
      return undefined
    const result = await balancePay.verifyBalancePay({ title: $t('user_pay_pwd.verifyTitle'), amount, price: amount, scene: 'order', source: 'subscribe' })
    return result.status === 'authorized' ? result.token : undefined
  }

  async function submitPay() {
    // Stands before the login and form checks, since an order already placed no longer depends on
    // them.
    if (hasOrder)
      return payment.lookBack()
    if (!ensureLogin())
      return
    // Plan 0 is a real choice, so the test is for undefined and not for any falsy value.
    if (form.plan === undefined)
      return tw($t('subscribe.pleaseSubscribeTime'))
    if (!form.check())
      return
    if (!payType.value)
      return tw($t('subscribe.select') + $t('common.payWay'))
    // Taken before the wait, so that going back can't close another page that the user has opened
    // meanwhile.
    const isStillHere = notePage()
    if (form.orderNo && await whileLoading(() => isPaidMeanwhile(form.orderNo!, 'subscribe'))) {
      tw($t('common.paySuccess'), 'success')
      return isStillHere() && uigo('back')
    }
    // Read once, so that card, password and both checks against a fresh total refer to the same
    // amount.
    const amount = amounts.value.total
    // `{}` means that no card is needed, while an empty answer from `askCard` ends the submit
    // below. For a card `authorize` returns '' at once, so the two prompts never both appear.
    const card = payType.value === 'cardpay' ? await payment.askCard() : {}
    const payAuthorizationToken = await authorize(amount)
    // The call orders and pays at once, and card or password may have taken a while.
    if (!card || payAuthorizationToken === undefined || !await isStillAsked(amount, readTotal))
      return
    const outcome = await payment.pay({ payType: payType.value, orderType: 'subscribe', card, payAuthorizationToken, send })
    if (outcome)
      await follow(outcome)
  }

  return { payment, balancePay, account, ways, usesPoints, chosen, payList, payType, amounts, togglePoints, submitPay }
}
