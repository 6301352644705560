import type { LinkEntry } from '../links/link'
import { isRecord } from '@/utils/isRecord'
import { parseJson } from '@/utils/json'
import { checkTime } from '../links/link'

/** An advertisement that fills the screen at the start. */
export interface SplashRecord {
  id: number | string
  name: string
  imageUrl: string
  /** 0 nothing, 1 a web page, 2 a page of the client, 3 a link outside. */
  jumpType: number
  jumpUrl?: string
  /** Whether its link needs a login; it does when nothing is said. */
  loginCheck?: boolean | number | string | null
  sort: number
  /** 1 once, 2 daily, 3 at every start. */
  frequency: number
  /** 2 when the user must close it. */
  durationType: number | string
  durationSeconds?: number
  startTime?: string
  endTime?: string
  showTime?: [string, string]
}

/** When each advertisement was last shown, by its id. */
export type ShownMap = Record<string, { ts: number, reason: string }>

const once = 1
const daily = 2
const atEveryStart = 3
const pause = 30_000

/** Two advertisements never follow each other closely. A time ahead of the clock is from before it was set back. */
export const isTooSoon = (lastShown: number, now = Date.now()) => lastShown <= now && now - lastShown < pause

const isInTime = ({ startTime, endTime, showTime }: SplashRecord, now: number) =>
  checkTime({ showTime: startTime && endTime ? [startTime, endTime] : showTime }, now)

function isDue({ id, frequency }: SplashRecord, shown: ShownMap, now: number): boolean {
  const last = shown[id]
  if (!last || Number(frequency) === atEveryStart)
    return true
  if (Number(frequency) === daily)
    return new Date(last.ts).toDateString() !== new Date(now).toDateString()
  return Number(frequency) !== once
}

/** The advertisement to show now: the first one, in the service's order, whose time it is. */
export const pickSplash = (records: SplashRecord[], shown: ShownMap, now = Date.now()) =>
  records.find(record => record.id && record.imageUrl && isInTime(record, now) && isDue(record, shown, now))

/** What is to be remembered once an advertisement is shown. */
export const withShown = (shown: ShownMap, { id, frequency }: SplashRecord, now = Date.now()): ShownMap =>
  Number(frequency) === atEveryStart ? shown : { ...shown, [id]: { ts: now, reason: 'show' } }

/** Earlier versions stored the map as the JSON text of a JSON text. */
export function readShownMap(stored: unknown): ShownMap {
  const map = parseJson(parseJson(parseJson(stored)))
  return isRecord(map) ? map as ShownMap : {}
}

const jumpTypes: Record<number, LinkEntry['jumpType']> = { 1: 'embed', 2: 'platform', 3: 'external' }

/** Where a tap on the picture leads, if anywhere. */
export function linkOf({ jumpType, jumpUrl, loginCheck }: SplashRecord): LinkEntry | undefined {
  if (!jumpUrl || Number(jumpType) === 0)
    return undefined
  return {
    url: jumpUrl,
    jumpType: jumpTypes[jumpType],
    loginRequired: !['false', '0'].includes(String(loginCheck)),
    showAppNavBar: true,
  }
}

/** For how many seconds it shows; undefined when the user must close it. */
export const secondsOf = ({ durationType, durationSeconds }: SplashRecord) =>
  Number(durationType) === 2 ? undefined : Number(durationSeconds) || 3
