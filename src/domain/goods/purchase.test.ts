/*
 * Checks what is sent when something is bought, and the limits and warnings that come before it.
 * Most cases about requests start at itemOn, which reads a partial record, takes its default SKU
 * and wraps both as a PurchaseItem for the request builders. The tables name what a site changes,
 * and the expectations lay that over the shared fields. Bids and warnings are checked on plain
 * values, without an item.
 */
import type { ProductDetail, ZozotownProduct } from '../product/product'
import type { PurchaseItem } from './purchase'
import { expect, it } from 'vitest'
import { bidInYuan, bidProblem, calculatePriceUnit, typedBid } from './bids'
import { cartRequestOf, preOrderRequestOf, quantityRange, zozotownCartRequestOf } from './purchase'
import { purchaseWarning } from './risks'
import { defaultChoice, selectSku } from './selection'
import { goodsOn } from './testing'

/**
 * The key in productValue is the same text as in attrValues, which ties the choice 赤 to the SKU
 * with id 70.
 */
const record: Partial<ProductDetail> = {
  productInfo: { id: 7, externalProductId: 'ext', externalProductUrl: 'url' },
  releaseDate: '3月',
  productAttr: [{ attrName: '色', attrValues: '赤' }],
  productValue: { 赤: { id: 70, barCode: 'red', price: 100, stock: 4 } },
  seller: { id: 's1', name: 'Kim' },
  auctionsProductInfo: { auctionsPrice: 900, isShop: true },
}

/**
 * What a case passes in `more` is spread last and wins over the defaults. The quantity is 2 so
 * that a rule which fixes it at 1 shows.
 */
function itemOn(site: string, more: Partial<PurchaseItem> = {}, told: Partial<ProductDetail> | Partial<ZozotownProduct> = record): PurchaseItem {
  const goods = goodsOn(site, told)
  return { goods, sku: selectSku(goods, defaultChoice(goods)), site, type: 'normal', quantity: 2, ...more }
}

const photo = { photoSamplesServiceType: 0, isUnpack: null, mark: '' }
/**
 * photoFields turns the null of isUnpack into undefined, which toEqual takes for absent, so the
 * key is left out here.
 */
const sent = { photoSamplesServiceType: 0, mark: '' }

// A row holds the site's changes to the cart request, to the order line and to the pre-order, in
// that order. An undefined in a row cancels the shared value spread before it, so the field must
// then be absent or undefined. MAGI has no rules and gets the shared fields as they are.
it.each([
  ['RAKUMA', { externalProductId: 'red' }, { externalProductId: 'red', barCode: 'red' }, {}],
  ['RAKUTEN', { barCode: 'red', externalProductUrl: 'url' }, { barCode: 'red' }, {}],
  ['ANIMATE', { barCode: 'red', reservationDate: '3月' }, { reservationDate: '3月' }, {}],
  ['SELFSTORE', { productAttrUnique: 70 }, { productId: 7, attrValueId: 70 }, { isActive: false }],
  ['MAGI', {}, {}, {}],
  [
    'mercari',
    { productId: 0, externalProductId: 'asked', productAttrUnique: 70, isNew: false },
    { externalProductId: 'asked', externalProductUrl: undefined, originSite: 'mercari', attrValueId: 70, variant: null },
    { originSite: undefined, quickOrderStatus: undefined },
  ],
  [
    'BUNJANG',
    { productId: 0, externalProductId: 'asked', cartNum: 1, barCode: 'red', isUnpack: false, mark: undefined, sellerId: 's1', sellerName: 'Kim' },
    { barCode: 'red', isUnpack: false, mark: undefined },
    { sellerId: 's1', sellerName: 'Kim' },
  ],
])('%s gets its own fields, and no others', (site, cart, line, preOrder) => {
  const item = itemOn(site, { photo })
  expect(cartRequestOf(item)).toEqual({ productId: 7, externalProductId: 'ext', originSite: site, cartNum: 2, productAttrUnique: '0', ...sent, ...cart })
  const orderDetails = [{ externalProductId: 'ext', externalProductUrl: 'url', productNum: 2, ...sent, ...line }]
  expect(preOrderRequestOf(item)).toEqual({ preOrderType: 'buyNow', originSite: site, quickOrderStatus: false, orderDetails, ...preOrder })
})

// The status 三 isn't written in digits, so it is counted as 3 and sent as text. The SKU's text is
// split into size and colour.
it('the cart of ZOZOTOWN is told size, colour, category and the stock in figures', () => {
  const sizeList = [{ goodsAlt: '黒', goodsImage: 'a.jpg', size: ['M'], sizeStatus: ['三'], gdid: ['g1'], cartStatus: [''] }]
  const item = itemOn('ZOZOTOWN', {}, { href: 'h', linkedId: '5', linkedIdParent: '1', sizeList, dataImg: [{ img: 'a.jpg', alt: '黒' }] })
  const attrName = [{ attrName: '尺寸', attrValue: 'M' }, { attrName: '颜色', attrValue: '黒' }]
  expect(zozotownCartRequestOf(item)).toMatchObject({ href: 'h', gdid: 'g1', stock: '3', number: 2, linkedId: '5', linkedIdParent: '1', attrName })
})

