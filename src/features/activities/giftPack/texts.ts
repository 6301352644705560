/*
 * Turns a coupon into the texts that a gift pack shows: figure, threshold, site, validity, button
 * and a list of rules. Whether the coupon has dates decides between its fixed span and its
 * relative term, and both the validity and the first rule build on that choice.
 */
import type { CouponRecord } from '@/domain/coupons/coupon'
import { formatDiscount } from '@/domain/money/discount'
import { groupThousands } from '@/domain/money/price'
import { $groupT, $t } from '@/locale'
import { yen } from '@/locale/money'
import { isPercentage, payWayText, termText, timeText } from '@/modules/coupons/card'
import { siteNamesOf } from '../siteEntry'

/**
 * Ordered by status: 0 is "toUse", 1 "used" and 2 "useExpire". Without a status the index becomes
 * -1, which finds nothing and leads to "notObtained".
 */
const buttons = ['toUse', 'used', 'useExpire'] as const

/**
 * A status of 0 counts as obtained, so a plain truth test wouldn't do here.
 */
export const isObtained = ({ status }: CouponRecord) => String(status ?? '') !== ''

/** All that the gift pack says of a coupon. Without dates yet, its term counts from the day on which it is obtained. */
export function describeCoupon(coupon: CouponRecord, hasDates = isObtained(coupon)) {
  const texts = $groupT('newcomerPack')
  const { status, startTime, endTime, minPrice, maxPrice, originSite, payType } = coupon
  const only = (name = '') => texts.only + name + texts.available
  const sites = siteNamesOf(coupon)
  // Picked by the number of sites: none means all sites, one is named, and from two on the lookup
  // misses and gives the general text.
  const site = [texts.allSiteAvailable, only(sites[0])][sites.length] ?? texts.siteAvailable
  const threshold = Number(minPrice) > 0 ? texts.full + yen(minPrice) + texts.available : texts.noThreshold
  const span = startTime && endTime ? `${startTime}至${endTime}` : ''
  // Before the coupon is obtained its relative term goes first; the span steps in only when that
  // is empty.
  const term = hasDates ? span : termText(coupon, 'offered') || span

  // Rows whose value is false, undefined or empty are dropped at the end, so each condition can
  // stand in its own row. A discount cap, for one, appears only for percentage coupons.
  const rules: [label: string, value: string | false | undefined][] = [
    [texts.validTime, term],
    [texts.useThreshold, threshold],
    [texts.useType, coupon.useType === 3 && only(coupon.primaryKeyName)],
    [texts.discountCap, isPercentage(coupon) && (Number(maxPrice) > 0 ? texts.maxDiscountCap + yen(maxPrice) : texts.noDiscountCap)],
    [texts.availableSite, sites.length > 1 ? originSite : site],
    [texts.payWay, payType && payType !== 'all' && payWayText(coupon, status === 1 ? 'used' : 'usable')],
    [texts.availableStore, coupon.shopNames],
  ]
  return {
    coupon,
    figure: isPercentage(coupon) ? formatDiscount(coupon.discount || 0, { isCoupon: true }) : groupThousands(coupon.money ?? 0),
    unit: isPercentage(coupon) ? texts.couponFold : $t('common.JPY'),
    threshold,
    site,
    validity: hasDates && endTime ? timeText(endTime) + texts.expire : term,
    button: texts[buttons[status ?? -1] ?? 'notObtained'],
    rules: rules.filter(([, value]) => value).map(([label, value]) => `${label}：${value}`),
  }
}
