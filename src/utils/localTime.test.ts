/*
 * Both steps use the device's clock, so the expected texts don't depend on its time zone.
 */
import { expect, it } from 'vitest'
import { formatDate, localTime } from './localTime'

it.each([
  ['2024-03-05 09:07:59', false, '2024-3-5 09:07'],
  ['2024-12-31 00:00:00', false, '2024-12-31 00:00'],
  ['2024-03-05 23:59:59', true, '2024-3-5'],
  ['soon', false, ''],
])('%s', (time, isDateOnly, text) => expect(formatDate(localTime(time), isDateOnly)).toBe(text))
