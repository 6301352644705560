/*
 * Pins how one site's search settings turn into request parameters and how the answers are read
 * back. Most cases take the filter and sort rows of a built-in site or a template record, run a
 * selection or sort choice through them, and compare the outcome with a literal object. The later
 * cases turn to the store's own pages, the layouts, paging, and the lists behind the brand and
 * colour pickers.
 */
import type { FilterSelection } from './filters'
import { describe, expect, it } from 'vitest'
import { normalizeSiteValue } from '../sites/siteList'
import { buildFilterQuery } from './filterQuery'
import { countFilters, filterSummary, withValue } from './filters'
import { hasMoreAfter, readGoodsAnswer } from './goodsAnswer'
import { layoutOn } from './layouts'
import { normalizeBrandData, normalizeColorData } from './pickerEntries'
import { buildSearchQuery, getPlatformFilterConfig, searchConfigOf } from './searchConfig'
import { selfStoreFilterParams, selfStoreSortParams } from './selfStore'
import { buildSortQuery, listsort, sortAfterTap, sortAmong, sortLabel } from './sorts'

/**
 * Labels are the catalogue keys themselves here, so expected words such as "search.sortPrice"
 * depend on no language.
 */
const configOf = (site: string) => getPlatformFilterConfig(site, key => key)
const entry = (id: number, more = {}) => ({ id, name: `n${id}`, ...more })
/**
 * A category three levels down, its parents listed from the top. Where an entry has a `linkedId`,
 * that is sent instead of its `id`: Mercari gets "c" for this one, while ZOZOTOWN gets "a" and 2
 * for the two upper levels and nothing for the third.
 */
const deep = entry(3, { linkedId: 'c', parents: [entry(1, { linkedId: 'a' }), entry(2)] })

describe('filters', () => {
  // The last column is the number of filters that count as chosen, which can differ from the
  // number of parameters. Defaults are sent but not counted: an empty Mercari selection gives
  // marketplace 3 and 0. The values `false`, 0 and '0' are real choices, whereas '', an empty list
  // and a switch that is 'on' instead of `true` are not. ZOZOTOWN's presell and secondHand both
  // set `pstype`, and the later row wins with 1, yet both are counted. Colours sent by position
  // count from 1, so `ind` 0 and 4 become 1 and 5.
  it.each<[string, FilterSelection, object, number]>([
    ['mercari', {}, { marketplace: 3 }, 0],
    ['mercari', { mercariType: 3, listingType: '', condition: [], onSale: 'on' }, { marketplace: 3 }, 0],
    ['MERCARI', { mercariType: 2, priceRange: { min: '0', max: '' }, condition: ['1', '3'] }, { marketplace: 2, priceMin: '0', itemConditionId: '1,3' }, 3],
    ['mercari', { category: [deep, entry(4)], color: [entry(7, { ind: 0 })], productType: true }, { marketplace: 3, cid: 'c,4', colorId: '7', timeSale: true }, 3],
    ['RAKUTEN', { condition: false, brand: [entry(1)] }, { news: false }, 1],
    ['YAHOO', { authenticity: 0 }, { isAppraisal: 0 }, 1],
    ['ZOZOTOWN', { presell: true, secondHand: true, sex: '8512_416839' }, { pstype: 1, pgtype: 2, kids: '8512_416839' }, 3],
    ['ZOZOTOWN', { category: [deep], color: [entry(8, { ind: 0 }), entry(9, { ind: 4 })] }, { categoryOne: 'a', categoryTwo: 2, pCocid: [1, 5] }, 2],
    ['ZOZOTOWN', { category: [entry(1)], priceRange: { min: '', max: '900' } }, { categoryOne: 1, pprie: '900' }, 2],
    ['ANIMATE', { saleType: ['4', '5'] }, { node: ['4', '5'] }, 1],
    ['SELF_OPERATED', {}, { productSource: '-1' }, 0],
  ])('of %s: %j', (site, selection, query, count) => {
    const { filterItems } = configOf(site)
    // `toEqual` treats a property that is undefined like one that is missing, so this doesn't tell
    // the two apart.
    expect(buildFilterQuery(selection, filterItems)).toEqual(query)
    expect(countFilters(selection, filterItems)).toBe(count)
  })

  // Both pickers send the parameter `aid`, so only one of them can hold a value at a time.
  it('let a title take the place of a voice actor, but not its removal', () => {
    const items = configOf('ANIMATE').filterItems
    const cartoon = items.find(({ key }) => key === 'cartoon')!
    // Just the rival picker is dropped; `onSale` has nothing to do with `aid` and stays.
    expect(withValue({ voiceActor: [entry(1)], onSale: true }, items, cartoon, [entry(2)])).toEqual({ cartoon: [entry(2)], onSale: true })
    // Emptying the title picker must not wipe the voice actor, which is still the user's choice.
    expect(withValue({ voiceActor: [entry(1)] }, items, cartoon, [])).toEqual({ voiceActor: [entry(1)] })
  })

  it('are told in words', () => {
    // The keys stand in another order than the expected words, which shows that the summary
    // doesn't follow the selection. It doesn't follow SURUGA's rows either, where the price comes
    // before the category.
    const selection = { shop: [entry(1)], onSale: true, condition: 2, priceRange: { min: '100', max: '' }, category: [entry(5), entry(6)] }
    // An open upper price is told as "∞", several entries are joined with "、", and the shop
    // appears by its label alone, without the name of the entry.
    expect(filterSummary(selection, configOf('SURUGA').filterItems)).toBe('分类=n5、n6；价格=100-∞元；成色=search.conditionUsed；在售；search.filterShop')
  })
})

