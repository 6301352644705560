/*
 * Turns a pre-order into the record of the checkout page: its price, its goods and what the user
 * has to pay with. Each line starts from the same record as in an order and gets the fields that
 * only matter before buying. The kind of the pre-order, together with its site, decides which
 * auction fields are set.
 */
import type { World } from '../world'
import type { Line } from '../world/buying/lines'
import type { PreOrder } from '../world/buying/preOrders'
import type { PreOrderGoods, PreOrderInfo } from '@/domain/orders/preOrder'
import { isSameSite } from '@/domain/sites/siteList'
import { yuanPerYen } from '../world/money'
import { lineRecord } from './order'

/** Tells two variants of one product apart. */
export const attrValueIdOf = ({ source }: Line) => source && source.offer.variants.indexOf(source.variant) + 1

/**
 * Bids at mercari carry the kind `yahoo_auctions` too, so the site has to be checked to tell them
 * apart.
 */
const goodsRecord = (line: Line, { site, kind }: PreOrder): PreOrderGoods => ({
  ...lineRecord(line, site),
  originSiteType: kind === 'yahoo_auctions' && isSameSite(site, 'mercari') ? 'MERCARI-AUCTIONS' : undefined,
  attrValueId: attrValueIdOf(line),
  isUnpack: line.photo.isUnpack,
  mark: line.photo.mark,
  goodsInfoBase: { productItem: { productId: line.source?.offer.code } },
})

/** With its price before any coupon or points. */
export function preOrderRecord(preOrder: PreOrder, { preOrders }: World): PreOrderInfo {
  const { site, type, kind, lines, user, isActive } = preOrder
  // True for a bid at either auction site. A purchase at YAHOO-AUCTIONS with another kind is
  // therefore one at a fixed price.
  const isBid = kind === 'yahoo_auctions'
  // `orderProNum` adds up pieces, not lines: counts of 2 and 3 give 5. `auctionsPrice` reads the
  // first line, so a bid needs at least one.
  return {
    ...preOrders.price(preOrder),
    originSite: site,
    preOrderType: type,
    orderDetailList: lines.map(line => goodsRecord(line, preOrder)),
    orderProNum: lines.reduce((total, { count }) => total + count, 0),
    addressId: user.addresses.find(({ isDefault }) => isDefault)?.id,
    userIntegral: user.info.integral,
    userBalance: user.info.nowMoney,
    rate: yuanPerYen,
    currency: 'JPY',
    isActive,
    auctionsPrice: isBid ? lines[0].price : undefined,
    mercariAuction: isBid && isSameSite(site, 'mercari'),
    isAuctionFixedPrice: !isBid && isSameSite(site, 'YAHOO-AUCTIONS'),
    isFromMessage: kind === 'message',
  }
}
