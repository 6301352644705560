/*
 * Checks how records become goods, and what is then worked out from them: freight, kind, counted
 * words and time. goodsOn reads a partial record for a site, and the tables compare just the
 * fields that matter for a row. Functions that need texts get `key => key`, so the expected
 * strings are text keys, sometimes with an amount in front. The clock cases pass the current time
 * in, so they don't depend on when they run.
 */
import type { ProductDetail } from '../product/product'
import { describe, expect, it } from 'vitest'
import { chineseToNumber } from './amounts'
import { getFreight } from './freight'
import { defaultChoice, selectSku } from './selection'
import { productStatusType } from './statusType'
import { goodsOn } from './testing'
import { isTimed, mercariAuctionAt, saleWindowAt, splitSeconds, yahooSecondsLeft } from './time'

/**
 * The record takes its type from goodsOn, so it may be that of either kind of product. What is
 * expected differs from table to table: an object or a text.
 */
type Case = [site: string, record: Parameters<typeof goodsOn>[1], expected: unknown]

/**
 * Two entries with the same attrName are two values of one choice, so they must come out as the
 * single spec below.
 */
const variants = [{ attrName: '種類', attrValues: '通常版' }, { attrName: '種類', attrValues: '限定版' }]
const oneSpec = [{ name: 'common.standards', values: [{ value: '通常版' }, { value: '限定版' }] }]
/**
 * Three levels deep, because sites keep a different depth: Mercari's row expects a/b, that of
 * SELFSTORE a/b/c.
 */
const categoryTree = { name: 'a', child: [{ name: 'b', child: [{ name: 'c' }] }] }
/**
 * The place in the list gives both the file name and the colour, so the first is 0.jpg with 色0.
 */
const pictures = (...goodIds: string[]) => goodIds.map((goodId, place) => ({ img: `${place}.jpg`, alt: `色${place}`, goodId }))

