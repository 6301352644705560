/*
 * Checks how offers are gathered across pages and how the result of claiming all is counted.
 */
import { expect, it, vi } from 'vitest'
import { getCouponCenterList } from '@/api/coupons'
import { batchOutcome, nextOffers } from './offers'

vi.mock('@/api/coupons')

it('reads on over pages of hidden offers until there are enough to show, and then goes on behind them', async () => {
  const shownOnPage = [3, 0, 8, 1]
  // Pages 1 to 3 are full; the fourth has 2 entries, below the limit of 20, and so ends the list.
  vi.mocked(getCouponCenterList).mockImplementation(async ({ page, limit }) =>
    Array.from({ length: page < 4 ? limit : 2 }, (_, place) => ({ id: page * 100 + place, name: '', deductionType: 2, isShow: place < shownOnPage[page - 1] })))
  const query = { limit: 20, site: '', sort: '1', type: 0 }

  const first = await nextOffers(query)
  // 3 + 0 + 8 offers make 11, which passes ten on page 3, so the cursor is 4.
  expect([first.list.length, first.cursor]).toEqual([11, 4])
  expect(await nextOffers({ ...query, cursor: 4 })).toMatchObject({ list: [{ id: 400 }], hasMore: false })
})

it.each([
  [undefined, 5, 'success'],
  [-1, 5, 'success'],
  [7, 5, 'success'],
  [2, 2, 'partial'],
  [0, 0, 'fail'],
])('%s claimed of five count as %i: %s', (claimed, succeeded, result) => {
  expect(batchOutcome(claimed, 5)).toEqual({ succeeded, failed: 5 - succeeded, result })
})
