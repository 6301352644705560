/*
 * Words the rewards and coupons of the check-in game and finds their pictures in the skin. A
 * reward that carries a coupon is described by that coupon, any other by its type and number. The
 * coupon functions also stand alone, for its figure, validity and sites.
 */
import type { CheckInReward } from '@/domain/activities/checkIn'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { formatDiscount } from '@/domain/money/discount'
import { groupThousands } from '@/domain/money/price'
import { $t } from '@/locale'
import { isPercentage, timeText } from '@/modules/coupons/card'
import { siteNamesOf } from '../siteEntry'

/**
 * Endings of the skin's keys: INTEGRAL gives "rewardStylesPoints". A missing reward takes the
 * picture of DICE_CHANCE.
 */
const kinds = { DICE_CHANCE: 'Wheel', INTEGRAL: 'Points', COUPON: 'Coupon' }

/** The key of the reward's picture in the skin. */
export const rewardPicture = (reward?: CheckInReward, family = 'rewardStyles') => family + kinds[reward?.rewardTypeCode ?? 'DICE_CHANCE']

export const couponFigure = (coupon: CouponRecord) =>
  isPercentage(coupon) ? formatDiscount(coupon.discount || 0, { isCoupon: true }) : groupThousands(coupon.money ?? 0)

const couponText = (coupon: CouponRecord) => couponFigure(coupon) + $t(isPercentage(coupon) ? 'checkIn.discountCoupon' : 'checkIn.yenCoupon')

/** "商城积分+5", "8.5折商城券". */
export function rewardText(reward?: CheckInReward): string {
  if (!reward)
    return ''
  // Has to precede the line below, which words whatever isn't INTEGRAL as a draw chance.
  if (reward.couponDetail)
    return couponText(reward.couponDetail)
  return `${$t(reward.rewardTypeCode === 'INTEGRAL' ? 'checkIn.mallPoints' : 'checkIn.drawChance')}+${reward.rewardNum}`
}

/** What a right answer brings: "5商城积分". */
export function stakeText(reward?: CheckInReward): string {
  // Coupons read the same in both texts; only counted rewards put the number first.
  if (!reward || reward.couponDetail)
    return rewardText(reward)
  return reward.rewardNum + $t(reward.rewardTypeCode === 'INTEGRAL' ? 'checkIn.mallPoints' : 'checkIn.answerDrawChance')
}

/**
 * The length counts characters, so the caller decides how much of the time is shown.
 */
export const expiryText = ({ expireTime }: CheckInReward, length: number) =>
  expireTime ? expireTime.slice(0, length) + $t('checkIn.expireSuffix') : $t('checkIn.longTermValid')

/**
 * A fixed end goes before a number of days. A day of -1 means the same day, while 0 or none gives
 * an empty text.
 */
export function couponValidity({ endTime, day = 0 }: CouponRecord): string {
  if (endTime)
    return timeText(endTime) + $t('checkIn.expireSuffix')
  if (day > 0)
    return $t('checkIn.receiveWithinPrefix') + day + $t('checkIn.receiveWithinSuffix')
  return day === -1 ? $t('checkIn.receiveSameDay') : ''
}

export function couponSites(coupon: CouponRecord): string {
  const names = siteNamesOf(coupon)
  if (names.length === 1)
    return $t('checkIn.siteOnlyPrefix') + names[0] + $t('checkIn.siteOnlySuffix')
  return $t(names.length ? 'checkIn.siteMulti' : 'checkIn.siteAll')
}
