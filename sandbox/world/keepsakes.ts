import type { Products } from './products'
import type { User } from './users'

const counts = { 'mercari': 15, 'YAHOO-AUCTIONS': 3, 'SURUGA': 2 }

/** What the demo account has collected and whom it follows. They come from the end of each site's goods; those in front are left to be collected. */
export function addDemoCollections(products: Products, user: User) {
  const offers = Object.entries(counts).flatMap(([site, count]) => products.offers.filter(offer => offer.site === site).slice(-count))
  const priceChanges = [500, 0, 0, -200]
  user.collected = offers.map((offer, place) => ({ id: offer.number, offer, price: offer.price && offer.price + priceChanges[place % 4] }))
  user.followed = [...new Set(offers.filter(({ site }) => site === 'mercari').map(({ seller }) => seller))].slice(0, 3)
}
