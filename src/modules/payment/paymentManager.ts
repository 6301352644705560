import type { CardHolder, PayAnswer, PayRequest, PayType } from '@/domain/payment/payment'
import type { PayStep } from '@/domain/payment/payStep'
import type { OrderType } from '@/domain/payment/resultAddress'
import type { RequestError } from '@/request/error'
import { whileLoading } from '@/composables/loading/whileLoading'
import { confirm } from '@/composables/ui/dialogs'
import { safeSetStorageSync } from '@/config/storage'
import { nextPayStep } from '@/domain/payment/payStep'
import { detectPayChannel } from '@/domain/payment/payTypes'
import { buildPayResultUrl } from '@/domain/payment/resultAddress'
import { $t } from '@/locale'
import { getIsYybPc } from '@/platform/native'
import { requestPayment } from '@/platform/payment'
import { isIos } from '@/platform/systemInfo'
import { asRequestError, errorMessage, isRequestError, mayBeDone } from '@/request/error'
import { noteTry } from './known'
import { openProviderPage } from './providerPages'
import { hasArrived, ifTold } from './verification'

/** The part of a pay call that is the same whatever is paid for. */
export type PayParams = Pick<PayRequest, 'payType' | 'payChannel' | 'payAuthorizationToken' | keyof CardHolder>

export interface PaymentContext {
  payType: PayType
  /** Makes the pay call. */
  send: (params: PayParams) => Promise<PayAnswer & { message?: string }>
  /** Absent when the call itself creates what is paid for; its answer then names it. */
  orderNo?: string
  orderType: OrderType
  card?: CardHolder
  payAuthorizationToken?: string
  /** For a page that tells the result page more than `buildPayResultUrl` does. */
  buildResultUrl?: (payment: { orderNo: string, outTradeNo?: string }) => string
  /** The user has left while the call was under way: no provider is opened over another page. */
  isAbandoned?: () => boolean
}

export interface PayOutcome {
  /**
   * - `paid`, `failed`: the service has been asked, and agrees.
   * - `cancelled`: given up, and the service doesn't know otherwise.
   * - `refused`: the pay call failed, and nothing was begun; but see `isUnanswered`.
   * - `away`: the provider's page is open.
   * - `unknown`: money may have left; only the result page can tell.
   */
  status: 'paid' | 'cancelled' | 'failed' | 'refused' | 'away' | 'unknown'
  /** Empty when the call that should have created the order failed. */
  orderNo: string
  orderType: OrderType
  payType: PayType
  /** Without a `status`. */
  resultUrl: string
  /** What to tell the user, unless it is paid or away. */
  message: string
  error?: unknown
}

/** The call that creates what it pays may have done both, and there is no number to ask the service by. */
export const isUnanswered = ({ orderNo, status, error }: PayOutcome) => !orderNo && (status === 'unknown' || mayBeDone(error))

export function toApiParams({ payType, card, payAuthorizationToken = '' }: Omit<PaymentContext, 'send' | 'orderType'>): PayParams {
  // JKO Pay has no channel that the service knows, and takes that of the phone.
  const payChannel = detectPayChannel(payType === 'jkopay' ? 'weixin' : payType, { isIos: isIos(), isPc: getIsYybPc() })
  const noCard = { cardPayToken: '', cardholderName: '', cardholderEmail: '', cardholderMobilePhoneCountry: '', cardholderMobilePhoneNumber: '' }
  return { payType, payChannel, ...noCard, ...card, ...payType === 'yue' && { payAuthorizationToken } }
}

const whilePaying = <Result>(orderType: OrderType, work: () => Promise<Result>) =>
  whileLoading(work, $t(orderType === 'recharge' ? 'user_payment.paying' : 'order_confirm.orderPaying'))

/** One payment, once it is known which order it is for. */
function paymentOf(context: PaymentContext, answer?: PayAnswer) {
  const { payType, orderType, buildResultUrl } = context
  const orderNo = context.orderNo ?? answer?.orderNo ?? ''
  const facts = { orderNo, orderType, payType, outTradeNo: answer?.outTradeNo }
  const resultUrl = (buildResultUrl ?? buildPayResultUrl)(facts)
  return {
    ...facts,
    resultUrl,
    /** Nothing when nobody can tell. */
    ask: () => whilePaying(orderType, () => ifTold(hasArrived(facts))),
    end(status: PayOutcome['status'], message = $t(status === 'cancelled' ? 'common.cancelPay' : 'common.payFail'), error?: unknown) {
      return noteTry({ status, orderNo, orderType, payType, resultUrl, message, error })
    },
  }
}

/** The answer may have got lost after the service took the money, or the refusal may be that of a second try. */
async function afterFailedCall(context: PaymentContext, error: RequestError): Promise<PayOutcome> {
  const { orderNo, ask, end } = paymentOf(context)
  const arrived = orderNo && !isRequestError(error, 'login') ? await ask() : false
  if (arrived)
    return end('paid')
  // A call that timed out may still be at work, so the balance's "not yet" proves nothing.
  const isOpen = orderNo && mayBeDone(error) && context.payType === 'yue'
  return end(isOpen ? 'unknown' : 'refused', errorMessage(error, $t('common.payFail')), error)
}

/** Some browsers open no window after a wait. Then the user's own tap does. */
function visitProvider(step: Extract<PayStep, { type: 'url' }>, payment: ReturnType<typeof paymentOf>): PayOutcome {
  const outcome = payment.end('away')
  openProviderPage(step, payment, async () => {
    payment.end('cancelled')
    if (await confirm({ text: $t('payTips.notOpened'), confirmText: $t('payTips.open') }))
      visitProvider(step, payment)
  })
  return outcome
}

async function carryOn(context: PaymentContext, answer: PayAnswer & { message?: string }): Promise<PayOutcome> {
  const payment = paymentOf(context, answer)
  const { orderNo, ask, end } = payment
  const step = nextPayStep({ ...answer, payType: answer.payType || context.payType }, Boolean(context.card?.cardPayToken))
  if (step.type !== 'direct' && context.isAbandoned?.())
    return end('cancelled')
  switch (step.type) {
    case 'invalid':
      console.error('[PaymentManager]', step.error)
      if (context.payType !== 'yue')
        return end('failed', answer.message)
    // What the balance pays takes no further step, so it may be paid all the same: falls through
    case 'direct':
      return end((answer.payType === 'yue' && answer.status !== false) || await ask() ? 'paid' : 'unknown')
    case 'url':
      if (context.card?.cardPayToken)
        safeSetStorageSync('cardPayData', { cardPayToken: context.card.cardPayToken, orderNo, cardPayHtmlKey: step.url })
      return visitProvider(step, payment)
    case 'sdk': {
      const said = await requestPayment(step.order)
      const arrived = await ask()
      if (arrived)
        return end('paid')
      return end(said === 'cancelled' || (said === 'failed' && arrived === false) ? said : 'unknown')
    }
  }
}

export const paymentManager = {
  /** Makes the pay call and does what its answer asks for. Never rejects, and leaves it to the page to tell how it went. */
  pay(context: PaymentContext): Promise<PayOutcome> {
    // The user may leave the page before the answer comes, and find the order on another one.
    paymentOf(context).end('away')
    return whilePaying(context.orderType, () => context.send(toApiParams(context)))
      .then(answer => carryOn(context, answer ?? { payType: '' }))
      .catch(error => afterFailedCall(context, asRequestError(error)))
  },
}
