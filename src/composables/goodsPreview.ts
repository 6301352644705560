import type { ListedProduct } from '@/domain/product'
import { pricesOf } from '@/domain/productPrices'
import { $t } from '@/locale'

/** What is known of a product before its page has heard from the service. */
export interface GoodsPreview {
  image: string
  title: string
  prices: ReturnType<typeof pricesOf>
}

let tapped: { id: string, product: ListedProduct } | undefined

/** Keeps what a card knows for the page that it opens; an address would be too long for it. */
export function handOverPreview(id: unknown, product: ListedProduct) {
  tapped = { id: String(id), product }
}

/** What the card of this product has just handed over, else only the picture that the address names. */
export function takePreview(id?: string, image = ''): GoodsPreview {
  const product = tapped && tapped.id === id ? tapped.product : {}
  tapped = undefined
  return { image: product.image || product.img || image, title: product.storeName || product.title || '', prices: pricesOf(product, $t) }
}
