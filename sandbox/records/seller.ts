/*
 * Describes an offer's seller in the fields that its site uses. A table holds one function per
 * site that turns the ratings and the number of goods into that site's counters, and the common
 * fields are put in front of them. A site missing from the table yields no seller at all.
 */
import type { SiteKey } from '../world/markets'
import type { Offer } from '../world/offer'
import type { Seller } from '../world/sellers'
import type { ProductSeller } from '@/domain/product/product'

/** Each site counts other things about its sellers. */
const counters: Partial<Record<SiteKey, (seller: Seller, goods: number) => ProductSeller>> = {
  'mercari': ({ good, normal, bad, verified }, numSellItems) =>
    ({ ratings: { good, normal, bad }, numSellItems, registerSmsConfirmation: verified ? 'yes' : 'no' }),
  'YAHOO-AUCTIONS': ({ good, bad }) => ({ sellerRatingCount: good, starRatingScore: Math.round(1000 * good / (good + bad)) / 10 }),
  'RAKUMA': ({ id, good, normal, bad }, numSellItems) => ({ sellerHref: `https://rakuma.example/shop/${id}`, ratings: { good, normal, bad }, numSellItems }),
  'PAYPAY': ({ good, normal, bad }) => ({ rating: { total: good + normal + bad } }),
  'RAKUTEN': ({ id, name, good, picture }, shopItemNum) => ({ shopId: id, shopName: name, shopLogo: picture, shopItemNum, numReviews: good }),
  'BUNJANG': ({ good, normal, bad, picture }, numSellItems) =>
    ({ image: { url: picture }, numSellItems, numRatings: good + normal + bad, ratingsGood: good, ratingsBad: bad }),
  'MAGI': ({ good, bad }) => ({ ratingsGood: good, ratingsBad: bad }),
  'HARDOFF': ({ good }) => ({ ratingsGood: good }),
  'AMAZON': ({ good, bad }, productCount) => ({ ratingCount: good + bad, productCount, numSellItems: productCount, avgRating: 4.3 }),
}

/** Shops that are the site itself have no seller. */
export function sellerOf({ site, seller, byShop }: Offer, goods: number): ProductSeller | undefined {
  const { id, name, about, picture, good, normal, bad } = seller
  // The common score runs to 5, with a normal rating worth half a good one: 90 good, 4 normal and
  // 6 bad give 50 * 92 / 100 = 46, thus 4.6. The site's counters come last so that they can
  // replace it, as YAHOO-AUCTIONS does with a percentage: the same seller gets 90 of 96, thus
  // 93.8.
  return counters[site] && {
    id,
    name,
    introduction: about,
    [site === 'mercari' && byShop ? 'photoUrl' : 'photoThumbnailUrl']: picture,
    starRatingScore: Math.round(50 * (good + normal / 2) / (good + normal + bad)) / 10,
    ...counters[site](seller, goods),
  }
}
