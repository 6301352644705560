/*
 * Narrows and orders the offers of one site by request parameters, in the names and values that
 * this site uses for them. A table gives every site key its dialect: tests by parameter name, and
 * a function that turns the parameters into a rank. `refined` picks the dialect by the first
 * offer, keeps the offers that pass the tests asked for, and sorts them by the rank. `among`,
 * `oneOf`, `ordered` and `coded` build the entries of the table. Nothing is remembered between
 * calls.
 */
import type { SiteKey } from './world/markets'
import type { Offer } from './world/offer'
import { conditionOf } from './records/conditions'
import { listed } from './records/listed'
import { isReserved } from './records/terms'
import { placeOf } from './world/catalogue'
import { askedFor, brandFileNameOf, brandOf, brandPathOf, colourOf, colours, voiceActorOf } from './world/facets'
import { isOfficial } from './world/offer'
import { isSoldOut } from './world/products'

/**
 * Values may be text or numbers: the filters and the sort names turn them into text before they
 * compare. Only `order` is compared as it comes.
 */
export type Params = Partial<Record<string, unknown>>

type Test = (offer: Offer, value: string) => boolean
type Rank = (offer: Offer) => number

/** How one site is asked, in its own words. Parameters that it doesn't know have no effect. */
interface Dialect {
  filters: Record<string, Test>
  /** What the results are ordered by, the least first; nothing for the site's own recommendation. */
  rank: (params: Params) => Rank | undefined
}

/** The parameter lists what the offer has to be, with commas. */
const among = (valuesOf: (offer: Offer) => unknown): Test => (offer, wanted) =>
  [valuesOf(offer)].flat().some(value => wanted.split(',').includes(String(value)))

/** The parameter names one of these tests; any other value lets all pass. */
const oneOf = (tests: Partial<Record<string, (offer: Offer) => unknown>>): Test => (offer, wanted) =>
  wanted.split(',').some(value => Boolean(tests[value]?.(offer) ?? !tests[value]))

/** The self-operated store has a third level of categories: the makers on each shelf. */
export const makerCategoryOf = (offer: Offer) => Number(`${placeOf(offer.kind).category}${brandOf(offer).id}`)

/**
 * Both bounds are inclusive: 1000 keeps an offer at 1000. Text that is no number becomes NaN,
 * which no offer passes.
 */
const priceMin: Test = (offer, least) => askedFor(offer) >= Number(least)
const priceMax: Test = (offer, most) => askedFor(offer) <= Number(most)
/**
 * A kind matches by its category or by its department, so asking for a department takes in the
 * kinds of all its categories.
 */
const cid = among(({ kind }) => [placeOf(kind).category, placeOf(kind).department])
const status = oneOf({ on_sale: offer => !isSoldOut(offer), on: offer => !isSoldOut(offer) })
const itemConditionId = among(offer => conditionOf(offer))
const bid = among(offer => brandOf(offer).id)
const colorId = among(offer => colourOf(offer).id)
const sid = among(({ seller }) => seller.id)
/**
 * Values joined by commas widen the choice: "4,3" keeps what is on sale and what is reserved. A
 * reserved offer never counts as 4, and a sold-out one that isn't reserved passes neither.
 */
const saleKind = oneOf({ 4: offer => !isSoldOut(offer) && !isReserved(offer), 3: isReserved, 5: ({ title }) => /限定|特典/.test(title) })
/**
 * Spread first in a dialect, so that an entry of the same name after it, such as the site's own
 * `cid`, replaces the shared one.
 */
const usual = { priceMin, priceMax, cid, status }

/**
 * The sort puts the least first, so the sign is turned: 300 and 500 become -300 and -500, and 500
 * leads.
 */
const falling = (rank: Rank): Rank => offer => -rank(offer)
const price: Rank = offer => offer.site === 'mercari' ? offer.auction?.price ?? offer.price : askedFor(offer)
const likes: Rank = offer => offer.likes
/**
 * This is `updated` itself and not the time passed since, so `falling(age)` puts the latest first.
 */
const age: Rank = offer => offer.updated

/** The parameter names what to sort by, and `order` the direction. */
const ordered = (name: string, ranks: Partial<Record<string, Rank>>) => (params: Params) => {
  // A missing parameter is looked up as "undefined", finds no rank, and leaves the offers in the
  // order they came in.
  const rank = ranks[String(params[name])]
  // Anything but exactly "asc" sorts downwards, a missing `order` too.
  return rank && (params.order === 'asc' ? rank : falling(rank))
}

/** The parameter names both. */
const coded = (name: string, ranks: Partial<Record<string, Rank>>) => (params: Params) => ranks[String(params[name])]

/** Of the sites that the service describes. */
const described: Dialect = {
  filters: { ...usual, itemConditionId, sid },
  rank: ordered('sort', { price, created_time: age, num_likes: likes }),
}

/**
 * The record type asks for an entry per site key, so a new key doesn't compile without its
 * dialect.
 */
