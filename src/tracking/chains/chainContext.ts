import type { FunnelKey } from '@/config/storageKeys'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

const DEFAULT_MAX_AGE = 1_800_000

type Kept<Fields> = Partial<Fields> & { updatedAt: number }

/** What a funnel remembers from page to page, in storage, until nobody has written to it for `maxAge` milliseconds. */
export function createChainContext<Fields extends object>(storageKey: FunnelKey, { maxAge = DEFAULT_MAX_AGE } = {}) {
  function get(): Kept<Fields> | null {
    try {
      const record = parseJson(getStorageSync(storageKey))
      if (!isRecord(record))
        return null
      if (record.updatedAt && Date.now() - Number(record.updatedAt) <= maxAge)
        return record as Kept<Fields>
      removeStorageSync(storageKey)
    }
    catch {}
    return null
  }

  /** Adds to what is remembered. */
  function update(fields: Partial<Fields>): Kept<Fields> | null {
    const record = { ...get(), ...fields, updatedAt: Date.now() } as Kept<Fields>
    return safeSetStorageSync(storageKey, record) ? record : null
  }

  function clear() {
    try {
      removeStorageSync(storageKey)
    }
    catch {}
  }

  return { storageKey, get, start: update, update, clear }
}
