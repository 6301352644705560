/*
 * Steps through the windows of a throttled function with fake timers.
 */
import { expect, it, vi } from 'vitest'
import { Throttle } from './throttle'

it('a throttled function runs at once, then with the last call of each window', () => {
  vi.useFakeTimers()
  const run = vi.fn()
  const call = Throttle(run, 100)
  const runs = () => run.mock.calls.flat().join('')
  call('a')
  call('b')
  call('c')
  expect(runs()).toBe('a')
  vi.advanceTimersByTime(100)
  expect(runs()).toBe('ac')
  call('d')
  vi.advanceTimersByTime(99)
  expect(runs()).toBe('ac')
  // At 200 ms d runs and opens a window that ends at 300 with nothing missed, so e runs at once.
  vi.advanceTimersByTime(101)
  expect(runs()).toBe('acd')
  call('e')
  expect(runs()).toBe('acde')
  vi.useRealTimers()
})
