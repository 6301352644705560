/*
 * Shows a seller's profile, goods and reviews in the form each site expects. The routes find the
 * goods through goodsOf, which refuses a seller who has none, and most pass them to pageFrom for a
 * slice of ten. They differ in how the start is given: a page counted from 0, one counted from 1,
 * or the number of the last item already shown.
 */
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { SellerPage } from '@/api/sellers'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { listed } from '../records/listed'
import { sellerPageProfile, sellerProduct, sellerReviews } from '../records/sellerPage'
import { placeOf } from '../world/catalogue'

interface Asked { Querystring: Partial<Record<string, string>> }

const limit = 10

/** A seller's goods and reviews. Every site names him and counts its pages in a way of its own. */
export const sellerPages: Routes = (server, world) => {
  // Never returns an empty list, which reviewsOf relies on when it takes seller and site from the
  // first offer. A missing seller is refused without a search.
  function goodsOf(site = '', seller = '') {
    const goods = seller ? world().products.search({ site, seller }) : []
    if (goods.length === 0)
      throw new Refusal(500, '卖家不存在')
    return goods
  }

  const reviewsOf = ([{ seller, site }]: Offer[]) => sellerReviews(seller, site, world().clock.now())

  // first is an index, not a page. The profile and reviews come from all goods, the items from
  // shown, which may be a filtered part. With 30 shown and first 20, 20 + 10 is not below 30, so
  // hasNext is false.
  function pageFrom(first: number, goods: Offer[], shown = goods): SellerPage {
    const items = shown.slice(first, first + limit).map(sellerProduct)
    return { userProfile: sellerPageProfile(goods), reviews: reviewsOf(goods), items, hasNext: first + limit < shown.length }
  }

  // Gives the index just behind the item named by pagerId: the item at index 9 gives 10. An
  // unknown or absent one gives -1 + 1 = 0, the start.
  const after = (goods: Offer[], pagerId?: string) => goods.findIndex(({ number }) => String(number) === pagerId) + 1

  server.get<Asked>('/products/mercari/userInfo', ({ query: { userId, pageId, keyword = '', status, sort, order, toTranslate } }) => {
    const goods = goodsOf('mercari', userId)
    // Searched apart from goods, so a keyword without matches gives an empty list and not the
    // refusal for an unknown seller.
    const found = world().products.search({ site: 'mercari', seller: userId, keyword, onSale: status === 'on_sale' })
    // Any sort other than 'price' ranks by the time of the last update, and any order other than
    // 'asc' puts the highest first.
    const rank = (offer: Offer) => sort === 'price' ? Number(listed(offer).price) : offer.updated
    if (sort)
      found.sort((one, other) => (rank(one) - rank(other)) * (order === 'asc' ? 1 : -1))
    // Looks for the keyword among the Chinese shelf names of the goods found, and takes the
    // Japanese name of the first match.
    const japanese = found.map(({ kind }) => placeOf(kind).shelf.name).find(([, chinese]) => chinese.includes(keyword))?.[0]
    // The start is sought in the sorted list, so the same sort and filter must be sent for each
    // further page.
    return ok({ ...pageFrom(after(found, pageId), goods, found), meta: { targetKeyword: keyword && toTranslate === '1' ? japanese ?? keyword : '' } })
  })

  // The seller is the last part of the href, and pages count from 0 here.
  server.get<Asked>('/grabData/rakumaSellerInfo', ({ query: { href = '', page } }) =>
    ok({ ...pageFrom(Number(page) * limit, goodsOf('RAKUMA', href.split('/').pop())), sellerId: href }))

  server.get<Asked>('/products/paypay/userInfo', ({ query }) => {
    const goods = goodsOf('PAYPAY', query.userId)
    const { hasNext, ...page } = pageFrom(Number(query.pageId) * limit, goods)
    // PAYPAY is told the number of pages in place of hasNext: 23 goods make 3.
    return ok({ ...page, totalPage: Math.ceil(goods.length / limit) })
  })

  server.get<Asked>('/yahoo/auctions/seller', ({ query }) => {
    const goods = goodsOf('YAHOO-AUCTIONS', query.sellerId)
    const { items, ...page } = pageFrom(after(goods, query.pageId), goods)
    return ok({ ...page, auctionsItems: items })
  })

  // Pages count from 1, so page 2 starts at index 10.
  server.get<Asked>('/commonMallData/sellerUserInfo', ({ query: { originSite, userId, page = 1 } }) =>
    ok(pageFrom((Number(page) - 1) * limit, goodsOf(originSite, userId))))
  server.get<Asked>('/commonMallData/getSellerComment', ({ query: { originSite, userId, page } }) =>
    ok(pageOf(reviewsOf(goodsOf(originSite, userId)), { page, limit }).list))

  server.get<Asked>('/custom-mall/seller/products', ({ query: { originSite, sellerId, page } }) => {
    const { items, hasNext } = pageFrom((Number(page) - 1) * limit, goodsOf(originSite, sellerId))
    return ok({ items, hasNext })
  })
  server.get<Asked>('/custom-mall/seller/reviews', ({ query }) => ok(reviewsOf(goodsOf(query.originSite, query.sellerId))))

  server.get<Asked>('/products/rakuten/searchShop', ({ query }) => {
    const goods = goodsOf('RAKUTEN', query.sid)
    const { list, ...page } = pageOf(goods, query)
    // The address ends in the shop's sid, which getShopReviews below takes back out of it to find
    // the shop.
    const object = { ...sellerPageProfile(goods), reviewUrl: `https://rakuten.example/review/${query.sid}` }
    return ok({ ...page, list: list.map(offer => listed(offer)), object })
  })
  server.get<Asked>('/products/rakuten/getShopReviews', ({ query }) =>
    ok({ object: { reviews: reviewsOf(goodsOf('RAKUTEN', query.reviewUrl?.split('/').pop())) } }))
}
