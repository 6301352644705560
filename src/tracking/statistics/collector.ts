import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { mask } from '@/utils/mask'
import { add } from './journal'
import { statSession } from './session'

/**
 * What a record tells of: a page that opened ("r"), a step in the life of the client or a page ("lf"), a start ("l"),
 * a reported event ("ev"), an error ("e") or another line ("p") of the console, a call over the network ("n").
 */
type RecordType = 'r' | 'lf' | 'l' | 'ev' | 'e' | 'p' | 'n'

/** A record as the statistics service takes it. */
export interface StatLogEntry {
  ty: RecordType
  d: Record<string, unknown>
  /** When it was made; no two records of a device have the same time and say the same. */
  t: number
  /** The user's code, empty for a guest. */
  u: string
  /** The visit. */
  ck: string
}

type Query = Record<string, unknown>
type Launch = Partial<App.LaunchShowOption> & { launcher?: string }

const mostInASecond = 50
const longestRecord = 32 * 1024

let userId = getStorageSync('global_stat_report_user_id')
let currentRoute: unknown = ''
let lastTime = 0
let second = 0
let counts: Partial<Record<RecordType, number>> = {}

function isTooMany(type: RecordType, now: number): boolean {
  if (second !== Math.floor(now / 1000)) {
    second = Math.floor(now / 1000)
    counts = {}
  }
  counts[type] = (counts[type] ?? 0) + 1
  return counts[type] > mostInASecond
}

/** Now, or a little later: records made in the same moment stay apart. After the clock was set back, its time counts. */
function ownTime(now: number): number {
  lastTime = now > lastTime || lastTime - now > 1000 ? now : lastTime + 1
  return lastTime
}

const json = (value: unknown, most: number) => JSON.stringify(mask(value))?.slice(0, most) ?? ''

const shortQuery = (query: Query) =>
  Object.fromEntries(Object.entries(query).slice(0, 20).map(([name, value]) => [name.slice(0, 200), String(value).slice(0, 500)]))

const withSlash = (route: string) => route.replace(/^\/?/, '/')

/** Gathers what the client tells of its use until it is uploaded. Nothing here fails its caller, and no secret is kept. */
export const statCollect = {
  /** Adds a record; `withRoute` has it name the page in front. */
  addStatLog(type: RecordType, data: object, withRoute = false) {
    try {
      const now = Date.now()
      if (isTooMany(type, now))
        return
      const told = withRoute ? { ...data, p: currentRoute } : data
      add({ ty: type, d: mask(told, longestRecord), t: ownTime(now), u: userId, ck: statSession.getSessionKey() } satisfies Record<keyof StatLogEntry, unknown>)
    }
    catch {
      // A record less is better than a failing page.
    }
  },

  /** `previous` is the page below, empty when there is none. */
  pageOnLoad(query: Query = {}, { route = '' }: { route?: string }, previous: string) {
    currentRoute = withSlash(route)
    statCollect.addStatLog('r', { p: currentRoute, c: json(shortQuery(query), Infinity), r: previous })
    statCollect.addStatLog('lf', { t: 'pageOnLoad', o: json(query, 2000) }, true)
  },
  pageOnShow(route: unknown) {
    currentRoute = route
  },

  appOnLaunch(options: Launch = {}) {
    const { query = {}, path = '', launcher = 'default', ...more } = options
    statCollect.addStatLog('l', {
      t: launcher,
      lt: Date.now(),
      d: 0,
      s: 'success',
      c: json(query, 1024),
      e: json(more, 1024),
      p: path,
      mbt: 0,
      fit: 0,
      fft: 0,
      bit: 0,
    })
    statCollect.addStatLog('lf', { t: 'appLaunch', o: json(options, 2000) }, true)
  },

  /** Whose records they are from here on; nobody's when empty. */
  setUserId(code?: string | null) {
    userId = code || ''
    safeSetStorageSync('global_stat_report_user_id', userId)
  },
}
