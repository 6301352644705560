import type { Page } from '@playwright/test'
import type { Service } from '../sandbox/service'
import type { SiteKey } from '../sandbox/world/markets'
import type { Offer } from '../sandbox/world/offer'
import { detailsPage, templatePage } from '@/domain/links/goodsPage'
import { isSoldOut } from '../sandbox/world/products'

const templateSites: SiteKey[] = ['AMAZON', 'HARDOFF', 'lashinbang']

/** For `page.goto`: the page of an offer, as a link from outside opens it. */
export function goodsAddress({ site, id, number }: Offer, more: Record<string, string> = {}): string {
  const query = Object.entries({ id: site === 'SELFSTORE' ? number : id, siteValue: site, ...more })
  return `/#${templateSites.includes(site) ? templatePage : detailsPage}?${query.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')}`
}

function isOrdinary(offer: Offer): boolean {
  const { site, price, pictures, auction, cut, release, announced, video, refused, purchase, ownCallOnly } = offer
  const odd = cut || release || announced || video || refused || purchase || ownCallOnly || (auction && site !== 'YAHOO-AUCTIONS')
  return !odd && price > 0 && pictures.length > 0 && !isSoldOut(offer)
}

/** The first offer of a site that is simply on sale, or the first that fulfils the wish. Change it, and the service shows it. */
export function offerOf(service: Service, site: SiteKey, wish: (offer: Offer) => unknown = isOrdinary): Offer {
  const offer = service.world.products.search({ site }).find(wish)
  if (!offer)
    throw new Error(`${site} has no such offer: ${wish}`)
  return offer
}

/** Holds back what a product's site tells now, so that the page shows the service's copy until the function is called. */
export async function holdRefresh(page: Page) {
  let release = () => {}
  const held = new Promise<void>(done => release = done)
  await page.route(/enableCache=false/, route => held.then(() => route.continue()))
  return release
}

/** The marketplace becomes dearer right after the client has asked what a pre-order costs, so only the order tells. */
export function raisePriceBeforeOrder(service: Service, offer: Offer, by: number) {
  const change = (answer: object) => {
    offer.price += by
    return answer
  }
  service.faults.add({ path: 'order/computed/price', change, times: 1 })
}
