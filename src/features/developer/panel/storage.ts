import { keptBack } from '@/tracking/records/secrets'
import { parseJson } from '@/utils/json'
import { mask } from '@/utils/mask'

type Members = Record<string, unknown>

const hasMembers = (value: unknown): value is Members => typeof value === 'object' && value !== null

/** Much is stored as JSON text; it is shown and edited by its members all the same. */
function read(key: string) {
  const stored: unknown = uni.getStorageSync(key)
  const parsed = typeof stored === 'string' ? parseJson(stored) : undefined
  return hasMembers(parsed) ? { value: parsed, isJson: true } : { value: stored, isJson: false }
}

/** All that is stored, without its secrets and without the records that the other tabs show. */
export const readStorage = (): Members => Object.fromEntries(uni.getStorageInfoSync().keys.sort()
  .filter(key => !key.startsWith('devTools_cache_'))
  .map(key => [key, keptBack.test(key) ? '' : (mask({ [key]: read(key).value }) as Members)[key]]))

/** A text stays a text; in the place of anything else, what is typed is read as JSON where it can be. */
function replace(value: unknown, [name, ...rest]: string[], typed: string): unknown {
  if (name !== undefined && hasMembers(value))
    return Object.assign(value, { [name]: replace(value[name], rest, typed) })
  if (typeof value === 'string')
    return typed
  try {
    return JSON.parse(typed)
  }
  catch {
    return typed
  }
}

/** Changes one member of a stored value; the first name of the path is its key. */
export function writeStorage([key, ...path]: string[], typed: string) {
  const { value, isJson } = read(key)
  const changed = replace(value, path, typed)
  uni.setStorageSync(key, isJson ? JSON.stringify(changed) : changed)
}
