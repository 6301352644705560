import type { PhotoServiceDetail, PhotoServiceRecord } from './photoService'
import { chinaTime } from '@/utils/serviceTime'

/** The service decides every change; the client learns of it by asking again. */
export const PhotoStatus = {
  waiting: 1,
  uploaded: 2,
  confirmed: 3,
  inAfterSales: 4,
  salesReview: 5,
  withSeller: 6,
  withOfficials: 7,
  withSiteOffice: 8,
  salesRejected: 9,
  salesDone: 10,
  retakeReview: 11,
  upgradeNeeded: 12,
  retakeRejected: 13,
  refunded: 14,
  cancelled: 15,
  unpaid: 16,
  delayed: 17,
} as const

/** The `refundStatus` of a service whose fee went back. That of orders counts otherwise. */
export const photosRefunded = 3
/** The `logo` of a record that stands for no service. */
export const withoutPhotos = 2

export type WindowStarts = Pick<PhotoServiceRecord, 'uploadTime' | 'rejectTime' | 'saleRejectTime' | 'rephotoRejectTime'>

/** The statuses in which the user has a time to act, after which the service acts alone. */
const windows: Partial<Record<number, { start: keyof WindowStarts, hours: number }>> = {
  [PhotoStatus.uploaded]: { start: 'uploadTime', hours: 12 },
  [PhotoStatus.salesRejected]: { start: 'saleRejectTime', hours: 24 },
  [PhotoStatus.upgradeNeeded]: { start: 'rejectTime', hours: 12 },
  [PhotoStatus.retakeRejected]: { start: 'rephotoRejectTime', hours: 24 },
}

export const windowHours = (status: number, isEnUser = false) => windows[status] && (isEnUser ? 24 : windows[status].hours)

export interface Countdown {
  isRunning: boolean
  /** Whole minutes; absent when the start isn't known, in which case the status is taken at its word. */
  minutesLeft?: number
}

/** How the window of a status stands. One that has no window doesn't run. */
export function countdownOf(status: number, starts: WindowStarts, now: number, isEnUser = false): Countdown {
  const start = windows[status]?.start
  const hours = windowHours(status, isEnUser)
  if (!start || !hours)
    return { isRunning: false }
  const left = chinaTime(starts[start] ?? '') + hours * 3_600_000 - now
  if (Number.isNaN(left))
    return { isRunning: true }
  return left > 0 ? { isRunning: true, minutesLeft: Math.floor(left / 60_000) } : { isRunning: false }
}

export type PhotoButton = 'contact' | 'complain' | 'retake' | 'confirm' | 'withdraw' | 'refund' | 'cancel' | 'upgrade'

/** What the user may do with a service, from left to right. */
export function photoButtons({ detailStatus, photoSamplesInfo }: PhotoServiceDetail, { isRunning }: Countdown): PhotoButton[] {
  const canRetake = (photoSamplesInfo.uploadCount ?? 0) < 2
  switch (detailStatus) {
    case PhotoStatus.waiting: return ['refund']
    case PhotoStatus.uploaded: return isRunning ? ['complain', ...canRetake ? ['retake' as const] : [], 'confirm'] : []
    case PhotoStatus.salesReview:
    case PhotoStatus.retakeReview: return ['withdraw']
    case PhotoStatus.salesRejected: return isRunning ? ['contact', 'confirm'] : ['contact']
    case PhotoStatus.upgradeNeeded: return isRunning ? ['cancel', 'upgrade'] : []
    case PhotoStatus.retakeRejected: return isRunning ? ['contact', 'complain', 'confirm'] : ['contact']
    default: return []
  }
}
