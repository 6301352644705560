/*
 * Sends cart additions and pre-orders to the service, with a separate path for each marketplace.
 * Cart calls answer with `InCart` and pre-orders with `PreOrder`, so `markets.ts` can put them
 * behind one interface and callers needn't know the paths. Nothing is checked or caught here: a
 * rejected `post` reaches the caller as it is.
 */
import type { CartRequest, PreOrderRequest, ZozotownCartRequest } from '@/domain/cart/purchase'
import { post } from '@/request'

/** Where the product now lies in the user's cart. */
export interface InCart {
  /**
   * Each field is optional, so a caller must cope with an answer that names no cart line.
   */
  cartId?: number
  stock?: number
  /** Mercari's name for the combination from now on. */
  productAttrUnique?: string
}
export interface PreOrder { preOrderNo: string }

export const externalProductPostCartAdd = (request: CartRequest) => post<InCart>('products/mercari/addToCart', request)
export const RakuAddToCart = (request: CartRequest) => post<InCart>('grabData/addToCart', request)
export const PaypayAddToCart = (request: CartRequest) => post<InCart>('products/paypay/addToCart', request)
export const RakutenAddToCart = (request: CartRequest) => post<InCart>('products/rakuten/addToCart', request)
export const SurugaAddToCart = (request: CartRequest) => post<InCart>('products/suruga/addToCart', request)
export const AnimateAddToCart = (request: CartRequest) => post<InCart>('animate/animateAddCart', request)
/**
 * Passes `noAuth`, as do the unified call and the pre-orders of both; the other calls here leave
 * the request options at their defaults.
 */
export const customMallAddToCart = (request: CartRequest) => post<InCart>('custom-mall/order/addToCart', request, { noAuth: true })
export const getUnifiedAddToCart = (request: CartRequest) => post<InCart>('commonMallData/addToCart', request, { noAuth: true })
/**
 * Takes a `ZozotownCartRequest`, not the common `CartRequest`, so it can't stand as a `Market`'s
 * `addToCart` and has to be called directly.
 */
export const zztAddCart = (request: ZozotownCartRequest) => post<InCart>('grabData/zztAddCart', request)
/** The self-operated store; a refusal comes as the whole answer. */
export const postCartAdd = (request: CartRequest) => post<InCart>('cart/save', request)

export const YahooPreOrder = (request: PreOrderRequest) => post<PreOrder>('yahoo/auctions/preOrder', request)
/**
 * Serves Rakuma; `RakutenPreOrder`, which differs only in the case of one letter, serves Rakuten.
 */
export const RakuTenPreOrder = (request: PreOrderRequest) => post<PreOrder>('grabData/rakumaPreOrder', request)
export const PaypayPreOrder = (request: PreOrderRequest) => post<PreOrder>('products/paypay/preOrder', request)
export const RakutenPreOrder = (request: PreOrderRequest) => post<PreOrder>('products/rakuten/preOrder', request)
export const SurugaPreOrder = (request: PreOrderRequest) => post<PreOrder>('products/suruga/preOrder', request)
export const AnimatePreOrder = (request: PreOrderRequest) => post<PreOrder>('animate/anmiateProOrder', request)
export const preZztOrder = (request: PreOrderRequest) => post<PreOrder>('grabData/preZztOrder', request)
export const customMallPreOrder = (request: PreOrderRequest) => post<PreOrder>('custom-mall/order/preOrder', request, { noAuth: true })
export const getUnifiedPreOrder = (request: PreOrderRequest) => post<PreOrder>('commonMallData/preOrder', request, { noAuth: true })
