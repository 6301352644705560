import { safeSetStorageSync } from '@/config/storage'
import { sleep } from '@/utils/sleep'
import { statSession } from './session'

interface ReportOptions {
  projectKey?: string
  /** Where this build is given out. */
  channel?: string
  releaseNotes?: string
}

const reportInterval = 10_000
/** The first picture comes first. */
const firstPause = 3000

let isStarted = false

/** One upload at a time, for as long as the client runs. */
async function keepUploading() {
  await sleep(firstPause)
  while (true) {
    await import('./upload').then(({ upload }) => upload()).catch(() => {})
    await sleep(reportInterval)
  }
}

export const stat = {
  statSDKInit({ channel = 'default', ...options }: ReportOptions) {
    if (isStarted)
      return console.warn('[GlobalStat] Stat SDK has already been initialized.')
    isStarted = true
    statSession.init()
    stat.setReportOptions({ channel, ...options })
    keepUploading()
  },

  /** What is empty stays as it was. */
  setReportOptions({ projectKey, channel, releaseNotes }: ReportOptions) {
    if (projectKey)
      safeSetStorageSync('global_stat_project_key', projectKey)
    if (channel)
      safeSetStorageSync('global_stat_report_channel', channel)
    if (releaseNotes)
      safeSetStorageSync('global_stat_release_notes', releaseNotes)
  },
}
