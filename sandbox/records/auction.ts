import type { Auction } from '../world/offer'
import type { MercariAuction } from '@/domain/product'
import { toYuan } from '../world/money'
import { japanTime } from '../world/time'

/** What a bid must add, by the price it meets. */
export const bidStep = (price: number) => price < 1000 ? 10 : price < 5000 ? 100 : price < 10_000 ? 250 : price < 50_000 ? 500 : 1000

export function mercariAuctionOf({ price, bids, opening, start, end }: Auction, now: number): MercariAuction {
  return {
    status: end > now ? bids ? 'ACTIVE' : 'SCHEDULED' : bids ? 'SOLD' : 'ENDED',
    bidCount: bids,
    startTime: japanTime(start),
    endTime: japanTime(end),
    startingPrice: opening,
    currentPrice: price,
    convertPrice: toYuan(price),
    minimumNextBid: bids ? price + bidStep(price) : price,
  }
}
