/*
 * Checks the conditions under which a configured link is shown, by time, channel and version, then
 * whether it needs a login, and last what is added to its address to tell where it was opened.
 * Settings arrive as lists, numbers or texts, so the tables mix these forms.
 */
import type { LinkEntry } from './link'
import { describe, expect, it } from 'vitest'
import { chinaTime } from '@/utils/serviceTime'
import { checkChannel, checkTime, checkVersion, needsLogin, withSource } from './link'

describe('whether a configured link is shown', () => {
  const now = chinaTime('2026-01-31 20:00:00')

  // Both ends belong to the span, as [now, now] shows. A text that is no list, or a list of three,
  // sets no limit, but a pair with an unreadable date hides the link.
  it.each<[LinkEntry['showTime'], boolean]>([
    [undefined, true],
    [[], true],
    [[now, now], true],
    [['2026-01-31 20:00:00', '2026-02-01 00:00:00'], true],
    [['2026/01/31 20:00', '2026-01-31 20:00:00'], true],
    [['2026-01-31 20:00:01', '2026-02-01 00:00:00'], false],
    [`[${now - 2},${now - 1}]`, false],
    [['soon', now + 1], false],
    ['always', true],
    [[1, 2, 3], true],
  ])('in the time %j: %s', (showTime, isShown) => expect(checkTime({ showTime }, now)).toBe(isShown))

  // An unset or blank value allows every channel, while an empty list allows none. Case and spaces
  // around names don't count.
  it.each<[LinkEntry['channels'], boolean]>([
    [undefined, true],
    ['', true],
    ['H5, APP', true],
    [['app'], true],
    ['["APP"]', true],
    ['[]', false],
    [[], false],
    ['H5,MP', false],
  ])('on the channels %j: %s', (channels, isShown) => expect(checkChannel({ channels })).toBe(isShown))

  it.each([[undefined, true], ['', true], [0, true], ['40031', true], [40032, false]])('from version %j: %s', (minVersion, isShown) =>
    expect(checkVersion({ minVersion }, 40031)).toBe(isShown))

  // Unset means no login here, unlike a splash's loginCheck, where linkOf takes unset as yes.
  it.each([[true, true], [1, true], ['1', true], ['true', true], [undefined, false], ['0', false], ['false', false], [0, false]])('login %j: %s', (loginRequired, isNeeded) =>
    expect(needsLogin({ loginRequired })).toBe(isNeeded))
})

// The third value is only what gets appended: it starts with "?" or "&" depending on whether the
// link has a query. Parameters that are already there are neither replaced nor repeated, and some
// pages are told nothing.
it.each([
  ['/subPackages/pagesOther/discountZone/list', '营销位', '?gsChain=home_mercari&sourcePage=%E8%90%A5%E9%94%80%E4%BD%8D'],
  ['/subPackages/search/siteColleize/index?gsChain=a&sourcePage=b', 'HOME_BANNER', ''],
  ['/subPackages/search/shopsSuruga/index?id=1', '', '&gsChain=home_shops_surugaya'],
  ['/subPackages/search/siteColleize/index', 'HOME_TOOLBAR', `?gsChain=home_collezie&sourcePage=${encodeURIComponent('金刚区')}`],
  ['/subPackages/pagesB/subscribe/index', 'FLOAT_WINDOW', `?sourcePage=${encodeURIComponent('浮标')}`],
  ['/subPackages/pagesB/subscribe/index', 'MINE_BANNER', '?sourcePage=MINE_BANNER'],
  ['/subPackages/pagesB/anniversary/index?active=1', 'SPLASH_AD', '&page_source=SPLASH_AD'],
  ['/subPackages/pagesB/anniversary/index', '', ''],
  ['/pages/my/index', 'HOME_BANNER', ''],
])('%s opened from "%s" is told %s', (link, source, told) => expect(withSource(link, source)).toBe(link + told))
