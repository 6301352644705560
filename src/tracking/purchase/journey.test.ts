import { expect, it, vi } from 'vitest'
import { appendGsChainFromRoute, getPreviousRoute } from '../route'
import { pageAddress } from './journey'

function standOn(route: string, options: Record<string, string> = {}) {
  vi.stubGlobal('getCurrentPages', () => [{ route, $page: { options } }])
}

const confirm = '/pages/users/order_confirm/index'
const result = '/subPackages/pagesOther/payResult/index'

it.each<[string, Record<string, string>, string, Record<string, unknown>, string]>([
  ['from a goods page, all that tells how the purchase began', { id: '7', gsChain: 'home_gang', fromChain: 'a&b=c', sourcePage: '签到', funnelStep: 'detail_view' }, confirm, { preOrderNo: 'P1' }, `${confirm}?preOrderNo=P1&gsChain=home_gang&fromChain=a%26b%3Dc&sourcePage=%E7%AD%BE%E5%88%B0&funnelStep=detail_view`],
  ['what the caller knows better', { gsChain: 'home_gang', gsChainSiteId: 'A' }, `${result}?gsChain=cart_base`, {}, `${result}?gsChain=cart_base&gsChainSiteId=A`],
  ['from a site\'s own page, how the user came to the site that is searched', { siteValue: 'A', gsChain: 'category_site' }, '/subPackages/search/goodsList/index', {}, '/subPackages/search/goodsList/index?gsChain=category_site'],
  ['nothing outside the checkout', { gsChain: 'home_gang' }, '/pages/index/index', { a: '', b: null, c: 0 }, '/pages/index/index?c=0'],
])('a page hears %s', (_, options, path, query, address) => {
  standOn('subPackages/pagesOther/goods_details/index', options)
  expect(pageAddress(path, query)).toBe(address)
})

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
