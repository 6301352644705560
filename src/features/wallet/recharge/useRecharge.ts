/*
 * Runs a recharge from the form to its result. Two loads bring the settings and the channel
 * switches, and the offered channels and the current one are computed from the latter. `submit`
 * checks the amount, sees to the agreement and gives the payment module `send`, which places the
 * order. The outcome goes to `follow`, which reports it, opens a page or shows the failure,
 * depending on its status.
 */
import type { RechargeAnswer } from '@/api/wallet'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import type { PayOutcome, PayParams } from '@/modules/payment/paymentManager'
import { computed, reactive, ref } from 'vue'
import { getPaymentMethod } from '@/api/pay'
import { getRechargeApi, rechargeAll } from '@/api/wallet'
import { recordConsent } from '@/composables/account/consent'
import { useLoginGate } from '@/composables/account/loginGate'
import { useLoad } from '@/composables/loading/load'
import { uigo } from '@/composables/navigation/uigo'
import { chosenWay } from '@/domain/payment/payList'
import { formatPayMethodLabel, PayStatus } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { goPayResult, showPayFailure, usePayment } from '@/modules/payment/usePayment'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { addQuery } from '@/utils/address'
import { amountProblem, rechargeOrderOf, rechargePayList } from './order'

async function send(params: PayParams, price: number, quota: number): Promise<RechargeAnswer> {
  const answer = await rechargeAll(rechargeOrderOf(params, price, quota))
  const { payType, payChannel } = params
  // The page of a card that was refused is not to be opened.
  if (payType === 'cardpay' && !answer.status)
    return { payType, orderNo: answer.orderNo, message: answer.message }
  // The pay type comes after the spread, so it wins over one in the answer. For WeChat the channel
  // takes its place.
  return { ...answer, payType: payType === 'weixin' ? payChannel : payType }
}

function follow(outcome: PayOutcome, price: number) {
  const { status, payType, orderNo, resultUrl } = outcome
  switch (status) {
    case 'paid':
      pointReport.event('balance_recharge_result', { 充值金额: price, 实际支付方式: formatPayMethodLabel(payType), 结果: 'success', 失败错误码: '', 充值订单号: orderNo })
      // Refreshes the user's data without waiting for it. A failure is swallowed, because the
      // payment itself has succeeded.
      useApp().USERINFO().catch(() => {})
      tw($t('user_payment.paySuccess'))
      return goPayResult(outcome)
    // Opens the result page too, but without the success report and message, since nothing has
    // confirmed the payment.
    case 'unknown':
      return goPayResult(outcome)
    case 'failed':
      showPayFailure(outcome)
      // Besides the message, a failed card payment that has an order number opens its result page,
      // with the failed status added to the address.
      return payType === 'cardpay' && orderNo && uigo(addQuery(resultUrl, { status: PayStatus.CARD_FAILED }))
    case 'cancelled':
    case 'refused':
      return showPayFailure(outcome)
  }
}

/** The form of a recharge. `askAgreement` puts the agreement to a user who hasn't ticked it. */
export function useRecharge(askAgreement: () => Promise<boolean>) {
  const app = useApp()
  const config = useLoad(getRechargeApi)
  const switches = useLoad(getPaymentMethod)
  const payment = usePayment({ asksAfterPaypal: false })
  const money = ref('')
  const isAgreed = ref(false)
  const chosen = ref<OfferedPayType>()

  const payList = computed(() => rechargePayList(switches.data))
  const offered = computed(() => payList.value.filter(({ payStatus }) => payStatus))
  // Falls back to the first channel of the whole list when `chosenWay` finds none, because
  // `submit` reads the channel's value without a check.
  const channel = computed(() => chosenWay(offered.value, chosen.value) ?? payList.value[0])

  useLoginGate(config.reload, switches.reload)

  function choose(payType: OfferedPayType) {
    chosen.value = payType
    pointReport.pageReport(`切换支付类型_${payType}`)
  }

  async function submit() {
    const payType = channel.value.value
    // The click is reported before the amount is checked, so text that is no number has to become
    // 0 here.
    const price = Number(money.value) || 0
    pointReport.pageReport('点击充值按钮')
    pointReport.event('balance_recharge_submit_click', { 选择的充值金额: price, 选择的支付方式: formatPayMethodLabel(payType) })
    const problem = amountProblem(money.value)
    if (problem)
      return tw($t(problem))

    // In this case an agreement given just now ends the submit, and the user has to press again
    // with the box ticked. The consent isn't recorded here either.
    const hasCardForm = payType === 'cardpay' && !app.creditCardShow
    if (!isAgreed.value) {
      isAgreed.value = await askAgreement()
      if (!isAgreed.value || hasCardForm)
        return
    }
    if (!hasCardForm)
      recordConsent('BALANCE_RECHARGE_AGREEMENT', '立即充值', { actionType: 'agree' })

    // The price is what the user typed; the id is that of the first quota, or 0 when the settings
    // haven't loaded or list none.
    const quota = config.data?.rechargeQuota?.[0]?.id ?? 0
    const outcome = await payment.pay({ payType, orderType: 'recharge', send: params => send(params, price, quota) })
    if (outcome)
      follow(outcome, price)
  }

  return reactive({ config, switches, payment, money, isAgreed, offered, channel, choose, submit })
}
