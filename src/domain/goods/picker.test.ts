/*
 * Checks the small decisions behind the variant picker: the words about stock, the warning about a
 * seller without reviews, what a tap on a value does, and which choice a SKU's picture stands for.
 */
import type { ProductSeller } from '../product/product'
import type { SelectedSku } from './selection'
import type { Choice } from './skuKey'
import { expect, it } from 'vitest'
import { choiceOfSku, stockLine, tappedValue, theSellerHasNoComments } from './picker'
import { selectSku } from './selection'
import { buildSpecsList, skusOf } from './specs'
import { goodsOn } from './testing'

// The last element is `salesType`, 0 when left out. In the self-operated store a running promotion
// shows its own stock of 4 even for type 1, which otherwise shows none; a merely announced one
// still shows 8.
it.each<[string, Partial<SelectedSku>, string, number?]>([
  ['RAKUTEN', { stock: 6 }, 'repertory: 6'],
  ['RAKUTEN', { stock: 5 }, 'onlyExist: 5'],
  ['RAKUTEN', { stock: 0 }, 'stockout'],
  ['SURUGA', { stock: 2 }, 'repertory: 2'],
  ['PAYPAY', { stock: 1 }, ''],
  ['ZOZOTOWN', { stock: 99, stockText: '在庫あり' }, 'repertory: 在庫あり'],
  ['ZOZOTOWN', { stock: 99, stockText: '' }, ''],
  ['SELFSTORE', { stock: 8, activeStatus: 1, useStock: true, inActiveStock: 4 }, 'repertory: 8'],
  ['SELFSTORE', { stock: 8, activeStatus: 2, useStock: true, inActiveStock: 4 }, 'repertory: 4', 1],
  ['SELFSTORE', { stock: 8 }, '', 1],
])('on %s the stock of %j reads "%s"', (site, sku, line, salesType = 0) => {
  const goods = { ...goodsOn(site), selfStore: { salesType } }
  expect(stockLine(goods, { ...selectSku(goods, []), ...sku }, key => key.split('.')[1])).toBe(line)
})

// Empty ratings mean that the seller hasn't been looked up, so there is no warning. Counts that
// are all 0 mean that nobody has reviewed them.
it.each<[string, boolean, ProductSeller, boolean]>([
  ['MERCARI', false, { ratings: {} }, false],
  ['MERCARI', false, { ratings: { good: 0, normal: 0, bad: 0 } }, true],
  ['MERCARI', false, { ratings: { good: 0, bad: 1 } }, false],
  ['MERCARI', true, {}, false],
  ['PAYPAY', false, { rating: { total: 0 } }, true],
  ['PAYPAY', false, { rating: { total: 3 } }, false],
  ['RAKUMA', false, {}, false],
])('on %s (shop: %s) the seller %j is warned of: %s', (site, isMercariShops, seller, isWarned) =>
  expect(theSellerHasNoComments({ ...goodsOn(site), isMercariShops }, seller)).toBe(isWarned))

// Null clears the value and undefined changes nothing. A lone specification can't be cleared.
it.each<[Choice, string, string | null | undefined]>([
  [['S', 'red'], 'M', 'M'],
  [['S', 'red'], 'L', undefined],
  [['S', 'red'], 'S', null],
  [['L', 'red'], 'L', null],
  [['S'], 'S', undefined],
])('with %j chosen and L sold out, a tap on %s chooses %s', (choice, value, chosen) =>
  expect(tappedValue(choice, [['S', 'M'], ['red']], 0, value)).toBe(chosen))

// "2____5L" is how a key spells "2.5L", and Rakuma's key also holds the names. The unknown "XL"
// falls back to the first value, "S", while "blue" is still found.
it.each([
  ['RAKUTEN', '2____5L,blue', ['2.5L', 'blue']],
  ['RAKUMA', 'size,2.5L,colour,blue', ['2.5L', 'blue']],
  ['RAKUTEN', 'XL,blue', ['S', 'blue']],
])('on %s the picture of %s chooses %j', (site, key, choice) => {
  const specs = buildSpecsList([{ attrName: 'size', attrValues: 'S,2.5L' }, { attrName: 'colour', attrValues: 'red,blue' }])
  expect(choiceOfSku({ ...goodsOn(site), specs }, skusOf({ [key]: {} }, site)[0])).toEqual(choice)
})
