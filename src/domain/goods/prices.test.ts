/*
 * Checks which prices a product shows and which single one is passed on when it is shared. Small
 * builders make the records, `goodsOn` reads them for a site, and the default choice picks the
 * SKU. Each price is then written as one string, so a case shows label, badges, yen, yuan and
 * former price at a glance.
 */
import type { ProductSku } from '../product/product'
import { describe, expect, it } from 'vitest'
import { sharedPrice, shownPrices } from './prices'
import { defaultChoice, selectSku } from './selection'
import { goodsOn } from './testing'

/**
 * The amounts agree with each other: 1000 yen at 0.05 is 50 yuan. `more` is laid over the whole
 * record, so it can also replace `productInfo`, as the ZOZOTOWN case does.
 */
const product = (info = {}, more = {}) => ({ productInfo: { price: 1000, convertPrice: 50, ...info }, convertRate: 0.05, ...more })
const withSku = (sku: object, info = {}) => product(info, { productAttr: [{ attrName: '色', attrValues: '赤' }], productValue: { 赤: { stock: 1, ...sku } } })
/**
 * The second variant has no price of its own. Having it changes the result: on Suruga a lone
 * variant's price gives way to the product's, while one of two counts with its 1200 yen.
 */
const amongTwo = (sku: ProductSku, info = {}) => ({ ...withSku(sku, info), productValue: { 赤: { stock: 1, ...sku }, 青: { stock: 1 } } })
/**
 * A `percentage` of 20 is what is taken off, so the badge reads "8折", 80 percent of the price.
 */
const timeSaleDetails = { price: 800, percentage: 20, startTime: '', endTime: '' }
const dearer = { price: 1200, convertPrice: 60 }
const offer = { ...dearer, activePrice: 900, convertActivePrice: 45 }
/**
 * Dividing by 20 is the same rate of 0.05, so a bid of 400 yen is 20 yuan.
 */
const bid = (auctionsPrice: number) => ({ auctionsProductInfo: { auctionsPrice, convertAuctionsPrice: auctionsPrice / 20 } })

describe('the prices of a product', () => {
  // In the time sales 50 yuan still belongs to the old 1000 yen, so 800 × 0.05 = 40 is expected
  // instead. A figure of 41 doesn't match the old price and is kept. Without a rate the yuan is 0.
  it.each<[string, string, object, string[]]>([
    ['PAYPAY', 'ordinary', withSku(dearer), ['1000/50']],
    ['SURUGA', 'without a price', product({ price: '0' }), []],
    ['mercari', 'time sale with its own yuan', product({ convertPrice: 41 }, { timeSaleDetails }), ['8折 800/41 was 1000']],
    ['mercari', 'time sale with the yuan of before', product({}, { timeSaleDetails }), ['8折 800/40 was 1000']],
    ['mercari', 'time sale without a rate', product({}, { timeSaleDetails, convertRate: 0 }), ['8折 800/0 was 1000']],
    ['mercari', 'time sale whose price is "0"', product({}, { timeSaleDetails: { ...timeSaleDetails, price: '0' } }), ['1000/50']],
    ['mercari', 'reduced without a time sale', product({ discount: 20, limitedTime: true }), ['1000/50']],
    ['RAKUTEN', 'variant', withSku(dearer), ['1200/60']],
    ['RAKUTEN', 'variant that is null', { ...withSku(dearer), productValue: { 赤: null } }, ['1000/50']],
    ['RAKUTEN', 'variant without yuan', withSku({ price: 1300 }), ['1300/65']],
    ['RAKUTEN', 'reduced', withSku(dearer, { discount: 15 }), ['8.5折 1000/50']],
    ['RAKUTEN', 'reduced, one of several variants', amongTwo(dearer, { discount: 15 }), ['8.5折 1200/60']],
    ['SURUGA', 'one of several variants', amongTwo(dearer), ['1200/60']],
    ['mercari', 'one of several variants', amongTwo(dearer), ['1200/60']],
    ['ANIMATE', 'reduced', product({}, { discount: 10 }), ['9折 1000/50']],
    ['ZOZOTOWN', 'reduced', { productInfo: undefined, price: 700, convertPrice: 35, discount: 30, proper: 1000 }, ['7折 700/35 was 1000']],
    ['SELFSTORE', 'ordinary', withSku({ ...dearer, otPrice: 1200 }), ['1200/60']],
    ['SELFSTORE', 'reduced', withSku({ ...dearer, otPrice: 1500 }), ['1200/60 was 1500']],
    ['SELFSTORE', 'promotion announced', withSku({ ...offer, activeStatus: 1 }), ['1200/60']],
    ['SELFSTORE', 'promotion running', withSku({ ...offer, activeStatus: 2, otPrice: 1500 }), ['activityPrice 900/45 was 1200']],
    ['SELFSTORE', 'promotion told in texts', withSku({ price: '1,200', activeStatus: '2', activePrice: '900', convertActivePrice: '45', otPrice: '1000' }), ['activityPrice 900/45 was 1200']],
    ['SELFSTORE', 'promotion without its price', withSku({ ...dearer, activeStatus: 2, otPrice: 1500 }), ['1200/60']],
    ['YAHOO-AUCTIONS', 'bid and buy-out', product({}, bid(400)), ['currentPrice 400/20', 'price 1000/50']],
    ['YAHOO-AUCTIONS', 'bid up to the buy-out', product({}, bid(1000)), ['price 1000/50']],
    ['YAHOO-AUCTIONS', 'no buy-out', product({ price: undefined }, bid(400)), ['currentPrice 400/20']],
  ])('%s, %s', (site, _, record, expected) => {
    const goods = goodsOn(site, record)
    const prices = shownPrices(goods, selectSku(goods, defaultChoice(goods)), key => key.split('.')[1])
    // Reads like "8折 800/40 was 1000". An absent label or former price leaves no gap, as
    // `filter(Boolean)` removes it.
    expect(prices.map(({ label, badges = [], yen, yuan, former }) =>
      [label, ...badges, `${yen}/${yuan}`, former && `was ${former}`].filter(Boolean).join(' '))).toEqual(expected)
  })

  // The buy-out price goes before the bid, and the bid of 400 is used only when there is none.
  // Only `yen` is compared.
  it.each([[1000, 1000], [undefined, 400]])('an auction with the buy-out price %s is passed on at %i yen', (price, yen) => {
    const goods = goodsOn('YAHOO-AUCTIONS', product({ price }, bid(400)))
    expect(sharedPrice(goods, selectSku(goods, []), key => key.split('.')[1])).toMatchObject({ yen })
  })
})
