/*
 * Checks the price, form, pay list and button rules of keyword subscriptions by calling the
 * functions directly, with nothing mocked. The tables for amounts, forms and switches state only
 * what differs from a base value, which the case is spread over. Where a result is a list, its
 * members are joined by spaces and compared as one text, so a case checks their order too.
 */
import type { PaySwitches } from '../payment/payment'
import type { Purchase } from './amounts'
import type { Mode, PriceField, WatchForm } from './form'
import { expect, it } from 'vitest'
import { getDefaultPayList } from '../payment/payList'
import { amountsOf, planPrice } from './amounts'
import { correctPrice, isLocked, missingIn, watchOf } from './form'
import { subscriptionPayList } from './payList'
import { watchActionsOf, watchStateOf } from './watch'

// 150 yen at 0.0478 make 7.17 yuan, so 7 rounded down and 8 rounded up. Points come off before the
// surcharge: 150 - 37 leaves 113, and 4 on top gives 117. With 500 points only 150 are taken, and
// as nothing is due the surcharge is absent even for PayPal.
it.each<[Partial<Purchase>, Partial<ReturnType<typeof amountsOf>>]>([
  [{ payType: 'cardpay' }, { surcharge: 5, total: 155, yuan: undefined }],
  [{ payType: 'cardpay', roundsUp: true }, { surcharge: 6, total: 156 }],
  [{ payType: 'paypal', price: 300, roundsUp: true }, { surcharge: 15, total: 315 }],
  [{ payType: 'internationalalipay', price: 50 }, { surcharge: 1, total: 51 }],
  [{ payType: 'alipay' }, { surcharge: undefined, total: 150, yuan: 7 }],
  [{ payType: 'yue', roundsUp: true, points: 37 }, { deduction: 0, pointsLeft: 37, yuan: 8 }],
  [{ payType: 'cardpay', points: 37, usesPoints: true }, { deduction: 37, pointsLeft: 0, surcharge: 4, total: 117 }],
  [{ payType: 'paypal', points: 500, usesPoints: true }, { deduction: 150, pointsLeft: 350, surcharge: undefined, total: 0 }],
])('150 yen with %j come to %j', (purchase, amounts) => {
  // Only the keys that a row names are compared, so rows can leave out amounts that don't matter
  // to them.
  expect(amountsOf({ price: 150, points: 0, usesPoints: false, rate: 0.0478, roundsUp: false, ...purchase })).toMatchObject(amounts)
})

it('gives the shortest plan away only when the service has said so', () => {
  expect([planPrice(0, false), planPrice(0, true), planPrice(0, undefined), planPrice(1, false)]).toEqual([0, 50, 50, 150])
})

// One change used up closes everything but the plan for `edit` and `renew`; `again` ignores the
// count.
it.each<[Mode, number, string]>([
  ['edit', 0, 'keyword'],
  ['edit', 1, ''],
  ['renew', 0, 'prices plan'],
  ['renew', 1, 'plan'],
  ['pay', 0, ''],
  ['again', 1, 'keyword category prices plan'],
])('%s after %i changes leaves "%s" open', (mode, updateNum, open) => {
  expect((['keyword', 'category', 'prices', 'plan'] as const).filter(field => !isLocked(field, mode, updateNum)).join(' ')).toBe(open)
})

// An equal pair is allowed, so 9999999 over a low price of the same size stays at the cap instead
// of going one higher. A leading zero or a fraction empties the field, while undefined means that
// nothing is corrected.
it.each<[PriceField, string, string, string | undefined]>([
  ['lowPrice', '500', '300', '299'],
  ['highPrice', '500', '300', '501'],
  ['highPrice', '9999999', '100', '9999999'],
  ['lowPrice', '012', '', ''],
  ['highPrice', '', '1.5', ''],
  ['highPrice', '', '100', undefined],
  ['lowPrice', '100', '100', undefined],
])('leaving %s of %s to %s makes it %s', (field, lowPrice, highPrice, value) => {
  expect(correctPrice(field, { lowPrice, highPrice })?.value).toBe(value)
})

/**
 * Complete as it stands: both prices may be empty, but one without the other is asked for. The
 * keyword mixes both kinds of comma, an empty part, spaces and a line break.
 */
const form: WatchForm = { keyword: 'a，b,, c \nd', classId: 3, classChildId: 0, className: '', lowPrice: '', highPrice: '' }

it.each<[Partial<WatchForm>, string | undefined]>([
  [{}, undefined],
  [{ keyword: ' ，, ' }, 'subscribe.goodsKeyword'],
  [{ classId: 0 }, 'subscribe.class'],
  [{ lowPrice: '5' }, 'subscribe.highPrice'],
  [{ lowPrice: '0', highPrice: '1' }, 'subscribe.lowPrice'],
])('a form with %j lacks %s', (change, missing) => {
  expect(missingIn({ ...form, ...change })?.[1]).toBe(missing)
})

it('sends clean keywords, and nothing for what was left open', () => {
  expect(watchOf(form)).toEqual({ keywords: ['a', 'b', 'c', 'd'], firstCateId: 3, secondCateId: null, subscribeStartPrice: null, subscribeEndPrice: null })
})

/**
 * `wechatPay` and `yuePay` are left unset, and the first row still expects both ways: it takes an
 * explicit false to remove them.
 */
const few: PaySwitches = { cardPay: false, internationalAliPay: false, antomPay: false, jkoPay: true, aftee: true }

// The last pay type leads only if it is still offered; in the third row it isn't, and the order
// stays.
it.each<[PaySwitches, string | undefined, string]>([
  [few, undefined, 'weixin yue paypal alipay'],
  [{ ...few, wechatPay: false, unionPay: true, aliPaySort: 9 }, 'paypal', 'paypal alipay yue unionpay'],
  [{ ...few, yuePay: false }, 'yue', 'weixin paypal alipay'],
])('the switches %j after paying by %s offer %s', (switches, last, offered) => {
  expect(subscriptionPayList(getDefaultPayList(String, 'subscriptions'), switches, last).map(({ value }) => value).join(' ')).toBe(offered)
})

// Time matters only for status 0, which turns from unpaid to cancelled when it runs out. Being off
// sale takes away `pay`, `again` and `renew`, and leaves the rest.
it.each([
  [0, 30_000, true, 'cancelOrder pay'],
  [0, 30_000, false, 'cancelOrder'],
  [0, -1, true, 'delete again'],
  [1, -1, true, 'history pause renew'],
  [1, -1, false, 'history pause'],
  [3, -1, false, 'delete'],
])('status %i with %i ms to pay, on sale %s, offers %s', (status, timeLeft, isOnSale, actions) => {
  expect(watchActionsOf(watchStateOf(status, timeLeft), { suspend: false, canRenewal: true }, isOnSale).join(' ')).toBe(actions)
})
