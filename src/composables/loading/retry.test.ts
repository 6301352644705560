import { expect, it, onTestFinished, vi } from 'vitest'
import { loadWithRetry } from './retry'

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
  expect(tries.join(' ')).toBe('a0 b0 c0 a3 b9 c21 a45 b93 c153 a153 b153')
})
