/*
 * Joins the numbered counts of the user's forwarding service with the count of abnormal parcels,
 * which is asked for separately.
 */
import type { Forwarding, ParcelStep, Warehouse } from './entries'
import { getPackageDota } from '@/api/orders'
import { getPackageCount, getPackageCountV1 } from '@/api/user'
import { countedSteps, parcelEntries } from './entries'

/** How many of the user's parcels stand at each step in a warehouse. */
export async function fetchPackageCount(user: Forwarding, warehouse: Warehouse): Promise<Partial<Record<ParcelStep, number>>> {
  const query = { warehouseEnum: warehouse === 'korea' ? 'KR_WAREHOUSE' : 'JP_WAREHOUSE' } as const
  // Only the tables that show this step cost a second request. If that one fails the count is 0,
  // while a failure of the main one is passed on.
  const showsAbnormal = parcelEntries(user, warehouse).some(({ step }) => step === 'abnormalPackage')
  const [items, abnormalPackage] = await Promise.all([
    user.isNewTransfer ? getPackageCountV1(query) : getPackageCount(query),
    showsAbnormal ? getPackageDota(query).catch(() => 0) : 0,
  ])
  // Items count from 1 and places from 0.
  const counts = countedSteps(user).map((step, place) => [step, items?.find(({ item }) => item === place + 1)?.count ?? 0])
  return { ...Object.fromEntries(counts), abnormalPackage }
}
