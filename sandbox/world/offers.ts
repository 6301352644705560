/*
 * Builds the starting stock of every marketplace, 48 offers each, when the module loads. For each
 * market the articles are first put in order, then each place in the list is turned into an offer:
 * the place decides which special cases apply, and dice made from site and place settle the rest.
 * Times are offsets from zero, so they mean nothing until `freshOffer` adds the current time.
 */
import type { Kind, Shape } from '../pictures/address'
import type { Dice } from '../pictures/kit/dice'
import type { Article } from './catalogue'
import type { Market, SiteKey, Wording } from './markets'
import type { Auction, Offer } from './offer'
import type { Seller } from './sellers'
import type { Text } from './translation'
import { pictureUrl } from '../pictures/address'
import { diceOf } from '../pictures/kit/dice'
import { placeOf } from './catalogue'
import { korea } from './catalogue/korea'
import { optionsOf, variantsOf } from './choices'
import { announcement, codeLike, markets, shopWords } from './markets'
import { rounded } from './money'
import { withRarities } from './rarities'
import { sellersOn } from './sellers'
import { day, hour, minute } from './time'
import { say } from './translation'
import { descriptionBy, titleOf } from './wording'

/**
 * Repeats act as weights: grade 3 fills three of the ten entries, grade 6 one.
 */
const usualGrades = [1, 2, 2, 3, 3, 3, 4, 4, 5, 6]
/** A grade that a site's scale lacks would be tagged as another one than the seller tells. */
const gradesOn: Partial<Record<SiteKey, number[]>> = {
  'YAHOO-AUCTIONS': usualGrades.map(grade => grade === 4 ? 3 : grade),
  'PAYPAY': usualGrades.map(grade => Math.min(grade, 5)),
}

/** Enough for lists of several pages. */
const offersPerSite = 48

/** What happens at which places of every market's list, so that each case can be met. */
const cases = {
  // Places run from 0 to 47, and a case applies only where the market allows it. The remainders
  // are tuned to one another, so check overlaps when changing one.
  longTitle: (place: number) => place === 13,
  noPicture: (place: number) => place === 21,
  noPrice: (place: number) => place === 29,
  soldOut: (place: number) => place % 12 === 7,
  reduced: (place: number) => place % 9 === 5,
  reserved: (place: number) => place % 10 === 6,
  /** Shops sell beside people on some markets. */
  byShop: (place: number) => place % 6 === 4,
  auctioned: (place: number) => place % 8 === 3,
  withoutBuyOut: (place: number) => place % 3 === 1,
  withoutBids: (place: number) => place % 7 === 0,
  // Places 3 and 11 both leave remainder 3 when divided by 8, so markets with only some auctions
  // meet these two endings as well.
  endsSoon: (place: number) => place === 3,
  over: (place: number) => place === 11,
}

const neverUsed: readonly Kind[] = ['snack', 'matcha']

interface Item {
  kind: Kind
  article: Article
}

/** What a market has, its kinds of goods by turns; each market begins with other articles. */
function rangeOf(site: SiteKey): Item[] {
  const { sells, only, condition } = markets[site]
  if (site === 'BUNJANG')
    return korea.map(([kind, ...article]) => ({ kind, article }))
  const shelves = sells.map((kind) => {
    const { articles } = placeOf(kind).shelf
    const start = site.length % articles.length
    // Starts the shelf at another article by moving the front to the back: a site name of 6
    // letters and a shelf of 4 articles start at index 2.
    const turned = [...articles.slice(start), ...articles.slice(0, start)]
    return turned
      .filter(([name,,, found]) => !(found && condition === 'new') && (!only || only.some(series => name.startsWith(series))))
      .map(article => ({ kind, article }))
  })
  const longest = Math.max(...shelves.map(({ length }) => length))
  // Deals one article from each shelf per round. Shelves [a, b, c] and [x] give a, x, b, c, as a
  // shelf that has run out adds an empty array, which flatMap drops.
  return Array.from({ length: longest }, (_, round) => shelves.flatMap(items => items[round] ?? [])).flat()
}

function auctionAt(place: number, worth: number, dice: Dice): Auction {
  const bids = cases.withoutBids(place) ? 0 : dice.between(1, 38)
  const opening = dice.pick([1, 100, 1000, rounded(worth * 0.4)])
  // The price climbs with the bids but never falls below the opening. A worth of 8000 with 16 bids
  // gives 8000 * 0.5 = 4000, rounded to 3980. An auction that is over ended two hours ago, still
  // after its start at least a day back.
  return {
    opening,
    bids,
    price: bids ? Math.max(opening, rounded(worth * (0.3 + bids / 80))) : opening,
    start: -dice.between(1, 6) * day,
    end: cases.over(place) ? -2 * hour : cases.endsSoon(place) ? 8 * minute : dice.between(30, 7 * 24 * 60) * minute,
  }
}

