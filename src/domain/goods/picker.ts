import type { ProductSeller } from '../product/product'
import type { Goods, Sku } from './goods'
import type { SelectedSku } from './selection'
import type { Choice } from './skuKey'
import { showsOn } from '../sites/traits'
import { isOnOffer } from './selection'
import { matchSkuBySelectedArr } from './skuKey'

type Text = `components_productWindow.${'repertory' | 'onlyExist' | 'stockout'}`

const few = 5

/** What the picker says of the stock; empty where a site's figure means nothing. */
export function stockLine({ site, selfStore, template }: Goods, sku: SelectedSku, textOf: (key: Text) => string): string {
  const inStock = (amount: number | string) => `${textOf('components_productWindow.repertory')}: ${amount}`
  if (template)
    return sku.stock > 0 ? inStock(sku.stock) : ''
  switch (site) {
    case 'RAKUTEN':
      if (sku.stock <= 0)
        return textOf('components_productWindow.stockout')
      return sku.stock <= few ? `${textOf('components_productWindow.onlyExist')}: ${sku.stock}` : inStock(sku.stock)
    case 'ZOZOTOWN':
      return sku.stockText ? inStock(sku.stockText) : ''
    case 'SELFSTORE':
      if (isOnOffer(sku) && sku.useStock)
        return inStock(sku.inActiveStock ?? 0)
      return selfStore?.salesType === 1 ? '' : inStock(sku.stock)
    default:
      return showsOn(site, 'stock') ? inStock(sku.stock) : ''
  }
}

/** A private seller whom nobody has reviewed. Mercari's shops aren't reviewed that way, and of others nothing is known until they are looked up. */
export function theSellerHasNoComments({ site, isMercariShops }: Goods, { rating, ratings }: ProductSeller): boolean {
  if (site === 'PAYPAY')
    return !Number(rating?.total)
  const counts = Object.values(ratings ?? {})
  return site === 'MERCARI' && !isMercariShops && counts.length > 0 && !counts.some(Number)
}

/**
 * What a tap on a value chooses: the value, null to clear it, or nothing at all. A chosen value can be cleared
 * even when it is sold out, as it may be what keeps all others from being chosen.
 */
export function tappedValue(choice: Choice, selectable: string[][], place: number, value: string): string | null | undefined {
  if (choice[place] === value)
    return choice.length > 1 ? null : undefined
  return selectable[place].includes(value) ? value : undefined
}

/** The choice that means a SKU; a specification of which its key says nothing gets its first value. */
export function choiceOfSku({ site, specs }: Goods, { segments }: Sku): Choice {
  const found: (string | null)[] = specs.map(() => null)
  specs.forEach(({ values }, place) => {
    const fits = (value: string) => matchSkuBySelectedArr(found.map((chosen, other) => other === place ? value : chosen), segments, site)
    found[place] = values.map(({ value }) => value).find(fits) ?? null
  })
  return found.map((value, place) => value ?? specs[place].values[0]?.value ?? null)
}
