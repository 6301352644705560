import type { PaymentContext, PayOutcome } from './paymentManager'
import type { CardHolder } from '@/domain/payment/payment'
import { onShow } from '@dcloudio/uni-app'
import { onScopeDispose, reactive } from 'vue'
import { uigo } from '@/composables/navigation/uigo'
import { removeStorageSync } from '@/config/storage'
import { PayStatus } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { addQuery } from '@/utils/address'
import { paymentManager } from './paymentManager'

const statusHints: Partial<Record<PayOutcome['status'], number>> = { paid: PayStatus.SUCCESS, cancelled: PayStatus.CANCELLED, failed: PayStatus.FAILED }

/** The result page takes the place of this one. */
export const goPayResult = ({ resultUrl, status }: PayOutcome) =>
  uigo({ type: 'closePageGo', path: addQuery(resultUrl, { status: statusHints[status] }) })

/** Shows why a payment didn't go through. */
export const showPayFailure = ({ error, message }: PayOutcome) => error ? showError(error, message) : tw(message)

/** Whatever the user answers, the result page asks the service. */
export async function askWhetherPaid(outcome: PayOutcome) {
  await uni.showModal({ title: $t('appDialog.title'), content: $t('payTips.payResultTips') }).catch(() => {})
  goPayResult(outcome)
}

/** The user is back from a provider's page. If the result page came next, he knows how it went: an unpaid order can be tried again here. */
export function afterReturn(outcome: PayOutcome) {
  if (outcome.status === 'away')
    return askWhetherPaid(outcome)
  if (outcome.status === 'paid')
    uigo('back')
}

/** The same where PayPal always leads on to the result page by itself. */
export function afterReturnExceptPaypal(outcome: PayOutcome) {
  if (outcome.payType !== 'paypal' || outcome.status !== 'away')
    return afterReturn(outcome)
}

interface Options {
  /** The user is back on this page from a provider's. What the result page has told him meanwhile is the outcome's `status`, else it is "away". */
  onReturn?: (outcome: PayOutcome) => void
}

interface ShownResult { orderNo: string, isPaid: boolean }

/** For the result page, which may lie above the page that began the payment. */
export const tellResult = (result: ShownResult) => uni.$emit('payResultShown', result)

/** Paying on a page; README.md shows how. */
export function usePayment({ onReturn = afterReturn }: Options = {}) {
  let away: PayOutcome | undefined
  let isGone = false
  const payment = reactive({
    isPaying: false,
    /** Set while the card form waits for the user. */
    answerCard: undefined as ((card?: CardHolder) => void) | undefined,
    askCard,
    pay,
    endVisit,
  })

  /** The card for one try; nothing when the user gives up. It is empty where the provider's page asks for it. */
  async function askCard(): Promise<CardHolder | undefined> {
    if (useApp().creditCardShow)
      return {}
    if (payment.answerCard)
      return undefined
    const card = await new Promise<CardHolder | undefined>(resolve => payment.answerCard = resolve)
    payment.answerCard = undefined
    return card
  }

  /** Nothing when there is nothing to act on: a payment is under way already, the user gave up, or the page is gone. */
  async function pay(context: PaymentContext): Promise<PayOutcome | undefined> {
    // Beside a provider's window this page stays in sight, and isn't shown again.
    if (payment.isPaying || endVisit())
      return undefined
    payment.isPaying = true
    try {
      const needsCard = context.payType === 'cardpay'
      const card = needsCard ? context.card ?? await askCard() : undefined
      if (needsCard && !card)
        return undefined
      const outcome = await paymentManager.pay({ ...context, card, isAbandoned: () => isGone })
      away = outcome.status === 'away' ? outcome : undefined
      return isGone ? undefined : outcome
    }
    finally {
      payment.isPaying = false
    }
  }

  /** Tells whether a provider's page was open, and lets `onReturn` go on from there. */
  function endVisit(): boolean {
    const outcome = away
    away = undefined
    if (!outcome)
      return false
    removeStorageSync('cardPayData')
    onReturn(outcome)
    return true
  }

  function noteResult({ orderNo, isPaid }: ShownResult) {
    if (away?.orderNo === orderNo)
      away = { ...away, status: isPaid ? 'paid' : 'failed' }
  }

  onShow(endVisit)
  uni.$on('payResultShown', noteResult)
  onScopeDispose(() => {
    uni.$off('payResultShown', noteResult)
    isGone = true
    payment.answerCard?.()
  })
  return payment
}

export type PagePayment = ReturnType<typeof usePayment>
