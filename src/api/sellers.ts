import type { GoodsPage, GoodsQuery } from './search'
import type { Amount, ProductSeller } from '@/domain/product/product'
import { get } from '@/request'

/** A product on its seller's page. */
export interface SellerProduct {
  id: string
  /** Asks for the page after this product. */
  pagerId?: string
  name: string
  thumbnails: string[]
  price?: Amount
  status?: string
  saleStatus?: string

  // Yahoo auctions.
  auctionsPrice?: Amount
  /** Bids so far. */
  offer?: number
  /** Time left, in words. */
  rest?: string
}

export interface SellerReview {
  user: { id: string, name: string, photoUrl?: string, photoThumbnailUrl?: string }
  /** "seller" when the writer bought from this seller, else as whom they dealt with them. */
  subject?: string
  message: string
  /** Seconds since 1970. */
  created?: number
  /** The same in words, on BUNJANG. */
  reviewTime?: string
  userRating?: number
}

export interface SellerPage {
  userProfile?: ProductSeller
  /** Of a Rakuma shop, which is asked for by its address. */
  sellerId?: string
  items?: SellerProduct[]
  auctionsItems?: SellerProduct[]
  hasNext?: boolean
  totalPage?: number
  reviews?: SellerReview[]
  meta?: { targetKeyword?: string }
}

interface MercariSellerQuery {
  userId: string
  status: string
  /** The `pagerId` of the last product shown; empty for the first page. */
  pageId: string
  page: number
  sort?: string
  order?: string
  keyword?: string
  toTranslate?: number
}

export const getMercariUserInfo = (query: MercariSellerQuery) => get<SellerPage>('products/mercari/userInfo', query, { noAuth: true })
export const rakumaSellerInfo = (href: string, page = 0) => get<SellerPage>('grabData/rakumaSellerInfo', { href, page }, { noAuth: true })
export const PaypayUserInfo = (userId: string, pageId: number | string = 0) => get<SellerPage>('products/paypay/userInfo', { userId, pageId }, { noAuth: true })
export const getYahooseller = (sellerId: string, pageId = '') => get<SellerPage>('yahoo/auctions/seller', { sellerId, pageId }, { noAuth: true })
export const getUnifiedSellerUserInfo = (query: { userId: string, originSite: string, page?: number }) =>
  get<SellerPage>('commonMallData/sellerUserInfo', query, { noAuth: true })

/** An empty page is the end. */
export const getAmazonSellerComment = (query: { userId: string, originSite: string, page: number }) =>
  get<SellerReview[] | null>('commonMallData/getSellerComment', query, { noAuth: true })

/** More about the seller of a product on Mercari. */
export const getMercariSellerInfo = (query: { sellerId: string }) => get<ProductSeller>('products/mercari/getSellerInfo', query, { noAuth: true })

interface KoreanSellerQuery { sellerId: string, originSite: string }

export const getCustomMallSeller = (query: KoreanSellerQuery) => get<ProductSeller>('custom-mall/seller', query, { noAuth: true })
export const getCustomMallSellerProducts = (query: KoreanSellerQuery & { page: number }) =>
  get<Pick<SellerPage, 'items' | 'hasNext'>>('custom-mall/seller/products', query, { noAuth: true })
export const getCustomMallSellerReviews = (query: KoreanSellerQuery) => get<SellerReview[]>('custom-mall/seller/reviews', query, { noAuth: true })

export interface RakutenShop extends ProductSeller {
  shopCode?: string
  /** Where `getShopReviews` finds its reviews. */
  reviewUrl?: string
}

export const getRakutenSearchShop = (query: GoodsQuery & { sid: string }) =>
  get<GoodsPage & { object: RakutenShop }>('products/rakuten/searchShop', query, { noAuth: true })
export const getShopReviews = (query: { reviewUrl: string, page: number, limit: number }) =>
  get<{ object: { reviews: SellerReview[] } }>('products/rakuten/getShopReviews', query, { noAuth: true })

/** Who sells in the self-operated store beside the store itself. */
export const getMerchantInfo = (id: number | string) => get<{ id: number, merchantName: string }>(`merchant/info/${encodeURIComponent(id)}`, undefined, { noAuth: true })

/** The same product at another seller. */
export interface SellerOffer {
  sellerId: string
  sellerName: string
  externalProductId: string
  barCode?: string
  /** "new", else used. */
  condition: string
  price: number
  /** Yuan. */
  convertPrice: number
  /** 0 when the seller pays; "end" when it is only known at checkout. */
  freight: Amount
  /** When shipping is free, as HTML. */
  freightAddition?: string
  deliveryTime: string
  avgRating?: number
  ratingCount?: number
  stock: Amount
  /** As it lies in the user's cart. */
  cartNum?: number
  cartId?: number
}

export interface SellerOffers {
  productImageUrl: string
  productName: string
  otherSellerProducts: SellerOffer[]
}

export const getOtherSellerProductList = (query: { originSite: string, productId: string }) =>
  get<SellerOffers>('commonMallData/getOtherSellerProductList', query, { noAuth: true })
/** On Suruga-ya the offers have an address. */
export const getOtherSellers = (query: { url: string }) => get<SellerOffers>('products/suruga/getOtherSellerProductList', query, { noAuth: true })
