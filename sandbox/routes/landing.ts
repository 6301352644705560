import type { Routes } from '.'
import { ok } from '../envelope'

/** The page that presents the client for download. */
export const landing: Routes = (server) => {
  server.get('/getLandPageId', () => ok(1))
}
