export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour

const inZone = (hours: number, time: number) => new Date(time + hours * hour).toISOString().slice(0, 19).replace('T', ' ')

/** "2026-01-31 20:00:00", as clocks in Japan show it. */
export const japanTime = (time: number) => inZone(9, time)
export const chinaTime = (time: number) => inZone(8, time)

/** "2026-01-31", the day in China. */
export const dayOf = (time: number) => chinaTime(time).slice(0, 10)
