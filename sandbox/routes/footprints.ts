/*
 * Records what a user has looked at, and lists or removes those visits. The world's footprints
 * hold the data, and callerOf lets the first two endpoints work without a user, while removal
 * needs one.
 */
import type { Routes } from '.'
import type { NewFootprint } from '@/api/footprints'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'

export const footprints: Routes = (server, world) => {
  server.post<{ Body: NewFootprint }>('/user/save/footprint', (request) => {
    const { type, originSite, footprintId } = request.body
    // Only type 0 is looked up among the products; other types are stored without a lookup.
    if (Number(type) === 0 && !world().products.find(originSite, String(footprintId)))
      throw new Refusal(500, '商品不存在或已下架')
    // A request without a user is still answered with true, but nothing is stored.
    const user = callerOf(request, world())
    if (user)
      world().footprints.add(user, request.body)
    return ok(true)
  })

  server.get<{ Querystring: { type: string, footprintId?: string, page?: string, limit?: string } }>('/user/get/footprint', (request) => {
    const { type, footprintId } = request.query
    const visits = world().footprints.of(callerOf(request, world()))
    // Without a footprintId, the type alone decides. Filtering comes before paging, so pages hold
    // matching visits only.
    return ok(pageOf(visits.filter(visit => visit.type === type && (!footprintId || visit.footprintId === footprintId)), request.query))
  })

  server.delete<{ Params: { ids: string } }>('/user/delete/footprint/:ids', (request) => {
    world().footprints.remove(userOf(request, world()), request.params.ids.split(',').map(Number))
    return ok(true)
  })
}
