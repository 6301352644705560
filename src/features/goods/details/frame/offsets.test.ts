/*
 * Checks with fixed numbers how a scroll offset decides the bar's look, the marked tab and whether
 * a section is near.
 */
import type { Layout } from './offsets'
import type { Anchor } from '@/domain/goods/sections'
import { expect, it } from 'vitest'
import { activeTab, barLook, isNear, offsetOf } from './offsets'

it.each([
  [-40, false, 1, 0, false],
  [150, false, 1, 0, false],
  [200, false, 0.5, 0, false],
  [250, false, 0, 0, false],
  [275, false, 0, 0.5, false],
  [300, false, 0, 1, true],
  [900, true, 1, 0, false],
])('the bar at %d, picker open: %s', (offset, isPickerOpen, light, dark, hasTabs) => {
  expect(barLook(offset, isPickerOpen)).toEqual({ light, dark, hasTabs })
})

const layout: Layout = { tops: new Map([['past0', 390], ['past1', 1000], ['past4', 1400], ['past2', 1800], ['past3', 2100]]), height: 700, covered: 80, end: 1600 }

// 1000 - 80 covered gives 920; 2100 - 80 would be 2020, so the end, 1600, caps it.
it.each<[Anchor, number]>([['past0', 0], ['past1', 920], ['past3', 1600]])('the tab of %s leads to %d', (anchor, offset) => {
  expect(offsetOf(anchor, layout)).toBe(offset)
})

// At 910, 910 + 80 + 10 just reaches 1000. At 1600 the sum is 1690, short of 1800, so only a tap
// marks past2; past3 is no tab here.
it.each<[number, Anchor | undefined, Anchor]>([
  [909, undefined, 'past0'],
  [910, undefined, 'past1'],
  [1600, undefined, 'past1'],
  [1600, 'past2', 'past2'],
  [1600, 'past3', 'past1'],
  [400, 'past2', 'past0'],
])('at %d, after a tap on %s, the tab of %s is marked', (offset, tapped, active) => {
  expect(activeTab(['past0', 'past1', 'past2'], offset, layout, tapped)).toBe(active)
})

it('a section that is missing never comes near', () => {
  // 1000 + 700 + 100 just reaches 1800.
  expect([999, 1000].map(offset => isNear('past2', offset, layout, 100))).toEqual([false, true])
  expect(isNear('past2', 1600, { ...layout, tops: new Map() }, 100)).toBe(false)
})
