import type { CouponRecord } from '@/domain/coupons/coupon'
import { getCouponCenterList, setCouponReceive } from '@/api/coupons'
import { withRecheck } from '@/composables/loading/recheck'
import { afterClaim, copiesOf } from '@/domain/coupons/claims'
import { offerOf } from '@/domain/coupons/couponTicket'

/** The offer as it stands now. */
const reread = async (offer: CouponRecord) => (await getCouponCenterList({ couponIds: offerOf(offer), page: 1, limit: 1 }))?.[0]

/** Claims copies of an offer. `reload` shows how it stands when that fails. */
export const claimCoupon = (offer: CouponRecord, { count = 1, reload }: { count?: number, reload?: () => unknown } = {}) => withRecheck(
  () => setCouponReceive(offerOf(offer), count),
  async () => copiesOf(await reread(offer)) > copiesOf(offer),
  reload,
)

/** How an offer stands now that the user has claimed it, by the service's word or, without that, by ours. */
export const reloadClaimed = async (offer: CouponRecord, count = 1): Promise<CouponRecord> =>
  await reread(offer).catch(() => undefined) ?? afterClaim(offer, count)