const dialects: Record<SiteKey, Dialect> = {
  'mercari': {
    filters: {
      ...usual,
      // The promotion pages ask for this category, which takes in all.
      cid: (offer, wanted) => wanted === '83' || cid(offer, wanted),
      itemConditionId,
      bid,
      colorId,
      timeSale: oneOf({ true: ({ cut }) => cut }),
      marketplace: oneOf({ 1: ({ byShop }) => !byShop, 2: ({ byShop }) => byShop }),
      listingType: oneOf({ regular: ({ auction }) => !auction, normal_auction: ({ auction }) => auction }),
    },
    rank: described.rank,
  },
  'PAYPAY': { filters: { ...usual, itemConditionId, bid, colorId }, rank: ordered('sort', { price, likeCounts: likes, openTime: age }) },
  'RAKUMA': {
    filters: {
      ...usual,
      bid: among(offer => [brandOf(offer).id, brandPathOf(brandOf(offer))]),
      productStatus: among(({ grade }) => grade === 1 ? 'new' : 'used'),
    },
    rank: ordered('sort', { sell_price: price, like_count: likes, created_at: age }),
  },
  'ZOZOTOWN': {
    filters: {
      ppris: priceMin,
      pprie: priceMax,
      priceType: oneOf({ sale: ({ cut }) => cut }),
      pstype: oneOf({ 1: offer => !isReserved(offer), 2: isReserved }),
      pgtype: oneOf({ 2: ({ grade }) => grade > 1 }),
      sex: among(({ number }) => number % 2 ? 'women' : 'men'),
      // Whatever value is sent leaves no offers; without the parameter the test isn't run.
      kids: () => false,
      categoryOne: cid,
      categoryTwo: cid,
      brand: among(offer => [brandOf(offer).id, brandFileNameOf(brandOf(offer))]),
      pCocid: among(offer => colours.indexOf(colourOf(offer)) + 1),
    },
    rank: coded('dord', { 32: price, 31: falling(price) }),
  },
  'RAKUTEN': {
    filters: { ...usual, news: among(({ grade }) => grade === 1) },
    rank: coded('sort', { 2: price, 3: falling(price), 4: falling(age), 5: falling(likes) }),
  },
  'SELFSTORE': {
    filters: {
      ...usual,
      cid: among(offer => [placeOf(offer.kind).category, placeOf(offer.kind).department, makerCategoryOf(offer)]),
      productSource: oneOf({ 0: isOfficial, 1: offer => !isOfficial(offer) }),
      selfStoreProductStatus: among(({ grade }) => grade - 1),
      salesType: among(({ number }) => number % 4),
    },
    // The price goes first: `salesOrder` counts only when `priceOrder` is neither "asc" nor
    // "desc". The two are never combined.
    rank: params => coded('priceOrder', { asc: price, desc: falling(price) })(params) ?? coded('salesOrder', { asc: likes, desc: falling(likes) })(params),
  },
  'YAHOO-AUCTIONS': {
    filters: {
      ...usual,
      itemConditionId,
      isAppraisal: among(offer => Number(Boolean(listed(offer).isAppraisal))),
      batch: among(({ byShop }) => byShop ? 1 : 2),
      fixed: among(({ price }) => price ? 1 : 2),
    },
    rank: ordered('condition', {
      new: age,
      // Offers without an auction rank as 0, so they lead when rising and come last when falling.
      end: ({ auction }) => auction?.end ?? 0,
      tbids: ({ auction }) => auction?.price ?? 0,
      tbidorbuy: price,
      bids: ({ auction }) => auction?.bids ?? 0,
    }),
  },
  'SURUGA': {
    filters: { ...usual, saleClassified: itemConditionId, sid },
    rank: coded('sort', { 0: falling(likes), 5: falling(age), 2: price, 1: falling(price) }),
  },
  'ANIMATE': {
    filters: {
      cid,
      status,
      // Among the kinds of sale, 7 only repeats "on sale".
      node: (offer, wanted) => saleKind(offer, wanted.split(',').filter(node => node !== '7').join()),
      aid: among(offer => [brandOf(offer).id, voiceActorOf(offer).id]),
    },
    rank: coded('type', { 8: falling(likes), 1: falling(age), 3: price, 4: falling(price) }),
  },
  'BUNJANG': {
    filters: { cid, status, shippingPayerId: oneOf({ 2: ({ number }) => number % 2 }) },
    rank: coded('sort', { created_time: falling(age), asc: price, desc: falling(price) }),
  },
  'MAGI': described,
  'AMAZON': described,
  'HARDOFF': described,
  'lashinbang': described,
}

/** The offers of one site, narrowed and ordered as the parameters say. */
export function refined(offers: Offer[], params: Params): Offer[] {
  // The dialect is read from the first offer, which an empty list doesn't have.
  if (offers.length === 0)
    return []
  // All offers have to be of one site, as the first one decides for the whole list.
  const dialect = dialects[offers[0].site]
  // Empty values must go: an empty `priceMax` would be read as 0 and shut out whatever costs
  // something. The number 0 stays, as the text "0".
  const asked = Object.entries(dialect.filters).map(([name, test]) => ({ test, value: String(params[name] ?? '') })).filter(({ value }) => value)
  const found = offers.filter(offer => asked.every(({ test, value }) => test(offer, value)))
  const rank = dialect.rank(params)
  // `filter` made a new array, so sorting in place leaves the caller's list alone. Equal ranks
  // keep their order.
  return rank ? found.sort((one, other) => rank(one) - rank(other)) : found
}
