/*
 * Pins down what the older lists send for each site and the rules around it: filters at the start,
 * kept filters, stored brands and the end of paging. Most cases call the rules as plain functions.
 * Only the last one runs `useGoods`, in an effect scope of its own and with a made-up `ask`.
 */
import type { ListRules } from './listRules'
import type { SiteSearch } from '@/domain/search/searchConfig'
import { describe, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { getBrandsList } from '@/api/searchFilters'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useGoods } from './goods'
import { siteFilterRecord } from './kept'
import { loadGroups } from './pickers/options'
import { siteListRules } from './siteList'
import { templateListRules } from './templateList'

vi.mock('@/api/searchFilters')

const searchOf = (search: Partial<SiteSearch>): SiteSearch => ({ keyword: '手办', translate: false, filters: {}, ...search })
const byPrice = { key: 'price' }

describe('the second page of the older list', () => {
  // Each row names the site, the search, fields that the query must contain and names that it must
  // not have. The last list is needed because `toMatchObject` lets further fields pass. In the
  // first RAKUTEN row a minimum of 99.6 is sent as 100, while the empty maximum is not sent at
  // all.
  it.each<[string, Partial<SiteSearch>, sent: object, leftOut?: string[]]>([
    ['mercari', { sort: { key: 'newest' } }, { page: 1, limit: 40, sort: 'created_time', order: 'desc', marketplace: '3', bid: '' }, ['originSite']],
    ['PAYPAY', {}, { page: 2, sort: 'ranking', order: 'asc', originSite: 'PAYPAY' }, ['cid', 'status']],
    ['PAYPAY', { sort: { key: 'popularity' } }, { sort: 'likeCounts', order: 'desc' }],
    ['SURUGA', {}, { sort: 0, status: 'on' }, ['saleClassified']],
    ['SURUGA', { filters: { inStock: false, condition: 1 } }, { status: 'off', saleClassified: 1 }],
    ['RAKUTEN', { filters: { priceRange: { min: '99.6', max: '' } } }, { priceMin: 100 }, ['priceMax', 'news']],
    ['RAKUTEN', { filters: { condition: false } }, { news: false }],
    ['ANIMATE', { filters: { onSale: true, conditions: [4] } }, { node: [4, 7], status: 'on_sale' }, ['type']],
    ['SELFSTORE', { sort: byPrice, filters: { conditions: [1, 3] } }, { sort: 'price', priceOrder: 'asc', itemConditionId: '1,3', selfStoreProductStatus: '0,2' }],
    ['YAHOO-AUCTIONS', { filters: { authenticity: 0 } }, { condition: 'score2', isAppraisal: 0 }, ['order', 'batch']],
    ['BUNJANG', { sort: byPrice, filters: { freeShipping: '2' } }, { sort: 'asc', order: 'asc', shippingPayerId: '2', cursor: 'next' }],
    ['HARDOFF', { sort: { key: 'newest' } }, { sort: 'created_time', originSite: 'HARDOFF' }],
    [
      'ZOZOTOWN',
      { filters: { sex: '8512_416839', brand: [{ id: 7, name: 'sorbet' }], color: [{ id: '黑', name: '黑', ind: 0 }] } },
      { pkeyv: '手办', pno: 2, sex: 'kids', kids: '8512_416839', brand: 'sorbet', pCocid: [1] },
      ['keyword', 'originSite'],
    ],
  ])('%s, %j', (site, search, sent, leftOut = []) => {
    // Place 1 is the second page, since places count from 0: mercari is sent page 1, PAYPAY page
    // 2. The cursor `next` shows up in the row of BUNJANG.
    const query = siteListRules(site, false).queryOf(searchOf(search), 1, 'next')
    expect(query).toMatchObject(sent)
    // `in` also finds a field that is present but undefined, so these names must be absent
    // altogether.
    expect(leftOut.filter(name => name in query)).toEqual([])
  })

  it('follows the search page in leaving out what is sold', () => {
    const statusOn = (site: string) => {
      const { queryOf, filtersAtStart } = siteListRules(site, true)
      // The kept `inStock: false` goes through `filtersAtStart` first and doesn't win: SURUGA is
      // sent `on`, though the same filter given straight to `queryOf` in the table above sends
      // `off`.
      return queryOf(searchOf({ filters: filtersAtStart({ inStock: false }) }), 1).status
    }
    expect(['mercari', 'RAKUMA', 'SURUGA', 'ZOZOTOWN'].map(statusOn)).toEqual(['on_sale', 'on_sale', 'on', undefined])
  })
})

