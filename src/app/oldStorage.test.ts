/*
 * Runs the takeover twice over the same storage, first logged out and then logged in, with the
 * secure storage replaced by a single string.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'
import { takeOverOldStorage } from './oldStorage'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs this object.
 */
const secure = vi.hoisted(() => ({ text: '[{"cardNo":"4111111111111111","year":2031}]' }))

vi.mock('@/platform/secureStorage', () => ({
  secureStorage: { get: async () => secure.text, set: async (_: string, text: string) => secure.text = text },
}))

it('after an update, what lay in the clear goes, and saved cards belong to the user who is logged in', async () => {
  setActivePinia(createPinia())
  safeSetStorageSync('cardHistory', [{ cardholderName: 'XIAO LAN' }])
  safeSetStorageSync('lastSetClipBoardData', 'my password')
  // Without a login the cards aren't touched, so no `uid` may turn up in them yet.
  await takeOverOldStorage()
  expect([getStorageSync('cardHistory'), getStorageSync('lastSetClipBoardData')]).toEqual(['', ''])
  expect(secure.text).not.toContain('uid')

  Object.assign(useApp(), { token: 'token', uid: '7' })
  // Passes `getMercariMid` as an item's id, unlike the password above, and therefore stays.
  safeSetStorageSync('lastSetClipBoardData', 'm12345678901')
  await takeOverOldStorage()
  expect(getStorageSync('lastSetClipBoardData')).toBe('m12345678901')
  // The year has become text, and the `uid` a number.
  expect(JSON.parse(secure.text)).toMatchObject([{ cardNo: '4111111111111111', year: '2031', uid: 7 }])
})
