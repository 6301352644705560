/*
 * Keeps the products a user has collected and the sellers they follow. Each request names a
 * product by site and id, which is resolved to an offer of the world; entries are then matched by
 * being that same offer object. An entry remembers the price at the time of collecting, so the
 * list can show it next to the current one. Sellers have no list of their own and are found
 * through the offers.
 */
import type { Routes } from '.'
import type { World } from '../world'
import type { Seller } from '../world/sellers'
import type { Collected } from '../world/users'
import type { CollectedProduct } from '@/api/collections'
import { builtInSites } from '@/domain/sites/site'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { decoded } from '@/utils/address'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { mercariAuctionOf } from '../records/auction'
import { toYuan } from '../world/money'
import { isSoldOut } from '../world/products'
import { chinaTime, japanTime } from '../world/time'

/**
 * The entry's own price is the one from the day of collecting and the offer's is today's. The
 * subscription is an id, and its mere presence sets subscribe.
 */
function recordOf({ id, offer, price: firstPrice }: Collected, now: number, subscription?: number): CollectedProduct {
  const { site, number, code, title, pictures, price, auction } = offer
  // The own store's goods have no other id, and prices in yuan.
  const own = site === 'SELFSTORE' && { externalProductId: undefined, price: toYuan(firstPrice), lastPrice: toYuan(price) }
  // Later spreads override earlier fields, and spreading false adds nothing. A mercari auction
  // thus ends up with the site MERCARI-AUCTIONS, and goods of the own store lose their
  // externalProductId.
  return {
    id,
    productId: number,
    externalProductId: code,
    originSite: site,
    storeName: title,
    image: pictures[0] ?? '',
    price: firstPrice,
    lastPrice: price,
    convertPrice: toYuan(auction?.price ?? price),
    productStatus: isSoldOut(offer) ? 0 : 1,
    subscribe: subscription !== undefined,
    userBusinessSubscribeId: subscription,
    ...own,
    ...auction && { currentPrice: auction.price },
    ...auction && site === 'mercari' && { itemType: 'auction', originSite: 'MERCARI-AUCTIONS', auction: mercariAuctionOf(auction, now) },
    ...auction && site === 'YAHOO-AUCTIONS' && { auctionEndText: auction.end > now ? chinaTime(auction.end) : '已结束', auctionEndTime: japanTime(auction.end) },
  }
}

/**
 * Tries the id as it came, then decoded. A request without a site is taken to mean mercari.
 */
const offerOf = ({ products }: World, site = 'mercari', id: string) => products.find(site, id) ?? products.find(site, decoded(id))

/** Rakuma knows its sellers by an address, which ends in their id. */
const isSeller = ({ id }: Seller, name = '') => id === name.split('/').pop()

export const collections: Routes = (server, world) => {
  server.post<{ Body: { collectProductId: string, originSite: string } }>('/collect/add', (request) => {
    const { collected } = userOf(request, world())
    const offer = offerOf(world(), request.body.originSite, request.body.collectProductId)
    if (!offer)
      throw new Refusal(500, '商品不存在或已下架')
    // Collecting something twice answers with the existing entry, which keeps its place and its
    // first price; a new one goes to the front.
    const known = collected.find(entry => entry.offer === offer)
    const entry = known ?? { id: offer.number, offer, price: offer.price }
    if (!known)
      collected.unshift(entry)
    return ok({ id: entry.id })
  })

  server.post<{ Body: { collectProductId: string, originSite: string } }>('/collect/cancel', (request) => {
    const user = userOf(request, world())
    const offer = offerOf(world(), request.body.originSite, request.body.collectProductId)
    // An unknown product matches no entry, so cancelling it changes nothing and still succeeds.
    user.collected = user.collected.filter(entry => entry.offer !== offer)
    return ok(true)
  })

  server.post<{ Body: { ids: string } }>('/collect/delete', (request) => {
    const user = userOf(request, world())
    // Entry ids are numbers and the request holds text such as '12,15', so they are compared as
    // strings.
    user.collected = user.collected.filter(({ id }) => !request.body.ids.split(',').includes(String(id)))
    return ok(true)
  })

  server.get<{ Querystring: { proId: string, originSite?: string } }>('/collect/collectStatus', (request) => {
    const { collected } = userOf(request, world())
    const offer = offerOf(world(), request.query.originSite, request.query.proId)
    // No entry gives null, which is how the page learns that the product isn't collected.
    const entry = collected.find(entry => entry.offer === offer)
    return ok(entry ? { id: entry.id } : null)
  })

  // The call doesn't tell the site.
  server.get<{ Querystring: { id: string } }>('/collect/product/number', ({ query }) => {
    // Asks the sites in their listed order and takes the first match, so an id that exists on two
    // sites counts for the earlier one.
    const offer = builtInSites.map(site => offerOf(world(), site, query.id)).find(Boolean)
    // An unknown product has no likes and no keepers, which makes 0. Otherwise users who collected
    // it add to the likes of the offer: 30 likes and 2 keepers make 32.
    const keepers = world().users.list.filter(({ collected }) => collected.some(entry => entry.offer === offer))
    return ok((offer?.likes ?? 0) + keepers.length)
  })

  server.post<{ Body: { sellerId?: string } }>('/collect/querySellerCollect', (request) => {
    const { followed = [] } = userOf(request, world())
    return ok(followed.some(seller => isSeller(seller, request.body.sellerId)))
  })

  server.post<{ Body: { sellerId: string } }>('/collect/addSeller', (request) => {
    const user = userOf(request, world())
    // Only a seller with at least one offer can be followed, since the search goes through the
    // offers.
    const seller = world().products.offers.find(({ seller }) => isSeller(seller, request.body.sellerId))?.seller
    if (!seller)
      throw new Refusal(500, '卖家不存在')
    // Following again moves the seller to the front instead of listing them twice. The fallback
    // serves users who have never followed anyone.
    user.followed = [seller, ...user.followed?.filter(({ id }) => id !== seller.id) ?? []]
    return ok({ id: Number(seller.id) })
  })

  server.post<{ Body: { sellerId: string } }>('/collect/cancelSeller', (request) => {
    const user = userOf(request, world())
    user.followed = user.followed?.filter(seller => !isSeller(seller, request.body.sellerId))
    return ok(true)
  })

  server.get<{ Querystring: { originSite?: string, page?: string, limit?: string } }>('/collect/user', (request) => {
    // Both sides are normalized before comparing, so different spellings of a site match. Without
    // a site everything is shown.
    const site = normalizeSiteValue(request.query.originSite)
    const user = userOf(request, world())
    const shown = user.collected.filter(({ offer }) => !site || normalizeSiteValue(offer.site) === site)
    // Pages are cut before the records are made, so subscriptions are looked up only for the
    // entries shown.
    const { list, ...page } = pageOf(shown, request.query)
    return ok({ ...page, list: list.map(entry => recordOf(entry, Date.now(), world().subscriptions.find(user, entry.offer.code)?.id)) })
  })
}
