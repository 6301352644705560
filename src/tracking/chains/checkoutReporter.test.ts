/*
 * Drives the checkout reporter and the goods page chain with a made-up funnel that knows only the
 * entry "gang". Its trackChain collects actions in tracked, and its checkout memory is the plain
 * object context. The tests compare both with what the pages handed in.
 */
import type { PointParams } from '../pointReport'
import type { CheckoutContext } from './checkoutReporter'
import { beforeEach, expect, it } from 'vitest'
import { buildCheckoutReporter } from './checkoutReporter'
import { registerCrossNodeChain } from './crossNodeChain'
import { trackProductAddCart, trackProductDetailView } from './engine'

let tracked: [string, PointParams][] = []
let context: CheckoutContext = {}
const trackChain = (action: string, params: PointParams) => tracked.push([action, params])
const getEntryAction = (entry: string, node: string) => entry === 'gang' ? `${node}Gang` : ''

const { trackOrderConfirmView, trackOrderSubmitClick, trackPaymentInitiate } = buildCheckoutReporter({
  getEntryAction,
  // Read at the time of the call, because beforeEach puts a new object into context after the
  // reporter was built.
  getCheckoutContext: () => context,
  updateCheckoutContext: fields => Object.assign(context, fields),
  trackChain,
})

beforeEach(() => {
  tracked = []
  context = { source_page: '首页金刚区', site_id: 'mercari', item_count: 3 }
})

it('the order confirmation is told with what the service left out', () => {
  // The zero count gives way to the remembered 3, and the text "100" counts as a number: 100 + 50
  // + 0 for the absent commission makes 150. The absent rate becomes 0.
  const orderInfoVo = { orderProNum: 0, consumptionTaxPrice: '100' as unknown as number, linkedFee: 50, payFee: 1200 }
  trackOrderConfirmView({ entry: 'gang', orderInfoVo })
  expect(tracked).toEqual([['confirmGang', expect.objectContaining({ 页面加载状态: 1, 来源页面: '首页金刚区', 站点ID: 'mercari', 商品数量: 3, 其他费用: 150, 汇率: 0, 最终支付金额: 1200 })]])
})

it.each([
  [0, '', false],
  [123, '123', true],
])('a payment with the coupon %j', (coupon_id, id, isUsed) => {
  trackPaymentInitiate({ entry: 'gang', order_id: 'N1', coupon_id, payment_method: 'yue' })
  expect(tracked).toEqual([['initiateGang', expect.objectContaining({ 业务订单号: 'N1', 最终使用的优惠券ID: id, 是否使用优惠券: isUsed })]])
  expect(context).toMatchObject({ source_page: '首页金刚区', order_id: 'N1', payment_method: 'yue', used_coupon_id: id, is_use_coupon: isUsed })
})

// Three ways to silence: no entry, an empty one, and one for which getEntryAction returns an empty
// action. The payment returns before it writes, so the context stays without an order.
it('a funnel that the user did not come by keeps silent', () => {
  trackOrderConfirmView({})
  trackOrderSubmitClick({ entry: '' })
  trackPaymentInitiate({ entry: 'elsewhere' })
  expect(tracked).toEqual([])
  expect(context).not.toHaveProperty('order_id')
})

it('a goods page is followed by the funnel whose entry its address names', () => {
  // The funnel asks for its context anew at each action, so changing this variable is enough to
  // bring the user in; nothing is registered again.
  let entry = ''
  const { isInChain } = registerCrossNodeChain({
    moduleId: 'home',
    getContextFromRoute: () => entry ? { entry, source_page: '首页金刚区' } : null,
    getEntryAction,
    track: trackChain,
  })
  expect([isInChain(), trackProductDetailView({ product_id: 7 })]).toEqual([false, 0])
  entry = 'gang'
  // The elements run from left to right, which fixes the order in tracked. Each 1 is the number of
  // funnels that answered.
  expect([isInChain(), trackProductDetailView({ product_id: 7, site_id: 'mercari' }), trackProductAddCart({ result: 'fail', fail_code: 500 })]).toEqual([true, 1, 1])
  expect(tracked).toEqual([
    ['detailViewGang', expect.objectContaining({ 商品ID: 7, 所属站点: 'mercari', 来源页面: '首页金刚区' })],
    ['addCartResultGang', expect.objectContaining({ 商品ID: '', 操作结果: 'fail', 失败错误码: 500 })],
  ])
})
