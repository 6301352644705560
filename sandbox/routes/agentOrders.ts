/*
 * Shows purchasing agent orders as applications with an audit result, and lets the user search,
 * open, cancel or repeat them. The orders themselves stay in `world()`; `auditStatusOf` derives
 * the status used by both search and detail. Repeating an order copies its lines back into the
 * user's `agentList` and leaves the order as it was.
 */
import type { Routes } from '.'
import type { Order } from '../world/buying/orders'
import type { AgentOrder } from '@/api/purchasingAgent'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { orderRecord } from '../records/order'
import { auditStatusOf } from '../world/buying/applications'
import { toYuan } from '../world/money'
import { chinaTime } from '../world/time'

function applicationRecord({ id, orderNo, site, lines, price, invoice }: Order): AgentOrder {
  // Only the first line's audit decides `isShow` for the whole application, though each line below
  // also reports its own.
  const { audit } = lines[0]
  // Line ids come from order id and position: order 12 gives 1200, 1201 and so on, which stay
  // distinct up to 100 lines. The order holds freight and linked fee only as totals, so each line
  // shows an equal share: 900 over 3 lines is 300 each.
  return {
    purchaseAgentId: id,
    proxyPurchaseNo: orderNo,
    originSite: site,
    createTime: chinaTime(invoice.created),
    payPrice: price.payFee,
    convertPayPrice: price.convertPayFee,
    createType: 0,
    isShow: (audit?.price ?? audit?.postage) !== undefined,
    purchaseAgentDataList: lines.map((line, place) => ({
      id: id * 100 + place,
      originSite: site,
      externalProductUrl: line.url,
      image: line.image,
      productName: line.title,
      suk: line.sku,
      number: line.count,
      price: line.price,
      convertPrice: toYuan(line.price),
      freight: price.freightFee / lines.length,
      linkedFee: price.linkedFee / lines.length,
      remarks: line.remark ?? '',
      auditMessage: line.audit?.message,
      updatePrice: line.audit?.price,
      updatePayPostage: line.audit?.postage,
    })),
  }
}

/** The orders of the purchasing agent, seen as the applications that its staff looks through. */
export const agentOrders: Routes = (server, world) => {
  server.get<{ Querystring: { page: string, limit: string, type: string } }>('/purchase/agent/purchaseAgentSearch', (request) => {
    // The type arrives as text and must become a number, since the comparison is strict.
    const found = world().applications.of(userOf(request, world())).filter(order => auditStatusOf(order) === Number(request.query.type))
    return ok(pageOf(found.map(applicationRecord), request.query))
  })

  server.get<{ Querystring: { proxyPurchaseNo: string } }>('/purchase/agent/auditOrderDeatil', (request) => {
    const order = world().orders.get(userOf(request, world()), request.query.proxyPurchaseNo)
    // `payTime` is taken out so that the record sent below doesn't carry it.
    const { payTime, ...record } = orderRecord(order, world().clock.now())
    const auditStatus = auditStatusOf(order)
    // For any status but 2 this is `false`, and spreading `false` adds no fields. A failed audit
    // without a message gets the general one about a changed price.
    const failure = auditStatus === 2 && { isShow: true, auditMessage: order.lines[0].audit?.message ?? '商品价格有变动', auditInstructions: '请确认后再次提交' }
    return ok({ ...record, ...failure, proxyPurchaseNo: order.orderNo, purchaseAgentId: order.id, auditStatus })
  })

  server.get<{ Querystring: { id: string } }>('/purchase/agent/cancel', (request) => {
    const order = world().orders.get(userOf(request, world()), request.query.id)
    // Only an order still in `buying` can be cancelled here, and it goes straight to `refunded`
    // without passing through `refunding`.
    if (order.state !== 'buying')
      throw new Refusal(500, '该申请当前无法退款')
    world().orders.move(order, 'refunded')
    return ok(true)
  })

  server.get<{ Querystring: { orderNo: string } }>('/purchase/agent/anotherOrder', (request) => {
    const user = userOf(request, world())
    const { site, lines, price } = world().orders.get(user, request.query.orderNo)
    // A user who never saved an agent item has no list yet, so it is created on the record before
    // the lines are added.
    const list = user.agentList ??= []
    for (const line of lines) {
      const goods = { productName: line.title, image: line.image, externalProductUrl: line.url, originSite: site, originSiteImage: '', attrValue: line.sku }
      // The yuan price is worked out again from the yen price, and the linked fee is split evenly,
      // as in `applicationRecord`.
      const money = { price: line.price, convertPrice: toYuan(line.price), payPostage: 0, linkedFee: price.linkedFee / lines.length }
      // The id is computed inside the loop because each push raises the maximum: after 8001, two
      // lines become 8002 and 8003.
      list.push({ ...goods, ...money, id: Math.max(0, ...list.map(({ id }) => Number(id))) + 1, number: line.count, remarks: line.remark ?? '', isNew: 0 })
    }
    return ok(true)
  })
}
