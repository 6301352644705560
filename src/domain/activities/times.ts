import { conversionTime, localTime } from '@/utils/localTime'
import { twoDigits } from '@/utils/text'

/** A local time with dashes or dots in its date, in milliseconds. A missing one lies far in the past; an unreadable one fails every comparison. */
export const parseActivityTime = (text?: string | null) => text ? localTime(text.replace(/^(\d+)\.(\d+)\./, '$1-$2-')) : 0

export const isWithin = (now: number, start?: string, end?: string) => parseActivityTime(start) <= now && now <= parseActivityTime(end)

/** Year, month, day and clock, with their leading zeros; nothing for what is no time. */
function partsOf(text?: string): string[] | undefined {
  const time = parseActivityTime(text)
  return time ? conversionTime(time).split(/[- ]/) : undefined
}

const styles = {
  dots: ([year, month, day, clock]) => `${year}.${month}.${day} ${clock}`,
  words: ([year, month, day, clock]) => `${year}年${month}月${day}日 ${clock}`,
  date: ([year, month, day]) => `${year}.${month}.${day}`,
  day: ([, month, day]) => `${Number(month)}.${Number(day)}`,
  dayInWords: ([, month, day]) => `${Number(month)}月${Number(day)}日`,
} satisfies Record<string, (parts: string[]) => string>

export function formatActivityTime(text: string | undefined, style: keyof typeof styles): string {
  const parts = partsOf(text)
  return parts ? styles[style](parts) : ''
}

export interface Period { activityStartTime?: string, activityEndTime?: string }

/** From when to when a campaign runs; empty unless both are known. */
export function periodText({ activityStartTime, activityEndTime }: Period, style: keyof typeof styles, dash = '-'): string {
  const ends = [activityStartTime, activityEndTime].map(time => formatActivityTime(time, style))
  return ends.includes('') ? '' : ends.join(dash)
}

/** "01:02:05"; the hours go on beyond a day. */
export const clockText = (seconds: number) =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':')

export function spanText(milliseconds: number): string {
  const seconds = Math.floor(milliseconds / 1000)
  return `${Math.floor(seconds / 86_400)}天${Math.floor(seconds / 3600) % 24}小时${Math.floor(seconds / 60) % 60}分${seconds % 60}秒`
}
