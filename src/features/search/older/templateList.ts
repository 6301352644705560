/*
 * Builds the same kind of rules as the list of a known site, but from the sort and filter modules
 * in the site's record. The modules are parsed once per call, and the functions returned work on
 * those results. Queries start from blanks, which the fixed fields, the order and the filters
 * replace in that turn.
 */
import type { ListRules } from './listRules'
import type { FilterItem } from '@/domain/search/filters'
import type { SiteRecord } from '@/domain/sites/site'
import { getUnifiedProductList } from '@/api/search'
import { buildFilterQuery } from '@/domain/search/filterQuery'
import { goodsInTemplateList } from '@/domain/search/olderLists'
import { buildSortQuery } from '@/domain/search/sorts'
import { parseTemplateFilterModule, parseTemplateSortModule } from '@/domain/search/templateModules'
import { safeParseModule } from '@/domain/sites/modules'
import { sortReport } from './reports'

/** These are sent even while they are empty. */
const blanks = ['priceOrder', 'salesOrder', 'cid', 'status', 'sort', 'order', 'itemConditionId', 'priceMin', 'priceMax', 'bid', 'colorId']

/** Unlike the search, this list shows only what is in stock until it is told otherwise. */
const startingOn = (item: FilterItem): FilterItem => item.kind === 'switch' ? { ...item, startsOn: true, sends: { status: 'off' } } : item

/** The older list of a site that the service describes. */
export function templateListRules({ value: site, searchSwitch, searchSortModule, searchFilterModule, ruleToDetail }: SiteRecord): ListRules {
  const sortOptions = parseTemplateSortModule(searchSortModule)
  // Without `searchSwitch` the site offers no filters and no first order, so the bar is hidden
  // too, even if sort options were parsed.
  const filterItems = searchSwitch ? parseTemplateFilterModule(searchFilterModule).map(startingOn) : []
  const firstSort = searchSwitch && sortOptions.length > 0 ? { key: sortOptions[0].key } : undefined
  // Matched to `sortOptions` by position, so both readings of the module must keep the same order
  // and length. A key that isn't found gives undefined, and sortReport then reports nothing.
  const nameCodes = safeParseModule<{ nameCode?: string }>(searchSortModule).map(({ nameCode }) => nameCode)

  return {
    sortOptions,
    filterItems,
    hasBar: Boolean(firstSort) || filterItems.length > 0,
    firstSort,
    sortReports: ({ key }) => sortReport(nameCodes[sortOptions.findIndex(option => option.key === key)]),

    keywordOf: text => text,
    goodsIn: keyword => goodsInTemplateList(site, keyword, ruleToDetail),
    isCouponCode: keyword => keyword.endsWith('券'),
    filtersAtStart: kept => kept,

    // Without a chosen order the first one is sent, unlike in siteListRules. The status 'on'
    // stands before the filters so that a switch can replace it with 'off'.
    queryOf: ({ keyword, translate, sort, filters }, place) => ({
      ...Object.fromEntries(blanks.map(name => [name, ''])),
      originSite: site,
      keyword,
      page: place + 1,
      limit: 40,
      news: 0,
      toTranslate: Number(translate),
      ...filterItems.some(({ kind }) => kind === 'switch') && { status: 'on' },
      ...buildSortQuery(sortOptions, sort ?? firstSort),
      ...buildFilterQuery(filters, filterItems),
    }),
    ask: getUnifiedProductList,
    fullPage: 1,
  }
}
