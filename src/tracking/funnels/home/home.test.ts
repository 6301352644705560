/*
 * Checks what the home page and its zones report, and how a product opened later learns where the
 * user came from. The remembered entry, the time of leaving a product and the source identity
 * outlive a single call, so tests set them through one function and read them through another. The
 * current page's address is the other input: depending on its options it overrides the remembered
 * entry, clears it or leaves it alone.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { clearHomeEntryContext, consumeHomeDetailReturn, getHomeChainQuery, getHomeSourceIdentity, markHomeDetailReturn, reportHome, reportHomeFeedClick, reportHomeRecommendation, reportHomeResult, reportHomeResultClick, reportHomeTab, reportMercariZoneClick, reportZone } from '.'
import { collectReports, reported, reports, standOn } from '../testing'

const home = 'pages/index/index'

collectReports()
// The remembered entry lives in a module variable, and setting it to an empty string keeps the old
// value, so it has to be cleared explicitly or it would leak into the next test.
beforeEach(() => {
  clearHomeEntryContext()
  standOn(home)
})

/**
 * Has both ids on purpose: the home feeds report `id` first (7), whereas zone lists prefer
 * `externalId` ('m1').
 */
const product = { id: 7, externalId: 'm1', originSite: 'MERCARI' }

describe('the home page', () => {
  it('is the first step of every way that begins there', () => {
    reportHome()
    // Five chains share this first step. The zone chains are absent because they start with a page
    // view of their own.
    expect(reported()).toEqual([
      'home_page_view@@进入首页@@1@@首页推荐-结算链路漏斗',
      'home_page_view@@进入首页@@1@@首页推荐-各分类-结算链路漏斗',
      'home_page_view@@进入首页@@1@@首页推荐-各分类-各推荐词-结算链路漏斗',
      'home_page_view@@进入首页@@1@@首页推荐-各分类-推荐站点-结算链路漏斗',
      'home_page_view@@进入首页@@1@@首页金刚区站点-结算链路漏斗',
    ])
  })

  it('knows once, and not for long, that the user comes back from a product', () => {
    markHomeDetailReturn()
    vi.advanceTimersByTime(3000)
    // Exactly 3000 ms still counts as a return. The first call resets the time to 0, so the second
    // one answers false.
    expect([consumeHomeDetailReturn(), consumeHomeDetailReturn()]).toEqual([true, false])
    markHomeDetailReturn()
    vi.advanceTimersByTime(3001)
    expect(consumeHomeDetailReturn()).toBe(false)
  })

  it('counts an opened product for the list that showed it alone', () => {
    reportHomeFeedClick('recommend', product)
    reportHomeFeedClick('category', product, '手办')
    // Without a category name the first click falls back to 首页. The second stays with `category`,
    // because the home page's address holds no entry that would take precedence.
    expect(reports()).toEqual([
      { name: 'home_recommend_product_click@@点击商品@@3@@首页推荐-结算链路漏斗', params: { 商品ID: 7, 所属站点: 'MERCARI', home_category: '首页' } },
      { name: 'home_category_product_click@@分类页点击推荐商品@@4@@首页推荐-各分类-结算链路漏斗', params: { 商品ID: 7, 所属站点: 'MERCARI', 分类名称: '手办' } },
    ])
  })

  // The search word wins over the name. An empty site name falls back to the site's `value`, not
  // its `Text`, and a keyword without a site is reported for 全站.
  it.each([
    [{ type: 'keyword', name: '高达', keyword: 'ガンダム' }, 'keyword', { 推荐词: 'ガンダム', 当前搜索的站点: '全站' }],
    [{ type: 'site', name: '', siteInfo: { value: 'SURUGA', Text: '骏河屋' } }, 'site', { 推荐站点: 'SURUGA' }],
  ])('recommends %j', (item, entry, params) => {
    expect(reportHomeRecommendation({ image: '', ...item }, { categoryId: 3, categoryName: '模型' })).toBe(entry)
    expect(reports()).toEqual([expect.objectContaining({ params: { ...params, 分类名称: '模型', 分类ID: 3 } })])
  })
})

