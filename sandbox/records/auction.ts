/*
 * Turns an auction into the record that a Mercari product carries, its status worked out from the
 * bids and the clock.
 */
import type { Auction } from '../world/offer'
import type { AuctionStatus, MercariAuction } from '@/domain/product/product'
import { minimumNextBid } from '../world/buying/bids'
import { toYuan } from '../world/money'
import { japanTime } from '../world/time'

/**
 * An auction that ends exactly at `now` is over: with 3 bids it turns from ACTIVE to SOLD, with
 * none from SCHEDULED to ENDED.
 */
function statusOf({ bids, end }: Auction, now: number): AuctionStatus {
  if (end > now)
    return bids ? 'ACTIVE' : 'SCHEDULED'
  return bids ? 'SOLD' : 'ENDED'
}

export function mercariAuctionOf(auction: Auction, now: number): MercariAuction {
  const { price, bids, opening, start, end } = auction
  return {
    status: statusOf(auction, now),
    bidCount: bids,
    startTime: japanTime(start),
    endTime: japanTime(end),
    startingPrice: opening,
    currentPrice: price,
    convertPrice: toYuan(price),
    minimumNextBid: minimumNextBid(auction),
  }
}
