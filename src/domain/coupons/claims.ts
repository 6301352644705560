import type { CouponRecord } from './coupon'

/** How many copies of an offer the user has claimed. */
export const copiesOf = (offer?: CouponRecord) => Number(offer?.receiveTotal) || 0

/** An offer of which the user has just been given copies. */
export function afterClaim(offer: CouponRecord, count: number): CouponRecord {
  const receiveTotal = copiesOf(offer) + count
  const { isUserLimited, userLimitedTotal } = offer
  return { ...offer, receiveTotal, isCanUse: true, isCanReceive: !isUserLimited || !userLimitedTotal || receiveTotal < userLimitedTotal }
}

/** How many of the offers the user has claimed since they were read. */
export const countClaimed = (before: CouponRecord[], now: CouponRecord[]) =>
  before.filter(offer => copiesOf(now.find(({ id }) => id === offer.id)) > copiesOf(offer)).length
