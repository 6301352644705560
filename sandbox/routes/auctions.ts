/*
 * Lists the user's bids for the auction centre and lets a bid be cancelled or placed at once. Bids
 * are found through `bidsOf` and `bidOf`, both bound to the requesting user, and `bidStates` maps
 * a bid's state to the tabs it appears under.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Bid } from '../world/buying/bids'
import type { AuctionOrderQuery } from '@/api/auctions'
import { isSameSite } from '@/domain/sites/siteList'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { pageOf } from '../page'
import { bidRecord, bidStates } from '../records/bid'

/** By `sortType`; the lowest comes first. */
const ranks: ((bid: Bid) => number)[] = [bid => -bid.order.id, bid => bid.order.id, bid => bid.auction.end, bid => -bid.auction.end]

/** The auction centre. */
export const auctions: Routes = (server, world) => {
  const bidsOf = (request: FastifyRequest) => world().bids.of(userOf(request, world()))
  const bidOf = (request: FastifyRequest, id: string) => world().bids.get(userOf(request, world()), id)

  server.get<{ Querystring: Partial<Record<keyof AuctionOrderQuery, string>> }>('/yahoo/auctions/auctionsCenter', (request) => {
    const { biddingStatus, originSite, sortType } = request.query
    // A missing or unknown `sortType` finds no entry and falls back to the first, the highest
    // order id first. With '2' the auction that ends soonest leads.
    const rank = ranks[Number(sortType)] ?? ranks[0]
    // `filter` makes a new array, so the sort doesn't disturb the stored bids. Without
    // `originSite` bids of all sites pass.
    const found = bidsOf(request)
      .filter(({ state, offer }) => bidStates[state].tabs.includes(Number(biddingStatus)) && (!originSite || isSameSite(originSite, offer.site)))
      .sort((one, other) => rank(one) - rank(other))
    return ok(pageOf(found.map(bidRecord), request.query))
  })

  // True only while a delayed bid on this product is still unpaid or scheduled; bids in other
  // states no longer count.
  server.get<{ Querystring: { externalProductId: string } }>('/yahoo/auctions/isDelayed', request =>
    ok(bidsOf(request).some(({ state, offer, order }) =>
      (state === 'unpaid' || state === 'scheduled') && order.lines[0].isDelayedBid && offer.code === request.query.externalProductId)))

  server.get<{ Querystring: { id: string } }>('/yahoo/auctions/cancel', (request) => {
    world().bids.cancel(bidOf(request, request.query.id))
    return ok(true)
  })

  server.get<{ Querystring: { auctionId: string } }>('/yahoo/auctions/delayToImmediate', (request) => {
    // A false result is answered as a normal reply with its own message, not thrown as a
    // `Refusal`.
    const isPlaced = world().bids.placeNow(bidOf(request, request.query.auctionId))
    return ok(isPlaced, isPlaced ? 'ok' : '该订单已出价')
  })
}
