/*
 * Checks the carousel's arithmetic as plain numbers: the place of each picture, the ones to hide
 * during a turn, and the direction of a swipe.
 */
import { describe, expect, it } from 'vitest'
import { crossing, getDepthClass, swipeStep } from './depth'

describe('the depth carousel', () => {
  it.each([
    [1, 0, ['front']],
    [2, 0, ['front', 'next']],
    [2, 1, ['previous', 'front']],
    [4, 0, ['front', 'next', 'second', 'previous']],
    [5, 0, ['front', 'next', 'second', 'far', 'previous']],
    [5, 4, ['next', 'second', 'far', 'previous', 'front']],
  ])('of %i pictures with %i in front has them %j', (count, current, places) =>
    expect(places.map((_, index) => getDepthClass(index, current, count))).toEqual(places))

  // With 5 pictures, turning from 0 to 1 takes picture 3 from distance -2 to 2, while the others
  // move by one place.
  it.each([
    [0, 1, 5, [3]],
    [0, 4, 5, [2]],
    [0, 1, 2, []],
  ])('turning from %i to %i of %i, moves %j unseen', (from, to, count, unseen) =>
    expect(crossing(from, to, count)).toEqual(unseen))

  it.each([
    [-49, 0, 0],
    [-50, 0, 1],
    [50, 10, -1],
    [10, -60, 1],
    [0, 60, -1],
    [60, 60, 0],
  ])('a swipe by %i, %i turns it by %i', (dx, dy, step) => expect(swipeStep(dx, dy)).toBe(step))
})
