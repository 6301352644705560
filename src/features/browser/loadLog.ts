import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { mask } from '@/utils/mask'

const mostEntries = 300
const longestText = 512

/** The log goes to the staff with a diagnostic upload, and addresses of the web mall carry the login. */
function forLog(text: string): string {
  const masked = String(mask(text)).replace(/([?&](?:setToken|token)=)[^&#]*/g, '$1***')
  return masked.length > longestText ? `${masked.slice(0, longestText)}(截断)` : masked
}

export function addCacheLog(address: string, title: string) {
  const kept = getStorageSync('webview_logs_loaded')
  const entry = { time: Date.now(), data: forLog(address || '未知_1'), title: forLog(title) }
  safeSetStorageSync('webview_logs_loaded', [entry, ...Array.isArray(kept) ? kept : []].slice(0, mostEntries))
}
