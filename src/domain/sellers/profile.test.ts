/*
 * Checks the rules for a seller's figures, standing, introduction and Mercari shop id. Records
 * that lack most fields go in, and the figures come back as one line of text, so each row fixes
 * their order as well as their counts.
 */
import type { ProductSeller } from '../product/product'
import type { SellerSite } from './profile'
import { expect, it } from 'vitest'
import { figuresOf, isMercariShop, sellerTemplateOf, showsIntroduction, standingOf } from './profile'

/**
 * The module goes through `sellerTemplateOf` as JSON text, so these rows cover the parsing too.
 */
const templated = (sellerInfoSwitch: boolean, ...sellerInfoItemList: string[]): SellerSite =>
  ({ site: 'HARDOFF', isTempSite: true, template: sellerTemplateOf({ sellerModule: JSON.stringify({ sellerInfoSwitch, sellerInfoItemList }) }) })
/**
 * The counts differ from each other, so swapped fields show: YAHOO-AUCTIONS turns 7 and 90 round.
 */
const seller = { numSellItems: 7, ratings: { good: 90, bad: 2 } }

it.each<[SellerSite, ProductSeller, string]>([
  [{ site: 'mercari' }, seller, 'goods 7, good 90, bad 2'],
  [{ site: 'mercari' }, { favorableCommentCount: 5, dadCount: 1 }, 'goods 0, good 5, bad 1'],
  [{ site: 'YAHOO-AUCTIONS' }, seller, 'goods 90, good 7, bad 2'],
  [{ site: 'RAKUMA' }, { number: 3, ratingsBad: 4 }, 'goods 3, good 0, bad 4'],
  [{ site: 'RAKUTEN' }, { shopItemNum: 30, numReviews: 8 }, 'goods 30, reviews 8'],
  [{ site: 'MAGI' }, seller, 'good 90, bad 2'],
  [{ site: 'SELFSTORE' }, seller, ''],
  [templated(false, 'sellerRating', 'productCount'), seller, ''],
  [templated(true, 'sellerRating', 'productCount'), seller, 'goods 7, good 90, bad 2'],
  [templated(true, 'sellerRating'), { ...seller, numRatings: 12 }, 'reviews 12'],
  [templated(true, 'sellerRating', 'productCount'), { numSellItems: 0 }, ''],
  [{ site: 'AMAZON', isTempSite: true, template: sellerTemplateOf({ sellerModule: '{broken' }) }, seller, ''],
])('the figures on %j of %j are "%s"', (site, record, figures) => {
  expect(figuresOf(site, record).map(({ kind, count }) => `${kind} ${count}`).join(', ')).toBe(figures)
})

// A whole score gains a decimal, 4 becoming "4.0", while "4.62" stays and wins over the star
// rating of 3.
it.each<[string, ProductSeller, ReturnType<typeof standingOf>]>([
  ['BUNJANG', { starRatingScore: 4 }, { score: '4.0' }],
  ['RAKUTEN', { shopScore: '4.62', starRatingScore: 3 }, { score: '4.62' }],
  ['AMAZON', {}, undefined],
  ['YAHOO-AUCTIONS', { starRatingScore: 99.5 }, undefined],
  ['mercari', { starRatingScore: 5 }, 'verification'],
])('on %s, %j stands as %j', (site, record, standing) => {
  expect(standingOf({ site }, record)).toEqual(standing)
})

it('shows an introduction unless the site has none or its template leaves it out', () => {
  // The switch has no say here: `templated(true)` hides the introduction because its list lacks
  // "sellerDescription", and `templated(false, 'sellerDescription')` shows it.
  expect([{ site: 'mercari' }, { site: 'PAYPAY' }, templated(true), templated(false, 'sellerDescription')].map(showsIntroduction)).toEqual([true, false, false, true])
})

it('tells a shop of Mercari from a person by its id', () => {
  // The ids are 9, 21 and 23 characters long; 20 to 22 make a shop.
  expect(['123456789', 'aB3'.repeat(7), 'a'.repeat(23)].map(id => isMercariShop('mercari', id))).toEqual([false, true, false])
})
