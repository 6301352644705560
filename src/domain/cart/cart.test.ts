/*
 * Pins down how cart lines are judged, merged into the list, totalled, checked and sent at the
 * checkout, and given another specification. Two builders make a plain orderable Mercari line and
 * a shop around given lines, and the cases override just the fields they are about, so a changed
 * default shifts many expectations at once. Much of it is tables in which one row stands for one
 * rule or exception. Nothing is changed between tests, so they don't depend on their order.
 */
import type { CartLine, CartShop } from './cart'
import type { Absence } from './showing'
import { describe, expect, it } from 'vitest'
import { goodsOn } from '../goods/testing'
import { tipParts } from './bundle'
import { agreedChanges, getChangeReasons } from './changes'
import { cartPreOrder, closedGate } from './checkout'
import { exceededLimit, getMaskTextKey, isDisabledDetailGoods, isOrderable, isOrderBlockedGoods, isReselectGoods, isSoldOutGoods, maxQuantityOf } from './lineRules'
import { buildCartGoodsDetailNavigation, getCartSellerDetailId } from './links'
import { choosableValues, openingChoice, resetRequest } from './reselect'
import { buildCartRows, linesOf, mergeShops, viewOf } from './shops'
import { planShow } from './showing'
import { cartTotals, helpBuyTotal, inYuan, isFreightCalInOrder, noEstimate } from './totals'

/**
 * The overrides come last, so a case can also blank a default by passing null or undefined.
 */
const line = (fields: Partial<CartLine> = {}): CartLine =>
  ({ id: 1, originSite: 'MERCARI', externalProductId: 'm1', price: 1000, cartNum: 1, status: true, attrStatus: true, ...fields })
const shop = (lines: CartLine[], fields: Partial<CartShop> = {}): CartShop =>
  ({ sellerId: 7, sellerName: 'nene', originSite: 'MERCARI', cartInfoResponses: lines, ...fields })

describe('a line', () => {
  // The expected texts list the names in the order of these keys. exceededLimit is wrapped because
  // it answers undefined, not false, when no limit is exceeded.
  const states = { orderable: isOrderable, blocked: isOrderBlockedGoods, reselect: isReselectGoods, soldOut: isSoldOutGoods, pageless: isDisabledDetailGoods, tooMany: (line: CartLine) => exceededLimit(line) !== undefined }

  // Flags come as booleans, numbers and texts, and the rows mix these on purpose of the rule: '0'
  // blocks a line like false does, while a null attrStatus only asks for a new choice. An empty
  // stock is unknown and not sold out. Being sold out doesn't block a line by itself.
  it.each<[Partial<CartLine>, string]>([
    [{ stock: '' }, 'orderable'],
    [{ stock: '多' }, 'orderable'],
    [{ attrStatus: '0' }, 'blocked reselect'],
    [{ attrStatus: null }, 'reselect'],
    [{ stock: '0' }, 'orderable soldOut'],
    [{ stock: 0, originSite: 'SELFSTORE' }, 'orderable soldOut tooMany'],
    [{ saleStatus: 'SOLD_OUT' }, 'orderable soldOut'],
    [{ status: 0 }, 'blocked pageless'],
    [{ status: 0, isOnSale: false, attrStatus: false }, 'blocked soldOut'],
    [{ stockInsufficient: true }, 'blocked'],
    [{ isDelete: '1', attrStatus: null }, 'pageless'],
  ])('with %j is "%s"', (fields, holding) => {
    expect(Object.entries(states).filter(([, holds]) => holds(line(fields))).map(([name]) => name).join(' ')).toBe(holding)
  })

  // The text 'false' is truthy in JavaScript, so a bare truth test on isDelete would call both
  // lines taken down.
  it('is called taken down only when it is', () => {
    expect([true, 'false'].map(isDelete => getMaskTextKey(line({ isDelete })))).toEqual(['order_addcart.addcartBundleRemovedText', 'order_addcart.invalid'])
  })

  // For the self-operated store the smaller of stock and limit counts, and a limit of 0 means
  // none: 5 and 3 give 3, 10 and 0 give 10. RAKUTEN gets 99 even with a limit of 3.
  it.each([['RAKUTEN', 150, 3, 99], ['RAKUTEN', '', 0, 99], ['SELFSTORE', 5, 3, 3], ['SELFSTORE', 10, 0, 10], ['SELFSTORE', undefined, 3, 3]])('of %s with stock %s and limit %i can be had %i times', (originSite, stock, canBuyNum, most) => {
    expect(maxQuantityOf({ originSite, stock, canBuyNum })).toBe(most)
  })

  it.each([
    ['ZOZOTOWN', 'index', 'https://z/1'],
    ['SELFSTORE', 'index', '55'],
    ['AMAZON', 'template', 'm1'],
  ])('of %s opens the %s page with %s', (originSite, page, id) => {
    // The line carries a link, a product id and an external id at once, so the result shows which
    // of them the site goes by. Only AMAZON is listed as a template site, hence its other page.
    const destination = buildCartGoodsDetailNavigation(line({ originSite, productId: 55, externalProductUrl: 'https://z/1' }), [{ value: 'AMAZON', isTempSite: true }])
    expect(destination).toMatchObject({ path: expect.stringContaining(page), data: { id, siteValue: originSite, gsChain: 'cart_detail' } })
  })
})

