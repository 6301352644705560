import type { ListedProduct } from '@/domain/product/product'
import { pricesOf } from '@/domain/product/productPrices'
import { isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'

/** What is known of a product before its page has heard from the service. */
export interface GoodsPreview {
  image: string
  title: string
  prices: (ReturnType<typeof pricesOf>[number] & { lead?: string })[]
  /** The page will have a strip above the title, of an auction or a promotion. */
  hasStrip?: boolean
}

let tapped: { id: string, product: ListedProduct } | undefined

/** Keeps what a card knows for the page that it opens; an address would be too long for it. */
export function handOverPreview(id: unknown, product: ListedProduct) {
  tapped = { id: String(id), product }
}

/** Yahoo's as its page has them: the bid before the price to buy at once, each after its name. */
function auctionPrices({ auctionsPrice, convertAuctionsPrice, price, convertPrice }: ListedProduct) {
  const named = (lead: string, prices: ListedProduct) => pricesOf(prices, $t).map(shown => ({ ...shown, lead }))
  return [
    ...Number(auctionsPrice) === Number(price) ? [] : named($t('yahooDaily.currentPrice'), { price: auctionsPrice, convertPrice: convertAuctionsPrice }),
    ...named($t('yahooDaily.price'), { price, convertPrice }),
  ]
}

/** What the card of this product has just handed over, else only the picture that the address names. */
export function takePreview(id?: string, image = ''): GoodsPreview {
  const product: ListedProduct = tapped && tapped.id === id ? tapped.product : {}
  tapped = undefined
  const isYahoo = ['YAHOO', 'YAHOO-AUCTIONS'].some(site => isSameSite(product.originSite, site))
  return {
    image: product.image || product.img || image,
    title: product.storeName || product.title || '',
    prices: isYahoo ? auctionPrices(product) : pricesOf(product, $t),
    hasStrip: isYahoo || Boolean(product.auction || product.activeStatus),
  }
}
