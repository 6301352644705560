import type { SiteRecord } from '../sites/site'
import type { FilterItem, FilterSelection, SearchParams } from './filters'
import type { FilterRow, PagingConvention, SiteTable, TableText } from './siteTables'
import type { SortChoice, SortOption } from './sorts'
import { buildFilterQuery } from './filterQuery'
import { isChosen } from './filters'
import { normalizeFilterPlatform } from './platform'
import { PAGINATION_CONFIG, PLATFORM_FILTER_CONFIG } from './siteTables'
import { buildSortQuery } from './sorts'
import { parseTemplateFilterModule, parseTemplateSortModule } from './templateModules'

/** How one site is searched, with the labels as they are shown now. */
export interface SiteFilterConfig {
  pagination: PagingConvention
  filterItems: FilterItem[]
  sortOptions: SortOption[]
  /** Off, users can neither sort nor filter. */
  searchSwitch: boolean
}

type TextOf = (key: TableText) => string

function labelled({ text, ...row }: FilterRow<TableText>, textOf: TextOf): FilterItem {
  const label = textOf(text)
  if (row.kind !== 'radio' && row.kind !== 'multi')
    return { ...row, label } as FilterItem
  return { ...row, label, options: row.options.map(({ text, value, fieldKey }) => ({ label: textOf(text), value, fieldKey })) }
}

/** A site without a table of its own is searched like Mercari, but for the filters. */
export function getPlatformFilterConfig(site: string | undefined, textOf: TextOf): SiteFilterConfig {
  const tables: Partial<Record<string, SiteTable<TableText>>> = PLATFORM_FILTER_CONFIG
  const table: SiteTable<TableText> = tables[normalizeFilterPlatform(site)] ?? { ...PLATFORM_FILTER_CONFIG.MERCARI, filterItems: [] }
  return {
    pagination: table.pagination,
    filterItems: table.filterItems.map(row => labelled(row, textOf)),
    sortOptions: table.sortOptions.map(({ text, ...option }) => ({ ...option, label: textOf(text) })),
    searchSwitch: true,
  }
}

/** The same for any site of the site list: template sites bring their own description. */
export function searchConfigOf(site: Partial<SiteRecord>, textOf: TextOf): SiteFilterConfig {
  if (!site.isTempSite)
    return getPlatformFilterConfig(site.value, textOf)
  return {
    pagination: PAGINATION_CONFIG.TEMPLATE,
    filterItems: parseTemplateFilterModule(site.searchFilterModule),
    sortOptions: parseTemplateSortModule(site.searchSortModule),
    searchSwitch: Boolean(site.searchSwitch),
  }
}

/** The parameters of the filters. ZOZOTOWN follows "on sale only" though it has no switch for it. */
const filterQueryOf = ({ filterItems }: Pick<SiteFilterConfig, 'filterItems'>, filters: FilterSelection): SearchParams =>
  ({ ...filters.onSale === true && { status: 'on_sale' }, ...buildFilterQuery(filters, filterItems) })

/** The same without the defaults of what isn't chosen, for reports. */
export const chosenFiltersOf = ({ filterItems }: SiteFilterConfig, filters: FilterSelection) =>
  filterQueryOf({ filterItems: filterItems.filter(item => isChosen(item, filters[item.key])) }, filters)

/** What a user asks of one site. */
export interface SiteSearch {
  keyword: string
  /** The site is asked for the keyword's translation. */
  translate: boolean
  sort?: SortChoice
  filters: FilterSelection
}

/** The parameters for one page of results. */
export function buildSearchQuery(config: SiteFilterConfig, search: SiteSearch, page: number, cursor?: string): SearchParams {
  const { keywordKey, pageKey, limitKey, defaultLimit } = config.pagination
  return {
    [keywordKey]: search.keyword,
    [pageKey]: page,
    [limitKey]: defaultLimit,
    toTranslate: search.translate ? 1 : 0,
    ...buildSortQuery(config.sortOptions, search.sort),
    ...filterQueryOf(config, search.filters),
    ...cursor && { cursor },
  }
}
