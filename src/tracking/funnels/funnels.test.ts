/*
 * Plays users' walks through the cart and search funnels and compares the reported names and
 * parameters with the expected ones. `standOn` sets the current page and its address options,
 * which the tracking functions then read for themselves. Reading the reports also empties them, so
 * an assertion sees just what came after the previous read. The checkout context carries values
 * from one step to the next, so the order of calls within a test matters.
 */
import { describe, expect, it } from 'vitest'
import { addQuery } from '@/utils/address'
import { buildGoShoppingQuery, cartFunnel, getGoShoppingChainQuery, getSearchSourcePageLabel, searchFunnel, trackProductAddCart, trackProductAddCartClick, trackProductBuyNow, trackProductClick, trackProductDetailView } from '.'
import { buildDetailSourcePageQuery, getDetailSourcePage } from './detailSourcePage'
import { collectReports, reported, reports, standOn } from './testing'

collectReports()

/** What was reported since the last time, without the events that belong to no chain. */
const steps = () => reported().filter(name => name.includes('@@'))

describe('the cart', () => {
  it('reports an action in each chain that it is a step of', () => {
    cartFunnel.track('cartPageView')
    // One page view counts as a step in six chains. This read also empties the list, otherwise the
    // next assertion would see the page views again.
    expect(steps()).toHaveLength(6)
    cartFunnel.track('cartItemSelectAddMore')
    // Sorting keeps the order of the chains out of the comparison. The same event is step 5 of one
    // chain and step 3 of the other.
    expect(steps().sort()).toEqual(['cart_item_select@@勾选凑单商品@@5@@凑单链路', 'cart_item_select@@勾选商品@@3@@购物车基础链路'])
    cartFunnel.track('cartItemSwipeDeleteClick')
    // Read with `reported`, because a name without `@@` would be dropped by `steps`.
    expect(reported()).toEqual(['cart_item_delete_click'])
  })

  // A bare `cart` means `base`, an encoded comma still separates entries, and duplicates collapse
  // into one. Unknown names, other funnels' entries and the go-shopping value give no entry.
  it.each([
    ['cart', ['base']],
    ['cart_add_more%2Ccart_base', ['add_more', 'base']],
    ['cart_base,cart_base,search_keyword', ['base']],
    ['cart_detail', []],
    ['cart_add_more_go_shopping', []],
    [undefined, []],
  ])('%j was entered by %j', (value, entries) => expect(cartFunnel.resolveEntries(value)).toEqual(entries))

  it('follows chosen lines to the payment, and every checkout as one of its own', () => {
    const entry = ['price_drop'] as const
    standOn('pages/order_addcart/index')
    cartFunnel.trackCheckoutClick({ entry, site_id: 'MERCARI', item_count: 2, selected_total_price: 3400 })
    cartFunnel.trackOrderConfirmView({ entry, orderInfoVo: { payFee: 3600 } })
    // Kept in a variable because two assertions need the same reports and a second read would find
    // none.
    const told = reports()
    // The confirm call passes just the entry and `payFee`, so the site and the count of 2 must
    // have been carried over from the checkout click.
    expect(told.at(-1)?.params).toMatchObject({ 来源页面: 'pages/order_addcart/index', 站点ID: 'MERCARI', 商品数量: 2, 最终支付金额: 3600 })
    // Though `entry` names `price_drop` alone, the base chain is reported too, with its own
    // numbers: steps 5 and 6 there are 4 and 5 here. The confirm view is also reported once
    // without a chain.
    expect(told.map(({ name }) => name)).toEqual([
      'cart_checkout_click@@点击结算@@5@@降价链路',
      'cart_checkout_click@@点击结算@@4@@购物车基础链路',
      'order_confirm_view@@进入订单确认页面@@6@@降价链路',
      'order_confirm_view@@进入订单确认页面@@5@@购物车基础链路',
      'order_confirm_view',
    ])
  })

  it('remembers a payment only while it remembers the checkout', () => {
    const pay = (order_id: string) => cartFunnel.trackPaymentInitiate({ entry: ['base'], order_id })
    pay('N1')
    expect(steps()).toHaveLength(1)
    // The payment is reported without a checkout, but must not create a context that holds nothing
    // but an order.
    expect(uni.getStorageSync('gsChainCheckoutContext')).toBe('')
    cartFunnel.checkoutContext.start({ item_count: 1 })
    pay('N2')
    expect(cartFunnel.checkoutContext.get()).toMatchObject({ item_count: 1, order_id: 'N2' })
  })

  it('hears of the products that an offer sent the user to, and of no others', () => {
    const query = buildGoShoppingQuery({ coupon_id: 88 })
    expect(addQuery('/a', query)).toBe('/a?gsChain=cart_add_more_go_shopping&gsChainCouponId=88')
    standOn('subPackages/pagesOther/goods_cate/goods_cate', { gsChain: query.gsChain, gsChainCouponId: '88' })
    expect(addQuery('/b', getGoShoppingChainQuery())).toBe('/b?gsChain=cart_add_more_go_shopping&gsChainCouponId=88')

    // With `externalProductId` null, `productId` 12 is taken before `id` 7, and it is reported as
    // the string '12'.
    trackProductClick({ externalProductId: null, productId: 12, id: 7 })
    expect(reports()).toEqual([{ name: 'product_click@@点击商品@@7@@凑单链路-【去逛逛】', params: { 商品ID: '12', 操作来源: 'add_more', 优惠券ID: '88', 站点ID: '' } }])
    // The failed attempt must leave no step, so the two calls together give a single report.
    trackProductAddCart({ product_id: 'm1', result: 'fail' })
    trackProductAddCart({ product_id: 'm1', result: 'success' })
    expect(steps()).toEqual(['product_add_cart@@加入购物车@@9@@凑单链路-【去逛逛】'])

    // The go-shopping value has to stand alone: joined with another entry it is not recognised,
    // and the click gives 0.
    standOn('subPackages/pagesOther/goods_list/index', { gsChain: 'cart_add_more_go_shopping,search_keyword' })
    expect(trackProductClick({ id: 7 })).toBe(0)
  })
})

