import { Mul } from '@/utils/decimal'
import { priceExchangeRateFunc } from '../money/price'

/** What a user offers at an auction, in yen. */
export interface Bid {
  amount: number
  /** It is placed only in the last ten minutes. */
  isDelayed?: boolean
}

/** How an auction of Yahoo stands. */
export interface BidTerms {
  currentPrice: number
  hasBids: boolean
  /** 0 when it can't be ended by buying. */
  buyOutPrice: number
  /** A store adds the consumption tax. */
  isShop: boolean
}

const steps = [[1, 999, 10], [1000, 4999, 100], [5000, 9999, 250], [10_000, 49_999, 500], [50_000, Infinity, 1000]]

/** What a bid on Yahoo must add to this price. */
export const calculatePriceUnit = (price: number) => steps.find(([from, to]) => price >= from && price <= to)?.[2] ?? 0

/** The first bid may equal the price. */
export const minimumBid = ({ currentPrice, hasBids }: BidTerms) => hasBids ? currentPrice + calculatePriceUnit(currentPrice) : currentPrice

export const consumptionTaxOn = (price: number, isShop?: boolean) => isShop ? Math.floor(Mul(price, 0.1)) : 0

/** The key of why a bid on Yahoo can't be sent. */
export function bidProblem(amount: number, terms: BidTerms) {
  if (!amount)
    return 'yahooDaily.bidempty'
  if (amount < minimumBid(terms))
    return 'yahooDaily.bidTooLowSubmissionFailed'
  return terms.buyOutPrice && amount > terms.buyOutPrice ? 'yahooDaily.SubmitTheFixedPriceDirectly' : undefined
}

/** The whole yen of what was typed or pasted. A fraction is cut off, or "1500.5" would bid ten times as much. */
export const typedBid = (text: string, maxLength = 9) => text.split('.')[0].replace(/\D/g, '').replace(/^0+/, '').slice(0, maxLength)

export const bidInYuan = (amount: number, rate: number, roundsUp: boolean) =>
  roundsUp ? priceExchangeRateFunc(amount, rate, 0) : Math.round(Mul(Mul(amount, rate), 100)) / 100
