import type { FilterItem, FilterSelection } from './filters'
import type { TableText } from './siteTables'
import type { SortChoice } from './sorts'
import { priceRangeOf, valuesOf } from './filters'
import { getPlatformFilterConfig } from './searchConfig'

/** The store's own pages have other words for its conditions than the search. */
const conditionTexts = ['common.brandNew', 'common.nearUnused', 'common.noDirt', 'common.someDirt', 'common.dirt', 'common.veryPoor'] as const

/** The filters on the pages of the self-operated store, which choose the category by themselves. */
export function selfStoreFilterItems(textOf: (key: TableText | typeof conditionTexts[number]) => string): FilterItem[] {
  const options = conditionTexts.map((text, code) => ({ label: textOf(text), value: String(code) }))
  const { filterItems } = getPlatformFilterConfig('SELFSTORE', textOf)
  return filterItems.filter(({ kind }) => kind !== 'category').map(item => item.key === 'condition' ? { ...item, options } : item)
}

// Every parameter is always there, so that it replaces what a page had before.

export function selfStoreSortParams(choice?: SortChoice) {
  const orderOf = (key: string) => choice?.key !== key ? '' : choice.isDescending ? 'desc' : 'asc'
  return { salesOrder: orderOf('salesVolume'), priceOrder: orderOf('price') }
}

export function selfStoreFilterParams({ priceRange, condition, saleType, productSource = -1 }: FilterSelection) {
  const { min, max } = priceRangeOf(priceRange)
  const conditions = valuesOf(condition).join()
  return {
    priceMin: min,
    priceMax: max,
    selfStoreProductStatus: conditions,
    itemConditionId: conditions,
    salesType: valuesOf(saleType).join(),
    productSource: Number(productSource),
  }
}

export type SelfStoreParams = ReturnType<typeof selfStoreSortParams> & Partial<ReturnType<typeof selfStoreFilterParams>>
