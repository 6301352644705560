/*
 * Feeds finger positions to the follower and counts its calls.
 */
import { expect, it, vi } from 'vitest'
import { followEdgeSwipe } from './edgeSwipe'

// At width 390 a start must lie below 40 or above 350; 30 to 70 is exactly 40, not enough.
it.each([
  [[30, 60, 80, 120], 1],
  [[360, 340, 310], 1],
  [[30, 70], 0],
  [[100, 200], 0],
  [[40, 200], 0],
])('a finger at %j swipes from the edge %d times', ([first, ...others], times) => {
  const onSwipe = vi.fn()
  const finger = followEdgeSwipe(390, onSwipe)
  finger.start(first)
  others.forEach(finger.move)
  expect(onSwipe).toHaveBeenCalledTimes(times)
})
