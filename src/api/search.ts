import type { ListedProduct } from '@/domain/product/product'
import { get, post } from '@/request'

/** What is looked for. Each site has filters of its own beside these. */
export interface GoodsQuery {
  keyword?: string
  page?: number
  limit?: number
  cid?: number | string
  originSite?: string
  /** 1 searches for the keyword's translation. */
  toTranslate?: number
  sort?: number | string
  order?: string
  [filter: string]: unknown
}

export interface GoodsPage {
  list: ListedProduct[]
  total?: number
  totalPage?: number
  meta?: {
    hasNext?: boolean
    /** The keyword as typed, and as the site was asked. */
    sourceKeyword?: string
    targetKeyword?: string
  }
}

export const getProductslist = (query: GoodsQuery) => get<GoodsPage>('products/mercari', query, { noAuth: true })
export const getGoodsBySearch = (query: GoodsQuery) => post<GoodsPage>('grabData/getGoodsBySearch', query, { noAuth: true })
export const getPaypaySearchList = (query: GoodsQuery) => get<GoodsPage>('products/paypay/itemList', query, { noAuth: true })
export const getSurugaSearchList = (query: GoodsQuery) => get<GoodsPage>('products/suruga/search', query, { noAuth: true })
export const getRakutenSearchList = (query: GoodsQuery) => get<GoodsPage>('products/rakuten/search', query, { noAuth: true })
export const getAnimateSearchList = (query: GoodsQuery) => post<GoodsPage>('animate/searchItems', query, { noAuth: true })
export const getYAHOOSearchList = (query: GoodsQuery) => post<GoodsPage>('yahoo/auctions/search', query, { noAuth: true })
export const getProductsSelfOperatedlist = (query: GoodsQuery) => get<GoodsPage>('products', query, { noAuth: true })
export const getUnifiedProductList = (query: GoodsQuery) => get<GoodsPage>('commonMallData/productList', query, { noAuth: true })

/** Goods of Mercari's discount zone. */
export const getMercariDiscount = (query: GoodsQuery) => get<GoodsPage>('products/mercari/ShopsDiscount', query, { noAuth: true })

/** This site has no page numbers: `cursor` asks for the next page and is empty for the first. */
export async function getCustomMallDataList(query: GoodsQuery & { cursor?: string }) {
  const { object, ...page } = await get<GoodsPage & { object?: string | string[] }>('custom-mall/products', query, { noAuth: true })
  return { ...page, cursor: String([object].flat()[0] ?? '') }
}

/** ZOZOTOWN calls the keyword `pkeyv` and the page `pno`, and has no answer at all when it finds nothing. */
export const getSearchGoodsJsoup = async (query: GoodsQuery): Promise<GoodsPage> =>
  await post<GoodsPage | null>('grabData/getSearchGoodsJsoupV2', query, { noAuth: true }) ?? { list: [] }

/** `count` is the number of pages. */
export const getCategoryGoodsJsoup = (query: { categoryOne: number | string, categoryTwo: number | string, pno: number }) =>
  post<{ count: number, data: ListedProduct[] }>('grabData/getCategoryGoodsJsoup', query, { noAuth: true })
