/*
 * Checks the information block and the sheet of all attributes by turning their rows into short
 * strings. `product` builds goods and a SKU from the few fields that a case names, `infoRows` or
 * `templateRows` makes the rows, and `byKind` makes them readable by kind. Texts are replaced by
 * the last part of their key, so the expectations don't depend on a language.
 */
import type { Fact } from './attributes'
import type { Goods } from './goods'
import type { InfoRow, InfoState } from './infoRows'
import type { SelectedSku } from './selection'
import { describe, expect, it } from 'vitest'
import { moreInfoOf } from './attributes'
import { infoRows, isFreight, templateRows } from './infoRows'
import { selectSku } from './selection'
import { goodsOn } from './testing'

const textOf = (key: string) => key.split('.')[1]
const state: InfoState = { isAgent: true, numOfOptionalSpec: 3, selectedAttrLabel: '', noteFilledNums: 1 }

/** Stressed values stand between stars. */
const read = ({ label, value, unit = '', isStressed }: Fact) => `${label}:${isStressed ? `*${value}*` : value}${unit}`
/**
 * Lines join their facts with "|", and the insurance text comes last. `tone` and `freeShipping`
 * are left out, so no case here notices a change in them.
 */
function readRow(row: InfoRow) {
  if ('lines' in row)
    return row.lines.map(({ facts, protection }) => [...facts.map(read), ...protection ? [protection.text] : []].join('|'))
  return ('cells' in row ? row.cells : [row.entry]).map(read)
}
/**
 * Keyed by kind, the rows lose their order, and a second row of the same kind would replace the
 * first.
 */
const byKind = (rows: InfoRow[]) => Object.fromEntries(rows.map(row => [row.kind, readRow(row)]))

type Case = Partial<Omit<Goods, 'shipping'>> & { shipping?: Partial<Goods['shipping']>, sku?: Partial<SelectedSku>, state?: Partial<InfoState> }

/**
 * `shipping` is merged by itself, so a case that names only `postage` keeps the other shipping
 * fields. The SKU is selected with nothing chosen, and the case's own fields are laid over it.
 */
function product(site: string, { sku, shipping, ...more }: Case): [Goods, SelectedSku] {
  const bare = goodsOn(site)
  const goods = { ...bare, category: 'Toys', ...more, shipping: { ...bare.shipping, ...shipping } }
  return [goods, { ...selectSku(goods, []), ...sku }]
}

/**
 * The code on the second line makes it the site's fee. The block then takes it out of the
 * attributes, which leaves Maker and Scale: two, so still lines and not a strip.
 */
const details = (code: string) => [{ key: 'Maker', value: 'A' }, { key: 'Fee', value: '240円', code }, { key: 'Scale', value: '1/7' }]
const auction = { mercari: { ...goodsOn('MERCARI').mercari!, auction: { startingPrice: 12000 } } }
const yahoo = { autoExpand: true, number: 1, startingPrice: 12000, endTime: '12-27', isShop: true }
/**
 * The cast allows notes with hardly any fields, since the block only needs their number, the 2 in
 * "1/2".
 */
const rakuten = { is39Shop: true, isCollect: false, sellerNotes: [{ values: [] }, { values: [] }] } as unknown as Goods['rakuten']
const free = 'serviceCharge_2:freeService'

