/*
 * Pins down the limits at which the page's offset changes its meaning, mostly with values on
 * either side of each.
 */
import { describe, expect, it } from 'vitest'
import { hasSeenTab, isBannerScrolledAway, planFeedSwitch, syncInterval } from './offsets'

describe('the offset of the home page', () => {
  // The limit grows with the window: 212 * 375 / 750 is 106 px, but at a width of 430 it is about
  // 121.5.
  it.each([
    [105, 375, false],
    [106, 375, true],
    [106, 430, false],
  ])('at %d px, banners on a width of %d are away: %s', (offset, width, is) =>
    expect(isBannerScrolledAway(offset, width)).toBe(is))

  it.each([
    [209, 700, false],
    [210, 700, true],
    [500, 0, false],
  ])('at %d px, a tab of %d px was seen: %s', (offset, height, is) => expect(hasSeenTab(offset, height)).toBe(is))

  // A row at 700 counts as stuck from 696 on; `leftAt` would be -4 there and is held at 0.
  it.each([
    ['deep in one feed, to a new one', 1900, 700, undefined, { leftAt: 1200, target: 700 }],
    ['back again', 700, 700, 1200, { leftAt: 0, target: 1900 }],
    ['with the row all but at the edge', 696, 700, 50, { leftAt: 0, target: 750 }],
    ['with the row further down, the page stays', 695, 700, 1200, { leftAt: 0 }],
    ['before the row was measured, too', 1900, undefined, 1200, { leftAt: 0 }],
  ])('a switch %s', (_, offset, top, depth, plan) => expect(planFeedSwitch(offset, top, depth)).toEqual(plan))

  // Text that is no number, an empty string and negatives are passed over; the result stays within
  // 16 to 500.
  it.each([
    ['5', 100, 16],
    ['900', '', 500],
    ['often', 100, 100],
    ['-1', '', 32],
    [undefined, '', 32],
  ])('asked for every %s ms, with %j in storage, it is passed on every %d ms', (asked, stored, interval) =>
    expect(syncInterval(asked, stored)).toBe(interval))
})
