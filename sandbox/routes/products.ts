/*
 * Serves the hot list, similar goods, comments and shipping fees from the products held in the
 * world. The similar-goods routes first resolve one offer with wantedOffer and then hand it to
 * relatedTo with all products of the world; they differ in the site they name and in how they
 * answer. Nothing is stored between calls.
 */
import type { Routes } from '.'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { mercariCommentsOn } from '../records/comments'
import { listed, relatedTo } from '../records/listed'
import { wantedOffer } from '../wanted'

/** What pages show around a product. */
export const products: Routes = (server, world) => {
  const related = (site: string, id: string) => relatedTo(wantedOffer(world(), site, id), world().products)

  server.get<{ Querystring: { page?: string, limit?: string, originSite?: string } }>('/product/hot', ({ query }) => {
    // An absent or empty originSite falls back to SELFSTORE. Sorting comes before paging, so the
    // likes rank the whole result and not just one page.
    const hot = world().products.search({ site: query.originSite || 'SELFSTORE', onSale: true }).sort((one, other) => other.likes - one.likes)
    const page = pageOf(hot, query)
    // The fields after the spread replace those of the same name from listed, so id here is the
    // offer's number.
    return ok({ ...page, list: page.list.map(offer => ({ ...listed(offer), id: offer.number, image: offer.pictures[0] ?? '', storeName: offer.title, price: offer.price })) })
  })

  server.get<{ Querystring: { itemId: string } }>('/products/mercari/getMercariSimilarItemV2', ({ query }) => {
    const similar = related('mercari', query.itemId)
    // An empty result is told as null here, while the two routes below answer with an empty list.
    return ok(similar.length ? similar : null)
  })
  server.get<{ Querystring: { originSite: string, externalProductId: string } }>('/custom-mall/products/recommend', ({ query }) =>
    ok(related(query.originSite, query.externalProductId)))
  server.get<{ Querystring: { path: string } }>('/grabData/getRecommendData', (request) => {
    // Called for its check of the caller alone; the result is not used.
    userOf(request, world())
    return ok(related('ZOZOTOWN', request.query.path))
  })

  server.get<{ Querystring: { itemId: string } }>('/products/mercari/getMercariCommentsV2', ({ query }) => {
    const offer = wantedOffer(world(), 'mercari', query.itemId)
    return ok(offer.byShop ? [] : mercariCommentsOn(offer))
  })

  // The record names the usual fee; this is the shop's own.
  server.get<{ Querystring: { itemId: string, price: string } }>('/products/rakuten/getShippingFee', ({ query }) => {
    const { seller } = wantedOffer(world(), 'RAKUTEN', query.itemId)
    // From 3980 on, shipping costs nothing. Below that, the seller's id picks one of three fees:
    // id 4 leaves remainder 1, so 660 + 110 = 770.
    return ok(Number(query.price) >= 3980 ? 0 : 660 + Number(seller.id) % 3 * 110)
  })
}
