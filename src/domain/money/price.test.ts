/*
 * Runs the price helpers over amounts that are plain, grouped, followed by a unit, missing or no
 * number at all.
 */
import { expect, it } from 'vitest'
import { figureText, formatNumberWithCommas, formatPriceToJPY, priceExchangeRateFunc, priceFilter, priceInputFormat, unitConverter } from './price'

// 1980 × 0.048213 is 95.46174, rounded up to 95.47, or to 96 without decimals; 5 decimals aren't
// supported and count as 2.
it.each([
  [1000, 0.0482, 2, 48.2],
  [1000, 0.05, 2, 50],
  [1980, '0.048213', 2, 95.47],
  [1980, 0.048213, 0, 96],
  [1980, 0.048213, 5, 95.47],
  // Plain arithmetic gets 3.3000000000000003 here, and rounds that up.
  [3, 1.1, 1, 3.3],
  [undefined, 0.05, 2, 0],
  ['面议', 0.05, 2, 0],
  [1000, null, 2, 0],
  [1000, -1, 2, 0],
])('%s at %s with %d decimals is %d', (amount, rate, decimals, result) => expect(priceExchangeRateFunc(amount, rate, decimals)).toBe(result))

// The three texts are in the order of the helpers called below. Only `priceFilter` drops a unit,
// and it returns a number or null untouched.
it.each([
  [1234567.891, '1,234,567.891', '1,234,567.891', 1234567.891],
  ['-1200.50', '-1,200.5', '-1,200.50', '-1,200.5'],
  ['12,34元', '12,34元', '12,34元', '1,234'],
  ['面议', '面议', '面议', '面议'],
  [0, '0', '0', 0],
  [null, '', '0', null],
])('the amount %j is shown as %j, as written %j, and typed %j', (amount, ...texts) =>
  expect([formatNumberWithCommas(amount), unitConverter(amount), priceFilter(amount)]).toEqual(texts))

it.each([[0, '0'], ['1200', '1,200'], [null, '-'], [undefined, '-'], ['', '-'], [Number.NaN, '-']])('in a sentence %j is "%s"', (amount, text) =>
  expect(figureText(amount)).toBe(text))

// Both limits are allowed, and 5001 gives an empty text instead of being lowered to 5000.
it.each([['12a34', '1,234'], ['5,000', '5,000'], ['5001', ''], ['99', ''], ['元', '']])('the input %j between 100 and 5000 is %j', (typed, text) =>
  expect(priceInputFormat(typed, 100, 5000)).toBe(text))

it.each([['1,234,567.8日元', 1234567], [1980.5, 1980]])('the price %j is %d whole yen', (price, yen) => expect(formatPriceToJPY(price)).toBe(yen))
