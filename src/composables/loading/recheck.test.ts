import { expect, it } from 'vitest'
import { RequestError, unsentError } from '@/request/error'
import { withRecheck } from './recheck'

const lost = new RequestError('offline')
const refused = new RequestError('refused', '已领完')
const unsent = unsentError()

it.each<[string, RequestError | undefined, () => Promise<string | undefined>, string | RequestError]>([
  ['that was answered isn\'t asked about', undefined, () => Promise.reject(new Error('asked')), 'given'],
  ['whose answer was lost is done when it is found', lost, async () => 'found', 'found'],
  ['that isn\'t found has failed', lost, async () => undefined, lost],
  ['that nobody can look for has failed, for its own reason', lost, () => Promise.reject(refused), lost],
  ['that was refused has failed, whatever there was before', refused, async () => 'found', refused],
  ['that was never sent has failed', unsent, async () => 'found', unsent],
])('a claim %s', async (_, failure, recheck, expected) => {
  const claim = async () => {
    if (failure)
      throw failure
    return 'given'
  }
  expect(await withRecheck(claim, recheck).catch(error => error)).toBe(expected)
})
