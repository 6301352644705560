/*
 * Checks the rules for writing to a seller: the limits of a bargain, the kinds of message on offer
 * and the tidying of typed amounts.
 */
import { expect, it } from 'vitest'
import { bargainFault, kindsOffered, tidyAmount } from './sellerMessage'

// The bounds themselves are allowed: 4000 and 6000 pass. With 10,000 and 20,000 both are too high,
// but the offer is reported first.
it.each([
  [4000, 6000, undefined],
  [3999, 5000, 'informationCenter.NotBeLessThan'],
  [10_000, 20_000, 'informationCenter.exceedTheOriginalPrice'],
  [4000, 0, 'informationCenter.PsychologicalPriceRange'],
  [5000, 5000, 'informationCenter.exceedTheHighestPrice'],
  [5000, 6001, 'informationCenter.excellentPricePrompt'],
])('offering %i and at most %i for what costs 6000 and goes for no less than 4000: %s', (offer, limit, text) => {
  expect(bargainFault({ offer, limit }, { minPrice: 4000, price: 6000 })?.text).toBe(text)
})

// Facts that a row leaves out are false.
it.each([
  [{}, [1, 0]],
  [{ isAuction: true }, [0]],
  [{ isApplication: true, canYouBuyShow: true }, [2, 0]],
  [{ isApplication: true }, [0]],
])('with %j the kinds are %j', (facts, kinds) => {
  expect(kindsOffered({ isApplication: false, canYouBuyShow: false, isAuction: false, ...facts })).toEqual(kinds)
})

// 1234.5 becomes 1235 as an offer and 1234 as a limit; what is no number gives an empty text, not
// 0.
it.each([['1,234.5', '1,235', '1,234'], ['12000', '12,000', '12,000'], ['abc', '', '']])('"%s" is offered as "%s" and a limit of "%s"', (typed, offer, limit) => {
  expect([tidyAmount(typed, Math.ceil), tidyAmount(typed, Math.floor)]).toEqual([offer, limit])
})
