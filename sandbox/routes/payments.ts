/*
 * Starts payments for invoices that already have a number, reports whether they went through, and
 * shows the records behind the numbers. Several routes share one handler, because `invoiceOf`
 * finds the invoice by its number whatever was bought. `pay` starts an attempt, `query` and
 * `executePaypal` confirm it, and the detail routes reshape the common record from `recordOf` into
 * the fields their pages expect.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Card, PaypalReturn } from '@/api/pay'
import type { PayConfig, PayRequest, PaySwitches } from '@/domain/payment/payment'
import { randomUUID } from 'node:crypto'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { invoiceOf, startPayment } from '../paying'
import { invoiceRecord } from '../records/order'
import { payConfig, paySwitches } from '../records/payConfig'

interface ByNumber { Params: { orderNo: string } }

/** Paying what has a number, and asking how that went. Calls that also create what they pay for stand with their families. */
export const payments: Routes = (server, world) => {
  server.get('/order/get/pay/config', () => ok<PayConfig>(payConfig(world())))
  server.get('/pay/get/pay/type', () => ok<PaySwitches>(paySwitches(world())))
  // A user with no last way of paying gets null.
  server.get('/pay/type/last', request => ok(world().payments.lastPayType(userOf(request, world())) ?? null))

  const pay = (request: FastifyRequest<{ Body: PayRequest }>) =>
    ok(startPayment(request, world(), invoiceOf(request, world(), request.body.orderNo), request.body))
  server.post('/pay/payment', pay)
  server.post('/purchase/agent/payment', pay)
  server.post('/yahoo/auctions/payment', pay)

  /** Cards whose number ends in 0002 are refused. */
  server.post<{ Body: Card }>('/pay/getCardPayToken', (request) => {
    // Called for the login check alone; the user isn't needed further.
    userOf(request, world())
    if (request.body.card_number.endsWith('0002'))
      throw new Refusal(500, '该卡无法支付，请换一张卡或选择其他支付方式')
    // The token is random and tells nothing about the card, whose number is not stored here.
    const token = randomUUID()
    world().payments.cardTokens.add(token)
    return ok({ token })
  })

  // Asking for the result is also what calls `confirm`, so these GET routes can change an
  // invoice's state.
  const query = (request: FastifyRequest<{ Querystring: { orderNo: string } }>) =>
    ok(world().payments.confirm(invoiceOf(request, world(), request.query.orderNo)))
  server.get('/pay/queryPayResult', query)
  server.get('/pay/queryPayResult/v2', query)
  server.get('/pay/queryAliPayResult', query)
  server.get('/pay/queryQrCodePayResult', query)
  server.get('/pay/getJkoPayResult', query)
  // Runs the same query and translates its outcome into the words used for 3D card payments.
  server.get<{ Querystring: { orderNo: string } }>('/pay/getCardPay3DResult', request => ok({ mstatus: query(request).data ? 'success' : 'failure' }))
  server.get('/celebration/yearActive/payPrize', () => ok({ prize: { fragmentIden: 'B', score: 20 } }))

  function executePaypal(request: FastifyRequest<{ Body: PaypalReturn }>) {
    const invoice = invoiceOf(request, world(), request.body.orderId)
    // `confirm` runs only if the id sent by the client is that of the invoice's attempt. Otherwise
    // the invoice stays as it is, and the answer is false with a message, not a refusal.
    const isPaid = invoice.attempt?.outTradeNo === request.body.paymentId && world().payments.confirm(invoice)
    return ok(isPaid, isPaid ? 'ok' : 'PayPal未完成付款')
  }
  server.post('/pay/paypalExecute', executePaypal)
  server.post('/pay/paypalExecute/v2', executePaypal)
  server.post('/recharge/paypalExecute', executePaypal)

  const recordOf = (request: FastifyRequest<ByNumber>) => invoiceRecord(invoiceOf(request, world(), request.params.orderNo))

  server.get<ByNumber>('/purchase/agent/detail/:orderNo', request => ok(recordOf(request)))
  server.get<ByNumber>('/yahoo/auctions/detail/:orderNo', request => ok(recordOf(request)))

  /** Its `price` is that of the goods, whatever the seller was offered. */
  server.get<ByNumber>('/user/messageInfo/detail/:orderNo', (request) => {
    // Only the first line counts. If it has no source, `price` becomes undefined and still
    // replaces the record's own, so the answer carries no price.
    const [{ source }] = world().orders.get(userOf(request, world()), request.params.orderNo).lines
    return ok({ ...recordOf(request), price: source?.offer.price })
  })

  // The number is sent twice, since this page reads it under a name of its own.
  server.get<ByNumber>('/photo/samples/detail/:orderNo', request => ok({ ...recordOf(request), photoSamplesOrderNo: request.params.orderNo }))

  server.get<ByNumber>('/business/subscribe/detail/:orderNo', (request) => {
    // `orderNo` is taken out so that it appears only as `subscribeOrderNo`. The default applies
    // while the record has no way of paying yet.
    const { orderNo, payType = 'yue', ...record } = recordOf(request)
    return ok({ ...record, payType, subscribeOrderNo: orderNo })
  })

  server.get<ByNumber>('/recharge/detail/:orderNo', (request) => {
    // A recharge shows just these fields, with `payPrice` as its price.
    const { orderNo, payType = 'weixin', payPrice, paid, createTime } = recordOf(request)
    return ok({ orderNo, rechargeType: payType, price: payPrice, paid, createTime })
  })
}
