/*
 * Groups four visits: 0 and 2 share a day although 1 stands between them, and the unreadable
 * 'soon' ends up under an empty title.
 */
import type { Footprint } from '@/api/footprints'
import { expect, it } from 'vitest'
import { daysOf } from './days'

it('puts visits under their day, wherever they stand, and loses none whose date is unreadable', () => {
  const dates = ['2024-03-05 00:00:01', '2024-03-04 23:59:59', '2024-03-05 12:00:00', 'soon']
  const days = daysOf(dates.map((date, id) => ({ id, date }) as Footprint))
  expect(days.map(({ title, visits }) => [title, visits.map(({ id }) => id)])).toEqual([['2024年03月05日', [0, 2]], ['2024年03月04日', [1]], ['', [3]]])
})
