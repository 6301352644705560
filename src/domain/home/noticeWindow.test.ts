/*
 * Checks when the pop-up notice is due, by changing one thing at a time in a notice that is
 * running and open to guests.
 */
import { expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { isNoticeDue } from './noticeWindow'

const now = chinaTime('2026-03-10')
const setUp = (type: string, loginStatus = '0') => ({ setUp: JSON.stringify({ loginStatus, popUpNumber: { type, day: 3 } }) })
/**
 * The token defaults to that of the notice below; with another one the closing belongs to a
 * different campaign and doesn't count.
 */
const closed = (daysAgo: number, token = 'spring') => ({ token, lastShowTime: new Date(now - daysAgo * 86_400_000).toISOString() })
/**
 * Without a `minVersion` the comparison is with NaN, which is false and bars no client.
 */
const notice = { checked: true, tokenStr: 'spring', showTime: '["2026-03-01 00:00:00","2026-03-31 00:00:00"]', ...setUp('0') }

// With a rhythm of three days, a notice closed two days ago is due tomorrow, and one closed three
// days ago is due at exactly `now`, which counts.
it.each([
  ['a new campaign', {}, closed(0, 'winter'), true],
  ['one that is switched off', { checked: false }, undefined, false],
  ['one that was closed', {}, closed(9), false],
  ['one for every third day, after two', setUp('1'), closed(2), false],
  ['one for every third day, after three', setUp('1'), closed(3), true],
  ['one of an unknown rhythm', setUp('2'), undefined, false],
  ['one for members', setUp('0', '1'), undefined, false],
  ['one for newer clients', { minVersion: 11 }, undefined, false],
  ['one that is over', { showTime: ['2026-03-01 00:00:00', '2026-03-09 00:00:00'] }, undefined, false],
  ['a broken one', { setUp: '{' }, undefined, false],
])('%s', (_, change, seen, isDue) => {
  expect(isNoticeDue({ ...notice, ...change }, { appVersion: 10, isLogin: false, seen, now })).toBe(isDue)
})
