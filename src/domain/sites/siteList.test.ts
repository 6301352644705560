/*
 * Checks how the current site is chosen, how a stored list is judged and which sites a visitor
 * sees.
 */
import { describe, expect, it } from 'vitest'
import { keptSites, normalizeOriginSiteList, validSiteValue } from './siteList'

const sites = [{ value: 'RAKUMA' }, { value: 'mercari' }]
const halfAnHour = 1_800_000

describe('the site list', () => {
  it.each([
    [' MERCARI ', 'mercari'],
    ['bunjang', 'BUNJANG'],
    ['GONE', 'RAKUMA'],
    ['', 'RAKUMA'],
  ])('the current site %j becomes %s', (value, valid) =>
    expect(validSiteValue(value, sites, [...sites, { value: 'BUNJANG' }])).toBe(valid))

  // With the clock at half an hour plus 1 ms, timestamp 1 is just fresh. Stale lists are still
  // returned, and so is a bare one, which has no time and therefore can't be fresh. Null means
  // that no sites were found.
  it.each([
    ['young enough', { data: sites, timestamp: 1 }, true],
    ['as text', JSON.stringify({ data: sites, timestamp: 1 }), true],
    ['too old', { data: sites, timestamp: 0.5 }, false],
    ['without a time', { data: sites }, false],
    ['bare', sites, false],
    ['empty', { data: [], timestamp: 1 }, null],
    ['cut off', '{"data":[{"va', null],
    ['missing', '', null],
  ])('of an earlier run, %s', (_, stored, isFresh) =>
    expect(keptSites(stored, halfAnHour + 1)).toEqual(isFresh === null ? null : { sites, isFresh }))

  // A trailing "-" marks a site that stays in the list but is hidden. Login and `transferType`
  // decide on Bunjang, the platform alone on YAHOO-AUCTIONS: "ios_cn" clears its `isHide`.
  it.each([
    ['a guest', { isLogin: false, userInfo: {}, appPlatform: 'android_cn' }, 'RAKUMA YAHOO-AUCTIONS-'],
    ['a user', { isLogin: true, userInfo: { transferType: 0 }, appPlatform: 'ios_cn' }, 'RAKUMA YAHOO-AUCTIONS Bunjang'],
    ['a user without the Korean market', { isLogin: true, userInfo: { transferType: 1 }, appPlatform: 'android_cn' }, 'RAKUMA YAHOO-AUCTIONS-'],
  ] as const)('as %s sees it', (_, visitor, shown) => {
    const all = [{ value: 'RAKUMA' }, { value: 'YAHOO-AUCTIONS', isHide: true }, { value: 'Bunjang' }]
    expect(normalizeOriginSiteList(all, visitor).map(({ value, isHide }) => value + (isHide ? '-' : '')).join(' ')).toBe(shown)
  })
})
