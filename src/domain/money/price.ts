import { digitsOf } from '@/utils/decimal'

/** Whole yen, of a price that may come with decimals or a unit. */
export const formatPriceToJPY = (price: number | string) => Number.parseInt(String(price))

/** An amount as people read it: "1,234,567.8". */
export const groupThousands = (amount: number | string) =>
  String(amount).replace(/\d+/, whole => whole.replace(/\B(?=(\d{3})+$)/g, ','))

/** An amount in another currency, rounded up to so many decimals: nobody is told less than he pays. 0 when there is no amount or rate. */
export function priceExchangeRateFunc(amount?: number | string | null, rate?: number | string | null, decimals = 2): number {
  const [price, factor] = [digitsOf(amount ?? ''), digitsOf(rate ?? '')]
  const product = price.digits * factor.digits
  if (Number.isNaN(product) || factor.digits < 0)
    return 0
  const unit = 10 ** ([0, 1, 2].includes(decimals) ? decimals : 2)
  // Dividing once, and whole numbers by one another, is exact where it matters: at the next whole number.
  return Math.ceil(product * unit / 10 ** (price.decimals + factor.decimals)) / unit
}
