/*
 * Checks which events the category funnel sends for a page and its `gsChain`, and which source
 * page they carry. The tests put the user on a page with `standOn`, call a reporter and read what
 * was sent. A read gives only what came since the last one, so the order of calls and expectations
 * matters.
 */
import { expect, it, vi } from 'vitest'
import { categoryFunnel, consumeCategoryEntrySource, reportHelpBuyAdded, reportSiteList, reportSiteListClick, reportSitesTab, setCategoryEntrySource, trackProductDetailView } from '.'
import { collectReports, reported, reports, standOn } from './testing'

collectReports()

const goods = 'subPackages/pagesOther/goods_details/index'

it('the sites tab hears once, and not for long, which page sent the user', () => {
  standOn('pages/site/index')
  setCategoryEntrySource('优惠券')
  // An empty source leaves the kept one as it is.
  setCategoryEntrySource('')
  // One call sends two events, the funnel step and the plain one, hence four in all. The second
  // call finds nothing kept and falls back to the previous route.
  reportSitesTab('self_buy', consumeCategoryEntrySource())
  reportSitesTab('self_buy', consumeCategoryEntrySource())
  expect(reports().map(({ name, params }) => [name.split('@@')[0], params.来源页面])).toEqual([
    ['category_site_page_view', '优惠券'],
    ['category_site_page_view', '优惠券'],
    ['category_site_page_view', 'pages/index/index'],
    ['category_site_page_view', 'pages/index/index'],
  ])
  setCategoryEntrySource('会员中心')
  vi.advanceTimersByTime(300_001)
  expect(consumeCategoryEntrySource()).toBe('')
})

const event = 'category_site_list_page_view'

// After `gsChain` come the events of the list, then those of the click that follows. For
// `home_site` the list is no funnel step, but the click is.
it.each([
  ['category_site', [`${event}@@站点分类页曝光@@2@@分类-结算链路漏斗`, event], []],
  ['category_help', [event], []],
  ['home_gang', [`${event}@@站点内页@@2@@首页金刚区站点-结算链路漏斗`, event], []],
  ['home_site', [event], ['home_recommend_product_click@@点击商品@@4@@首页推荐-各分类-推荐站点-结算链路漏斗']],
  [undefined, [event], []],
])('a site opened with %j reports its list and an opened product', (gsChain, list, click) => {
  standOn('subPackages/pagesOther/goods_cate/goods_cate', { gsChain })
  reportSiteList('MERCARI')
  expect(reported()).toEqual(list)
  reportSiteListClick({ id: 7 }, 'MERCARI')
  expect(reported()).toEqual(click)
})

it('a product counts for the page that sent the user to its site', () => {
  standOn(goods, { gsChain: 'category_site', sourcePage: '优惠券' })
  trackProductDetailView({ product_id: 7 })
  // Without `sourcePage` the label of the entry stands in.
  standOn(goods, { gsChain: 'category_site' })
  trackProductDetailView({ product_id: 7 })
  expect(reports().map(({ params }) => params.来源页面)).toEqual(['优惠券', '分类模块'])
})

it('buying by link has no page of a product, and goes from its form to the payment', () => {
  // With no code given, the text of the failure is reported in its place.
  reportHelpBuyAdded({ externalProductUrl: 'https://shop.example/1', price: 1200, number: 2, payPostage: 0, linkedFee: 0 }, { msg: '超时' })
  expect(reports()[0].params).toEqual({ 站点链接: 'https://shop.example/1', 操作结果: 'fail', 失败错误码: '超时', 商品价格: 1200, 购买数量: 2 })
  standOn(goods, { gsChain: 'category_help' })
  trackProductDetailView({ product_id: 7 })
  categoryFunnel.trackOrderConfirmView({ entry: 'help' })
  expect(reported()).toEqual(['order_confirm_view@@进入订单确认页面@@4@@帮你买-结算链路漏斗', 'order_confirm_view'])
})
