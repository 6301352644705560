import { expect, it } from 'vitest'
import { priceExchangeRateFunc } from './price'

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