// Several rows rest on a conversion. A rating of 97.5% becomes 4.875 of 5 stars, and one without a
// number becomes undefined. The sale's start at 08:00 is midnight UTC, as it is told in China's
// time. On ANIMATE index 1 picks the second variant, 限定版. On ZOZOTOWN 残り2点 means a stock of 2 and
// 在庫あり one of 99; S in 色0 is sold out, so the default choice is M.
describe('a record', () => {
  // The date of the RAKUTEN comment is built in local time and given in seconds, so 2026-3-5 comes
  // out in whatever time zone the test runs.
  it.each<Case>([
    ['mercari', {
      productInfo: { name: '時計', sliderImage: '["a.MP4","b.jpg"]' },
      timeSaleDetails: { price: 800, percentage: 20, startTime: '2026-01-02', endTime: '2026-01-09' },
      priceName: '0',
      categoryTree,
      comments: [{ commentName: '花', commentText: '値下げは？', commentTime: '昨日' }],
    }, {
      title: '時計',
      videoLink: 'a.MP4',
      pictures: ['b.jpg'],
      category: 'a/b',
      mercari: { timeSale: { startTime: '2026.01.02', endTime: '2026.01.09' }, shareReward: undefined, auction: undefined },
      comments: [{ nickname: '花', comment: '値下げは？', createTime: '昨日' }],
    }],
    ['MERCARI', { itemType: 'auction', auction: { bidCount: 2 }, priceName: '120' }, { mercari: { auction: { bidCount: 2 }, shareReward: '120' } }],
    ['YAHOO-AUCTIONS', { seller: { starRatingScore: '97.5%' } }, { seller: { starRatingScore: 4.875, ratings: {} } }],
    ['YAHOO-AUCTIONS', { seller: { starRatingScore: '新規' } }, { seller: { starRatingScore: undefined } }],
    ['RAKUMA', { saleStatus: '1', isPurchase: '0' }, { saleStatus: 'on_sale', needsApplication: true }],
    ['RAKUMA', { saleStatus: '2' }, { saleStatus: 'sold_out' }],
    ['RAKUTEN', {
      productInfo: { externalProductId: 'shop/1', externalProductUrl: 'https://r/shop/1/', isNew: false },
      saleStatus: 'sold_out',
      additionalInfos: ['选择', 'check'].map(type => ({ name: '包装', type, isRequired: true, values: [{ name: 'なし' }] })),
      comments: [{ user: { id: 'u', name: '花' }, message: '良い', created: new Date(2026, 2, 5, 9).getTime() / 1000 }],
    }, {
      id: 'shop/1',
      cptProductId: 'https://r/shop/1/',
      saleStatus: '',
      isUsed: true,
      rakuten: { sellerNotes: [{ kind: 'select', values: [{ value: 'なし' }] }, { values: [{ value: '1' }] }] },
      comments: [{ nickname: '花', createTime: '2026-3-5' }],
    }],
    ['SURUGA', { productInfo: { general: 'N' }, productAttr: variants, tenpoCode: '4' }, { isUsed: false, specs: oneSpec, suruga: { isBranchShop: true } }],
    ['ANIMATE', { productAttr: variants, index: 1, numbers: [2], discount: '10' }, { specs: oneSpec, defaultSkuKey: '限定版', minimumNumber: 2, discount: 10 }],
    ['SELFSTORE', { productInfo: { externalProductId: 'SP1', saleTime: '2026-01-01 08:00:00,2026-01-02 20:30:00' }, categoryTree }, {
      id: 'asked',
      cptProductId: 'SP1',
      category: 'a/b/c',
      selfStore: { sale: { start: Date.UTC(2026, 0, 1), saleEndTime: '2026-01-02 20:30' } },
    }],
    ['ZOZOTOWN', {
      href: 'https://z/1',
      freight: '送料1,100円',
      dataImg: pictures('1', '2', ''),
      sizeList: [
        { goodsAlt: '色0', goodsImage: '', size: ['S', 'M'], sizeStatus: ['在庫なし', '残り2点'], gdid: ['a', 'b'], cartStatus: [] },
        { goodsAlt: '色1', goodsImage: '', size: ['M'], sizeStatus: ['在庫あり'], gdid: ['c'], cartStatus: [] },
      ],
    }, {
      id: 'https://z/1',
      shipping: { freight: 1100 },
      pictures: ['0.jpg', '1.jpg', '2.jpg'],
      specs: [{ values: [{ value: 'S' }, { value: 'M' }] }, { values: [{ value: '色0' }, { value: '色1' }] }],
      skus: [{ suk: 'S,色0', stock: 0 }, { barCode: 'b', stock: 2 }, { stock: 99, stockText: '在庫あり' }],
      defaultSkuKey: 'M,色0',
    }],
    ['ZOZOTOWN', { dataImg: pictures('', '') }, { specs: [{}, { values: [{ value: '色0' }, { value: '色1' }] }] }],
  ])('of %s is read and stays as it was', (site, record, expected) => {
    // The copy has to be made before reading and has to be deep, or a change inside a nested list
    // would alter both sides and go unnoticed.
    const before = structuredClone(record)
    // toMatchObject ignores further fields of an object, but lists must have the same length. That
    // is why the skus name all three sizes, if only by one field each.
    expect(goodsOn(site, record)).toMatchObject(expected as object)
    expect(record).toEqual(before)
  })

  it('of a shop on Mercari has one thing to choose', () => {
    // The form of the id alone makes the difference: the same two variants are merged for the
    // first id and stay two specs for the second.
    expect(goodsOn('mercari', { productAttr: variants }, '2abcde12ABCDEFGHIJKLMN')).toMatchObject({ isMercariShops: true, specs: oneSpec })
    expect(goodsOn('mercari', { productAttr: variants }, 'm12345678901').specs).toHaveLength(2)
  })

  it('may say null for whatever it lacks', () => {
    // A default in destructuring steps in for undefined but not for null, so each of these keys
    // needs handling of its own in the readers.
    const nulls = ['productAttr', 'productValue', 'seller', 'comments', 'relatedList', 'categoryTree', 'additionalInfos', 'timeSaleDetails', 'auctionsProductInfo', 'shippingPayer']
    // The types don't allow null here, hence the cast through unknown.
    const record = { ...Object.fromEntries(nulls.map(key => [key, null])), productInfo: { sliderImage: null, saleTime: null, price: null } } as unknown as ProductDetail
    // The same record goes through each of these sites, including ZOZOTOWN, whose products have
    // another shape.
    for (const site of ['mercari', 'YAHOO-AUCTIONS', 'RAKUTEN', 'SURUGA', 'ANIMATE', 'SELFSTORE', 'ZOZOTOWN'])
      expect(goodsOn(site, record)).toMatchObject({ price: 0, pictures: [], skus: [], comments: [] })
  })
})

/**
 * The limit for free shipping stands in the words of itemType. 5,499 yen still pay 594 and 5,500
 * pay 0; without those words even 9,000 yen pay 594.
 */
const animate = (price: number) => ({ productInfo: { price }, itemType: '税込5,500円以上で送料無料' })

