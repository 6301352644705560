import { isRecord } from '@/utils/isRecord'

export type Tables = Record<string, Record<string, string>>

/** The members of a record from outside, without the one that would change what records are. */
const membersOf = (value: unknown) => isRecord(value) ? Object.entries(value).filter(([name]) => name !== '__proto__') : []

const isText = (value: unknown) => typeof value === 'string' || typeof value === 'number'
const textsOf = (table: unknown) => Object.fromEntries(membersOf(table).filter(([, text]) => isText(text)).map(([key, text]) => [key, String(text)]))

/** The service puts this text into each overlay, so that one without it was cut, or is something else. */
export const isOverlay = (overlay: unknown) => isRecord(overlay) && Boolean(textsOf(overlay.user_address).city)

/** A copy of the catalogue with the overlay's texts in the place of its own, or beside them. */
export function withOverlay(catalogue: Tables, overlay: unknown): Tables {
  const merged = { ...catalogue }
  for (const [name, table] of membersOf(overlay))
    merged[name] = { ...merged[name], ...textsOf(table) }
  return merged
}
