import type { Kind } from '../pictures/address'
import type { SiteKey } from './markets'
import type { Seller } from './sellers'

/** One way to buy an offer: a colour and a size, a character, used or new. */
export interface Variant {
  readonly values: readonly string[]
  /** Its id on the site; the first one has that of the offer. */
  readonly code: string
  /** What it costs more than the offer says, in yen. */
  readonly extra: number
  stock: number
}

export interface Auction {
  readonly opening: number
  readonly start: number
  end: number
  price: number
  bids: number
}

/** Something for sale on a marketplace. What calls can change is open; the rest is as on the first day. */
export interface Offer {
  readonly site: SiteKey
  /** The service's own number for it. */
  readonly number: number
  /** What lists and detail pages call it: its code, or its address where the site goes by addresses. */
  readonly id: string
  readonly code: string
  readonly url: string
  readonly kind: Kind
  readonly pictures: readonly string[]
  readonly title: string
  readonly description: string
  readonly brand: string
  /** From 1, new, to 6, in a bad way. */
  readonly grade: number
  readonly seller: Seller
  readonly byShop: boolean
  /** The names of what can be chosen; a variant has a value for each. */
  readonly options: readonly string[]
  readonly variants: Variant[]
  /** In yen; 0 when none is named, as for an auction that can't be ended by buying. */
  price: number
  /** What has been taken off the price, in percent. */
  cut: number
  likes: number
  updated: number
  /** Until then it can only be reserved. */
  release?: number
  auction?: Auction
  /** A reduction of the self-operated store that begins only at `start`. */
  announced?: { readonly cut: number, readonly start: number }
  /** Stands before the pictures, on Mercari. */
  video?: string
  /**
   * Why its page can't be shown, though lists still have it: the seller took it away, it holds a forbidden word
   * (which users may appeal against), or it is nothing that customer service could help with.
   */
  refused?: 'gone' | 'blocked' | 'forbidden'
  /** Only customer service can buy it, or nobody. */
  purchase?: 'manual' | 'never'
  /** The service has no common record of it, so the site's own call must be asked. */
  ownCallOnly?: boolean
}

/** The self-operated store sells its own goods and those of merchants. */
export const isOfficial = ({ number }: Offer) => number % 3 !== 0

/** A copy that a world may change, with its times counted from now. */
export function freshOffer(offer: Offer, now: number): Offer {
  return {
    ...offer,
    variants: offer.variants.map(variant => ({ ...variant })),
    updated: now + offer.updated,
    release: offer.release && now + offer.release,
    announced: offer.announced && { ...offer.announced, start: now + offer.announced.start },
    auction: offer.auction && { ...offer.auction, start: now + offer.auction.start, end: now + offer.auction.end },
  }
}
