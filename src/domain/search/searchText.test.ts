/*
 * Pins how a typed text is checked for blocked words, single letters and coupon codes.
 */
import { expect, it } from 'vitest'
import { couponCodeIn, hasSensitiveKeyword, isTooShortFor } from './searchText'

// Digits and Chinese characters end a Latin word, so "手办roc2" is blocked but "maroc" isn't.
it.each([
  ['TAIPEI city tour', true],
  ['去台湾玩', true],
  ['roc 1999', true],
  ['手办roc2', true],
  ['rock music', false],
  ['maroc', false],
  ['', false],
])('%s holds a blocked word: %s', (text, isBlocked) => {
  expect(hasSensitiveKeyword(text)).toBe(isBlocked)
})

it.each([['SURUGA', 'a', true], ['RAKUTEN', 'Z', true], ['SURUGA', '1', false], ['SURUGA', '猫', false], ['mercari', 'a', false]])(
  'for %s, %s is too short: %s',
  (site, keyword, isTooShort) => expect(isTooShortFor(site, keyword)).toBe(isTooShort),
)

// The prefix is cut once, and only at the start; "券" is added even to "5券".
it.each([['code-ABC', 'ABC券'], ['夏季券', '夏季券'], ['code-5券', '5券券'], ['code-code-1', 'code-1券'], ['barcode-1', undefined]])(
  '%s stands for the coupon code %s',
  (text, code) => expect(couponCodeIn(text)).toBe(code),
)
