import type { ListedProduct, SellerQuestion } from '@/domain/product/product'
import { get, post } from '@/request'

export interface HotProduct {
  id: number
  image: string
  storeName: string
  price: number
  /** "1" seckill, "2" bargain, "3" group purchase. */
  activityH5?: { type?: string }
}

export const getProductHot = (page = 1, limit = 4, originSite = '') =>
  get<{ list: HotProduct[] }>('product/hot', { page, limit, originSite }, { noAuth: true })

// What else may please who looks at a product.
export const getMercariSimilarItemV2 = (query: { itemId: string }) =>
  get<ListedProduct[] | null>('products/mercari/getMercariSimilarItemV2', query, { noAuth: true })
export const getCustomMallProductRecommend = (query: { originSite: string, externalProductId: string }) =>
  get<ListedProduct[]>('custom-mall/products/recommend', query, { noAuth: true })
export const getRecommendData = (query: { status: number, path: string }) => get<ListedProduct[]>('grabData/getRecommendData', query)

export interface MercariComment {
  user: { id: string, name: string, photoThumbnailUrl?: string }
  message: string
  /** Seconds since 1970. */
  created: number
}

export const getMercariCommentsV2 = (query: { itemId: string }) =>
  get<MercariComment[]>('products/mercari/getMercariCommentsV2', query, { noAuth: true })

/** What a buyer wrote about a product of the self-operated store. */
export interface ProductReview {
  userId?: number
  nickname: string
  avatar: string
  createTime: string
  comment: string
  pics?: string[]
  sku?: { attrName: string, attrValues: string }[]
  merchantReplyContent?: string
}

export interface ReviewSummary {
  sumCount: number
  goodCount: number
  inCount: number
  poorCount: number
  /** All stars given, added up. */
  replyStar: number
  /** The part of good reviews, 0 to 1. */
  replyChance: number
}

/** `type` 0 lists all, 1 the good, 2 the middling, 3 the bad ones. */
export const getReplyList = (productId: number | string, query: { page: number, limit: number, type: number }) =>
  get<{ list: ProductReview[] }>(`reply/list/${encodeURIComponent(productId)}`, query, { noAuth: true })
export const getReplyConfig = (productId: number | string) =>
  get<ReviewSummary>(`reply/config/${encodeURIComponent(productId)}`, undefined, { noAuth: true })

export const getShippingFeeApi = (query: { itemUrl: string, price: number, itemId: string, variantId: string, shopId: string }) =>
  get<number | string>('products/rakuten/getShippingFee', query, { noAuth: true })

/** The buyer's answer to a Rakuten shop's question: a text, the one chosen option, or the places of the ticked ones ("1,3"). */
export interface SellerAnswer extends Omit<SellerQuestion, 'values'> { values: string | SellerQuestion['values'] }

export const getRakutenSellerNotes = (query: { productId: number | string, barCode: string }) =>
  get<{ additionalInfos: SellerAnswer[] } | null>('products/rakuten/additionInfo', query)

export interface SellerAnswers {
  additionalInfos: SellerAnswer[]
  originSite: string
  itemId: string
  shopId: string
  barCode: string
  productId?: number | string
  externalProductId?: string
  externalProductUrl?: string
}

/** Gives the id under which the service now knows the product. */
export const setRakutenSellerNotes = (answers: SellerAnswers) => post<number | string>('products/rakuten/saveInfo', answers)

/** Asks to unblock a product that holds a forbidden word. */
export const sensitiveWordAppeal = (product: { externalProductId: string, originSite: string }) =>
  post('appeal/productSensitiveAppeal', product, { noAuth: true })
