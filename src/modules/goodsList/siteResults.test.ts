/*
 * Runs useSiteResults against a mocked fetch, to check that a page shorter than the limit doesn't
 * end the list while the total is still unreached.
 */
import type { SiteFilterConfig } from '@/domain/search/searchConfig'
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { fetchGoodsData } from './fetchGoodsData'
import { useSiteResults } from './siteResults'

vi.mock('./fetchGoodsData')

it('goes on after short pages until all goods have come', async () => {
  let id = 0
  // Each call brings two new goods although the limit is 3, so the running count goes 2, 4, 6.
  // Only the third page carries it past the total of 5.
  vi.mocked(fetchGoodsData).mockImplementation(async () => ({ data: [{ id: ++id }, { id: ++id }], total: 5, hasNext: null, meta: { sourceKeyword: '', targetKeyword: '' } }))
  const config: SiteFilterConfig = { pagination: { startPage: 1, defaultLimit: 3, pageKey: 'page', limitKey: 'limit', keywordKey: 'keyword' }, filterItems: [], sortOptions: [], searchSwitch: true }
  const results = effectScope().run(() => useSiteResults(() => ({ site: 'MAGI', config, keyword: '', translate: false, filters: {} })))!
  while (results.state !== 'end')
    await results.more()
  expect(results.batches.flat()).toHaveLength(6)
})
