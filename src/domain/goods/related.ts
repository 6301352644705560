import type { Amount, ListedProduct } from '../product/product'
import type { BySite } from '../sites/site'
import type { GoodsSite } from './goods'
import { groupThousands } from '../money/price'
import { normalizeSiteValue } from '../sites/siteList'
import { amountOf } from './amounts'

const idFields: BySite<'soureLink' | 'href' | 'id' | 'externalProductId'> = {
  'MERCARI': 'soureLink',
  'YAHOO-AUCTIONS': 'externalProductId',
  'RAKUMA': 'externalProductId',
  'PAYPAY': 'soureLink',
  'RAKUTEN': 'soureLink',
  'SURUGA': 'externalProductId',
  'ANIMATE': 'externalProductId',
  'SELFSTORE': 'id',
  'ZOZOTOWN': 'href',
  'BUNJANG': 'externalProductId',
  'MAGI': 'externalProductId',
  'AMAZON': 'externalProductId',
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

const shown = (amount?: Amount) => amountOf(amount) ? groupThousands(amountOf(amount)!) : undefined

function pricesOn(site: GoodsSite, { price, auctionPrice, auctionsPrice }: ListedProduct): RelatedPrice[] {
  if (site === 'YAHOO-AUCTIONS')
    return [{ amount: shown(auctionPrice ?? auctionsPrice), label: 'yahooDaily.currentPrice' }, { amount: shown(price), label: 'yahooDaily.price' }]
  return shown(price) ? [{ amount: shown(price) }] : []
}

/** A product that is recommended on a page of that site. */
export const relatedCardOf = (site: GoodsSite, item: ListedProduct) => ({
  /** What opens it; empty when nothing does. */
  id: String(item[idFields[site] ?? 'externalProductId'] ?? ''),
  reportedId: item.externalProductId || item.soureLink || item.href || item.id || '',
  image: item.image || item.img || '',
  name: item.storeName || item.name || item.title || '',
  badge: badges[item.activityH5?.type ?? ''],
  auction: normalizeSiteValue(item.originSite) === 'MERCARI' ? item.auction : undefined,
  prices: pricesOn(site, item),
})
