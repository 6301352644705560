/*
 * Settles which site the category page stands for, then acts at two moments of the page's life. On
 * load it either hands over to the mall page or reports the site and may ask a guest to log in. At
 * each showing it picks up a category that was left in storage. The site and the query are read
 * once during setup, before either hook runs.
 */
import { onLoad, onShow } from '@dcloudio/uni-app'
import { ref } from 'vue'
import { ensureAuth } from '@/composables/account/ensureAuth'
import { useQuery } from '@/composables/navigation/query'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { getAppPlatform } from '@/config/configs'
import { loginPage } from '@/config/pages'
import { getStorageSync, removeStorageSync } from '@/config/storage'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'
import { clearHomeEntryContextOnExternalEntry, reportSiteList } from '@/tracking/funnels'
import { getDetailSourcePage } from '@/tracking/funnels/detailSourcePage'
import { useOwnSite } from '../ownSite'

async function askGuestToLogIn() {
  const isAbroadOnIos = getAppPlatform() === 'ios_other'
  // Elsewhere than on `ios_other`, `ensureAuth` gets `autoToLogin: true` and this ends whatever it
  // answers. Only there does a falsy answer lead on to the question below.
  if (ensureAuth({ autoToLogin: !isAbroadOnIos }) || !isAbroadOnIos)
    return
  const text = '您还未登录，暂时只能浏览煤炉站点，登录后即可访问全部站点，是否前往登录？'
  if (await confirm({ title: '提示', text, cancelText: '暂不登录', confirmText: '前往登录' }))
    uigo({ type: 'closePageGo', path: loginPage })
}

/** Which site and category the page shows, and what happens whenever it comes to the front. */
export function useArrival() {
  const query = useQuery()
  const { siteValue, fromChain, gsChain } = query

  const { site, routeSiteValue } = useOwnSite(siteValue)
  const isForMall = isSameSite(routeSiteValue.value, 'SELFSTORE')

  /** The `linkedId` of a category that another page has asked for. */
  const categoryId = ref<number | string>()

  onLoad(() => {
    clearHomeEntryContextOnExternalEntry(query)
    if (isForMall) {
      const data = { fromChain, gsChain, sourcePage: getDetailSourcePage(query) }
      // Phones drop a change of page that comes while this one slides in.
      setTimeout(uigo, 200, { type: 'closePageGo', path: '/subPackages/pagesB/selfOperatedMall/index', data })
      // The page is about to be replaced, so neither the site report nor the login question
      // belongs to it.
      return
    }
    reportSiteList(normalizeSiteValue(routeSiteValue.value))
    askGuestToLogIn()
  })

  onShow(() => {
    // Read before it is removed, so that a request counts for one showing. Without a new one the
    // former choice stays.
    categoryId.value = getStorageSync('goods_cate_catogryId') || categoryId.value
    removeStorageSync('goods_cate_catogryId')
  })

  return { site, routeSiteValue, categoryId, isForMall }
}
