/*
 * Serves the department list, a shop's page with its coupons, and the activity page for shops. The
 * coupon routes and the activity page all draw on the ids in `shopCoupons`. Shops and series of
 * the activity page are gathered from the goods on each request, so they change with what is on
 * offer.
 */
import type { Routes } from '.'
import type { Kind } from '../pictures/address'
import type { User } from '../world/users'
import { callerOf, userOf } from '../caller'
import { ok } from '../envelope'
import { pictureUrl } from '../pictures/address'
import { departments, placeOf } from '../world/catalogue'

const mercariCoupon = 602
const shopCoupons = [mercariCoupon, 606]

/**
 * A kind yields one series at most, so the first style can show up to three and the second just
 * one.
 */
const styles: [name: string, kinds: Kind[]][] = [['动漫周边', ['figure', 'plush', 'badge']], ['怀旧游戏', ['console']]]

/** What stands around the goods of the zones; those are among the searches. */
export const zones: Routes = (server, world) => {
  const couponsFor = (user?: User) => world().coupons.shownTo(user).filter(({ id }) => shopCoupons.includes(id))

  // A department takes its id from the kind on its first shelf, so each one needs at least one
  // shelf.
  server.get('/products/mercari/getDiscountCategory', () =>
    ok(departments.map(({ name, shelves }) => ({ categoryId: placeOf(shelves[0].kind).department, name: name[1] }))))

  server.get('/mercari/suruga/shop/detail', () => ok({ shopName: '骏河屋官方店', shopAvatar: pictureUrl('robot', 3) }))
  server.get('/mercari/suruga/shop/coupon/list', (request) => {
    const coupons = couponsFor(callerOf(request, world()))
    // With no coupons to show, `some` is false and everything counts as received.
    return ok({ coupons, allReceived: !coupons.some(({ isCanReceive }) => isCanReceive) })
  })
  server.post('/mercari/suruga/shop/coupon/receive/all', (request) => {
    const user = userOf(request, world())
    // Claiming happens inside the filter, one id after the other, and `num` is how many claims
    // succeeded.
    return ok({ num: shopCoupons.filter(id => world().coupons.claim(user, id)).length })
  })

  server.get('/activity/mercariShops/getActive', (request) => {
    const { id, name, deductionType, discount, minPrice } = couponsFor(userOf(request, world()))[0]
    const offers = world().products.search({ site: 'mercari' }).filter(({ byShop }) => byShop)
    // The map holds one entry per seller. A later offer of the same seller overwrites the entry,
    // so the picture comes from the last offer, while the shop keeps the place of its first.
    const shops = new Map(offers.map(({ seller, pictures }) => [seller.id, { shopId: seller.id, shopName: seller.name, shopUrl: pictures[0] }]))
    // The first shop offer of a kind lends its brand as the keyword. A kind without offers gives
    // an empty array, which `flatMap` makes vanish from the series.
    const seriesOf = (kind: Kind) => offers.filter(offer => offer.kind === kind).slice(0, 1).map(({ brand }) =>
      ({ name: placeOf(kind).shelf.name[1], keyword: brand, photoUrl: pictureUrl(kind, 2) }))
    return ok({
      bannerImg: '/pictures/banners/4.svg',
      bannerColor: '#f4efff',
      couponId: id,
      couponName: name,
      deductionType,
      discount,
      minPrice,
      categoryId: placeOf('figure').department,
      shops: [...shops.values()].slice(0, 6),
      brands: styles.map(([name, kinds]) => ({ name, series: kinds.flatMap(seriesOf) })),
    })
  })
}
