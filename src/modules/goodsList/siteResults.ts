import type { GoodsFetchResult } from '@/domain/search/goodsAnswer'
import type { SiteFilterConfig, SiteSearch } from '@/domain/search/searchConfig'
import { hasMoreAfter } from '@/domain/search/goodsAnswer'
import { buildSearchQuery } from '@/domain/search/searchConfig'
import { fetchGoodsData } from './fetchGoodsData'
import { useGoodsPages } from './goodsPages'

/**
 * The results of one site, page by page in its own convention. `question` is read at each call: when it changes,
 * `reload`. `onFirstPage` hears only of the newest question.
 */
export function useSiteResults(
  question: () => SiteSearch & { site: string, config: SiteFilterConfig },
  onFirstPage?: (result: GoodsFetchResult) => void,
) {
  let newest = 0
  /** How many goods each page had, as some sites send short ones. */
  const counts: number[] = []

  // The list only counts the pages. How they are numbered and how long they are differs from site to site.
  return useGoodsPages(async ({ page: place, cursor }) => {
    const own = ++newest
    const { site, config, ...search } = question()
    const { startPage, defaultLimit } = config.pagination
    const result = await fetchGoodsData(site, buildSearchQuery(config, search, startPage + place, cursor))
    if (place === 0 && own === newest)
      onFirstPage?.(result)
    counts[place] = result.data.length
    const count = counts.slice(0, place + 1).reduce((sum, goods) => sum + goods)
    return { list: result.data, hasMore: hasMoreAfter(result, count, defaultLimit), cursor: result.cursor }
  }, { firstPage: 0 })
}
