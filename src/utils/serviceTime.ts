const hour = 3_600_000

/** Reads a time such as "2026-01-31 20:00:00" by clocks that are so many hours ahead of UTC all year, never by the phone's. */
const ahead = (hours: number) => (text: string): number => {
  const [year, month, day, ...clock] = (text.match(/\d+/g) ?? []).map(Number)
  const [hour = 0, minute = 0, second = 0] = clock
  return Date.UTC(year, month - 1, day, hour - hours, minute, second)
}

/** The moment that the service means, in milliseconds; NaN for what is no time. All that it writes is China's, unless a text names its zone, but for … */
export const chinaTime = (text: string) => /T.*(?:Z|[+-]\d\d:\d\d)$/.test(text) ? Date.parse(text) : ahead(8)(text)

/** … the ends of auctions. */
export const japanTime = ahead(9)

/** What clocks in China show at a moment, in the UTC fields of a date. */
export const chinaClock = (time = Date.now()) => new Date(time + 8 * hour)

/** "2026-01-31", the day in China. */
export const chinaDay = (time?: number) => chinaClock(time).toISOString().slice(0, 10)

/** Whether it is now between two times that the staff set, as texts or in milliseconds; never when they can't be read. */
export function isCurrent(times: unknown, now = Date.now()): boolean {
  const [start, end] = Array.isArray(times) ? times.map(time => Number(time) || chinaTime(String(time))) : []
  return start <= now && now <= end
}
