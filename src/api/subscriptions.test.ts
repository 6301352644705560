/*
 * Checks, with the request layer mocked, that getCommodity turns each record's keyword text into a
 * list.
 */
import { expect, it, vi } from 'vitest'
import { get } from '@/request'
import { getCommodity } from './subscriptions'

vi.mock('@/request', () => ({ get: vi.fn() }))

it('lists the keywords of a subscription, however the service wrote them', async () => {
  // '2024' is valid JSON but no list, and '[手办' is not valid JSON; each must survive as a single
  // keyword.
  const texts = ['["手办","初音"]', '[]', '手办', '2024', '[手办', '']
  vi.mocked(get).mockResolvedValue({ total: 7, records: [{ id: 1 }, ...texts.map(keyword => ({ id: 2, keywordSubscribeVo: { keyword } }))] })
  const { records } = await getCommodity({ page: 1, limit: 10, type: 2 })
  expect(records.map(record => record.keywordSubscribeVo?.keyword))
    .toEqual([undefined, ['手办', '初音'], [], ['手办'], ['2024'], ['[手办'], []])
})
