/*
 * Runs each operation on its operands and compares with `toBe`, so a result off in its last bit
 * fails. `Sub` answers with text, hence '0.0'.
 */
import { expect, it } from 'vitest'
import { Add, Div, Mul, Sub } from './decimal'

it.each([
  [Add, 0.1, 0.2, 0.3],
  [Add, 1, 0.9, 1.9],
  [Add, '12.5元', 1e-7, 12.5000001],
  [Sub, 0.3, 0.1, '0.2'],
  [Sub, 1, 0.9, '0.1'],
  [Sub, 1.1, 1.1, '0.0'],
  [Mul, 0.1, 0.2, 0.02],
  [Mul, 19.9, 100, 1990],
  [Mul, -1.15, 100, -115],
  [Div, 0.3, 0.1, 3],
  [Div, 300, 0.1, 3000],
  [Div, 1, 3, 1 / 3],
])('%o of %s and %s', (calculate, a, b, result) => expect(calculate(a, b)).toBe(result))
