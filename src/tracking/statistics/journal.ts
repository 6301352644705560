import { getStorageSync, removeStorageSync, safeSetStorageSync } from '@/config/storage'

// What waits for its upload: records as JSON texts, no two alike. They lie in storage from shortly after they were
// made until the service has taken them, in a ring of slots: however much waits, only a small part of it is ever read,
// written or sent at once. The slot that is filled after the last one is that of the oldest records, which then go.

const slots = 20
const mostRecords = 1000 / slots
const mostCharacters = 1024 * 1024 / slots
const separator = '^~'

/** A page that opens makes several records, which are written together once it has been drawn. */
const pause = 200

export interface Portion { slot: number, records: string[] }

const nameOf = (slot: number) => slot === 0 ? 'global_stat_collect_data_v7' : `global_stat_collect_data_v7_${slot}` as const

function isRecordText(text: string): boolean {
  try {
    return Object.keys(JSON.parse(text)).length > 0
  }
  catch {
    return false
  }
}

/** What has been read or made since the start, by slot. */
const known: string[][] = []
const unsaved = new Set<number>()
let saving: ReturnType<typeof setTimeout> | undefined
let current = (Number(getStorageSync('global_stat_collect_slot')) || 0) % slots

const recordsIn = (slot: number) => known[slot] ??= getStorageSync(nameOf(slot)).split(separator).filter(isRecordText)

function save() {
  saving = undefined
  for (const slot of unsaved) {
    if (safeSetStorageSync(nameOf(slot), known[slot].join(separator)))
      unsaved.delete(slot)
  }
}

function empty(slot: number) {
  known[slot] = []
  unsaved.delete(slot)
  removeStorageSync(nameOf(slot))
}

function turn() {
  const next = (current + 1) % slots
  empty(next)
  safeSetStorageSync('global_stat_collect_slot', next)
  current = next
}

export function add(record: object) {
  // In JSON the separator can only stand within a text, where its first character may be written otherwise.
  const text = JSON.stringify(record).replaceAll(separator, '\\u005e~')
  const records = recordsIn(current)
  const size = records.reduce((sum, { length }) => sum + length + separator.length, text.length)
  if (records.length >= mostRecords || size > mostCharacters)
    turn()
  recordsIn(current).push(text)
  unsaved.add(current)
  saving ??= setTimeout(save, pause)
}

/** The oldest records. They stay together and as they are, even if they have to be sent again. */
export function oldest(): Portion | undefined {
  for (let step = 1; step <= slots; step++) {
    const slot = (current + step) % slots
    const records = recordsIn(slot)
    if (records.length === 0)
      continue
    if (slot === current)
      turn()
    return { slot, records }
  }
}

/** Forgets what the service has taken. */
export function settle({ slot, records }: Portion) {
  if (known[slot] === records)
    empty(slot)
}
