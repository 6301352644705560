import { digitsOf } from '@/utils/decimal'

export const pricecancelComma = (text: string) => text.replace(/,/g, '')

/** Whole yen, of a price that may come grouped, with decimals or with a unit. */
export const formatPriceToJPY = (price: number | string) => Number.parseInt(pricecancelComma(String(price)))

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

type Shown = number | string | null | undefined

/** An amount of the service as people read it: 1234.5 and "1234.50" are "1,234.5". What is no number stays, and nothing is "". */
export const formatNumberWithCommas = (amount: Shown): string =>
  amount && Number.isFinite(Number(amount)) ? groupThousands(Number(amount)) : String(amount ?? '')

/** The same with the decimals as they are written, and "0" for nothing. */
export const unitConverter = (amount: Shown): string => groupThousands(amount || 0)

/** `formatNumberWithCommas` for a number that stands in a sentence: "-" for what is none. */
export const figureText = (amount: Shown): string => Number.isNaN(Number.parseFloat(String(amount))) ? '-' : formatNumberWithCommas(amount)

/** Groups a typed amount anew: "12,34.5元" is "1,234.5". A number, and a text that begins with none, stay. */
export function priceFilter<Value extends Shown>(value: Value): Value | string {
  const amount = typeof value === 'string' ? Number.parseFloat(pricecancelComma(value)) : Number.NaN
  return Number.isNaN(amount) ? value : formatNumberWithCommas(amount)
}

/** The digits of what was typed, grouped; "" when they are no amount within the limits. */
export function priceInputFormat(text: string, min: number, max: number): string {
  const amount = Number.parseInt(text.replace(/\D/g, ''))
  return amount >= min && amount <= max ? groupThousands(amount) : ''
}
