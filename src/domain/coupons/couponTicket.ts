import type { HomeGroups } from '../home/home'
import type { SiteRecord } from '../sites/site'
import type { CouponRecord } from './coupon'
import { isCurrent } from '@/utils/serviceTime'
import { formatDiscount } from '../money/discount'
import { groupThousands } from '../money/price'
import { findSiteByValue } from '../sites/siteList'

/** What a small ticket says of a coupon. */
export interface CouponTicket {
  /** The site that takes it, when that is a single one that we know. */
  site?: SiteRecord
  isForAllSites: boolean
  /** In tenths that are left to pay, or in yen; empty when it takes nothing off that can be told. */
  value: string
  /** Long amounts leave room for the short name of the currency only. */
  unit: 'tenths' | 'yen' | 'JPY'
  /** The least order in yen; empty for none. */
  minimum: string
}

/** What is claimed: records of the coupon centre are the offer itself, others name it. */
export const offerOf = ({ id, couponId }: CouponRecord) => couponId || id

const amountText = (amount: unknown) => Number(amount) > 0 ? groupThousands(Number(amount)) : ''
const currencyOf = (amount: unknown) => Number(amount) >= 9999 ? 'JPY' : 'yen'

export function ticketOf(coupon: CouponRecord, sites: SiteRecord[]): CouponTicket {
  const { deductionType, discount, money, minPrice } = coupon
  const keys = String(coupon.originSiteValue ?? coupon.originSite ?? '').split(',').filter(Boolean)
  const isDiscount = Number(deductionType) === 1
  const percent = Number(discount)
  return {
    site: (keys.length === 1 && findSiteByValue(sites, keys[0])) || undefined,
    isForAllSites: keys.length === 0,
    value: isDiscount ? (percent > 0 && percent < 100 ? formatDiscount(percent, { isCoupon: true }) : '') : amountText(money),
    unit: isDiscount ? 'tenths' : currencyOf(money),
    minimum: amountText(minPrice),
  }
}

/** The newcomer's offer of these days, if there is one. */
export function newcomerOffer(offers: HomeGroups['newHomeCouponCenter']): Pick<CouponTicket, 'value' | 'unit'> & { note: string } | undefined {
  const offer = offers.find(({ dateRange }) => isCurrent(dateRange))
  return offer && { value: amountText(offer.amount), unit: offer.unit === '折' ? 'tenths' : currencyOf(offer.amount), note: offer.subTitle }
}

/** Claimed by this user as often as he may. */
export const isUsedUp = ({ isCanReceive, receiveTotal }: CouponRecord) => isCanReceive === false && Boolean(receiveTotal)
