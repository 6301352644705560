/*
 * Leads from a coupon to the place where it can be spent and reports the click first. goUse looks
 * for the coupon's site and hands it to openSite, which enters it and picks the page that suits
 * this kind of site. Without a single known site the tab of all sites opens. The category page,
 * the site's home page and the tab are told that the user came from a coupon.
 */
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { SiteRecord } from '@/domain/sites/site'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { enterSite } from '@/composables/navigation/enterSite'
import { uigo } from '@/composables/navigation/uigo'
import { categoryPage, siteHomePage } from '@/config/pages'
import { findSiteByValue, isAgentSite } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { setCategoryEntrySource } from '@/tracking/funnels'
import { buildDetailSourcePageQuery, DETAIL_SOURCE_PAGE } from '@/tracking/funnels/detailSourcePage'
import { pointReport } from '@/tracking/pointReport'
import { reportedFace, siteKeysOf } from './card'

async function openSite(site: SiteRecord, key: string) {
  pointReport.pageReport(`站点分类点击_${key}`)
  // A refused entry ends here, although the page report has already gone out.
  if (!await enterSite(site, ensureLogin))
    return
  if (isAgentSite(site.value))
    uigo('/subPackages/pages/purchasingAgent/index')
  else
    uigo({ path: site.isTempBasedSite ? siteHomePage : categoryPage, data: buildDetailSourcePageQuery(DETAIL_SOURCE_PAGE.COUPON) })
}

/** Leads to where a coupon can be spent: its one site, else the tab of all sites. */
export async function goUse(coupon: CouponRecord) {
  pointReport.event('coupon_use_click', { 优惠券ID: coupon.couponId ?? coupon.id ?? '', 优惠券面额: reportedFace(coupon) })
  const keys = siteKeysOf(coupon)
  // A single key that the site list doesn't know ends up at the tab, just like several keys or
  // none.
  const site = keys.length === 1 && findSiteByValue(useApp().siteData, keys[0])
  if (site) {
    await openSite(site, keys[0])
    return
  }
  // The path of the tab carries no data, so the source is set beforehand, not passed along as in
  // openSite.
  setCategoryEntrySource(DETAIL_SOURCE_PAGE.COUPON)
  uigo({ type: 'noBackGo', path: '/pages/site/index' })
}
