import type { Routes } from '.'
import type { NewFootprint } from '@/api/footprints'
import { callerOf } from '../caller'
import { ok } from '../envelope'

const isSame = (one: NewFootprint, other: NewFootprint) =>
  one.footprintId === other.footprintId && one.originSite === other.originSite && one.type === other.type

export const footprints: Routes = (server, world) => {
  server.post<{ Body: NewFootprint }>('/user/save/footprint', (request) => {
    const user = callerOf(request, world())
    if (user)
      user.footprints = [request.body, ...(user.footprints ?? []).filter(older => !isSame(older, request.body))]
    return ok(true)
  })
}
