import type { SiteAnswer } from './batch'
import type { GoodsPage } from '@/api/search'
import type { ListedProduct } from '@/domain/product/product'
import { marketOf } from '@/api/markets'
import { getUnifiedProductList } from '@/api/search'
import { listsort } from '@/domain/search/sorts'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { nothingFound } from '@/modules/goodsList/fetchGoodsData'

/** As `listsort` takes it, and as it is kept in storage. */
export interface Sort { selectindex: number, pricesort: number }

export interface Question { keyword: string, isTranslated: boolean, sort: Sort, page: number }

/** Some sites don't know the words for sorting that all of them are sent. */
function inOrder(goods: ListedProduct[], { pricesort }: Sort): ListedProduct[] {
  const priceOf = ({ price, auctionsPrice, secondPrice }: ListedProduct) => Number(price) || Number(auctionsPrice) || Number(secondPrice) || 0
  return pricesort ? [...goods].sort((one, other) => (priceOf(one) - priceOf(other)) * (pricesort === 1 ? 1 : -1)) : goods
}

/** One page of one site. Here all sites are asked in the same words, and by page numbers. */
export async function askSite(site: string, { keyword, isTranslated, sort, page }: Question): Promise<SiteAnswer<ListedProduct> & Pick<GoodsPage, 'meta'>> {
  const originSite = normalizeSiteValue(site)
  const search = originSite === 'BUNJANG' ? getUnifiedProductList : marketOf(originSite).search
  const query = { keyword, toTranslate: Number(isTranslated), originSite, ...listsort(originSite, sort.selectindex, sort.pricesort, page) }
  const answer: Partial<GoodsPage> | ListedProduct[] | null = await search(query).catch(nothingFound(originSite))
  const { list, meta }: Partial<GoodsPage> = Array.isArray(answer) ? { list: answer } : answer ?? {}
  const items = inOrder(list ?? [], sort)
  // Null is how a site says that it doesn't know.
  return { items, meta, hasMore: items.length > 0 && meta?.hasNext !== undefined && meta.hasNext !== false }
}