// An amount is followed directly by the key of the currency, as in 700common.JPY. A postage of 0
// on BUNJANG is told as paid by the seller, whereas a freight of 0 on Yahoo means that the buyer
// pays.
it.each<Case>([
  ['ANIMATE', animate(5499), '594common.JPY'],
  ['ANIMATE', animate(5500), '0common.JPY'],
  ['ANIMATE', { productInfo: { price: 9000 } }, '594common.JPY'],
  ['mercari', { shippingPayer: 'Seller' }, 'goods_details.sellPay'],
  ['mercari', { shippingPayer: 'buyer', productInfo: { postage: 700 } }, '700common.JPY'],
  ['RAKUMA', { shippingPayer: 'buyer' }, 'goods_details.buyPay'],
  ['BUNJANG', { productInfo: { postage: '0' } }, 'goods_details.sellPay'],
  ['RAKUTEN', { productValue: { a: { postage: '550' } } }, '550common.JPY'],
  ['YAHOO-AUCTIONS', { auctionsProductInfo: { isFreight: true, freight: 900 } }, 'yahooDaily.toBeBorneByTheSeller'],
  ['YAHOO-AUCTIONS', { auctionsProductInfo: { freight: 0 } }, 'goods_details.buyPay'],
  ['SURUGA', { otherFreight: 'end' }, 'goods_list.calculatedDuringSettlement'],
  ['SURUGA', { otherFreight: '0' }, '0common.JPY'],
])('the freight on %s of %j is %s', (site, record, text) => {
  const goods = goodsOn(site, record)
  // The SKU is needed because RAKUTEN's 550 stands in productValue, not in the product itself.
  expect(getFreight(goods, selectSku(goods, defaultChoice(goods)), key => key)).toBe(text)
})

// Two kinds at once are joined by a slash, as with the used presale of SURUGA.
it.each<Case>([
  ['mercari', { conditionId: 1 }, 'search.conditionNewUnused'],
  ['SURUGA', { productInfo: { general: 'Y', presale: true } }, 'goods_list.used/goods_details.advance'],
  ['ANIMATE', { itemStatus: 2 }, 'goods_details.spotGoods'],
  ['ZOZOTOWN', { general: false }, ''],
])('reports call the kind on %s of %j "%s"', (site, record, text) => expect(productStatusType(goodsOn(site, record), key => key)).toBe(text))

// 十 alone is 10 and needs no figure before it, 十二万 is 12 × 10,000, and the 零 in 一百零五 adds nothing.
// Words around the number, as in 仅剩十五件, are passed over.
it.each([['二十五', 25], ['仅剩十五件', 15], ['十二万', 120_000], ['一百零五', 105], ['十', 10], ['零', ''], ['在庫あり', '']])('%s counts %j', (text, number) =>
  expect(chineseToNumber(text)).toBe(number))

describe('the clock', () => {
  const endTime = '2026-01-31 21:00:00'
  // The same moment as endTime, which is told in Japan's time without saying so: 21:00 there is
  // 12:00 UTC.
  const end = Date.UTC(2026, 0, 31, 12)

  it('counts an auction of Yahoo down while it is open', () => {
    // 90,500 seconds are one day (86,400), one hour (3,600), eight minutes (480) and 20 seconds.
    expect(splitSeconds(yahooSecondsLeft({ status: 'open', endTime }, end - 90_500_000))).toEqual({ day: 1, hour: 1, minute: 8, second: 20 })
    // Five seconds are left, but an auction that isn't open counts as over.
    expect(yahooSecondsLeft({ status: '', endTime }, end - 5000)).toBe(0)
    // Past the end the result stays at 0 and doesn't turn negative.
    expect(yahooSecondsLeft({ status: 'open', endTime }, end + 5000)).toBe(0)
  })

  it('ends one of Mercari, and stops then', () => {
    const goods = goodsOn('mercari', { itemType: 'auction', auction: { status: 'ACTIVE', endTime } })
    // The end itself already counts as over: one millisecond earlier the auction is still ACTIVE
    // and timed.
    expect([end - 1, end].map(now => [mercariAuctionAt(goods.mercari!.auction!, now).status, isTimed(goods, now)])).toEqual([['ACTIVE', true], ['ENDED', false]])
    // Time running out doesn't overwrite a status that is already final, and without an endTime
    // the status is left alone.
    expect(mercariAuctionAt({ status: 'SOLD', endTime }, end).status).toBe('SOLD')
    expect(mercariAuctionAt({ status: 'SCHEDULED' }, end).status).toBe('SCHEDULED')
  })

  it('opens and closes a sale by the time of China', () => {
    const goods = goodsOn('SELFSTORE', { productInfo: { salesType: 1, saleTime: '2026-01-31 19:00:00,2026-01-31 20:00:00' } })
    // 19:00 to 20:00 in China is 11:00 to 12:00 UTC, so the sale closes at `end`. The three
    // moments lie one millisecond before the opening, before the close and after it.
    expect([end - 3_600_001, end - 1, end + 1].map(now => saleWindowAt(goods, now))).toEqual(['before', 'open', 'after'])
  })
})
