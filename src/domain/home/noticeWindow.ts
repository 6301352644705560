import { parseJson } from '@/utils/json'
import { isCurrent } from '@/utils/serviceTime'

/** The picture that the staff have pop up. Its lists and records may come as JSON text. */
export interface NoticeDialogConfig {
  checked?: boolean
  id?: number | string
  name?: string
  title?: string
  minVersion?: number | string
  setUp?: unknown
  showTime?: unknown
  src?: string
  /** Tells one campaign from the next. */
  tokenStr?: string
  url?: string
}

interface SetUp {
  /** 1 for users who are logged in only. */
  loginStatus?: number | string
  /** Type 0 shows it once for a campaign, type 1 every so many days. */
  popUpNumber?: { type?: number | string, day?: number | string }
}

export interface Viewer {
  appVersion: number
  isLogin: boolean
  /** The campaign that was closed last, and when. */
  seen?: { token: string, lastShowTime: string }
  now: number
}

const day = 86_400_000

export function isNoticeDue(notice: NoticeDialogConfig, { appVersion, isLogin, seen, now }: Viewer): boolean {
  const { loginStatus, popUpNumber } = new Object(parseJson(notice.setUp)) as SetUp
  const isRunning = notice.checked && isCurrent(parseJson(notice.showTime), now)
  if (!isRunning || Number(notice.minVersion) > appVersion || (Number(loginStatus) === 1 && !isLogin))
    return false
  const closedAt = seen && seen.token === (notice.tokenStr ?? '') ? Date.parse(seen.lastShowTime) : undefined
  if (String(popUpNumber?.type) === '1')
    return closedAt === undefined || closedAt + Number(popUpNumber?.day) * day <= now
  return String(popUpNumber?.type) === '0' && closedAt === undefined
}
