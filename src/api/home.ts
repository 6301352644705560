import type { CouponRecord } from '@/domain/coupons/coupon'
import type { DiamondEntry } from '@/domain/home/toolGrid'
import type { ListedProduct } from '@/domain/product/product'
import { get } from '@/request'
import { recordsIn } from '@/utils/recordsIn'

interface PageQuery { page: number, limit: number }
interface Page<T> { list: T[], total: number }

/** The home categories in the order that this user likes. */
export const getNewHomeClassify = () => get('index/newHomeClassify', undefined, { noAuth: true }).then(recordsIn<{ id: number | string }>)

export const getRecommendedProducts = (query: PageQuery) =>
  get<Page<ListedProduct>>('index/recommended/home/products', query, { noAuth: true })
export const getCategoryRecommendedProducts = (query: PageQuery & { categoryId: number | string }) =>
  get<Page<ListedProduct>>('index/recommended/category/products', query, { noAuth: true })

export const getDiamondList = () => get<DiamondEntry[]>('commonTool/diamond/list', undefined, { noAuth: true })

/** Whether the user still has the newcomer's offer. */
export const getHasNewUserCoupon = () => get<boolean>('coupon/hasNewUserCoupon', undefined, { noAuth: true })
export const getCouponInfo = (ids: number[]) => get<CouponRecord[]>(`coupon/info/${ids}`, undefined, { noAuth: true })
