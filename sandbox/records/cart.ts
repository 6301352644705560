/*
 * Turns cart items into lines with today's price and stock, then sorts those lines into shops. The
 * expiry test and the grouping work on finished lines, not on the items.
 */
import type { CartItem } from '../world/buying/carts'
import type { CartLine, CartShop } from '@/domain/cart/cart'
import { groupBy } from '@/utils/lists'
import { currentPrice } from '../world/buying/lines'
import { photoPrice } from '../world/buying/prices'
import { toYuan } from '../world/money'
import { japanTime } from '../world/time'

export function cartLineOf(item: CartItem): CartLine {
  const { cartId, source: { offer, variant }, title, image, url, sku, count, photo } = item
  // The price is worked out anew, and `changePrice` is its distance from the one kept in the item:
  // 1000 then and 1200 now gives '200.00'.
  const price = currentPrice(item)
  const isSelfStore = offer.site === 'SELFSTORE'
  // `attrStatus` compares by identity, so the item must hold the very variant object that its
  // offer lists.
  return {
    id: cartId,
    originSite: offer.site.toUpperCase(),
    externalProductId: offer.site === 'ANIMATE' || offer.site === 'AMAZON' ? variant.code : offer.code,
    externalProductUrl: url,
    productId: offer.number,
    productAttrUnique: variant.code,
    suk: sku,
    storeName: title,
    image,
    sellerId: offer.seller.id,
    sellerName: offer.seller.name,
    price,
    convertPrice: toYuan(price),
    changePrice: (price - item.price).toFixed(2),
    cartNum: count,
    stock: variant.stock,
    reservationDate: offer.release ? japanTime(offer.release).slice(0, 10) : undefined,
    status: !offer.refused,
    isDelete: offer.refused === 'gone',
    attrStatus: offer.variants.includes(variant),
    isOnSale: variant.stock > 0,
    temporaryUnavailable: Boolean(offer.purchase),
    stockInsufficient: variant.stock > 0 && variant.stock < count,
    isActive: isSelfStore && offer.cut > 0,
    activeStatus: isSelfStore && offer.announced ? 1 : undefined,
    photoSamplesServiceType: photo.photoSamplesServiceType ?? null,
    servicePrice: photoPrice(offer.site, photo.photoSamplesServiceType),
    isUnpack: photo.isUnpack ?? null,
    mark: photo.mark ?? '',
  }
}

/**
 * Too little stock does not expire a line: with 2 left and 3 wanted it stays, marked
 * `stockInsufficient`.
 */
export const isExpired = ({ status, isOnSale }: CartLine) => !status || !isOnSale

/**
 * The key holds site and seller, so equal seller ids on two sites stay apart. No group is empty,
 * which makes `group[0]` sound.
 */
export const shopsOf = (lines: CartLine[]): CartShop[] => [...groupBy(lines, line => `${line.originSite} ${line.sellerId}`).values()]
  .map(group => ({ originSite: group[0].originSite, sellerId: group[0].sellerId!, sellerName: group[0].sellerName!, cartInfoResponses: group }))
