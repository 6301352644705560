/*
 * Turns an offer into the short record that lists show. Fields common to all sites are filled in
 * first, then the site's own function adds to them or replaces them. One `now` is handed to the
 * condition, the sale status and the site's function, so that they agree on the moment. The same
 * records, cut to eight, make up the products shown beside another.
 */
import type { SiteKey } from '../world/markets'
import type { Offer } from '../world/offer'
import type { Products } from '../world/products'
import type { ListedProduct } from '@/domain/product/product'
import { toYuan } from '../world/money'
import { isOfficial } from '../world/offer'
import { isSoldOut } from '../world/products'
import { day, hour, minute } from '../world/time'
import { mercariAuctionOf } from './auction'
import { conditionOf } from './conditions'

/**
 * Days and hours are rounded down, minutes up: 47 hours gives 1天, 90 minutes 1小时, and 20 seconds
 * still 1分钟. Nothing is left at 0 or below.
 */
function timeLeft(left: number): string {
  if (left <= 0)
    return ''
  if (left >= day)
    return `${Math.floor(left / day)}天`
  return left >= hour ? `${Math.floor(left / hour)}小时` : `${Math.ceil(left / minute)}分钟`
}

/**
 * These sites use the short words for the sale status, and only they can be `pre_sale`; the others
 * get the `ITEM_STATUS_` form.
 */
const shortStates: readonly SiteKey[] = ['MAGI', 'AMAZON', 'BUNJANG', 'HARDOFF', 'lashinbang']

function saleStatusOf(offer: Offer, now: number): string {
  const short = shortStates.includes(offer.site)
  if (isSoldOut(offer))
    return short ? 'sold_out' : 'ITEM_STATUS_SOLD_OUT'
  // Being sold out is tested before this, so an announced product without stock is not shown as a
  // pre-sale.
  if (short && offer.release && offer.release > now)
    return 'pre_sale'
  return short ? 'on_sale' : 'ITEM_STATUS_ON_SALE'
}

/** What only some sites tell in their lists. */
const peculiarities: Partial<Record<SiteKey, (offer: Offer, now: number) => ListedProduct>> = {
  'mercari': ({ auction, byShop }, now) => auction
    ? { itemType: 'auction', auction: mercariAuctionOf(auction, now), price: auction.price, convertPrice: toYuan(auction.price) }
    : { itemType: byShop ? 'shop' : 'mercari' },
  'YAHOO-AUCTIONS': ({ auction, seller }, now) => auction
    ? {
        auctionsPrice: auction.price,
        convertAuctionsPrice: toYuan(auction.price),
        offer: auction.bids,
        rest: timeLeft(auction.end - now),
        isAppraisal: seller.verified && auction.price > 30_000,
      }
    : {},
  'SURUGA': ({ price, variants: [used, fresh], release }, now) => {
    // An announced product returns early: it has no second-hand price and keeps the shared
    // `price`.
    if (release && release > now)
      return { presale: 'Y', currency: 'JPY' }
    // The variants are read by place, used first and new second, so an offer of this site needs
    // both in that order.
    const secondPrice = price + used.extra
    const onlyUsed = used.stock && !fresh.stock
    // When only used ones are left, `price` becomes '0' and the yuan price follows the used one.
    // With a price of 1000 and an extra of -400, `secondPrice` is 600 and `convertPrice` is the
    // yuan for 600.
    return {
      currency: 'JPY',
      secondPrice,
      secondItemStatus: fresh.stock && !used.stock ? 0 : 1,
      ...onlyUsed && { price: '0', convertPrice: toYuan(secondPrice) },
    }
  },
  'SELFSTORE': offer => ({ productSource: isOfficial(offer) ? 0 : 1, activeStatus: offer.cut ? 2 : offer.announced ? 1 : 0 }),
  'ZOZOTOWN': ({ id, pictures }) => ({ url: id, href: id, img: pictures[0] }),
  'AMAZON': ({ cut, likes }) => ({
    discount: cut ? `-${cut}%` : undefined,
    template: {
      leftTopTags: cut ? [{ text: '限时特惠', type: 'deal', bgc: '#cc0c39' }] : [],
      underNameTags: likes > 200 ? [{ text: '畅销', bgc: '#e47911' }] : [],
    },
  }),
}

/** A product as lists show it. */
export function listed(offer: Offer, now = Date.now()): ListedProduct {
  const { site, number, id, code, url, title, pictures, price, cut } = offer
  // The site's fields must come last: for a Mercari auction they replace `price` with the current
  // bid price. A site without an entry adds nothing.
  return {
    id: number,
    externalId: id,
    externalProductId: code,
    externalUrl: url,
    originSite: site,
    storeName: title,
    image: pictures[0] ?? '',
    price: price || undefined,
    convertPrice: price ? toYuan(price) : undefined,
    discount: cut || undefined,
    conditionId: conditionOf(offer, now),
    saleStatus: saleStatusOf(offer, now),
    ...peculiarities[site]?.(offer, now),
  }
}

/**
 * Related products of these sites also carry their id as `soureLink`.
 */
const openedByLink: readonly SiteKey[] = ['mercari', 'PAYPAY', 'RAKUTEN']

/** What is shown beside a product. */
export const relatedTo = (offer: Offer, products: Products): ListedProduct[] =>
  products.like(offer).slice(0, 8).map(other => ({ ...listed(other), ...openedByLink.includes(other.site) && { soureLink: other.id } }))
