import { twoDigits } from './text'

// Texts of the phone's own clock. What the service writes is read by `serviceTime.ts` alone.

/** "2024-3-5 09:07", or the date alone; empty for what is no time. */
export function formatDate(milliseconds: number, isDateOnly = false): string {
  const time = new Date(milliseconds)
  if (Number.isNaN(time.getTime()))
    return ''
  const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].join('-')
  const clock = [time.getHours(), time.getMinutes()].map(twoDigits).join(':')
  return isDateOnly ? date : `${date} ${clock}`
}

/** "2024-03-05 09:07:00". */
export const conversionTime = (milliseconds: number) =>
  new Date(milliseconds - new Date(milliseconds).getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace('T', ' ')

/** "2024-03-05". */
export const dateText = (milliseconds = Date.now()) => conversionTime(milliseconds).slice(0, 10)
