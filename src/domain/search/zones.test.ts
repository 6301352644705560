/*
 * Checks that an article changes at midnight China time and that none applies before the first
 * date.
 */
import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { getArticleId } from './zones'

it.each([['2025/08/31 23:59', undefined], ['2025/09/14 23:59', 1132], ['2025/09/15 00:00', 1134], ['2026/01/01', 1136]])('the rules on %s are article %s', (time, id) => {
  expect(getArticleId(chinaTime(time))).toBe(id)
})
