/*
 * Checks that a square of 36 is centred on a smaller or larger place.
 */
import { expect, it } from 'vitest'
import { squareAround } from './squareAround'

// 100 + (20 - 36) / 2 gives 92; in the corner 2 - 8 would be -6, and becomes 0.
it.each([
  ['larger', { left: 100, top: 50, width: 20, height: 30 }, { left: 92, top: 47 }],
  ['smaller', { left: 100, top: 50, width: 60, height: 40 }, { left: 112, top: 52 }],
  ['at the corner of the screen', { left: 2, top: 0, width: 20, height: 20 }, { left: 0, top: 0 }],
])('a square %s than what it marks keeps to its middle and to the screen', (_, place, corner) =>
  expect(squareAround(place, 36)).toEqual({ ...corner, width: 36, height: 36 }))