// The spelling matters here: 'MERCARI' leads to a seller page and 'mercari' doesn't. Settings that
// aren't valid JSON have to give an empty id and not throw.
it.each([
  ['MERCARI', undefined, '7'],
  ['mercari', undefined, ''],
  ['RAKUMA', undefined, 'https://rakuma.example/shop/7'],
  ['SURUGA', undefined, ''],
  ['AMAZON', '{"sellerInfoSwitch":true}', '7'],
  ['AMAZON', '{broken', ''],
])('the seller of a %s shop with the settings %s has the page "%s"', (originSite, sellerModule, id) => {
  expect(getCartSellerDetailId(shop([], { originSite }), { value: originSite, isTempSite: Boolean(sellerModule), sellerModule })).toBe(id)
})

describe('the list', () => {
  it('keeps the lines that an answer leaves as they were, and the photo service that was chosen here', () => {
    const held = [line(), line({ id: 2 })]
    const chosen = { photoSamplesServiceType: 3, servicePrice: 300 }
    const fresh = [line(), line({ id: '2', photoSamplesServiceType: null }), line({ id: 3, photoSamplesServiceType: 0 })]
    const merged = linesOf(mergeShops([shop(fresh)], held, new Map([['2', chosen], ['3', chosen]])))
    // toBe asks for the very same object, not an equal copy, so an unchanged line keeps its
    // identity through a merge.
    expect(merged[0]).toBe(held[0])
    expect(merged.map(({ photoSamplesServiceType }) => photoSamplesServiceType)).toEqual([undefined, 3, 3])
  })

  it.each([
    [null, false, 'shop 1 2 3 expired 3 4'],
    [null, true, 'shop 1 2 3 expired'],
    ['priceDrop', false, 'shop 1'],
    ['invalid', true, '2 3 4'],
  ] as const)('with the filter %s and folded %s has the rows %s', (filter, isCollapsed, rows) => {
    const soldOut = line({ id: 3, stock: 0 })
    const cart = {
      valid: [shop([line({ changePrice: '-50' }), line({ id: 2, changePrice: -50, attrStatus: false }), soldOut])],
      expired: [shop([soldOut, line({ id: 4, status: false })])],
    }
    // Rows with a line are named by its id, the others by their type without "Header", which gives
    // texts like "shop 1 2 3 expired".
    const names = buildCartRows(viewOf(cart, filter), filter, isCollapsed).map(row => 'line' in row ? row.line.id : row.type.replace('Header', ''))
    expect(names.join(' ')).toBe(rows)
  })
})

