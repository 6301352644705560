/*
 * Runs the search for the advertising id on fake timers and checks that the phone isn't asked
 * before the agreement is stored.
 */
import { expect, it, vi } from 'vitest'
import { safeSetStorageSync } from '@/config/storage'
import { readDeviceInfo } from './deviceInfo'
import { getIDFA, IDFAinit } from './idfa'

vi.mock('./deviceInfo')
vi.mock('./systemInfo', () => ({ isIos: () => true }))

it('an iPhone is asked for its advertising id only when its user has agreed to the terms', async () => {
  vi.useFakeTimers()
  vi.mocked(readDeviceInfo).mockResolvedValue({ idfa: 'A1B2-C3' })
  safeSetStorageSync('Zorvik_appPlatform', 'ios_cn')
  IDFAinit()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(readDeviceInfo).not.toHaveBeenCalled()
  safeSetStorageSync('appPrivacyDialogShow', 'yes')
  // The first question follows the agreement after 5 more seconds, so 10 are enough.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(getIDFA()).toBe('A1B2-C3')
})
