import type { Collectable } from './favourites'
import type { Goods, Wanted } from '@/domain/goods/goods'
import type { ProductSeller } from '@/domain/product/product'
import { getSellerId } from '@/domain/goods/seller'
import { sellerAvatar, sellerName } from '@/domain/goods/sellerCard'

/** ZOZOTOWN's goods are kept by the address that the page was opened with. */
export function collectableOf(goods: Goods, seller: ProductSeller, { id: askedId, site }: Wanted): Collectable {
  const { id, title, image, price, otPrice, convertPrice, rakuten, zozotown } = goods
  return {
    id,
    ...rakuten ? { isCollect: rakuten.isCollect } : { statusId: zozotown ? askedId : id },
    product: {
      collectProductId: zozotown ? encodeURIComponent(askedId) : id,
      originSite: site,
      storeName: title,
      category: goods.yahoo || goods.mercari?.auction ? 'auction' : 'product',
      image,
      price,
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