// A list that isn't loaded is loaded whatever the errand was. A wish outranks the errand: back
// from the checkout nothing is done, but with a wish for the same tab the list is compared.
it.each<[string, Partial<Absence>, string]>([
  ['at first', { isLoaded: false }, 'DIYPicking load'],
  ['after another page', {}, 'DIYPicking compare'],
  ['when the other tab is asked for', { wish: 'shopForYou' }, 'shopForYou load'],
  ['when a product led on to the other tab', { errand: 'goods', wish: 'shopForYou' }, 'shopForYou load'],
  ['when the checkout led on to its own tab', { errand: 'checkout', wish: 'DIYPicking' }, 'DIYPicking compare'],
  ['on the way back from a product', { errand: 'goods' }, 'DIYPicking refreshLine'],
  ['on the way back from the checkout', { errand: 'checkout' }, 'DIYPicking nothing'],
  ['on the way back from an order, or as somebody else', { errand: 'checkout', isLoaded: false }, 'DIYPicking load'],
])('shown %s', (_, absence, plan) => {
  // The defaults describe a loaded first tab, and the case overrides them.
  const { tab, work } = planShow({ tab: 'DIYPicking', isLoaded: true, ...absence })
  expect(`${tab} ${work}`).toBe(plan)
})

describe('totals', () => {
  // Three pieces are photographed, so a servicePrice of 450 makes 1350. A price without a chosen
  // service counts for nothing, as the row with null shows.
  it.each<[Partial<CartLine>, boolean, number]>([
    [{ photoSamplesServiceType: 3 }, true, 900],
    [{ photoSamplesServiceType: '3', originSite: 'mercari' }, true, 900],
    [{ photoSamplesServiceType: 3, originSite: 'RAKUTEN' }, true, 300],
    [{ photoSamplesServiceType: 0, originSite: 'RAKUTEN' }, true, 200],
    [{ photoSamplesServiceType: null, servicePrice: 500 }, true, 0],
    [{ photoSamplesServiceType: 1, servicePrice: 450 }, false, 1350],
  ])('three of %j on the mainland: %s are photographed for %i', (fields, isMainland, price) => {
    const estimate = { ...noEstimate, jpyFreight: 550, detailList: [{ key: '手续费', value: 100 }] }
    // 3650 is 3 * 1000 for the goods, 550 freight and 100 from the fee list.
    expect(cartTotals([line({ cartNum: 3, ...fields })], estimate, isMainland)).toMatchObject({ servicePriceTotal: price, totalFee: 3650 + price })
  })

  it('of the help-buy list count fee and postage once for a line', () => {
    // The first line makes 1000 * 2 + 200 + 500 = 2700 and the second 3000 + 200 = 3200, together
    // 5900; multiplied by quantity, the fee would count twice.
    const yen = helpBuyTotal([{ price: 1000, number: 2, linkedFee: 200, payPostage: 500 }, { price: 3000, number: 1, linkedFee: 200 }])
    // 5900 * 0.0487 is 287.33, which the last argument raises to the whole yuan, 288. The rate may
    // be a text, and a missing one gives 0 instead of NaN.
    expect([yen, inYuan(yen, 0.0487, false), inYuan(yen, '0.0487', true), inYuan(yen, undefined, true)]).toEqual([5900, 287.33, 288, 0])
  })

  // One such line is enough for the whole cart. A Mercari line with a short id isn't left to the
  // order although its site is flagged, while one with an id of 22 characters is.
  it.each<[Partial<CartLine>[], boolean]>([
    [[{}], false],
    [[{}, { externalProductId: 'a'.repeat(22) }], true],
    [[{ originSite: 'rakuten' }], true],
    [[{ originSite: 'SURUGA' }, {}], true],
  ])('the freight of %j is left to the order: %s', (lines, isLeft) => {
    expect(isFreightCalInOrder(lines.map(line), ['mercari', 'RAKUTEN'].map(value => ({ value, isFreightCalWhenOrdering: true })))).toBe(isLeft)
  })
})