describe('a search', () => {
  // A bare `search` means `keyword`. Being a source and having a known entry are separate answers:
  // `search_gone` is a source without an entry, while `searching` merely starts with the same
  // letters.
  it.each([
    ['search', 'keyword', true],
    ['search_pay_recommend', 'pay_recommend', true],
    ['search_gone', '', true],
    ['search_keyword,cart_base', '', true],
    ['searching', '', false],
    ['cart', '', false],
    [undefined, '', false],
  ])('%j was entered by %j', (value, entry, isSource) => {
    expect([searchFunnel.resolveEntry(value), searchFunnel.isSource(value)]).toEqual([entry, isSource])
  })

  it('is followed from its text to the payment', () => {
    searchFunnel.checkoutContext.start({ entry: 'keyword', search_keyword: '手办' })
    standOn('subPackages/pagesOther/goods_details/index', searchFunnel.buildQuery('keyword'))
    trackProductDetailView({ product_id: 'm1', site_id: 'MERCARI', source_id: '手办' })
    expect(reports()).toEqual([{ name: 'product_detail_page_view@@详情页曝光@@5@@搜索-结算链路漏斗', params: expect.objectContaining({ 商品ID: 'm1', 所属站点: 'MERCARI', 来源页面: '搜索结果页', 来源标识: '手办' }) }])
    trackProductAddCartClick({ product_id: 'm1' })
    trackProductBuyNow({ product_id: 'm1' })
    const entry = searchFunnel.resolveEntry(searchFunnel.getQuery().gsChain)
    // This second start adds to the context instead of replacing it: the keyword from the first
    // start is still expected at the end.
    searchFunnel.checkoutContext.start({ entry, source_page: searchFunnel.labels[entry] })
    searchFunnel.trackOrderConfirmView({ entry })
    searchFunnel.trackOrderSubmitClick({ entry })
    searchFunnel.trackPaymentInitiate({ entry, order_id: 'N1' })
    // Adding to the cart and buying at once are alternatives, so both are step 6.
    expect(steps()).toEqual([
      'product_detail_add_cart_click@@点击加入购物车@@6@@搜索-结算链路漏斗',
      'product_detail_buy_now_click@@点击立即购买@@6@@搜索-结算链路漏斗',
      'order_confirm_view@@进入订单确认页面@@7@@搜索-结算链路漏斗',
      'order_submit_click@@点击立即结算@@8@@搜索-结算链路漏斗',
      'payment_initiate@@发起支付@@9@@搜索-结算链路漏斗',
    ])
    expect(searchFunnel.getActionTargets(searchFunnel.getEntryAction(entry, 'result'))).toMatchObject([{ event: 'payment_result', step: '10' }])
    expect(searchFunnel.checkoutContext.get()).toMatchObject({ search_keyword: '手办', source_page: '搜索结果页', order_id: 'N1' })
  })

  it('without an entry came from the page before', () => {
    standOn('subPackages/search/search/index')
    expect([getSearchSourcePageLabel('seller'), getSearchSourcePageLabel('')]).toEqual(['卖家详情', 'pages/index/index'])
  })
})

// The third value is an escape sequence cut short, which must give an empty label and not throw.
// The fourth is a zone entrance, which is not among the detail source pages.
it.each([
  ['优惠券', '优惠券'],
  [encodeURIComponent('优惠券'), '优惠券'],
  ['%E4%BC%9', ''],
  ['金刚区', ''],
  [undefined, ''],
])('a page opened from %j passes on %j', (sourcePage, label) => {
  standOn('subPackages/pagesOther/goods_cate/goods_cate', sourcePage ? { sourcePage } : {})
  expect([getDetailSourcePage(), buildDetailSourcePageQuery()]).toEqual([label, { sourcePage: label }])
})
