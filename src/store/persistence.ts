import type { PiniaPluginContext } from 'pinia'
import type { StorageKey } from '@/config/storageKeys'
import { watch } from 'vue'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'

declare module 'pinia' {
  // eslint-disable-next-line unused-imports/no-unused-vars -- the type parameters have to be named as Pinia's
  interface DefineStoreOptionsBase<S extends StateTree, Store> {
    /** What outlives a run: under each storage key one field, or several as a record. */
    persist?: { [Key in StorageKey]?: keyof S | (keyof S)[] }
    /** Fields that begin anew at this start, whatever was kept of them. */
    startAnew?: () => (keyof S)[]
  }
}

const kindOf = (value: unknown) => Array.isArray(value) ? 'list' : typeof value

/** What was kept may be missing, damaged, or older than the state: only a value of the same kind is taken over. */
function restored(kept: unknown, start: unknown) {
  const value = typeof start === 'string' ? kept : parseJson(kept)
  if (value === '' || value === null || value === undefined || (start !== null && kindOf(value) !== kindOf(start)))
    return start
  return isRecord(value) ? { ...start as object, ...value } : value
}

/** Gives the stores what they kept in storage, and keeps there every change. */
export function persistence({ store, options: { persist = {}, startAnew } }: PiniaPluginContext) {
  const state = store.$state
  const anew = startAnew?.() ?? []

  for (const [key, fields] of Object.entries(persist) as [StorageKey, string | string[]][]) {
    const stored = getStorageSync(key)
    const copy = Array.isArray(fields) ? parseJson(stored) : { [fields]: stored }
    const kept = isRecord(copy) ? copy : {}
    for (const field of [fields].flat()) {
      if (!anew.includes(field))
        state[field] = restored(kept[field], state[field])
    }

    const toStore = () => {
      const value = Array.isArray(fields) ? Object.fromEntries(fields.map(field => [field, state[field]])) : state[fields]
      return typeof value === 'object' ? JSON.stringify(value) : value
    }
    const keep = (value: unknown) => {
      if (['', 'null', '{}', '[]'].includes(value as string))
        removeStorageSync(key)
      else
        safeSetStorageSync(key, value as never)
    }
    if (toStore() !== stored)
      keep(toStore())
    // At once, since others read what is kept directly: calls take the login from there.
    watch(toStore, keep, { flush: 'sync' })
  }
}
