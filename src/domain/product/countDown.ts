import { japanTime } from '@/utils/serviceTime'

const minute = 60_000
const hour = 60 * minute
const day = 24 * hour

/** The time until an auction ends, and the text of its unit; `endTime` is Japan's, such as "2026-01-31 20:00:00". */
export function getCountDownInfo(endTime: string, now = Date.now()) {
  const left = Math.max(0, japanTime(endTime) - now || 0)
  if (left >= day)
    return { value: Math.floor(left / day), text: 'mercariAuction.dayText' } as const
  if (left >= hour)
    return { value: Math.floor(left / hour), text: 'mercariAuction.hourText' } as const
  return { value: Math.max(1, Math.floor(left / minute)), text: 'mercariAuction.minuteText' } as const
}