describe('a template site', () => {
  it('is searched as its modules say', () => {
    // The modules arrive as JSON text. They hold one entry that the client doesn't know, and the
    // rest in another order than the one in which filters are offered.
    const config = searchConfigOf({
      value: 'PAYPAY',
      isTempSite: true,
      searchSortModule: JSON.stringify([{ value: 'price', name: '价格', type: 'order' }]),
      searchFilterModule: JSON.stringify([
        { value: 'shops' },
        { value: 'condition', isMultiSelect: true, requestKey: 'rank', options: [{ name: 'A', value: 1 }, { name: 'B', value: 2 }] },
        { value: 'unknown' },
        { value: 'inStockOnly' },
      ]),
    }, key => key)
    // The switch moves to the front and the picker to the end, "unknown" is gone, and the entry
    // "shops" has become the filter `shop`.
    expect(config.filterItems.map(({ key }) => key)).toEqual(['inStockOnly', 'condition', 'shop'])
    const filters = { inStockOnly: true, condition: [1, 2], shop: [entry(9)] }
    // `rank` is the entry's own `requestKey` in place of the usual `itemConditionId`. The limit of
    // 20 comes from the paging of template sites, and "desc" is the second half of the pair that
    // the type "order" adds.
    expect(buildSearchQuery(config, { keyword: 'a', translate: true, sort: { key: 'price', isDescending: true }, filters }, 1))
      .toEqual({ keyword: 'a', page: 1, limit: 20, toTranslate: 1, sort: 'price', order: 'desc', status: 'on', rank: '1,2', sid: '9' })
  })

  // Text that isn't JSON, JSON that isn't a list, and no module at all must each end in empty
  // lists instead of an exception, as the config is built straight from the record.
  it.each(['{broken', '{"value":"shops"}', undefined])('offers nothing for the module %s', (module) => {
    expect(searchConfigOf({ isTempSite: true, searchSortModule: module, searchFilterModule: module }, key => key))
      .toMatchObject({ filterItems: [], sortOptions: [] })
  })
})

describe('sorting', () => {
  // None of these sites offers "offer", so `sortAmong` falls back to `recommend`, or to the first
  // option where that is absent, as on SELFSTORE and SURUGA. RAKUTEN's empty sort value becomes
  // null, while SURUGA's '0' is a non-empty string and is kept. OTHER has no table and gets
  // Mercari's orders.
  it.each([['RAKUTEN', { sort: null }], ['SELFSTORE', { salesOrder: 'asc' }], ['SURUGA', { sort: '0' }], ['OTHER', { sort: 'score' }]])('of %s begins with %j', (site, query) => {
    const { sortOptions } = configOf(site)
    expect(buildSortQuery(sortOptions, sortAmong(sortOptions, { key: 'offer' }))).toEqual(query)
  })

  it('turns round with each tap', () => {
    const { sortOptions } = configOf('ZOZOTOWN')
    // Option 1 is the price, with the pair 32 and 31. Coming from another order, the first tap
    // picks ascending, 32; the next gives 31, and the third 32 again.
    const first = sortAfterTap(sortOptions[1], { key: 'recommend' })
    const second = sortAfterTap(sortOptions[1], first)
    expect([first, second, sortAfterTap(sortOptions[1], second)].map(choice => buildSortQuery(sortOptions, choice).dord)).toEqual([32, 31, 32])
    expect(sortLabel(sortOptions, second)).toBe('search.sortPrice降序')
  })

  it.each([
    ['RAKUMA', 1, 0, { sort: 'like_count', order: '', limit: 40, page: 3 }],
    ['MERCARI', -1, 0, { sort: '', order: 'desc', limit: 40, page: 2, marketplace: 3 }],
    ['PAYPAY', 3, 1, { sort: 'price', order: 'asc', limit: 40, page: 2 }],
  ])('on all sites asks %s by its own words', (site, index, priceOrder, query) => {
    // The page is given as 2, counted from 0. RAKUMA alone gets 3, and its `order` is empty for
    // anything but the price.
    expect(listsort(normalizeSiteValue(site), index, priceOrder, 2)).toEqual(query)
  })
})

