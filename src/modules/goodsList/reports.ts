import type { ListedProduct } from '@/domain/product/product'
import type { HomeEntry } from '@/tracking/funnels'
import type { PointParams } from '@/tracking/pointReport'
import { getHomeResultPage, reportHomeResult, reportHomeResultClick, searchFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'

/** The first page of a search is shown. Users who came by the home page stay in its funnel. */
export function reportResultView(homeEntry: HomeEntry | '', result: PointParams) {
  if (!homeEntry)
    return searchFunnel.trackWithEvent('searchResultView', { ...result, 来源页面: searchFunnel.labels.keyword })
  reportHomeResult(homeEntry, result)
  pointReport.event('search_result_view', { ...result, 来源页面: getHomeResultPage(homeEntry) })
}

/** A result is opened; `sort` and `filter` are in words. */
export function reportResultClick(homeEntry: HomeEntry | '', goods: ListedProduct, listing: { keyword: string, sort: string, site: string, filter?: string }) {
  if (homeEntry)
    return reportHomeResultClick(homeEntry, goods, listing)
  const { keyword, sort, site } = listing
  searchFunnel.trackWithEvent('searchResultProductClick', {
    商品ID: goods.externalId || goods.externalProductId || goods.id || goods.externalUrl || '',
    所属站点: goods.originSite || site,
    搜索关键词: keyword,
    排序方式: sort,
  })
  if (keyword)
    searchFunnel.checkoutContext.start({ entry: 'keyword', search_keyword: keyword })
}