// The last two columns are the entry expected on that page and after returning home. A `gsChain`
// in the address decides for its own page but leaves the memory intact, so `home_category` comes
// back later. A coupon page wipes the memory for good, while 金刚区 is no detail source page and
// changes nothing.
it.each([
  ['a page without a source', {}, 'home_category', 'home_category'],
  ['a page that the home page led to', { gsChain: 'home_site' }, 'home_site', 'home_category'],
  ['a page of another funnel', { gsChain: 'search_image' }, undefined, 'home_category'],
  ['a page that a coupon led to', { sourcePage: encodeURIComponent('优惠券') }, undefined, undefined],
  ['a page that the tool grid led to', { sourcePage: '金刚区' }, 'home_category', 'home_category'],
])('after a category of the home page, products opened from %s', (_, options, gsChain, later) => {
  // Index 2 is remembered as `category`; index 0 would have meant `recommend`.
  reportHomeTab('首页', '手办', 2)
  standOn('subPackages/pagesOther/goods_cate/goods_cate', options)
  expect(getHomeChainQuery().gsChain).toBe(gsChain)
  standOn(home)
  expect(getHomeChainQuery().gsChain).toBe(later)
})

describe('a zone', () => {
  // An unknown source such as HOME_BANNER is treated like a missing one: the zone's own label
  // stands in.
  it.each([
    [undefined, '骏河屋专区页'],
    [encodeURIComponent('营销位'), '营销位'],
    ['HOME_BANNER', '骏河屋专区页'],
  ])('entered by %j', (sourcePage, entrance) => {
    standOn('subPackages/search/shopsSuruga/index', { sourcePage })
    reportZone('shops_surugaya')
    expect(reports()).toEqual([{ name: 'shopsSurugaya_page_view@@进入骏河屋活动专区@@1@@骏河屋专区-结算链路漏斗', params: { 所属站点: 'SURRUGA', 入口来源: entrance } }])
  })

  // The view reports the zone's fixed site, but the click takes the listing's, as the product has
  // none. The 骏河屋 click leaves out site and keyword and, without a filter, gives the sort order as
  // the source. `gang` is neither a zone here nor `keyword`, so its entrance is empty.
  it.each([
    ['mercari', 'mercari_search_product_view', { 所属站点: 'MERCARI', 入口来源: '煤炉专区搜索结果页' }, 'mercari_search_product_click', { 所属站点: 'SURUGA', 搜索关键词: '高达', 排序方式: '最新排序' }],
    ['shops_surugaya', 'shopsSurugaya_product_view', { 所属站点: 'SURRUGA', 入口来源: '骏河屋专区搜索结果页' }, 'shopsSurugaya_product_click', { 商品来源: '最新排序', 筛选条件: '' }],
    ['keyword', 'search_result_view', { 入口来源: '搜索结果页' }, 'search_result_product_click', { 所属站点: 'SURUGA', 搜索关键词: '高达', 排序方式: '最新排序' }],
    ['gang', 'search_result_view', { 入口来源: '' }, 'search_result_product_click', { 所属站点: 'SURUGA', 搜索关键词: '高达', 排序方式: '最新排序' }],
  ] as const)('or recommendation (%s) led to results', (entry, view, viewed, click, clicked) => {
    reportHomeResult(entry, { 结果数量: 3 })
    reportHomeResultClick(entry, { id: 7 }, { keyword: '高达', sort: '最新排序', site: 'SURUGA' })
    expect(reports().map(({ name, params }) => [name.split('@@')[0], params])).toEqual([
      [view, { 结果数量: 3, ...viewed }],
      [click, { 商品ID: 7, 来源标识: '关键词：高达', ...clicked }],
    ])
  })

  it('tells the page of a product what the user had searched for, unless it was nothing', () => {
    reportHomeResultClick('collezie', product, { keyword: '高达' })
    expect(getHomeSourceIdentity()).toBe('关键词：高达')
    // A click in this zone's list involves no keyword, so it has to erase the identity left by the
    // search before it; otherwise the next product page would report 高达.
    reportMercariZoneClick(product, '折扣=30%OFF')
    expect(getHomeSourceIdentity()).toBe('')
    expect(reports().at(-1)?.params).toEqual({ 商品ID: 'm1', 所属站点: 'MERCARI', 商品来源: '筛选', 筛选条件: '折扣=30%OFF', 入口来源: '煤炉专区页', 来源标识: '推荐' })
  })
})
