import type { Line } from './lines'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { getServiceByValue } from '@/domain/photoService/photoPlan'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { toYuan } from '../money'
import { chinaTime } from '../time'

/** What is bought together, on one site. Amounts are yen. */
export interface Purchase {
  site: string
  lines: Line[]
  /** Shipping inside Japan, when it isn't the site's usual. */
  freight?: number
  /** The purchasing agent's charge. */
  linkedFee?: number
  consumptionTax?: number
  /** A promotion: no coupons, and points only for photo services. */
  isActive?: boolean
  halfPricePhotos?: boolean
}

/** What a site charges for each order; shipping is free from `freeFrom` yen. */
const siteFees: Partial<Record<string, { freight: number, freeFrom: number, commission?: number, others?: Record<string, number> }>> = {
  RAKUTEN: { freight: 550, freeFrom: 3980 },
  SURUGA: { freight: 440, freeFrom: 5000, commission: 240 },
  ZOZOTOWN: { freight: 330, freeFrom: 8000 },
  AMAZON: { freight: 410, freeFrom: 3500 },
  MAGI: { freight: 0, freeFrom: 0, others: { 支付手续费: 100 } },
}

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

export const goodsTotal = ({ lines }: Pick<Purchase, 'lines'>) => sum(lines.map(({ price, count }) => price * count))

export const photoPrice = (site: string, serviceType: number | string | null | undefined) =>
  getServiceByValue(String, site, serviceType ?? -1)?.servicePrice ?? 0

/** What the coupon would take off goods of that worth, whether it fits or not. */
export function discountOf({ deductionType, discount = 0, money = 0, maxPrice }: CouponRecord, goods: number): number {
  const off = deductionType === 1 ? Math.min(Math.ceil(goods * discount / 100), maxPrice || Infinity) : money
  return Math.min(off, goods)
}

export function couponFits(coupon: CouponRecord, purchase: Purchase, now: number): boolean {
  const { status, startTime = '', endTime, minPrice = 0, originSiteValue } = coupon
  const time = chinaTime(now)
  return !status && !purchase.isActive
    && startTime <= time && (!endTime || time <= endTime)
    && goodsTotal(purchase) >= minPrice
    && (!originSiteValue || originSiteValue.split(',').some(site => normalizeSiteValue(site) === normalizeSiteValue(purchase.site)))
}

/** The one calculation behind carts, pre-orders and orders. `points` are those that may be spent, a yen each. */
export function priceOf(purchase: Purchase, { coupon, points = 0 }: { coupon?: CouponRecord, points?: number } = {}) {
  const { site, lines, linkedFee = 0, consumptionTax = 0, isActive } = purchase
  const fees = siteFees[site.toUpperCase()]
  const proTotalFee = goodsTotal(purchase)
  const freightFee = purchase.freight ?? (fees && proTotalFee < fees.freeFrom ? fees.freight : 0)
  const commissionFee = fees?.commission ?? 0
  const detailList = Object.entries(fees?.others ?? {}).map(([key, value]) => ({ key, value }))
  const photographed = ({ count }: Line) => normalizeSiteValue(site) === 'MERCARI' ? count : 1
  const photoFee = sum(lines.map(line => photoPrice(site, line.photo.photoSamplesServiceType) * photographed(line))) / (purchase.halfPricePhotos ? 2 : 1)
  const couponFee = coupon ? discountOf(coupon, proTotalFee) : 0
  const due = sum([proTotalFee, freightFee, commissionFee, linkedFee, consumptionTax, photoFee, ...detailList.map(({ value }) => value), -couponFee])
  const usedIntegral = Math.min(points, isActive ? photoFee : due)
  const payFee = due - usedIntegral
  return {
    proTotalFee,
    freightFee,
    commissionFee,
    detailList,
    linkedFee,
    consumptionTaxPrice: consumptionTax,
    photoSampleServiceTotalPrice: photoFee,
    couponFee,
    usedIntegral,
    deductionPrice: usedIntegral,
    payFee,
    convertPayFee: toYuan(payFee),
  }
}

export type Price = ReturnType<typeof priceOf>
