/*
 * Prepares what is shown when a member reaches a level: the gift itself, its coupons in at most
 * two groups, and the benefits of the grade. The functions share no state and can be called in any
 * order.
 */
import type { Icon } from '@/components/app-icon/icons'
import type { GiftCoupon, LevelGift, LevelInfo } from '@/domain/membership/membership'
import type { TextKey } from '@/locale'
import { formatDiscount } from '@/domain/money/discount'
import { formatNumberWithCommas } from '@/domain/money/price'

/** The gift for reaching a level, or what to tell the user in its place. */
export function upgradeGiftOf(level?: LevelInfo | null): LevelGift | string {
  // A missing level, a missing list and an empty list all end here. A string result is a message
  // and an object is the gift, so callers must tell them apart by type.
  if (!level?.giftList?.length)
    return '数据加载失败'
  const gift = level.giftList.find(({ immunitiesType }) => immunitiesType === 'upgrade')
  if (!gift)
    return '未找到礼包'
  return gift.giftNo ? gift : '参数错误'
}

export interface CouponGroup { name: string, value: string, unit: TextKey, count: number }

/** The coupons like the first one, and all others; each group is shown by its first. */
export function couponGroups(coupons: GiftCoupon[]): CouponGroup[] {
  // The first coupon is read only inside the filter callback, which never runs for an empty list,
  // so no coupons give no groups instead of an error.
  const isLikeFirst = ({ id }: GiftCoupon) => id === coupons[0].id
  // Ids 1, 2, 3, 1 give two groups of two; the second is shown with the name and value of coupon
  // 2, though it also counts coupon 3.
  return [coupons.filter(isLikeFirst), coupons.filter(coupon => !isLikeFirst(coupon))]
    .filter(group => group.length > 0)
    .map((group) => {
      const [{ name, deductionType, discount, money }] = group
      // Number() lets a type that arrives as the string '1' match too.
      return Number(deductionType) === 1
        ? { name, count: group.length, value: formatDiscount(discount, { isCoupon: true }), unit: 'common.fold' }
        : { name, count: group.length, value: formatNumberWithCommas(money), unit: 'common.JPY' }
    })
}

const benefits: { title: TextKey, icon: Icon, fromGrade: number }[] = [
  { title: 'upgradePopup.birthdayGiftPackage', icon: 'gift', fromGrade: 1 },
  { title: 'upgradePopup.freightVoucher', icon: 'plane', fromGrade: 1 },
  { title: 'upgradePopup.monthlyDiscounts', icon: 'ticket-percent', fromGrade: 1 },
  { title: 'upgradePopup.exclusiveCustomerService', icon: 'headset', fromGrade: 6 },
]

/**
 * Grade 5 gets three benefits, and from grade 6 the customer service joins them.
 */
export const benefitsOf = (grade: number) => benefits.filter(({ fromGrade }) => grade >= fromGrade)
