import type { SiteCode } from '../sites/site'

/** A value for each specification; null where the user has cleared it. */
export type Choice = readonly (string | null)[]

/** The values of a SKU's key. Rakuten can't have a full stop in a key. */
export const splitSkuSegments = (key: string, site: SiteCode) =>
  (site === 'RAKUTEN' ? key.replaceAll('____', '.') : key).split(/[,，]/).map(segment => segment.trim())

/** Whether a key with these segments is one that the choice means. A key may say more than was chosen. */
export function matchSkuBySelectedArr(choice: Choice, segments: string[], site: SiteCode): boolean {
  // Values are cut at plain commas only, so one of them may still be several segments.
  const wanted = choice.flatMap(value => value === null ? [null] : splitSkuSegments(value, site))
  const isAt = (placeOf: (index: number) => number) => wanted.every((value, index) => value === null || value === segments[placeOf(index)])
  const spare = segments.length - wanted.length
  if (spare < 0)
    return false
  if (isAt(index => index))
    return true
  // Rakuma puts the name before each value, or categories before all of them.
  return site === 'RAKUMA' && ((spare === wanted.length && isAt(index => 2 * index + 1)) || isAt(index => index + spare))
}
