/*
 * Checks the two log entries built for a payment, and that an unknown entry yields no context. The
 * facts are turned from their key and value pairs back into an object for comparison.
 */
import { expect, it, vi } from 'vitest'
import { buildPaymentStatContext } from './paymentStatContext'

vi.mock('@/platform/systemInfo', () => ({ getSysInfo: () => ({}) }))

it.each([
  ['cart_add_more,cart_base', /^gs_chain@@payment_result@@支付结果@@10@@/, '购物车'],
  ['category_help', /^gs_chain@@payment_result@@支付结果@@7@@帮你买/, '帮你买'],
])('a payment that %s led to is the last step of that funnel', (gsChain, step, source) => {
  const [first, second] = buildPaymentStatContext({ gsChain, orderNo: 'order1', coupon_id: 0, orderInfoVo: { couponFee: 0 } })!.log
  expect([first.eventResult, second.eventResult]).toEqual([expect.stringMatching(step), 'payment_result'])
  // A `coupon_id` of 0 means no coupon and becomes empty, whereas a `couponFee` of 0 is a real
  // amount and stays '0'.
  expect(Object.fromEntries(first.d.ex.map(({ k, v }) => [k, v])))
    .toMatchObject({ 业务订单号: 'order1', 来源页面: source, 最终使用的优惠券ID: '', 是否使用优惠券: 'false', 优惠券优惠金额: '0', 积分抵扣金额: '' })
})

it('a payment that no funnel led to has no context', () => {
  expect(buildPaymentStatContext({ gsChain: 'elsewhere' })).toBeUndefined()
})
