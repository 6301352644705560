/*
 * Checks which slides get their picture, also around the ends of the ring: at slide 9 of 10,
 * slides 0 to 2 are the next three.
 */
import { expect, it } from 'vitest'
import { isDrawn } from './slides'

it.each([
  ['mercari', 10, 0, [0, 1, 2, 3, 9]],
  ['mercari', 10, 4, [3, 4, 5, 6, 7]],
  ['mercari', 10, 9, [0, 1, 2, 8, 9]],
  ['mercari', 1, 0, [0]],
  ['RAKUTEN', 30, 1, [0, 1, 2]],
  // Swiped back from the first.
  ['ZOZOTOWN', 30, 29, [0, 28, 29]],
])('%s with %d pictures, at slide %d, draws %j', (site, count, current, drawn) => {
  expect([...Array.from({ length: count }).keys()].filter(slide => isDrawn(slide, current, count, site))).toEqual(drawn)
})
