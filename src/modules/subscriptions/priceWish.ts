import type { ProductWish } from '@/api/subscriptions'
import type { MercariAuction } from '@/domain/product/product'
import type { TextKey } from '@/locale'

/** A product whose price the user may have watched. */
export interface WatchedProduct extends Omit<ProductWish, 'subscribePrice'> {
  /** Of an auction of Mercari. */
  auction?: MercariAuction
  /** Absent where it isn't known. */
  stock?: number
}

/** Whole yen, of at most seven digits. */
export const priceDigits = (typed: string) => typed.replace(/\D/g, '').replace(/^0+/, '').slice(0, 7)

/** Why the user can't wait for this price. */
export function refusalOf({ auction, stock, lastPrice }: Pick<WatchedProduct, 'auction' | 'stock' | 'lastPrice'>, price: string): TextKey | undefined {
  if (auction && auction.status !== 'SCHEDULED')
    return 'mercariAuction.priceReductionTip'
  if (!price)
    return 'subscribe.enterPrice'
  if (stock !== undefined && stock <= 0)
    return 'subscribe.sellOutTips'
  return Number(price) >= lastPrice ? 'subscribe.priceErrorTips' : undefined
}
