/*
 * Serves the sellers a user follows: listing them, dropping some of them, and naming the sites a
 * user's collection covers. Both reads go through followedBy, which builds its records anew from
 * user.followed and joins them with the world's offers and subscriptions. A removal therefore only
 * has to change user.followed.
 */
import type { Routes } from '.'
import type { World } from '../world'
import type { User } from '../world/users'
import type { CollectedSeller } from '@/api/collections'
import { isSameSite } from '@/domain/sites/siteList'
import { callerOf, userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'

function followedBy(user: User, { products, subscriptions }: World): CollectedSeller[] {
  return (user.followed ?? []).map(({ id, name, picture, verified }) => {
    const watch = subscriptions.find(user, id)
    // The site comes from the first offer found for the seller, and is '' when there is no such
    // offer.
    const originSite = products.offers.find(({ seller }) => seller.id === id)?.site ?? ''
    return { id: Number(id), sellerId: id, sellerName: name, photoUrl: picture, originSite, status: Number(verified), subscribe: Boolean(watch), userBusinessSubscribeId: watch?.id }
  })
}

export const followedSellers: Routes = (server, world) => {
  server.post<{ Body: { originSite?: string, page: number, limit: number } }>('/collect/getSellerCollectList', (request) => {
    const site = request.body.originSite
    return ok(pageOf(followedBy(userOf(request, world()), world()).filter(({ originSite }) => !site || isSameSite(originSite, site)), request.body))
  })

  server.post<{ Body: { ids: string } }>('/collect/sellerCollectDelete', (request) => {
    const user = userOf(request, world())
    // The ids arrive as one string such as "12,15" and are compared as text. An id that isn't
    // followed is ignored.
    user.followed = user.followed?.filter(({ id }) => !request.body.ids.split(',').includes(id))
    return ok(true)
  })

  server.post('/collect/user/originSite', (request) => {
    const user = callerOf(request, world())
    // Without a user there are no keys, so the answer is an empty list. Repeated keys do no harm,
    // because they only select from the world's own list of sites.
    const keys = user ? [...user.collected.map(({ offer }) => offer.site), ...followedBy(user, world()).map(({ originSite }) => originSite)] : []
    return ok(world().sites.filter(({ value }) => keys.includes(value))
      .map(({ value, headText = value, shoppingCartImg = '' }) => ({ value, text: headText, shoppingCartImg })))
  })
}
