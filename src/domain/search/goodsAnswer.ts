import type { ListedProduct } from '../product/product'
import type { SiteCode } from '../sites/site'
import { normalizeFilterPlatform } from './platform'

type Count = number | string | null

/** All the forms in which sites answer a search, unless they send the bare list. */
export interface GoodsAnswer {
  list?: ListedProduct[] | null
  items?: ListedProduct[] | null
  products?: ListedProduct[] | null
  total?: Count
  count?: Count
  totalCount?: Count
  totalPage?: Count
  cursor?: string
  meta?: { hasNext?: boolean | null, sourceKeyword?: string, targetKeyword?: string }
}

/** One page of results, the same for all sites. */
export interface GoodsFetchResult {
  data: ListedProduct[]
  /** As the site tells it, else the size of this page. */
  total: number
  /** Null when the site doesn't say. */
  hasNext: boolean | null
  /** Where the next page begins, on BUNJANG. */
  cursor?: string
  /** The keyword as typed, and as the site was asked. */
  meta: { sourceKeyword: string, targetKeyword: string }
}

function goodsIn({ list, items, products, total, count, totalCount }: GoodsAnswer) {
  const shapes = [[list, total || count || totalCount], [items, totalCount || total], [products, total]] as const
  const [goods, told] = shapes.find(([goods]) => Array.isArray(goods)) ?? []
  return { data: goods ?? [], total: Number(told) || goods?.length || 0 }
}

function hasNextOf(site: SiteCode, { meta, totalPage }: GoodsAnswer, page: number, count: number): boolean | null {
  if (site === 'RAKUTEN' && totalPage !== undefined && totalPage !== null)
    return page < Number(totalPage)
  return site === 'MERCARI' && meta?.hasNext === null ? count > 0 : meta?.hasNext ?? null
}

export function readGoodsAnswer(site: string, data: GoodsAnswer | ListedProduct[] | null | undefined, page = 1): GoodsFetchResult {
  const answer = Array.isArray(data) ? { list: data } : data ?? {}
  const goods = goodsIn(answer)
  return {
    ...goods,
    hasNext: hasNextOf(normalizeFilterPlatform(site), answer, page, goods.data.length),
    cursor: answer.cursor || undefined,
    meta: { sourceKeyword: answer.meta?.sourceKeyword ?? '', targetKeyword: answer.meta?.targetKeyword ?? '' },
  }
}

/** Whether more follows a page with which so many goods have come. A site that sends more than was asked for has sent all. */
export const hasMoreAfter = ({ hasNext, data, total }: GoodsFetchResult, count: number, limit: number): boolean =>
  hasNext ?? (data.length > 0 && data.length <= limit && count < total)

/** Whether a site's refusal only says that it has found nothing. */
export function meansNoResults(site: string, refusal: string): boolean {
  const key = normalizeFilterPlatform(site)
  return key === 'ANIMATE' || (key === 'RAKUMA' && /暂无数据|暫無數據/.test(refusal))
}
