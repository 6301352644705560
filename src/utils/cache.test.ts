/*
 * Tests `Cache` over a plain object that plays the storage, so that a test can also look at or
 * damage what lies there, including the index of lifetimes. A faked clock moves entries to the
 * edge of their time and past it.
 */
import type { KeyValueStorage } from './cache'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Cache } from './cache'

const indexKey = '_expire_2019_12_17_18_44'
let entries: Record<string, unknown>
const storage: KeyValueStorage = {
  // Copies both ways, as `Cache` changes the index it has read in place; without them an entry
  // could change though no write succeeded.
  get: key => structuredClone(entries[key] ?? ''),
  set: (key, value) => void (entries[key] = structuredClone(value)),
  remove: key => delete entries[key],
}
const cache = new Cache(storage)

beforeEach(() => {
  entries = {}
  vi.useFakeTimers({ now: 1_000_000_000 })
  return () => vi.useRealTimers()
})

describe('the cache', () => {
  it('gives a record back as its text, or parsed when a boolean is the default', () => {
    cache.set('user', { id: 7 })
    expect(cache.get('user')).toBe('{"id":7}')
    expect(cache.get('user', true)).toEqual({ id: 7 })
  })

  it.each([undefined, 0, false, ''])('replaces a stored %j by the default', (stored) => {
    if (stored !== undefined)
      cache.set('count', stored)
    expect(cache.get('count', () => 7)).toBe(7)
    // Asked without a default, so the 7 must come from storage, where the first `get` put it.
    expect(cache.get('count')).toBe(7)
  })

  it.each([
    ['still holds in its last second', 10, 10, true],
    ['is gone a second later', 10, 11, false],
    ['stays for good without a lifetime', undefined, 1e9, true],
  ])('an entry %s', (_, lifetime, later, holds) => {
    cache.set('code', 'abc', 5)
    // Replaces the lifetime of 5 seconds instead of adding a second index entry; undefined means
    // the instance's default of 0, for good.
    cache.set('code', 'abc', lifetime)
    vi.advanceTimersByTime(later * 1000)
    expect(cache.has('code')).toBe(holds)
    expect('code' in entries).toBe(holds)
    expect(entries[indexKey]).toHaveLength(holds ? 1 : 0)
  })

  it.each([
    ['at the end of its time', 0, ['上海']],
    ['after it', 1, false],
  ])('an item with its own lifetime, %s', (_, beyond, found) => {
    cache.setItem({ name: 'cityList', value: ['上海'], expires: 5000 })
    // An end that is exactly reached still counts as valid; one millisecond more removes the item.
    vi.advanceTimersByTime(5000 + beyond)
    expect(cache.getItem('cityList')).toEqual(found)
  })

  it('keeps the old value and says so when a write fails, and still gives the default', () => {
    cache.set('token', 'old')
    const full = new Cache({
      ...storage,
      set: () => {
        throw new Error('full')
      },
    })
    // The index is written before the value, so the failure comes before the old value is touched.
    expect(full.set('token', 'new')).toBe(false)
    expect(full.get('token')).toBe('old')
    expect(full.get('missing', 5)).toBe(5)
  })

  it.each(['{"cut', [null, 3], { key: 'token' }])('works on over a damaged index: %j', (index) => {
    // What is no list counts as an empty index, and list elements without a key are dropped.
    entries[indexKey] = index
    expect(cache.set('token', 'abc', 10)).toBe(true)
    expect(cache.get('token')).toBe('abc')
  })
})
