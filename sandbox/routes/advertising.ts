/*
 * Serves the splash pictures, made absolute with the host of the request, and tells whether a
 * device id has a recorded advertising click, adding that click's fields if so.
 */
import type { Routes } from '.'
import type { DeviceIdentity } from '@/api/advertising'
import { ok } from '../envelope'

export const advertising: Routes = (server, world) => {
  server.get('/ad/splash/list', ({ protocol, host }) =>
    ok(world().splashes.map(splash => ({ ...splash, imageUrl: `${protocol}://${host}${splash.imageUrl}` }))))

  server.post<{ Body: DeviceIdentity }>('/ad/attribution/query', ({ body }) => {
    const click = world().advertising.clicks.get(body.deviceId)
    return ok({ matched: Boolean(click), ...click })
  })
}
