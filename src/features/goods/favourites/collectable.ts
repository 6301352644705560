/*
 * Turns a product, its chosen SKU and its seller into the record that the favourites work with.
 * The ids are worked out first, since the product's entry and the look-up of its status both rest
 * on the favourite id; the rest is copied from the product or derived from the seller.
 */
import type { Collectable } from './favourites'
import type { Goods, Wanted } from '@/domain/goods/goods'
import type { SelectedSku } from '@/domain/goods/selection'
import type { ProductSeller } from '@/domain/product/product'
import { goodsIds } from '@/domain/goods/ids'
import { ownPrice } from '@/domain/goods/prices'
import { getSellerId } from '@/domain/goods/seller'
import { sellerAvatar, sellerName } from '@/domain/goods/sellerCard'

export function collectableOf(goods: Goods, sku: SelectedSku, seller: ProductSeller, { id: askedId, site }: Wanted): Collectable {
  const { id, title, image, price, otPrice, convertPrice, rakuten, zozotown, template } = goods
  const { favourite } = goodsIds(goods, sku, askedId)
  // With `rakuten` there is no `statusId`, so no status is queried by it. For `zozotown` the entry
  // is added and removed by the encoded favourite id, while the status look-up is handed the plain
  // one.
  return {
    id,
    ...rakuten ? { isCollect: rakuten.isCollect } : { statusId: favourite },
    product: {
      collectProductId: zozotown ? encodeURIComponent(favourite) : favourite,
      originSite: site,
      storeName: title,
      category: goods.yahoo || goods.mercari?.auction ? 'auction' : 'product',
      image,
      price: template ? ownPrice(goods, sku) : price,
      otPrice,
      convertPrice,
    },
    seller: {
      sellerId: getSellerId(goods, seller),
      sellerName: sellerName(seller),
      photoUrl: sellerAvatar(goods, seller),
      status: seller.registerSmsConfirmation === 'yes' ? 1 : 0,
    },
  }
}
