/*
 * Checks the geometry of the tile grid with three columns and at least three rows: its size, the
 * corner of each position, the position a dropped tile gets, the bounds of dragging and the new
 * order.
 */
import { describe, expect, it } from 'vitest'
import { keepInside, layOut, moveTo, slotOf, targetOf } from './grid'

/** Tiles of 109 × 36 on a phone that is 375 px wide. */
const gridOf = (count: number) => layOut(count, { width: 344, columns: 3, minRows: 3, tileHeight: 36, gap: 8 })

describe('the grid of categories', () => {
  // (344 − 2 × 8) / 3 is cut to 109, so the width is 3 × 117 − 8 = 343. Three rows take 3 × 44 − 8
  // = 124 px, and a tenth tile opens a fourth.
  it.each([
    [2, 124],
    [9, 124],
    [10, 168],
  ])('of %d tiles is %d px high', (count, height) => expect(gridOf(count)).toMatchObject({ width: 343, height }))

  it('fills row after row', () => {
    expect([0, 2, 4].map(position => slotOf(gridOf(7), position))).toEqual([{ x: 0, y: 0 }, { x: 234, y: 0 }, { x: 117, y: 44 }])
  })

  // The centre decides: 62 + 54.5 is short of the second column at 117, and 63 + 54.5 is past it.
  // For rows the border is 26 + 18 = 44. A place without a tile falls back to a filled one.
  it.each([
    ['short of the next column', 7, 62, 0, 0],
    ['with its centre in the next column', 7, 63, 0, 1],
    ['short of the next row', 7, 117, 25, 1],
    ['with its centre in the next row', 7, 117, 26, 4],
    ['far right in a last row of one', 7, 234, 88, 6],
    ['in an empty row', 2, 0, 88, 0],
    ['beyond the right edge', 7, 900, 0, 2],
    ['beyond the top left', 7, -300, -300, 0],
  ])('drops a tile %s', (_, count, x, y, position) => expect(targetOf(gridOf(count), { x, y })).toBe(position))

  it('keeps a dragged tile whole', () => {
    // The furthest corner is 343 − 109 = 234 across and 124 − 36 = 88 down.
    expect(keepInside(gridOf(7), { x: 900, y: -5 })).toEqual({ x: 234, y: 0 })
    expect(keepInside(gridOf(7), { x: -5, y: 900 })).toEqual({ x: 0, y: 88 })
  })

  // The position counts in the finished order: "a" at 2 has "b" and "c" before it.
  it.each([
    ['a', 2, 'bcad'],
    ['d', 0, 'dabc'],
    ['b', 1, 'abcd'],
  ])('moves %s to %d: %s', (item, position, order) => expect(moveTo([...'abcd'], item, position).join('')).toBe(order))
})
