import type { ListedProduct } from '../product/product'
import { parseJson } from '@/utils/json'
import { normalizeSiteValue } from '../sites/siteList'

export const isOnSale = ({ saleStatus }: ListedProduct) => saleStatus === 'ITEM_STATUS_ON_SALE'

/** Where a picture is drawn to fill a square as far as it can without being cut. */
export function fitInSquare({ width, height }: { width: number, height: number }, side: number) {
  const scale = side / Math.max(width, height)
  return { left: (side - width * scale) / 2, top: (side - height * scale) / 2, width: width * scale, height: height * scale }
}

export const RECOMMENDED = 1
export const BY_PRICE = 3

/** One site of the search by photo with its own order and filter, as storage keeps it. */
export interface PhotoTab {
  label: string
  /** Its place. */
  value: number
  originSite: string
  whereNav: typeof RECOMMENDED | typeof BY_PRICE
  where: { recommended: boolean, newest: boolean, priOnSale: boolean, priceLimit: 'asc' | 'desc' }
}

const sites = [['Mercari', 'mercari'], ['乐天市场', 'rakuten'], ['Amazon', 'amazon']]

/** The kept tabs, or the built-in ones where those can't be read. */
export function photoTabs(kept: string): PhotoTab[] {
  const told = parseJson(kept)
  if (Array.isArray(told) && told.length === sites.length && told.every(tab => tab?.where))
    return told
  return sites.map(([label, originSite], value) =>
    ({ label, value, originSite, whereNav: RECOMMENDED, where: { recommended: true, newest: true, priOnSale: false, priceLimit: 'desc' } }))
}

export const photoTabFor = (originSite?: string) => Math.max(0, ['MERCARI', 'RAKUTEN', 'AMAZON'].indexOf(normalizeSiteValue(originSite)))

/** Each tap on the price turns its order round. */
export function sortedBy(tab: PhotoTab, whereNav: PhotoTab['whereNav']): PhotoTab {
  const turned = tab.where.priceLimit === 'asc' ? 'desc' : 'asc'
  return { ...tab, whereNav, where: { ...tab.where, ...whereNav === BY_PRICE && { priceLimit: turned } } }
}

export const photoSearchRequest = ({ originSite, whereNav, where }: PhotoTab) => ({
  originSite,
  dataProcess: 'true',
  onlyAvailable: String(where.priOnSale),
  sortBy: whereNav === BY_PRICE ? 'SORT_BY_PRICE' : 'SORT_BY_DEFAULT',
  sortOrder: whereNav === BY_PRICE && where.priceLimit !== 'asc' ? 'SORT_ORDER_DESC' : 'SORT_ORDER_ASC',
})
export type PhotoSearchRequest = ReturnType<typeof photoSearchRequest>

export function getImageSortLabel({ whereNav, where }: PhotoTab): string {
  if (whereNav !== BY_PRICE)
    return 'recommend 推荐'
  return where.priceLimit === 'asc' ? 'price_asc 价格升序' : 'price_desc 价格降序'
}

const sourcePages = [[/^pages\/index\/index$/, '首页'], [/^pages\/site\/index$/, '站点分类页'], [/goodsList/, '搜索结果页'], [/search/, '搜索页']] as const

export const getImageSourcePageLabel = (route: string): string => sourcePages.find(([pattern]) => pattern.test(route))?.[1] ?? route

interface TabRow { isShown: boolean, top: number }

/** The row of sites makes room while the user scrolls down. On iOS the bounce at either end of the page means nothing. */
export function tabRowAt(row: TabRow, top: number, { isIos, toEnd }: { isIos: boolean, toEnd: number }): TabRow {
  if (top <= (isIos ? 100 : 0))
    return { isShown: true, top }
  if (Math.abs(top - row.top) < 5)
    return row
  return { isShown: top < row.top && (row.isShown || !isIos || toEnd >= 100), top }
}

/** How users of other areas narrow and order an answer, on the phone. */
export interface LocalFilter { priOnSale: boolean, priceLimit: 'none' | 'asc' | 'desc' }

export const nextPriceLimit = { none: 'asc', asc: 'desc', desc: 'none' } as const

export function localFilterOf(kept: string): LocalFilter {
  const { priOnSale = true, priceLimit = 'none' } = (parseJson(kept) ?? {}) as Partial<LocalFilter>
  return { priOnSale, priceLimit }
}

export function filtered(goods: ListedProduct[], { priOnSale, priceLimit }: LocalFilter): ListedProduct[] {
  const direction = { none: 0, asc: 1, desc: -1 }[priceLimit]
  return goods.filter(product => !priOnSale || isOnSale(product)).sort((one, other) => direction * (Number(one.price) - Number(other.price)))
}
