/*
 * Checks how a swiped row reads a finger's direction, resists being pulled too far and settles
 * open or closed.
 */
import { expect, it } from 'vitest'
import { damped, endsOpen, isSideways } from './swipe'

it.each([[-20, 11, true], [-20, 12, false], [20, 0, true], [0, 0, false]])('a finger that moved by %d and %d means the row: %s', (dx, dy, expected) =>
  expect(isSideways(dx, dy)).toBe(expected))

// Beyond either end only 30% of the pull counts: -300 is 100 past -200 and gives -230.
it.each([[100, 30], [-120, -120], [-300, -230]])('a row pulled to %d stands at %d', (offset, expected) =>
  expect(damped(offset, 200)).toBe(expected))

it.each([
  [false, -70, true],
  [false, -50, false],
  [false, 20, false],
  [true, 20, true],
  [true, 40, false],
  [true, -10, true],
])('a row (open: %s) that is pulled by %d ends open: %s', (wasOpen, distance, expected) => {
  // An open row starts at -200, its full width.
  const offset = damped((wasOpen ? -200 : 0) + distance, 200)
  expect(endsOpen({ offset, distance, width: 200, threshold: 0.3, wasOpen })).toBe(expected)
})
