import type { ListedProduct } from '@/domain/product/product'
import type { GoodsFetchResult } from '@/domain/search/goodsAnswer'
import type { SiteFilterConfig, SiteSearch } from '@/domain/search/searchConfig'
import { usePagedList } from '@/composables/loading/paging'
import { hasMoreAfter } from '@/domain/search/goodsAnswer'
import { buildSearchQuery } from '@/domain/search/searchConfig'
import { useApp } from '@/store/app'
import { fetchGoodsData } from './fetchGoodsData'

export const goodsKeyOf = (goods: ListedProduct) => goods.id || goods.externalId || goods.externalProductId || goods.url

/**
 * The results of one site, page by page in its own convention. `question` is read at each call: when it changes,
 * `reload`. `onFirstPage` hears only of the newest question.
 */
export function useSiteResults(
  question: () => SiteSearch & { site: string, config: SiteFilterConfig },
  onFirstPage?: (result: GoodsFetchResult) => void,
) {
  const app = useApp()
  let newest = 0

  // The list only counts the pages. How they are numbered and how long they are differs from site to site.
  return usePagedList<ListedProduct>(async ({ page: place, cursor }) => {
    const own = ++newest
    const { site, config, ...search } = question()
    const { startPage, defaultLimit } = config.pagination
    app.setSensitiveWordFeedback(0)
    const result = await fetchGoodsData(site, buildSearchQuery(config, search, startPage + place, cursor))
    if (place === 0 && own === newest)
      onFirstPage?.(result)
    return { list: result.data, hasMore: hasMoreAfter(result, place, defaultLimit), cursor: result.cursor }
  }, { firstPage: 0, key: goodsKeyOf })
}
