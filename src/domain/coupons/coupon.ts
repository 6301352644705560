/** A coupon, on offer in the coupon centre or held by the user. */
export interface CouponRecord {
  /** Of the offer in the coupon centre; of the user's own copy elsewhere. */
  id: number
  /** The offer that a user's copy comes from. */
  couponId?: number
  name: string
  /** 1 takes a percentage off, any other value an amount. */
  deductionType: number
  /** Percent taken off: 10 leaves 90 %. */
  discount?: number
  /** Yen taken off. */
  money?: number
  price?: number
  /** The least order in yen; 0 for none. */
  minPrice?: number
  /** The most that a percentage may take off, in yen; 0 for no limit. */
  maxPrice?: number
  /** What it would save on the order at hand. */
  discountAmount?: number
  /** Names of the sites that take it, joined by commas; empty for all. */
  originSite?: string
  /** Their keys. */
  originSiteValue?: string
  /** "all" or one pay type. */
  payType?: string
  /** 2 for goods, 3 for a category, else general. */
  useType?: number
  primaryKeyName?: string
  shopNames?: string
  vipLevelLimit?: number
  /** Of a user's copy: 0 usable, 1 used, 2 expired. */
  status?: number | null
  /** "notStart" before its time, "invalid" once withdrawn. */
  validStr?: string
  isExpiringSoon?: boolean

  /** Days it lasts once claimed; -1 for the same day only, 0 for fixed dates. */
  day?: number
  startTime?: string
  endTime?: string
  useStartTimeStr?: string
  useEndTimeStr?: string
  useTime?: string
  /** The coupon centre tells the time of use in these. */
  useStartTimeStr2?: string
  useEndTimeStr2?: string
  /** It belongs into the list of the coupon centre. */
  isShow?: boolean

  isLimited?: boolean
  lastTotal?: number
  isLimitedUseTotal?: boolean
  limitUseTotal?: number
  usedTotal?: number
  isUserLimited?: boolean
  userLimitedTotal?: number
  receiveTotal?: number
  isCanReceive?: boolean
  isCanUse?: boolean
}

/** What the service may answer when many coupons are claimed at once. */
export type BatchClaim = number | null | {
  num?: number
  successNum?: number
  successCount?: number
  count?: number
  successList?: unknown[]
  failList?: (number | string | null)[]
  failIds?: (number | string | null)[]
}

/** How many were claimed, unless the answer doesn't tell, and the ids of those that were not. */
export function claimedOf(answer: BatchClaim): { claimed?: number, failed: string[] } {
  if (!(answer instanceof Object))
    return { claimed: answer ?? undefined, failed: [] }
  const { num, successNum, successCount, count, successList, failList, failIds } = answer
  return {
    claimed: [num, successNum, successCount, count, successList?.length].find(Number.isFinite),
    failed: (failList ?? failIds ?? []).filter(id => id !== null && id !== '').map(String),
  }
}
