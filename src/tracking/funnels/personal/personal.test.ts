/*
 * Drives the footprints report and the entry lookup of the personal funnel on a faked page stack.
 * The page below the footprints decides the opener: a known route becomes its label, while
 * 'pages/index/index' stays as its address.
 */
import { expect, it, vi } from 'vitest'
import { personalFunnel, reportFootprints } from '.'
import { collectReports, reports, standOn } from '../testing'

collectReports()

it.each([
  ['subPackages/search/goodsList/index', '搜索结果页'],
  ['subPackages/pagesOther/goods_details/template', '详情页'],
  ['pages/my/index', '个人中心'],
  ['pages/index/index', 'pages/index/index'],
])('footprints opened from %s', (previous, opener) => {
  standOn('pages/users/footprint/index', {}, previous)
  reportFootprints('sellers', 3)
  const params = { 当前选中Tab: '卖家', 当前Tab下足迹数量: 3, 来源页面: opener }
  // The funnel step goes out before the plain event, and `toEqual` holds them to that order. The
  // collector has already cut `gs_chain@@` off the name.
  expect(reports()).toEqual([{ name: 'footprint_page_view@@足迹页曝光@@1@@足迹-结算链路漏斗', params }, { name: 'footprint_page_view', params }])
})

it('footprints that nothing lies below were opened by themselves', () => {
  vi.stubGlobal('getCurrentPages', () => [{ route: 'pages/users/footprint/index' }])
  reportFootprints('goods', 0)
  expect(reports()[0].params.来源页面).toBe('足迹')
})

it.each(['favorite', 'Favorite', 'personal_favorite', 'personal'])('%s in an address', (value) => {
  // Only the exact bare spelling names an entry; a capital or a prefix gives an empty string.
  expect(personalFunnel.resolveEntry(value)).toBe(value === 'favorite' ? 'favorite' : '')
})
