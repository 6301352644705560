import type { SellerMessageRequest } from '@/api/sellerMessages'
import { getBargaining, getMinPrice, getShowAskCanBuy } from '@/api/sellerMessages'
import { kindsOffered } from '@/domain/goods/sellerMessage'

/** What a message is about, untranslated; its `price` is what the product costs now. */
export interface MessageProduct extends Omit<SellerMessageRequest, 'type' | 'content' | 'minPrice' | 'prePrice' | 'price'> {
  price: number
  /** Its last change on the site, which tells how much may be asked off. */
  updated: number
  isAuction: boolean
  /** It can only be bought once the seller has agreed. */
  isApplication: boolean
}

/** What the service allows to be said about a product. */
export async function loadTerms({ externalProductId: itemId, originSite, price, updated, isAuction, isApplication }: MessageProduct) {
  const [threshold, canYouBuyShow] = await Promise.all([
    getBargaining().catch(() => 0),
    isApplication && getShowAskCanBuy(itemId, originSite),
  ])
  const kinds = kindsOffered({ isApplication, isAuction, canYouBuyShow })
  const isDearEnough = price >= (threshold || 0)
  // Questions carry it too.
  const minPrice = isDearEnough ? Math.ceil(Number(await getMinPrice({ itemId, originSite, price, updated }))) || 0 : 0
  return { kinds, canBargain: isDearEnough && kinds.includes(1), minPrice }
}

export type Terms = Awaited<ReturnType<typeof loadTerms>>
