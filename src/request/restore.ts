import type { StorageKey, StoredValues } from '@/config/storageKeys'
import { config } from '@/config/build'
import { getAppPlatform, getStore } from '@/config/configs'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { languageName } from '@/locale'
import { createClientId } from './clientId'

/** The store that this installation came from, as reports tell it; only mainland builds have one. */
export function originChannel(): string {
  const platform = getAppPlatform()
  if (platform === 'android_cn')
    return `${getStore() || 'android'}_cn`
  return platform === 'ios_cn' ? platform : ''
}

/** What every call tells about the client, and how it is found again when storage has lost or damaged it. */
const restored: { [Key in StorageKey]?: () => StoredValues[Key] | '' } = {
  Zorvik_client_id: createClientId,
  Zorvik_appPlatform: () => getStorageSync('Zorvik_appPlatform_r') ? '' : config.appPlatform,
  Zorvik_appVersion: () => config.appVersion,
  Zorvik_language_name: () => languageName,
  origin_channel: originChannel,
}

/** One that is damaged would make every call fail. */
const fitsHeader = (value: unknown) => typeof value !== 'object' && /^[\x20-\x7E]+$/.test(String(value))

export function getOrRestoreStorageSync<Key extends StorageKey>(key: Key): StoredValues[Key] | '' {
  const stored = getStorageSync(key)
  if (stored && (!restored[key] || fitsHeader(stored)))
    return stored
  const value = restored[key]?.() ?? ''
  if (value)
    safeSetStorageSync(key, value)
  return value
}
