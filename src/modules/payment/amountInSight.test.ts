import { expect, it, vi } from 'vitest'
import { whileLoading } from '@/composables/loading/whileLoading'
import { tw } from '@/platform/toast'
import { isStillAsked, readOrderAmounts } from './amountInSight'
import { fetchOrderDetail } from './verification'

vi.mock('@/composables/loading/whileLoading')
vi.mock('@/platform/toast')
vi.mock('./verification')

it.each([
  [6000, '6000.00', undefined],
  [6000, 10_000, '金额已更新，请确认后再结算'],
  [10_000, 6000, '金额已更新，请确认后再结算'],
  ['12,000', 12_000, undefined],
  ['12,000', '12,500', '金额已更新，请确认后再结算'],
  [null, null, '很抱歉，加载失败'],
])('seen %j, asked %j: %s', async (seen, asked, told) => {
  vi.mocked(tw).mockClear()
  expect(await isStillAsked(seen as number, async () => asked as number)).toBe(told === undefined)
  expect(vi.mocked(tw).mock.calls[0]?.[0]).toBe(told)
})

it('an order without an amount is no order for nothing, and a paid one asks for nothing more', async () => {
  vi.mocked(whileLoading).mockImplementation(work => work())
  vi.mocked(fetchOrderDetail).mockResolvedValueOnce({ payPrice: undefined }).mockResolvedValueOnce({ payPrice: 10_500, paid: true })
  await expect(readOrderAmounts('order1', 'normal')).rejects.toThrow('order1')
  expect(await readOrderAmounts('order1', 'normal')).toEqual({})
})
