import { ensureLogin } from '@/composables/account/ensureAuth'
import { useHybridOpen } from '@/composables/navigation/webPages'
import { configs } from '@/config/configs'
import { isAnnualReportKeyword } from '@/domain/search/searchText'
import { useApp } from '@/store/app'

/** Opens the report of the year for who searches for it in its season. Tells whether the text was taken so. */
export function goAnnualBill(text: string): boolean {
  if (!isAnnualReportKeyword(text) || !useApp().isInAnnualTimeRange)
    return false
  if (ensureLogin())
    useHybridOpen({ path: '/pages/activity/annual_bill/index?isInner=app', domain: configs.HTTP_H5_URL, isShowNavbar: false })
  return true
}
