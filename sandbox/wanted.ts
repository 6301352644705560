import type { World } from './world'
import type { Offer } from './world/offer'
import { Refusal } from './envelope'

const refusals = {
  gone: () => new Refusal(500, '商品不存在或已下架'),
  blocked: () => new Refusal(500, '该商品可能含有敏感信息，暂时无法查看', null, 'PRODUCT_CANNOT_VIEW'),
  forbidden: () => new Refusal(500, 'hideContactBtn |该商品属于禁运品，无法代购'),
}

/** The offer that a call asks about; the call is refused when there is none to show. */
export function wantedOffer({ products }: World, site: string, id: string): Offer {
  const offer = products.findByCode(site, id)
  if (!offer || offer.refused)
    throw refusals[offer?.refused ?? 'gone']()
  return offer
}
