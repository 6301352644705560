/*
 * Builds times from local parts, with months counted from 0, and expects local text back; a NaN
 * year gives ''.
 */
import { expect, it } from 'vitest'
import { formatDate } from './phoneTime'

it.each<[number[], boolean, string]>([
  [[2024, 2, 5, 9, 7, 59], false, '2024-3-5 09:07'],
  [[2024, 11, 31, 0, 0, 0], false, '2024-12-31 00:00'],
  [[2024, 2, 5, 23, 59, 59], true, '2024-3-5'],
  [[Number.NaN, 0], false, ''],
])('%j', ([year, month, ...rest], isDateOnly, text) => expect(formatDate(new Date(year, month, ...rest).getTime(), isDateOnly)).toBe(text))
