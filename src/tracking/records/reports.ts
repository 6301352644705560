import { topPage } from '@/platform/topPage'
import { keptList } from './keptList'
import { devTools } from './panel'
import { shrink } from './shrink'

interface Line { text: string, time: number, page: string }
type Sums = Record<string, number>

const listSize = 64 * 1024
const rowSize = 4 * 1024
const pause = 3000
const mostDays = 30

const lines = keptList<Line>('logReport', () => listSize, pause)
const errors = keptList<Line & { place: string, type: string }>('errorReport', () => listSize, pause)

const lineOf = (value: unknown): Line => ({ text: shrink(value, rowSize), time: Date.now(), page: topPage() })

/** Adds a line to the developer log. */
export const logReport = (text: string) => lines.add(lineOf(text))

/** Keeps an error with the place where it was caught; `type` is a short code for that. */
export const errorReport = (error: unknown, place = '', type = 'n') => errors.add({ ...lineOf(error), place, type })

export function forgetReports() {
  lines.clear()
  errors.clear()
}

/** A page was shown for so many seconds. */
export function stayReport(route: string, seconds: number) {
  const visits = devTools.get('pageCount') as Sums | undefined
  devTools.set('pageCount', { ...visits, [route]: (visits?.[route] ?? 0) + 1 })

  const now = new Date()
  const today = `${now.getFullYear()}-${now.getMonth() + 1}-${now.getDate()}`
  const { [today]: before = 0, ...days } = (devTools.get('dayOnline') ?? {}) as Sums
  devTools.set('dayOnline', Object.fromEntries([...Object.entries(days).slice(1 - mostDays), [today, before + seconds]]))
}
