import { chinaTime } from '@/utils/serviceTime'
import { twoDigits } from '@/utils/text'

/** In milliseconds. A missing time lies far in the past; an unreadable one fails every comparison. */
export const parseActivityTime = (text?: string | null) => text ? chinaTime(text) : 0

export const isWithin = (now: number, start?: string, end?: string) => parseActivityTime(start) <= now && now <= parseActivityTime(end)

const styles = {
  dots: ([year, month, day, clock]) => `${year}.${month}.${day} ${clock}`,
  words: ([year, month, day, clock]) => `${year}年${month}月${day}日 ${clock}`,
  date: ([year, month, day]) => `${year}.${month}.${day}`,
  day: ([, month, day]) => `${Number(month)}.${Number(day)}`,
  dayInWords: ([, month, day]) => `${Number(month)}月${Number(day)}日`,
} satisfies Record<string, (parts: string[]) => string>

/** As it was written, whatever the phone's zone; empty for what is no time. */
export function formatActivityTime(text: string | undefined, style: keyof typeof styles): string {
  const parts = text?.match(/^(\d+)[-./](\d+)[-./](\d+) ?(.*)/)?.slice(1)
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
