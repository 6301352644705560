import type { GoodsPage, GoodsQuery } from '@/api/search'
import type { FilterItem, FilterSelection } from '@/domain/search/filters'
import type { NamedGoods } from '@/domain/search/olderLists'
import type { SiteSearch } from '@/domain/search/searchConfig'
import type { SortChoice, SortOption } from '@/domain/search/sorts'

export type ListName = 'siteList' | 'templateList'

/** The name of an event, and its message. */
export type Report = [name: string, message?: string]

/** How one of the two lists searches one site. */
export interface ListRules {
  sortOptions: SortOption[]
  filterItems: FilterItem[]
  /** Whether users can sort or filter at all. */
  hasBar: boolean
  /** What the bar shows until an order is chosen. */
  firstSort?: SortChoice
  sortReports: (choice: SortChoice) => Report[]

  /** What is searched for a typed text. */
  keywordOf: (text: string) => string
  goodsIn: (keyword: string) => NamedGoods | undefined
  isCouponCode: (keyword: string) => boolean
  /** What a search begins with, of the filters that were kept. */
  filtersAtStart: (kept: FilterSelection) => FilterSelection

  /** `place` counts the pages from 0. */
  queryOf: (search: SiteSearch, place: number, cursor?: string) => GoodsQuery
  ask: (query: GoodsQuery) => Promise<GoodsPage>
  /** Where the site doesn't say whether more follows, a page with fewer goods is the last one. */
  fullPage: number
  /** Goods without any id are shown too. */
  keepsNameless?: boolean
}
