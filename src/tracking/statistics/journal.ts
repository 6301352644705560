import { getStorageSync, safeSetStorageSync } from '@/config/storage'

// What waits for its upload: records as JSON texts, oldest first, no two alike. They lie in storage from the moment
// after they were made until the service has taken them. The latest have a small slot of their own there, since the
// others may be many while the service can't be reached.

type Slot = 'global_stat_collect_data_v7' | 'global_stat_collect_latest'

const separator = '^~'
const mostRecords = 1000
const mostCharacters = 1024 * 1024
const mostLatest = 100

function isRecordText(text: string): boolean {
  try {
    return Object.keys(JSON.parse(text)).length > 0
  }
  catch {
    return false
  }
}

const read = (slot: Slot) => getStorageSync(slot).split(separator).filter(isRecordText)
const write = (slot: Slot, records: string[]) => safeSetStorageSync(slot, records.join(separator))

/** As many of the newest records as may be kept. */
function newest(records: string[]): string[] {
  let first = records.length
  let room = mostCharacters
  while (first > 0 && records.length - first < mostRecords && room >= records[first - 1].length)
    room -= records[--first].length + separator.length
  return records.slice(first)
}

let latest = read('global_stat_collect_latest')
/** Read when it is first needed: a start has better things to do. */
let older: string[] | undefined
let saving: ReturnType<typeof setTimeout> | undefined

/** Everything that waits. Who was interrupted between two writes finds some records in both slots. */
export function waiting(): string[] {
  older ??= read('global_stat_collect_data_v7')
  return newest([...new Set([...older, ...latest])])
}

function save() {
  saving = undefined
  if (latest.length > mostLatest) {
    const all = waiting()
    if (write('global_stat_collect_data_v7', all)) {
      older = all
      latest = []
    }
  }
  latest = newest(latest)
  write('global_stat_collect_latest', latest)
}

export function add(record: object) {
  // In JSON the separator can only stand within a text, where its first character may be written otherwise.
  latest.push(JSON.stringify(record).replaceAll(separator, '\\u005e~'))
  saving ??= setTimeout(save)
}

/** Forgets what the service has taken. */
export function settle(taken: string[]) {
  const gone = new Set(taken)
  const isLeft = (record: string) => !gone.has(record)
  latest = latest.filter(isLeft)
  older = older?.filter(isLeft) ?? []
  write('global_stat_collect_latest', latest)
  write('global_stat_collect_data_v7', older)
}
