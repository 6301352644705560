/*
 * Follows a template product from its raw record to what a visitor sees and orders: the default
 * choice, buttons, prices, labels, requests, sections and seller card. Nearly all of it starts
 * from cups, which reads a small record with two variants and selects the default one, so a case
 * states only the fields in which it differs. Blue is the variant under test, and red shows what
 * happens to the other one.
 */
import type { ProductDetail, ProductSeller, ProductSku } from '../../product/product'
import { describe, expect, it } from 'vitest'
import { barButtons } from '../actions'
import { shownPrices } from '../prices'
import { cartRequestOf, preOrderRequestOf } from '../purchase'
import { buttonTypeOf, defaultChoice, selectableValues, selectSku } from '../selection'
import { templateTags } from './labels'
import { readTemplateGoods } from './read'
import { templateSections, templateSellerCard } from './sections'
import { variantIdOf } from './selection'

/**
 * Returns the key itself, so expected texts are translation keys.
 */
const key = (text: string) => text

/** Cups in red and blue, of which the record chooses blue. */
function cups({ red = {}, blue = {}, site = 'SHOP', ...record }: Partial<ProductDetail> & { red?: ProductSku, blue?: ProductSku, site?: string } = {}) {
  // Overrides are spread after the defaults, so an explicit undefined removes a default, as with
  // defaultSku or barCode. A productInfo in the record replaces the whole object, not single
  // fields. The id 'cup' is used in place of the address passed as the wanted id.
  const goods = readTemplateGoods({
    productInfo: { externalProductId: 'cup', storeName: '杯', price: 1000, convertPrice: 50, otPrice: 1800 },
    productAttr: [{ attrName: '色', attrValues: '赤,青' }],
    productValue: { 赤: { barCode: 'red', stock: 3, ...red }, 青: { barCode: 'blue', stock: 3, ...blue } },
    defaultSku: '青',
    ...record,
  }, { site, id: 'https://shop.example/cup' })
  const choice = defaultChoice(goods)
  return { goods, choice, sku: selectSku(goods, choice) }
}

