import { getStorageSync, safeSetStorageSync } from '@/config/storage'

/** The answers and lines recorded for the staff tell much of the user, and would go along when the next one sends them. */
export function forgetRecords() {
  uni.$emit('devTools_delNetworkAll')
  uni.$emit('devTools_delConsoleAll')
  uni.$emit('devTools_delBusAll')
}

/** They outlive a login that ran out, and a restart, but never tell of two users. */
export function keepRecordsOf(uid: number | string) {
  const owner = getStorageSync('recordsOwner')
  if (String(owner) === String(uid))
    return
  if (owner)
    forgetRecords()
  safeSetStorageSync('recordsOwner', String(uid))
}
