/*
 * Turns a bid into the record that the auction centre shows, drawn from its order, offer and
 * auction. The state of the bid picks the code, and also decides which prices and times are filled
 * in.
 */
import type { Bid, BidState } from '../world/buying/bids'
import type { AuctionOrder } from '@/domain/orders/auctionOrder'
import { minimumNextBid, shippingAfterAuction } from '../world/buying/bids'
import { toYuan, yuanPerYen } from '../world/money'
import { chinaTime } from '../world/time'

/** The code of each state, and the tabs of the auction centre that list it. */
export const bidStates: Record<BidState, { code: number, tabs: number[] }> = {
  unpaid: { code: 1007, tabs: [4, 0] },
  scheduled: { code: 1009, tabs: [0] },
  highest: { code: 1003, tabs: [0] },
  outbid: { code: 1014, tabs: [0] },
  replaced: { code: 1014, tabs: [3] },
  restDue: { code: 1020, tabs: [1] },
  won: { code: 1002, tabs: [1] },
  lost: { code: 1008, tabs: [2] },
  cancelled: { code: 1010, tabs: [3] },
}

/**
 * Only the first line of the order is read, so the order must have one.
 */
export function bidRecord({ order, offer, auction, amount, state, payTerms }: Bid): AuctionOrder {
  const { invoice, price, lines: [line] } = order
  // A delayed bid counts as scheduled even before it is paid, so it gets 1009 instead of 1007. In
  // later states the flag changes nothing.
  const isDelayed = line.isDelayedBid && (state === 'unpaid' || state === 'scheduled')
  const isRefunded = invoice.state === 'refunded'
  // While the rest is due, `paid` is false although the invoice may have been paid, and `payPrice`
  // is the shipping still owed. Such a bid must have `payTerms`.
  return {
    id: order.id,
    auctionsNo: order.orderNo,
    orderNo: state === 'won' ? order.orderNo : undefined,
    originSite: offer.site.toUpperCase(),
    biddingStatus: bidStates[isDelayed ? 'scheduled' : state].code,
    biddingMethod: isDelayed ? 1 : 0,
    paid: invoice.paidAt !== undefined && state !== 'restDue',
    refundStatus: isRefunded ? 2 : 0,
    refundPrice: isRefunded ? invoice.amount : 0,
    externalProductId: offer.code,
    auctionsName: offer.title,
    auctionsImage: line.image,
    auctionsMark: line.photo.mark,
    conditionId: offer.grade,
    createTime: chinaTime(invoice.created),
    payTerms: state === 'restDue' ? chinaTime(payTerms!) : undefined,
    auctionsEndTime: Math.floor(auction.end / 1000),
    userPrice: amount,
    currentPrice: auction.price,
    convertPrice: toYuan(auction.price),
    rate: yuanPerYen,
    minimumNextBid: minimumNextBid(auction),
    bidPrice: state === 'won' || state === 'restDue' ? auction.price : undefined,
    payPrice: state === 'restDue' ? shippingAfterAuction : invoice.amount,
    consumptionTaxPrice: price.consumptionTaxPrice,
    shippingPayer: offer.site === 'mercari' ? 'seller' : 'buyer',
  }
}
