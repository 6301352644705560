import type { OrderLineRecord } from '@/domain/orders/order'
import { photoNameKey } from '@/domain/photoService/photoPlan'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'

type Line = Pick<OrderLineRecord, 'originSite' | 'originSiteType' | 'photoSamplesServiceType'>

export interface Purchase {
  isMainlandUser: boolean
  /** 1 for the cart and for buying at once. */
  orderCartType?: number
  isFromMessage?: boolean
  isAuctionFixedPrice?: boolean
}

export const isMercariAuctionLine = ({ originSiteType }: Line) => originSiteType === 'MERCARI-AUCTIONS'

/** What the line's photo service is called. */
export const photoText = ({ photoSamplesServiceType, originSite }: Line) => $t(photoNameKey(originSite, photoSamplesServiceType) ?? 'order_confirm.none')

/** A bid or a message may come to nothing. */
function isDealOpen(line: Line, { isFromMessage, isAuctionFixedPrice = true }: Purchase) {
  if (isSameSite(line.originSite, 'mercari'))
    return Boolean(isFromMessage) || isMercariAuctionLine(line)
  return isSameSite(line.originSite, 'YAHOO-AUCTIONS') && !isAuctionFixedPrice
}

/** The row of a pre-order's line that tells of its photo service. */
export function serviceRow(line: Line, purchase: Purchase): { text: string, isWarning: boolean, isClickable: boolean } {
  const { isMainlandUser, orderCartType } = purchase
  const isOpen = isDealOpen(line, purchase)
  const isWarning = isOpen ? !isMainlandUser : orderCartType === 1 && (line.photoSamplesServiceType ?? '') === ''
  const text = isOpen ? $t('serviceDescription.serviceAfterDeal') : photoText(line)
  return { text: isWarning ? $t('order_confirm.serviceTip_2') : text, isWarning, isClickable: isMainlandUser && !isOpen }
}

/** By which the product's page finds it. */
export function goodsIdOf({ productId, externalProductId, externalProductUrl }: Partial<OrderLineRecord>, site: string, isTempSite = false) {
  switch (isTempSite ? 'template' : normalizeSiteValue(site)) {
    case 'ZOZOTOWN':
    case 'RAKUTEN': return externalProductUrl
    case 'template':
    case 'MERCARI': return externalProductId
    case 'SELFSTORE': return productId
    default: return externalProductId || productId
  }
}
