import type { CouponRecord } from '@/domain/coupons/coupon'
import { faceOf, thresholdOf } from '@/modules/coupons/card'

/** Sites tell their coupons in several ways, some only by the name: "满3000减300". */
type SiteCoupon = CouponRecord & Partial<Record<'couponType' | 'coupon_type' | 'amount', number | string>>

const numberAfter = (word: string, name = '') => Number(name.match(new RegExp(`${word}\\s*(\\d+)`))?.[1] ?? 0)

export function normalizeCoupon(coupon: SiteCoupon) {
  const { name, deductionType, couponType, coupon_type: otherType, discount, money, amount, minPrice } = coupon
  const yen = Number(money) || Number(amount) || numberAfter('减', name)
  const isMarked = [1, 2].includes(Number(deductionType)) || [couponType, otherType].map(Number).includes(2)
  // Elsewhere the service marks amounts by 2, so one that names yen and no percentage is an amount.
  const isPercentage = isMarked && (Number(discount) > 0 || !yen)
  const told = { ...coupon, deductionType: isPercentage ? 1 : 2, money: yen, minPrice: Number(minPrice) || numberAfter('满', name) }
  return { ...faceOf(told), condition: thresholdOf(told) }
}
