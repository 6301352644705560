/*
 * Price, release and variant helpers that the record builders share.
 */
import type { Offer } from '../world/offer'
import type { ProductDetail, ProductSku } from '@/domain/product/product'
import { japanTime } from '../world/time'

/**
 * Undoes a cut, to the nearest ten yen: 800 at 20 is 800 / 0.8 = 1000.
 */
export const beforeCut = ({ price, cut }: Offer) => Math.round(price / (1 - cut / 100) / 10) * 10

export const isReserved = ({ release = 0 }: Offer) => release > Date.now()

/**
 * Without a release it gives the date of the epoch, so callers check first.
 */
export const releaseText = ({ release = 0 }: Offer) => japanTime(release).slice(0, 10)

/**
 * Changes are laid over a copy; missing variants give an empty record.
 */
export const mapSkus = (skus: ProductDetail['productValue'], change: (sku: ProductSku, place: number) => ProductSku) =>
  Object.fromEntries(Object.entries(skus ?? {}).map(([key, sku], place) => [key, { ...sku, ...change(sku, place) }]))
