import type { Comment } from '@/domain/goods/goods'
import type { ListedProduct } from '@/domain/product/product'
import { get, request } from '@/request'
import { recordsIn } from '@/utils/recordsIn'

interface OfProduct { originSite: string, externalProductId: string }

export const getRecommendProducts = (query: OfProduct) =>
  get<ListedProduct[] | null>('commonMallData/productDetail/recommendProducts', query, { noAuth: true })

export const getAmazonJpComment = (query: OfProduct) =>
  get<{ comments?: Comment[] } | null>('commonMallData/productDetail/getComment', query, { noAuth: true })

/** A row of goods on the home page of a site. */
export interface ProductGroup { name: string, productResponses?: ListedProduct[] }

/** Some sites send the list without an envelope. */
export async function getHorizontalProducts(query: { originSite: string }) {
  const answer = await request.get<ProductGroup[] | null>('commonMallData/getHorizontalProducts', query, { noAuth: true })
  return recordsIn<ProductGroup>(Array.isArray(answer) ? answer : answer.data)
}

/** A page of one of its tabs; `path` and `mark` are the tab's own. */
export const getVerticalProducts = (query: { originSite: string, path: string, mark: string, page: number }) =>
  get<{ list?: ListedProduct[], totalPage?: number } | null>('commonMallData/getVerticalProducts', query, { noAuth: true })
