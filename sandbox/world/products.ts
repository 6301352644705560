import type { Offer } from './offer'
import type { BuiltInSite } from '@/domain/sites/site'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { placeOf } from './catalogue'
import { freshOffer } from './offer'
import { firstOffers } from './offers'
import { translate } from './translation'

/** Detail calls know some sites by names of their own. */
const otherNames: Record<string, BuiltInSite> = {
  SELF_STORE: 'SELFSTORE',
  ZOZO: 'ZOZOTOWN',
  DIZIVAV_ADIRU_AUCTION: 'YAHOO-AUCTIONS',
  DIZIVAV_ADIRU_FLEAMARKET: 'PAYPAY',
}

const normal = (site: string) => normalizeSiteValue(otherNames[site] ?? site)

const keyOf = (site: string, id: string) => `${normal(site)} ${id}`

const ownStore = 'SELFSTORE'

/** What calls may name a product by: most sites know several ids and addresses, the own store just its number. */
const namesOf = ({ site, number, id, code, url, variants }: Offer) =>
  [String(number), ...site === ownStore ? [] : [id, code, url, ...variants.map(variant => variant.code)]]

const places = new Map(firstOffers.flatMap((offer, place) => namesOf(offer).map(name => [keyOf(offer.site, name), place] as const)))

/** What is looked for; what is absent, empty or 0 doesn't matter. */
export interface Wish {
  site?: string
  keyword?: string
  /** A department or one kind of goods. */
  category?: number
  seller?: string
  priceMin?: number
  priceMax?: number
  onSale?: boolean
}

export const isSoldOut = ({ variants }: Offer) => variants.every(({ stock }) => stock <= 0)

function fulfils(offer: Offer, { site, keyword = '', category, seller, priceMin, priceMax, onSale }: Wish): boolean {
  const place = placeOf(offer.kind)
  const price = offer.price || offer.auction?.price || 0
  const text = `${offer.title} ${translate(offer.title)}`.toLowerCase()
  return (!site || normal(site) === normal(offer.site))
    && (!category || place.category === category || place.department === category)
    && (!seller || offer.seller.id === seller)
    && (!priceMin || price >= priceMin)
    && (!priceMax || price <= priceMax)
    && !(onSale && isSoldOut(offer))
    && keyword.toLowerCase().split(/\s+/).every(word => text.includes(word))
}

/** What is for sale. Change an offer that you found, and every later answer shows it. */
export function createProducts(now: number) {
  const offers = firstOffers.map(offer => freshOffer(offer, now))
  const find = (site: string, id: string): Offer | undefined => offers[places.get(keyOf(site, id)) ?? -1]
  return {
    offers,
    /** By site, in whatever spelling a call uses, and what the product is named by there. */
    find,
    /** The same for posters, carts and orders, which know the own store's goods by their code. */
    findByCode: (site: string, code: string) =>
      find(site, code) ?? offers.find(offer => offer.site === ownStore && normal(site) === ownStore && offer.code === code),
    search: (wish: Wish): Offer[] => offers.filter(offer => fulfils(offer, wish)),
    /** What else the site has of the same kind, then of the same department. */
    like: ({ site, number, kind }: Offer): Offer[] => offers
      .filter(other => other.site === site && other.number !== number && !other.refused && placeOf(other.kind).department === placeOf(kind).department)
      .sort((one, other) => Number(other.kind === kind) - Number(one.kind === kind)),
  }
}

export type Products = ReturnType<typeof createProducts>
