/*
 * Checks the two ends of a purchase: which `gsChain` a product's address receives, and which
 * funnel the later checkout reports to. Both depend on state outside the call, namely the options
 * of the page in front, the remembered home entry and the funnels' checkout records, so each case
 * sets up or clears what it touches.
 */
import { expect, it } from 'vitest'
import { categoryFunnel, clearHomeEntryContext, followCheckout, getProductQuery, homeFunnel, personalFunnel, searchFunnel, setHomeEntryContext } from '.'
import { collectReports, reported, standOn } from './testing'

collectReports()

const 优惠券 = { sourcePage: '优惠券' }

it.each([
  [{ gsChain: 'category_site' }, { searchEntry: 'seller', homeEntry: 'gang' }, { gsChain: 'search_seller', sourcePage: '' }],
  [{ gsChain: 'category_site', ...优惠券 }, { homeEntry: 'gang' }, { gsChain: 'home_gang', ...优惠券 }],
  [{ gsChain: 'category_site' }, {}, { gsChain: 'category_site', sourcePage: '' }],
  [{ gsChain: 'cart_add_more_go_shopping', gsChainSiteId: 'A' }, {}, { gsChain: 'cart_add_more_go_shopping', gsChainCouponId: '', gsChainSiteId: 'A', sourcePage: '' }],
  [{}, {}, { gsChain: 'home_keyword', sourcePage: '' }],
  [优惠券, {}, 优惠券],
] as const)('from a page with %j a product is opened by %j', (options, entries, query) => {
  // The remembered home entry is the last resort: with no options and no entries the query becomes
  // `home_keyword`. The last row expects no chain at all, because its page already carries a
  // source page.
  setHomeEntryContext('keyword')
  standOn('subPackages/pagesOther/goods_cate/goods_cate', options)
  expect(getProductQuery(entries)).toEqual(query)
  clearHomeEntryContext()
})

it.each([
  ['home_gang', '首页金刚区站点-结算链路漏斗', ['6', '7', '8'], '站点内页'],
  ['favorite', '收藏-结算链路漏斗', ['5', '6', '7'], '收藏'],
  ['cart_base', '购物车基础链路', ['5', '6', '7'], undefined],
  ['home_gone', '', [], undefined],
  [undefined, '', [], undefined],
])('a purchase with %j is followed by one funnel', (gsChain, chain, steps, source) => {
  const checkout = followCheckout(gsChain)
  checkout.trackOrderConfirmView({})
  checkout.trackOrderSubmitClick({})
  checkout.trackPaymentInitiate({ order_id: 'N1' })
  expect(reported().filter(name => name.includes('@@')).map(name => name.split('@@').slice(2))).toEqual(steps.map(step => [step, chain]))
  const remembered = [searchFunnel, categoryFunnel, personalFunnel, homeFunnel].map(({ checkoutContext }) => {
    const record = checkoutContext.get()
    // Clearing after reading keeps one row's record from being counted in the next.
    checkoutContext.clear()
    return record
  })
  // At most one of the four funnels may hold a record. `cart_base` reports its steps but leaves
  // none here.
  expect(remembered.filter(Boolean)).toEqual(source ? [expect.objectContaining({ source_page: source, order_id: 'N1' })] : [])
})
