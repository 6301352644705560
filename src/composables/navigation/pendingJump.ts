/*
 * Keeps a guest's followed link in storage across the login and gives it back only while it is
 * fresh, since a late login should not jump anywhere.
 */
import type { LinkEntry } from '@/domain/links/link'
import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'
import { topPage } from '@/platform/topPage'

/**
 * In milliseconds, so three minutes.
 */
const lifetime = 180_000

/** Remembers a link that a guest followed, until the login; the last one counts. */
export const savePendingJump = (item: LinkEntry, pageReport: string, fromRoute = topPage()) =>
  safeSetStorageSync('Zorvik_pendingLoginJump', { item, pageReport, fromRoute, ts: Date.now() })

export const clearPendingJump = () => removeStorageSync('Zorvik_pendingLoginJump')

/**
 * Reading leaves a fresh jump in place, so whoever follows it has to call clearPendingJump.
 */
export function peekPendingJump() {
  const jump = getStorageSync('Zorvik_pendingLoginJump')
  // An entry without a time counts as expired.
  if (jump && jump.ts && Date.now() - jump.ts <= lifetime)
    return jump
  if (jump)
    clearPendingJump()
}
