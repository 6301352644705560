/*
 * Checks the exits that follow a refused load, a failed creation, a cancelled authorization and a
 * payment, for six kinds of order. The kinds come from the real `orderKindOf`, so a change in how
 * a kind is told can break these tables as much as a change to the exits. The first table compares
 * just the two destinations; the others compare the whole exit, with its toast, waits and cause.
 */
import type { OrderKind } from './purchase'
import type { PayType } from '@/domain/payment/payment'
import type { PayOutcome } from '@/modules/payment/paymentManager'
import { expect, it } from 'vitest'
import { afterCancelledAuthorization, afterFailedCreation, afterPayment, afterRefusedLoad, AUCTION_WAIT_PAY_URL as auctions } from './exits'
import { orderKindOf } from './purchase'

const orders = '/pages/users/order_list/index'

/**
 * The numbers matter as much as the sites. `yahooBid` is an auction by its pre-order number,
 * `auction1`, while `yahooAtOnce` has a fixed price and so isn't a bid. `mercariBid` has an
 * ordinary pre-order number and becomes an auction through the order number `auctions1`.
 */
const kinds = {
  site: orderKindOf({ site: 'SURUGA', query: { preOrderNo: 'pre1' } }),
  agent: orderKindOf({ site: 'purchaseAgent', query: { preOrderNo: 'pre1' } }),
  message: orderKindOf({ site: 'mercari', query: { orderType: 'message' } }),
  yahooBid: orderKindOf({ site: 'YAHOO-AUCTIONS', query: { preOrderNo: 'auction1' } }),
  yahooAtOnce: orderKindOf({ site: 'YAHOO-AUCTIONS', query: { preOrderNo: 'pre1' }, info: { originSite: 'YAHOO-AUCTIONS', isAuctionFixedPrice: true } }),
  mercariBid: orderKindOf({ site: 'mercari', query: { preOrderNo: 'pre1' }, info: { originSite: 'MERCARI', mercariAuction: true }, orderNo: 'auctions1' }),
} satisfies Record<string, OrderKind>

type Kind = keyof typeof kinds

const inPlace = (path: string) => ({ type: 'closePageGo', path })

// `mercariBid` has two different ends: a refused load looks at the pre-order number, `pre1`, and
// leads to the orders, while a balance payment given up looks at the order and leads to the
// auctions.
it.each<[Kind, unknown, unknown]>([
  ['site', inPlace(orders), inPlace(`${orders}?status=0`)],
  ['agent', 'back', 'back'],
  ['message', inPlace(orders), 'back'],
  ['yahooBid', inPlace(auctions), auctions],
  ['yahooAtOnce', inPlace(orders), inPlace(`${orders}?status=0`)],
  ['mercariBid', inPlace(orders), auctions],
])('%s: a pre-order that is gone, and a balance payment that is given up', (kind, gone, givenUp) => {
  expect([afterRefusedLoad(kinds[kind], '').go, afterCancelledAuthorization(kinds[kind]).go]).toEqual([gone, givenUp])
})

// Yahoo is decided before the error code is looked at, so `AUCTIONS_PRICE_CHECK` changes nothing
// there, while for a Mercari auction it becomes a cause without a toast. Messages with a bar are
// split: the photo service shows the half behind it, and the refused points show a text of their
// own.
it.each<[Kind, string, string | undefined, object]>([
  ['site', '库存不足', undefined, { toast: '库存不足', wait: 2000, go: orders }],
  ['site', 'SERVER_PHOTO_ACTIVE_FAIL|活动已结束', undefined, { toast: '活动已结束', wait: 2000, go: 'back' }],
  ['agent', '不可', undefined, { toast: '不可', wait: 2000, go: 'back' }],
  ['yahooBid', '不可', 'AUCTIONS_PRICE_CHECK', { toast: '不可', go: auctions }],
  ['yahooAtOnce', '不可', undefined, { toast: '不可', go: orders }],
  ['mercariBid', '不可', 'AUCTIONS_PRICE_CHECK', { cause: 'price', go: 'back' }],
  ['mercariBid', 'PAYMENT_METHOD_NOT_SUPPORTED|积分', undefined, { cause: 'points', toast: '支付方式不支持' }],
  ['mercariBid', '不可', undefined, { toast: '不可', go: auctions }],
])('%s: no order because of %s (%s)', (kind, message, errorCode, exit) => {
  expect(afterFailedCreation(kinds[kind], { message, errorCode })).toEqual(exit)
})

// An agent's order would otherwise wait 2000 and go back. The unsent case has to be tested before
// the kind, or the user would lose the page.
it('an order that was never sent, for want of a network, can be tried again', () => {
  expect(afterFailedCreation(kinds.agent, { message: '网络异常', isUnsent: true })).toEqual({ toast: '网络异常' })
})

const result = (status = '') => inPlace(`/result?orderNo=1${status && `&status=${status}`}`)
const success = { toast: '支付成功', isSuccess: true, go: result('1') }

// The status in the address is 1 after a payment, 2 after a cancelled one, 4 for an unknown one
// and 10 for the agent's refused one. A `failed` alipay payment also gets 2, since the ways paid
// in apps share one exit.
it.each<[Kind, PayType, PayOutcome['status'], object]>([
  ['site', 'yue', 'paid', { ...success, wait: 2000 }],
  ['site', 'weixin', 'paid', success],
  ['site', 'weixin', 'cancelled', { alert: '支付失败', go: result('2') }],
  ['site', 'alipay', 'failed', { alert: '支付失败', go: result('2') }],
  ['site', 'paypal', 'failed', { toast: '原因' }],
  ['site', 'weixin', 'refused', { toast: '原因' }],
  ['site', 'weixin', 'unknown', { go: result('4') }],
  ['site', 'paypal', 'away', { wait: 1000 }],
  ['yahooBid', 'weixin', 'refused', { toast: '原因', wait: 2000, go: auctions }],
  ['agent', 'yue', 'paid', success],
  ['agent', 'weixin', 'cancelled', { toast: '原因', go: result('2') }],
  ['agent', 'yue', 'refused', { toast: '原因', go: result('10') }],
  ['agent', 'yue', 'unknown', { go: result('4') }],
])('%s by %s, %s', (kind, payType, status, exit) => {
  // `toEqual` passes over keys that are undefined, so the agent's paid exit matches `success`
  // although it carries `wait: undefined`.
  expect(afterPayment(kinds[kind], { payType, status, resultUrl: '/result?orderNo=1', message: '原因' })).toEqual(exit)
})
