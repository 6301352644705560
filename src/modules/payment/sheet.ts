import type { PayOutcome } from './paymentManager'
import type { orderPay } from '@/api/pay'
import type { OrderType } from '@/domain/payment/resultAddress'
import { getPayConfig, getPaymentType } from '@/api/pay'
import { alert } from '@/composables/ui/dialogs'
import { getDefaultPayList } from '@/domain/payment/payList'
import { payTypes } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { sleep } from '@/utils/sleep'
import { askWhetherPaid, goPayResult, showPayFailure } from './usePayment'

/** An order that exists and is unpaid. */
export interface UnpaidOrder {
  orderNo: string
  /** In yen. */
  amount: number
  orderType: OrderType
  /** In place of `orderPay`. The page decides it: the same order is paid by another call elsewhere. */
  payCall?: typeof orderPay
  /** The one pay type that its coupon allows, or "all". */
  storeCouponPayType?: string | null
}

/** What is offered when the service doesn't tell. */
export const usualPayList = () => getDefaultPayList($t).map(item => ({ ...item, payStatus: payTypes[item.value].isUsual }))

/** The sheet does without whichever of them can't be had, and doesn't wait long for the order of its rows. */
export async function loadPayChoices() {
  const [config, lastPayType] = await Promise.all([getPayConfig().catch(() => undefined), Promise.race([getPaymentType(), sleep(1000).then(() => null)]).catch(() => null)])
  return { config, lastPayType }
}

/** Tells the user how a try from the sheet ended, when the order isn't paid. */
export async function tellOutcome(outcome: PayOutcome) {
  switch (outcome.status) {
    case 'unknown': return goPayResult(outcome)
    case 'refused':
      showPayFailure(outcome)
      return outcome.payType === 'jkopay' && askWhetherPaid(outcome)
    case 'cancelled':
    case 'failed':
      return alert({ text: outcome.message, confirmText: $t('common.confirm') })
  }
}
