/*
 * Asks the service whether an advertisement led to this installation, and sends the conversions
 * once it did. A pass waits for consent, finds the device's identity and queries; it ends in a
 * match, a final refusal or a planned retry, which calls `run` again by timer. Progress lives in a
 * kept record shared with the reports, so a restart goes on where the last run stopped. `init` has
 * to come first: until then `resume` does nothing.
 */
import type { ConversionBody } from './body'
import type { AdAttributionState, AttributionResult } from './state'
import type { AdAttribution, DeviceIdentity } from '@/api/advertising'
import type { ResponseEnvelope } from '@/request'
import { logAs } from './log'
import { createReports } from './report'
import { isAttributionExpired, isFinal, keptState, refusalOf, resultOf, week } from './state'

/** The phone and the services, as the attribution needs them. */
export interface Surroundings {
  platform: () => string
  /** Resolves once the user allows the client to send anything. */
  consent: () => Promise<void>
  findIdentity: () => Promise<DeviceIdentity | undefined>
  query: (device: DeviceIdentity) => Promise<Partial<ResponseEnvelope<AdAttribution>>>
  post: (body: ConversionBody) => Promise<void>
  track: (event: { type: string } & Record<string, unknown>) => void
  announce: (result: AttributionResult) => void
}

/**
 * What set a pass off; it is used just for tracking a missing identity.
 */
type Trigger = 'launch' | 'timer' | 'resume' | 'manual'

/**
 * The pause after the first, second and third query; a fourth without a match has no pause left
 * and ends the search.
 */
const queryDelays = [60_000, 300_000, 1_800_000]
const deviceDelays = [3000, 5000, 10_000]
const leastResumeGap = 60_000
const fatalCode = 'AD_ATTRIBUTION_CHANNEL_UNAVAILABLE'
/**
 * Leaves `firstAttemptAt` out, so starting over on `resume` doesn't lengthen the week; `init` sets
 * it back itself.
 */
const startOver = { status: 'idle', attempts: 0, deviceRetries: 0, nextRetryAt: 0, finalReason: '' } as const

const log = logAs('adAttribution')
const copy = <T>(value: T): T => JSON.parse(JSON.stringify(value))

