import type { CouponRecord } from '@/domain/coupons/coupon'
import type { SiteRecord } from '@/domain/sites/site'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { confirmSiteNotices, tellOfMaintenance } from '@/composables/navigation/siteNotices'
import { uigo } from '@/composables/navigation/uigo'
import { categoryPage, siteHomePage } from '@/config/pages'
import { findSiteByValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { setCategoryEntrySource } from '@/tracking/funnels'
import { buildDetailSourcePageQuery, DETAIL_SOURCE_PAGE } from '@/tracking/funnels/detailSourcePage'
import { pointReport } from '@/tracking/pointReport'
import { reportedFace, siteKeysOf } from './card'

/** Rejects when the user has closed the notice about the auctions. */
type AuctionNotice = () => Promise<void> | undefined

async function enterSite(site: SiteRecord, key: string, auctionNotice?: AuctionNotice) {
  pointReport.pageReport(`站点分类点击_${key}`)
  if (site.isUnderMaintenance)
    return tellOfMaintenance()
  if (site.value === 'purchaseAgent')
    return uigo('/subPackages/pages/purchasingAgent/index')
  useSearch().SET_SEARCH_ALL(false)
  if (!ensureLogin())
    return
  if (key === 'YAHOO-AUCTIONS' && await auctionNotice?.()?.then(() => false, () => true))
    return
  if (!await confirmSiteNotices(site))
    return
  useApp().setSiteValue(site.value)
  uigo({ path: site.isTempBasedSite ? siteHomePage : categoryPage, data: buildDetailSourcePageQuery(DETAIL_SOURCE_PAGE.COUPON) })
}

/** Leads to where a coupon can be spent: its one site, else the tab of all sites. */
export async function goUse(coupon: CouponRecord, auctionNotice?: AuctionNotice) {
  pointReport.event('coupon_use_click', { 优惠券ID: coupon.couponId ?? coupon.id ?? '', 优惠券面额: reportedFace(coupon) })
  const keys = siteKeysOf(coupon)
  const site = keys.length === 1 && findSiteByValue(useApp().siteData, keys[0])
  if (site) {
    await enterSite(site, keys[0], auctionNotice)
    return
  }
  setCategoryEntrySource(DETAIL_SOURCE_PAGE.COUPON)
  uigo({ type: 'noBackGo', path: '/pages/site/index' })
}
