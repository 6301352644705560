import { isRecord } from './isRecord'

/** Whether a value holds nothing; numbers and booleans always hold something. */
export function isEmpty(value: unknown): boolean {
  if (Array.isArray(value) || isRecord(value))
    return Object.keys(value).length === 0
  return value === '' || value === null || value === undefined
}
