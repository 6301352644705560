/*
 * Turns the gifts of a membership level into the named states that tell whether each can be
 * claimed. Gifts are first narrowed by kind, then one is chosen, and its flags decide through
 * `isClaimable`. The state functions return at the first rule that fits, so the order of their
 * checks is part of the result. Nothing is stored or changed here; callers pass in the gifts and,
 * where needed, the time.
 */
import type { Standing } from './levels'
import type { GiftCoupon, LevelGift } from './membership'
import { chinaClock, chinaTime } from '@/utils/serviceTime'

export type GiftKind = LevelGift['immunitiesType']

/**
 * A missing gift counts as not claimable, so callers may pass the result of a search directly.
 */
export const isClaimable = (gift?: LevelGift) => Boolean(gift?.receiveEnable && !gift.receiveAlready)
export const giftsOfKind = (gifts: LevelGift[], kind: GiftKind) => gifts.filter(({ immunitiesType }) => immunitiesType === kind)
export const couponCount = (gift: LevelGift) => gift.giftContext?.giftCouponList?.reduce((sum, { couponNum }) => sum + couponNum, 0) ?? 0
export const firstCoupon = (gift: Pick<LevelGift, 'giftContext'>) => gift.giftContext?.giftCouponList?.[0]
/**
 * Null, undefined and empty text all mean unclaimed; any other status, 0 included, doesn't.
 */
export const isUnclaimed = ({ userCouponStatus }: GiftCoupon) => (userCouponStatus ?? '') === ''

/** The gift of a kind; among several, that of the grade. */
export function giftOf(gifts: LevelGift[], kind: GiftKind, grade?: number): LevelGift | undefined {
  const found = giftsOfKind(gifts, kind)
  // Without a grade, or when no gift has that level, the first of the kind stands in.
  return found.find(({ levelId }) => levelId === grade) ?? found[0]
}

/**
 * A birthday brings up to three gifts, told apart by `giftType`; each may be undefined.
 */
export function birthdayGiftsOf(gifts: LevelGift[]) {
  const ofType = (type: LevelGift['giftType']) => giftsOfKind(gifts, 'birthday').find(({ giftType }) => giftType === type)
  return { card: ofType('BIRTHDAY_CARD'), coupons: ofType('COUPON'), doubling: ofType('MULTIPLE_GROWTH') }
}

/** Whether something of this kind waits to be claimed. The customer service is nothing to claim. */
export function isCanReceive(gifts: LevelGift[], kind: GiftKind): boolean {
  if (kind === 'birthday')
    return Object.values(birthdayGiftsOf(gifts)).some(isClaimable)
  // No grade is passed, so the first gift of the kind decides.
  return kind !== 'level' && isClaimable(giftOf(gifts, kind))
}

export function upgradeState(gift?: LevelGift) {
  if (gift?.receiveAlready && gift.receiveAlreadyNowGift)
    return 'viewGiftPackage'
  return isClaimable(gift) ? 'receive' : 'toBeUnlocked'
}

export function monthlyState(gift: LevelGift | undefined, standing: Standing) {
  // The standing comes first: a claimable gift of another level must not show as "receive".
  if (standing !== 'own')
    return standing === 'passed' ? 'returnToCurrent' : 'toBeUnlocked'
  if (gift?.receiveAlready)
    return gift.receiveAlreadyNowGift ? 'view' : 'startNextMonth'
  return isClaimable(gift) ? 'receive' : 'toBeUnlocked'
}

export function birthdayCouponState(gifts: LevelGift[], hasBirthday: boolean) {
  const { card, coupons } = birthdayGiftsOf(gifts)
  if (!hasBirthday)
    return 'noBirthday'
  // The card carries the month flag, while the coupon gift carries its own claim flags. Without a
  // card the state is "notYet".
  if (!card?.isBirthdayMonth)
    return 'notYet'
  if (coupons?.receiveAlready)
    return coupons.receiveAlreadyNowGift ? 'claimed' : 'nextYear'
  return isClaimable(coupons) ? 'claimable' : 'none'
}

export function birthdayCardState(gifts: LevelGift[], hasBirthday: boolean) {
  const { card, doubling } = birthdayGiftsOf(gifts)
  if (!hasBirthday)
    return 'noBirthday'
  if (!card?.isBirthdayToday)
    return 'notYet'
  // Both the card and the doubled growth must be taken; one alone leaves it claimable.
  return card.receiveAlready && doubling?.receiveAlready ? 'claimed' : 'claimable'
}

/** A voucher without a start hasn't begun, and one without an end is over. */
export function voucherState({ giftContext: times, receiveAlready, isCouponExhausted }: LevelGift, now: number) {
  // Checked before the claim, so a claimed voucher whose start lies ahead still reads
  // "notStarted". Without a `giftContext` neither time check applies.
  if (times && (!times.startTime || now < chinaTime(times.startTime)))
    return 'notStarted'
  if (receiveAlready)
    return 'claimed'
  if (isCouponExhausted)
    return 'exhausted'
  // Both limits belong to the window: at exactly the end time it is still open.
  return times && (!times.endTime || now > chinaTime(times.endTime)) ? 'ended' : 'open'
}

/** How much of the week's pool is gone, in percent; nothing for a pool without a limit. */
export function grabPercent({ totalCouponsCount: total, unclaimedCouponsCount: left }: LevelGift): number | undefined {
  if (typeof total !== 'number')
    return undefined
  // Scaling by 1000 and dividing by 10 keeps one decimal: 133 of 200 gone gives 665, then 66.5.
  // The limits cover more left than the total, and a total of 0 avoids the division.
  return total > 0 ? Math.min(100, Math.max(0, Math.round(1000 * (total - (left ?? 0)) / total) / 10)) : 0
}

/** Vouchers are grabbed on Thursdays from 10:00 to 22:00, in China. */
export function isGrabTime(now: number): boolean {
  // The UTC getters read China's wall clock from the shifted date, so the phone's own time zone
  // has no effect. Day 4 is Thursday, and 22:00 itself is closed.
  const clock = chinaClock(now)
  return clock.getUTCDay() === 4 && clock.getUTCHours() >= 10 && clock.getUTCHours() < 22
}
