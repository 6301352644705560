import type { GoodsQuery } from '@/api/search'
import type { GoodsAnswer, GoodsFetchResult } from '@/domain/search/goodsAnswer'
import { marketOf } from '@/api/markets'
import { meansNoResults, readGoodsAnswer } from '@/domain/search/goodsAnswer'
import { isSameSite } from '@/domain/sites/siteList'
import { errorCodeOf, isRequestError } from '@/request/error'

/** Mercari's people and its shops. */
const ALL_SELLERS = 3

const restrictions: Partial<Record<string, 1 | 2>> = { KEYWORD_IS_BLOCK: 1, USER_DISABLE_SEARCH: 2 }

/** Whether a search failed because the service holds it back: 1 for its word, 2 for its user, else 0. */
export const sensitiveWordFeedback = (error: unknown) => restrictions[errorCodeOf(error) ?? ''] ?? 0

/** For searches, since some sites refuse when they have found nothing: `search(query).catch(nothingFound(site))`. */
export const nothingFound = (site: string) => (error: unknown): null => {
  if (isRequestError(error, 'refused') && meansNoResults(site, error.message) && !sensitiveWordFeedback(error))
    return null
  throw error
}

/** One page of any site's results, in one form. */
export const readGoodsPage = async (site: string, answer: Promise<GoodsAnswer>, page?: number): Promise<GoodsFetchResult> =>
  readGoodsAnswer(site, await answer.catch(nothingFound(site)), page)

/** Asks a site for such a page by its own call. */
export function fetchGoodsData(site: string, params: GoodsQuery = {}): Promise<GoodsFetchResult> {
  const query = { ...params, originSite: site, ...isSameSite(site, 'mercari') && { marketplace: params.marketplace ?? ALL_SELLERS } }
  return readGoodsPage(site, marketOf(site).search(query), params.page)
}
