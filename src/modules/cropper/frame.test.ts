/*
 * Applies one gesture to the largest frame of an 800 × 400 picture, which starts at left 200, top
 * 0 with side 400.
 */
import { expect, it } from 'vitest'
import { moved, wholeFrame } from './frame'

const picture = { width: 800, height: 400 }

// Pushing the picture right by 0.25 × 400 = 100 moves the frame left to 100; a scale of 100 stops
// at the side 400 / 5 = 80.
it.each([
  [{ dx: 0.25 }, { left: 100, top: 0, side: 400 }],
  [{ dx: -9, dy: 9 }, { left: 400, top: 0, side: 400 }],
  [{ scale: 2 }, { left: 300, top: 100, side: 200 }],
  [{ scale: 0.5 }, { left: 200, top: 0, side: 400 }],
  [{ scale: 100 }, { left: 360, top: 160, side: 80 }],
])('%o cuts out %o', (gesture, frame) => {
  expect(moved(wholeFrame(picture), picture, gesture)).toEqual(frame)
})
