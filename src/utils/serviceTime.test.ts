/*
 * Checks how written times turn into moments by the clocks of China and Japan, and whether two of
 * them enclose a given moment.
 */
import { expect, it } from 'vitest'
import { chinaDay, chinaTime, isCurrent, japanTime } from './serviceTime'

it.each([
  ['2026-01-31 20:00:05', '2026-01-31T12:00:05Z'],
  ['2026/07/01 00:30', '2026-06-30T16:30:00Z'],
  ['2026.03.08', '2026-03-07T16:00:00Z'],
])('clocks in China show %s at %s, and an hour later those in Japan do no more', (text, moment) => {
  // Nine hours ahead of UTC instead of eight makes the same text mean a moment 3,600,000 ms
  // earlier.
  expect([chinaTime(text), japanTime(text)]).toEqual([Date.parse(moment), Date.parse(moment) - 3_600_000])
  expect(chinaDay(chinaTime(text))).toBe(text.slice(0, 10).replaceAll(/\D/g, '-'))
})

// The first row begins at the very moment asked about, so the start itself counts.
it.each([
  [['2026-01-31 20:00:00', '2026-02-01 00:00:00'], true],
  [['2026-01-31 20:00:01', '2026-02-01 00:00:00'], false],
  [['2026-01-31T12:00:00.000Z', '2026-01-31T20:30:00+08:00'], true],
  [['soon', 'later'], false],
  [['2026-01-31'], false],
  [undefined, false],
])('at 20:00 in China it is within %j: %s', (times, expected) => expect(isCurrent(times, Date.parse('2026-01-31T12:00:00Z'))).toBe(expected))
