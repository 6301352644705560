import type { Clock } from '../clock'
import type { Auction, Offer } from '../offer'
import type { User } from '../users'
import type { Order, Orders } from './orders'
import { calculatePriceUnit } from '@/domain/goods/bids'
import { Refusal } from '../../envelope'
import { day, minute } from '../time'

/** "replaced" is an outbid one after the next try; "restDue" is won, with the shipping still to pay. */
export type BidState = 'unpaid' | 'scheduled' | 'highest' | 'outbid' | 'replaced' | 'restDue' | 'won' | 'lost' | 'cancelled'

/** What the service bids for a user. Its order holds the deposit, and joins the user's other orders when the auction is won. */
export interface Bid {
  readonly order: Order
  readonly offer: Offer
  readonly auction: Auction
  readonly amount: number
  state: BidState
  /** Until then the rest can be paid. */
  payTerms?: number
}

const timeForDeposit = 10 * minute
const lastMinutes = 10 * minute
/** Sellers on Yahoo name the shipping only when the auction is over. */
export const shippingAfterAuction = 880

export const minimumNextBid = ({ price, bids }: Auction) => bids ? price + calculatePriceUnit(price) : price

export function createBids(clock: Clock, orders: Orders) {
  const bids: Bid[] = []

  const on = (offer: Offer, ...states: BidState[]) => bids.filter(bid => bid.offer === offer && states.includes(bid.state))

  /** The deposit goes back. */
  function drop(bid: Bid, state: BidState) {
    if (bid.order.state === 'unpaid' || bid.order.state === 'buying')
      orders.move(bid.order, bid.order.state === 'unpaid' ? 'cancelled' : 'refunded')
    bid.state = state
  }

  /** Somebody else bids that much. */
  function rival(offer: Offer, price: number) {
    Object.assign(offer.auction!, { price, bids: offer.auction!.bids + 1 })
    on(offer, 'highest').filter(({ amount }) => amount < price).forEach(bid => drop(bid, 'outbid'))
  }

  /** The price rises only as far as it has to. */
  function place(bid: Bid) {
    const price = minimumNextBid(bid.auction)
    if (bid.amount < price)
      return drop(bid, 'outbid')
    rival(bid.offer, price)
    bid.state = 'highest'
  }

  function win(bid: Bid) {
    bid.state = 'won'
    bid.order.unlisted = false
    orders.move(bid.order, 'bought')
  }

  /** Ends the auction now. */
  function close(offer: Offer) {
    offer.auction!.end = Math.min(offer.auction!.end, clock.now())
    on(offer, 'outbid', 'scheduled').forEach(bid => drop(bid, 'lost'))
    on(offer, 'unpaid').forEach(bid => drop(bid, 'cancelled'))
    for (const bid of on(offer, 'highest')) {
      if (offer.site === 'mercari')
        win(bid)
      else
        Object.assign(bid, { state: 'restDue', payTerms: clock.now() + 2 * day })
    }
  }

  /** A bid takes the place of the user's earlier ones. */
  function begin(bid: Bid) {
    for (const earlier of on(bid.offer, 'scheduled', 'highest', 'outbid').filter(({ order }) => order.user === bid.order.user))
      drop(earlier, earlier.state === 'outbid' ? 'replaced' : 'cancelled')
    if (!bid.order.lines[0].isDelayedBid)
      return place(bid)
    bid.state = 'scheduled'
    clock.after(bid.auction.end - lastMinutes - clock.now(), () => bid.state === 'scheduled' && place(bid))
  }

  /** The newest first. */
  const of = (user: User) => bids.filter(({ order }) => order.user === user).reverse()

  function get(user: User, id: number | string): Bid {
    const bid = of(user).find(({ order }) => order.id === Number(id))
    if (!bid)
      throw new Refusal(500, '竞拍订单不存在')
    return bid
  }

  function dueOn(user: User, offer: Offer): Bid {
    const bid = on(offer, 'restDue').find(({ order, payTerms = 0 }) => order.user === user && clock.now() <= payTerms)
    if (!bid)
      throw new Refusal(500, '没有待支付的得标订单')
    return bid
  }

  return {
    of,
    get,
    rival,
    close,
    dueOn,

    /** Makes a bid of an unpaid order. */
    add(order: Order): Bid {
      const [{ source, price: amount }] = order.lines
      const { offer } = source!
      const bid: Bid = { order, offer, auction: offer.auction!, amount, state: 'unpaid' }
      bids.push(bid)
      Object.assign(order, { unlisted: true, onPaid: () => begin(bid) })
      clock.after(timeForDeposit, () => bid.state === 'unpaid' && drop(bid, 'cancelled'))
      clock.after(bid.auction.end - clock.now(), () => bid.auction.end <= clock.now() && close(offer))
      return bid
    },

    /** The order that pays the rest of a won auction. */
    addRest(order: Order) {
      const bid = dueOn(order.user, order.lines[0].source!.offer)
      Object.assign(order, { unlisted: true, onPaid: () => bid.state === 'restDue' && win(bid) })
    },

    cancel(bid: Bid) {
      if (bid.state !== 'unpaid' && bid.state !== 'scheduled')
        throw new Refusal(500, '已出价，无法取消')
      drop(bid, 'cancelled')
    },

    /** Tells whether it was still waiting for the last minutes. */
    placeNow(bid: Bid): boolean {
      const isWaiting = bid.state === 'scheduled'
      if (isWaiting)
        place(bid)
      return isWaiting
    },
  }
}

export type Bids = ReturnType<typeof createBids>
