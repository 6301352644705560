/*
 * Answers who a seller is and who the one merchant is. A seller's profile is drawn from the first
 * of the goods found under that id on a site, together with their number, so a seller without
 * goods is refused.
 */
import type { Routes } from '.'
import { ok, Refusal } from '../envelope'
import { sellerOf } from '../records/seller'
import { merchant } from '../world/sellers'

export const sellers: Routes = (server, world) => {
  function profileOf(site: string, seller: string) {
    // An empty id skips the search and ends in the refusal below.
    const goods = seller ? world().products.search({ site, seller }) : []
    const profile = goods.length > 0 && sellerOf(goods[0], goods.length)
    if (!profile)
      throw new Refusal(500, '卖家不存在')
    return profile
  }

  server.get<{ Querystring: { sellerId: string } }>('/products/mercari/getSellerInfo', ({ query }) => ok(profileOf('mercari', query.sellerId)))
  server.get<{ Querystring: { sellerId: string, originSite: string } }>('/custom-mall/seller', ({ query }) => ok(profileOf(query.originSite, query.sellerId)))

  server.get<{ Params: { id: string } }>('/merchant/info/:id', ({ params }) => {
    if (Number(params.id) !== merchant.id)
      throw new Refusal(500, '商户不存在')
    return ok(merchant)
  })
}
