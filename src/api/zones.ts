/*
 * Requests behind several shopping zones: a Suruga shop with its coupons and goods, a promotion
 * area, and a campaign for shops on Mercari. Both goods searches take a GoodsQuery and answer with
 * a GoodsPage, the types of the general search, so code written for those types can handle either.
 * The calls don't depend on each other and keep no state here.
 */
import type { GoodsPage, GoodsQuery } from './search'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { get, post } from '@/request'

export const getShopsSurugaDetails = () =>
  get<{ shopAvatar?: string, shopName?: string, shopDesc?: string }>('mercari/suruga/shop/detail', undefined, { noAuth: true })
export const getShopsSurugaCouponList = () =>
  get<{ allReceived?: boolean, coupons?: CouponRecord[] }>('mercari/suruga/shop/coupon/list', undefined, { noAuth: true })
/**
 * The body is empty because no single coupon is named: one call claims them all.
 */
export const postShopsSurugaReceiveCoupon = () => post<{ num: number }>('mercari/suruga/shop/coupon/receive/all', {}, { noAuth: true })
/** Pages count from 0. */
export const getShopsSurugaGoodsList = (query: GoodsQuery) => get<GoodsPage>('mercari/suruga/shop/search/list', query, { noAuth: true })

export const getSiteColleizeGoodsList = (query: GoodsQuery) => get<GoodsPage>('promotion/area/product/search', query, { noAuth: true })

export interface CampaignShop { shopId: string, shopName: string, /** Its picture. */ shopUrl?: string }
export interface CampaignSeries { name: string, photoUrl?: string, keyword: string }

/** The campaign for the shops on Mercari, with the terms of its one coupon. */
export interface MercariShopsActivity extends Pick<CouponRecord, 'deductionType' | 'discount' | 'money' | 'minPrice'> {
  bannerImg?: string
  /** Of the whole page. */
  bannerColor?: string
  couponId?: number
  couponName?: string
  categoryId?: number | string
  shops?: CampaignShop[]
  brands?: { name: string, series?: CampaignSeries[] }[]
}

/**
 * The site is fixed, so only the language varies; unlike the other calls here, it doesn't pass
 * `noAuth`.
 */
export const getMercariShopsActivity = (lang: string) =>
  get<MercariShopsActivity>('activity/mercariShops/getActive', { originSite: 'MERCARI-SHOPS', lang })
