import type { Goods, Sku } from './goods'
import type { Choice } from './skuKey'
import { matchSkuBySelectedArr, splitSkuSegments } from './skuKey'
import { isInStock } from './specs'
import { isOrderable, isSelectable, ownValuesOf } from './template/selection'

/** What is bought with a choice: its SKU, and the product's own values where that has none. */
export interface SelectedSku extends Partial<Sku> {
  price: number
  convertPrice: number
  otPrice: number
  vipPrice: number
  discount: number
  stock: number
  image: string
  barCode: string
  shippingDuration: string
  /** How many are bought, to begin with. */
  cart_num: number
  /** What Mercari's carts and orders know it by. */
  unique?: number | string
}

export const isComplete = (choice: Choice) => !choice.includes(null)

/** What is chosen before the user has chosen anything. */
export function defaultChoice({ site, specs, defaultSkuKey }: Goods): Choice {
  const segments = splitSkuSegments(defaultSkuKey, site)
  return specs.map(({ values }, place) => {
    const wanted = specs.length === 1 ? segments.join(',') : segments[place]
    const standsInPlace = ({ value }: { value: string }) => splitSkuSegments(value, site).join(',') === wanted
    // Rakuma's keys may hold more than the values.
    const standsInKey = ({ value }: { value: string }) => matchSkuBySelectedArr(specs.map((_, other) => other === place ? value : null), segments, site)
    return (values.find(standsInPlace) ?? values.find(standsInKey) ?? values[0])?.value ?? null
  })
}

/** The user's choice for a newer record of the product: it holds as far as its values are still offered. */
export function reselect(goods: Goods, choice: Choice): Choice {
  const isOffered = (place: number) => choice[place] === null || goods.specs[place].values.some(({ value }) => value === choice[place])
  return defaultChoice(goods).map((value, place) => isOffered(place) ? choice[place] : value)
}

/** For each specification the values that may be chosen, while the others stay as they are. */
export function selectableValues({ site, specs, skus, saleStatus, template }: Goods, choice: Choice, shown?: SelectedSku): string[][] {
  // Their records tell the stock of what was asked for at most.
  const isAlwaysOpen = site === 'ANIMATE' || site === 'YAHOO-AUCTIONS'
  const inStock = skus.filter(sku => template ? isSelectable(sku, shown?.isRequested) : saleStatus !== 'sold_out' && isInStock(sku))
  return specs.map(({ values }, place) => values.map(({ value }) => value).filter((value) => {
    const changed = choice.map((chosen, other) => other === place ? value : chosen)
    return isAlwaysOpen || inStock.some(({ segments }) => matchSkuBySelectedArr(changed, segments, site))
  }))
}

export function selectSku(goods: Goods, choice: Choice): SelectedSku {
  const { site, skus, shipping, mercari, yahoo } = goods
  const sku = skus.find(({ segments }) => matchSkuBySelectedArr(choice, segments, site))
  const selected = {
    ...sku,
    price: sku?.price || goods.price,
    convertPrice: sku?.convertPrice || goods.convertPrice,
    otPrice: sku?.otPrice || goods.otPrice,
    vipPrice: sku?.vipPrice || goods.vipPrice,
    discount: sku?.discount || goods.discount,
    stock: sku?.stock ?? (skus.length === 0 ? goods.stock : 0),
    image: sku?.image || goods.image,
    barCode: sku?.barCode || goods.externalProductId,
    shippingDuration: (site === 'RAKUTEN' && sku?.shippingDuration) || shipping.duration,
    cart_num: 1,
  }
  if (goods.template)
    return { ...selected, ...ownValuesOf(sku, goods) }
  if (site === 'ANIMATE' || site === 'RAKUTEN')
    return { ...selected, postage: sku?.postage ?? shipping.postage ?? 0 }
  if (mercari && !goods.isMercariShops)
    return { ...selected, unique: sku?.id ?? goods.productId, stock: sku?.stock ?? goods.stock, price: mercari.timeSale?.price || selected.price }
  if (yahoo)
    return { ...selected, price: yahoo.auctionsPrice || goods.price, cart_num: yahoo.number || 1 }
  return selected
}

/** A promotion of the self-operated store is running. */
export const isOnOffer = ({ activeStatus }: SelectedSku) => activeStatus === 2

/** Nothing is sold for 0: the site hasn't told the price. */
export const hasPrice = (sku: SelectedSku) => sku.price > 0 || (isOnOffer(sku) && (sku.activePrice ?? 0) > 0)

const sitesThatCount = ['MERCARI', 'SURUGA', 'RAKUTEN', 'ZOZOTOWN', 'SELFSTORE']

/** Whether it can be bought, and whether that is only a reservation. */
export function buttonTypeOf(goods: Goods, sku: SelectedSku): { isBuy: boolean, isPresell: boolean } {
  if (goods.template)
    return { isBuy: hasPrice(sku) && isOrderable(goods, sku), isPresell: sku.status === 'pre_sale' }

  const { site, saleStatus } = goods
  const hasOfferStock = site === 'SELFSTORE' && isOnOffer(sku) && (sku.inActiveStock ?? 0) > 0
  const isOut = saleStatus === 'sold_out' || (sitesThatCount.includes(site) && sku.stock <= 0)
  return {
    isBuy: hasPrice(sku) && (hasOfferStock || !isOut),
    isPresell: site === 'ZOZOTOWN' && (['予約可能', '可预订'].includes(sku.stockText ?? '') || sku.cartStatus === '予約する'),
  }
}
