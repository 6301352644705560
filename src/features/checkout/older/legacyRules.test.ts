/*
 * Pins the order of precedence in the legacy rules, where several hints in one address can
 * disagree, and the strictness of what counts as paid.
 */
import { expect, it } from 'vitest'
import { checkFor, hasPassed3D, kindOf, normalizePayData } from './legacyRules'

// The first row shows that the table's order decides: a number beginning with "photo" beats the
// named type "recharge". Flags count as numbers, so "0" and "x" both leave the order normal.
it.each([
  ['photo1', { orderType: 'recharge' }, 'photoSamples'],
  ['BR1', { topUp: '1' }, 'recharge'],
  ['BR1', { topUp: '0', photo: 'x' }, 'normal'],
  ['BR1', { type: 'auctions' }, 'yahoo_auctions'],
  ['SGDG1', { orderType: 'subscribe' }, 'sgdg'],
  ['BR1', { orderType: 'subscribeOrder' }, 'subscribe'],
])('order %s with %o is of the kind %s', (orderNo, query, kind) => expect(kindOf(orderNo, query)).toBe(kind))

it.each([
  ['alipay', { isCancelled: true }, 'alipay'],
  ['antompay', { isCancelled: true }, 'card'],
  ['weixin', { isCancelled: true }, undefined],
  ['cardpay', {}, '3d'],
  ['cardpay', { creditCardShow: true }, 'card'],
  ['paypal', {}, undefined],
  ['paypal', { isPaypalApproved: true }, 'paypal'],
  ['jkopay', {}, undefined],
])('%s with %o is checked by %s', (payType, facts, check) => expect(checkFor(payType, facts)).toBe(check))

it('takes only a clear word for paid', () => {
  expect([true, { mstatus: 'success' }, { mstatus: 'failure' }, {}, null].map(hasPassed3D)).toEqual([true, true, false, false, false])
  // An explicit paid: false outweighs payStatus 1.
  expect([{ paid: true }, { paid: false, payStatus: 1 }, {}].map(record => normalizePayData(record, 'normal').payStatus)).toEqual([1, 0, 0])
})
