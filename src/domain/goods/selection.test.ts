/*
 * Follows a purchase from the keys of the variants to the button: a key is matched with a choice,
 * a first choice is made, the open values are worked out, and the chosen SKU decides price, stock
 * and whether it can be bought. Most cases build their goods with `goodsOn` from a partial record,
 * so they also cover how that record is read.
 */
import type { ProductDetail } from '../product/product'
import type { SiteCode } from '../sites/site'
import type { Choice } from './skuKey'
import { expect, it } from 'vitest'
import { buttonTypeOf, defaultChoice, reselect, selectableValues, selectSku } from './selection'
import { matchSkuBySelectedArr, splitSkuSegments } from './skuKey'
import { goodsOn } from './testing'

// In Rakuten's keys "____" stands for a dot, and a full-width comma separates only when a space
// follows it. A null in the choice accepts any value, but its place must exist in the key. A key
// may hold more than the choice. Rakuma's keys mix names with values, so there a value may stand
// anywhere; elsewhere its place counts.
it.each<[SiteCode, string, Choice, boolean]>([
  ['RAKUTEN', 'Red____1,XL', ['Red.1', 'XL'], true],
  ['SURUGA', 'Red____1', ['Red.1'], false],
  ['RAKUTEN', 'Ｓ， Blue', ['Ｓ', 'Blue'], true],
  ['RAKUTEN', 'Ｓ，Blue', ['Ｓ，Blue'], true],
  ['MERCARI', 'S,Blue,Wool', ['S'], true],
  ['MERCARI', 'S,Blue', [null, 'Blue'], true],
  ['MERCARI', 'S', ['S', null], false],
  ['RAKUMA', 'color,Red,size,M', ['Red', 'M'], true],
  ['RAKUMA', 'Outer,Wool,Red', ['Red'], true],
  ['RAKUMA', 'color,Red,size,M', ['Red', 'L'], false],
  ['PAYPAY', 'color,Red', ['Red'], false],
])('on %s the key %s is one of %j: %s', (site, key, choice, matches) =>
  expect(matchSkuBySelectedArr(choice, splitSkuSegments(key, site), site)).toBe(matches))

/**
 * Size S is out of stock in both colours, told once as a number and once as text. Of the two
 * variants in stock only the red one has its own price and bar code, so the blue one must take the
 * product's.
 */
const shirt: Partial<ProductDetail> = {
  productInfo: { price: 1000, externalProductId: 'shirt' },
  productAttr: [{ attrName: 'サイズ', attrValues: 'S, 2.5L' }, { attrName: '色', attrValues: '赤,青' }],
  productValue: { 'S,赤': { stock: 0 }, 'S,青': { stock: '0' }, '2____5L,赤': { stock: '3', price: 1200, barCode: 'red' }, '2____5L,青': { stock: 1 } },
}

it('at first what the record names is chosen, else the first in stock', () => {
  expect(defaultChoice(goodsOn('RAKUTEN', shirt))).toEqual(['2.5L', '赤'])
  // There is no size XL, so the first size is taken while the colour is kept, even though S in
  // blue is only offered, not checked for stock here.
  expect(defaultChoice(goodsOn('RAKUTEN', { ...shirt, firstSkuKey: 'XL,青' }))).toEqual(['S', '青'])
})

// The named key is sold out, so the first key with stock replaces it. Its segments are 'size',
// '2.5L', 'color', '青': no value stands at its own place, so the values are found anywhere in the
// key.
it.each([undefined, 'size,S,color,赤'])('a product of Rakuma opens on a pair that has stock, whatever its keys say besides (%s)', (firstSkuKey) => {
  const productValue = { 'size,S,color,赤': { stock: 0 }, 'size,2.5L,color,青': { stock: 1 } }
  expect(defaultChoice(goodsOn('RAKUMA', { ...shirt, productValue, firstSkuKey }))).toEqual(['2.5L', '青'])
})

