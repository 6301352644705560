/*
 * Checks which advertising ids end up in storage and how long a reader waits for them. The table
 * runs the app start and then the step after login, and compares the storage after each; the
 * second test leaves ids out and moves the fake clock.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { readIMEI, readOAID } from './deviceInfo'
import { getOAID, onAppStart, tryGetIMEI } from './mobileInfo'
import { getSysInfo } from './systemInfo'

vi.mock('./deviceInfo')
vi.mock('./systemInfo')

const stored = () => [uni.getStorageSync('mobile_oaid'), uni.getStorageSync('mobile_imei')]

beforeEach(() => {
  vi.useFakeTimers()
  uni.setStorageSync('adProType', 'yyb')
  return () => vi.useRealTimers()
})

describe('the advertising ids', () => {
  // The last two columns are [oaid, imei] after the start and after the login. "9.0.1" counts as
  // 9, which is below 10, so only that row gets an IMEI.
  it.each([
    ['Android 12', 'android', '12', 'oaid-1', ['oaid-1', 'none'], ['oaid-1', 'none']],
    ['Android 12 without the service', 'android', '12', '', ['none', 'none'], ['none', 'none']],
    ['Android 9', 'android', '9.0.1', '', ['none', 'none'], ['none', 'imei-1']],
    ['iOS', 'ios', '17.4', '', ['none', 'none'], ['none', 'none']],
  ])('of %s', async (_, platform, osVersion, oaid, atStart, afterLogin) => {
    vi.mocked(getSysInfo).mockReturnValue({ platform, osVersion } as ReturnType<typeof getSysInfo>)
    vi.mocked(readOAID).mockResolvedValue(oaid)
    vi.mocked(readIMEI).mockResolvedValue('imei-1')
    await onAppStart()
    expect(stored()).toEqual(atStart)
    await tryGetIMEI(async () => {})
    expect(stored()).toEqual(afterLogin)
  })

  it('are waited for, but not for long', async () => {
    const late = getOAID()
    await vi.advanceTimersByTimeAsync(3000)
    uni.setStorageSync('mobile_oaid', 'oaid-1')
    uni.setStorageSync('mobile_imei', 'none')
    // The storage is looked at every 100 ms, so one more step finds the ids.
    await vi.advanceTimersByTimeAsync(100)
    expect(await late).toEqual({ oaid: 'oaid-1', imei: '' })

    // One missing id is enough to make the reader wait again.
    uni.removeStorageSync('mobile_oaid')
    const never = getOAID()
    await vi.advanceTimersByTimeAsync(5200)
    expect(await never).toEqual({ oaid: '', imei: '' })
    expect(stored()).toEqual(['none', 'none'])
  })
})
