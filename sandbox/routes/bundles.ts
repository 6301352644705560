/*
 * Works out which coupons the chosen cart lines already reach, how much is missing for the others
 * and which goods would fill the gap. `couponsFor` does the work for all three routes, and
 * `summaryOf` picks the next coupon worth aiming for. Nothing is stored, so each request counts
 * afresh from the cart and the user's coupons.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { ChosenLines } from '@/api/cart'
import type { BundleCoupon, BundleSummary } from '@/domain/cart/cart'
import { isOrderable } from '@/domain/cart/lineRules'
import { isSameSite } from '@/domain/sites/siteList'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { cartLineOf } from '../records/cart'
import { couponFits, discountOf, goodsTotal } from '../world/buying/prices'

interface Chosen { Body: ChosenLines }

/** A coupon with what it takes off once it is reached. */
type Reachable = BundleCoupon & { saving: number }

function summaryOf(coupons: Reachable[]): BundleSummary {
  // Only the best reached coupon counts; savings are not added up. The leading 0 covers the case
  // that none is reached.
  const current = Math.max(0, ...coupons.filter(({ reached }) => reached).map(({ saving }) => saving))
  // This relies on the order by `minPrice` that `couponsFor` gives. Unreached coupons that save no
  // more than the current one are passed over, since buying more for them gains nothing.
  const [target, next] = coupons.filter(({ reached, saving }) => !reached && saving > current)
  if (!target)
    return { bannerType: 'REACHED_BEST', currentDiscountAmount: current }
  // With 100 saved now and unreached coupons of 300 and 500, the target's extra is 200 and the
  // next level's is 400, both measured from the current 100. The next level is left out when it
  // saves no more than the target.
  return {
    bannerType: current ? 'NEXT_LEVEL' : 'NOT_REACHED',
    currentDiscountAmount: current,
    targetCouponUserId: target.couponUserId,
    targetCouponMinPrice: target.minPrice,
    targetDiscountAmount: target.saving,
    gapAmount: target.gapAmount,
    extraDiscountAmount: target.saving - current,
    ...next?.saving > target.saving && { nextLevelCouponUserId: next.couponUserId, nextLevelGapAmount: next.gapAmount, nextLevelExtraDiscountAmount: next.saving - current },
  }
}

export const bundles: Routes = (server, world) => {
  /** The user's coupons that more goods of the site would make good, the nearest first. */
  function couponsFor(request: FastifyRequest<Chosen>): Reachable[] {
    const { carts, clock } = world()
    const user = userOf(request, world())
    const { originSite: site, cartIds } = request.body
    const lines = cartIds.map(({ cartId }) => carts.toBuy(user, cartId))
    const total = goodsTotal({ lines })
    // Suggestions come from the same site, must be orderable and can't be among the lines already
    // chosen.
    const others = carts.of(user).map(cartLineOf).filter(line => isSameSite(line.originSite, site) && isOrderable(line) && !lines.some(({ cartId }) => cartId === line.id))
    // Fit is tested with a minimum price of 0, so coupons that fail only for their minimum stay in
    // the list; that shortfall is measured separately as `gapAmount`.
    return user.coupons
      .filter(coupon => couponFits({ ...coupon, minPrice: 0 }, { site, lines }, clock.now()))
      .map((coupon) => {
        const { id, couponId = id, deductionType, discount, money, minPrice = 0 } = coupon
        // With goods for 3000 and a minimum of 5000 the gap is 2000; at or above the minimum it is
        // 0, which means reached. The saving below is computed at total plus gap, so here at 5000.
        const gapAmount = Math.max(0, minPrice - total)
        // `others` is copied because `sort` works in place and the list serves every coupon. For a
        // gap of 2000 an item at 1800 comes before one at 2500.
        const recommendCartItems = [...others].sort((one, other) => Math.abs(one.price - gapAmount) - Math.abs(other.price - gapAmount)).map(line => ({ cartId: line.id }))
        return { couponId, couponUserId: id, deductionType, discount, money, minPrice, gapAmount, reached: gapAmount === 0, recommendCartItems, saving: discountOf(coupon, total + gapAmount) }
      })
      .sort((one, other) => one.minPrice - other.minPrice)
  }

  server.post<Chosen>('/cart/make_up/summary', (request) => {
    const coupons = couponsFor(request)
    return ok({ show: coupons.length > 0, summary: summaryOf(coupons) })
  })

  server.post<Chosen>('/cart/make_up/detail', (request) => {
    const couponList = couponsFor(request)
    return ok({ couponList, couponUserIds: couponList.map(({ couponUserId }) => couponUserId), defaultCouponUserId: summaryOf(couponList).targetCouponUserId })
  })

  server.post<Chosen>('/cart/make_up/recalculate', request => ok({ couponList: couponsFor(request) }))
}
