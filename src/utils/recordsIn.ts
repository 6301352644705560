import { isRecord } from './isRecord'

/** The records of what should be a list of them; whatever else came is left out. */
export const recordsIn = <T>(list: unknown) => (Array.isArray(list) ? list.filter(isRecord) : []) as T[]
