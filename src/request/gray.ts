import { getStorageSync, safeSetStorageSync } from '@/config/storage'

/** Calls that ask for the gray release carry this header. */
const header = { 'X-Gray': 'true' }

export const isGrayEnabled = () => ['1', 'true'].includes(String(getStorageSync('debug_gray_switch')))

export function setGrayEnabled(on: boolean): boolean {
  safeSetStorageSync('debug_gray_switch', on ? '1' : '0')
  return on
}

export const getGrayHeaders = (): Record<string, string> => isGrayEnabled() ? { ...header } : {}
