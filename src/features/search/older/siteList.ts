/*
 * Builds the rules by which the older list of a single site works: its orders and filters, how it
 * reads the search text and which query it sends. The fixed differences come from the site's
 * table, and the remaining ones are decided here by site. A query is put together in layers, from
 * the frame of page and keyword up to the derived parameters, and a later layer replaces equal
 * names in an earlier one.
 */
import type { ListRules, Report } from './listRules'
import type { SearchParams } from '@/domain/search/filters'
import type { SiteSearch } from '@/domain/search/searchConfig'
import type { SortChoice } from '@/domain/search/sorts'
import { marketOf } from '@/api/markets'
import { buildFilterQuery } from '@/domain/search/filterQuery'
import { goodsInSiteList } from '@/domain/search/olderLists'
import { getPlatformFilterConfig } from '@/domain/search/searchConfig'
import { couponCodeIn } from '@/domain/search/searchText'
import { PLATFORM_FILTER_CONFIG } from '@/domain/search/siteTables'
import { buildSortQuery } from '@/domain/search/sorts'
import { isSameSite, normalizeSiteValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { decoded } from '@/utils/address'
import { isEmpty } from '@/utils/isEmpty'
import { sortReport } from './reports'
import { siteTableOf } from './siteTables'

const limit = 40

/** Mercari is sent these even while they are empty. */
const blanks = ['sort', 'order', 'priceOrder', 'salesOrder', 'cid', 'bid', 'colorId', 'status', 'itemConditionId', 'priceMin', 'priceMax', 'shippingPayerId', 'cursor']

/** What a query holds beside the choices of the user. */
function frameOf(site: string, { keyword, translate }: SiteSearch, place: number, cursor?: string): SearchParams {
  // The flag is sent as a number, 1 or 0.
  const toTranslate = Number(translate)
  // This site has parameter names of its own. `place` counts pages from 0 and `pno` from 1, so the
  // first page is sent as 1.
  if (isSameSite(site, 'ZOZOTOWN'))
    return { pkeyv: keyword, pno: place + 1, dstk: 2, toTranslate }
  const where = { keyword, limit, toTranslate, news: 0, marketplace: '3', timeSale: false }
  // The blanks come first so that real values can replace them. Pages count from 0 here, unlike on
  // the other sites.
  if (isSameSite(site, 'mercari'))
    return { ...Object.fromEntries(blanks.map(name => [name, ''])), ...where, page: place }
  // BUNJANG moves on by the cursor, and its page stays 0; elsewhere place 2 is sent as page 3.
  return { ...where, originSite: site, ...isSameSite(site, 'BUNJANG') ? { page: 0, cursor } : { page: place + 1 } }
}

const filterRequestParams = (params: SearchParams) => Object.fromEntries(Object.entries(params).filter(([, value]) => !isEmpty(value)))

/**
 * Sorting by price downwards gives two reports, the one for the order and then `priceDesc`. A key
 * without directions gives the first alone.
 */
function sortReports({ key, isDescending }: SortChoice): Report[] {
  const directions: Partial<Record<string, Report>> = {
    price: [isDescending ? 'priceDesc' : 'priceAsc'],
    salesVolume: isDescending ? ['salesOrderDesc', '销量倒序'] : ['salesOrderAsc', '销量正序'],
  }
  const direction = directions[key]
  return [...sortReport(key), ...direction ? [direction] : []]
}

/** The older list of one site. `sellout` is the search page's choice of "on sale only". */
export function siteListRules(site: string, sellout: boolean): ListRules {
  const { filterItems, defaults, firstSort, sortExtras, derived } = siteTableOf(site)
  // A site without an entry of its own in the search configuration takes the orders of MAGI. The
  // extras of the site's table are then laid over each order's parameters.
  const sortOptions = getPlatformFilterConfig(normalizeSiteValue(site) in PLATFORM_FILTER_CONFIG ? site : 'MAGI', $t)
    .sortOptions
    .map(option => ({ ...option, sort: { ...option.sort, ...sortExtras?.[option.key] } }))
  // Where the switch exists, `sellout` merely ticks it at the start and the user can untick it.
  // Elsewhere, except on ZOZOTOWN, it goes into each query as a status.
  const hasOnSaleSwitch = filterItems.some(({ key }) => key === 'onSale')
  const isFleaMarket = isSameSite(site, 'mercari') || isSameSite(site, 'BUNJANG')

  return {
    sortOptions,
    filterItems,
    hasBar: true,
    firstSort: firstSort ? { key: firstSort } : undefined,
    sortReports: choice => isSameSite(site, 'YAHOO-AUCTIONS') ? [] : sortReports(choice),

    // For RAKUTEN the slashes at the end are cut before decoding, so `bag//` is searched as `bag`.
    keywordOf: text => decoded(isSameSite(site, 'RAKUTEN') ? text.replace(/\/+$/, '') : text),
    goodsIn: keyword => goodsInSiteList(site, keyword),
    isCouponCode: keyword => Boolean(couponCodeIn(keyword)),
    // Each search of Suruga-ya begins with what is in stock.
    filtersAtStart: ({ inStock: _, ...kept }) => ({ ...kept, ...sellout && hasOnSaleSwitch && { onSale: true } }),

    queryOf(search, place, cursor) {
      // The order of these spreads matters. The defaults come after the sellout status, so the
      // status 'on' of SURUGA wins over 'on_sale', and `derived` comes last because it rewrites
      // parameters that the filters have just set.
      const query = {
        ...frameOf(site, search, place, cursor),
        ...sellout && !hasOnSaleSwitch && !isSameSite(site, 'ZOZOTOWN') && { status: 'on_sale' },
        ...defaults,
        ...buildSortQuery(sortOptions, search.sort),
        ...buildFilterQuery(search.filters, filterItems),
        ...derived?.(search.filters),
      }
      // Dropping empty values would also remove the blanks that mercari has to be sent.
      return isSameSite(site, 'mercari') ? query : filterRequestParams(query)
    },
    ask: marketOf(site).search,
    fullPage: isFleaMarket ? 1 : 12,
    keepsNameless: isFleaMarket,
  }
}
