import type { Routes } from '.'
import { ok } from '../envelope'

export const advertising: Routes = (server, world) => {
  server.get('/ad/splash/list', ({ protocol, host }) =>
    ok(world().splashes.map(splash => ({ ...splash, imageUrl: `${protocol}://${host}${splash.imageUrl}` }))))
}
