import type { Auction } from '../world/offer'
import type { AuctionStatus, MercariAuction } from '@/domain/product/product'
import { toYuan } from '../world/money'
import { japanTime } from '../world/time'

/** What a bid must add, once the price has reached so many yen. */
const steps = [[50_000, 1000], [10_000, 500], [5000, 250], [1000, 100], [0, 10]]

export const bidStep = (price: number) => steps.find(([from]) => price >= from)![1]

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
    minimumNextBid: bids ? price + bidStep(price) : price,
  }
}