describe('the information block', () => {
  // Each case gives a title, a site, what differs from a bare product, and the rows expected.
  // `undefined` demands that a row is missing.
  it.each<[string, string, Case, Record<string, string[] | undefined>]>([
    ['two attributes are lines, and the fee is none', 'SURUGA', { detailList: details('ORDER_FEE') }, { category: ['category:Toys', 'Maker:A', 'Scale:1/7'], service: [free, 'Fee:*240円*'] }],
    ['three are a strip', 'MAGI', { detailList: details('FEE_NAME_CODE'), releaseDate: 'May' }, { attributes: ['category:Toys', 'Maker:A', 'Scale:1/7', 'releaseTime:May'], category: undefined }],
    ['two of an auction are', 'MERCARI', auction, { attributes: ['category:Toys', 'bidCount:*0*numberText', 'startingPrice:*12,000*JPY'] }],
    ['a shop adds tax', 'YAHOO-AUCTIONS', { yahoo }, { service: [free, 'japaneseConsumptionTax:getABidPrice'] }],
    ['insured shipping', 'MERCARI', { shipping: { payer: 'seller', method: 'Post', isEnsured: true, fromArea: 'Kyoto', duration: '2d' } }, { logistics: ['jpyFreight:sellPay|safeguardYesTitle', 'shippingAddress:Kyoto|deliveryCycle:2d'] }],
    ['uninsured, and no duration', 'RAKUMA', { shipping: { method: 'Post' } }, { logistics: ['jpyFreight:buyPay|safeguardNoTitle noafterSalesService'] }],
    ['freight in Korea', 'BUNJANG', { shipping: { postage: 800, fromArea: 'Seoul' } }, { logistics: ['krFreight:*800JPY*'] }],
    ['no costs unless we buy', 'PAYPAY', { state: { isAgent: false } }, { service: undefined, logistics: undefined }],
    ['the chosen variant', 'RAKUTEN', { rakuten, sku: { barCode: 'b', postage: 500, shippingDuration: '5d' } }, { logistics: ['jpyFreight:*500JPY*', '39shop:39ShopsTips', 'deliveryCycle:5d'], notes: ['orderNotes:1/2'] }],
    ['no notes without a variant', 'RAKUTEN', { rakuten, sku: { barCode: '' } }, { notes: undefined, specs: ['optionsSpec:inTotal 3 specificationsCanSelect'] }],
    ['procured', 'SELFSTORE', { selfStore: { salesType: 2 } }, { category: ['category:Toys', 'mediateDay:3to5Days'], logistics: undefined }],
    ['made to order', 'SELFSTORE', { selfStore: { salesType: 1 }, shipping: { time: 'June' } }, { logistics: ['shippingTime:June'] }],
    ['on offer', 'SELFSTORE', { sku: { activeStatus: 2, buyLimitPerson: 2 } }, { service: [free, 'restrictiveLabel:restrictiveConditions•quota2piece'], logistics: ['shippingTime:1to2Days'] }],
    ['chosen', 'ANIMATE', { state: { selectedAttrLabel: 'Red,M' } }, { specs: ['optionsSpec:Red,M'] }],
    ['nothing to choose', 'ANIMATE', { state: { selectedAttrLabel: 'Red,M', numOfOptionalSpec: 0 } }, { specs: ['optionsSpec:'] }],
    ['no rows of its own', 'AMAZON', {}, { category: undefined, logistics: undefined, afterSales: ['afterSalesService2:noAftersaleServiceProvided'] }],
  ])('%s (%s)', (_, site, given, expected) => {
    const rows = byKind(infoRows(...product(site, given), { ...state, ...given.state }, textOf))
    // Only the kinds that a case names are compared, so other rows may come and go without failing
    // it.
    expect(Object.fromEntries(Object.keys(expected).map(kind => [kind, rows[kind]]))).toEqual(expected)
  })

  it.each([
    ['SNKRDUNK', ['originalStationTransactionFee:*1,320JPY*']],
    ['AMAZON', undefined],
  ] as const)('of %s follows its template', (site, service) => {
    // Each value is the line's position in the list, so "SALE_TIME:4" shows which line was read.
    // The expected order differs from this one because `templateRows` sets its own. FREE_SHIPPING
    // gives ":0", as its label is dropped.
    const lines = ['FREE_SHIPPING', 'ARRIVE_WAREHOUSE_TIME', 'FREIGHT_TYPE', 'JPY_FREIGHT', 'SALE_TIME', 'OTHER'].map((code, at) => ({ code, label: code, value: `${at}` }))
    const rows = byKind(templateRows(lines, { ...state, site, linkedFee: 1320 }, textOf))
    expect([rows.category, rows.service, rows.logistics]).toEqual([['SALE_TIME:4'], service, ['JPY_FREIGHT:3', 'FREIGHT_TYPE:2|ARRIVE_WAREHOUSE_TIME:1', ':0']])
  })
})

// Unlike the block, the sheet keeps Suruga's fee among the attributes, in its place and not
// stressed. It shows the delivery time for Suruga but not for Mercari, and leaves the Yahoo
// starting price ungrouped.
it.each<[string, Case, string[]]>([
  ['MERCARI', { ...auction, shipping: { duration: '2d' } }, ['bidCount:*0*numberText', 'startingPrice:*12,000*JPY']],
  ['SURUGA', { detailList: details('ORDER_FEE'), releaseDate: 'May', shipping: { duration: '2d' } }, ['deliveryCycle:2d', 'Maker:A', 'Fee:240円', 'Scale:1/7', 'releaseTime:May']],
  ['YAHOO-AUCTIONS', { yahoo }, ['automaticExtension:yes', 'earlyTermination:no', 'lotQuantity:1', 'startingPriceRange:12000', 'endTime:12-27japanTime', 'japaneseConsumptionTax:getABidPrice']],
])('the sheet tells all of a product of %s', (site, given, facts) => {
  expect(moreInfoOf(...product(site, given), textOf).map(read)).toEqual(['category:Toys', ...facts])
})

// "12,00日元" fails because a comma must be followed by three digits, "3-5天" because a digit follows
// the dash, and "800 日元" because of the space before the unit.
it('only amounts count as amounts', () => {
  expect(['1,200日元', '800', '0.5元', '', '由卖家承担(包邮)', '12,00日元', '3-5天', '800 日元'].filter(isFreight)).toEqual(['1,200日元', '800', '0.5元'])
})
