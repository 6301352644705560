/*
 * Checks what a product card shows in a list: prices, tags, the state of an auction, the picture's
 * height and whether it is sold. Each table row pairs a product or auction with the whole text
 * expected, so order and missing parts are tested too. Texts come from a stub in place of the
 * message catalogue, so expectations hold key endings such as `presell`.
 */
import type { ListedProduct } from './product'
import { expect, it } from 'vitest'
import { auctionState, isSoldOut, pictureHeight } from './productPicture'
import { pricesOf } from './productPrices'
import { tagsOf, titleTagsOf } from './productTags'

/** Texts are told by the last part of their keys. */
const $t = (key: string) => key.replace(/.*\./, '')

/**
 * Dropping empty labels and notes keeps stray spaces out. `isUsed` isn't part of the text, so no
 * row notices a change to it.
 */
const pricesText = (product: ListedProduct) =>
  pricesOf(product, $t).map(({ amount, unit, label, note }) => [amount + unit, label, note].filter(Boolean).join(' ')).join(', ')

// SURUGA's two prices are compared as strings, so 1800 and '1800' give one price, the used one.
// '0.0' is a number equal to 0 and counts as no price.
it.each<[ListedProduct, string]>([
  [{ originSite: 'RAKUMA', price: 12800, convertPrice: '1614.4' }, '12,800JPY (about1,614.4CNY)'],
  [{ originSite: 'SELFSTORE', price: '900', hasMultiplePrices: true, activeStatus: 2 }, '900JPY ~'],
  [{ originSite: 'RAKUTEN' }, ''],
  [{ originSite: 'SURUGA', currency: 'JPY', price: '3000', secondPrice: 1800 }, '1,800JPY used, 3,000JPY newProduct'],
  [{ originSite: 'suruga', currency: 'JPY', price: 1800, secondPrice: '1800' }, '1,800JPY used'],
  [{ originSite: 'SURUGA', currency: 'CNY', price: 140.5, secondPrice: '0.0' }, '140.5CNY newProduct'],
  [{ originSite: 'SURUGA', currency: 'JPY', price: 3000, secondPrice: 1800, presale: 'Y' }, '3,000JPY presell'],
  [{ originSite: 'YAHOO', price: 5000, auctionsPrice: 3200, offer: 4, rest: '2天' }, '5,000JPY price, 3,200JPY currentPrice offer 4secondRate · remain 2天'],
  [{ originSite: 'YAHOO-AUCTIONS', auctionsPrice: 3200 }, '3,200JPY currentPrice offer 0secondRate'],
])('the prices of %j: "%s"', (product, text) => expect(pricesText(product)).toBe(text))

// 15 percent off and 8.5 tenths left to pay both read 8.5折. A presale on SURUGA drops the
// discount.
it.each<[ListedProduct, string]>([
  [{ originSite: 'RAKUTEN', discount: 15 }, '8.5折'],
  [{ originSite: 'PAYPAY', discount: '8.5' }, '8.5折'],
  [{ originSite: 'mercari', discount: '限时特价' }, '限时特价'],
  [{ originSite: 'RAKUTEN', discount: '0' }, ''],
  [{ originSite: 'SURUGA', discount: '8', presale: 'Y' }, 'presell'],
  [{ originSite: 'SELFSTORE', productSource: 0, freight: true, isAppraisal: true }, 'authenticityIdentification freeShippingInJapan officialTagText'],
  [{ originSite: 'RAKUMA', productSource: 0, conditionId: 1 }, ''],
  [{ originSite: 'mercari', conditionId: '2', template: { underNameTags: [{ text: '畅销', bgc: '#e47911' }] } }, 'nearUnused 畅销'],
  [{ originSite: 'mercari', conditionId: 7 }, ''],
])('the tags of %j: "%s"', (product, text) =>
  expect([...titleTagsOf(product, $t), ...tagsOf(product, $t)].map(tag => tag.text).join(' ')).toBe(text))

// The clock stands 30 seconds before 20:00 in Japan. The end time names no zone, so the row passes
// only if it is read as Japanese time and the half minute shows as 1.
it.each([
  [{ status: 'SCHEDULED' }, 'noBid'],
  [{ status: 'ACTIVE', bidCount: 3, endTime: '2026-01-31 20:00:00' }, 'bid 3 numberText | remaining 1 minuteText'],
  [{ status: 'SOLD', bidCount: 12 }, 'bid 12 numberText | end'],
  [{ status: 'CANCELLED' }, 'bid 0 numberText | soldOut'],
] as const)('the auction %j: "%s"', (auction, text) =>
  expect(auctionState(auction, $t, Date.parse('2026-01-31T19:59:30+09:00'))).toBe(text))

it('a picture is as high as its product says, whichever place that has', () => {
  // The id goes before the index, so 5 has no effect here.
  expect(pictureHeight({ id: 'm12345678901' }, 5)).toBe(435)
  // With nothing else to go by, the index 0 is hashed as the text "0": 48 / 2147483647 * 40 rounds
  // down to 0, which leaves the base of 400.
  expect(pictureHeight({})).toBe(400)
})

it('only some sites tell in lists that a product is sold', () => {
  // RAKUMA gets the same status as the others, so only the list of sites can make the difference.
  const sold = ['mercari', 'SURUGA', 'RAKUMA'].filter(originSite => isSoldOut({ originSite, saleStatus: 'ITEM_STATUS_SOLD_OUT' }))
  expect(sold).toEqual(['mercari', 'SURUGA'])
})