it('only what has stock beside the other choices may be chosen', () => {
  const goods = goodsOn('RAKUTEN', shirt)
  // Each list changes one place and keeps the other: red exists in 2.5L, but S has no colour in
  // stock.
  expect(selectableValues(goods, ['S', '赤'])).toEqual([['2.5L'], []])
  expect(selectableValues(goods, [null, '赤'])).toEqual([['2.5L'], ['赤', '青']])
  expect(selectableValues({ ...goods, saleStatus: 'sold_out' }, [null, null])).toEqual([[], []])
  // Animate's values stay open whatever the stock.
  expect(selectableValues(goodsOn('ANIMATE', { productAttr: [{ attrName: '', attrValues: 'a,b' }] }), ['a'])).toEqual([['a', 'b']])
})

it('a choice outlasts a refresh as far as it is still offered', () => {
  const goods = goodsOn('RAKUTEN', shirt)
  // S is sold out but still offered, so it stays, and so does the open place.
  expect(reselect(goods, ['S', null])).toEqual(['S', null])
  expect(reselect(goods, ['XL', '青'])).toEqual(['2.5L', '青'])
})

/**
 * The SKU is spread after the price, so a case may replace the 500.
 */
const only = (sku: NonNullable<ProductDetail['productValue']>[string]) => ({ productValue: { one: { price: 500, ...sku } } })
const zozotown = (stock: string, cart = '') => ({
  price: 500,
  dataImg: [{ img: '', alt: '黒' }],
  sizeList: [{ goodsAlt: '黒', goodsImage: '', size: ['M'], sizeStatus: [stock], gdid: [], cartStatus: [cart] }],
})

// Prices fall back step by step: in the first Mercari row the SKU's 0 gives way to 1000, and the
// time sale's 800 beats that. A choice without a matching SKU has stock 0 if other SKUs exist. The
// own store sells from `inActiveStock` only while `activeStatus` is 2, and a price of 0 blocks
// buying despite stock.
it.each<[string, Parameters<typeof goodsOn>[1], object]>([
  ['RAKUTEN', shirt, { price: 1200, stock: 3, barCode: 'red', postage: 0, isBuy: true }],
  ['RAKUTEN', { ...shirt, productValue: { other: { stock: 1 } } }, { price: 1000, stock: 0, barCode: 'shirt', isBuy: false }],
  ['mercari', { productInfo: { id: 7, price: 1000, stock: 1 }, ...only({ price: 0 }), timeSaleDetails: { price: 800, percentage: 20, startTime: '', endTime: '' } }, { price: 800, stock: 1, unique: 7, isBuy: true }],
  ['mercari', { ...only({ stock: 1 }), saleStatus: 'sold_out' }, { isBuy: false }],
  ['PAYPAY', { productInfo: { stock: 1 } }, { price: 0, isBuy: false }],
  ['PAYPAY', { productInfo: { price: 500, stock: 1 } }, { price: 500, stock: 1, isBuy: true }],
  ['YAHOO-AUCTIONS', { productInfo: { price: 9000 }, auctionsProductInfo: { auctionsPrice: 300, number: 2 } }, { price: 300, cart_num: 2, isBuy: true }],
  ['SELFSTORE', only({ stock: 0, activeStatus: 2, inActiveStock: 1 }), { isBuy: true }],
  ['SELFSTORE', only({ stock: 0, activeStatus: 1, inActiveStock: 1 }), { isBuy: false }],
  ['ZOZOTOWN', zozotown('在庫なし'), { isBuy: false, isPresell: false }],
  ['ZOZOTOWN', zozotown('予約可能'), { isBuy: true, isPresell: true }],
  ['ZOZOTOWN', zozotown('在庫あり', '予約する'), { isBuy: true, isPresell: true }],
])('what is bought on %s (%#)', (site, record, expected) => {
  const goods = goodsOn(site, record)
  const sku = selectSku(goods, defaultChoice(goods))
  // SKU and button are merged so that one row can name fields of both; fields it doesn't name are
  // not compared.
  expect({ ...sku, ...buttonTypeOf(goods, sku) }).toMatchObject(expected)
})
