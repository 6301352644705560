import type { PreOrderLine, PreOrderRequest } from '../cart/purchase'
import type { AuctionOrder } from '../orders/auctionOrder'
import { calculatePriceUnit } from '../goods/bids'

export const isNumeral = (text: string) => /^\d+(?:\.\d+)?$/.test(text)

export const lowestPriceUnit = ({ currentPrice }: Pick<AuctionOrder, 'currentPrice'>) => calculatePriceUnit(Math.trunc(currentPrice))

/** The key of why a bid on Yahoo can't be changed to what was typed. It has to beat the user's own and the highest one. */
export function changeProblem(typed: string, order: Pick<AuctionOrder, 'userPrice' | 'currentPrice'>) {
  if (!isNumeral(typed))
    return 'user_payment.pleaseInteger'
  const raise = Number.parseInt(typed) - lowestPriceUnit(order)
  if (raise < Math.trunc(order.userPrice))
    return 'yahooDaily.cannotBeLessThanPreviousBidAmount'
  return raise < Math.trunc(order.currentPrice) ? 'yahooDaily.bidTooLowSubmissionFailed' : undefined
}

/** Only bids on Yahoo can be changed, whichever site is the current one. */
export function changedBid(order: AuctionOrder, auctionsPrice: number): PreOrderRequest {
  const { biddingMethod: delayedBidding, externalProductId, consumptionTaxPrice, currentPrice, auctionsMark } = order
  const line = { delayedBidding, externalProductId, productNum: 1, consumptionTaxPrice, auctionsPrice, currentPrice, auctionsMark }
  return { preOrderType: 'buyNow', originSite: 'YAHOO-AUCTIONS', orderDetails: [line] }
}

/** What is due of a won auction. Here the service wants empty texts in place of nothing and of 0. */
export const repayment = (order: AuctionOrder): PreOrderRequest => ({
  preOrderType: 'repayment',
  originSite: order.originSite,
  orderDetails: [{
    delayedBidding: order.biddingMethod || '',
    externalProductId: order.externalProductId || '',
    productNum: 1,
    consumptionTaxPrice: order.consumptionTaxPrice || '',
    auctionsPrice: order.payPrice,
    currentPrice: order.currentPrice || '',
    auctionsMark: order.auctionsMark || '',
  }],
})

export const mercariBid = ({ externalProductId, auctionsMark: mark, currentPrice }: AuctionOrder, auctionsPrice: number): PreOrderLine =>
  ({ originSite: 'mercari', externalProductId, mark, productNum: 1, delayedBidding: 0, auctionsPrice, consumptionTaxPrice: 0, currentPrice })

type Text = 'common.JPY' | 'goods_details.sellPay' | 'goods_details.buyPay'

/** What shipping to our warehouse costs, in words. */
export function freightText({ payPostage, shippingPayer, freight }: AuctionOrder, textOf: (key: Text) => string): string {
  if (Number(payPostage))
    return `${payPostage}${textOf('common.JPY')}`
  if (shippingPayer)
    return textOf(shippingPayer.toLowerCase() === 'seller' ? 'goods_details.sellPay' : 'goods_details.buyPay')
  return `${freight || 0}${textOf('common.JPY')}`
}
