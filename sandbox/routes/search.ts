import type { Routes } from '.'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { listed } from '../records/listed'

interface Query {
  page?: string | number
  limit?: string | number
  keyword?: string
  cid?: string | number
  priceMin?: string | number
  priceMax?: string | number
  status?: string
  originSite?: string
  /** BUNJANG goes from page to page by these. */
  cursor?: string
  /** ZOZOTOWN's words for keyword and page. */
  pkeyv?: string
  pno?: string | number
}

/** The searches that answer in the common form. Most sites count their pages from 1; the last one takes any site. */
const searches = [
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
  { method: 'GET', url: '/commonMallData/productList' },
]

export const search: Routes = (server, world) => {
  for (const { method, url, site, firstPage } of searches) {
    server.route<{ Querystring: Query, Body: Query }>({
      method,
      url,
      handler: ({ query, body }) => {
        const wish = method === 'GET' ? query : body
        const found = world().products.search({
          site: site ?? wish.originSite,
          keyword: wish.keyword ?? wish.pkeyv,
          category: Number(wish.cid),
          priceMin: Number(wish.priceMin),
          priceMax: Number(wish.priceMax),
          onSale: wish.status === 'on_sale',
        })
        const byCursor = site === 'BUNJANG'
        const number = byCursor ? wish.cursor || 1 : wish.pno ?? wish.page
        const page = pageOf(found, { page: number, limit: wish.limit }, firstPage)
        return ok({
          ...page,
          list: page.list.map(offer => listed(offer)),
          ...byCursor && { object: [String(Number(number) + 1)] },
        })
      },
    })
  }
}
