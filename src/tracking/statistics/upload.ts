import type { StatLogEntry } from './collector'
import { STATISTICS_URL } from '@/config/hosts'
import { loopWaitIOSPrivacy } from '@/platform/waits'
import { ignored } from '../records/console'
import { buildReportEnvelope } from './envelope'
import { oldest, settle } from './journal'

/** An upload as the statistics service takes it. */
export type StatReportBody = ReturnType<typeof buildReportEnvelope> & { log: StatLogEntry[] }

const timeout = 3000

/** The records are JSON texts already. */
const bodyOf = (records: string[]) => `${JSON.stringify(buildReportEnvelope()).slice(0, -1)},"log":[${records.join()}]}`

/** A failure must not become a record itself: there would be one more to send each time. */
const logError = (...args: unknown[]) => console.error(ignored, ...args)

async function isTaken(records: string[]): Promise<boolean> {
  try {
    const { data } = await uni.request({
      url: STATISTICS_URL,
      method: 'POST',
      header: { 'content-type': 'application/json' },
      data: bodyOf(records),
      timeout,
    })
    if ((data as { success?: boolean } | null)?.success === true)
      return true
    logError('[statReport] success.error=>', data)
  }
  catch (error) {
    const { errMsg } = error as { errMsg?: string }
    logError(errMsg ? '[statReport] fail.err.errMsg=>' : '[statReport] error=>', errMsg ?? error)
  }
  return false
}

/**
 * Sends everything that waits, the oldest first. Only records that the service says to have taken are forgotten.
 * Whether it took them when its answer got lost, nobody here can tell: they are sent again just as they were, and
 * the service knows them by that.
 */
export async function upload() {
  await loopWaitIOSPrivacy()
  for (let portion = oldest(); portion && await isTaken(portion.records); portion = oldest())
    settle(portion)
}
