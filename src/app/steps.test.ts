/*
 * Checks the order of steps, and that neither a failing nor a never-ending one holds up the rest.
 * Late steps come from a mocked `later.ts`, and `done` collects what ran.
 */
import { expect, it, vi } from 'vitest'
import { retryAll } from '@/composables/loading/retry'
import { unsentError } from '@/request/error'
import { errorReport } from '@/tracking/records'
import { firstPictureTeller, inOrder } from './steps'

const done: string[] = []

vi.mock('@/tracking/records', () => ({ errorReport: vi.fn() }))
vi.mock('./later', () => ({
  startNotices: () => done.push('notices'),
  startMarketing: () => Promise.reject(new Error('no plugin')),
  checkUserArea: () => done.push('area'),
}))

it('takes each step in its turn, the late ones after the first picture, whichever fails', async () => {
  inOrder<string>([
    link => done.push(link),
    'startNotices',
    () => {
      // Thrown at once, yet caught within `attempt`, so the loop goes on to the next step.
      throw new Error('storage')
    },
    'startMarketing',
    () => new Promise(() => {}),
    'checkUserArea',
    () => done.push('last at once'),
  ])('link')
  // Far less than the five seconds after which late steps begin even without a first picture.
  await new Promise(done => setTimeout(done, 20))
  expect(done).toEqual(['link', 'last at once'])

  firstPictureTeller.onReady()
  await vi.waitFor(() => expect(done).toEqual(['link', 'last at once', 'notices', 'area']))
  expect(vi.mocked(errorReport).mock.calls.map(([error]) => (error as Error).message)).toEqual(['storage', 'no plugin'])
})

it('a step that lacked a network is done when there is one', async () => {
  // An unsent request is thrown on by `attempt` instead of being reported, which leaves the step
  // waiting for `retryAll`.
  const tell = vi.fn(async () => {}).mockRejectedValueOnce(unsentError())
  inOrder([tell])()
  await new Promise(done => setTimeout(done))
  expect(tell).toHaveBeenCalledOnce()
  retryAll()
  expect(tell).toHaveBeenCalledTimes(2)
})
