import type { MercariAuction, YahooAuction } from '../product/product'
import type { Goods } from './goods'
import { japanTime } from '@/utils/serviceTime'

/** Whole seconds until a time of Japan; 0 when it has passed or isn't told. */
export const secondsUntil = (endTime: string | undefined, now: number) => Math.max(0, Math.floor((japanTime(endTime ?? '') - now) / 1000) || 0)

export const splitSeconds = (seconds: number) => ({
  day: Math.floor(seconds / 86_400),
  hour: Math.floor(seconds / 3600) % 24,
  minute: Math.floor(seconds / 60) % 60,
  second: seconds % 60,
})

/** 0 when the auction isn't running. */
export const yahooSecondsLeft = (auction: YahooAuction | undefined, now: number) => auction?.status ? secondsUntil(auction.endTime, now) : 0

export const isAuctionOpen = ({ status }: MercariAuction) => status === 'ACTIVE' || status === 'SCHEDULED'

/** An auction of Mercari ends when its time is over, whatever the record said. */
export const mercariAuctionAt = (auction: MercariAuction, now: number): MercariAuction =>
  isAuctionOpen(auction) && japanTime(auction.endTime ?? '') <= now ? { ...auction, status: 'ENDED' } : auction

/** What the self-operated store makes to order is only sold for a time. */
export function saleWindowAt({ selfStore }: Goods, now: number): 'before' | 'open' | 'after' {
  if (selfStore?.salesType !== 1 || !selfStore.sale)
    return 'open'
  return now < selfStore.sale.start ? 'before' : now > selfStore.sale.end ? 'after' : 'open'
}

/** Whether anything about the product will still change with the clock. */
export function isTimed(goods: Goods, now: number): boolean {
  const auction = goods.mercari?.auction
  return yahooSecondsLeft(goods.yahoo, now) > 0
    || (auction !== undefined && isAuctionOpen(mercariAuctionAt(auction, now)))
    || (goods.selfStore?.sale?.end ?? 0) >= now
}
