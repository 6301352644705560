/*
 * Checks that tabs and counts meet at the same step, though they come from different lists.
 */
import type { Forwarding, Warehouse } from './entries'
import { expect, it, vi } from 'vitest'
import { parcelEntries } from './entries'
import { fetchPackageCount } from './parcels'

vi.mock('@/api/orders', () => ({ getPackageDota: async () => 6 }))
// Items without a count, such as 1 and 2, must show as 0. Item 9 belongs to no step and is
// dropped.
vi.mock('@/api/user', () => ({
  getPackageCount: async () => [{ item: 3, count: 2 }, { item: 5, count: 4 }],
  getPackageCountV1: async () => [{ item: 3, count: 1 }, { item: 9, count: 9 }],
}))

// Item 3 means `toBePaid` in the older service, with 2 parcels, but `processing` in the new one,
// with 1.
it.each<[Forwarding, Warehouse, number[], number[]]>([
  [{ transferType: 0 }, 'japan', [0, 4, 5, 6, 7], [0, 0, 2, 0, 4]],
  [{ transferType: 0 }, 'korea', [7, 8, 12, 9, 11], [0, 0, 2, 0, 6]],
  [{ transferType: 1 }, 'japan', [7, 8, 12, 9, 11], [0, 0, 2, 0, 6]],
  [{ isNewTransfer: true, transferType: 1 }, 'korea', [7, 8, 15, 12, 9], [0, 0, 1, 0, 0]],
])('%o in %s has the tabs %o with the counts %o', async (user, warehouse, tabs, shown) => {
  const counts = await fetchPackageCount(user, warehouse)
  const entries = parcelEntries(user, warehouse)
  expect([entries.map(({ tab }) => tab), entries.map(({ step }) => counts[step])]).toEqual([tabs, shown])
})
