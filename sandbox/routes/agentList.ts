/*
 * Manages the list of goods a user wants bought by an agent, from checking a pasted address to
 * turning chosen lines into a pre-order. The list sits on the user record; the routes reach it
 * through `listOf`, and those for a single entry through `entryOf`, which refuses unknown ids.
 * Yuan prices are worked out here from the yen price.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { AgentListEntry } from '@/api/purchasingAgent'
import type { AgentOrderLine, PreOrderRequest } from '@/domain/cart/purchase'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { pictureUrl } from '../pictures/address'
import { toYuan } from '../world/money'
import { agentDirectories } from '../world/siteGroups'

export const agentList: Routes = (server, world) => {
  // The list is created on first use and stored on the user, so callers get the live array and may
  // change it in place.
  const listOf = (request: FastifyRequest) => userOf(request, world()).agentList ??= []

  function entryOf(request: FastifyRequest, id: string) {
    // Ids are compared as strings because they come from the query as text while the saved ones
    // are numbers.
    const entry = listOf(request).find(entry => String(entry.id) === id)
    if (!entry)
      throw new Refusal(500, '代购商品不存在')
    return entry
  }

  server.get<{ Querystring: { page?: string, limit?: string } }>('/purchase/agent/list/page', request => ok(pageOf(listOf(request), request.query)))
  server.get('/purchase/agent/list/count', request => ok({ purchaseAgentListNumber: listOf(request).length }))

  server.get<{ Querystring: { id: string } }>('/purchase/agent/list/detail', request => ok(entryOf(request, request.query.id)))

  /** The shops of the directory all seem to sell the same figure. */
  server.get<{ Querystring: { url: string } }>('/purchase/agent/checkUrl', ({ query: { url } }) => {
    // The shop's address is cut at its `?`, so its own parameters don't hinder the prefix match.
    // The first fitting shop in directory order wins; with none, the answer still succeeds but
    // with blank product fields.
    const shop = agentDirectories.flatMap(({ storeOriginSiteInfos }) => storeOriginSiteInfos).find(site => url.startsWith(site.originSiteUrl.split('?')[0]))
    return ok(shop
      ? { url, originSite: shop.originSiteEnum, originSiteImage: shop.img, productName: '1/7スケール 完成品フィギュア', image: pictureUrl('figure', url.length) }
      : { url, originSite: 'NEWORIGINSITE', originSiteImage: '', productName: '', image: '' })
  })

  server.post<{ Body: AgentListEntry }>('/purchase/agent/list/save', (request) => {
    // Saved entries start at 8001 and then go one above the highest id, so lower ids already in
    // the list don't matter.
    const id = Math.max(8000, ...listOf(request).map(({ id }) => Number(id))) + 1
    // `id` and `convertPrice` follow the spread, so they replace whatever the body sent for them.
    listOf(request).unshift({ ...request.body, id, convertPrice: toYuan(request.body.price) })
    return ok(true)
  })

  server.post<{ Body: AgentListEntry }>('/purchase/agent/list/update', (request) => {
    const { id, ...changed } = request.body
    // The id is taken out of the changes, so an update can't renumber the entry.
    Object.assign(entryOf(request, String(id)), changed, { convertPrice: toYuan(changed.price) })
    return ok(true)
  })

  server.get<{ Querystring: { id: string, type: string } }>('/purchase/agent/list/addAndSubtract', (request) => {
    const entry = entryOf(request, request.query.id)
    // The count never falls below 1; taking one from 1 leaves 1, and removal has its own route.
    entry.number = Math.max(1, entry.number + (request.query.type === 'add' ? 1 : -1))
    return ok(true)
  })

  server.delete<{ Querystring: { ids?: string }, Body?: { ids: string } }>('/purchase/agent/list/delete', (request) => {
    // The id may come in the query or in the body, the query first. `entryOf` throws for an
    // unknown id, so `indexOf` below always finds the entry and `splice` can't cut off the last
    // one by mistake.
    const entry = entryOf(request, String(request.query.ids ?? request.body?.ids))
    listOf(request).splice(listOf(request).indexOf(entry), 1)
    return ok(true)
  })

  server.post<{ Body: PreOrderRequest<AgentOrderLine> }>('/purchase/agent/checkOrder', (request) => {
    const { orderDetails, originSite: site = '' } = request.body
    // `Number` makes sure the fees are added, not joined as text: '500' and '300' give 800.
    const sum = (field: 'freight' | 'linkedFee') => orderDetails.reduce((total, line) => total + Number(line[field]), 0)
    const lines = orderDetails.map(({ productName, image, externalProductUrl, suk, price, productNum, remarks, listId }) =>
      ({ title: productName, image, url: externalProductUrl, sku: suk, price, count: productNum, photo: {}, remark: remarks, listId }))
    // Fees are summed over all lines and held once for the purchase, while price and count stay
    // with each line.
    const purchase = { site, lines, freight: sum('freight'), linkedFee: sum('linkedFee') }
    return ok({ preOrderNo: world().preOrders.create(userOf(request, world()), purchase, { type: 'PurchaseAgent', kind: 'sgdg' }).preOrderNo })
  })
}
