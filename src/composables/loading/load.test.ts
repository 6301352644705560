/*
 * Runs `useLoad` in a bare effect scope, so the first question goes out as soon as `open` is
 * called, with no mounting to wait for. Each question leaves its `resolve` and `reject` in
 * `calls`, and `answer` settles them by their number in the order of asking, from 0. That lets a
 * test have answers overtake each other. Toasts are mocked, to count what the user was told.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { tw } from '@/platform/toast'
import { RequestError } from '@/request/error'
import { sleep } from '@/utils/sleep'
import { useLoad } from './load'
import { retryAll } from './retry'

vi.mock('@/platform/toast')
// Vitest takes a function returned from `beforeEach` for a clean-up, and `mockClear` returns the
// mock, hence the `void`.
beforeEach(() => void vi.mocked(tw).mockClear())

/** A screen whose calls are answered when the test says so. */
function open(options?: Parameters<typeof useLoad>[1]) {
  const calls: { resolve: (data: string) => void, reject: (error: unknown) => void }[] = []
  const scope = effectScope()
  const load = scope.run(() => useLoad(() => new Promise<string>((resolve, reject) => calls.push({ resolve, reject })), options))!
  function answer(call: number, outcome: string | Error) {
    if (typeof outcome === 'string')
      calls[call].resolve(outcome)
    else
      calls[call].reject(outcome)
    // The handlers behind the promise have run by the time this timer ends.
    return sleep(0)
  }
  return { load, answer, calls, scope }
}

it.each(['old', new RequestError('offline')])('the newest answer wins over a late %s', async (late) => {
  const { load, answer } = open()
  // This is call 1, as opening made call 0, which stays unanswered here.
  const overtaken = load.reload()
  load.reload()
  await answer(2, 'new')
  await answer(1, late)
  expect(load).toMatchObject({ data: 'new', state: 'ready', error: undefined })
  // An overtaken reload takes on the outcome of the newer one, even when its own call was refused
  // an answer.
  expect(await overtaken).toBe(true)
  expect(tw).not.toHaveBeenCalled()
})

it('a first failure is the state of the screen; a later one is a toast and leaves what was there', async () => {
  const { load, answer } = open()
  await answer(0, new RequestError('refused', '订单不存在'))
  expect(load).toMatchObject({ state: 'failed', error: { kind: 'refused', message: '订单不存在' } })
  load.reload()
  expect(load.state).toBe('loading')
  await answer(1, 'order')
  const reloaded = load.reload()
  await answer(2, new RequestError('offline'))
  expect([await reloaded, load.state, load.data]).toEqual([false, 'ready', 'order'])
  // Two loads failed, but the first found no answer on the screen and so became its state without
  // a toast.
  expect(vi.mocked(tw).mock.calls).toEqual([['请求失败']])
})

it('another question takes the last answer away', async () => {
  const tab = ref(0)
  const { load, answer } = open({ watch: tab })
  await answer(0, 'first tab')
  tab.value = 1
  await nextTick()
  // The change has put the state back to "loading", so this counts as a first failure again.
  await answer(1, new RequestError('offline'))
  expect(load).toMatchObject({ data: undefined, state: 'failed' })
})

it('what failed for want of an answer is asked for again when the service is back, without a word; a refusal stands', async () => {
  const [lost, refused, answered, outdated] = [open(), open(), open(), open()]
  await lost.answer(0, new RequestError('offline'))
  await refused.answer(0, new RequestError('refused'))
  await answered.answer(0, 'order')
  await outdated.answer(0, 'order')
  outdated.load.reload()
  await outdated.answer(1, new RequestError('offline'))
  retryAll()
  await nextTick()
  // Of the four, "lost" and "outdated" hold an offline error and are asked once more, the latter
  // although its state is "ready".
  expect([lost, refused, answered, outdated].map(({ calls }) => calls.length)).toEqual([2, 1, 1, 3])
  await lost.answer(1, 'order')
  expect(lost.load.state).toBe('ready')
  await outdated.answer(2, new RequestError('offline'))
  expect(tw).toHaveBeenCalledOnce()
  // Only a reload by hand forgets the known error, so the next failure is told a second time.
  outdated.load.reload()
  await outdated.answer(3, new RequestError('offline'))
  expect(tw).toHaveBeenCalledTimes(2)
})

it('who gets one load to come again has the others follow', async () => {
  const [wanted, beside] = [open(), open()]
  for (const { answer } of [wanted, beside])
    await answer(0, new RequestError('offline'))
  wanted.load.reload()
  await wanted.answer(1, 'order')
  // The reload that came through after an offline error calls `retryAll`, which gives the other
  // load its second call.
  expect([wanted, beside].map(({ calls }) => calls.length)).toEqual([2, 2])
})

it('a page that is gone hears and asks nothing', async () => {
  const { load, answer, calls, scope } = open()
  await answer(0, 'order')
  load.reload()
  scope.stop()
  // Stopping the scope has cleared `newest`, so this failure belongs to no load and raises no
  // toast.
  await answer(1, new RequestError('offline'))
  expect(await load.reload()).toBe(false)
  expect(calls).toHaveLength(2)
  expect(tw).not.toHaveBeenCalled()
})
