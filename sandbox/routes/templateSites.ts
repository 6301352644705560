/*
 * Searches the goods of one site and shapes them into rows, tabs and recommendations, and hands
 * out the coupons bound to that site. Offers keep the world's own form until the last step, where
 * they are turned into what the client gets. Showing and receiving coupons both start from
 * couponsOn, so a user claims from the same choice that the page shows.
 */
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { User } from '../world/users'
import { callerOf, userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { reviewsOf } from '../records/comments'
import { listed, relatedTo } from '../records/listed'
import { wantedOffer } from '../wanted'
import { dayOf } from '../world/time'

interface OfSite { Querystring: { originSite: string } }
interface OfProduct { Querystring: { originSite: string, externalProductId: string } }
interface OfTab { Querystring: { originSite: string, path: string, mark: string, page: string } }

/** What the tabs of a home page fetch, by their paths. */
const tabs: Partial<Record<string, (offers: Offer[], mark: string) => Offer[]>> = {
  // This sort and the next work in place on the array that the search handed over, with the larger
  // number first; neither reads the mark.
  new: offers => offers.sort((one, other) => other.updated - one.updated),
  popular: offers => offers.sort((one, other) => other.likes - one.likes),
  shelf: (offers, mark) => offers.filter(({ kind }) => kind === mark),
}

/** The home pages of the sites that the service describes, and what stands around their goods. */
export const templateSites: Routes = (server, world) => {
  // Coupons with an empty `originSiteValue` are left out, even when they are shown for this site.
  const couponsOn = (site: string, user?: User) => world().coupons.shownTo(user, { site }).filter(({ originSiteValue }) => originSiteValue)

  server.get<OfSite>('/commonMallData/getHorizontalProducts', ({ query }) => {
    const offers = world().products.search({ site: query.originSite, onSale: true })
    // A row holds ten goods at most. An offer with a `cut` can stand in both rows.
    const group = (name: string, chosen: Offer[]) => ({ name, productResponses: chosen.slice(0, 10).map(offer => listed(offer)) })
    return ok([group('店长推荐', offers), group('限时降价', offers.filter(({ cut }) => cut))])
  })

  server.get<OfTab>('/commonMallData/getVerticalProducts', ({ query: { originSite, path, mark, page } }) => {
    // A path without a tab gives an empty page rather than an error. Only the page is handed on,
    // so its size is left to pageOf.
    const { list, totalPage } = pageOf(tabs[path]?.(world().products.search({ site: originSite }), mark) ?? [], { page })
    return ok({ list: list.map(offer => listed(offer)), totalPage })
  })

  server.get<OfProduct>('/commonMallData/productDetail/recommendProducts', ({ query }) =>
    ok(relatedTo(wantedOffer(world(), query.originSite, query.externalProductId), world().products)))

  // `created` counts seconds, hence the factor 1000 before dayOf; a review without it is dated
  // from time 0.
  server.get<OfProduct>('/commonMallData/productDetail/getComment', ({ query }) => ok({
    comments: reviewsOf(wantedOffer(world(), query.originSite, query.externalProductId))
      .map(({ user, message, created = 0 }) => ({ nickname: user.name, comment: message, createTime: dayOf(created * 1000) })),
  }))

  server.get<OfSite>('/coupon/site/index/template', (request) => {
    const coupons = couponsOn(request.query.originSite, callerOf(request, world()))
    // `every` holds for an empty list, so a site without coupons counts as all received.
    return ok({ coupons, allReceived: coupons.every(({ isCanReceive }) => !isCanReceive) })
  })

  server.post<OfSite>('/coupon/site/index/template/receive', (request) => {
    const user = userOf(request, world())
    // The filter does the claiming as it goes, and `num` counts the claims that succeeded: three
    // coupons with one claim turned down give 2.
    return ok({ num: couponsOn(request.query.originSite, user).filter(({ id }) => world().coupons.claim(user, id)).length })
  })
}
