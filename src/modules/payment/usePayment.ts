import type { PaymentContext, PayOutcome } from './paymentManager'
import type { CardHolder } from '@/domain/payment/payment'
import { onShow } from '@dcloudio/uni-app'
import { onScopeDispose, reactive, watch } from 'vue'
import { uigo } from '@/composables/navigation/uigo'
import { useIsHere } from '@/composables/ui/isHere'
import { removeStorageSync } from '@/config/storage'
import { PayStatus } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { showError } from '@/request/error'
import { useApp } from '@/store/app'
import { addQuery } from '@/utils/address'
import { isOpen, newestTry, noteTry } from './known'
import { paymentManager } from './paymentManager'

const { SUCCESS: paid, CANCELLED: cancelled, FAILED: failed, UNKNOWN: unknown } = PayStatus
const statusHints: Partial<Record<PayOutcome['status'], number>> = { paid, cancelled, failed, unknown }

/** The result page takes the place of this one. */
export const goPayResult = ({ resultUrl, status }: Pick<PayOutcome, 'resultUrl' | 'status'>) =>
  uigo({ type: 'closePageGo', path: addQuery(resultUrl, { status: statusHints[status] }) })

/** Shows why a payment didn't go through. */
export const showPayFailure = ({ error, message }: PayOutcome) => error ? showError(error, message) : tw(message)

/** Whatever the user answers, the result page asks the service. */
export async function askWhetherPaid(outcome: PayOutcome) {
  await uni.showModal({ title: $t('appDialog.title'), content: $t('payTips.payResultTips') }).catch(() => {})
  goPayResult(outcome)
}

interface Options {
  /** What the page offers to pay, or has ordered and goes on offering: another page may pay it, or have begun to. */
  orderNo?: () => string
  /** The page's order has been paid from another page, or the result page has told that it wasn't. */
  onResult?: (isPaid: boolean) => void
  /** Off where PayPal always leads on to the result page by itself. */
  asksAfterPaypal?: boolean
}

let underWay = 0

/** Whether a payment is under way on any page. */
export const isAnyPaying = () => underWay > 0

/** Paying on a page; README.md shows how. */
export function usePayment({ orderNo: ordered, onResult = isPaid => isPaid && uigo('back'), asksAfterPaypal = true }: Options = {}) {
  /** The order that was tried last, and what this page has heard of it. */
  let orderNo = ''
  let heard: PayOutcome | undefined
  const isHere = useIsHere()
  const payment = reactive({
    isPaying: false,
    /** Set while the card form waits for the user. */
    answerCard: undefined as ((card?: CardHolder) => void) | undefined,
    askCard,
    pay,
    lookBack,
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
    if (!isHere() || payment.isPaying || lookBack())
      return undefined
    payment.isPaying = true
    underWay++
    try {
      const needsCard = context.payType === 'cardpay'
      const card = needsCard ? context.card ?? await askCard() : undefined
      if (needsCard && !card)
        return undefined
      const outcome = await paymentManager.pay({ ...context, card, isAbandoned: () => !isHere() })
      if (!ordered || isOpen(outcome))
        orderNo = outcome.orderNo || orderNo
      heard = isOpen(outcome) ? undefined : outcome
      return isHere() ? outcome : undefined
    }
    finally {
      payment.isPaying = false
      underWay--
    }
  }

  /** Acts on what has become of the order since this page last heard of it; tells whether that leaves nothing to pay here. */
  function lookBack(): boolean {
    const newest = newestTry(orderNo)
    if (payment.isPaying || !newest || newest === heard)
      return false
    heard = newest
    removeStorageSync('cardPayData')
    const isPaid = newest.status === 'paid'
    if (!isOpen(newest)) {
      onResult(isPaid)
      return isPaid
    }
    if (!asksAfterPaypal && newest.payType === 'paypal')
      return false
    // Once he has been asked, the service is: the result page may not learn it either.
    heard = noteTry({ ...newest, status: 'unknown' })
    // The balance has no provider to be asked, so the page has to wait until the record tells.
    askWhetherPaid(newest.payType === 'yue' ? heard : newest)
    return true
  }

  // What earlier tries came to is no news: a number may be paid more than once, as that of a bid that is raised.
  // But a provider's page may still be open.
  if (ordered) {
    watch(ordered, (number) => {
      const newest = newestTry(number)
      orderNo = number
      heard = newest?.status === 'away' ? undefined : newest
    }, { flush: 'sync', immediate: true })
  }
  onShow(lookBack)
  onScopeDispose(() => payment.answerCard?.())
  return payment
}

export type PagePayment = ReturnType<typeof usePayment>
