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
          keyword: wish.keyword,
          category: Number(wish.cid),
          priceMin: Number(wish.priceMin),
          priceMax: Number(wish.priceMax),
          onSale: wish.status === 'on_sale',
        })
        const page = pageOf(found, wish, firstPage)
        return ok({ ...page, list: page.list.map(offer => listed(offer)) })
      },
    })
  }
}
