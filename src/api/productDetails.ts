import type { ProductDetail, ZozotownProduct } from '@/domain/product/product'
import { get, post } from '@/request'

export interface ProductQuery {
  id: string
  /** "normal", or "video" for what Mercari sells by video. */
  type: string
  originSite: string
  /** On Mercari, else empty. */
  url: string
  itemType: string
}

/** From the service's copy when it has one; `enableCache` false asks the site itself. Without a `detail` the site must be asked by its own call. */
export const getProductDetailV2 = (query: ProductQuery & { enableCache: boolean }) =>
  get<{ fromCache: boolean, detail?: ProductDetail | ZozotownProduct }>('v2/products/detail', query, { noAuth: true })

/** Has the service take a new copy. */
export const updateProductDetailCache = (query: ProductQuery) => post('v2/products/detail/cache', query, { noAuth: true })

type MercariQuery = Omit<ProductQuery, 'originSite'>

export const getExternalProductDetailV2 = (query: MercariQuery) => get<ProductDetail>('products/mercari/detailV2', query, { noAuth: true })
/** With warnings of what may not be bought or sent. */
export const getExternalProductDetailV3 = (query: MercariQuery) => get<ProductDetail>('products/mercari/detailV3', query, { noAuth: true })
export const getYAHOODetail = (productId: string) => get<ProductDetail>('yahoo/auctions/detail', { productId, originSite: 'YAHOO-AUCTIONS' })
export const getPaypayDetail = (id: string) => get<ProductDetail>('products/paypay/detail', { id }, { noAuth: true })
export const getPaypayExtraDetail = (id: string) => get('products/paypay/getItemInfo', { id }, { noAuth: true })
export const rakuTenGoodsDetail = (url: string) => get<ProductDetail>('grabData/rakumaGoodsDetail', { url }, { noAuth: true })
export const getRakutenDetail = (id: string) => get<ProductDetail>('products/rakuten/detail', { id }, { noAuth: true })
export const getSurugaDetail = (id: string) => get<ProductDetail>('products/suruga/detail', { url: '', id })
export const getAnimateDetail = (url: string) => get<ProductDetail>('animate/animateDetails', { url, originSite: 'ANIMATE' })
export const getGoodDetailsJsoup = (path: string) => get<ZozotownProduct>('grabData/getGoodDetailsJsoup', { path })

export const getProductDetail = (id: number | string, type: string) =>
  get<ProductDetail>(`product/detail/${encodeURIComponent(id)}`, { type }, { noAuth: true })

/** `orderNo` is empty, unless the product is looked at from an order. */
export const getCustomMallProductDetail = (query: { productId: string, originSite: string, orderNo: string }) =>
  get<ProductDetail>('custom-mall/product', query, { noAuth: true })

export const getUnifiedProductDetail = (query: { productId: string, originSite: string }) =>
  get<ProductDetail>('commonMallData/productDetail', query, { noAuth: true })
