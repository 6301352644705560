/*
 * Checks which id stands for a variant on several sites, and what the reports on a cart call
 * contain. The first test calls the id lookup directly. The second spies on the event channel, so
 * it fixes the order of the events as well as their content.
 */
import type { TrackedRequest } from './goodsPurchaseTrack'
import { expect, it, vi } from 'vitest'
import { RequestError } from '@/request/error'
import { pointReport } from '../pointReport'
import { getTrackSkuId, reportAddToCartFail, reportAddToCartSuccess } from './goodsPurchaseTrack'

const sku = { barCode: 'bar', unique: 7, id: 9 }

// A bar code that was sent is passed over for mercari, whose candidates hold none, so the `unique`
// 7 of the sku is reported.
it.each<[string, TrackedRequest, string]>([
  ['ZOZOTOWN', { gdid: 'g', barCode: 'sent' }, 'g'],
  ['ZOZOTOWN', {}, 'bar'],
  ['SELFSTORE', {}, '9'],
  ['RAKUTEN', { productAttrUnique: 3 }, 'bar'],
  ['mercari', { orderDetails: [{ attrValueId: 5 }] }, '5'],
  ['mercari', { barCode: 'sent' }, '7'],
])('on %s, with %j sent, the variant is reported as %s', (site, request, skuId) => {
  expect(getTrackSkuId({ goodsId: 'a', site, sku }, request)).toBe(skuId)
})

it('only what got into the cart counts for the block that led to it', () => {
  const event = vi.spyOn(pointReport, 'event').mockImplementation(() => {})
  const goods = { goodsId: 'm1', site: 'mercari', fromChain: 'home' }
  // A `cartNum` of 0 is given but not positive, so the count becomes 1 and `number` 3 is never
  // asked.
  reportAddToCartFail(goods, { cartNum: 0, number: 3 }, new RequestError('refused', '库存不足', { code: 500, message: '库存不足', data: null }))
  reportAddToCartSuccess(goods, { cartNum: 2 })
  expect(event.mock.calls).toMatchObject([
    ['product_detail_add_cart_result', { 操作结果: 'fail', 失败错误码: 500, 失败原因: '库存不足', 加购商品件数: 1 }],
    ['product_detail_add_cart_result', { 操作结果: 'success', 加购商品件数: 2 }],
    ['addToCart_chain_home', { goodsId: 'm1', skuId: '0' }],
  ])
})
