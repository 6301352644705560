/*
 * Requests that take a purchase through checkout. A pre-order is made first, and its number then
 * goes with loading, the photo choice, pricing and the coupon list, until orderCreate places the
 * order and answers with an orderNo. Scene offers run beside this: getSceneConfig fetches them and
 * sceneRecevie accepts them. Nothing is kept here, so the caller carries the pre-order number from
 * call to call.
 */
import type { PreOrder } from './marketCarts'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import type { CouponLists, OrderRequest } from '@/domain/orders/checkout'
import type { PreOrderAmounts, PreOrderLoadResult } from '@/domain/orders/preOrder'
import type { Amount, ListedProduct } from '@/domain/product/product'
import { get, post } from '@/request'

export const preOrderApi = (request: PreOrderRequest) => post<PreOrder>('order/pre/order', request)
export const mercariPreOrderApi = (request: PreOrderRequest) => post<PreOrder>('products/mercari/preOrder', request)
/**
 * The number is encoded because it is part of the path: "A/1" goes out as "A%2F1" and stays one
 * segment.
 */
export const loadPreOrderApi = (preOrderNo: string) => get<PreOrderLoadResult>(`order/load/pre/${encodeURIComponent(preOrderNo)}`)

export interface PhotoChoiceRequest {
  preOrderNo: string
  photoSamplesServiceType: Amount | null
  mark?: string
  isUnpack?: boolean | null
  attrValueId?: number
  productId?: number | string
}

/**
 * Typed as just three parts of what loadPreOrderApi gives, so the answer can't stand in for a
 * whole loaded pre-order.
 */
export const setPreOrderPhotoMsg = (choice: PhotoChoiceRequest) =>
  post<Pick<PreOrderLoadResult, 'orderInfoVo' | 'supportPartialSplit' | 'jpyToTwdRate'>>('order/pre/order/photo_samples', choice)

/**
 * Address and coupon may be null but not left out: a caller without one has to say so.
 */
export interface PriceRequest {
  preOrderNo: string
  addressId: number | null
  couponId: number | null
  useIntegral: boolean
  shippingType: number
}

export const postOrderComputed = (request: PriceRequest) => post<PreOrderAmounts>('order/computed/price', request)

/** The user's coupons with what each would take off. */
export const getCouponsOrderPrice = (preOrderNo: string) => get<CouponLists>(`coupons/order/V2/${encodeURIComponent(preOrderNo)}`)

// Coupons for those who are about to leave without buying.

/** It is sent back as it came. */
export interface SceneOffer {
  id: number
  isOpen: boolean
  couponId: number
  channeList?: unknown
  /**
   * Keeps fields that aren't named here within the type, so an offer can be passed on whole.
   */
  [field: string]: unknown
}

/**
 * getSceneConfig gives the scene as the key of its record, so the caller adds sceneKey to the
 * offer itself.
 */
export interface AcceptedOffer extends SceneOffer {
  sceneKey: string
  preOrderId: string
  activityId: number
}

/** The offers by their scene. */
export const getSceneConfig = (scenes: { sceneKey: string, orighinSite: string }[]) =>
  post<Partial<Record<string, SceneOffer>>>('activity/getSceneConfig', scenes)
export const sceneRecevie = (offers: AcceptedOffer[]) => post('coupon/sceneRecevie', offers)
/** Takes an offer back. */
export const invaildCoupon = (offerId: number, couponId: number) => post(`coupon/invaildCoupon/${offerId}/${couponId}`)

export const orderCreate = (request: OrderRequest) => post<{ orderNo: string }>('order/create', request)

/** Goods that go with one just bought. */
export const getCheckoutRecommendedProducts = (query: { page?: number, limit?: number, originSite?: string, externalProductId?: string } = {}) =>
  get<{ list?: ListedProduct[], totalPage?: number }>('order/checkout/recommended/products', query)
