import type { SiteKey } from '../world/markets'
import type { Offer } from '../world/offer'

/** The numbers that sites give to the six grades, best first; shops that sell only new goods have none. */
const numbers: Partial<Record<SiteKey, readonly number[]>> = {
  'mercari': [1, 2, 3, 4, 5, 6],
  'YAHOO-AUCTIONS': [1, 3, 4, 4, 6, 7],
  'RAKUMA': [1, 2, 3, 4, 5, 6],
  'PAYPAY': [1, 2, 3, 4, 5, 5],
  'BUNJANG': [1, 2, 3, 4, 5, 6],
  'HARDOFF': [1, 2, 3, 4, 5, 7],
  'lashinbang': [1, 2, 2, 3, 3, 3],
  'MAGI': [1, 2, 2, 2, 2, 2],
}

/** It is listed as new only while new ones are all that is left. */
export const isUsedAtSuruga = ([used, fresh]: Offer['variants']) => Boolean(used.stock || !fresh.stock)

export function conditionOf({ site, grade, release = 0, variants }: Offer, now = Date.now()): number | undefined {
  // Suruga-ya only tells used from new and announced.
  if (site === 'SURUGA')
    return release > now ? 3 : isUsedAtSuruga(variants) ? 2 : 1
  return numbers[site]?.[grade - 1]
}
