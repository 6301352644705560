/*
 * Fetches what the self-operated store shows: banners and coupons in one call, chat groups in
 * another; either answer may be null or lack its lists.
 */
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { MallBanner } from '@/domain/mall/banners'
import { get } from '@/request'

/** A chat group of the self-operated store. */
export interface ScanGroup { name?: string, qrCodeUrl: string }

export const getSelfOperatedIndexList = () => get<{ banners?: MallBanner[], coupons?: CouponRecord[] } | null>('selfOperate/index/list')
export const getSelfOperatedScanGroupList = () => get<{ list?: ScanGroup[] } | null>('selfOperate/index/scanGroup/list')
