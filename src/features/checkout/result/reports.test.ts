/*
 * Runs the payment result manager with a stubbed order record and checks which events
 * `useResultReports` sends. `visit` plays one opening of the page: it hooks up the reports before
 * `run()`, then waits a tick because the watcher fires after the state has changed. Its result
 * maps event names to their parameters, so the tests compare names as well as values.
 */
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayResultQuery } from '@/domain/payment/resultAddress'
import { expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import { reportPay } from '@/tracking/advertising/conversions'
import { collectReports, reports } from '@/tracking/funnels/testing'
import { cacheSubscribeResultContext } from '@/tracking/purchase/subscribeResult'
import { createPaymentResultManager } from './manager'
import { useResultReports } from './reports'

vi.mock('@/tracking/advertising/conversions', () => ({ reportPay: vi.fn() }))
collectReports()

/** What a visit of the result page reports, by name; the conversion stands among them. */
async function visit(query: PayResultQuery, order: PaidOrder) {
  const told: Record<string, unknown> = {}
  // The assignment records the payment, and Boolean turns it into the true that the mock resolves
  // to.
  vi.mocked(reportPay).mockImplementation(async payment => Boolean(told.conversion = payment))
  const result = createPaymentResultManager(query, { fetchOrderDetail: async () => order, verifyPayment: vi.fn(), sleep: () => new Promise(() => {}) })
  useResultReports(result, query)
  await result.run()
  await nextTick()
  // The conversion comes first and the events follow in the order sent; `Object.keys` below relies
  // on that. Of two events with one name the later would win.
  return { ...told, ...Object.fromEntries(reports().map(({ name, params }) => [name, params])) }
}

it.each<[PayResultQuery, PaidOrder, string[], object]>([
  [{}, { paid: true, payType: 'weixin' }, ['conversion', 'user_pay'], { result: 'success', fail_code: '' }],
  [{}, { paid: true, payType: 'yue' }, ['conversion'], { result: 'success', pay_method: 'yue' }],
  [{ status: '2' }, { payType: 'weixin' }, [], { result: 'fail', fail_code: 'cancelled' }],
  [{}, { paid: true, orderNo: 'RECHARGE1' }, [], { result: 'success' }],
  [{ topUp: '1' }, { paid: true }, [], { result: 'success' }],
])('%o with the record %o reports %o', async (query, order, others, view) => {
  const { pay_result_page_view, ...rest } = await visit({ orderNo: 'o1', ...query }, { payPrice: '1,200', ...order })
  expect(pay_result_page_view).toMatchObject({ order_id: 'o1', pay_amount: 1200, ...view })
  expect(Object.keys(rest)).toEqual(others)
})

// What was cached for s1 wins over the categories of the record. A second visit to s1 stays
// silent, while s2 has nothing cached and falls back to the record's categories and a 订阅时长 of 0.
it('a subscription reports each result once, with what was kept for this very order', async () => {
  const resultOf = async (orderNo: string) =>
    (await visit({ orderNo, orderType: 'subscribe' }, { subscribeOrderNo: orderNo, paid: true, firstCateName: '手办', secondCateName: '景品' })).subscribe_purchase_result
  cacheSubscribeResultContext('s1', { 订阅分类: '卡牌', 订阅时长: 30 })
  expect(await resultOf('s1')).toMatchObject({ 订阅分类: '卡牌', 订阅时长: 30, 结果: 'success' })
  expect(await resultOf('s1')).toBeUndefined()
  expect(await resultOf('s2')).toMatchObject({ 订阅分类: '手办/景品', 订阅时长: 0 })
})

it('an outcome that the page hears again is reported once, and the money that comes in after it too', async () => {
  const order = { paid: false, payType: 'yue' }
  const result = createPaymentResultManager({ orderNo: 'o1' }, { fetchOrderDetail: async () => order, verifyPayment: vi.fn(), sleep: () => new Promise(() => {}) })
  useResultReports(result, {})
  // The loop head writes each value into `order.paid`, and `fetchOrderDetail` hands out that same
  // object.
  for (order.paid of [false, false, true]) {
    await result.run()
    await nextTick()
  }
  expect(reports().filter(({ name }) => name === 'pay_result_page_view').map(({ params }) => params.result)).toEqual(['fail', 'success'])
})
