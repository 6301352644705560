import { Mul } from '@/utils/decimal'
import { factsOf } from './payTypes'

export const getServiceChargeRate = (payType: string) => factsOf(payType)?.surcharge ?? 0

export const isSurcharged = (payType: string) => getServiceChargeRate(payType) > 0

/** The surcharge alone, in whole yen: rounded up for orders, and elsewhere as the service's `roundUpSwitch` says. */
export const calculateServiceCharge = (amount: number, payType: string, roundsUp = true) =>
  (roundsUp ? Math.ceil : Math.floor)(Mul(amount, getServiceChargeRate(payType)))

/** The amount with its surcharge, rounded up to whole yen. */
export const calculateServiceChargePrice = (amount: number, payType: string) =>
  Math.ceil(amount + Mul(amount, getServiceChargeRate(payType)))
