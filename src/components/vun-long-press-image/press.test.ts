/*
 * Plays one touch per row against fake timers and checks that it counts as a tap, a long press or
 * neither, with limits of 500 ms and 10 px.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { watchPress } from './press'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it.each([
  { held: 400, moved: 0, told: 'tap' },
  { held: 400, moved: 6, told: 'tap' },
  { held: 600, moved: 6, told: 'long press' },
  { held: 400, moved: 30, told: '' },
  { held: 600, moved: 30, told: '' },
])('a finger that stays $held ms and moves $moved px: "$told"', ({ held, moved, told }) => {
  let isLong = false
  const press = watchPress(() => isLong = true, { longpressThreshold: 500, longpressMoreThreshold: 10 })
  press.begin({ clientX: 200, clientY: 700 })
  press.move({ clientX: 200, clientY: 700 + moved })
  vi.advanceTimersByTime(held)
  press.end()
  // Joins both verdicts, so a touch that counted as tap and long press at once would fail too.
  expect([press.isTap() && 'tap', isLong && 'long press'].filter(Boolean).join()).toBe(told)
  expect(press.isLong()).toBe(told === 'long press')
})
