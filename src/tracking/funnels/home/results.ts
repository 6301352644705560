import type { PointParams } from '../../pointReport'
import type { HomeEntry } from './funnel'
import type { ListedProduct } from '@/domain/product/product'
import { setHomeSourceIdentityFromKeyword } from './entry'
import { homeFunnel } from './funnel'
import { resolveZoneEntranceFromRoute } from './zones'

const mercari = {
  site: 'MERCARI',
  view: 'mercariPageView',
  resultView: 'mercariSearchProductView',
  resultClick: 'mercariSearchProductClick',
  resultPage: '煤炉专区搜索结果页',
} as const

/** How each zone reports its page, and lists of results that were opened from there. */
const zones = {
  mercari,
  mercari_search: mercari,
  shops_surugaya: {
    site: 'SURRUGA',
    view: 'shopsSurugayaPageView',
    resultView: 'shopsSurugayaProductView',
    resultClick: 'shopsSurugayaProductClick',
    resultPage: '骏河屋专区搜索结果页',
  },
  collezie: {
    site: 'COLLEIZE',
    view: 'colleziePageView',
    resultView: 'collezieProductView',
    resultClick: 'collezieProductClick',
    resultPage: 'Colleize专区搜索结果页',
  },
} as const

type ZoneEntry = keyof typeof zones
const zoneOf = (entry: HomeEntry) => entry in zones ? zones[entry as ZoneEntry] : undefined

/** What led the user to a zone. */
const entranceOf = (entry: ZoneEntry) => ({ 入口来源: resolveZoneEntranceFromRoute() || homeFunnel.labels[entry] })

/** A zone's page, or its search page, comes to the front. */
export function reportZone(entry: ZoneEntry) {
  const { view, site } = zones[entry]
  homeFunnel.track(view, { 所属站点: site, ...entranceOf(entry) })
}

/** What reports call a list of results that users came to by the home page. */
export const getHomeResultPage = (entry: HomeEntry) =>
  resolveZoneEntranceFromRoute() || (zoneOf(entry)?.resultPage ?? (entry === 'keyword' ? homeFunnel.labels.keyword : ''))

/** Such a list has loaded; `result` is what searches from elsewhere report of theirs. */
export function reportHomeResult(entry: HomeEntry, result: PointParams) {
  const zone = zoneOf(entry)
  const params = { ...result, 入口来源: getHomeResultPage(entry) }
  if (zone)
    homeFunnel.track(zone.resultView, { ...params, 所属站点: zone.site })
  else
    homeFunnel.track('homeSearchResultView', params)
}

/** How the user came to see a product in a list; the filter in words. */
interface Listing { keyword?: string, sort?: string, filter?: string, site?: string }

const productOf = ({ externalId, externalProductId, id, externalUrl, originSite }: ListedProduct, site?: string) =>
  ({ 商品ID: externalId || externalProductId || id || externalUrl, 所属站点: originSite || site })

const filtered = (filter?: string, sort?: string) => ({ 商品来源: filter ? '筛选' : sort || '推荐', 筛选条件: filter })

/** A product is opened from a list of results that users came to by the home page, or from the Suruga-ya zone. */
export function reportHomeResultClick(entry: HomeEntry, product: ListedProduct, { keyword = '', sort, filter, site }: Listing) {
  const identity = { 来源标识: setHomeSourceIdentityFromKeyword(keyword) }
  const { 商品ID, 所属站点 } = productOf(product, site)
  if (entry === 'shops_surugaya')
    homeFunnel.track('shopsSurugayaProductClick', { 商品ID, ...filtered(filter, sort), ...identity })
  else
    homeFunnel.track(zoneOf(entry)?.resultClick ?? 'homeSearchResultProductClick', { 商品ID, 所属站点, 搜索关键词: keyword, ...identity, 排序方式: sort })
}

/** A product is opened from the list of the Mercari zone. */
export function reportMercariZoneClick(product: ListedProduct, filter?: string) {
  homeFunnel.track('mercariProductClick', {
    ...productOf(product, mercari.site),
    ...filtered(filter),
    ...entranceOf('mercari'),
    来源标识: setHomeSourceIdentityFromKeyword(''),
  })
}

/** A product is opened from what the Mercari zone's own search found. */
export function reportMercariZoneResultClick(product: ListedProduct, keyword: string, filter?: string) {
  homeFunnel.track('mercariSearchProductClick', {
    ...productOf(product, mercari.site),
    搜索关键词: keyword,
    筛选条件: filter,
    来源标识: setHomeSourceIdentityFromKeyword(keyword),
  })
}

/** A product is opened from the Colleize zone. */
export function reportColleizeZoneClick(product: ListedProduct, keyword: string) {
  homeFunnel.track('collezieProductClick', {
    ...productOf(product, zones.collezie.site),
    ...entranceOf('collezie'),
    来源标识: setHomeSourceIdentityFromKeyword(keyword),
  })
}
