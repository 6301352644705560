/*
 * Collects recommended goods page by page and works out the id under which a product is tracked.
 * `candidatesOf` turns an order into a list of distinct ids, and `fetchBySequence` asks for one
 * after the other until a page has goods. Nothing is kept between calls: the caller hands the
 * returned `cursor` back as `from`, and a result without a cursor is the last one.
 */
import type { PayResultOrderData } from '@/domain/payment/payResult'
import type { OrderType } from '@/domain/payment/resultAddress'
import type { ListedProduct } from '@/domain/product/product'
import type { SiteCode, SiteExceptions } from '@/domain/sites/site'

export const supportsRecommendedList = (orderType: OrderType) => ['normal', 'yahoo', 'yahoo_auctions', 'sgdg', 'message'].includes(orderType)

/** What the service recommends goods for: each bought product, or the purchasing agent's order as a whole. */
export function candidatesOf(order: Pick<PayResultOrderData, 'orderId' | 'externalProductId' | 'externalProductIds'>, isAgent: boolean): string[] {
  const products = order.externalProductIds.length > 0 ? order.externalProductIds : [order.externalProductId]
  // Trimming comes before the Set, so that ' a ' and 'a' count as one candidate.
  return [...new Set((isAgent ? [order.orderId] : products).map(id => String(id ?? '').trim()).filter(Boolean))]
}

/** Which candidate is asked next, and for which of its pages. */
export interface Place { index: number, page: number }

type Ask = (query: { externalProductId: string, page: number, limit: number }) => Promise<{ list?: ListedProduct[], totalPage?: number } | null>

/** The next page that has goods, walking through the candidates in turn. */
export async function fetchBySequence(ask: Ask, candidates: string[], limit: number, from: Place = { index: 0, page: 1 }) {
  // `page` goes back to 1 for each further candidate; only the first one resumes where the cursor
  // points.
  for (let { index, page } = from; index < candidates.length; index++, page = 1) {
    const answer = await ask({ externalProductId: candidates[index], page, limit })
    const list = Array.isArray(answer?.list) ? answer.list : []
    if (list.length === 0)
      continue
    // A missing count becomes NaN, which fails the test below, and then the length decides: with a
    // limit of 10, 7 goods end the candidate and 10 lead to page 2.
    const totalPage = Number(answer?.totalPage)
    const isExhausted = totalPage > 0 ? page >= totalPage : list.length < limit
    const next = isExhausted ? { index: index + 1, page: 1 } : { index, page: page + 1 }
    return next.index < candidates.length ? { list, cursor: next } : { list, hasMore: false }
  }
  return { list: [], hasMore: false }
}

type Goods = ListedProduct & { productId?: string | number }
type IdField = 'soureLink' | 'url' | 'href' | 'externalUrl' | 'externalProductUrl' | 'externalProductId' | 'externalId' | 'productId' | 'id'

const usual: IdField[] = ['externalProductId', 'externalId', 'productId', 'id']

const others: IdField[] = ['externalProductId', 'externalId', 'externalUrl', 'productId', 'id']

const idFields: SiteExceptions<IdField[]> = {
  'MERCARI': ['soureLink', ...usual],
  'PAYPAY': ['soureLink', ...usual],
  'RAKUMA': usual,
  'SURUGA': usual,
  'YAHOO-AUCTIONS': usual,
  'ANIMATE': [...usual, 'externalUrl'],
  'ZOZOTOWN': ['url', 'externalUrl', 'href', 'externalProductUrl', 'externalProductId', 'id'],
  'RAKUTEN': ['soureLink', 'externalUrl', 'externalProductUrl', 'externalProductId', 'externalId', 'id'],
  'SELFSTORE': ['id', 'productId', 'externalProductId'],
  'BUNJANG': ['externalId', 'externalProductId', 'productId', 'id'],
}

/** What the funnels call a recommended product; empty when it has no id at all. */
export function resolveRecommendedGoodsId(goods: Goods, site: SiteCode, isTemplate: boolean): string {
  const fields = isTemplate ? usual : idFields[site] ?? others
  // Turning the value into text first keeps a numeric 0 as the id '0'; only null, undefined and an
  // empty text are passed over.
  return fields.map(field => String(goods[field] ?? '')).find(Boolean) ?? ''
}
