/*
 * Turns a product from a list into the plain values of a card: an id to open it by, picture, name,
 * badge and up to two formatted prices. The site of the page decides which field holds the id and
 * how the prices are laid out. Whether auction data is kept depends on the product's own origin
 * site instead.
 */
import type { Amount, ListedProduct } from '../product/product'
import type { SiteCode, SiteExceptions } from '../sites/site'
import { groupThousands } from '../money/price'
import { normalizeSiteValue } from '../sites/siteList'
import { amountOf } from './amounts'

/**
 * A site that isn't listed here is identified by `externalProductId`.
 */
const idFields: SiteExceptions<'soureLink' | 'href' | 'id'> = {
  MERCARI: 'soureLink',
  PAYPAY: 'soureLink',
  RAKUTEN: 'soureLink',
  SELFSTORE: 'id',
  ZOZOTOWN: 'href',
}

const badges: Partial<Record<string, 'common.seckill' | 'common.haggle' | 'common.collage'>> = {
  1: 'common.seckill',
  2: 'common.haggle',
  3: 'common.collage',
}

interface RelatedPrice {
  /** Absent when there is no such price. */
  amount?: string
  label?: 'yahooDaily.currentPrice' | 'yahooDaily.price'
}

/**
 * An amount of 0 counts as no price, just like a missing one.
 */
const shown = (amount?: Amount) => amountOf(amount) ? groupThousands(amountOf(amount)!) : undefined

function pricesOn(site: SiteCode, { price, auctionPrice, auctionsPrice }: ListedProduct): RelatedPrice[] {
  // Both entries are returned even when neither has an amount, so a reader must expect `amount` to
  // be absent. `auctionsPrice` is used only when `auctionPrice` is null or undefined.
  if (site === 'YAHOO-AUCTIONS')
    return [{ amount: shown(auctionPrice ?? auctionsPrice), label: 'yahooDaily.currentPrice' }, { amount: shown(price), label: 'yahooDaily.price' }]
  return shown(price) ? [{ amount: shown(price) }] : []
}

/** A product that is recommended on a page of that site. */
export const relatedCardOf = (site: SiteCode, item: ListedProduct) => ({
  /** What opens it; empty when nothing does. */
  id: String(item[idFields[site] ?? 'externalProductId'] ?? ''),
  reportedId: item.externalProductId || item.soureLink || item.href || item.id || '',
  image: item.image || item.img || '',
  name: item.storeName || item.name || item.title || '',
  badge: badges[item.activityH5?.type ?? ''],
  auction: normalizeSiteValue(item.originSite) === 'MERCARI' ? item.auction : undefined,
  prices: pricesOn(site, item),
})
