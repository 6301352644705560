import type { BundleCoupon, BundleSummary, CartLine, CartShop } from '@/domain/cart/cart'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import type { FeeLine } from '@/domain/orders/order'
import type { Amount } from '@/domain/product/product'
import { get, post } from '@/request'

/** The whole cart, or what it holds of one site. */
export interface CartContent {
  addedGoodsList: CartShop[]
  /** What can no longer be bought. */
  expiredProductList: CartShop[]
  /** Yuan of one yen. */
  exchangeRate: number
  /** Keys of all sites that the cart has something of. */
  addedGoodsSiteList: string[]
  /** The service has looked after all goods lately. */
  hasFreshCart: boolean
}

/** Nothing when the service has no answer. */
export async function getCartListV2(query: { page: number, limit: number, originSite: string }): Promise<CartContent | null> {
  const answer = await get<[CartShop[], CartShop[], number, string[], boolean?] | [] | null>('cart/list/v2', query, { noAuth: true })
  if (!answer?.length)
    return null
  const [addedGoodsList, expiredProductList, exchangeRate, addedGoodsSiteList, hasFreshCart = false] = answer
  return { addedGoodsList, expiredProductList, exchangeRate, addedGoodsSiteList, hasFreshCart }
}

/** `type` is "total"; without a site, all are counted. */
export const getCartCountsV2 = (type: string, originSite = '') => get<{ count?: number }>('cart/count/v2', { type, originSite })
export const changeCartNum = (id: number | string, number: number) => post('cart/num', { id, number }, undefined, true)
export const cartDel = (ids: (number | string)[] | number | string) => post('cart/delete', { ids: Array.isArray(ids) ? ids.join() : ids }, undefined, true)

export interface ChosenPhotoService {
  id: number | string
  photoSamplesServiceType: Amount
  mark: string
  isUnpack: boolean | null
}

export const setCarPhotoMsg = (choice: ChosenPhotoService) => post('cart/photo_service', choice, { noAuth: true })

/** A line of the cart with another combination or number. */
export interface ChangedCartLine {
  id: number | string
  originSite: string
  externalProductId?: string
  externalProductUrl?: string
  productId?: number | string
  unique?: number | string
  barCode?: string
  num: number
  // ZOZOTOWN.
  gdid?: string
  stock?: number
  attrName?: { attrName: string, attrValue: string }[]
  image?: string
  // Mercari's shops.
  variant?: { displayName?: string, quantity?: Amount, variantId?: string }
}

export const resetCartV2 = (line: ChangedCartLine) => post('cart/resetcart/v2', line)

/** Has the service look at one line again, or at all. The first may answer the line, at any depth. */
export const refreshCartItem = (line: { cartId: number | string, originSite: string, externalProductId?: string }) => post('cart/refresh/item', line)
export const refreshCartMore = () => post('cart/refresh/task')

export interface CartEstimate {
  commissionFee?: Amount
  /** Shipping inside Japan. */
  postage?: Amount
  detailList?: FeeLine[]
}

/** What the chosen lines would cost beside their prices. */
export const cartDetail = (chosen: { originSite: string, productList: { itemId?: string, itemUrl?: string, itemPrice: number, itemNum: number }[] }) =>
  post<CartEstimate>('cart/calCartDetail', chosen)

/** Either there is a pre-order, or something has changed that the user must agree to first. */
export const submitCartBundle = (request: PreOrderRequest) => post<{ preOrderNo?: string, changes?: CartLine[] }>('cart/pre/order/check', request)

// Coupons that the chosen lines could reach together with others.

export interface ChosenLines {
  originSite: string
  cartIds: { cartId: number | string, cartPrice: number }[]
}

export const getCartBundleInfo = (lines: ChosenLines) => post<{ show: boolean, summary?: BundleSummary }>('cart/make_up/summary', lines)
export const getCartBundleDetail = (lines: ChosenLines) =>
  post<{ defaultCouponUserId?: number | string, couponUserIds: (number | string)[], couponList: BundleCoupon[] }>('cart/make_up/detail', lines)
export const recalculateCartBundle = (lines: ChosenLines & { couponUserIds: (number | string)[] }) =>
  post<{ couponList: BundleCoupon[] }>('cart/make_up/recalculate', lines)
