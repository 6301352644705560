import type { Offer, Variant } from '../offer'
import type { Products } from '../products'
import type { ProductReview } from '@/api/products'
import type { CartRequest, PhotoChoice, PreOrderLine } from '@/domain/cart/purchase'
import { Refusal } from '../../envelope'

/** So many of one thing, in a cart, a pre-order or an order. */
export interface Line {
  /** Absent for what the purchasing agent buys by its link. */
  readonly source?: { offer: Offer, variant: Variant }
  readonly title: string
  readonly image: string
  readonly url: string
  /** The chosen values, joined by commas. */
  readonly sku: string
  /** Of one piece, in yen, when the line was made. */
  price: number
  count: number
  photo: PhotoChoice
  /** The line of the cart that leaves it when this one is ordered. */
  cartId?: number
  /** The same for the help-buy list. */
  listId?: number | string
  remark?: string
  /** A bid that is placed only in the auction's last ten minutes. */
  isDelayedBid?: boolean
  /** Why the purchasing agent's staff refused it, and the amounts that they found. */
  audit?: { message: string, price?: number, postage?: number }
  /** What its buyer thinks of it. */
  review?: Review
  /** The seller is asked first, so it may be what can't be bought at once. */
  byMessage?: boolean
}

export type Review = ProductReview & { stars: number }

export type OfferLine = Line & Required<Pick<Line, 'source'>>

export const isOffered = (line: Line): line is OfferLine => line.source !== undefined

export const currentPrice = ({ source: { offer, variant } }: Pick<OfferLine, 'source'>) => offer.price + variant.extra

const firstInStock = ({ variants }: Offer) => variants.find(({ stock }) => stock > 0) ?? variants[0]

export function lineOf(offer: Offer, { variant = firstInStock(offer), count = 1, photo = {} as PhotoChoice } = {}): OfferLine {
  const source = { offer, variant }
  const { title, url, pictures: [image = ''] } = offer
  return { source, title, image, url, sku: variant.values.join(), price: currentPrice({ source }), count, photo }
}

/** The line that a call to the cart or for a pre-order means. Every site names product and variant in fields of its own. */
export function requestedLine(products: Products, site: string, request: PreOrderLine & Partial<Pick<CartRequest, 'cartNum' | 'productAttrUnique'>> & { number?: number }): OfferLine {
  const { externalProductId, externalProductUrl, href, productId, photoSamplesServiceType, isUnpack, mark } = request
  const offer = [externalProductId, externalProductUrl, href, productId].map(id => products.find(site, String(id))).find(Boolean)
  if (!offer)
    throw new Refusal(500, '商品不存在或已下架')
  const names = [request.gdid, request.variant?.variantId, request.barCode, request.productAttrUnique, request.suk, externalProductId]
  // The self-operated store numbers the variants of a product.
  const numbered = offer.variants[Number(request.attrValueId ?? request.productAttrUnique) - offer.number * 100]
  const variant = numbered ?? names.map(name => offer.variants.find(({ code, values }) => name === code || name === values.join())).find(Boolean)
  const count = Number(request.productNum ?? request.cartNum ?? request.number ?? 1)
  return lineOf(offer, { variant, count, photo: { photoSamplesServiceType, isUnpack, mark } })
}

/** Why it can't be bought now; nothing when it can. */
export function obstacleOf({ source, count, byMessage }: Line): string | undefined {
  if (!Number.isInteger(count) || count < 1)
    return '购买数量不正确'
  if (!source)
    return undefined
  if (source.offer.refused)
    return '商品不存在或已下架'
  if (source.offer.purchase && !(byMessage && source.offer.purchase === 'manual'))
    return '该商品暂不支持购买'
  if (source.variant.stock < count)
    return source.variant.stock > 0 ? '库存不足' : '商品已售罄'
}

export function refuseUnlessBuyable(lines: Line[]) {
  const obstacle = lines.length > 0 ? lines.map(obstacleOf).find(Boolean) : '请选择商品'
  if (obstacle)
    throw new Refusal(500, obstacle)
}
