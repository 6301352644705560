import type { SiteKey } from './markets'
import type { Offer } from './offer'
import { clipUrl, pictureUrl } from '../pictures/address'
import { day } from './time'
import { withSpecifications } from './wording'

interface Rarity {
  /** Everywhere when absent. */
  sites?: readonly SiteKey[]
  places: readonly number[]
  change: (offer: Offer) => Partial<Offer>
}

const morePictures = ({ kind, number, pictures }: Offer) =>
  [...pictures, ...Array.from({ length: 9 }, (_, place) => pictureUrl(kind, number * 100 + place))]

/** What only a product's own page shows. What stands in a buyer's way comes late in the lists. */
const rarities: readonly Rarity[] = [
  { sites: ['mercari'], places: [8], change: () => ({ video: clipUrl }) },
  { sites: ['RAKUTEN', 'ZOZOTOWN'], places: [1, 9, 17], change: offer => ({ pictures: morePictures(offer) }) },
  { sites: ['RAKUTEN', 'SELFSTORE', 'ANIMATE'], places: [1, 2, 9], change: offer => ({ description: withSpecifications(offer) }) },
  { places: [37], change: () => ({ ownCallOnly: true }) },
  { sites: ['SELFSTORE'], places: [38], change: () => ({ announced: { cut: 20, start: 2 * day } }) },
  { places: [39], change: () => ({ purchase: 'never' }) },
  { places: [42], change: () => ({ purchase: 'manual' }) },
  { sites: ['mercari', 'PAYPAY', 'AMAZON'], places: [44], change: () => ({ refused: 'forbidden' }) },
  { sites: ['mercari', 'RAKUMA', 'RAKUTEN', 'AMAZON'], places: [45], change: () => ({ refused: 'blocked' }) },
  { places: [47], change: () => ({ refused: 'gone' }) },
]

/** The offer with what is rare about its place in the market's list. */
export const withRarities = (offer: Offer, place: number): Offer => rarities
  .filter(({ sites, places }) => places.includes(place) && (!sites || sites.includes(offer.site)))
  .reduce((changed, { change }) => ({ ...changed, ...change(changed) }), offer)