it('the store\'s own pages are told of all parameters, also of those that were emptied', () => {
  // The choice is descending by price, so `salesOrder` is present but empty. The conditions go out
  // under two names in the order of choosing, and a missing `productSource` becomes the number -1.
  expect({ ...selfStoreSortParams({ key: 'price', isDescending: true }), ...selfStoreFilterParams({ condition: ['3', '1'] }) })
    .toEqual({ salesOrder: '', priceOrder: 'desc', priceMin: '', priceMax: '', selfStoreProductStatus: '3,1', itemConditionId: '3,1', salesType: '', productSource: -1 })
})

it('narrow layouts are not for sites with two prices', () => {
  expect([layoutOn('SURUGA', 'quad'), layoutOn('YAHOO', 'waterfall'), layoutOn('mercari', 'quad')]).toEqual(['grid', 'waterfall', 'quad'])
})

/**
 * Only the number of goods matters to the paging cases, so they are empty objects.
 */
const two = [{}, {}]

// Goods may stand under `list`, `items` or `products`, or be the whole answer. Without a usable
// total the number of goods stands in, so a total of 0 beside two goods reads as 2. For RAKUTEN a
// `totalPage` of 1 outweighs both the total of 99 and `hasNext`.
it.each([
  ['mercari', { list: two, meta: { hasNext: null } }, 2, true],
  ['PAYPAY', { list: two, total: 0, meta: { hasNext: null } }, 2, false],
  ['RAKUTEN', { list: two, total: 99, totalPage: 1, meta: { hasNext: true } }, 99, false],
  ['ANIMATE', { items: two, totalCount: 3 }, 3, true],
  ['MAGI', { products: [{}, {}, {}], total: 9 }, 9, false],
  ['MAGI', two, 2, false],
  ['MAGI', null, 0, false],
])('the first page of %s in the form %j', (site, answer, total, hasMore) => {
  const result = readGoodsAnswer(site, answer)
  expect([result.total, hasMoreAfter(result, result.data.length, 2)]).toEqual([total, hasMore])
})

// The letter comes from `alphabet` or the first letter of `subname`, in upper case; what isn't
// Latin goes under "#". Data already grouped by letter keeps its groups, but a group that isn't a
// list, like D, is dropped. An entry without an id takes the end of its `href`, as the string
// "55".
it.each([
  [[{ id: 1, name: 'ア', subname: 'アト' }, { id: 2, name: 'ビ', subname: 'bee' }], { 'B': [2], '#': [1] }],
  [[{ brandId: 7, brandName: 'Zed', alphabet: 'Z' }, { brandId: 8, brandName: 'あ', alphabet: 'あ' }], { 'Z': [7], '#': [8] }],
  [{ C: [{ href: '/brand/55', brandKatakanaName: 'シ' }], D: 'none' }, { C: ['55'] }],
  [null, {}],
])('brands stand under their letters: %j', (data, ids) => {
  // Compared as lists of pairs, since objects would be equal in any key order. "#" has to come
  // last even though its brand came first in the data.
  expect([...normalizeBrandData(data)].map(([letter, entries]) => [letter, entries.map(({ id }) => id)])).toEqual(Object.entries(ids))
})

it('colours keep their places in the site\'s list', () => {
  // The first entry has neither name nor unit and is left out, yet the second keeps `ind` 1.
  // Renumbering after the removal would make ZOZOTOWN's colour filter, which sends positions, ask
  // for another colour.
  expect(normalizeColorData([{ id: 5 }, { colorName: '红', unit: '255, 0,0' }])).toEqual([{ id: '红', name: '红', rgb: '#ff0000', ind: 1 }])
})
