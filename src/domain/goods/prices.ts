import type { Goods } from './goods'
import type { SelectedSku } from './selection'
import { formatDiscount } from '../money/discount'
import { priceExchangeRateFunc } from '../money/price'
import { isOnOffer } from './selection'

/** One price in both currencies; the yuan are 0 when they aren't known. */
interface Money {
  yen: number
  yuan: number
}

export interface ShownPrice extends Money {
  /** What it is for, where a product has several. */
  label?: string
  /** "8折", "活动价". */
  badges?: string[]
  /** Yen before the reduction. */
  former?: number
}

type TextOf = (key: 'order_addcart.activityPrice' | 'yahooDaily.currentPrice' | 'yahooDaily.price') => string

const atRate = (yen: number, { convertRate }: Goods): Money => ({ yen, yuan: priceExchangeRateFunc(yen, convertRate) })

const productMoney = ({ price, convertPrice }: Goods): Money => ({ yen: price, yuan: convertPrice })

/** A SKU without yuan has those of the product, which don't fit a price of its own. */
const skuMoney = (goods: Goods, { price, convertPrice }: SelectedSku): Money =>
  price !== goods.price && convertPrice === goods.convertPrice ? atRate(price, goods) : { yen: price, yuan: convertPrice }

/** A time sale tells only yen. The product's yuan may be those of either price; the rate tells of which. */
function saleMoney(goods: Goods, yen: number): Money {
  const distanceTo = (price: number) => Math.abs(price * goods.convertRate - goods.convertPrice)
  return yen === goods.price || distanceTo(yen) < distanceTo(goods.price) ? { yen, yuan: goods.convertPrice } : atRate(yen, goods)
}

const offerPrice = ({ selfStore }: Goods, sku: SelectedSku) => selfStore && isOnOffer(sku) ? sku.activePrice : undefined

/** Whether the product is sold for less than it was. */
export function discounts(goods: Goods, sku: SelectedSku): boolean {
  if (goods.limitedTime || goods.discount !== 0)
    return true
  return goods.selfStore ? (offerPrice(goods, sku) || sku.price) < sku.otPrice : goods.mercari?.timeSale !== undefined
}

function mainMoney(goods: Goods, sku: SelectedSku): Money {
  const onOffer = offerPrice(goods, sku)
  if (onOffer)
    return { yen: onOffer, yuan: sku.convertActivePrice ?? 0 }
  // Among several variants, the product's own price is that of only one.
  const goesBySku = goods.skus.length > 1 || goods.selfStore || (goods.rakuten && !discounts(goods, sku))
  return goesBySku ? skuMoney(goods, sku) : productMoney(goods)
}

const discountBadges = (percent: number) => percent ? [formatDiscount(percent)] : []

function mainPrice(goods: Goods, sku: SelectedSku, textOf: TextOf): ShownPrice {
  if (goods.template)
    return { ...skuMoney(goods, sku), badges: sku.discountText ? [sku.discountText] : [], former: sku.otPrice }
  if (goods.mercari) {
    const sale = goods.mercari.timeSale
    return sale?.price ? { ...saleMoney(goods, sale.price), badges: discountBadges(sale.percentage), former: goods.price } : mainMoney(goods, sku)
  }
  const offerBadges = offerPrice(goods, sku) ? [textOf('order_addcart.activityPrice')] : []
  if (!discounts(goods, sku))
    return { ...mainMoney(goods, sku), badges: offerBadges }
  const former = goods.selfStore ? (isOnOffer(sku) ? sku.price : sku.otPrice) : goods.zozotown?.proper
  return { ...mainMoney(goods, sku), badges: [...discountBadges(sku.discount), ...offerBadges], former }
}

function auctionPrices(goods: Goods, textOf: TextOf): ShownPrice[] {
  const { auctionsPrice = 0, convertAuctionsPrice = 0 } = goods.yahoo!
  const buyOut = { ...productMoney(goods), label: textOf('yahooDaily.price') }
  const bid = { yen: auctionsPrice, yuan: convertAuctionsPrice, label: textOf('yahooDaily.currentPrice') }
  return bid.yen === buyOut.yen ? [buyOut] : [bid, buyOut]
}

/** What a product costs with the chosen SKU, the most important price first. Nothing is sold for 0: that is no price. */
export function shownPrices(goods: Goods, sku: SelectedSku, textOf: TextOf): ShownPrice[] {
  return (goods.yahoo ? auctionPrices(goods, textOf) : [mainPrice(goods, sku, textOf)])
    .filter(({ yen }) => yen > 0)
    .map(({ former = 0, ...price }) => former > price.yen ? { ...price, former } : price)
}

/** The one price of what is chosen: that which the page shows first. */
export const chosenPrice = (goods: Goods, sku: SelectedSku, textOf: TextOf): number =>
  shownPrices(goods, sku, textOf)[0]?.yen ?? sku.price

/** The product's own price, with which later ones are compared; that of what is chosen where its record tells none. */
export const ownPrice = (goods: Goods, sku: SelectedSku): number => goods.price || sku.price

/** The one price by which it is passed on: of an auction that to buy it at once, if there is one. */
export const sharedPrice = (goods: Goods, sku: SelectedSku, textOf: TextOf): ShownPrice =>
  shownPrices(goods, sku, textOf).at(-1) ?? productMoney(goods)