function wordsOf({ trade, words }: Market, { reserved, byShop, auctioned }: Record<'reserved' | 'byShop' | 'auctioned', boolean>): Wording {
  // The order matters: a reservation outranks a shop, and a shop outranks an auction. Auctions
  // borrow the Yahoo wording on other markets too.
  if (reserved)
    return announcement
  if (byShop && trade === 'people')
    return shopWords
  return auctioned ? markets['YAHOO-AUCTIONS'].words : words
}

function offerAt(site: SiteKey, siteNumber: number, place: number, range: Item[], sellers: Record<'people' | 'shops', Seller[]>): Offer {
  const market = markets[site]
  const dice = diceOf(site, place)
  // A short range starts over, so it must not be empty. The number given to `titleOf` grows by one
  // extra per turn: with 12 articles, place 12 repeats the first one but passes 13.
  const { kind, article: [original, chinese, usualPrice, found] } = range[place % range.length]
  const name: Text = [original, chinese]
  // Settled before `auctioned`, which excludes shops on markets with only some auctions. An
  // article with `found` set is neither given to a shop on a mixed market nor reserved.
  const byShop = market.trade === 'shops' || (market.shops === true && cases.byShop(place) && !found)
  const auctioned = market.auctions === 'all' || (market.auctions === 'some' && !byShop && cases.auctioned(place))
  const unpriced = market.unpriced === true && cases.noPrice(place)

  const reserved = market.reserves === true && cases.reserved(place) && !found
  const grade = reserved || (byShop && market.condition !== 'used') || neverUsed.includes(kind) ? 1 : dice.pick(gradesOn[site] ?? usualGrades)
  // Each grade below new takes 8 points off, from a factor of 1 down to 0.6 at grade 6. At 5000
  // yen, 100 percent and grade 4 this asks 3800, which a shop keeps and a person turns into 3780.
  const asked = usualPrice * dice.between(...market.asks) / 100 * (1.08 - grade * 0.08)
  const worth = byShop ? Math.round(asked / 10) * 10 : rounded(asked)
  // `worth` stays apart from the price because an auction without a buy-out price, listed at 0,
  // still derives its bids from it.
  const price = unpriced || (market.auctions === 'all' && cases.withoutBuyOut(place)) ? 0 : worth
  const code = codeLike(byShop ? market.shopId ?? market.id : market.id, kind, dice)
  const url = market.address.replace('{kind}', kind).replaceAll('{id}', code)
  const options = optionsOf(site, kind, byShop)
  const release = reserved ? dice.between(9, 70) * day : undefined
  // Unique while a site has at most 1000 offers: place 7 of the third market is 3007. Reordering
  // `markets` would renumber the offers and change their picture addresses.
  const number = siteNumber * 1000 + place
  return {
    site,
    number,
    id: market.byAddress ? url : code,
    code,
    url,
    kind,
    pictures: cases.noPicture(place) ? [] : (['square', 'portrait', 'landscape'] satisfies Shape[]).map(shape => pictureUrl(kind, number, shape)),
    title: titleOf(name, wordsOf(market, { reserved, byShop, auctioned }), place + Math.floor(place / range.length), dice, cases.longTitle(place) ? market.trade : undefined),
    description: descriptionBy[byShop ? 'shops' : market.trade](name, grade, dice),
    brand: original.split(' ')[0],
    grade,
    seller: dice.pick(sellers[byShop ? 'shops' : 'people']),
    byShop,
    options: options.length ? options.map(option => say(option.name)) : ['规格'],
    variants: variantsOf({ site, kind, code, price, byShop, release, found }, options, unpriced || (!auctioned && cases.soldOut(place)), dice),
    price,
    cut: price && !auctioned && cases.reduced(place) ? dice.pick([10, 15, 20, 30]) : 0,
    likes: dice.between(0, 260),
    updated: -dice.between(3, 40 * 24 * 60) * minute,
    release,
    auction: auctioned ? auctionAt(place, worth, dice) : undefined,
  }
}

/** What all marketplaces have for sale, made once. Times count from the moment a world begins. */
export const firstOffers: readonly Offer[] = Object.keys(markets).flatMap((key, siteNumber) => {
  const site = key as SiteKey
  const range = rangeOf(site)
  const sellers = { people: sellersOn(site, markets[site].trade), shops: sellersOn(site, 'shops') }
  return Array.from({ length: offersPerSite }, (_, place) => withRarities(offerAt(site, siteNumber + 1, place, range, sellers), place))
})
