import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { recordsIn } from '@/utils/recordsIn'

// The settings of a site's record are typed by hand: they come as JSON text or parsed, and may be missing or broken.

/** The entries of a module that should be a list; whatever else it holds is left out. */
export const safeParseModule = <Entry>(module: unknown) => recordsIn<Entry>(parseJson(module))

/** The fields of a module that should be one record. Of a list, the first counts. */
export function safeParseObject<Fields>(module: unknown): Partial<Fields> {
  const parsed = parseJson(module)
  const record: unknown = Array.isArray(parsed) ? parsed[0] : parsed
  return isRecord(record) ? record as Partial<Fields> : {}
}
