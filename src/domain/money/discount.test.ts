/*
 * Checks that discounts come out as the tenths left to pay.
 */
import { expect, it } from 'vitest'
import { formatDiscount } from './discount'

// As a coupon, 12.345 percent off leaves 8.7655 tenths, cut to 8.76 where rounding would give
// 8.77.
it.each<[Parameters<typeof formatDiscount>, string]>([
  [[15], '8.5折'],
  [['20'], '8折'],
  [[100], '0折'],
  [[0], '0'],
  [['特价'], '特价'],
  [[null], ''],
  [['8.5', { means: 'tenths' }], '8.5折'],
  [[0.7, { means: 'part or off' }], '7折'],
  [[25, { means: 'part or off' }], '7.5折'],
  [[12.345, { isCoupon: true }], '8.76'],
  [[88.7, { isCoupon: true }], '1.13'],
])('%j reads "%s"', (args, text) => expect(formatDiscount(...args)).toBe(text))
