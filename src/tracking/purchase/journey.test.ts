/*
 * Checks how addresses carry the origin of a purchase from page to page: what a checkout page
 * inherits, which entries a search drops, and how a link takes over the entry of the page in
 * front. The tests fake the page stack and compare whole addresses, so the order of the parameters
 * matters too.
 */
import { expect, it, vi } from 'vitest'
import { appendGsChainFromRoute, getPreviousRoute } from '../route'
import { checkoutAddress, resultsAddress } from './journey'

/**
 * The stack holds a single page, which is why the last test expects an empty previous route.
 */
function standOn(route: string, options: Record<string, string> = {}) {
  vi.stubGlobal('getCurrentPages', () => [{ route, $page: { options } }])
}

const confirm = '/pages/users/order_confirm/index'
const result = '/subPackages/pagesOther/payResult/index'

// The product's `id` is no context and stays behind. In the second row `gsChain` is already in the
// path and wins, while `gsChainSiteId` still comes along.
it.each<[string, Record<string, string>, string, Record<string, unknown>, string]>([
  ['from a goods page, all that tells how the purchase began', { id: '7', gsChain: 'home_gang', fromChain: 'a&b=c', sourcePage: '签到', funnelStep: 'detail_view' }, confirm, { preOrderNo: 'P1' }, `${confirm}?preOrderNo=P1&gsChain=home_gang&fromChain=a%26b%3Dc&sourcePage=%E7%AD%BE%E5%88%B0&funnelStep=detail_view`],
  ['what the caller knows better', { gsChain: 'home_gang', gsChainSiteId: 'A' }, `${result}?gsChain=cart_base`, {}, `${result}?gsChain=cart_base&gsChainSiteId=A`],
])('a page of the checkout hears %s', (_, options, path, query, address) => {
  standOn('subPackages/pagesOther/goods_details/index', options)
  expect(checkoutAddress(path, query)).toBe(address)
})

// `siteValue` is never passed on. Of the entries from home, `home_keyword` survives because it is
// itself a search.
it.each([
  ['category_site', '/results?gsChain=category_site&fromChain=a'],
  ['home_keyword', '/results?gsChain=home_keyword&fromChain=a'],
  ['home_gang', '/results?fromChain=a'],
  ['home_site', '/results?fromChain=a'],
])('a search on the page of a site that was reached by %s opens %s', (gsChain, address) => {
  standOn('subPackages/pagesB/selfOperatedMall/index', { siteValue: 'A', gsChain, fromChain: 'a' })
  expect(resultsAddress('/results')).toBe(address)
})

// Only the first entry of 'cart_base,search_keyword' is handed on. Links that name a host, and the
// empty link, stay as they are.
it.each([
  ['/a?b=1', '/a?b=1&gsChain=cart_base'],
  ['/a', '/a?gsChain=cart_base'],
  ['/a?gsChain=home', '/a?gsChain=home'],
  ['HTTPS://mall.example/a', 'HTTPS://mall.example/a'],
  ['//mall.example/a', '//mall.example/a'],
  ['', ''],
])('a link to %j leads to %j with the entry of this page', (link, address) => {
  standOn('a', { gsChain: 'cart_base,search_keyword' })
  expect(appendGsChainFromRoute(link)).toBe(address)
  expect(getPreviousRoute()).toBe('')
})
