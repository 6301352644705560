/** When the clock of this device shows "2026-01-31 20:00:00", in milliseconds. */
export const localTime = (text: string) => new Date(text.trim().replace(' ', 'T')).getTime()

/** Whether it is now between two such times. */
export const isNowWithin = ([start, end]: string[]) => localTime(start) <= Date.now() && Date.now() <= localTime(end)
