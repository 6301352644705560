/*
 * Runs failing loads on a fake clock and reads from the times of their calls how retries are
 * spaced and shared between loads.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { effectScope } from 'vue'
import { loadWithRetry, useRetry } from './retry'

it('a service that is away is asked by one load at a time, ever more slowly; when it is back, all follow', async () => {
  vi.useFakeTimers({ now: 0 })
  onTestFinished(() => void vi.useRealTimers())
  const tries: string[] = []
  for (const name of ['a', 'b', 'c']) {
    loadWithRetry(async () => {
      tries.push(`${name}${Date.now() / 1000}`)
      if (Date.now() < 150_000)
        throw new Error('away')
    })
  }
  await vi.runAllTimersAsync()
  // All three ask at once, then one at a time after 3, 6, 12, 24, 48 and 60 seconds. The try at
  // 153 is the first past the 150 seconds of absence, so the other two follow in the same second.
  expect(tries.join(' ')).toBe('a0 b0 c0 c3 b9 a21 c45 b93 a153 c153 b153')
})

it('what failed once comes after 3 seconds, beside a call that always fails', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  loadWithRetry(() => Promise.reject(new Error('refused')))
  // The refused call has long been slowed down by now, yet the new one must not inherit its wait.
  await vi.advanceTimersByTimeAsync(200_000)
  const estimate = vi.fn(async () => {}).mockRejectedValueOnce(new Error('504'))
  loadWithRetry(estimate)
  await vi.advanceTimersByTimeAsync(3000)
  expect(estimate).toHaveBeenCalledTimes(2)
})

it('a try that ends after its page was left tells nothing of the service', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const other = vi.fn(() => Promise.reject(new Error('away')))
  loadWithRetry(other)
  const page = effectScope()
  page.run(() => useRetry(() => new Promise((_, reject) => setTimeout(reject, 100))))!()
  await vi.advanceTimersByTimeAsync(3100)
  // A try of the page takes 100 ms, so one under way now fails after the page is gone, and that
  // must not set off `other`.
  page.stop()
  await vi.advanceTimersByTimeAsync(100)
  expect(other).toHaveBeenCalledOnce()
})
