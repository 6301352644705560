import type { WatchedProduct } from './priceWish'
import { expect, it } from 'vitest'
import { priceDigits, refusalOf } from './priceWish'

const product: WatchedProduct = { mid: 'm1', lastPrice: 1000, convertPrice: 50, productImg: '', productName: '' }

it.each<[Partial<WatchedProduct>, string, string | undefined]>([
  [{}, '999', undefined],
  [{}, '1,000', 'subscribe.priceErrorTips'],
  [{}, '00', 'subscribe.enterPrice'],
  [{ stock: 0 }, '999', 'subscribe.sellOutTips'],
  [{ auction: { status: 'ACTIVE' } }, '', 'mercariAuction.priceReductionTip'],
  [{ auction: { status: 'SCHEDULED' } }, '-0999', undefined],
])('%o for "%s" is refused with %s', (fields, typed, refusal) => {
  expect(refusalOf({ ...product, ...fields }, priceDigits(typed))).toBe(refusal)
})
