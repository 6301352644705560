/*
 * Turns the current listing into tracking events for views of results and for clicks on goods. The
 * entries into both funnels are resolved once, at setup, and decide from then on which reports go
 * out. The listing is read anew at each report, so it must describe what is shown at that moment.
 */
import type { ListedProduct } from '@/domain/product/product'
import { useQuery } from '@/composables/navigation/query'
import { getLayoutLabel } from '@/domain/search/layouts'
import { reportResultClick } from '@/modules/goodsList/reports'
import { getHomeResultPage, getSearchSourcePageLabel, homeFunnel, reportHomeResult, searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'

/** What is shown, in the words of reports. */
interface Listing { keyword: string, site: string, sort: string, isTranslated: boolean }

/** The search funnel hears of each new list; the home funnel and the page's own event only of the first. */
export function useReports(listing: () => Listing) {
  const { gsChain } = useQuery()
  const homeEntry = homeFunnel.resolveEntry(gsChain)
  const searchEntry = searchFunnel.resolveEntry(gsChain)
  let isFirstList = true

  function reportView(count: number) {
    const { keyword, site, sort, isTranslated } = listing()
    const result = {
      搜索关键词: keyword,
      当前搜索的站点: site,
      当前是否开启翻译: isTranslated ? '开启' : '关闭',
      结果数量: count,
      排序方式: sort,
      筛选条件: '',
      列表排版方式: getLayoutLabel('grid'),
    }
    const 来源页面 = homeEntry ? getHomeResultPage(homeEntry) : getSearchSourcePageLabel(searchEntry)
    if (searchEntry)
      searchFunnel.track('searchResultView', { ...result, 来源页面 })
    if (!isFirstList)
      return
    isFirstList = false
    if (homeEntry)
      reportHomeResult(homeEntry, result)
    // The site stands after the spread so that it replaces the one in `result`: this event counts
    // the page as a whole, whichever site is chosen.
    pointReport.event('search_result_view', { ...result, 当前搜索的站点: '全站', 来源页面 })
  }

  function reportClick(goods: ListedProduct) {
    if (homeEntry || searchEntry)
      reportResultClick(homeEntry, goods, { ...listing(), filter: '' })
  }

  return { reportView, reportClick }
}
