import type { GoodsQuery } from '@/api/search'
import type { GoodsAnswer, GoodsFetchResult } from '@/domain/search/goodsAnswer'
import { marketOf } from '@/api/markets'
import { meansNoResults, readGoodsAnswer } from '@/domain/search/goodsAnswer'
import { isSameSite } from '@/domain/sites/siteList'
import { isRequestError } from '@/request/error'

/** Mercari's people and its shops. */
const ALL_SELLERS = 3

/** The service won't search for this word, or for this user. The store's `sensitiveWordFeedback` tells which. */
const restrictions = ['KEYWORD_IS_BLOCK', 'USER_DISABLE_SEARCH']

/** One page of any site's results, in one form. A refusal that only leaves nothing to show gives an empty last page. */
export async function readGoodsPage(site: string, answer: Promise<GoodsAnswer>, page?: number): Promise<GoodsFetchResult> {
  try {
    return readGoodsAnswer(site, await answer, page)
  }
  catch (error) {
    if (isRequestError(error, 'refused') && (restrictions.includes(error.errorCode ?? '') || meansNoResults(site, error.message)))
      return readGoodsAnswer(site, null)
    throw error
  }
}

/** Asks a site for such a page by its own call. */
export function fetchGoodsData(site: string, params: GoodsQuery = {}): Promise<GoodsFetchResult> {
  const query = { ...params, originSite: site, ...isSameSite(site, 'mercari') && { marketplace: params.marketplace ?? ALL_SELLERS } }
  return readGoodsPage(site, marketOf(site).search(query), params.page)
}
