import type { RechargeOrder } from '@/api/wallet'
import type { PayModeItem } from '@/domain/payment/payList'
import type { PaySwitches } from '@/domain/payment/payment'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import type { PayParams } from '@/modules/payment/paymentManager'
import { getDefaultPayList, rankPayList } from '@/domain/payment/payList'
import { payTypes } from '@/domain/payment/payTypes'
import { $t } from '@/locale'
import { Mul } from '@/utils/decimal'

const largestRecharge = 999_999

const channels: OfferedPayType[] = ['weixin', 'paypal', 'cardpay', 'alipay', 'jkopay', 'internationalalipay', 'unionpay', 'antompay']

/** All channels of a recharge in the service's order. One that it doesn't mention is offered, but for UnionPay. */
export function rechargePayList(switches: PaySwitches = {}): PayModeItem[] {
  const switched = getDefaultPayList($t, channels).map((item) => {
    const isOn = switches[item.value === 'weixin' ? 'wechatPay' : payTypes[item.value].key]
    return { ...item, payStatus: isOn === undefined ? item.value !== 'unionpay' : Boolean(isOn) }
  })
  return rankPayList(switched, switches)
}

/** The key of the text that tells why this can't be recharged. */
export function amountProblem(text: string) {
  if (!/^\d+$/.test(text))
    return 'user_payment.pleaseInteger'
  if (Number(text) === 0)
    return 'user_payment.rechargeTips_2'
  return Number(text) > largestRecharge ? 'user_payment.rechargeTips_3' : undefined
}

export function yuanOf(text: string, rate: number, roundsUp: boolean): string {
  const yuan = Mul(Number(text) || 0, rate)
  return roundsUp ? String(Math.ceil(yuan)) : yuan.toFixed(3)
}

/** Each channel wants its own fields. */
export function rechargeOrderOf({ payType, payChannel, ...card }: PayParams, price: number, rechar_id: number): RechargeOrder {
  switch (payType) {
    case 'weixin': return { price, rechar_id, from: payChannel, type: 0, currency: 'JPY' }
    case 'alipay':
    case 'internationalalipay': return { price, rechar_id, from: 'appAliPay', payType, currency: 'JPY' }
    case 'paypal':
    case 'cardpay': return { price, rechar_id, from: payType, payType, currency: 'JPY', ...card }
    default: return { price, rechar_id, from: payType, payType }
  }
}
