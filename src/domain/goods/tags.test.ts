/*
 * Checks the text and colour of a site's label, and then which further labels each site's record
 * leads to and in what order. Both tables build their products with goodsOn and compare plain
 * texts, so a change in the order of candidates shows up here.
 */
import { describe, expect, it } from 'vitest'
import { goodsTags, siteTag } from './tags'
import { goodsOn } from './testing'

/**
 * Keeps the part after the full stop, so 'goods_details.advance' reads as 'advance'.
 */
const textOf = (key: string) => key.split('.')[1]

describe('the labels of a product', () => {
  it.each([
    ['MERCARI', 'm123', 'mercari', '#FF3D58'],
    ['mercari', '2wxq4607ab7mcuxuhppqdi', 'mercari-shops', '#FF3D58'],
    ['SELFSTORE', '1', 'MONDRELGLOBAL', '#FF9711'],
    ['RAKUMA', '1', 'RAKUMA', '#159FE9'],
  ])('name the site %s of %s', (site, id, text, bgColor) => expect(siteTag(goodsOn(site, {}, id), textOf)).toEqual({ text, bgColor }))

  // On ZOZOTOWN both reservation and identifying 1 ask for 'advance', which is expected once. On
  // RAKUTEN isNew null gives no label, while false gives 'used'.
  it.each<[string, object, string]>([
    ['mercari', { itemType: 'auction', conditionId: 1, saleStatus: 'sold_out' }, 'auctionItem conditionNewUnused Traded'],
    ['RAKUMA', { saleStatus: '1', isPurchase: '0', showDisableBuy: true, showArtificialBuy: true }, 'isPurchase noBuy onlyPeople'],
    ['YAHOO-AUCTIONS', { auctionsProductInfo: { situation: '傷あり' } }, '傷あり'],
    ['SURUGA', { productInfo: { general: 'Y' }, tenpoCode: '4' }, 'SURUGA_branchShops used'],
    ['SURUGA', { productInfo: { presale: true } }, 'suruga_mainStore newProduct advance'],
    ['ZOZOTOWN', { productInfo: undefined, identifying: 0 }, ''],
    ['ZOZOTOWN', { productInfo: undefined, kid: true, general: true, shopDelivery: true, identifying: 3 }, 'childText secondHand delivery exchange'],
    ['ZOZOTOWN', { productInfo: undefined, reservation: true, identifying: 1 }, 'advance'],
    ['SELFSTORE', { productInfo: { salesType: 0, productStatus: 0 } }, 'spotGoods conditionNewUnused'],
    ['ANIMATE', { itemStatus: 3, isDvd: true }, 'OrderGoods CharacteristicCode'],
    ['RAKUTEN', { productInfo: { isNew: false, is39Shop: true } }, 'used 39shop'],
    ['RAKUTEN', { productInfo: { isNew: null } }, ''],
  ])('follow the site on %s with %j', (site, record, expected) => {
    // The site's own label comes first and has its own test, so it is cut off here.
    expect(goodsTags(goodsOn(site, record), textOf).slice(1).map(({ text }) => text).join(' ')).toBe(expected)
  })
})
