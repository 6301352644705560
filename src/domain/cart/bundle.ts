/*
 * Prepares the coupon offer for the chosen cart lines: whether they may be bundled, what the
 * service is sent, and how its summary is told. bundleQuery called without a site takes that of
 * the first line, so it fails on an empty list, which canBundle rules out.
 */
import type { BundleSummary, CartLine } from './cart'
import { isSameSite } from '../sites/siteList'
import { isOfOneSite } from './lineRules'

/** What the service is told of the chosen lines. */
export const bundleQuery = (lines: CartLine[], originSite = lines[0].originSite) =>
  ({ originSite, cartIds: lines.map(({ id, price }) => ({ cartId: id, cartPrice: price })) })

/** Coupons are for one site, and not for the self-operated store's promotions. */
export const canBundle = (lines: CartLine[]) =>
  lines.length > 0 && isOfOneSite(lines) && !lines.some(({ originSite, isActive }) => isActive && isSameSite(originSite, 'SELFSTORE'))

/**
 * The first id that isn't empty or 0 wins, so the user's own copy goes ahead of the coupon's
 * general id.
 */
export const getTriggerBundleCouponId = ({ couponUserId, couponId, targetCouponUserId, nextLevelCouponUserId }: BundleSummary) =>
  couponUserId || couponId || targetCouponUserId || nextLevelCouponUserId || ''

export interface TipPart {
  key: `order_addcart.addcart${'Status1BundleContent' | 'Status2BundleContent' | 'Status3BundleContent' | 'BundleDiscountTip'}`
  look: 'plain' | 'reached' | 'next'
  amounts?: Record<string, number | undefined>
}

/** What the tip says, from left to right. */
export function tipParts(summary: BundleSummary): TipPart[] {
  const { bannerType, gapAmount: gap, targetDiscountAmount: targetDiscount } = summary
  const reached: TipPart = { key: 'order_addcart.addcartStatus2BundleContent', look: 'reached', amounts: { currentDiscount: summary.currentDiscountAmount } }
  // Its parameters hide the outer gap and discount, so both calls below have to pass the amounts
  // they mean.
  const next = (gap?: number, targetDiscount?: number): TipPart => ({ key: 'order_addcart.addcartStatus3BundleContent', look: 'next', amounts: { gap, targetDiscount } })
  if (bannerType === 'REACHED_BEST')
    return [reached, { key: 'order_addcart.addcartBundleDiscountTip', look: 'plain' }]
  if (bannerType !== 'NEXT_LEVEL')
    return [{ key: 'order_addcart.addcartStatus1BundleContent', look: 'plain', amounts: { gap, target: summary.targetCouponMinPrice, targetDiscount } }]
  // A gap of 0 or a missing target discount drops the first offer; the second depends on the next
  // level's coupon id alone.
  return [
    reached,
    ...gap && targetDiscount ? [next(gap, summary.extraDiscountAmount)] : [],
    ...summary.nextLevelCouponUserId ? [next(summary.nextLevelGapAmount, summary.nextLevelExtraDiscountAmount)] : [],
  ]
}
