/*
 * Takes an order from 'purchaseFailed' through 'refunding' to 'refunded', after which its owner
 * may delete it. The first routes only supply the form with reasons and amounts; the request
 * itself changes the order and sets a timer on the world's clock. Orders are looked up by user and
 * number together.
 */
import type { Routes } from '.'
import type { RefundRequest } from '@/api/orders'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { orderRecord } from '../records/order'
import { day } from '../world/time'

/** The staff grants every refund, a day after it was asked for. */
export const refunds: Routes = (server, world) => {
  server.get('/order/refund/reason', () => ok(['商品已售出，购买失败', '卖家取消了交易', '下错单了', '不想要了', '其他原因']))

  server.get<{ Params: { orderNo: string } }>('/order/apply/refund/:orderNo', (request) => {
    const { orders, clock } = world()
    const { orderInfoList, payPrice, convertPayPrice, payType = '', useIntegral } = orderRecord(orders.get(userOf(request, world()), request.params.orderNo), clock.now())
    // Counts pieces, not lines: quantities of 2 and 1 give 3.
    const totalNum = orderInfoList.reduce((total, { cartNum }) => total + cartNum, 0)
    // The remaining amounts equal what was paid, since refunds here cover the whole order.
    const remaining = { remainingAmountJpy: payPrice, remainingAmount: convertPayPrice, remainingIntegral: useIntegral }
    // An order without a payType has '' here and so is told in JPY.
    return ok({ orderInfoList, totalNum, payPrice, convertPayPrice, payType, ...remaining, currency: ['alipay', 'weixin'].includes(payType) ? 'CNY' : 'JPY' })
  })

  server.post<{ Body: RefundRequest }>('/order/refund', (request) => {
    const { orders, clock } = world()
    const order = orders.get(userOf(request, world()), request.body.uni)
    if (order.state !== 'purchaseFailed')
      throw new Refusal(500, '该订单当前无法申请退款')
    order.refund = { reason: request.body.text, note: request.body.refund_reason_wap_explain }
    orders.move(order, 'refunding')
    // The state is looked at again when the timer fires, so an order that has left 'refunding' by
    // then is not moved.
    clock.after(day, () => order.state === 'refunding' && orders.move(order, 'refunded'))
    return ok(true)
  })

  server.post<{ Querystring: { id: string } }>('/order/refund/del', (request) => {
    const order = world().orders.get(userOf(request, world()), request.query.id)
    if (order.state !== 'refunded')
      throw new Refusal(500, '退款尚未完成，无法删除')
    // Only a flag is set; the order is not taken out of the world's orders here.
    order.deleted = true
    return ok(true)
  })
}
