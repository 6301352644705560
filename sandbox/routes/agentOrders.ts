import type { Routes } from '.'
import type { OrderState } from '../world/buying/orderStates'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { orderRecord } from '../records/order'
import { toYuan } from '../world/money'

/** 0 being checked, 1 passed, 2 failed, 3 refunded; an order in any other state has passed. */
const auditStatuses: Partial<Record<OrderState, number>> = { unpaid: 0, buying: 0, purchaseFailed: 2, refunding: 3, refunded: 3 }

/** The orders of the purchasing agent, seen as the applications that its staff looks through. */
export const agentOrders: Routes = (server, world) => {
  server.get<{ Querystring: { proxyPurchaseNo: string } }>('/purchase/agent/auditOrderDeatil', (request) => {
    const order = world().orders.get(userOf(request, world()), request.query.proxyPurchaseNo)
    const { payTime, ...record } = orderRecord(order, world().clock.now())
    const auditStatus = auditStatuses[order.state] ?? 1
    const failure = auditStatus === 2 && { isShow: true, auditMessage: '商品价格有变动', auditInstructions: '请确认后再次提交' }
    return ok({ ...record, ...failure, proxyPurchaseNo: order.orderNo, purchaseAgentId: order.id, auditStatus })
  })

  server.get<{ Querystring: { id: string } }>('/purchase/agent/cancel', (request) => {
    const order = world().orders.get(userOf(request, world()), request.query.id)
    if (order.state !== 'buying')
      throw new Refusal(500, '该申请当前无法退款')
    world().orders.move(order, 'refunded')
    return ok(true)
  })

  server.get<{ Querystring: { orderNo: string } }>('/purchase/agent/anotherOrder', (request) => {
    const user = userOf(request, world())
    const { site, lines, price } = world().orders.get(user, request.query.orderNo)
    const list = user.agentList ??= []
    for (const line of lines) {
      const goods = { productName: line.title, image: line.image, externalProductUrl: line.url, originSite: site, originSiteImage: '', attrValue: line.sku }
      const money = { price: line.price, convertPrice: toYuan(line.price), payPostage: 0, linkedFee: price.linkedFee / lines.length }
      list.push({ ...goods, ...money, id: Math.max(0, ...list.map(({ id }) => Number(id))) + 1, number: line.count, remarks: line.remark ?? '', isNew: 0 })
    }
    return ok(true)
  })
}
