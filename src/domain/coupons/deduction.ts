import type { CouponRecord } from './coupon'
import { Div, Mul } from '@/utils/decimal'

/** The whole yen that a coupon takes off goods of that worth, and never more than it. What is charged is for the service to say. */
export function couponDeduction({ deductionType, discount = 0, money = 0, maxPrice }: CouponRecord, goods: number): number {
  const off = Number(deductionType) === 1 ? Math.min(Div(Mul(discount, goods), 100), maxPrice || Infinity) : money
  return Math.min(Math.ceil(off), goods)
}

/** The one pay type that it allows; nothing when any will do. */
export const payTypeOfCoupon = (coupon?: CouponRecord) => coupon?.payType && coupon.payType !== 'all' ? coupon.payType : undefined
