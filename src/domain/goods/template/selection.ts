import type { Goods, Sku } from '../goods'
import type { SelectedSku } from '../selection'

/** Among variants that are loaded on demand the stock of the others isn't known, and only 0 means none. */
export const hasStock = ({ stock }: Sku, isOnDemand = false) => isOnDemand ? stock !== 0 : (stock ?? 0) > 0

/** Without an id of its own a variant can't be ordered. */
export const isSelectable = (sku: Sku, isOnDemand = false) => Boolean(sku.barCode) && hasStock(sku, isOnDemand)

/** A variant never borrows the id or the former price of its product, which are those of another variant. */
export const ownValuesOf = (sku: Sku | undefined, { skus }: Goods): Partial<SelectedSku> =>
  skus.length > 0 ? { barCode: sku?.barCode ?? '', otPrice: sku?.otPrice ?? 0 } : {}

/** Where no variant has an id, the product's is enough. */
const isNamed = ({ skus }: Goods, { barCode }: SelectedSku) => barCode !== '' || !skus.some(sku => sku.barCode)

export const isOrderable = (goods: Goods, sku: SelectedSku) =>
  sku.status !== 'coming_soon' && sku.status !== 'sold_out' && (goods.specs.length === 0 || (sku.stock !== 0 && isNamed(goods, sku)))

/** The id by which a variant is loaded as a product of its own; empty when the record at hand tells all about it. */
export function variantIdOf({ site }: Goods, { isRequested, barCode, productId }: Partial<Sku>): string {
  if (site !== 'AMAZON' && !isRequested)
    return ''
  return (site === 'AMNIBUS' ? productId : barCode) ?? ''
}
