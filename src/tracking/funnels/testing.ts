import type { PointParams } from '../pointReport'
import { beforeEach, vi } from 'vitest'
import { normalizeParams, pointReport } from '../pointReport'

interface Sent { name: string, params: PointParams }

let sent: Sent[] = []

/** Collects what the tests of a file report. */
export function collectReports() {
  beforeEach(() => {
    vi.useFakeTimers()
    vi.spyOn(console, 'log').mockImplementation(() => {})
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    vi.spyOn(pointReport, 'event').mockImplementation((name = '', params) => {
      sent.push({ name: name.replace('gs_chain@@', ''), params: normalizeParams(params) })
    })
    // What the last test left leaves, and this one may send ten at once again.
    vi.advanceTimersByTime(60_000)
    sent = []
  })
}

/** What was reported since the last time. */
export function reports(): Sent[] {
  vi.advanceTimersByTime(10_000)
  return sent.splice(0)
}

/** The names alone; "event@@behaviour@@step@@chain" for the steps of a funnel. */
export const reported = () => reports().map(({ name }) => name)

/** Opens a page above another one. */
export function standOn(route: string, options: Record<string, string | undefined> = {}, previous = 'pages/index/index') {
  vi.stubGlobal('getCurrentPages', () => [{ route: previous }, { route, $page: { options } }])
}
