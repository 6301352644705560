import type { Ref } from 'vue'
import type SiteChoose from '@/components/site-choose/site-choose.vue'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { DetailSourcePage } from '@/tracking/funnels/detailSourcePage'
import { uigo } from '@/composables/navigation/uigo'
import { findSiteByValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { setCategoryEntrySource } from '@/tracking/funnels'

export const siteNamesOf = ({ originSite }: CouponRecord) => originSite?.split(',').filter(Boolean) ?? []

export type SiteChooser = InstanceType<typeof SiteChoose>

/** The ways from a campaign to the sites, through the page's `<site-choose>`. */
export function useSiteEntry(chooser: Ref<SiteChooser | undefined>, sourcePage: DetailSourcePage, query: Record<string, string> = {}) {
  /** Tells whether there is such a site. */
  function openSite(siteValue: string | undefined, reportEvent: string): boolean {
    const siteItem = findSiteByValue(useApp().siteData, siteValue ?? '')
    if (siteItem)
      chooser.value?.executeSiteChoose({ siteItem, queryParams: { siteValue, ...query, sourcePage }, reportInfo: { reportEvent } })
    return Boolean(siteItem)
  }

  /** To the one site that takes the coupon, else to the tab of all. */
  function spendCoupon(coupon: CouponRecord, reportEvent: string) {
    if (siteNamesOf(coupon).length === 1 && openSite(coupon.originSiteValue, reportEvent))
      return
    setCategoryEntrySource(sourcePage)
    uigo({ type: 'noBackGo', path: '/pages/site/index' })
  }

  return { openSite, spendCoupon }
}
