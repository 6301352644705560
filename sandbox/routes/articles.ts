import type { Routes } from '.'
import { ok } from '../envelope'
import { pageOf } from '../page'

export const articles: Routes = (server, world) => {
  server.get<{ Querystring: { page?: string, limit?: string } }>('/recommendArticle', request => ok(pageOf(world().articles, request.query)))
}