// Without a bid this field would be undefined, as the item doesn't set isQuick; the false comes
// from the branch for bids.
it('a bid on Mercari says that it is no quick order', () =>
  expect(preOrderRequestOf(itemOn('mercari', { bid: { amount: 1234, isDelayed: false } })).quickOrderStatus).toBe(false))

it('a buy-out on Yahoo has no fields of a bid', () => {
  const [buyOut, bid] = [undefined, { amount: 1234, isDelayed: true }].map(bid => preOrderRequestOf(itemOn('YAHOO-AUCTIONS', { bid })))
  expect([buyOut.auctionType, buyOut.orderDetails[0].auctionsPrice, bid.auctionType]).toEqual([1, undefined, undefined])
  // The record is of a shop, so 1234 yen carry a tax of 123. The current price is the record's
  // 900.
  expect(bid.orderDetails[0]).toMatchObject({ auctionsPrice: 1234, consumptionTaxPrice: 123, currentPrice: 900, delayedBidding: 1 })
})

it.each([
  ['RAKUTEN', { stock: 200 }, 99],
  ['RAKUTEN', { stock: 20, canBuyNum: 2 }, 20],
  ['SELFSTORE', { stock: 20, canBuyNum: 2 }, 2],
  ['SELFSTORE', { stock: 0, activeStatus: 2, useStock: true, inActiveStock: 3 }, 3],
])('on %s, of %o at most %i are bought', (site, facts, max) => {
  const { goods, sku } = itemOn(site)
  // 200 pieces are capped at 99. RAKUTEN ignores canBuyNum, while SELFSTORE takes the lower of 20
  // and 2. In the last row the promotion's own stock of 3 replaces the ordinary 0.
  expect(quantityRange(goods, { ...sku, ...facts })).toEqual({ min: 1, max })
})

it.each([
  [0, {}, 'yahooDaily.bidempty'],
  [5098, {}, 'yahooDaily.bidTooLowSubmissionFailed'],
  [5099, {}, undefined],
  [4999, { hasBids: false }, undefined],
  [6001, { buyOutPrice: 6000 }, 'yahooDaily.SubmitTheFixedPriceDirectly'],
])('a bid of %i on 4,999 yen with %o', (amount, terms, problem) => {
  // Once there are bids, 4,999 yen must be topped by 100: 5,098 fails and 5,099 passes. Without
  // bids the current price itself is enough. A buyOutPrice of 0 sets no upper bound.
  expect(bidProblem(amount, { currentPrice: 4999, hasBids: true, buyOutPrice: 0, isShop: false, ...terms })).toBe(problem)
})

it('reads and converts what is bid', () => {
  expect(['00120', '¥12,000', '1234.7', '12345678', '0'].map(text => typedBid(text, 7))).toEqual(['120', '12000', '1234', '1234567', ''])
  expect([999, 999.5, 5000, 50_000].map(calculatePriceUnit)).toEqual([10, 0, 250, 1000])
  // 1234 × 0.05 is 61.7, which the last argument turns into whole yuan, 62.
  expect([bidInYuan(1234, 0.05, true), bidInYuan(1234, 0.05, false), bidInYuan(1500, 0.048, true)]).toEqual([62, 61.7, 72])
})

const danger = { dangerPromptObjList: [{ cateName: '食品', prompt: '' }] }
const untraced = { shippingMethod: '普通郵便' }

it.each([
  [{}, false, true, { count: 2, offersOptOut: true }],
  [{}, true, true, undefined],
  [danger, true, true, { count: 1, offersOptOut: false }],
  [danger, true, false, undefined],
  [untraced, true, false, { count: 1, offersOptOut: false }],
  [untraced, false, true, { count: 3, offersOptOut: false }],
])('the warning for %j, opted out %s, risk switch %s', (told, hasOptedOut, riskSwitch, expected) => {
  // A plain product has two risks, which disappear once the user has opted out. A dangerous
  // category counts only with the risk switch on, an untraced shipping method even with it off.
  // Either one stays after opting out and withdraws the offer to do so: 2 + 1 gives 3 in the last
  // row.
  const warning = purchaseWarning(goodsOn('mercari', told), { hasOptedOut, riskSwitch }, key => key)
  expect(warning && { count: warning.risks.length, offersOptOut: warning.offersOptOut }).toEqual(expected)
})
