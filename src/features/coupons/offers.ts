import type { CouponRecord } from '@/domain/coupons/coupon'
import { getCouponCenterList } from '@/api/coupons'

/** Fewer wouldn't fill the screen. */
const enough = 10

export const withUseTimes = (offer: CouponRecord): CouponRecord =>
  ({ ...offer, useStartTimeStr: offer.useStartTimeStr2, useEndTimeStr: offer.useEndTimeStr2 })

/** The service's pages also hold offers that aren't shown, so it may take several; the cursor is the next one. */
export async function nextOffers({ cursor = 1, ...query }: { cursor?: number, limit: number, site: string, sort: string, type: number }) {
  const list: CouponRecord[] = []
  for (let page = cursor; ; page++) {
    const offers = await getCouponCenterList({ ...query, page }) ?? []
    list.push(...offers.filter(({ isShow }) => isShow).map(withUseTimes))
    const isLast = offers.length < query.limit
    if (isLast || list.length >= enough)
      return isLast ? { list, hasMore: false } : { list, cursor: page + 1 }
  }
}

/** How claiming all has gone. An answer without a count means that all went well. */
export function batchOutcome(claimed: number | undefined, expected: number) {
  const succeeded = claimed === undefined || claimed < 0 ? expected : Math.min(claimed, expected)
  const failed = expected - succeeded
  if (failed === 0)
    return { succeeded, failed, result: 'success' }
  return { succeeded, failed, result: succeeded > 0 ? 'partial' : 'fail' }
}
