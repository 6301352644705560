import type { ProductSeller } from '../product/product'
import type { Goods } from './goods'
import { sellerAvatar } from './sellerCard'

/** What the page on which users report a product or its seller needs of them, under the names of the service's records. */
export interface ReportedGoods {
  /** That of the product's page. */
  onlyid: string
  externalProductId: string
  externalProductUrl: string
  originSite: string
  storeName: string
  image: string
  content: string
  sellerOBJ: ProductSeller | ''
  sellerAvatar: string
}

export function reportedGoods(goods: Goods, seller: ProductSeller): ReportedGoods {
  const { id: onlyid, externalProductId, externalProductUrl, originSite, title: storeName, image, description: content } = goods
  const sellerOBJ = Object.keys(seller).length > 0 ? seller : ''
  return { onlyid, externalProductId, externalProductUrl, originSite, storeName, image, content, sellerOBJ, sellerAvatar: sellerAvatar(goods, seller) }
}
