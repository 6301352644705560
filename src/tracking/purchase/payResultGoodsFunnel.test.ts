/*
 * Checks that a chain survives a purchase through addresses alone, that a leftover chain doesn't
 * attach itself to an unrelated order, and where a product may begin one. Real addresses are built
 * and parsed again between the steps, and the collected reports show what was sent.
 */
import { expect, it } from 'vitest'
import { collectReports, reports, standOn } from '../funnels/testing'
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

const queryOf = (address: string) => Object.fromEntries(new URLSearchParams(address.split('?')[1]))

it('a chain crosses the purchase in the addresses of its pages, also when the storage has lost it', () => {
  // This id has 328 letters, above the limit of 256. What is kept is 256 letters and an ellipsis,
  // which the pattern below spells as 6 + 250 + 1.
  const { chainId } = startPayResultGoodsFunnel({ goodsId: `https://shop.example/?a=1&b=${'x'.repeat(300)}`, orderNo: 'old' })
  const confirmation = appendPayResultGoodsFunnelParams('/confirm', trackPayResultGoodsFunnelStep('detail_buy_now_click'))
  clearPayResultGoodsFunnelContext()
  // The old `orderNo` is not among the address parameters, so it ends here and the next line
  // supplies 'new'.
  const result = appendPayResultGoodsFunnelParams('/result?orderNo=new', resolvePayResultGoodsFunnelForOrderConfirm(queryOf(confirmation)))
  syncPayResultGoodsFunnelFromOptions(queryOf(result), { orderNo: 'new' })
  // An empty field must not wipe the order number that is stored.
  trackPayResultGoodsFunnelStep('pay_success', { orderNo: '' })
  const steps = reports().map(({ params }) => params)
  expect(steps.map(({ step, orderNo }) => `${step} ${orderNo}`)).toEqual(['pay_result_click_goods old', 'detail_buy_now_click old', 'pay_success new'])
  expect(steps[2]).toMatchObject({ chainId, goodsId: expect.stringMatching(/^https:.{250}…$/) })
})

// Storage still holds the chain here; the empty query decides.
it('a chain that was begun says nothing of an order whose address doesn\'t name it', () => {
  startPayResultGoodsFunnel({ goodsId: 'm1' })
  trackPayResultGoodsFunnelStep('detail_buy_now_click')
  expect(appendPayResultGoodsFunnelParams('/result', resolvePayResultGoodsFunnelForOrderConfirm({}))).toBe('/result')
})

it('a product begins a chain only above a result page', () => {
  clearPayResultGoodsFunnelContext()
  standOn('goods')
  expect(resolvePayResultGoodsFunnelFromDetail({}, { goodsId: 'm1' })).toBeNull()
  // The third argument is the route beneath the product's page.
  standOn('goods', {}, 'subPackages/pagesOther/payResult/index')
  expect(resolvePayResultGoodsFunnelFromDetail({}, { goodsId: 'm1' })).toMatchObject({ goodsId: 'm1', lastStep: 'pay_result_click_goods' })
})
