import { twoDigits } from './text'

/** When the clock of this device shows "2026-01-31 20:00:00", in milliseconds. Slashes are what every phone reads as local time. */
export const localTime = (text: string) => new Date(text.includes('T') ? text : text.replaceAll('-', '/')).getTime()

/** Whether it is now between two such times. */
export const isNowWithin = ([start, end]: string[]) => localTime(start) <= Date.now() && Date.now() <= localTime(end)

/** "2024-3-5 09:07" on the clock of this device, or the date alone; empty for what is no time. */
export function formatDate(milliseconds: number, isDateOnly = false): string {
  const time = new Date(milliseconds)
  if (Number.isNaN(time.getTime()))
    return ''
  const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].join('-')
  const clock = [time.getHours(), time.getMinutes()].map(twoDigits).join(':')
  return isDateOnly ? date : `${date} ${clock}`
}

/** "2024-03-05 09:07:00" on the clock of this device. */
export const conversionTime = (milliseconds: number) =>
  new Date(milliseconds - new Date(milliseconds).getTimezoneOffset() * 60_000).toISOString().slice(0, 19).replace('T', ' ')

/** "2024-03-05". */
export const dateText = (milliseconds = Date.now()) => conversionTime(milliseconds).slice(0, 10)
