import type { Offer } from '../shared/offer'
import type { GiftCoupon } from '@/domain/membership/membership'
import { uigo } from '@/composables/navigation/uigo'
import { categoryPage } from '@/config/pages'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { siteKeysOf } from '@/modules/coupons/card'
import { useApp } from '@/store/app'
import { fromMemberCentre, openAllSites } from '../tasks/openTask'

/** The sites that take a coupon, and its site where that is a single one that the client knows. */
export function sitesOf(coupon: GiftCoupon) {
  const keys = siteKeysOf({ ...coupon, originSiteValue: coupon.originSiteEnum || coupon.originSiteValue })
  return { keys, site: keys.length === 1 ? findSiteByValue(useApp().siteData, keys[0]) : null }
}

function goUse(coupon: GiftCoupon) {
  const { site } = sitesOf(coupon)
  return site ? uigo({ path: categoryPage, data: { siteValue: site.value, ...fromMemberCentre() } }) : openAllSites()
}

/** What is left to do with a coupon that the member has claimed. */
export function claimedOffer(coupon: GiftCoupon): Offer | undefined {
  const byStatus: Offer[] = [
    { text: $t('giftPack.common_use'), action: () => goUse(coupon), isQuiet: true },
    { text: $t('giftPack.common_used') },
    { text: $t('giftPack.common_expired') },
  ]
  return byStatus[coupon.status ?? -1]
}
