/*
 * Supplies what an order page needs beside the order: agreements to confirm, a parting coupon,
 * pickup stores and recommended goods. Confirmations and coupons are kept on the user, while the
 * agreements, the stores and the offer are constants. The parting offer is first announced per
 * scene, then accepted into the user's coupons, and can be dropped from there while unused.
 */
import type { Routes } from '.'
import type { User } from '../world/users'
import type { AcceptedOffer, SceneOffer } from '@/api/preOrders'
import type { CouponRecord } from '@/domain/coupons/coupon'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { listed } from '../records/listed'
import { chinaTime, hour } from '../world/time'

/**
 * The ids 4, 5 and 6 are repeated where confirmedBy fills in the set of an earlier customer; an
 * agreement added only here would stay unconfirmed for them.
 */
const agreements: Record<number, string> = {
  4: '<p>海外商品的规格、包装与说明以销售地为准，可能与境内商品不同。</p><p>二手商品可能存在未标明的瑕疵，下单前请仔细阅读商品详情。订单付款后不支持取消、退款和退换货。</p>',
  5: '<p>您购买的商品由境外卖家销售，仅限个人合理自用，不得再次销售。</p><p>商品入境时可能产生税费，由收件人承担。</p>',
  6: '<p>为完成跨境交易，您授权我们将订单信息与收件信息提供给境外仓库、物流服务商及海关。</p><p>您可以随时在设置中撤回授权。</p>',
}

/** Offered to who is about to leave the confirmation of an order in the self-operated store. */
const farewell: SceneOffer = { id: 71, isOpen: true, couponId: 701 }
/**
 * Valid for one hour from the moment it is accepted. The id names this record, while couponId
 * names the offer and is what the routes compare.
 */
const farewellCoupon = (now: number): CouponRecord =>
  ({ id: 9701, couponId: farewell.couponId, name: '限时专享券', deductionType: 2, money: 200, payType: 'all', day: 0, startTime: chinaTime(now), endTime: chinaTime(now + hour) })

const stores = [
  { id: 1, name: '徐家汇自提点', address: '上海市徐汇区', detailedAddress: '漕溪北路18号1层', phone: '021-00000001', latitude: '31.1946', longitude: '121.4372' },
  { id: 2, name: '静安寺自提点', address: '上海市静安区', detailedAddress: '南京西路1618号B1层', phone: '021-00000002', latitude: '31.2235', longitude: '121.4454' },
  { id: 3, name: '武林广场自提点', address: '杭州市拱墅区', detailedAddress: '延安路609号2层', phone: '0571-00000003', latitude: '30.2725', longitude: '120.1633' },
]

/**
 * Coordinates are degrees written as text, and an empty latitude means an unknown place. A degree
 * of latitude is about 111 km everywhere, one of longitude shrinks away from the equator to about
 * 95 km near these stores. A user 0.01 degrees north of a store is thus 1110 metres away.
 */
interface Place { latitude: string, longitude: string }

/** In metres, as if the earth were flat; 0 when the user's place isn't known. */
const distanceBetween = (user: Place, store: Place) => user.latitude
  ? Math.round(Math.hypot(111_000 * (Number(user.latitude) - Number(store.latitude)), 95_000 * (Number(user.longitude) - Number(store.longitude))))
  : 0

/** What stands around an order's confirmation and its result. */
export const checkout: Routes = (server, world) => {
  /** Who has ordered before has confirmed them all. */
  const confirmedBy = (user: User) => user.orderAgreements ??= new Set(world().orders.of(user).length > 0 ? [4, 5, 6] : [])

  server.get('/agreement/order/details', (request) => {
    // The set is made on first use and then stays on the user, so orders placed later don't alter
    // it.
    const confirmed = confirmedBy(userOf(request, world()))
    return ok(Object.entries(agreements).map(([id, content]) => ({ id: Number(id), confirm: confirmed.has(Number(id)), article: { content } })))
  })
  server.put<{ Params: { id: string } }>('/agreement/confirm/:id', (request) => {
    confirmedBy(userOf(request, world())).add(Number(request.params.id))
    return ok(true)
  })
  // Deleting from a set tells whether the entry was there, so cancelling an agreement that wasn't
  // confirmed answers false.
  server.put<{ Params: { id: string } }>('/agreement/cancel/:id', request => ok(confirmedBy(userOf(request, world())).delete(Number(request.params.id))))

  // Answers one entry per asked scene, under its sceneKey. The offer is the same for all; isOpen,
  // set after the spread, is true for the self-operated store alone.
  server.post<{ Body: { sceneKey: string, orighinSite: string }[] }>('/activity/getSceneConfig', ({ body }) =>
    ok(Object.fromEntries(body.map(({ sceneKey, orighinSite }) => [sceneKey, { ...farewell, isOpen: orighinSite === 'SELFSTORE' }]))))
  server.post<{ Body: AcceptedOffer[] }>('/coupon/sceneRecevie', (request) => {
    const { coupons } = userOf(request, world())
    // The offer is given once: a coupon from it that is still in the list, even a used one,
    // prevents another. The answer is true either way.
    if (!coupons.some(({ couponId }) => couponId === farewell.couponId))
      coupons.push(farewellCoupon(world().clock.now()))
    return ok(true)
  })
  server.post<{ Params: { id: string, couponId: string } }>('/coupon/invaildCoupon/:id/:couponId', (request) => {
    const user = userOf(request, world())
    // Keeps every coupon that has a status other than 0, so only unused ones of this offer are
    // removed. The id in the path isn't consulted.
    user.coupons = user.coupons.filter(({ couponId, status }) => status || couponId !== Number(request.params.couponId))
    return ok(true)
  })

  server.post<{ Body: Place & { page: string, limit: string } }>('/store/list', ({ body }) =>
    ok(pageOf(stores.map(store => ({ ...store, image: `/pictures/backgrounds/${store.id}.svg`, distance: distanceBetween(body, store) })), body)))

  server.get<{ Querystring: { originSite: string, externalProductId: string, page: string, limit: string } }>('/order/checkout/recommended/products', ({ query }) => {
    const { products } = world()
    // Undefined for an unknown product, which leads to an empty list of recommendations rather
    // than an error.
    const bought = products.findByCode(query.originSite, query.externalProductId)
    // The purchasing agent buys in shops that this world doesn't have.
    const recommended = query.originSite === 'PURCHASEAGENT' ? products.search({ onSale: true }) : bought ? products.like(bought) : []
    return ok(pageOf(recommended.map(offer => listed(offer)), query))
  })
}
