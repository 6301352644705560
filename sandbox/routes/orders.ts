import type { Routes } from '.'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { orderRecord } from '../records/order'

export const orders: Routes = (server, world) => {
  server.get<{ Params: { orderNo: string } }>('/order/detail/:orderNo', (request) => {
    const { orders, clock } = world()
    return ok(orderRecord(orders.get(userOf(request, world()), request.params.orderNo), clock.now()))
  })
}
