/** A bid that the service places for the user on Yahoo or Mercari, and what became of it. Amounts are yen. */
export interface AuctionOrder {
  id: number
  auctionsNo: string
  /** The order that a won auction became. */
  orderNo?: string
  /** "YAHOO-AUCTIONS" or "MERCARI", in any case. */
  originSite: string
  biddingStatus: number
  /** What is due now has been paid: the deposit, or the rest of a won auction. */
  paid: boolean
  /** 0 none, 1 pending, 2 done, 3 in progress. */
  refundStatus: number
  applyCancelOrder?: boolean

  externalProductId: string
  auctionsName: string
  auctionsImage: string
  auctionsMark?: string
  conditionId?: number

  createTime: string
  /** When the payment of a won auction is due. */
  payTerms?: string
  /** In seconds since 1970. */
  auctionsEndTime?: number
  isFirstBid?: boolean

  userPrice: number
  currentPrice: number
  /** Yuan. */
  convertPrice?: number
  /** Yuan of one yen. */
  rate?: number
  minimumNextBid?: number
  /** At which the auction was won. */
  bidPrice?: number
  winningPrice?: number
  refundPrice?: number
  /** Due now. */
  payPrice: number
  consumptionTaxPrice?: number
  /** 0 bids at once, else at the end of the auction. */
  biddingMethod: number
  payPostage?: number
  shippingPayer?: string
  freight?: number
}
