/*
 * Examples fix which texts the older pages open as a product of Mercari.
 */
import { expect, it } from 'vitest'
import { extractOlderMercariId } from './goodsIds'

// An id has 7 to 15 digits after its "m"; a shop product's has 20 to 22 letters or digits, even
// with no digit among them.
it.each([
  ['m12345678', 'm12345678'],
  ['m123456', undefined],
  ['m1234567890123456', undefined],
  ['a'.repeat(21), 'a'.repeat(21)],
  ['a'.repeat(19), undefined],
  ['a'.repeat(23), undefined],
  ['https://any.example/item/m987654321?from=/a/b', 'm987654321'],
  ['https://mercari.example/jp/items/m987654321/', 'm987654321'],
])('the older pages read %s as the product %s of Mercari', (keyword, id) => {
  expect(extractOlderMercariId(keyword)).toBe(id)
})
