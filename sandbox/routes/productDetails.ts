/*
 * Serves product details through a shared call for many sites and through the sites' own calls.
 * The shared call keeps finished records in `keptDetails`, where they outlast changes to the
 * product until they are refreshed or dropped; the sites' own calls build theirs anew each time.
 * Both pass the record through `forCaller` last, so what belongs to one user never enters the kept
 * copy.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { ProductDetail, ZozotownProduct } from '@/domain/product/product'
import type { BuiltInSite } from '@/domain/sites/site'
import { callerOf, userOf } from '../caller'
import { ok } from '../envelope'
import { detailed } from '../records/detailed'
import { wantedOffer } from '../wanted'
import { placeOf } from '../world/catalogue'
import { toYuan, yuanPerYen } from '../world/money'

interface Query {
  id: string
  /** Spelled in several ways; the world knows them all. */
  originSite: string
  /**
   * Arrives as text: only 'false' turns the kept copies off, and leaving it out keeps them on.
   */
  enableCache?: string
}

/** Where the client asks for a site's own record, and by which parameter; calls without a site are told one. */
const ownCalls: { url: string, by: string, site?: BuiltInSite, login?: true }[] = [
  { url: '/products/mercari/detailV2', by: 'id', site: 'mercari' },
  { url: '/products/mercari/detailV3', by: 'id', site: 'mercari' },
  { url: '/yahoo/auctions/detail', by: 'productId', site: 'YAHOO-AUCTIONS', login: true },
  { url: '/grabData/rakumaGoodsDetail', by: 'url', site: 'RAKUMA' },
  { url: '/products/paypay/detail', by: 'id', site: 'PAYPAY' },
  { url: '/products/rakuten/detail', by: 'id', site: 'RAKUTEN' },
  { url: '/products/suruga/detail', by: 'id', site: 'SURUGA', login: true },
  { url: '/animate/animateDetails', by: 'url', site: 'ANIMATE', login: true },
  { url: '/product/detail/:id', by: 'id', site: 'SELFSTORE' },
  { url: '/grabData/getGoodDetailsJsoup', by: 'path', site: 'ZOZOTOWN', login: true },
  { url: '/custom-mall/product', by: 'productId' },
  { url: '/commonMallData/productDetail', by: 'productId' },
]

/** A product of the own store as articles and visitors show it. */
const storeInfoOf = ({ pictures, title, price, kind, description, seller }: Offer, id: string) => ({
  id,
  image: pictures[0],
  sliderImage: pictures,
  storeName: title,
  price,
  convertPrice: toYuan(price),
  exchangeRate: yuanPerYen,
  cateName: placeOf(kind).shelf.name[1],
  description,
  merchantName: seller.name,
})

/**
 * The site comes from the offer and not from the query, so different spellings of a site share one
 * copy.
 */
const keyOf = ({ site }: Offer, id: string) => `${site} ${id}`

export const productDetails: Routes = (server, world) => {
  const recordOf = (offer: Offer, id: string) => detailed(offer, world().products, id)

  /** What the caller keeps on Rakuten or has subscribed to on Mercari, which is no part of the copy that all share. */
  function forCaller(request: FastifyRequest, offer: Offer, record: ProductDetail | ZozotownProduct) {
    // May be missing, as details are open to visitors; on Rakuten they see the product as not
    // collected.
    const user = callerOf(request, world())
    if (offer.site === 'RAKUTEN')
      return { ...record, isCollect: user?.collected.some(entry => entry.offer === offer) ?? false }
    if (offer.site !== 'mercari' || !user)
      return record
    // Product and seller are looked up in the same subscriptions, each by its own id. Without a
    // match the id is undefined and the flag next to it false.
    const productSubscribeId = world().subscriptions.find(user, offer.id)?.id
    const sellerSubscribeId = world().subscriptions.find(user, offer.seller.id)?.id
    return { ...record, productSubscribeId, sellerSubscribeId, isProductSubscribe: Boolean(productSubscribeId), isSellerSubscribe: Boolean(sellerSubscribeId) }
  }

  server.get<{ Querystring: Query }>('/v2/products/detail', (request) => {
    const { id, originSite, enableCache } = request.query
    const { products, keptDetails } = world()
    const cached = enableCache !== 'false'
    // Looked up before `wantedOffer`, so that a kept copy can still answer for a product that is
    // gone.
    const known = products.findByCode(originSite, id)
    const kept = cached && known && keptDetails.get(keyOf(known, id))
    // That a product is gone, the service learns only by asking its site.
    const offer = kept && known.refused === 'gone' ? known : wantedOffer(world(), originSite, id)
    // For such offers the answer has no `detail`, and nothing is kept.
    if (offer.ownCallOnly)
      return ok({ fromCache: false })
    const detail = kept || recordOf(offer, id)
    // With the cache turned off a copy is neither read nor written, so an older one stays as it
    // was.
    if (cached)
      keptDetails.set(keyOf(offer, id), detail)
    // The personal fields go into a new object, which leaves the kept record as it is for the next
    // caller.
    return ok({ fromCache: Boolean(kept), detail: forCaller(request, offer, detail) })
  })

  server.post<{ Body: Query }>('/v2/products/detail/cache', ({ body: { id, originSite } }) => {
    const { products, keptDetails } = world()
    const offer = products.findByCode(originSite, id)
    // A refused product loses its copy, one that can be had gets a fresh one, and an unknown one
    // changes nothing. The answer is null in each case.
    if (offer?.refused)
      keptDetails.delete(keyOf(offer, id))
    else if (offer)
      keptDetails.set(keyOf(offer, id), recordOf(offer, id))
    return ok(null)
  })

  for (const { url, by, site, login } of ownCalls) {
    server.get<{ Querystring: Record<string, string>, Params: Record<string, string> }>(url, (request) => {
      if (login)
        userOf(request, world())
      // The path comes first and the query second, since only the own store's call has its id in
      // the path.
      const id = request.params[by] ?? request.query[by]
      // Entries without a site of their own depend on `originSite` in the query.
      const offer = wantedOffer(world(), site ?? request.query.originSite, id)
      // For other sites this is false, and spreading false adds no field.
      const storeInfo = site === 'SELFSTORE' && { storeInfo: storeInfoOf(offer, id) }
      return ok<ProductDetail | ZozotownProduct>({ ...forCaller(request, offer, recordOf(offer, id)), ...storeInfo })
    })
  }
}
