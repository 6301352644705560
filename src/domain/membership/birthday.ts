import { twoDigits } from '@/utils/text'

export const FIRST_YEAR = 1900

/** With the month counted from 1. */
export type CalendarDay = [year: number, month: number, day: number]

export const calendarDay = (date: Date): CalendarDay => [date.getFullYear(), date.getMonth() + 1, date.getDate()]
export const daysInMonth = (year: number, month: number) => new Date(year, month, 0).getDate()
export const dayText = (day: CalendarDay) => day.map(twoDigits).join('-')

/** The day that three wheels show; a day beyond its month is that month's last. */
export function dayOnWheels([yearIndex, monthIndex, dayIndex]: number[]): CalendarDay {
  const year = FIRST_YEAR + yearIndex
  return [year, monthIndex + 1, Math.min(dayIndex + 1, daysInMonth(year, monthIndex + 1))]
}

export const wheelsAt = ([year, month, day]: CalendarDay) => [year - FIRST_YEAR, month - 1, day - 1]

/** 0 on the day itself. Who was born on 29 February waits for a leap year. */
export function daysUntilBirthday(birthday: string, now: Date): number {
  const [, month, day] = birthday.split('-').map(Number)
  const today = Date.UTC(now.getFullYear(), now.getMonth(), now.getDate())
  const comingYears = Array.from({ length: 9 }, (_, ahead) => now.getFullYear() + ahead)
  const next = comingYears
    .filter(year => day <= daysInMonth(year, month))
    .map(year => Date.UTC(year, month - 1, day))
    .find(time => time >= today)
  return ((next ?? today) - today) / 86_400_000
}
