import { formatNumberWithCommas, pricecancelComma } from '../money/price'

/** 0 asks the seller something, 1 offers a lower price, 2 asks whether it can be bought. The last two are paid for in advance. */
export type SellerMessageKind = 0 | 1 | 2

export const kindNames = ['informationCenter.commodityConsultation', 'informationCenter.bargain', 'informationCenter.canYouBuy'] as const

/** What can be said about a product, the likeliest first. Nobody bargains at an auction, or for what may not be for sale at all. */
export function kindsOffered({ isApplication, canYouBuyShow, isAuction }: Record<'isApplication' | 'canYouBuyShow' | 'isAuction', boolean>): SellerMessageKind[] {
  return [...canYouBuyShow ? [2] as const : [], ...isApplication || isAuction ? [] : [1] as const, 0]
}

/** 0 for what is no number. */
export const typedAmount = (text: string) => Number.parseFloat(pricecancelComma(text)) || 0

/** Whole yen, grouped. An offer is rounded up and a limit down, so that neither passes what the user meant. */
export const tidyAmount = (text: string, round: (amount: number) => number) => typedAmount(text) ? formatNumberWithCommas(round(typedAmount(text))) : ''

export interface Bargain { offer: number, limit: number }

/** What is wrong with a bargain, and which of its amounts must be typed anew. */
export function bargainFault({ offer, limit }: Bargain, { minPrice, price }: { minPrice: number, price: number }) {
  if (offer < minPrice)
    return { field: 'offer', text: 'informationCenter.NotBeLessThan', suffix: minPrice } as const
  if (offer > price)
    return { field: 'offer', text: 'informationCenter.exceedTheOriginalPrice' } as const
  if (!limit)
    return { field: 'limit', text: 'informationCenter.PsychologicalPriceRange' } as const
  if (limit <= offer)
    return { field: 'limit', text: 'informationCenter.exceedTheHighestPrice' } as const
  if (limit > price)
    return { field: 'limit', text: 'informationCenter.excellentPricePrompt' } as const
}
