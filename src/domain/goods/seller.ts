import type { ProductSeller } from '../product/product'
import type { Goods } from './goods'

/** What the seller's page and the list of followed sellers know a seller by. */
export function getSellerId({ site, isMercariShops }: Goods, { id, shopId, sellerHref }: ProductSeller): string {
  if (isMercariShops)
    return id || shopId || ''
  return (site === 'RAKUMA' ? sellerHref : site === 'RAKUTEN' ? shopId : id) ?? ''
}
