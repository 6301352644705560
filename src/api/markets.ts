/*
 * Chooses the calls by which a marketplace's goods are searched, described, put into the cart and
 * pre-ordered. `marketOf` turns a site's name into a key of `markets` and falls back to
 * `unifiedMarket` for sites without an entry. Callers then work with one `Market` shape, while the
 * `detail` adapters turn the common query into the arguments that each site's call takes. The
 * table holds no state, so it can be asked in any order.
 */
import type { InCart, PreOrder } from './marketCarts'
import type { ProductQuery } from './productDetails'
import type { GoodsPage, GoodsQuery } from './search'
import type { CartRequest, PreOrderRequest } from '@/domain/cart/purchase'
import type { ProductDetail, ZozotownProduct } from '@/domain/product/product'
import type { SiteExceptions } from '@/domain/sites/site'
import { normalizeFilterPlatform } from '@/domain/search/platform'
import * as carts from './marketCarts'
import { mercariPreOrderApi, preOrderApi } from './preOrders'
import * as details from './productDetails'
import * as searches from './search'

/** How goods are found and bought on one marketplace. */
export interface Market {
  search: (query: GoodsQuery) => Promise<GoodsPage>
  /** Asks the site by its own call, when the service has no common record of the product. */
  detail: (query: ProductQuery & { orderNo: string }) => Promise<ProductDetail | ZozotownProduct>
  /**
   * Absent for YAHOO-AUCTIONS and ZOZOTOWN, so check for it before calling.
   */
  addToCart?: (request: CartRequest) => Promise<InCart>
  preOrder?: (request: PreOrderRequest) => Promise<PreOrder>
}

/** The others have no calls of their own. */
const markets: SiteExceptions<Market> = {
  'MERCARI': {
    search: searches.getProductslist,
    // Picks its fields by name, so `originSite` and `orderNo` of the common query don't reach this
    // call.
    detail: ({ id, type, url, itemType }) => details.getExternalProductDetailV3({ id, type, url, itemType }),
    addToCart: carts.externalProductPostCartAdd,
    preOrder: mercariPreOrderApi,
  },
  'YAHOO-AUCTIONS': {
    search: searches.getYAHOOSearchList,
    detail: ({ id }) => details.getYAHOODetail(id),
    preOrder: carts.YahooPreOrder,
  },
  'PAYPAY': {
    search: searches.getPaypaySearchList,
    detail: ({ id }) => details.getPaypayDetail(id),
    addToCart: carts.PaypayAddToCart,
    preOrder: carts.PaypayPreOrder,
  },
  'RAKUMA': {
    search: searches.getGoodsBySearch,
    detail: ({ id }) => details.rakuTenGoodsDetail(id),
    addToCart: carts.RakuAddToCart,
    preOrder: carts.RakuTenPreOrder,
  },
  'RAKUTEN': {
    search: searches.getRakutenSearchList,
    detail: ({ id }) => details.getRakutenDetail(id),
    addToCart: carts.RakutenAddToCart,
    preOrder: carts.RakutenPreOrder,
  },
  'SURUGA': {
    search: searches.getSurugaSearchList,
    detail: ({ id }) => details.getSurugaDetail(id),
    addToCart: carts.SurugaAddToCart,
    preOrder: carts.SurugaPreOrder,
  },
  'ANIMATE': {
    search: searches.getAnimateSearchList,
    detail: ({ id }) => details.getAnimateDetail(id),
    addToCart: carts.AnimateAddToCart,
    preOrder: carts.AnimatePreOrder,
  },
  'SELFSTORE': {
    search: searches.getProductsSelfOperatedlist,
    // The product's `type` goes along with its `id`, unlike the sites that are asked by `id`
    // alone.
    detail: ({ id, type }) => details.getProductDetail(id, type),
    addToCart: carts.postCartAdd,
    preOrder: preOrderApi,
  },
  // What it puts into the cart has a form of its own: `zztAddCart`.
  'ZOZOTOWN': {
    search: searches.getSearchGoodsJsoup,
    detail: ({ id }) => details.getGoodDetailsJsoup(id),
    preOrder: carts.preZztOrder,
  },
  'BUNJANG': {
    search: searches.getCustomMallDataList,
    // The only adapter that hands on `orderNo`; the common `id` is renamed to `productId` here.
    detail: ({ id, originSite, orderNo }) => details.getCustomMallProductDetail({ productId: id, originSite, orderNo }),
    addToCart: carts.customMallAddToCart,
    preOrder: carts.customMallPreOrder,
  },
}

/** All that the service describes, and those without calls of their own. */
export const unifiedMarket: Market = {
  search: searches.getUnifiedProductList,
  // One call serves many sites, so `originSite` must go along to tell whose product the `id`
  // means.
  detail: ({ id, originSite }) => details.getUnifiedProductDetail({ productId: id, originSite }),
  addToCart: carts.getUnifiedAddToCart,
  preOrder: carts.getUnifiedPreOrder,
}

/**
 * The fallback replaces a whole entry, never a single missing call: a name normalized to
 * "ZOZOTOWN" gives a market without `addToCart`, not the unified one. A name whose normalized form
 * has no key gives `undefined` in the table and so `unifiedMarket`; the result is never empty.
 */
export const marketOf = (site: string): Market => markets[normalizeFilterPlatform(site)] ?? unifiedMarket
