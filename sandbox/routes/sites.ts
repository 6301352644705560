import type { Routes } from '.'
import { ok } from '../envelope'

export const sites: Routes = (server, world) => {
  server.get('/index/siteList', () => ok(world().sites))
}
