import type { Routes } from '.'
import { userOf } from '../caller'
import { ok } from '../envelope'

export const cart: Routes = (server, world) => {
  server.get('/cart/count/v2', request => ok({ count: world().carts.of(userOf(request, world())).length }))
}