describe('the checkout', () => {
  // Makes 25 lines with only as many different `suk` values as asked for. With 20 they pass and
  // with 21 they don't, so the limit is on distinct values and not on lines.
  const fukuya = (skus: number) => Array.from({ length: 25 }, (_, place) => ({ originSite: 'FUKUYA', suk: String(place % skus) }))
  // A buyer whom no gate stops by himself; OLDMALL is missing from the sites, which is what closes
  // 'unknownSite'.
  const buyer = { sites: ['mercari', 'FUKUYA', 'SELFSTORE'].map(value => ({ value })), user: { phone: '138', email: 'a@b.c' }, isWarned: false }

  // Gates are tried in a fixed order and the first closed one is named, so a row must pass the
  // earlier ones to reach its own. Two spellings of one site don't count as several sites.
  it.each<[string | undefined, Partial<CartLine>[], object?]>([
    [undefined, [{}, { originSite: 'mercari' }]],
    ['severalSites', [{}, { originSite: 'FUKUYA' }]],
    ['unknownSite', [{ originSite: 'OLDMALL' }]],
    [undefined, fukuya(20)],
    ['fukuyaLimit', fukuya(21)],
    ['mixedPromotion', [{ originSite: 'SELFSTORE', isActive: true }, { originSite: 'SELFSTORE' }]],
    ['earlyPromotion', [{ originSite: 'SELFSTORE', activeStatus: 1 }]],
    [undefined, [{ originSite: 'SELFSTORE', activeStatus: 1 }], { isWarned: true }],
    ['unbound', [{}], { user: { phone: '138', email: 'false' } }],
  ])('stops at %s (case %#)', (gate, lines, other) => {
    expect(closedGate(lines.map(line), { ...buyer, ...other })).toBe(gate)
  })

  // Upper-case Mercari sends little more than a numeric cart id, so '5' becomes 5, while the
  // lower-case spelling keeps the text. With a photo service chosen and no unpacking set, BUNJANG
  // sends false and Mercari null; the basic service sends null even over true.
  it.each<[Partial<CartLine>, object]>([
    [{ id: '5', photoSamplesServiceType: null }, { shoppingCartId: 5, photoSamplesServiceType: null }],
    [{ photoSamplesServiceType: 3 }, { shoppingCartId: 1, photoSamplesServiceType: 3, isUnpack: null }],
    [{ originSite: 'mercari', id: '5' }, { shoppingCartId: '5', externalProductId: 'm1', productNum: 1 }],
    [
      { originSite: 'BUNJANG', photoSamplesServiceType: 3 },
      { shoppingCartId: 1, externalProductId: 'm1', barCode: 'm1', productNum: 1, photoSamplesServiceType: 3, isUnpack: false },
    ],
    [
      { originSite: 'SELFSTORE', productId: 55, productAttrUnique: 'u', photoSamplesServiceType: '0', isUnpack: true },
      { shoppingCartId: 1, externalProductId: 55, barCode: 'u', productNum: 1, photoSamplesServiceType: '0', isUnpack: null },
    ],
  ])('sends %j as its site reads it', (fields, sent) => {
    // toEqual passes over keys whose value is undefined, such as `mark`, so the expected objects
    // name only what is set.
    expect(cartPreOrder([line(fields)], false).orderDetails).toEqual([sent])
  })

  // The form is chosen line by line; taking it from the first line would lose the product and the
  // quantity of the second.
  it('sends each line in the form of its own spelling', () => {
    const { orderDetails } = cartPreOrder([line(), line({ id: 2, originSite: 'mercari', cartNum: 3 })], false)
    expect(orderDetails).toEqual([{ shoppingCartId: 1 }, { shoppingCartId: 2, externalProductId: 'm1', productNum: 3 }])
  })

  it('records what has changed', () => {
    // The second line must leave no trace: '0.00' is no price change, and only an attrStatus of
    // exactly false counts, not null. The other two show the reported id, which is productId where
    // there is one and 'm1' otherwise.
    const lines = [line({ changePrice: -300, descriptionChanged: true }), line({ changePrice: '0.00', attrStatus: null }), line({ productId: 9, status: false })]
    expect(getChangeReasons(lines)).toBe('降价|商品描述变更|商品状态变化')
    expect(agreedChanges(lines)).toEqual([
      { productId: 'm1', content: '请注意卖家修改了商品价格；请注意卖家修改了商品描述', changePrice: '降价300' },
      { productId: 9, content: '商品状态发生变化', changePrice: '' },
    ])
  })
})

