import type { Routes } from '.'
import type { World } from '../world'
import type { Offer } from '../world/offer'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { detailed } from '../records/detailed'
import { listed } from '../records/listed'

interface Query {
  id: string
  /** Spelled in several ways; the world knows them all. */
  originSite: string
  enableCache?: string
}

function wantedOffer({ products }: World, { originSite, id }: Query): Offer {
  const offer = products.find(originSite, id)
  if (!offer)
    throw new Refusal(500, '商品不存在或已下架')
  return offer
}

export const products: Routes = (server, world) => {
  server.get<{ Querystring: Query }>('/v2/products/detail', ({ query }) => {
    const { products, keptDetails } = world()
    const offer = wantedOffer(world(), query)
    if (query.enableCache === 'false')
      return ok({ fromCache: false, detail: detailed(offer, products, query.id) })
    const kept = keptDetails.get(query.id)
    const detail = kept ?? detailed(offer, products, query.id)
    keptDetails.set(query.id, detail)
    return ok({ fromCache: kept !== undefined, detail })
  })

  server.get<{ Querystring: { id: string } }>('/products/mercari/detailV3', ({ query: { id } }) =>
    ok(detailed(wantedOffer(world(), { id, originSite: 'mercari' }), world().products, id)))

  // Where the client asks for a site's own record.
  for (const url of ['/custom-mall/product', '/commonMallData/productDetail']) {
    server.get<{ Querystring: { productId: string, originSite: string } }>(url, ({ query: { productId, originSite } }) =>
      ok(detailed(wantedOffer(world(), { id: productId, originSite }), world().products, productId)))
  }

  server.get<{ Querystring: { page?: string, limit?: string, originSite?: string } }>('/product/hot', ({ query }) => {
    const hot = world().products.search({ site: query.originSite || 'SELFSTORE', onSale: true }).sort((one, other) => other.likes - one.likes)
    const page = pageOf(hot, query)
    return ok({ ...page, list: page.list.map(offer => listed(offer)) })
  })

  server.post<{ Body: Query }>('/v2/products/detail/cache', ({ body }) => {
    const { products, keptDetails } = world()
    keptDetails.set(body.id, detailed(wantedOffer(world(), body), products, body.id))
    return ok(null)
  })
}
