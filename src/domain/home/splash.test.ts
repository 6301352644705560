/*
 * Checks the advertisement shown at the start: which record is picked, what is remembered of it,
 * where it leads, how long it stays and how soon another may follow. The stored map goes by record
 * id and holds the time of the last showing, which `pickSplash` weighs against the record's
 * `frequency`.
 */
import type { ShownMap, SplashRecord } from './splash'
import { describe, expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { isTooSoon, linkOf, pickSplash, readShownMap, secondsOf, withShown } from './splash'

const now = chinaTime('2026-05-10 12:00:00')
const record = (more: Partial<SplashRecord> = {}): SplashRecord =>
  ({ id: 1, name: '夏日祭', imageUrl: '_doc/1.png', jumpType: 0, sort: 1, frequency: 3, durationType: 1, ...more })
/**
 * Months count from 0 in the `Date` constructor, so 2026, 4, 10 is the tenth of May.
 */
const shownAt = (...time: [number, number, number, number?, number?, number?]): ShownMap => ({ 1: { ts: new Date(...time).getTime(), reason: 'show' } })

describe('an advertisement', () => {
  // Daily goes by the calendar day and not by 24 hours: a showing at 23:59:59 the evening before
  // doesn't block noon, one at 00:00:01 today does.
  it.each<[string, Partial<SplashRecord>, ShownMap, boolean]>([
    ['has no end', {}, {}, true],
    ['has no picture', { imageUrl: '' }, {}, false],
    ['begins this second', { startTime: '2026-05-10 12:00:00', endTime: '2026-05-11 00:00:00' }, {}, true],
    ['is over', { startTime: '2026-05-01 00:00:00', endTime: '2026-05-10 11:59:59' }, {}, false],
    ['has only a beginning, and a span that counts', { startTime: '2026-05-01 00:00:00', showTime: ['2026-05-11 00:00:00', '2026-05-12 00:00:00'] }, {}, false],
    ['comes once, and hasn\'t yet', { frequency: 1 }, {}, true],
    ['comes once, and has', { frequency: 1 }, shownAt(2025, 0, 1), false],
    ['comes daily, and has today', { frequency: 2 }, shownAt(2026, 4, 10, 0, 0, 1), false],
    ['comes daily, and came last night', { frequency: 2 }, shownAt(2026, 4, 9, 23, 59, 59), true],
    ['comes at every start', { frequency: 3 }, shownAt(2026, 4, 10), true],
  ])('that %s', (_, more, shown, isPicked) => {
    // The second record has no limits, so getting id 2 proves that the first was passed over and
    // not that picking failed.
    const next = record({ id: 2 })
    expect(pickSplash([record(more), next], shown, now)?.id).toBe(isPicked ? 1 : 2)
  })

  // Frequency 3 leaves the map untouched, as nothing ever has to be looked up for it.
  it('is remembered unless it comes at every start', () => {
    expect(withShown({}, record({ frequency: 2 }), now)).toEqual({ 1: { ts: now, reason: 'show' } })
    expect(withShown({}, record(), now)).toEqual({})
  })

  // No link comes of `jumpType` 0 or of a missing address. Login is required unless `loginCheck`
  // clearly declines it: absent or empty still means yes, `0` means no.
  it.each<[Partial<SplashRecord>, object | undefined]>([
    [{ jumpType: 0, jumpUrl: '/a' }, undefined],
    [{ jumpType: 2 }, undefined],
    [{ jumpType: 2, jumpUrl: '/a' }, { jumpType: 'platform', loginRequired: true }],
    [{ jumpType: 1, jumpUrl: '/a', loginCheck: '' }, { jumpType: 'embed', loginRequired: true }],
    [{ jumpType: 3, jumpUrl: '/a', loginCheck: '0' }, { jumpType: 'external', loginRequired: false }],
  ])('%j leads to %j', (more, link) => {
    expect(linkOf(record(more))).toEqual(link && { url: '/a', showAppNavBar: true, ...link })
  })

  // Kind 1 falls back to 3 seconds when no length is given; kind 2 has none, even with a length of
  // 5 in the record.
  it.each([[1, 5, 5], [1, undefined, 3], ['2', 5, undefined]])('of kind %s and %s seconds shows for %s', (durationType, durationSeconds, seconds) =>
    expect(secondsOf(record({ durationType, durationSeconds }))).toBe(seconds))
})

// The pause is 30 seconds, and over at exactly 30,000 ms. A last time in the future doesn't hold
// anything back, so a clock that was set back can't block the next one.
it.each([[now - 29_999, true], [now - 30_000, false], [now + 60_000, false], [0, false]])('after one at %d the next is too soon: %s', (last, isSoon) =>
  expect(isTooSoon(last, now)).toBe(isSoon))

// The first row was encoded twice and has to be unwrapped twice; whatever isn't a record in the
// end is read as an empty map.
it.each([
  [JSON.stringify(JSON.stringify({ 1: { ts: 5 } })), { 1: { ts: 5 } }],
  ['', {}],
  ['[1]', {}],
  ['{broken', {}],
])('%s is read as %j', (stored, map) => expect(readShownMap(stored)).toEqual(map))
