/*
 * Checks what becomes of writes when the storage is full, against a made-up limit of 1000
 * characters. Before each test `homeData`, which may be given up, and `search`, which goes only if
 * the caller says so, fill it to the last character. The clock is fake, since making room depends
 * on the time passed.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { appCache, getStorageSync, safeSetStorageSync } from './storage'
import { LOW_PRIORITY_KEYS } from './storageKeys'

const room = 1000
/**
 * Taken before the spy is in place, so `fill` doesn't call itself and the tests can store values
 * past the limit.
 */
const write = uni.setStorageSync
const used = () => [...LOW_PRIORITY_KEYS, 'search', 'USER_INFO', 'lang'].reduce((sum, key) => sum + uni.getStorageSync(key).length, 0)

/** A storage with room for so many characters. */
function fill(key: string, value: string) {
  if (used() - uni.getStorageSync(key).length + value.length > room)
    throw new DOMException('The quota has been exceeded.', 'QuotaExceededError')
  write(key, value)
}

describe('a full storage', () => {
  let now = 0

  beforeEach(() => {
    // Each test begins long after the last time that room was made.
    vi.useFakeTimers({ now: now += 1e9 })
    vi.spyOn(uni, 'setStorageSync').mockImplementation(fill)
    write('homeData', 'x'.repeat(500))
    write('search', 'x'.repeat(500))
    return () => vi.useRealTimers()
  })

  it('loses only what the service can tell again', () => {
    expect(appCache.set('USER_INFO', { name: '小林' })).toBe(true)
    expect(getStorageSync('USER_INFO')).toBe('{"name":"小林"}')
    expect(getStorageSync('search')).toHaveLength(500)
    expect(getStorageSync('homeData')).toBe('')
  })

  it('makes room once in three seconds, and what the caller gives up goes too', () => {
    // Even without `homeData` this makes 500 + 600 = 1100, over the limit. The "chs" below would
    // make 1003, and fails because the three seconds aren't over.
    expect(safeSetStorageSync('lang', 'x'.repeat(600))).toBe(false)
    write('homeData', 'x'.repeat(500))
    expect(safeSetStorageSync('lang', 'chs')).toBe(false)
    vi.advanceTimersByTime(3000)
    expect(safeSetStorageSync('lang', 'x'.repeat(600), { releaseKeys: ['search'] })).toBe(true)
  })

  it('is not taken for one when a write fails otherwise, or in silence', () => {
    vi.mocked(uni.setStorageSync).mockImplementation(() => {
      throw new Error('broken')
    })
    expect(safeSetStorageSync('lang', 'chs')).toBe(false)
    expect(getStorageSync('homeData')).toHaveLength(500)
    // Nothing is thrown here; the failure shows only because the value read back isn't "chs".
    vi.mocked(uni.setStorageSync).mockImplementation(() => {})
    expect(safeSetStorageSync('lang', 'chs')).toBe(false)
  })
})
