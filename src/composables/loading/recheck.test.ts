/*
 * Checks what comes of a claim under `withRecheck`, by how the claim itself ended and what the
 * search for it brings, and which of `find` and `reload` were called on the way.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { RequestError, unsentError } from '@/request/error'
import { sleep } from '@/utils/sleep'
import { withRecheck } from './recheck'

const lost = new RequestError('offline')
const refused = new RequestError('refused', '已领完')
const unsent = unsentError()

it.each<[string, RequestError | undefined, () => Promise<string | undefined>, string | RequestError, string]>([
  ['that was answered isn\'t asked about', undefined, async () => 'found', 'given', ''],
  ['whose answer was lost is done when it is found', lost, async () => 'found', 'found', 'find'],
  ['that isn\'t found has failed', lost, async () => undefined, lost, 'find reload'],
  ['that nobody can look for has failed, for its own reason', lost, () => Promise.reject(refused), lost, 'find reload'],
  ['that was refused has failed, whatever there was before', refused, async () => 'found', refused, 'reload'],
  ['that was never sent has failed, and nothing else is asked', unsent, async () => 'found', unsent, ''],
])('a claim %s', async (_, failure, answer, outcome, asked) => {
  const claim = () => failure ? Promise.reject(failure) : Promise.resolve('given')
  // `reload` fails whenever it is called, which must not replace the error of the claim.
  const [find, reload] = [vi.fn(answer).mockName('find'), vi.fn(() => Promise.reject(lost)).mockName('reload')]
  // A rejection becomes a plain value here, so `toBe` can tell the claim's own error from that of
  // the search.
  expect(await withRecheck(claim, find, reload).catch(error => error)).toBe(outcome)
  expect([find, reload].filter(({ mock }) => mock.calls.length).map(call => call.getMockName()).join(' ')).toBe(asked)
})

it('on a dead network the failure is told soon after the call has given up', async () => {
  vi.useFakeTimers({ now: 0 })
  onTestFinished(() => void vi.useRealTimers())
  const call = () => sleep(60_000).then(() => Promise.reject(lost))
  // The claim gives up after 60 seconds and the search is cut off 10 seconds later, so the failure
  // is told at 70. Waiting for the search would make it 120, and for the reload 180.
  const told = withRecheck<void>(call, call, call).catch(() => Date.now())
  await vi.runAllTimersAsync()
  expect(await told).toBeLessThanOrEqual(80_000)
})
