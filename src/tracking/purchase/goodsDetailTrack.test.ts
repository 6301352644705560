/*
 * Checks what a product's detail view reports about the way the user came. The way's `gsChain` and
 * `sourcePage` settle the source page, while the source identity comes from the search text or
 * from the home page's remembered keyword. Reports are caught by a spy, so the parameters can be
 * compared directly.
 */
import type { Way } from './goodsDetailTrack'
import { beforeEach, expect, it, vi } from 'vitest'
import { getHomeSourceIdentity, setHomeSourceIdentityFromKeyword } from '../funnels'
import { pointReport } from '../pointReport'
import { reportDetailShowChain, reportDetailView } from './goodsDetailTrack'

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.spyOn(pointReport, 'event').mockImplementation(() => {})
})

it.each<[Way, string, string]>([
  [{ gsChain: 'search_keyword' }, '搜索结果页', '相机'],
  [{ gsChain: 'home_category' }, '首页分类推荐', '关键词：手办'],
  [{ gsChain: 'cart_add_more_go_shopping' }, '购物车', ''],
  [{ gsChain: 'search_seller', sourcePage: '签到' }, '签到', '相机'],
  [{ sourcePage: 'zone' }, '', ''],
])('a view by way of %j comes from "%s" and "%s"', (way, 来源页面, 来源标识) => {
  // Set for every row, though only `home_category` reports it, as 关键词：手办.
  setHomeSourceIdentityFromKeyword('手办')
  // The freight arrives as display text and is reported as bare digits: '运费1,200円' becomes '1200'.
  reportDetailView({ ...way, searchValue: '相机' }, { goodsId: 'm1', site: 'mercari', productType: '', category: '', freight: '运费1,200円' })
  expect(pointReport.event).toHaveBeenCalledWith('product_detail_page_view', expect.objectContaining({ 商品ID: 'm1', 来源页面, 来源标识, 日本国内运费: '1200' }))
  // Reporting the `home_category` view uses the identity up; other ways leave it in place.
  expect(getHomeSourceIdentity() === '').toBe(way.gsChain === 'home_category')
})

it('the first three levels of a block hear that its product opened', () => {
  reportDetailShowChain({ fromChain: 'a__b__c__d' }, 'm1')
  // The fourth level, `d`, gets no event, and a missing SKU is reported as '0'.
  expect(vi.mocked(pointReport.event).mock.calls).toEqual(['a', 'a__b', 'a__b__c'].map(level => [`detail_show_chain_${level}`, { goodsId: 'm1', skuId: '0' }]))
})
