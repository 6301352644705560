/**
 * Tells records by their built-in tag, so null, lists and dates fail.
 */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  Object.prototype.toString.call(value) === '[object Object]'
