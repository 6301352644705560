/*
 * Checks the rules that both checkouts share: which coupons can be chosen, the scene of a pay
 * call, the request that turns a pre-order into an order, and the amounts read back from an order.
 * The functions work on plain objects, so the fixtures hold just the fields that a case needs.
 */
import type { PreOrderInfo } from './preOrder'
import { expect, it } from 'vitest'
import { amountsOfOrder, couponsFor, orderRequestOf, sceneOf } from './checkout'

it.each([
  [undefined, [1, 2, 3], [4]],
  ['yue', [1, 3], [2, 4]],
] as const)('where %s alone pays, the coupons %j can be chosen and %j can\'t', (payType, usable, useless) => {
  // Ids follow the place in the list, from 1 to 4, so the table can name coupons by number.
  const [any, weixin, yue, other] = ['all', 'weixin', 'yue', ''].map((payType, place) => ({ id: place + 1, name: '', deductionType: 2, payType }))
  // The null must be dropped before a pay type is read from it. With "yue", coupon 2 moves ahead
  // of 4, which was useless already.
  const { useList, useLessList } = couponsFor({ useList: [any, null!, weixin, yue], useLessList: [other] }, payType)
  expect([useList, useLessList].map(list => list.map(({ id }) => id))).toEqual([usable, useless])
})

it('the scene goes by what is bought', () => {
  expect([sceneOf('normal'), sceneOf('video')]).toEqual([0, 1177])
})

it('an order tells its split and the remarks to Korean sellers only where there are such', () => {
  const line = (originSite: string, productId: string) => ({ originSite, photoSamplesServiceType: 3, isUnpack: true, goodsInfoBase: { productItem: { productId } } })
  const info = { orderDetailList: [line('BUNJANG', 'a'), line('BUNJANG', 'b')] } as PreOrderInfo
  const wishes = { addressId: 1, couponId: 0, useIntegral: false, payType: 'yue' as const, payChannel: 'yue', purchaseType: '1' }
  // Without a saved photo choice, the first line's service type and unpacking apply.
  const plain = orderRequestOf({ preOrderNo: 'pre1', info }, { ...wishes, remarks: {} })
  expect(plain).toMatchObject({ serviceType: 3, isUnpack: true, mark: '', storeId: 0, shippingType: 1 })
  expect(plain).not.toHaveProperty('purchaseType')
  // A saved choice replaces the line's as a whole, so its null stays null and doesn't fall back to
  // true.
  const photo = { photoSamplesServiceType: -1, isUnpack: null }
  // Remarks go by the place of the line: the one at 1 belongs to "b". Once one is filled in, "a"
  // is sent too, with an empty remark.
  expect(orderRequestOf({ preOrderNo: 'pre1', info, supportPartialSplit: true }, { ...wishes, photo, remarks: { 1: '请包好' } })).toMatchObject({
    serviceType: -1,
    isUnpack: null,
    purchaseType: '1',
    productPurchaseRemark: [{ externalProductId: 'a', productRemark: '' }, { externalProductId: 'b', productRemark: '请包好' }],
  })
})

// `payPrice` goes before `price`, a 0 is kept, and an amount that can't be parsed leaves no key.
it.each([
  [{ payPrice: '12,000.00', deductionPrice: 0, couponPrice: undefined }, { payFee: 12_000, deductionPrice: 0 }],
  [{ price: 8000, payPrice: 6000 }, { payFee: 6000 }],
  [{ price: 500 }, { payFee: 500 }],
  [{ payPrice: undefined }, {}],
])('the order %j costs %j', (order, amounts) => expect(amountsOfOrder(order)).toEqual(amounts))
