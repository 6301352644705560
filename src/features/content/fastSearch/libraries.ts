/*
 * Loads the brand and keyword libraries through `loadLibrary`, which compares the version on the
 * server with the stored one before it downloads a list.
 */
import type { Brand, KeywordTab } from '@/api/searchLibraries'
import { getLibraryFile } from '@/api/searchLibraries'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { RequestError } from '@/request/error'
import { parseJson } from '@/utils/json'

function listIn<Entry>(json: string): Entry[] {
  const list = parseJson(json)
  return Array.isArray(list) ? list : []
}

function readBrands(text: string): Brand[] {
  // Without a ';;' the text isn't taken for a library, so an error page yields no brands.
  const records = text.includes(';;') ? text.split(';;').map(record => record.split(',,').map(field => field.trim())) : []
  return records.filter(([name, sub]) => name && sub).map(([name, sub]) => ({ name, sub }))
}

/** A library is downloaded only when its version has changed, and the kept copy gives way only to a good one. */
async function loadLibrary<Entry>(key: 'brandList' | 'searchList', file: string, read: (text: string) => Entry[]): Promise<Entry[]> {
  const kept = listIn<Entry>(getStorageSync(key))
  const version = await getLibraryFile(file.replace(/\.\w+$/, '_key.txt'))
  // An empty version counts as unknown and leads to the download.
  if (kept.length > 0 && version && version === getStorageSync(`${key}_key`))
    return kept
  const text = await getLibraryFile(file)
  if (!text && kept.length === 0)
    throw new RequestError('offline')
  const entries = read(text)
  if (entries.length === 0)
    return kept
  // The version is stored only after its entries; otherwise a failed write would leave the old
  // list under the new version, and it would pass for current.
  if (safeSetStorageSync(key, JSON.stringify(entries)))
    safeSetStorageSync(`${key}_key`, version)
  return entries
}

export const loadBrands = () => loadLibrary('brandList', 'brandList.txt', readBrands)
export const loadKeywords = () => loadLibrary('searchList', 'searchKeywordList.json', listIn<KeywordTab>)
