import type { PayType } from './payment'
import { Mul } from '@/utils/decimal'

export const ServiceChargeRate: Partial<Record<string, number>> = {
  paypal: 0.05,
  cardpay: 0.039,
  alipay: 0.03,
  internationalalipay: 0.03,
  aftee: 0.05,
} satisfies Partial<Record<PayType, number>>

export const getServiceChargeRate = (payType: string) => ServiceChargeRate[payType] ?? 0

/** The surcharge alone, rounded up to whole yen. */
export const calculateServiceCharge = (amount: number, payType: string) => Math.ceil(Mul(amount, getServiceChargeRate(payType)))

/** The amount with its surcharge, rounded up to whole yen. */
export const calculateServiceChargePrice = (amount: number, payType: string) =>
  Math.ceil(amount + Mul(amount, getServiceChargeRate(payType)))

/** Whether the user pays more this way. Alipay has a rate, but only its international wallet passes it on. */
export const isSurcharged = (payType: string) => payType !== 'alipay' && getServiceChargeRate(payType) > 0
