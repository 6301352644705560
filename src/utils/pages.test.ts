/*
 * Tries the paging helpers on small lists of numbers. The first tests follow the place in a
 * service's list from page to page; the last ones check which rows enter the batches and which
 * leave them.
 */
import type { PageAnswer } from './pages'
import { expect, it } from 'vitest'
import { append, hasMovedUp, newRows, pageAt, placeAfter, without } from './pages'

const limit = 10
const rows = (count: number, first = 0) => Array.from({ length: count }, (_, index) => first + index)

// `hasMore` decides first, then missing rows, `cursor`, `totalPage` and `total`. With 10 passed
// and three pages, the next place is 20, below 30, so more follows.
it.each<[string, number, PageAnswer<number>, boolean]>([
  ['a full page and nothing else', 0, { list: rows(10) }, false],
  ['a short page and nothing else', 0, { list: rows(9) }, true],
  ['a short page below the total', 0, { list: rows(9), total: '21' }, false],
  ['the page that reaches the total', 20, { list: rows(1), total: 21 }, true],
  ['a full page of rows without a known total', 0, { list: rows(10), total: 0 }, false],
  ['the last but one of the pages', 10, { list: rows(10), totalPage: 3 }, false],
  ['the last of the pages', 20, { list: rows(10), totalPage: 3 }, true],
  ['a way on', 0, { list: rows(3), cursor: 'abc' }, false],
  ['a full page, and fields that are empty', 0, { list: rows(10), cursor: null, hasMore: null }, false],
  ['a service that says there is more', 0, { list: rows(3), hasMore: true }, false],
  ['no rows, and a service that says there is more', 0, { list: [], total: 500, hasMore: true }, false],
  ['no rows, whatever else is said', 0, { list: [], total: 500, totalPage: 9 }, true],
])('%s', (_, passed, answer, isEnd) => {
  const added = answer.list!.length
  expect(placeAfter({ passed }, answer, limit, { held: passed + added, added }).isEnd).toBe(isEnd)
})

it('after a row was removed, the page that it moved into is asked for again, and then the one behind', () => {
  expect(pageAt({ passed: 19 }, limit)).toBe(1)
  // Place 19 lies in page 1, which ends at 20, so page 2 comes next.
  expect(placeAfter({ passed: 19 }, { list: rows(10) }, limit, { held: 20, added: 1 }).passed).toBe(20)
})

// One row fewer is a removal; 4520 fewer exceeds the limit of 10 and counts as a better estimate.
it.each([
  [50, 49, true],
  [50, 50, false],
  [50, 51, false],
  [5000, 480, false],
  [50, undefined, false],
])('a total of %s that became %s: rows moved up into the last page is %s', (before, total, moved) =>
  expect(hasMovedUp({ passed: 20, total: before }, { total }, limit)).toBe(moved))

it('rows that are there already are dropped, those without a key are kept', () =>
  expect(newRows([1, 2, 2, undefined, undefined], [[1, undefined]], row => row)).toEqual([2, undefined, undefined]))

it('batches are filled up, and change only where rows come or go', () => {
  // The 6 rows left over from 30 join the next 50: 56 make 24, 24 and 8.
  const batches = append(append([], rows(30)), rows(50, 30))
  expect(batches.map(batch => batch.length)).toEqual([24, 24, 24, 8])
  expect(batches.flat()).toEqual(rows(80))
  const fewer = without(batches, row => row === 30 || row === 79)
  // Row 30 is in the second batch, so the first must be the same array, not a copy.
  expect(fewer[0]).toBe(batches[0])
  expect(fewer.flat()).toEqual(rows(79).filter(row => row !== 30))
  expect(fewer.map(batch => batch.length)).toEqual([24, 24, 24, 6])
})
