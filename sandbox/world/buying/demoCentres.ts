/*
 * Gives the demo user a bid in each listed state and five orders of the purchasing agent. Both
 * functions make the orders directly in their final or nearly final state, at a past moment of the
 * clock, and then set what the normal course would have set.
 */
import type { Buying } from '.'
import type { Offer } from '../offer'
import type { Products } from '../products'
import type { User } from '../users'
import type { BidState } from './bids'
import type { OrderState } from './orderStates'
import type { BuiltInSite } from '@/domain/sites/site'
import { day, hour } from '../time'
import { lineOf, obstacleOf } from './lines'

/** The bid as a share of the auction's price, and how far its order has come. */
const pastBids: [site: BuiltInSite, state: BidState, share: number, order: OrderState][] = [
  ['YAHOO-AUCTIONS', 'cancelled', 1.2, 'refunded'],
  ['YAHOO-AUCTIONS', 'lost', 0.8, 'refunded'],
  ['YAHOO-AUCTIONS', 'won', 1.3, 'bought'],
  ['YAHOO-AUCTIONS', 'restDue', 1.1, 'buying'],
  ['YAHOO-AUCTIONS', 'highest', 1.5, 'buying'],
  ['mercari', 'outbid', 0.9, 'refunded'],
  ['YAHOO-AUCTIONS', 'outbid', 0.9, 'refunded'],
  ['YAHOO-AUCTIONS', 'scheduled', 1.4, 'buying'],
  ['YAHOO-AUCTIONS', 'unpaid', 1.2, 'unpaid'],
]

/** A bid in every state. The auctions themselves stay as they are. */
export function addDemoBids({ clock, orders, bids }: Buying, products: Products, user: User) {
  const now = clock.now()
  const taken = new Set<Offer>()
  // An end more than an hour away keeps the close that `bids.add` schedules from coming right
  // after the start.
  const isFit = (offer: Offer) => offer.auction && offer.auction.bids > 0 && offer.auction.end > now + hour && offer.pictures.length > 0
  for (const [place, [site, state, share, orderState]] of pastBids.entries()) {
    // From the end of a site's list, where pictures and tests seldom look.
    const offer = products.search({ site }).reverse().find(offer => isFit(offer) && !taken.has(offer) && !obstacleOf(lineOf(offer)))!
    taken.add(offer)
    // `bids.add` reads the amount from the line's price, so the share goes in here, rounded to
    // hundreds: 12,340 at 0.8 is 9872 and becomes 9900.
    const lines = [{ ...lineOf(offer), price: Math.round(offer.auction!.price * share / 100) * 100, isDelayedBid: state === 'scheduled' }]
    // Nine bids, three hours apart: the first is a day old and the last, still unpaid, starts now
    // with its ten minutes for the deposit ahead.
    const start = now - (pastBids.length - 1 - place) * 3 * hour
    const bid = clock.during(start, () => bids.add(orders.make(user, orderState, { kind: 'yahoo_auctions', lines })))
    // `bids.add` makes each bid "unpaid", so the state is set afterwards. No bid is placed on the
    // way, which leaves the auction's price alone.
    Object.assign(bid, { state, payTerms: now + day })
  }
}

/** An order of the purchasing agent on every tab of its centre. */
export function addDemoApplications({ clock, orders, applications }: Buying, products: Products, user: User) {
  const offers = products.search({ site: 'ANIMATE' }).filter(({ price, pictures }) => price > 0 && pictures.length > 0).reverse()

  function apply(daysAgo: number, state: OrderState, count = 1) {
    // `splice` takes the goods off the shared list, so no two orders share an offer; the five
    // calls below use up six.
    const lines = offers.splice(0, count).map(offer => ({ ...lineOf(offer), source: undefined, sku: '通常版' }))
    const wish = { kind: 'sgdg' as const, site: count > 1 ? 'HOSHIZORA' : 'NEWORIGINSITE', lines, freight: 500 * count, linkedFee: 200 * count }
    return Object.assign(clock.during(clock.now() - daysAgo * day, () => orders.make(user, state, wish)), { unlisted: true })
  }

  // By `auditStatusOf`, these five come out as 3, 1, 1, 2 and 0.
  apply(20, 'refunded')
  apply(8, 'bought', 2)
  apply(5, 'bought')
  // Made as "buying" because `refuse` does the move to "refunded" itself and adds the audit, which
  // sets this order apart from the plainly refunded one.
  const refused = apply(2, 'buying')
  applications.refuse(refused, { message: '源站价格已上调', price: refused.lines[0].price + 300 })
  apply(0.2, 'buying')
}
