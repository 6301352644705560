import type { CouponRecord } from '@/domain/coupons/coupon'
import { getCouponCenterList } from '@/api/coupons'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'

/** Asks how an offer stands now that the user has claimed it, and congratulates him. */
export async function reloadClaimed(id: number): Promise<CouponRecord | undefined> {
  const offers = await getCouponCenterList({ couponIds: id, page: 1, limit: 1 })
  tw($t('common.receiveSuccess'))
  return offers?.[0]
}
