/*
 * Checks when prizes can be claimed, at the very moment the claim period starts.
 */
import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { isPrizePeriod } from './ranking'

// The start counts as open, the end doesn't. An empty start is long past, but so is an empty end,
// which closes the period.
it.each([
  [{}, true],
  [{ prizeStartTime: '' }, true],
  [{ prizeEndTime: '2026.06.20 12:00:01' }, true],
  [{ prizeEndTime: '2026-06-20 12:00:00' }, false],
  [{ prizeEndTime: '' }, false],
  [{ activityState: false }, false],
])('with %j, prizes can be claimed: %s', (facts, isOpen) => {
  const activity = { id: 1, activityState: true, prizeStartTime: '2026-06-20 12:00:00', prizeEndTime: '2026-06-30 00:00:00', ...facts }
  expect(isPrizePeriod(activity, chinaTime('2026-06-20 12:00:00'))).toBe(isOpen)
})
