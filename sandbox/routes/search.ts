/*
 * Registers one search route for each entry of a table, all with the same handler. A request has
 * its paging words evened out, its keyword held against the blocked words, and its goods searched,
 * refined, narrowed by the zone and cut to a page. Blocked words are counted on the user for each
 * site, and too many on one of them stop further keyword searches. The appeal routes check their
 * input but leave those counts as they are.
 */
import type { Routes } from '.'
import type { Params } from '../searching'
import type { Offer } from '../world/offer'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { listed } from '../records/listed'
import { refined } from '../searching'
import { departments, placeOf } from '../world/catalogue'
import { blockedWords } from '../world/facets'

/**
 * Auctions never count as discounted. A missing or zero minimum becomes 1, so goods with no cut
 * stay out: with a minimum of 20, a cut of 15 fails and 20 passes.
 */
const isDiscounted = ({ cut, auction }: Offer, { dualpriceDiscountPercentageMin: least }: Params) => !auction && cut >= (Number(least) || 1)
/**
 * Decided by the department that the offer's kind belongs to, by its second name.
 */
const isForFans = ({ kind }: Offer) => ['动漫游戏', '图书音像文具'].includes(placeOf(kind).departmentName[1])

/** Most sites count their pages from 1; the last search takes any site. */
const searches: { method: string, url: string, site?: string, firstPage?: number, only?: (offer: Offer, params: Params) => boolean }[] = [
  { method: 'GET', url: '/products/mercari', site: 'mercari', firstPage: 0 },
  { method: 'GET', url: '/products/paypay/itemList', site: 'PAYPAY' },
  { method: 'GET', url: '/products/suruga/search', site: 'SURUGA' },
  { method: 'GET', url: '/products/rakuten/search', site: 'RAKUTEN' },
  { method: 'GET', url: '/products', site: 'SELFSTORE' },
  { method: 'POST', url: '/grabData/getGoodsBySearch', site: 'RAKUMA' },
  { method: 'POST', url: '/animate/searchItems', site: 'ANIMATE' },
  { method: 'POST', url: '/yahoo/auctions/search', site: 'YAHOO-AUCTIONS' },
  { method: 'POST', url: '/grabData/getSearchGoodsJsoupV2', site: 'ZOZOTOWN' },
  { method: 'GET', url: '/custom-mall/products', site: 'BUNJANG' },
  // The zones.
  { method: 'GET', url: '/products/mercari/ShopsDiscount', site: 'mercari', only: isDiscounted },
  { method: 'GET', url: '/mercari/suruga/shop/search/list', site: 'mercari', firstPage: 0, only: isForFans },
  { method: 'GET', url: '/promotion/area/product/search', site: 'lashinbang' },
  { method: 'GET', url: '/commonMallData/productList' },
]

/** ZOZOTOWN has words of its own beside those of the search on all sites, and BUNJANG goes from page to page by cursors. */
function pagingOf(site: string | undefined, params: Params) {
  // Gives back keyword, page and limit under the same names for all sites. The keyword is '' when
  // absent, so the handler can call includes on it.
  const { keyword, page, limit, cursor, pkeyv, pno, psize } = params as Partial<Record<string, string>>
  // The site's own words win where both are sent, and the limit is 60 when neither is.
  if (site === 'ZOZOTOWN')
    return { keyword: pkeyv ?? keyword ?? '', page: pno ?? page, limit: psize ?? limit ?? 60 }
  // For BUNJANG the cursor is the page number itself; without one the search starts at 1.
  return { keyword: keyword ?? '', page: site === 'BUNJANG' ? cursor || 1 : page, limit }
}

/** The Japanese of a keyword, where it names a kind of goods. */
const translated = (keyword: string) =>
  departments.flatMap(({ shelves }) => shelves).find(({ name: [, chinese] }) => chinese.includes(keyword))?.name[0] ?? keyword

/** So many blocked words on one site end a user's searching. A search on all sites is one search, though each site gets a call. */
const blockedSearchesBorne = 3

export const search: Routes = (server, world) => {
  // An entry without a site reads originSite from the request, and one without firstPage leaves
  // that choice to pageOf.
  for (const { method, url, site, firstPage, only } of searches) {
    server.route<{ Querystring: Params, Body: Params }>({
      method,
      url,
      handler: (request) => {
        const params = method === 'GET' ? request.query : request.body
        const { keyword, ...paging } = pagingOf(site, params)
        // The caller may be unknown, as searching needs no login. Blocked words are still refused
        // then, but nothing is counted.
        const user = callerOf(request, world())
        const blocked = user && (user.blockedSearches ??= {})
        // Looks at the worst single site, not the sum: 3 on each of two sites still passes, while
        // 4 on one stops keyword searches everywhere. With no counts yet, Math.max gives
        // -Infinity, which passes. Searches without a keyword go on.
        if (blocked && keyword && Math.max(...Object.values(blocked)) > blockedSearchesBorne)
          throw new Refusal(500, '您的搜索功能已被限制', null, 'USER_DISABLE_SEARCH')
        // Refused before the products are searched. The fourth blocked word on a site still gets
        // this answer; the limit above shows from the next search on.
        if (blockedWords.some(word => keyword.includes(word))) {
          const place = site ?? String(params.originSite)
          if (blocked)
            blocked[place] = (blocked[place] ?? 0) + 1
          throw new Refusal(500, '搜索关键字包含敏感词', null, 'KEYWORD_IS_BLOCK')
        }

        const found = refined(world().products.search({ site: site ?? String(params.originSite), keyword }), params)
          .filter(offer => only?.(offer, params) ?? true)
        // RAKUMA alone answers an empty result with an error; the others return an empty page.
        if (site === 'RAKUMA' && found.length === 0)
          throw new Refusal(500, '暂无数据')
        const page = pageOf(found, paging, firstPage)
        // This is false or '' when no translation applies, and spreading either into meta adds
        // nothing.
        const isTranslated = Number(params.toTranslate) === 1 && keyword
        // BUNJANG also gets the next cursor in object: a first search has page 1 and is told
        // ['2'].
        return ok({
          ...page,
          list: page.list.map(offer => listed(offer)),
          meta: { ...page.meta, ...isTranslated && { sourceKeyword: keyword, targetKeyword: translated(keyword) } },
          ...site === 'BUNJANG' && { object: [String(Number(paging.page) + 1)] },
        })
      },
    })
  }

  // Both appeals need a known user and a reason that is more than blanks.
  for (const url of ['/appeal/userKeywordAppeal', '/appeal/userSearchAppeal'] as const) {
    server.post<{ Body: { appealReason?: string } }>(url, (request) => {
      userOf(request, world())
      if (!request.body.appealReason?.trim())
        throw new Refusal(500, '请填写申诉理由')
      return ok(true)
    })
  }
  server.post('/report/translate/feedback', () => ok(true))
}
