/*
 * Finds an offer that can be bought without interruptions and gets through the sheet for photo
 * services. Offers are picked from the service's own world, not made up, and changed in place
 * there. Whoever asks can narrow the choice with a further condition.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { SiteKey } from '../../sandbox/world/markets'
import type { Offer } from '../../sandbox/world/offer'
import { offerOf } from '../goods'

export { button } from '../controls'

export const picker = (page: Page) => page.getByRole('dialog', { name: '规格' })
export const demoUser = (service: Service) => service.world.users.list[0]

/** Simply on sale with five of each variant, in several variants where the site has such, and with nothing to ask or to warn of. */
export function plainOffer(service: Service, site: SiteKey, wish: (offer: Offer) => unknown = () => true): Offer {
  const isPlain = ({ number, price, pictures, cut, release, announced, refused, purchase, auction, kind }: Offer) =>
    price > 0 && pictures.length > 0 && number % 4 > 1 && number % 7 !== 0 && !['perfume', 'headphones', 'snack'].includes(kind)
    && !(cut || release || announced || refused || purchase) && (!auction || site === 'YAHOO-AUCTIONS')
  const offers = service.world.products.search({ site }).filter(offer => isPlain(offer) && wish(offer))
  // Without an offer in several variants the first match has to do; the condition passed to
  // `offerOf` holds for that very object alone.
  const offer = offers.find(({ variants }) => variants.length > 1) ?? offerOf(service, site, one => one === offers[0])
  // This writes to the shared offer, so a test that wants another stock must set it after this
  // call.
  offer.variants.forEach(variant => variant.stock = 5)
  return offer
}

export async function chooseBasicPhotos(page: Page) {
  const sheet = page.getByRole('dialog', { name: '选择服务' })
  await sheet.getByText('基础版').first().tap()
  await sheet.getByRole('button', { name: /200日元/ }).tap()
}
