import type { StatLogEntry } from './collector'
import { STATISTICS_URL } from '@/config/hosts'
import { ignored } from '../records/console'
import { buildReportEnvelope } from './envelope'
import { settle, waiting } from './journal'

/** An upload as the statistics service takes it. */
export type StatReportBody = ReturnType<typeof buildReportEnvelope> & { log: StatLogEntry[] }

const timeout = 3000

/** The records are JSON texts already. */
const bodyOf = (records: string[]) => `${JSON.stringify(buildReportEnvelope()).slice(0, -1)},"log":[${records.join()}]}`

/** A failure must not become a record itself: there would be one more to send each time. */
const complain = (...words: unknown[]) => console.error(ignored, ...words)

/**
 * Sends everything that waits. Only records that the service says to have taken are forgotten. Whether it took them
 * when its answer got lost, nobody here can tell; they are sent again just as they were, and the service knows them by it.
 */
export async function upload() {
  const records = waiting()
  if (records.length === 0)
    return
  try {
    const { data } = await uni.request({
      url: STATISTICS_URL,
      method: 'POST',
      header: { 'content-type': 'application/json' },
      data: bodyOf(records),
      timeout,
    })
    if ((data as { success?: boolean } | null)?.success === true)
      settle(records)
    else
      complain('[statReport] success.error=>', data)
  }
  catch (error) {
    const { errMsg } = error as { errMsg?: string }
    complain(errMsg ? '[statReport] fail.err.errMsg=>' : '[statReport] error=>', errMsg ?? error)
  }
}