it('begins a template site with its first order and what is in stock, unless its modules are switched off', () => {
  // One module is JSON text and the other a ready list, and both forms must be understood.
  const record = { value: 'TOWER', searchSortModule: '[{"value":"price","type":"order"}]', searchFilterModule: [{ value: 'inStockOnly' }] }
  expect(templateListRules({ ...record, searchSwitch: true }).queryOf(searchOf({}), 0)).toMatchObject({ page: 1, sort: 'price', order: 'asc', status: 'on' })
  expect(templateListRules(record).queryOf(searchOf({}), 0)).toMatchObject({ sort: '', status: '' })
  expect(templateListRules(record).hasBar).toBe(false)
})

it('keeps the filters of the other list', () => {
  // Both entries live in one record under the site's key, so a careless removal of one would take
  // the other with it.
  const [own, other] = [siteFilterRecord('MAGI', 'siteList'), siteFilterRecord('MAGI', 'templateList')]
  other.write({ inStockOnly: false })
  own.write({ onSale: true })
  own.remove()
  expect([own.read(), other.read()]).toEqual([undefined, { inStockOnly: false }])
})

it('keeps brands for three days, beside the lists of the search', async ({ onTestFinished }) => {
  // The clock moves only when told to, which lets the case test the expiry to the millisecond.
  vi.useFakeTimers({ now: 1e12 })
  onTestFinished(() => void vi.useRealTimers())
  vi.mocked(getBrandsList).mockResolvedValue({ brands: ['zeta', '1st', 'Aoi'].map((name, id) => ({ id, name, subname: name })) })
  // Belongs to another picker that uses the same record, and must survive when the brands write
  // their own expiry.
  safeSetStorageSync('threeDayTimestamp', { mercari_ColorList: 5 })

  const groups = await loadGroups('mercari', 'brand')
  // Exactly three days later the lists still hold, as they expire only once the time is past.
  vi.advanceTimersByTime(259_200_000)
  // Compared as entries because `toEqual` ignores the order of keys, and the letters must come
  // back from storage in the order in which they were fetched.
  expect(Object.entries(await loadGroups('mercari', 'brand'))).toEqual(Object.entries(groups))
  expect(Object.keys(groups)).toEqual(['A', 'Z', '#'])
  expect(getBrandsList).toHaveBeenCalledTimes(1)

  vi.advanceTimersByTime(1)
  await loadGroups('mercari', 'brand')
  expect(getBrandsList).toHaveBeenCalledTimes(2)
  expect(getStorageSync('threeDayTimestamp')).toEqual({ mercari_ColorList: 5, mercari: Date.now() + 259_200_000 })
})

it('an update of a site that doesn\'t say where its goods end keeps all pages; one that comes again is the last', async () => {
  // With `fullPage` at 1 each page of one product counts as full, so only a repeated page can end
  // this list.
  const rules = ref<ListRules>({
    ...siteListRules('HARDOFF', false),
    queryOf: (_, page) => ({ page }),
    // Gives the ids 0, 1, 2, 3 and then 3 again: place 4 yields the smaller of 4 and 3.
    ask: async ({ page }) => ({ list: [{ id: `${Math.min(Number(page), 3)}` }] }),
    fullPage: 1,
  })
  const goods = effectScope().run(() => useGoods('HARDOFF', rules, ref(searchOf({})), () => {}))!
  const told = () => [goods.state, goods.batches.flat().map(({ id }) => id).join('')]
  for (let page = 0; page < 3; page++)
    await goods.more()
  await goods.update()
  expect(told()).toEqual(['ready', '012'])
  await goods.more()
  // The call before brought 3, and this one brings it again. That ends the list, without a second
  // 3 in it.
  await goods.more()
  expect(told()).toEqual(['end', '0123'])
})
