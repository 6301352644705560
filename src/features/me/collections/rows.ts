import type { CollectedProduct, CollectedSeller } from '@/api/collections'
import type { TextKey } from '@/locale'
import { isMercariShopsId } from '@/domain/links/marketLink'
import { isSameSite } from '@/domain/sites/siteList'
import { Sub } from '@/utils/decimal'
import { japanTime } from '@/utils/serviceTime'

export const isMercariAuction = ({ itemType, originSite }: CollectedProduct) => itemType === 'auction' && isSameSite(originSite, 'MERCARI-AUCTIONS')

/** In seconds. These are Japan's times, whatever zone their text claims. */
const endOf = (time: string | number = '') =>
  Math.floor((typeof time === 'number' ? time - 3_600_000 : japanTime(time)) / 1000)

interface AuctionLine { endTime: number, isRunning?: boolean, label?: TextKey, endText?: TextKey }

const running = { isRunning: true, label: 'mercariAuction.inProgress' } as const
const ended = { label: 'mercariAuction.end', endText: 'mercariAuction.ended' } as const

const mercariStates: Partial<Record<string, Partial<AuctionLine>>> = {
  SCHEDULED: { ...running, endText: 'mercariAuction.noBid' },
  ACTIVE: running,
  WINNING_PERIOD: ended,
  SOLD: ended,
  ENDED: ended,
  CANCELLED: { label: 'mercariAuction.soldOut', endText: 'mercariAuction.cancelled' },
}

/** How an auction stands. Yahoo tells the date of the end while it runs, and a short word after it. */
export function auctionLineOf(row: CollectedProduct): AuctionLine | undefined {
  if (row.auctionEndText)
    return { endTime: endOf(row.auctionEndTime), ...row.auctionEndText.length > 10 ? running : ended }
  return isMercariAuction(row) ? { endTime: endOf(row.auction?.endTime), ...mercariStates[row.auction?.status ?? ''] } : undefined
}

export const isGone = ({ productStatus, auctionEndText }: CollectedProduct) =>
  productStatus === 0 || productStatus === 2 || Boolean(auctionEndText && auctionEndText.length < 10)

/** What lies on the picture. */
export function markOf(row: CollectedProduct): TextKey | undefined {
  if (isMercariAuction(row))
    return 'mercariAuction.auctionItem'
  if (row.productStatus === 2)
    return 'user_goods_collection.isDelete'
  return row.productStatus === 0 ? 'user_goods_collection.noneForSale' : undefined
}

/** The price now, and how it has changed since the product was collected. The store's own goods are priced in yuan. */
export function priceOf(row: CollectedProduct) {
  return {
    amount: isMercariAuction(row) ? row.auction?.currentPrice : row.lastPrice,
    unit: row.externalProductId ? 'common.JPY' : 'common.CNY',
    change: Number(Sub(row.lastPrice ?? row.price, row.price)) || 0,
  } as const
}

// Only private sellers of Mercari, and what they sell, can be subscribed to.

export const mayWatchProduct = ({ productStatus, externalProductId = '' }: CollectedProduct, site: string) =>
  isSameSite(site, 'mercari') && productStatus === 1 && !isMercariShopsId(externalProductId)

export const mayWatchSeller = ({ sellerId }: CollectedSeller, site: string) => isSameSite(site, 'mercari') && /^\d+$/.test(sellerId)
