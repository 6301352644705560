import type { KeyValueStorage } from './cache'

const pauseBetweenReleases = 3000

const isQuotaExceededError = (error: unknown) => /quota|exceed/i.test(String(error))

/**
 * A write that, when the storage is full, drops what the client can do without and tries once more.
 * A burst of failing writes drops it only once.
 */
export function createGuardedWrite(storage: KeyValueStorage, expendable: readonly string[]) {
  let lastRelease = 0

  function release(keys: readonly string[]) {
    if (Date.now() - lastRelease < pauseBetweenReleases)
      return
    lastRelease = Date.now()
    for (const key of new Set(keys)) {
      try {
        storage.remove(key)
      }
      catch {
        // The other keys may still make room.
      }
    }
  }

  return (key: string, value: unknown, alsoExpendable: readonly string[] = []) => {
    try {
      storage.set(key, value)
    }
    catch (error) {
      if (!isQuotaExceededError(error))
        throw error
      release([...expendable, ...alsoExpendable])
      storage.set(key, value)
    }
  }
}
