/*
 * Checks that the time left is rounded down to whole units and never shown as less than one
 * minute.
 */
import { expect, it } from 'vitest'
import { getCountDownInfo } from './countDown'

const now = Date.parse('2026-01-31T19:00:00+09:00')

// 59 minutes 30 seconds give 59; a past or unreadable end gives 1.
it.each([
  ['2026-02-01 20:00:00', 1, 'day'],
  ['2026-01-31 20:00:00', 1, 'hour'],
  ['2026-01-31 19:59:30', 59, 'minute'],
  ['2026-01-31 18:00:00', 1, 'minute'],
  ['soon', 1, 'minute'],
])('at 19:00 in Japan, %s is %d %s away', (end, value, unit) =>
  expect(getCountDownInfo(end, now)).toEqual({ value, text: `mercariAuction.${unit}Text` }))
