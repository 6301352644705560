import type { StorageKey, StoredValues } from './storageKeys'
import type { KeyValueStorage } from '@/utils/cache'
import { Cache } from '@/utils/cache'
import { createGuardedWrite } from '@/utils/storagePressure'
import { LOW_PRIORITY_KEYS } from './storageKeys'

const plain: KeyValueStorage = {
  get: key => uni.getStorageSync(key),
  set(key, value) {
    uni.setStorageSync(key, value)
    // The phone runtime keeps a failed write to itself.
    if (typeof value === 'string' && uni.getStorageSync(key) !== value)
      throw new Error('quota exceeded')
  },
  remove: key => uni.removeStorageSync(key),
}

const write = createGuardedWrite(plain, LOW_PRIORITY_KEYS)

/** What lies under a key; the empty text when that is nothing, or can't be read. */
export function getStorageSync<Key extends StorageKey>(key: Key): StoredValues[Key] | '' {
  try {
    return plain.get(key) as StoredValues[Key]
  }
  catch {
    return ''
  }
}

/** Writes a value, in a full storage at the cost of what can be had again. Tells whether it was written. */
export function safeSetStorageSync<Key extends StorageKey>(key: Key, value: StoredValues[Key], { releaseKeys }: { releaseKeys?: StorageKey[] } = {}): boolean {
  try {
    write(key, value, releaseKeys)
    return true
  }
  catch {
    return false
  }
}

export const removeStorageSync = (key: StorageKey) => uni.removeStorageSync(key)

/** The same for those who wait; it never rejects. */
export const uniCache = {
  get: async <Key extends StorageKey>(key: Key) => getStorageSync(key),
  set: async <Key extends StorageKey>(key: Key, value: StoredValues[Key]) => safeSetStorageSync(key, value),
}

/** How long the cache keeps a value when nobody says: for good. */
export const EXPIRE = 0

/** The one cache of the client. */
export const appCache = new Cache<StoredValues>({ ...plain, set: write }, EXPIRE)
