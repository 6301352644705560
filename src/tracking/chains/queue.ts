import type { PointParams } from '../pointReport'
import { pointReport } from '../pointReport'

const MAX_EVENTS_PER_SECOND = 30
const BURST_CAPACITY = 10
const DISPATCH_INTERVAL_MS = 30
const MAX_QUEUE_SIZE = 600
/** The statistics take 50 in a second, of all events together. */
const MAX_AT_ONCE = 40

interface Event { name: string, params: PointParams }

/** What waits to be reported, the next one first. */
const waiting: Event[] = []
let timer: ReturnType<typeof setInterval> | undefined
let allowance = BURST_CAPACITY
let refilledAt = 0

function mayReport(): boolean {
  const now = Date.now()
  // A clock that was set back only gives nothing this once.
  const passed = refilledAt ? Math.max(0, now - refilledAt) : 0
  allowance = Math.min(BURST_CAPACITY, allowance + passed * MAX_EVENTS_PER_SECOND / 1000)
  refilledAt = now
  return allowance >= 1
}

function report({ name, params }: Event) {
  allowance -= 1
  pointReport.event(name, params)
}

function dispatch() {
  if (waiting.length === 0) {
    clearInterval(timer)
    timer = undefined
  }
  while (waiting.length > 0 && mayReport())
    report(waiting.shift()!)
}

/**
 * Reports an event of a funnel at once when nothing waits and the rate allows it, else as soon as it does.
 * What users did goes before what they were only shown, which is also what a full queue does without.
 */
export function enqueue(event: Event, isExposure: boolean) {
  if (waiting.length === 0 && mayReport()) {
    report(event)
    return
  }
  const isFull = waiting.length >= MAX_QUEUE_SIZE
  if (isExposure) {
    if (!isFull)
      waiting.push(event)
  }
  else {
    if (isFull)
      waiting.pop()
    waiting.unshift(event)
  }
  timer ??= setInterval(dispatch, DISPATCH_INTERVAL_MS)
}

/** Reports what waits without regard to the rate: in the background the client may be ended at any time. */
export const reportWaiting = () => waiting.splice(0, MAX_AT_ONCE).forEach(report)
