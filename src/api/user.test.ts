/*
 * Checks that calls of checkUserArea share one request, and that a failed one is forgotten.
 */
import { expect, it, vi } from 'vitest'
import { get } from '@/request'
import { checkUserArea } from './user'

vi.mock('@/request', () => ({ get: vi.fn() }))

it('asks once for the user\'s area, and again only after a failure', async () => {
  vi.mocked(get).mockRejectedValueOnce('系统异常').mockResolvedValue(true)
  // Both calls start before the refusal arrives, so they wait on the same promise and both reject.
  const refused = [checkUserArea(), checkUserArea()]
  expect((await Promise.allSettled(refused)).map(({ status }) => status)).toEqual(['rejected', 'rejected'])
  expect(get).toHaveBeenCalledTimes(1)
  await Promise.all([checkUserArea(), checkUserArea()])
  await checkUserArea()
  // The count runs on from above: one refused request, then one that serves all three later calls.
  expect(get).toHaveBeenCalledTimes(2)
})
