import type { Goods } from '../goods/goods'
import type { SelectedSku } from '../goods/selection'
import type { Choice } from '../goods/skuKey'
import type { CartLine } from './cart'
import { defaultChoice, isOnOffer, selectableValues, selectSku } from '../goods/selection'
import { matchSkuBySelectedArr, splitSkuSegments } from '../goods/skuKey'
import { findFirstStockKey, isInStock } from '../goods/specs'
import { quantityLimit } from './quantity'

// Choosing another specification for a line of the cart.

/** The wanted combination while the product has it, but not on ZOZOTOWN; else the site's suggestion, else the first in stock. */
export function openingChoice(goods: Goods, wantedKey = '', suggestedKey = ''): Choice {
  const wanted = splitSkuSegments(wantedKey, goods.site).join()
  const kept = goods.site !== 'ZOZOTOWN' && goods.skus.find(({ segments }) => segments.join() === wanted)
  return defaultChoice({ ...goods, defaultSkuKey: kept ? kept.suk : suggestedKey || findFirstStockKey(goods.skus) })
}

/** Template sites tell the stock of some variants only when they are asked for, so an unknown one may be tried. */
export function choosableValues(goods: Goods, choice: Choice, isTempSite: boolean): string[][] {
  if (!isTempSite)
    return selectableValues(goods, choice)
  const { isRequested } = selectSku(goods, choice)
  const open = goods.skus.filter(sku => sku.barCode && (isRequested ? sku.stock !== 0 : isInStock(sku)))
  return goods.specs.map(({ values }, place) => values.map(({ value }) => value).filter((value) => {
    const changed = choice.map((chosen, other) => other === place ? value : chosen)
    return open.some(({ segments }) => matchSkuBySelectedArr(changed, segments, goods.site))
  }))
}

/** The id to load, where a variant is a product of its own. */
export function ownProductId({ site }: Goods, sku: SelectedSku): string | undefined {
  if (site !== 'AMAZON' && site !== 'ANIMATE' && !sku.isRequested)
    return undefined
  return site === 'AMNIBUS' ? sku.productId : sku.barCode
}

export function mostOf({ site }: Goods, sku: SelectedSku): number {
  const limits = site === 'SELFSTORE' ? [sku.canBuyNum, isOnOffer(sku) && sku.useStock && sku.inActiveStock] : []
  return quantityLimit(Math.min(sku.stock, ...limits.map(limit => limit || Infinity)))
}

/** The line as it is to be. */
export function resetRequest(line: CartLine, goods: Goods, choice: Choice, num: number) {
  const sku = selectSku(goods, choice)
  const isSelfStore = goods.site === 'SELFSTORE'
  return {
    id: line.id,
    originSite: goods.originSite || line.originSite,
    externalProductId: goods.externalProductId || line.externalProductId,
    externalProductUrl: goods.externalProductUrl || line.externalProductUrl,
    productId: isSelfStore ? sku.productId : goods.productId || line.productId,
    unique: isSelfStore ? sku.id : sku.unique || line.productAttrUnique,
    barCode: sku.barCode,
    num,
    ...goods.site === 'ZOZOTOWN' && {
      gdid: sku.barCode,
      stock: sku.stock > 0 ? 99 : 0,
      attrName: goods.specs.map(({ name }, place) => ({ attrName: name, attrValue: choice[place] ?? '' })),
      image: sku.image,
    },
    ...goods.isMercariShops && { variant: { displayName: sku.suk, quantity: sku.stock, variantId: sku.barCode } },
  }
}
