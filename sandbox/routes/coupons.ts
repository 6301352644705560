/*
 * Lists, counts and claims coupons. There are two sources: what the world shows to a user, of
 * which some can be received, and the coupons the user already has. Claiming goes through the
 * world's claim, whose falsy result means that nothing was given. Several lists are open to
 * visitors too, so they ask for the caller and work without a user.
 */
import type { Routes } from '.'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { pastCoupons } from '../world/coupons'
import { hasNewcomerCoupon } from '../world/users'

interface Query {
  page?: string
  limit?: string
  site?: string
  type?: string
  couponIds?: string
}

/** How many there are on each tab of a coupon page, and for which sites. */
function countsOf(coupons: CouponRecord[]) {
  // Tab 0 takes all coupons, tabs 1 and 3 those whose useType has that number.
  const tabs = ['0', '1', '3'].map(tab => [tab, coupons.filter(({ useType }) => tab === '0' || String(useType) === tab)] as const)
  return {
    total: Object.fromEntries(tabs.map(([tab, { length }]) => [tab, length])),
    couponTypeCount: Object.fromEntries(tabs.map(([tab, shown]) => {
      // Keys and names are two comma-separated lists that match by position: 'a,b' with 'A,B'
      // gives a its name A and b its name B. The Map leaves each site once, and a coupon without
      // sites adds none.
      const sites = new Map(shown.flatMap(({ originSiteValue, originSite = '' }) =>
        originSiteValue?.split(',').map((site, place) => [site, originSite.split(',')[place]]) ?? []) as [string, string][])
      // A coupon for two sites counts under both, so these counts can add up to more than the
      // total of the tab.
      return [tab, [...sites].map(([site, siteName]) =>
        ({ site, siteName, count: shown.filter(({ originSiteValue }) => originSiteValue?.split(',').includes(site)).length }))]
    })),
  }
}

export const coupons: Routes = (server, world) => {
  server.get<{ Querystring: Query }>('/coupons', (request) => {
    // The ids are taken out because they are applied here, after the world has filtered by the
    // rest of the query.
    const { couponIds, ...query } = request.query
    const shown = world().coupons.shownTo(userOf(request, world()), query)
    return ok(pageOf(couponIds ? shown.filter(({ id }) => couponIds.split(',').includes(String(id))) : shown, query).list)
  })

  // Two addresses with one behaviour: coupons that can be received, for visitors as well.
  for (const url of ['/coupons/V2', '/coupons/index'] as const) {
    server.get<{ Querystring: Query }>(url, (request) => {
      const shown = world().coupons.shownTo(callerOf(request, world()), request.query)
      return ok(pageOf(shown.filter(({ isCanReceive }) => isCanReceive), request.query).list)
    })
  }

  /** Here `originSite` holds the keys of the sites, not their names. */
  server.get<{ Params: { ids: string } }>('/coupon/info/:ids', (request) => {
    // The answer follows the order of the requested ids; an id that isn't shown or can't be
    // received is left out without an error.
    const ids = request.params.ids.split(',').map(Number)
    const shown = world().coupons.shownTo(callerOf(request, world())).filter(({ isCanReceive }) => isCanReceive)
    return ok(ids.flatMap(id => shown.filter(coupon => coupon.id === id))
      .map(coupon => ({ ...coupon, couponId: coupon.id, originSite: coupon.originSiteValue ?? '' })))
  })

  server.get('/coupon/hasNewUserCoupon', (request) => {
    const user = callerOf(request, world())
    return ok(user !== undefined && hasNewcomerCoupon(user))
  })

  // Counts what the user could still receive, while the next route counts the unused coupons they
  // already hold.
  server.get('/coupons/count/site', request => ok(countsOf(world().coupons.shownTo(userOf(request, world())).filter(({ isCanReceive }) => isCanReceive))))
  server.get('/coupon/count/site', request => ok(countsOf(userOf(request, world()).coupons.filter(({ status }) => !status))))

  /** Coupons for all sites count for each. */
  server.get<{ Querystring: Query & { sort?: string, couponType?: string } }>('/coupon/list/v2', (request) => {
    const { type, site, sort, couponType } = request.query
    const user = userOf(request, world())
    // Only the first user of the world has a past, which fills the tabs of used and expired
    // coupons.
    const all = user === world().users.list[0] ? [...pastCoupons(world().clock.now()), ...user.coupons] : user.coupons
    // A missing status counts as 0, usable. A couponType that is 0, absent or not a number lets
    // every kind through. The filter makes a new array, so reversing it, which puts the latest
    // coupon first, doesn't touch the user's own list.
    const list = all.filter(({ status, useType, originSiteValue }) => ['usable', 'used', 'unusable'][status ?? 0] === type
      && (!Number(couponType) || useType === Number(couponType))
      && (!site || !originSiteValue || originSiteValue.split(',').includes(site))).reverse()
    // Ends are compared as text, which orders them by time only if they are written alike with the
    // year first. A coupon with no end sorts to the front.
    const endOf = ({ useEndTimeStr, endTime = '' }: CouponRecord) => useEndTimeStr ?? endTime
    return ok(pageOf(sort === '2' ? list.sort((one, other) => endOf(one).localeCompare(endOf(other))) : list, request.query))
  })

  server.post<{ Body: { couponId: number, num?: number } }>('/coupon/receive', (request) => {
    if (!world().coupons.claim(userOf(request, world()), Number(request.body.couponId), request.body.num))
      throw new Refusal(500, '优惠券已被领完')
    return ok(true)
  })

  /** The code of a coupon is its name. */
  server.post<{ Body: { code: string } }>('/coupon/receiveByCode', (request) => {
    const user = userOf(request, world())
    // The name must match exactly. Finding the coupon isn't enough, as claiming it may still fail,
    // and then the user gets a different message.
    const coupon = world().coupons.shownTo(user).find(({ name }) => name === request.body.code)
    if (!coupon)
      throw new Refusal(500, '口令不存在')
    if (!world().coupons.claim(user, coupon.id))
      throw new Refusal(500, '优惠券已被领完')
    return ok(coupon)
  })

  server.post<{ Body: { type?: number | string, site?: string } }>('/coupon/receive/all', (request) => {
    const user = userOf(request, world())
    // The filter does the claiming itself: it tries each coupon shown and keeps those that
    // succeeded. Failures are skipped, so the number can be 0 without an error.
    const claimed = world().coupons.shownTo(user, request.body).filter(({ id }) => world().coupons.claim(user, id))
    return ok({ num: claimed.length })
  })
}
