/*
 * Follows the chain that starts when a product is tapped on a pay result page, through purchase,
 * confirmation and the next result. The chain lives in storage and can also travel in the address,
 * so the tests clear storage, move the faked clock and change the page below to see when it
 * survives, expires or begins.
 */
import { expect, it, vi } from 'vitest'
import { collectReports, reports, standOn } from './funnels/testing'
import {
  appendPayResultGoodsFunnelParams,
  clearPayResultGoodsFunnelContext,
  resolvePayResultGoodsFunnelForOrderConfirm,
  resolvePayResultGoodsFunnelFromDetail,
  startPayResultGoodsFunnel,
  syncPayResultGoodsFunnelFromOptions,
  trackPayResultGoodsFunnelStep,
} from './payResultGoodsFunnel'

collectReports()

it('a chain crosses the payment in the address, also when the storage has lost it', () => {
  // The id holds `?`, `=` and `&`, which would break an address if left unescaped, and is long
  // enough to be shortened: "https:" and 250 more characters remain, then an ellipsis.
  const { chainId } = startPayResultGoodsFunnel({ goodsId: `https://shop.example/?a=1&b=${'x'.repeat(300)}`, orderNo: 'old' })
  trackPayResultGoodsFunnelStep('detail_buy_now_click')
  const address = appendPayResultGoodsFunnelParams('/result?orderNo=new', resolvePayResultGoodsFunnelForOrderConfirm({}))
  // With the storage emptied, only the address can bring the chain back.
  clearPayResultGoodsFunnelContext()
  syncPayResultGoodsFunnelFromOptions(Object.fromEntries(new URLSearchParams(address.split('?')[1])), { orderNo: 'new' })
  // An empty order number must not replace the one just synced, so this step still reports "new".
  trackPayResultGoodsFunnelStep('pay_success', { orderNo: '' })
  const steps = reports().map(({ params }) => params)
  expect(steps.map(({ step, orderNo }) => `${step} ${orderNo}`)).toEqual(['pay_result_click_goods old', 'detail_buy_now_click old', 'pay_success new'])
  expect(steps[2]).toMatchObject({ chainId, goodsId: expect.stringMatching(/^https:.{250}…$/) })
})

it.each([
  ['detail_buy_now_click', 29, true],
  ['detail_buy_now_click', 31, false],
  ['detail_add_cart_click', 1, false],
] as const)('a confirmation after %s, %d minutes ago', (step, minutes, belongs) => {
  startPayResultGoodsFunnel({ goodsId: 'm1' })
  trackPayResultGoodsFunnelStep(step)
  // The faked clock moves along, so a buy-now step of 29 minutes ago still counts and one of 31
  // doesn't. Adding to the cart doesn't tie the confirmation to the chain even after one minute.
  vi.advanceTimersByTime(minutes * 60_000)
  expect(resolvePayResultGoodsFunnelForOrderConfirm({}) !== null).toBe(belongs)
})

it('a product begins a chain only above a result page', () => {
  clearPayResultGoodsFunnelContext()
  // Here the home page lies below, so the product has no result page to have come from.
  standOn('goods')
  expect(resolvePayResultGoodsFunnelFromDetail({}, { goodsId: 'm1' })).toBeNull()
  standOn('goods', {}, 'subPackages/pagesOther/payResult/index')
  expect(resolvePayResultGoodsFunnelFromDetail({}, { goodsId: 'm1' })).toMatchObject({ goodsId: 'm1', lastStep: 'pay_result_click_goods' })
})
