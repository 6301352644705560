import type { StatLogEntry } from '@/tracking/statistics/collector'
import type { StatReportBody } from '@/tracking/statistics/upload'

/** What clients told of their use. A record that comes again, because the answer to it got lost, counts once. */
export function createStatistics() {
  const known = new Set<string>()
  return {
    uploads: [] as StatReportBody[],
    log: [] as StatLogEntry[],
    take(upload: StatReportBody) {
      this.uploads.push(upload)
      for (const record of upload.log) {
        const mark = upload.system.k + JSON.stringify(record)
        if (!known.has(mark))
          this.log.push(record)
        known.add(mark)
      }
    },
  }
}
