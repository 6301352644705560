/*
 * Answers a picture search with the offers of one department of a site. Both routes run `search`
 * and differ only in the form field that holds the picture. The search checks the login, reads the
 * form, picks the department, then filters, sorts and cuts the list.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { formOf } from '../files'
import { listed } from '../records/listed'
import { placeOf } from '../world/catalogue'
import { isSoldOut } from '../world/products'

/** Nothing is recognised here: the size of a picture picks a department, so the same picture always finds the same. */
export const photoSearch: Routes = (server, world) => {
  async function search(request: FastifyRequest, field: string) {
    userOf(request, world())
    const form = await formOf(request)
    const picture = form.get(field)
    if (!(picture instanceof File))
      throw new Refusal(500, '请选择图片')
    // Auctions are left out before the pick, so they neither influence the department nor appear.
    const all = world().products.search({ site: String(form.get('originSite') ?? 'mercari') }).filter(({ auction }) => !auction)
    // The remainder keeps the index inside the list: a picture of 1,234 bytes among 100 offers
    // picks the one at index 34.
    const { department } = placeOf(all[picture.size % all.length].kind)
    // Form values are text, hence the comparison with 'true'. Without that flag sold-out offers
    // stay in and are marked below.
    const found = all.filter(offer => placeOf(offer.kind).department === department && !(form.get('onlyAvailable') === 'true' && isSoldOut(offer)))
    if (form.get('sortBy') === 'SORT_BY_PRICE')
      found.sort((one, other) => (one.price - other.price) * (form.get('sortOrder') === 'SORT_ORDER_ASC' ? 1 : -1))
    // Cut after sorting, so the 60 are the cheapest or dearest of all matches.
    return found.slice(0, 60).map(offer => ({ ...listed(offer), saleStatus: isSoldOut(offer) ? 'ITEM_STATUS_SOLD_OUT' : 'ITEM_STATUS_ON_SALE' }))
  }

  server.post('/ai/photo/search', async request => ok({ list: await search(request, 'image') }))
  server.post('/photoSearchList', async request => ok({ list: await search(request, 'file') }))
}
