/*
 * Runs the appeal on a fake clock against mocked services, one that tells how an appeal stands and
 * one that files it. The tests count the calls after so many seconds, which shows when the polling
 * goes on, when it ends and which answer wins. An effect scope stands in for the layer, so
 * stopping it is the same as the layer going away.
 */
import type { BlockAppeal } from '@/api/reports'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { sensitiveWordAppeal } from '@/api/products'
import { getProductSensitiveAppeal } from '@/api/reports'
import { tw } from '@/platform/toast'
import { RequestError } from '@/request/error'
import { useAppeal } from './appeal'

/**
 * Mock factories are hoisted above the imports, so the object they share must be hoisted too.
 * Tests change `isLogin` on it before they open the appeal.
 */
const app = vi.hoisted(() => ({ isLogin: true }))
vi.mock('@/store/app', () => ({ useApp: () => app }))
vi.mock('@/api/products', () => ({ sensitiveWordAppeal: vi.fn() }))
vi.mock('@/api/reports', () => ({ getProductSensitiveAppeal: vi.fn() }))
vi.mock('@/platform/toast')

const ask = vi.mocked(getProductSensitiveAppeal)
const send = vi.mocked(sensitiveWordAppeal)
const own = (status: number): BlockAppeal => ({ status, isSubmit: true, isCurrentUser: true, isSynchronization: false })
/**
 * The answer arrives five seconds after the question, which leaves time to act while it is under
 * way.
 */
const late = (answer: BlockAppeal) => () => new Promise<BlockAppeal>(resolve => setTimeout(resolve, 5000, answer))
/**
 * The async form also lets promise callbacks run between timers, so an answer can start the next
 * wait within the same advance.
 */
const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

function open() {
  const scope = effectScope()
  return { ...scope.run(() => useAppeal('m1', 'mercari'))!, leave: () => scope.stop() }
}

beforeEach(() => {
  vi.useFakeTimers()
  // Drops answers still queued and calls counted by the test before. It comes ahead of the spy,
  // whose empty implementation it would otherwise take away.
  vi.resetAllMocks()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  app.isLogin = true
})
afterEach(() => void vi.useRealTimers())

it('follows the user\'s own review every ten seconds, through a failure, until it is decided', async () => {
  ask.mockResolvedValueOnce(own(3)).mockRejectedValueOnce('网络异常').mockResolvedValue(own(4))
  const { state } = open()
  // By now it has asked at 0 and 10 seconds, and the failed second call left the state alone. The
  // third, at 20, brings the decision, and the rest of the minute adds no call.
  await wait(19)
  expect([state.value, ask.mock.calls.length]).toEqual(['aiPendingSelf', 2])
  await wait(60)
  expect([state.value, ask.mock.calls.length]).toEqual(['aiRejected', 3])
})

// The answer comes at 5 seconds: leaving at 2 meets an open request, leaving at 7 a running timer.
it.each([['an answer', 2], ['the next turn', 7]])('asks no more when the layer goes while it waits for %s', async (_, seconds) => {
  ask.mockImplementation(late(own(3)))
  const { leave } = open()
  await wait(seconds)
  leave()
  await wait(60)
  expect(ask).toHaveBeenCalledTimes(1)
})

it('files once for two taps, and an answer from before the appeal does not undo it', async () => {
  ask.mockImplementationOnce(late({ ...own(0), isSubmit: false })).mockResolvedValue(own(3))
  const { state, file } = open()
  // The clock stands still here, so filing doesn't wait for the first answer. That one says
  // nothing was submitted and arrives at 5 seconds, within the wait below.
  await Promise.all([file(), file()])
  await wait(6)
  expect(send.mock.calls).toEqual([[{ externalProductId: 'm1', originSite: 'MERCARI' }]])
  expect(ask).toHaveBeenLastCalledWith({ externalProductId: 'm1', originSite: 'mercari' })
  expect(state.value).toBe('aiPendingSelf')
})

it('a guest hears why his appeal failed and can try again, and the service is not asked how it stands', async () => {
  app.isLogin = false
  send.mockRejectedValueOnce(new RequestError('refused', '今日申请次数已达上限'))
  const { file } = open()
  // The first try is refused and shows the service's own message; the second goes through, so a
  // failure doesn't block filing again.
  await file()
  await file()
  expect(vi.mocked(tw).mock.calls).toEqual([['今日申请次数已达上限'], ['申请成功']])
  expect(ask).not.toHaveBeenCalled()
})
