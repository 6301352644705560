/*
 * Lists the user's coupons page by page and claims new ones, by id or by code; only claiming by
 * code declares the coupon as its answer.
 */
import type { CouponRecord } from '@/domain/coupon'
import { get, post } from '@/request'

export interface UserCouponQuery {
  page: number
  limit: number
  site?: string
  sort?: string
  type?: string
  couponType?: number
}

export const getUserCouponsV2 = (query: UserCouponQuery) => get<{ list: CouponRecord[] }>('coupon/list/v2', query)
export const receiveCouponById = (couponId: number) => post('coupon/receive', { couponId })
/** Takes a coupon whose code the user has typed. */
export const getCouponReceiveByCode = (code: string) => post<CouponRecord>('coupon/receiveByCode', { code })
