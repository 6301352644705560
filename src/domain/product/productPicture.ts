import type { ListedProduct, MercariAuction } from './product'
import { normalizeSiteValue } from '../sites/siteList'
import { getCountDownInfo } from './countDown'

type Text = 'bid' | 'numberText' | 'remaining' | 'noBid' | 'end' | 'soldOut' | 'dayText' | 'hourText' | 'minuteText'

/**
 * How high the picture of a product is in a waterfall, in rpx: a little different for each, and always the same for
 * one, so that the columns are known before a picture has come.
 */
export function pictureHeight({ id, title, image }: ListedProduct, index = 0): number {
  let hash = 0
  for (const unit of String(id || title || image || index).split(''))
    hash = (hash * 31 + unit.charCodeAt(0)) | 0
  return 400 + Math.floor(Math.abs(hash) / 2147483647 % 1 * 40)
}

const sitesThatTellSales = ['MERCARI', 'PAYPAY', 'SURUGA']

export const isSoldOut = ({ originSite, saleStatus }: ListedProduct) =>
  sitesThatTellSales.includes(normalizeSiteValue(originSite)) && saleStatus !== 'ITEM_STATUS_ON_SALE'

export const isLimitedOffer = ({ originSite, activeStatus }: ListedProduct) =>
  normalizeSiteValue(originSite) === 'SELFSTORE' && Boolean(activeStatus)

export const isMercariAuction = ({ originSite, itemType }: ListedProduct) =>
  normalizeSiteValue(originSite) === 'MERCARI' && itemType === 'auction'

const endings: Partial<Record<string, Text>> = { WINNING_PERIOD: 'end', SOLD: 'end', ENDED: 'end', CANCELLED: 'soldOut' }

/** How an auction of Mercari stands, in a few words. */
export function auctionState({ status, bidCount = 0, endTime = '' }: MercariAuction, textOf: (key: `mercariAuction.${Text}`) => string, now = Date.now()): string {
  if (status === 'SCHEDULED')
    return textOf('mercariAuction.noBid')
  const bids = `${textOf('mercariAuction.bid')} ${bidCount} ${textOf('mercariAuction.numberText')}`
  if (status === 'ACTIVE') {
    const { value, text } = getCountDownInfo(endTime, now)
    return `${bids} | ${textOf('mercariAuction.remaining')} ${value} ${textOf(text)}`
  }
  const ending = endings[status ?? '']
  return ending ? `${bids} | ${textOf(`mercariAuction.${ending}`)}` : bids
}
