/*
 * Serves a user's orders: lists, details, tracking and the steps the user may take. orderOf finds
 * an order for the user of the request, and recordOf turns it into the client's record at the
 * world's present time. Steps check the order's state first and then change the stored order,
 * mostly through orders.move. The last endpoint is the exception, as it finds an order by its
 * snapshot key without asking who calls.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Order } from '../world/buying/orders'
import type { OrderQuery } from '@/api/orders'
import { OrderTab } from '@/domain/orders/orderButtons'
import { ParcelStatus } from '@/domain/orders/states'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { orderRecord, snapshotKey } from '../records/order'
import { carrier, traceOf, trackingLines } from '../records/tracking'
import { orderStates } from '../world/buying/orderStates'
import { grow, growthOfReceipt } from '../world/members'

interface ByNumber { Params: { orderNo: string } }
interface ById { Body: { id: string } }
type Query = Partial<Record<keyof OrderQuery, string>>

export const orders: Routes = (server, world) => {
  const recordOf = (order: Order) => orderRecord(order, world().clock.now())
  // Looks the order up together with the user, so the endpoints built on it work on the caller's
  // orders.
  const orderOf = (request: FastifyRequest, name: string) => world().orders.get(userOf(request, world()), name)

  // Most tabs follow from the order's state. The tab for photos to confirm doesn't, so
  // photoServices is asked about each order instead.
  function onTab(request: FastifyRequest, tab: number) {
    const { orders, photoServices } = world()
    return orders.of(userOf(request, world())).filter(order => tab === OrderTab.photosToConfirm ? photoServices.awaitsUser(order) : orderStates[order.state].tab === tab)
  }

  server.get<{ Querystring: Query }>('/order/list', (request) => {
    const { type, keyword = '', dateRange, packageStatus } = request.query
    // Dates are compared as text. Without a range, '' sorts before every date and '9' after any
    // year that begins with 2, so nothing is left out.
    const [from = '', to = '9'] = dateRange ? dateRange.split(',') : []
    // packageStatus counts only on tab 6. The date filter cuts createTime to its first ten
    // characters, so that orders of the last day are still included. An empty keyword is part of
    // every order id and so matches all orders.
    const found = onTab(request, Number(type))
      .filter(({ parcelStatus }) => type !== '6' || !packageStatus || parcelStatus === Number(packageStatus))
      .map(recordOf)
      .filter(({ createTime }) => from <= createTime.slice(0, 10) && createTime.slice(0, 10) <= to)
      .filter(({ orderId, orderInfoList }) =>
        [orderId, ...orderInfoList.flatMap(line => [line.externalProductId, line.warehousePackagesTransNo])].some(name => name?.includes(keyword)))
    // Paging comes last, since the filters on date and keyword need the finished records.
    return ok(pageOf(found, request.query))
  })

  server.get<ByNumber>('/order/detail/:orderNo', (request) => {
    const order = orderOf(request, request.params.orderNo)
    // A cancelled order can still be found, but its details are refused.
    if (order.state === 'cancelled')
      throw new Refusal(500, '订单已取消')
    return ok(recordOf(order))
  })

  server.post<ById>('/order/cancel', (request) => {
    // The state isn't checked here; the order goes to move as it is.
    world().orders.move(orderOf(request, request.body.id), 'cancelled')
    return ok(true)
  })

  server.post<ById>('/order/take', (request) => {
    const order = orderOf(request, request.body.id)
    // Either condition is enough: the order is shipped, or its parcel is already signed for. The
    // call is refused only if both fail.
    if (order.state !== 'shipped' && order.parcelStatus !== ParcelStatus.signedFor)
      throw new Refusal(500, '包裹尚未发出，无法确认收货')
    world().orders.move(order, 'received')
    // Growth comes after the move, so if move throws, the user gains nothing for the receipt.
    grow(order.user, '手动收货', growthOfReceipt, world().clock.now())
    return ok(true)
  })

  server.post<ById>('/order/del', (request) => {
    const order = orderOf(request, request.body.id)
    if (order.state !== 'completed')
      throw new Refusal(500, '订单尚未完成，无法删除')
    // The order is only marked, not taken out of the world, and only a completed one can get this
    // far.
    order.deleted = true
    return ok(true)
  })

  server.post<{ Body: { orderNo: string } }>('/user/urgeShip/apply', (request) => {
    // A reminder makes sense only while the order is 'bought'. Nothing is stored, so it can be
    // sent again.
    if (orderOf(request, request.body.orderNo).state !== 'bought')
      throw new Refusal(500, '当前订单无需提醒发货')
    return ok(true, '已提醒卖家尽快发货，请耐心等待')
  })

  server.get<ByNumber>('/order/trace/:orderNo', request => ok({ traceList: traceOf(orderOf(request, request.params.orderNo)), highlightFirst: true }))

  server.get<ByNumber>('/order/logistics/:orderNo', (request) => {
    const order = orderOf(request, request.params.orderNo)
    // Taken from the record instead of the order, so tracking shows the same carrier and number as
    // the order's details.
    const { deliveryName, deliveryType, deliveryId } = recordOf(order)
    return ok({ getLogisticsInfoVo: { origin: trackingLines(order, world().clock.now()) }, deliveryName, deliveryType, transNumber: deliveryId })
  })

  server.get<ByNumber>('/order/express/:orderNo', (request) => {
    const order = orderOf(request, request.params.orderNo)
    const info = order.lines.map(({ image, title, price, count }) => ({ productImg: image, productName: title, price, payNum: count }))
    // These are the lines the logistics endpoint sends as well, with the fields renamed for this
    // answer.
    const list = trackingLines(order, world().clock.now()).map(({ date, statusDescription }) => ({ status: statusDescription, time: date }))
    return ok({ order: { info, deliveryName: carrier, deliveryId: recordOf(order).deliveryId ?? '' }, express: { list } })
  })

  /** For anybody who has the link. */
  server.get<{ Querystring: { pwd: string, productId: string } }>('/order/info', ({ query }) => {
    const { users, orders } = world()
    // There is no user to start from, so the orders of all users are searched for the one whose
    // key equals pwd.
    const order = users.list.flatMap(user => orders.of(user)).find(order => snapshotKey(order) === query.pwd)
    if (!order)
      throw new Refusal(500, '没有此订单！')
    // Only the first line of the order is described, and the defaults fill in what an order may
    // not have yet, such as its payType.
    const { orderId, payPrice, convertPayPrice = 0, createTime, payType = '', linkedFee, orderInfoList: [line] } = recordOf(order)
    const { image, storeName, sku, originSiteType, externalProductId, externalProductUrl, productId, warehousePackagesTransNo } = line
    const goods = { image, productName: storeName, sku, originSite: order.site, originSiteType, externalProductId, externalProductUrl, productId }
    // A line without a source has no offer to take a brand from, so the category tree is left
    // undefined.
    const categoryTreeVo = order.lines[0].source && { name: '日本好物', child: [{ name: order.lines[0].source.offer.brand }] }
    return ok({ ...goods, orderNo: orderId, totalPrice: payPrice, convertPayPrice, createTime, payType, linkedFee, warehousePackagesTransNo, categoryTreeVo })
  })
}
