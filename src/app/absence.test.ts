/*
 * Checks what a client on iOS does when it comes back: it begins anew after more than an hour
 * away, and asks for newer texts once half an hour has passed. Fake timers move `Date.now()`, and
 * each call reads the time that an earlier one stored.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { restart } from '@/platform/runtime'
import { isIos } from '@/platform/systemInfo'
import { checkLanguageUpdate } from '@/store/language'
import { checkTextsNowAndThen, rememberLeaving, restartAfterLongAbsence } from './absence'

vi.mock('@/platform/runtime', () => ({ restart: vi.fn() }))
vi.mock('@/store/language', () => ({ checkLanguageUpdate: vi.fn() }))
vi.mock('@/platform/systemInfo', () => ({ isIos: vi.fn(), getSysInfo: () => ({}) }))

afterEach(() => vi.useRealTimers())

it.each([
  { system: 'ios', minutes: 59, times: 0 },
  { system: 'ios', minutes: 61, times: 1 },
  { system: 'android', minutes: 61, times: 0 },
])('$system, back after $minutes minutes: begins anew $times times', ({ system, minutes, times }) => {
  vi.useFakeTimers()
  vi.mocked(isIos).mockReturnValue(system === 'ios')
  vi.mocked(restart).mockClear()
  rememberLeaving()
  // Also leaves the five seconds after the module's own start far behind, which would otherwise
  // hold a restart back.
  vi.advanceTimersByTime(minutes * 60_000)
  restartAfterLongAbsence()
  expect(restart).toHaveBeenCalledTimes(times)
})

it('iPhones look for newer texts every half hour, and again when they had no network', async () => {
  vi.useFakeTimers()
  vi.mocked(isIos).mockReturnValue(true)
  await checkTextsNowAndThen()
  vi.advanceTimersByTime(31 * 60_000)
  // The first call found no time and only stored one. This failure comes before the new time is
  // stored, so the third call asks again and the fourth, with a fresh time, doesn't: two in all.
  vi.mocked(checkLanguageUpdate).mockRejectedValueOnce(new Error('offline'))
  await expect(checkTextsNowAndThen()).rejects.toThrow()
  await checkTextsNowAndThen()
  await checkTextsNowAndThen()
  expect(checkLanguageUpdate).toHaveBeenCalledTimes(2)
})
