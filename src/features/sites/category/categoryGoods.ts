import type { GoodsPage, GoodsQuery } from '@/api/search'
import type { ListedProduct } from '@/domain/product/product'
import type { Category } from '@/domain/sites/category'
import type { SiteExceptions } from '@/domain/sites/site'
import * as api from '@/api/search'
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { nothingFound } from '@/modules/goodsList/fetchGoodsData'

/** Whose goods are shown. */
export interface Shelf { site: string, isTempSite?: boolean, top?: Category, child?: Category }

/** How far into a shelf the reader has come. */
export interface Position {
  /** The page to ask for next, unless the site goes by a `cursor`. */
  page: number
  cursor?: string
  hasNext: boolean
  /** Fetched, but not shown yet. */
  rest: ListedProduct[]
}

interface Fetched { list: ListedProduct[], hasNext: boolean, cursor?: string }

interface SiteConfig {
  startPage: number
  fetch: (shelf: Shelf, position: Position) => Promise<Fetched>
  /** A page is shown in portions: so many at its arrival, so many each time after. Without them it is shown whole. */
  portions?: [first: number, later: number]
}

const leastGoods = 8
/** A site that promises more and sends nothing is not asked for ever. */
const mostTopUps = 10

/** A category that has none below it holds goods itself. */
const categoryOf = ({ top, child = top }: Shelf) => child?.linkedId || child?.child?.[0]?.linkedId || ''

const queryOf = (shelf: Shelf, page: number): GoodsQuery =>
  ({ keyword: '', priceOrder: '', salesOrder: '', news: 0, limit: 40, toTranslate: 0, page, cid: categoryOf(shelf) })

const nothing: Fetched = { list: [], hasNext: false }

function searched(call: (query: GoodsQuery) => Promise<GoodsPage>): SiteConfig {
  return {
    startPage: 1,
    async fetch(shelf, { page }) {
      if (!shelf.top)
        return nothing
      const answer = await call({ ...queryOf(shelf, page), originSite: shelf.site }).catch(nothingFound(shelf.site))
      if (!answer)
        return nothing
      const { list, totalPage = 0, meta } = answer
      return { list, hasNext: page < totalPage || meta?.hasNext === true }
    },
  }
}

const NEW_SITE_CONFIG = searched(api.getUnifiedProductList)

const SITE_CONFIG: SiteExceptions<SiteConfig> = {
  'MERCARI': {
    startPage: 0,
    portions: [8, 8],
    async fetch(shelf, { page }) {
      const { list, meta } = await api.getProductslist(queryOf(shelf, page))
      return { list, hasNext: meta?.hasNext ?? list?.length > 0 }
    },
  },
  'RAKUMA': searched(api.getGoodsBySearch),
  'PAYPAY': searched(({ keyword, ...query }) => api.getPaypaySearchList(query)),
  'SURUGA': searched(api.getSurugaSearchList),
  'RAKUTEN': searched(query => api.getRakutenSearchList({ ...query, news: '' })),
  'ANIMATE': searched(api.getAnimateSearchList),
  'SELFSTORE': searched(api.getProductsSelfOperatedlist),
  'YAHOO-AUCTIONS': searched(api.getYAHOOSearchList),
  'ZOZOTOWN': {
    startPage: 0,
    portions: [8, 15],
    async fetch({ top, child }, { page }) {
      const { count, data } = await api.getCategoryGoodsJsoup({ categoryOne: top?.linkedId ?? '', categoryTwo: child?.linkedId ?? '', pno: page })
      return { list: data, hasNext: page < count }
    },
  },
  'BUNJANG': {
    startPage: 0,
    async fetch(shelf, position) {
      if (!shelf.top)
        return nothing
      const { list, meta, cursor } = await api.getCustomMallDataList({ ...queryOf(shelf, 0), originSite: 'BUNJANG', ...position.cursor && { cursor: position.cursor } })
      return { list, cursor, hasNext: meta?.hasNext === true }
    },
  },
}

const getSiteConfig = ({ site }: Shelf) => SITE_CONFIG[normalizeSiteValue(site)] ?? NEW_SITE_CONFIG

/** Fetches pages until there are enough goods to fill the screen. What came before a failure is kept. */
async function topUp(shelf: Shelf, { fetch }: SiteConfig, from: Position): Promise<Position> {
  let position = from
  for (let round = 0; round < mostTopUps && position.hasNext && position.rest.length < leastGoods; round++) {
    try {
      const { list, hasNext, cursor } = await fetch(shelf, position)
      position = { page: position.page + 1, cursor, hasNext, rest: [...position.rest, ...list ?? []] }
    }
    catch (error) {
      if (position.rest.length === 0)
        throw error
      break
    }
  }
  return position
}

/** The goods that follow a position, and where that leads; nowhere after the last ones. */
export async function nextGoods(shelf: Shelf, from?: Position): Promise<{ list: ListedProduct[], hasMore?: false, cursor?: Position }> {
  const config = getSiteConfig(shelf)
  const [first, later] = config.portions ?? [Infinity, Infinity]
  const position = from?.rest.length ? from : await topUp(shelf, config, from ?? { page: config.startPage, hasNext: true, rest: [] })
  const count = position === from ? later : first
  const rest = position.rest.slice(count)
  const list = position.rest.slice(0, count)
  return position.hasNext || rest.length > 0 ? { list, cursor: { ...position, rest } } : { list, hasMore: false }
}

/** The category that a site opens with: the one asked for, else the first that has any below it. */
export const firstCategory = (tree: Category[], linkedId?: number | string): Category | undefined =>
  tree.find(category => linkedId && String(category.linkedId) === String(linkedId)) ?? tree.find(({ child }) => child) ?? tree[0]
