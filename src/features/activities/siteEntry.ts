import type SiteChoose from '@/components/site-choose/site-choose.vue'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { DetailSourcePage } from '@/tracking/funnels/detailSourcePage'
import { ref } from 'vue'
import { uigo } from '@/composables/navigation/uigo'
import { findSiteByValue } from '@/domain/sites/siteList'
import { useApp } from '@/store/app'
import { setCategoryEntrySource } from '@/tracking/funnels'

export const siteNamesOf = ({ originSite }: CouponRecord) => originSite?.split(',').filter(Boolean) ?? []

/** The ways from a campaign to the sites. The page mounts `<site-choose ref="siteChoose" />`. */
export function useSiteEntry(sourcePage: DetailSourcePage, query: Record<string, string> = {}) {
  const siteChoose = ref<InstanceType<typeof SiteChoose>>()

  function openSite(siteValue: string | undefined, reportEvent: string) {
    const siteItem = findSiteByValue(useApp().siteData, siteValue ?? '')
    if (siteItem)
      siteChoose.value?.executeSiteChoose({ siteItem, queryParams: { siteValue, ...query, sourcePage }, reportInfo: { reportEvent } })
  }

  /** To the one site that takes the coupon, else to the tab of all. */
  function spendCoupon(coupon: CouponRecord, reportEvent: string) {
    if (siteNamesOf(coupon).length === 1)
      return openSite(coupon.originSiteValue, reportEvent)
    setCategoryEntrySource(sourcePage)
    uigo({ type: 'noBackGo', path: '/pages/site/index' })
  }

  return { siteChoose, openSite, spendCoupon }
}