it.each([
  [{}, 'plain'],
  [{ bannerType: 'NEXT_LEVEL', gapAmount: 0, targetDiscountAmount: 500 }, 'reached'],
  [{ bannerType: 'NEXT_LEVEL', gapAmount: 100, targetDiscountAmount: 500, nextLevelCouponUserId: 4 }, 'reached next next'],
  [{ bannerType: 'REACHED_BEST' }, 'reached plain'],
] as const)('the offer %j is told as %s', (summary, looks) => {
  // Only the looks are compared, so a wrong amount in a part would pass here.
  expect(tipParts(summary).map(({ look }) => look).join(' ')).toBe(looks)
})

describe('another specification', () => {
  // RAKUTEN keys write the decimal point as four underscores, while the choices keep '0.5L'. The
  // three sizes are out of stock, in stock with 4, and without a stock figure.
  const sizes = (site: string, id?: string) => goodsOn(site, {
    productAttr: [{ attrName: '容量', attrValues: '0.5L,1.5L,2L' }],
    productValue: {
      [site === 'RAKUTEN' ? '0____5L' : '0.5L']: { barCode: 'a', stock: 0 },
      [site === 'RAKUTEN' ? '1____5L' : '1.5L']: { barCode: 'b', stock: 4, isRequested: true },
      '2L': { barCode: 'c' },
    },
  }, id)

  // A wanted size that exists is kept even at stock 0. An unknown one gives way to the suggestion,
  // or without that to the first size in stock, here 1.5L.
  it.each([['RAKUTEN', '0.5L', '', '0.5L'], ['RAKUTEN', '9L', '', '1.5L'], ['AMAZON', '9L', '2L', '2L']])('on %s for %s with the suggestion "%s" opens at %s', (site, wanted, suggested, value) => {
    expect(openingChoice(sizes(site), wanted, suggested)).toEqual([value])
  })

  // Size M in the second colour is in stock too, so the result can't come from the wanted one
  // being unavailable.
  it('on ZOZOTOWN opens at the first size in stock, whatever the line has', () => {
    const goods = goodsOn('ZOZOTOWN', {
      dataImg: ['ブラック', 'ネイビー'].map(alt => ({ img: '', alt, goodId: alt })),
      sizeList: ['ブラック', 'ネイビー'].map(goodsAlt => ({ goodsAlt, goodsImage: '', size: ['S', 'M'], sizeStatus: ['在庫あり', '在庫あり'], gdid: ['a', 'b'], cartStatus: [] })),
    })
    expect(openingChoice(goods, 'M,ネイビー')).toEqual(['S', 'ブラック'])
  })

  // 2L has no stock figure and is the only difference between the two answers; 0.5L, with stock 0,
  // is offered in neither.
  it('of unknown stock may be tried on a template site only', () => {
    expect([true, false].map(isTempSite => choosableValues(sizes('AMAZON'), ['1.5L'], isTempSite))).toEqual([[['1.5L', '2L']], [['1.5L']]])
  })

  // The id of 22 characters marks the shop product. In the variant, quantity is the stock of 4 and
  // not the 2 asked for, which goes into num.
  it('of a Mercari shop is sent as a variant', () => {
    expect(resetRequest(line(), sizes('MERCARI', 'a'.repeat(22)), ['1.5L'], 2)).toMatchObject({ id: 1, num: 2, variant: { displayName: '1.5L', quantity: 4, variantId: 'b' } })
  })
})
