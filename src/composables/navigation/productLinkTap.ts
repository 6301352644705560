import { isTabPage } from '@/domain/links/link'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { goAnniversaryPage, openWebview } from './webPages'

/** Links in the texts of other marketplaces' sellers would lead buyers away. A text without a site is the house's own. */
export const hasWorkingLinks = (site?: string) => !site || isSameSite(site, 'SELFSTORE')

function openPage(url: string, source: string) {
  const fail = () => tw($t('router.notFoundTips'))
  if (isTabPage(url)) {
    uni.switchTab({ url: url.split('?')[0], fail })
  }
  else if (url.includes('/subPackages/pagesB/anniversary/index')) {
    if (useApp().isLogin)
      pointReport.event('anniversary', '文章内容链接进入周年庆活动页')
    goAnniversaryPage({ source })
  }
  else if (url.includes('/subPackages/pagesB/springFestivalActivities/index')) {
    goAnniversaryPage({ url, data: { isShowNavbar: false } })
  }
  else {
    uni.navigateTo({ url, fail })
  }
}

/** Follows a link in a description or an article; `source` tells activities where the user came from. */
export function useProductLinkTap(href: string, { site, source = '' }: { site?: string, source?: string } = {}) {
  if (!hasWorkingLinks(site))
    return
  if (/^https?:\/\//i.test(href))
    openWebview(href)
  else if (/^\/(?:pages|subPackages)\//.test(href))
    openPage(href, source)
}
