import { afterEach, expect, it, vi } from 'vitest'
import { restart } from '@/platform/runtime'
import { isIos } from '@/platform/systemInfo'
import { rememberLeaving, restartAfterLongAbsence } from './absence'

vi.mock('@/platform/runtime', () => ({ restart: vi.fn() }))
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
  vi.advanceTimersByTime(minutes * 60_000)
  restartAfterLongAbsence()
  expect(restart).toHaveBeenCalledTimes(times)
})
