import type { Amount, ListedProduct } from './product'
import { groupThousands } from '../money/price'
import { normalizeSiteValue } from '../sites/siteList'

type Text = 'common.JPY' | 'common.CNY' | 'common.about' | 'common.secondRate' | 'common.remain'
  | 'goods_list.presell' | 'goods_list.used' | 'goods_list.newProduct'
  | 'yahooDaily.price' | 'yahooDaily.currentPrice' | 'yahooDaily.offer'

interface Price {
  amount: string
  unit: string
  /** What the price is for, where a product has several. */
  label?: string
  isUsed?: boolean
  /** Said more quietly: the price in yuan, how an auction stands. */
  note?: string
}

/** Nothing is sold for 0: some sites say so where there is no price. */
const isPrice = (amount?: Amount): amount is Amount => Boolean(amount) && Number(amount) !== 0

/** The prices of a product in a list, in the order in which they are shown; `textOf` looks a text of the message catalogue up. */
export function pricesOf(product: ListedProduct, textOf: (key: Text) => string): Price[] {
  const { price, secondPrice, auctionsPrice, convertPrice } = product
  const site = normalizeSiteValue(product.originSite)
  const yen = textOf('common.JPY')
  const priceOf = (amount: Amount | undefined, others: Partial<Price>): Price[] =>
    isPrice(amount) ? [{ amount: groupThousands(amount), unit: yen, ...others }] : []

  if (site === 'SURUGA') {
    const unit = product.currency === 'JPY' ? yen : textOf('common.CNY')
    if (product.presale)
      return priceOf(price, { unit, label: textOf('goods_list.presell') })
    return [
      ...priceOf(secondPrice, { unit, label: textOf('goods_list.used'), isUsed: true }),
      ...String(price) === String(secondPrice) ? [] : priceOf(price, { unit, label: textOf('goods_list.newProduct') }),
    ]
  }

  // Other lists of auctions tell the price to buy at once, where there is one.
  if (site === 'YAHOO' || !isPrice(price)) {
    const bids = `${textOf('yahooDaily.offer')} ${product.offer ?? 0}${textOf('common.secondRate')}`
    const rest = product.rest ? ` · ${textOf('common.remain')} ${product.rest}` : ''
    return [
      ...priceOf(price, { label: textOf('yahooDaily.price') }),
      ...priceOf(auctionsPrice, { label: textOf('yahooDaily.currentPrice'), note: bids + rest }),
    ]
  }

  return priceOf(price, {
    unit: product.hasMultiplePrices && product.activeStatus ? `${yen} ~` : yen,
    note: isPrice(convertPrice) ? `(${textOf('common.about')}${groupThousands(convertPrice)}${textOf('common.CNY')})` : undefined,
  })
}
