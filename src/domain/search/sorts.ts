import type { SiteCode } from '../sites/site'
import type { SearchParams } from './filters'

type SortValue = string | number

/** The parameters of an order. A pair holds what is sent for ascending and for descending. */
export type SortFields = Readonly<Record<string, SortValue | readonly [ascending: SortValue, descending: SortValue]>>

export interface SortOption {
  key: string
  label: string
  sort: SortFields
}

export interface SortChoice {
  key: string
  isDescending?: boolean
}

export const hasDirection = ({ sort }: SortOption) => Object.values(sort).some(Array.isArray)

/** The choice if the site offers it, else its recommendation or first order. */
export function sortAmong(options: SortOption[], choice?: SortChoice): SortChoice | undefined {
  if (options.some(({ key }) => key === choice?.key))
    return choice
  const option = options.find(({ key }) => key === 'recommend') ?? options[0]
  return option && { key: option.key }
}

/** An order begins ascending, and turns round with each further tap. */
export const sortAfterTap = (option: SortOption, current?: SortChoice): SortChoice =>
  ({ key: option.key, isDescending: hasDirection(option) && current?.key === option.key && !current.isDescending })

export function buildSortQuery(options: SortOption[], choice?: SortChoice): SearchParams {
  const fields = Object.entries(options.find(({ key }) => key === choice?.key)?.sort ?? {})
  return Object.fromEntries(fields.map(([name, value]) => [name, typeof value === 'object' ? value[choice?.isDescending ? 1 : 0] : value || null]))
}

/** What reports call an order. */
export function sortLabel(options: SortOption[], choice?: SortChoice): string {
  const option = options.find(({ key }) => key === choice?.key)
  if (!option || !hasDirection(option))
    return option?.label ?? ''
  return option.label + (choice?.isDescending ? '降序' : '升序')
}

const PRICE_SORT = 3

const allSiteSorts: Partial<Record<SiteCode, string[]>> = {
  PAYPAY: ['ranking', 'likeCounts', 'openTime', 'price'],
  RAKUMA: ['relevance', 'like_count', 'created_at', 'sell_price'],
}

/**
 * Order and page for one site of the search on all sites. `index` is -1 for none, 0 recommended, 1 popular, 2 newest,
 * 3 by price, which a `priceOrder` of 1 makes ascending. Pages count from 0.
 */
export function listsort(site: SiteCode, index: number, priceOrder: number, page: number) {
  const sort = (allSiteSorts[site] ?? ['score', 'num_likes', 'created_time', 'price'])[index] ?? ''
  const isRakuma = site === 'RAKUMA'
  const byPrice = priceOrder === 1 ? 'asc' : 'desc'
  const order = index === PRICE_SORT ? byPrice : isRakuma && sort ? '' : 'desc'
  return { sort, order, limit: 40, page: isRakuma ? page + 1 : page, ...site === 'MERCARI' && { marketplace: 3 } }
}

/** What reports call such an order. */
export function getSortLabel(index: number, priceOrder: number): string {
  if (index === PRICE_SORT)
    return priceOrder === 1 ? '价格升序' : '价格降序'
  return ['综合排序', '人气排序', '最新排序'][index] ?? '综合排序'
}
