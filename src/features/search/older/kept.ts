/*
 * Stores the filters and the order chosen in the two older lists. Both lists of a site share one
 * record under one key, so a write or a removal reads the record afresh and changes only its own
 * entry.
 */
import type { ListName } from './listRules'
import type { SiteStorageKey } from '@/config/storageKeys'
import type { FilterSelection } from '@/domain/search/filters'
import type { SortChoice } from '@/domain/search/sorts'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { isRecord } from '@/utils/isRecord'

/** One list's entry in a record that both lists write. */
function entryOf<Value extends object>(key: SiteStorageKey | `${string}_nav_selection`, list: ListName) {
  // Anything else found under the key counts as an empty record, and the next write replaces it.
  function record(): Record<string, unknown> {
    const stored = getStorageSync(key)
    return isRecord(stored) ? stored : {}
  }

  return {
    read: () => isRecord(record()[list]) ? record()[list] as Value : undefined,
    write: (value: Value) => safeSetStorageSync(key, { ...record(), [list]: value }),
    remove() {
      // The key itself goes with its last entry, so no empty record stays behind.
      const { [list]: _, ...others } = record()
      if (Object.keys(others).length > 0)
        safeSetStorageSync(key, others)
      else
        removeStorageSync(key)
    },
  }
}

export const siteFilterRecord = (site: string, list: ListName) => entryOf<FilterSelection>(site as SiteStorageKey, list)

export const navSelection = (site: string, list: ListName) => entryOf<SortChoice>(`${site}_nav_selection`, list)

/** Of both lists. */
export const forgetFilters = (site: string) => removeStorageSync(site as SiteStorageKey)
