/*
 * Takes a keyword through the checks that precede a search and then opens the page of results.
 * Each way in reports the tap first, tests the keyword against the sensitive words and ends in the
 * same navigation step unless something stops it or leads elsewhere. The search store is the
 * channel between the steps: the submit report and the funnel read the keyword from it, so it must
 * be set before either runs. A flag shared with the page's hooks tells leaving for the results
 * from giving the search up.
 */
import type { HotWord } from './hotWords'
import { onShow, onUnload } from '@dcloudio/uni-app'
import { ensureAuth } from '@/composables/account/ensureAuth'
import { uigo } from '@/composables/navigation/uigo'
import { getStore } from '@/config/configs'
import { allSiteResultsPage, searchPage, siteResultsPage } from '@/config/pages'
import { hasSensitiveKeyword, isTooShortFor } from '@/domain/search/searchText'
import { $t } from '@/locale'
import { goAnnualBill } from '@/modules/searchHeader/annualReport'
import { checkGoodsIdRedirect } from '@/modules/searchHeader/openGoods'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useSearch } from '@/store/search'
import { useSetting } from '@/store/setting'
import { getSearchSourcePage, searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'

/**
 * Both must hold: the audit switch is on and the store is vivo, in whatever letter case. As a
 * function it reads the setting afresh at each search.
 */
const shouldEnableSensitiveSearchIntercept = () => useSetting().auditSwitch && getStore().toLowerCase() === 'vivo'

/** Tells the user when a keyword may not be searched, and the caller whether that is so. */
function interceptSensitiveSearch(keyword: string): boolean {
  const isBlocked = shouldEnableSensitiveSearchIntercept() && hasSensitiveKeyword(keyword)
  if (isBlocked)
    tw('此关键词属于敏感词，禁止搜索')
  return isBlocked
}

/** The three ways in which a search begins: typed, from the hot words, from the history. */
export function useSubmit(saveKeyword: (keyword: string) => void) {
  const app = useApp()
  const search = useSearch()

  // Raised just before navigating and lowered whenever the page shows again, so that coming back
  // from the results and then leaving still counts as giving up.
  let isNavigatingToSearchResult = false
  onShow(() => isNavigatingToSearchResult = false)
  // Who gives up searching begins without filters next time.
  onUnload(() => {
    // When the navigation to the results itself unloads this page, the filters must survive for
    // them.
    if (isNavigatingToSearchResult)
      return
    search.CLEAR_ALL_SITE_FILTER_CACHE()
    search.SET_BACK_SEARCH_TRIGGER(true)
  })

  function reportSubmit({ isHotWord = false } = {}) {
    searchFunnel.trackWithEvent('searchKeywordSubmit', {
      搜索关键词: search.searchValue,
      搜索来源页面: getSearchSourcePage(),
      是否推荐词触发: isHotWord,
      是否开启翻译: search.openTranslate,
      选择搜索的站点: app.currentSiteValue,
      是否以图识图: false,
    })
  }

  function goSearchResult(defaultSite?: string) {
    isNavigatingToSearchResult = true
    searchFunnel.checkoutContext.start({ entry: 'keyword', search_keyword: search.searchValue })
    // Routes in the stack lack the leading slash. This page is counted too, so only a second
    // search page below it makes the number exceed 1 and selects 'closePageGo'.
    const searchPages = getCurrentPages().filter(({ route }) => `/${route}` === searchPage)
    uigo({
      type: searchPages.length > 1 ? 'closePageGo' : 'goto',
      path: search.isAllSearch ? allSiteResultsPage : siteResultsPage,
      data: { defaultSite, ...searchFunnel.buildQuery('keyword') },
    })
  }

  /** `isTransfer`: another page handed the keyword over, and guests get their results too. */
  async function submitTyped({ isTransfer = false } = {}) {
    const keyword = search.searchValue
    pointReport.pageReport('前往搜索')
    reportSubmit()
    // ensureAuth stands first, so it runs for a handed-over keyword as well; only its refusal is
    // disregarded then.
    if (!ensureAuth() && !isTransfer)
      return
    if (!keyword)
      return tw($t('goods_search.searchTips'))
    if (interceptSensitiveSearch(keyword))
      return
    if (isTooShortFor(app.currentSiteValue, keyword))
      return tw($t('goods_search.singleLetterTips'))
    saveKeyword(keyword)
    // The keyword is saved before this, so it enters the history even when it leads straight to a
    // product.
    if (!await checkGoodsIdRedirect(keyword))
      goSearchResult()
  }

  /** `site` is that of the tag under which the word stands. */
  function submitHotWord({ title }: HotWord, index: number, site?: string) {
    pointReport.pageReport(`热门搜索被点击_${title}`)
    pointReport.event('search_hot_word_click', { 热门搜索词: title, 热词排位序号: index + 1, 入口来源: getSearchSourcePage() })
    if (interceptSensitiveSearch(title) || !ensureAuth())
      return
    search.SET_VALUE(title)
    if (site) {
      app.setSiteValue(site)
      search.SET_SEARCH_ALL(false)
    }
    reportSubmit({ isHotWord: true })
    goSearchResult(site?.toUpperCase())
  }

  async function submitEarlier(keyword: string) {
    pointReport.pageReport(`搜索历史记录被点击_${keyword}`)
    if (interceptSensitiveSearch(keyword))
      return
    search.SET_VALUE(keyword)
    // Unlike submitTyped, this reports the search only once neither redirect has taken the
    // keyword.
    if (goAnnualBill(keyword) || await checkGoodsIdRedirect(keyword))
      return
    reportSubmit()
    goSearchResult()
  }

  return { submitTyped, submitHotWord, submitEarlier }
}