describe('a product of a template site', () => {
  // Blue with stock 0 loses the default to red, unless it is loaded on demand: then it stays
  // chosen, and red's unknown stock is still offered because only 0 means none. With everything
  // sold out the first variant is chosen and nothing is offered. Without a defaultSku, the variant
  // whose barCode equals the product's id is chosen.
  it.each<[string, Parameters<typeof cups>[0], string, string]>([
    ['as the record says', {}, '青', '赤,青'],
    ['sold out by default', { blue: { stock: 0 } }, '赤', '赤'],
    ['without an id by default', { blue: { barCode: '' } }, '赤', '赤'],
    ['loaded on demand, beside one of unknown stock', { blue: { stock: 0, isRequested: true }, red: { stock: undefined } }, '青', '赤'],
    ['beside one of unknown stock', { red: { stock: undefined } }, '青', '青'],
    ['all sold out', { red: { stock: 0 }, blue: { stock: 0 } }, '赤', ''],
    ['itself a variant', { defaultSku: undefined, blue: { barCode: 'cup' } }, '青', '赤,青'],
  ])('%s', (_, record, chosen, offered) => {
    const { goods, choice, sku } = cups(record)
    expect([choice.join(), selectableValues(goods, choice, sku).join()]).toEqual([chosen, offered])
  })

  // The texts and isBuy are checked separately, since a variant that can't be bought may keep the
  // usual buttons. A missing barCode blocks buying only while another variant has one: blue with
  // '' beside 'red' is refused, but two variants without ids are accepted.
  it.each<[Parameters<typeof cups>[0], string, boolean]>([
    [{}, 'common.addCar common.nowBuy', true],
    [{ blue: { status: 'pre_sale' } }, 'common.addCar goods_details.OrderGoods', true],
    [{ blue: { status: 'coming_soon' } }, 'goods_details.preSaleIsAboutToBegin', false],
    [{ blue: { status: 'sold_out' } }, 'goods_bargain_details.shopSellOutIng', false],
    [{ blue: { isRequested: true, stock: 0 } }, 'common.addCar common.nowBuy', false],
    [{ blue: { isRequested: true, barCode: '' } }, 'common.addCar common.nowBuy', false],
    [{ blue: { barCode: undefined }, red: { barCode: undefined } }, 'common.addCar common.nowBuy', true],
  ])('with the variants %j offers %s', (record, texts, isBuy) => {
    const { goods, sku } = cups(record)
    const buttons = barButtons(goods, sku, { type: 'normal', isAuctionOver: true, saleWindow: 'open' })
    expect([buttons.map(({ text }) => text).join(' '), buttonTypeOf(goods, sku).isBuy]).toEqual([texts, isBuy])
  })

  // The template's discount goes before the plain one: 15 off leaves 85, hence "8.5折" despite the
  // 30. A template discount of '0' is passed over, so Amazon shows '-30%' word for word. The
  // product's former price of 1800 never appears, because a variant has to bring its own.
  it.each<[string, ProductSku, object]>([
    ['SHOP', {}, { yen: 1000, yuan: 50, badges: [] }],
    ['SHOP', { price: 700, convertPrice: 35, otPrice: 1000, discount: 30 }, { yen: 700, yuan: 35, badges: ['7折'], former: 1000 }],
    ['SHOP', { discount: 30, skuTemplate: { discount: '15' } }, { yen: 1000, yuan: 50, badges: ['8.5折'] }],
    ['AMAZON', { discount: '-30%', skuTemplate: { discount: '0' } }, { yen: 1000, yuan: 50, badges: ['-30%'] }],
  ])('on %s is priced by its variant %j', (site, blue, price) => {
    const { goods, sku } = cups({ site, blue })
    expect(shownPrices(goods, sku, key)).toEqual([price])
  })

  // Amazon loads a variant by its barCode even when it isn't on demand, and other sites only when
  // it is. The lower-case 'amnibus' also shows that the site is normalized before productId is
  // picked.
  it.each([['SHOP', false, ''], ['SHOP', true, 'blue'], ['AMAZON', false, 'blue'], ['amnibus', true, '77']])('on %s, on demand %s, loads "%s"', (site, isRequested, id) => {
    const { goods, sku } = cups({ site, blue: { isRequested, productId: '77' } })
    expect(variantIdOf(goods, sku)).toBe(id)
  })

  it('has the labels of its variant, or of its record when that is the variant\'s own', () => {
    // The second label has both a colour and an unknown type: the type wins and turns into
    // 'error'. The third has neither and is dropped.
    const skuTemplate = { template: { labels: [{ label: '色', bgc: '#123' }, { label: '型', bgc: '#123', type: 'odd' }, { label: '無' }] } }
    const tagsOf = (isRequested: boolean, site: string) => {
      const { goods, sku } = cups({ site, conditionId: 2, blue: { isRequested, skuTemplate }, productPriceTemplate: { minorLabels: [{ value: '別', type: 'info' }] } })
      return templateTags(goods, sku, key)
    }
    expect(tagsOf(false, 'lashinbang')).toEqual([{ text: '色', bgColor: '#123' }, { text: '型', type: 'error' }])
    // An on-demand variant takes the record's minorLabels instead of its own, here with value
    // standing in for the absent label. The grade is added for HARDOFF alone, so the same
    // conditionId adds nothing in the case above.
    expect(tagsOf(true, 'HARDOFF')).toMatchObject([{ text: '別', type: 'info' }, { text: 'common.nearUnused2', letter: 'S' }])
  })

  it('is ordered by the ids of record and variant, even under the key of a built-in site', () => {
    // The site is set again in lower case, and the requests are expected to carry it that way. The
    // quantity of 120 must reach both requests unchanged.
    const item = { ...cups({ site: 'RAKUMA' }), site: 'rakuma', type: 'normal', quantity: 120 }
    expect(cartRequestOf(item)).toEqual({ productId: 0, externalProductId: 'cup', originSite: 'rakuma', cartNum: 120, productAttrUnique: 0, mark: '', barCode: 'blue' })
    expect(preOrderRequestOf(item).orderDetails).toMatchObject([{ externalProductId: 'cup', barCode: 'blue', productNum: 120 }])
  })

  // Parentheses mark a section that is on the page but has no tab. In the last case past3 loses
  // its tab because recommendations aren't allowed, while in the first the site's switch removes
  // the section altogether.
  it.each<[Parameters<typeof cups>[0], boolean, boolean, string]>([
    [{}, false, true, 'past0'],
    [{ site: 'AMAZON', descriptionTemplate: { status: true } }, true, true, 'past0 past1 past2 past3'],
    [{ productInfo: { name: '杯', dvdInfo: '特典' } }, true, false, 'past0 (past4) (past3)'],
  ])('of the record %j has its sections', (record, productRecommendSwitch, allowsRecommendations, anchors) => {
    const sections = templateSections(cups(record).goods, { allowsMessages: true, allowsRecommendations, hasRelated: true }, { productRecommendSwitch })
    expect(sections.map(({ anchor, tab }) => tab ? anchor : `(${anchor})`).join(' ')).toBe(anchors)
  })

  const showing = (...sellerInfoItemList: string[]) => JSON.stringify({ sellerInfoSwitch: true, sellerInfoItemList })

  // The first case is cut-off JSON, which must give no card rather than throw. In the third the
  // only figure isn't linked because 'sellerRating' isn't listed, which hides the stars too. In
  // the fifth the 9 goods help to make a row but aren't shown in it, as 'productCount' isn't
  // listed.
  it.each<[string, string, ProductSeller | undefined, object | undefined]>([
    ['SHOP', '{"sellerInfoSwitch":', { id: '1' }, undefined],
    ['SHOP', showing(), undefined, undefined],
    ['SHOP', showing(), { name: '店', avgRating: 4, ratingsGood: 5 }, { stars: undefined, link: undefined, counts: [], hasNoPage: true }],
    ['SHOP', showing('sellerRating'), { id: '1', avgRating: 4, ratingsGood: 5 }, { stars: 4, link: { number: 5 }, counts: [] }],
    ['SHOP', showing(), { ratingsGood: 5, productCount: 9 }, { counts: [{ number: 5 }] }],
    ['AMAZON', '', { ratingsBad: 2, productCount: 9, numSellItems: 8 }, { counts: [{ number: 8 }, { number: 2 }] }],
  ])('on %s with the module %s shows the seller %j', (site, sellerModule, seller, card) => {
    const { goods } = cups({ site, seller })
    // The card is wrapped in an object because toMatchObject doesn't accept undefined as the
    // received value.
    expect({ card: templateSellerCard(goods, goods.seller, { sellerModule }) }).toMatchObject({ card })
  })
})