/** Finds out whether a click on an advertisement brought this installation, asking a few times over its first week. */
export function createAttribution(outside: Surroundings) {
  const state = keptState()
  const { read, change } = state
  const reports = createReports(state, outside.post)
  const listeners = new Set<(result: AttributionResult) => void>()
  let timer: ReturnType<typeof setTimeout> | undefined
  let isStarted = false
  let isRunning = false
  let lastPassAt = 0

  function runAt(time: number) {
    clearTimeout(timer)
    // The time is kept in the record too, because the timer is lost when the client ends.
    change({ status: 'pending', nextRetryAt: time })
    timer = setTimeout(run, time - Date.now(), 'timer')
  }

  function finalize(status: 'organic' | 'abandoned', reason: string) {
    change({ status, finalReason: reason, nextRetryAt: 0 })
    log('finalize', { status, reason })
    outside.track({ type: status, reason, attempts: read().attempts })
  }

  const giveUp = (reason: string) => finalize('organic', read().hasQueryError ? `${reason}_with_error` : reason)

  function planQuery(reason: 'unmatched' | 'query_error' | 'run_exception') {
    change({ hasQueryError: reason !== 'unmatched' })
    const { attempts } = read()
    // Attempts are counted before the query, so 1 gives 60,000 ms and 3 gives 1,800,000, while 4
    // finds nothing. A pass that failed before its first query has 0 and takes the first pause.
    const delay = queryDelays[Math.max(0, attempts - 1)]
    if (!delay)
      return giveUp('retries_exhausted')
    runAt(Date.now() + delay)
    outside.track({ type: 'unmatched', reason, attempts, delay })
  }

  function waitForIdentity(trigger: Trigger) {
    outside.track({ type: 'device_unavailable', trigger, platform: outside.platform() })
    // Searches for an identity are counted apart from queries, so they use up none of the
    // attempts.
    const delay = deviceDelays[read().deviceRetries]
    if (!delay)
      return finalize('organic', 'device_unavailable')
    change({ deviceRetries: read().deviceRetries + 1 })
    runAt(Date.now() + delay)
  }

  function match(told: AdAttribution, device: DeviceIdentity) {
    const result = resultOf(told, Date.now())
    // Has to come before the reports, which read the result and the device from the record.
    change({ status: 'matched', finalReason: 'matched', result, device, matchedAt: Date.now(), hasQueryError: false })
    log('matched', { channel: result.channel })
    outside.track({ type: 'matched', channel: result.channel, deviceType: device.deviceType, attempts: read().attempts })
    reports.reportActivation()
    if (read().pendingRegister)
      reports.reportRegister()
    // Goes over a copy of the set, so a listener may unsubscribe meanwhile. Each gets its own copy
    // of the result, and one that throws doesn't keep the others from hearing of it.
    for (const listener of [...listeners, outside.announce]) {
      try {
        listener(copy(result))
      }
      catch {}
    }
  }

  async function pass(trigger: Trigger) {
    await outside.consent()
    // Set once, after the consent: time spent waiting for the user doesn't count towards the week.
    change({ firstAttemptAt: read().firstAttemptAt || Date.now() })
    if (Date.now() - read().firstAttemptAt > week)
      return giveUp('give_up_window')
    // After a restart the planned time may still lie ahead. The timer is then set again for the
    // rest, without counting an attempt.
    if (read().nextRetryAt > Date.now())
      return runAt(read().nextRetryAt)

    const device = await outside.findIdentity()
    if (!device)
      return waitForIdentity(trigger)
    change({ status: 'pending', attempts: read().attempts + 1, lastQueryAt: Date.now(), nextRetryAt: 0 })
    const { code, data, errorCode } = await outside.query(device)
    if (code === 200)
      return data?.matched ? match(data, device) : planQuery('unmatched')
    if (errorCode !== fatalCode)
      return planQuery('query_error')
    // Lets the next `init` start over, though `abandoned` ends the search for this run.
    change({ hasQueryError: true })
    finalize('abandoned', fatalCode)
  }

  /** One pass at a time; tells whether this was one. */
  async function run(trigger: Trigger) {
    if (isRunning || isFinal(read()))
      return false
    // Nothing is awaited between the check and this line, so two calls can't both get through.
    isRunning = true
    lastPassAt = Date.now()
    clearTimeout(timer)
    // An error becomes a planned retry, so that `isRunning` is released below in that case too.
    await pass(trigger).catch((error) => {
      log('run error', { error: String(error) })
      planQuery('run_exception')
    })
    isRunning = false
    return true
  }

  function getAttribution({ includeExpired = false } = {}): AttributionResult | null {
    const { status, result } = read()
    return status === 'matched' && result && (includeExpired || !isAttributionExpired(read(), Date.now())) ? copy(result) : null
  }

  const isAttributed = () => !refusalOf(read(), Date.now())
  const lacksIdentity = () => read().finalReason === 'device_unavailable'

  return {
    ...reports,
    reportVisit: reports.reportActivation,
    getAttribution,
    isAttributed,
    getReportParams: () => isAttributed() ? getAttribution()!.reportParams : {},
    getState: (): AdAttributionState => copy(read()),

    /** At every launch. What ended in errors of the service gets another week. */
    async init() {
      if (!['ios', 'android'].includes(outside.platform()))
        return
      isStarted = true
      // This also meets a retry that is still waiting after an error: its plan is dropped and the
      // service is asked at once.
      if (read().status !== 'matched' && read().hasQueryError)
        change({ ...startOver, firstAttemptAt: 0, hasQueryError: false })
      await (isAttributed() ? reports.reportActivation() : run('launch'))
    },

    /** The client is in front again; meanwhile the user may have allowed tracking. */
    async resume() {
      if (!isStarted || isRunning)
        return
      // The record is looked at again after the wait, as another call may have started over
      // meanwhile.
      if (lacksIdentity() && await outside.findIdentity() && lacksIdentity()) {
        log('应用切回前台：检测到设备标识已就绪，恢复归因流程')
        change(startOver)
        await run('resume')
      }
      else if (read().nextRetryAt <= Date.now() && Date.now() - lastPassAt >= leastResumeGap) {
        await run('resume')
      }
    },

    async retryNow() {
      if (!isRunning && !isFinal(read()))
        change({ nextRetryAt: 0 })
      return run('manual')
    },

    /** Tells of the match, at once when there is one already. Gives what ends that. */
    onMatched(listener: (result: AttributionResult) => void) {
      listeners.add(listener)
      // An expired match isn't told. Unlike in `match`, an error of the listener reaches the
      // caller here.
      const result = getAttribution()
      if (result)
        listener(result)
      return () => void listeners.delete(listener)
    },

    reset() {
      // A timer left running would start a pass on the forgotten record.
      clearTimeout(timer)
      isStarted = false
      state.forget()
    },
  }
}
