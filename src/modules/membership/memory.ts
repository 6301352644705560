import type { StoredValues } from '@/config/storageKeys'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { useApp } from '@/store/app'

const keys = ['userVipInfo', 'userLastGrade', 'shownUpgradeGrades'] as const
type Key = typeof keys[number]

const isOwner = () => getStorageSync('userVipOwner') === useApp().userInfo.uid

/** What was kept of this member; nothing of what was kept of another. */
export const recall = <Kept extends Key>(key: Kept) => (isOwner() && getStorageSync(key)) || undefined

export function remember<Kept extends Key>(key: Kept, value: StoredValues[Kept]) {
  if (!isOwner()) {
    keys.forEach(removeStorageSync)
    safeSetStorageSync('userVipOwner', useApp().userInfo.uid ?? 0)
  }
  safeSetStorageSync(key, value)
}

/** The grades that this member has been congratulated on, on whatever page. */
export function celebratedGrades(): number[] {
  const stored = recall('shownUpgradeGrades')
  return Array.isArray(stored) ? stored : []
}
