import type { BatchClaim, CouponRecord } from '@/domain/coupons/coupon'
import { claimedOf } from '@/domain/coupons/coupon'
import { get, post } from '@/request'

/** Counts by tab: "0" general ones, "1" and "3" as the tabs of the coupon pages go. */
export interface CouponCounts {
  couponTypeCount: Record<string, { site: string, siteName: string, count: number }[]>
  total: Record<string, number>
}

interface CouponQuery {
  page: number
  limit: number
  site?: string
  type?: number
}

// The user's own.
export const getMyCouponSite = () => get<CouponCounts>('coupon/count/site')
export const getUserCouponsV2 = (query: Omit<CouponQuery, 'type'> & { type: string, sort?: string, couponType?: number }) =>
  get<{ list: CouponRecord[] }>('coupon/list/v2', query)

// On offer.
export const getCouponCenterSite = () => get<CouponCounts>('coupons/count/site')
export const getCouponCenterList = (query: CouponQuery & { sort?: string, couponIds?: number | string }) => get<CouponRecord[]>('coupons', query)

/** `site` takes several keys, joined by commas. */
export const getHomePageCouponList = (query: CouponQuery) => get<CouponRecord[]>('coupons/V2', query, { noAuth: true })
export const getHomeNoAuthCouponList = (query: CouponQuery) => get<CouponRecord[]>('coupons/index', query, { noAuth: true })

export interface NewcomerCoupons {
  newcomerCoupons?: CouponRecord[]
  repurchaseCoupons?: CouponRecord[]
  /** Such users get points with their first repurchase. */
  isInviteUser: boolean
  inviteUserIntegralNum: number
}

export const getNewUserAndReBuyCoupon = () => get<NewcomerCoupons>('coupon/getNewUserAndReBuyCoupon')

export const setCouponReceive = (couponId: number, num = 1) => post('coupon/receive', { couponId, num })
/** Takes a coupon whose code the user has typed. */
export const getCouponReceiveByCode = (code: string) => post<CouponRecord>('coupon/receiveByCode', { code })
export const setAllCouponReceive = async (kind: { type: number | string, site: string }) => claimedOf(await post<BatchClaim>('coupon/receive/all', kind))

/** The coupons that a template site's home page gives away. */
export const getSiteIndexTemplate = (query: { originSite: string }) =>
  get<{ coupons: CouponRecord[], allReceived: boolean }>('coupon/site/index/template', query, { noAuth: true })
export const getSiteTemplateCoupon = (query: { originSite: string }) =>
  post<{ num: number }>(`coupon/site/index/template/receive?originSite=${encodeURIComponent(query.originSite)}`, query)
