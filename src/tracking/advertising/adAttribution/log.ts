import { logReport } from '../../records'

/** Writes to the console and to the developer log. What tells the device belongs into neither. */
export const logAs = (source: string) => (message: string, data?: object) => {
  const line = `[${source}] ${message}${data ? ` ${JSON.stringify(data)}` : ''}`
  console.log(line)
  logReport(line)
}
