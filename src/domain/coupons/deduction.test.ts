/*
 * Checks the yen a coupon takes off: 10 percent of 1234 is 123.4 and rounds up to 124, a maxPrice
 * of 0 sets no cap, and 500 off goods of 300 stops at 300.
 */
import { expect, it } from 'vitest'
import { couponDeduction } from './deduction'

it.each([
  [{ deductionType: 1, discount: 10, maxPrice: 500 }, 8000, 500],
  [{ deductionType: 1, discount: 10, maxPrice: 0 }, 8000, 800],
  [{ deductionType: 1, discount: 10 }, 1234, 124],
  [{ deductionType: 1, discount: 7 }, 100, 7],
  [{ deductionType: 2, money: 500 }, 8000, 500],
  [{ deductionType: 0, money: 500 }, 300, 300],
])('%o takes off goods of %d yen %d', (terms, goods, off) => {
  expect(couponDeduction({ id: 1, name: '', ...terms }, goods)).toBe(off)
})
