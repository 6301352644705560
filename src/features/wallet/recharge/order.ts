/*
 * Turns what the user enters for a recharge into what the service takes: the channels, the checked
 * amount, its price in yuan and the fields of the order. Nothing is kept between calls.
 * `rechargeOrderOf` takes the price as given, so the amount has to be checked before.
 */
import type { RechargeOrder } from '@/api/wallet'
import type { PayModeItem } from '@/domain/payment/payList'
import type { PaySwitches } from '@/domain/payment/payment'
import type { PayParams } from '@/modules/payment/paymentManager'
import { applyWalletSwitches, getDefaultPayList, rankPayList } from '@/domain/payment/payList'
import { $t } from '@/locale'
import { Mul } from '@/utils/decimal'

const largestRecharge = 999_999

/** All channels of a recharge in the service's order. */
export const rechargePayList = (switches: PaySwitches = {}): PayModeItem[] =>
  rankPayList(applyWalletSwitches(getDefaultPayList($t, 'recharges'), switches), switches)

/** The key of the text that tells why this can't be recharged. */
export function amountProblem(text: string) {
  // Refuses an empty text, a sign, a fraction or a space, so the comparisons below work on a whole
  // number.
  if (!/^\d+$/.test(text))
    return 'user_payment.pleaseInteger'
  if (Number(text) === 0)
    return 'user_payment.rechargeTips_2'
  return Number(text) > largestRecharge ? 'user_payment.rechargeTips_3' : undefined
}

export function yuanOf(text: string, rate: number, roundsUp: boolean): string {
  // Text that is no number counts as 0. At a rate of 0.07, 101 gives 7.07, shown as 8 when rounded
  // up and as 7.070 otherwise.
  const yuan = Mul(Number(text) || 0, rate)
  return roundsUp ? String(Math.ceil(yuan)) : yuan.toFixed(3)
}

/** Each channel wants its own fields. */
export function rechargeOrderOf({ payType, payChannel, ...card }: PayParams, price: number, rechar_id: number): RechargeOrder {
  switch (payType) {
    case 'weixin': return { price, rechar_id, from: payChannel, type: 0, currency: 'JPY' }
    case 'alipay':
    case 'internationalalipay': return { price, rechar_id, from: 'appAliPay', payType, currency: 'JPY' }
    case 'paypal': return { price, rechar_id, from: payType, payType, currency: 'JPY' }
    // The card fields are sent only here; the other cases drop them.
    case 'cardpay': return { price, rechar_id, from: payType, payType, currency: 'JPY', ...card }
    default: return { price, rechar_id, from: payType, payType }
  }
}
