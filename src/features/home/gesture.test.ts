/*
 * Pins the limits at which a finger's stroke counts as a swipe, with values on and just beside
 * each of them.
 */
import { describe, expect, it } from 'vitest'
import { categoryStep, feedStep, isSideways } from './gesture'

describe('swipes', () => {
  it.each([
    [9, 0, false],
    [-10, 9, true],
    [30, -30, false],
    [40, 200, false],
  ])('%d px sideways and %d px down is one: %s', (dx, dy, is) => expect(isSideways({ dx, dy, duration: 100 })).toBe(is))

  // 60 pixels within 400 ms are just enough. The last case fails because 80 sideways is less than
  // 81 down.
  it.each([
    [-60, 0, 400, 1],
    [60, 0, 400, -1],
    [-59, 0, 100, 0],
    [-60, 0, 401, 0],
    [-80, 81, 100, 0],
  ])('without the line, (%d, %d) in %d ms moves by %d categories', (dx, dy, duration, step) =>
    expect(categoryStep({ dx, dy, duration }, { ready: false, direction: 0, ratio: 0 })).toBe(step))

  // Once the line is ready, neither the length nor the time of the stroke matters.
  it.each([
    [0.5, 2000, 1],
    [0.49, 50, 0],
  ])('a line at %d of its way decides, also after %d ms', (ratio, duration, step) =>
    expect(categoryStep({ dx: -200, dy: 0, duration }, { ready: true, direction: 1, ratio })).toBe(step))

  // On a window of 375 pixels a fifth is 75, which is enough at any speed. A shorter swipe needs
  // more than 30 pixels in under 300 ms.
  it.each([
    [-60, 400, 0],
    [-60, 200, 1],
    [30, 50, 0],
    [75, 2000, -1],
  ])('%d px in %d ms moves by %d feeds', (dx, duration, step) => expect(feedStep({ dx, dy: 0, duration }, 375)).toBe(step))
})
