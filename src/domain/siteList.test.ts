/*
 * Checks how a remembered site key is matched to the lists and when a stored list may still be
 * used.
 */
import { describe, expect, it } from 'vitest'
import { freshSites, validSiteValue } from './siteList'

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

  // The clock stands at half an hour plus 1 ms, so timestamp 1 is just within the limit and 0.5
  // just beyond. A missing time compares as NaN, which is never fresh.
  it.each([
    ['young enough', { data: sites, timestamp: 1 }, sites],
    ['as text', JSON.stringify({ data: sites, timestamp: 1 }), sites],
    ['too old', { data: sites, timestamp: 0.5 }, null],
    ['without a time', { data: sites }, null],
    ['bare', sites, null],
    ['empty', { data: [], timestamp: 1 }, null],
    ['cut off', '{"data":[{"va', null],
    ['missing', '', null],
  ])('of the last run, %s', (_, stored, usable) =>
    expect(freshSites(stored, halfAnHour + 1)).toEqual(usable))
})
