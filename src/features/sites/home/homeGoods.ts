import type { TabEntry } from './config'
import type { ListedProduct } from '@/domain/product/product'
import type { SiteRecord } from '@/domain/sites/site'
import type { RequestError } from '@/request/error'
import { getUnifiedProductList } from '@/api/search'
import { getHorizontalProducts, getVerticalProducts } from '@/api/templateSites'
import { amountOf } from '@/domain/goods/amounts'
import { $t } from '@/locale'
import { isRequestError } from '@/request/error'
import { shuffled } from '@/utils/lists'
import { recordsIn } from '@/utils/recordsIn'
import { requestWithRetry } from '@/utils/requestWithRetry'
import { keywordsOf, tabEntriesOf } from './config'

export interface HomeGroup { name: string, list: ListedProduct[] }

/** Goods, and the number of the page after them, if there is one. */
interface TabPage { list: ListedProduct[], hasMore?: false, cursor?: number }

export interface HomeTab {
  name: string
  first: TabPage
  getPage: (page: number) => Promise<TabPage>
}

const moduleTimeout = 15_000
const keywordTimeout = 10_000
const keywordSorts: Partial<Record<string, string>> = { KITAMURA: 'new', RAGTAG: 'price' }

const within = <Answer>(timeout: number, ask: () => Promise<Answer>) => requestWithRetry(ask, { timeout, maxRetries: 0 })

/** As cards are to show them: what is sold out boasts of no discount, and the type of a tag counts before its colour. */
const goodsIn = (list: unknown, originSite: string) => recordsIn<ListedProduct>(list).map((goods): ListedProduct => ({
  ...goods,
  originSite: goods.originSite || originSite,
  price: goods.price && Math.abs(amountOf(goods.price) ?? 0),
  discount: goods.saleStatus === 'sold_out' ? undefined : goods.discount,
  template: { underNameTags: goods.template?.underNameTags?.filter(({ type, bgc }) => type || bgc).map(tag => tag.type ? { ...tag, bgc: undefined } : tag) },
}))

/** What came of several calls, and whether any failed. When the service answered none, it fails itself. */
async function gather<Answer>(calls: Promise<Answer>[]) {
  const outcomes = await Promise.allSettled(calls)
  const answers = outcomes.flatMap(outcome => outcome.status === 'fulfilled' ? [outcome.value] : [])
  const lost = outcomes.find((outcome): outcome is PromiseRejectedResult => outcome.status === 'rejected' && isRequestError(outcome.reason, 'offline'))
  if (answers.length === 0 && lost)
    throw lost.reason
  return { answers, hasFailed: answers.length < calls.length }
}

/** The rows that have goods. */
export async function loadGroups({ value: originSite }: SiteRecord): Promise<HomeGroup[]> {
  const groups = await within(moduleTimeout, () => getHorizontalProducts({ originSite }))
  return groups.map(({ name, productResponses }) => ({ name, list: goodsIn(productResponses, originSite) })).filter(({ list }) => list.length > 0)
}

async function loadTab({ name = '', fetch_path: path = '', fetch_mark: mark = '', has_page: hasPages }: TabEntry, originSite: string): Promise<HomeTab> {
  async function getPage(page: number): Promise<TabPage> {
    const answer = await within(moduleTimeout, () => getVerticalProducts({ originSite, path, mark, page }))
    const list = goodsIn(answer?.list, originSite)
    return hasPages && page < (answer?.totalPage ?? 0) ? { list, cursor: page + 1 } : { list, hasMore: false }
  }
  return { name, first: await getPage(1), getPage }
}

/** One tab of what the site's keywords find, mixed. */
async function fallbackByKeywords(site: SiteRecord) {
  const query = { originSite: site.value, page: 1, limit: 20, toTranslate: 0, sort: keywordSorts[site.value] ?? 'num_likes' } as const
  const { answers, hasFailed } = await gather(keywordsOf(site).map(({ value: keyword }) => within(keywordTimeout, () => getUnifiedProductList({ ...query, keyword }))))
  const first = { list: shuffled(answers.flatMap(answer => goodsIn(answer?.list, site.value))), hasMore: false } as const
  return { tab: { name: $t('search.recommend'), first, getPage: async () => first }, hasFailed }
}

const hasGoods = ({ first }: HomeTab) => first.list.length > 0

/** The tabs that have goods. What fails or takes too long is left out; `hasFailed` tells it. */
export async function loadTabs(site: SiteRecord): Promise<{ tabs: HomeTab[], hasFailed: boolean }> {
  // A shop that is down or slow may still have its goods in the search.
  const { answers, hasFailed } = await gather(tabEntriesOf(site).map(entry => loadTab(entry, site.value)))
    .catch((error: RequestError) => error.isUnsent ? Promise.reject(error) : { answers: [], hasFailed: true })
  if (answers.some(hasGoods))
    return { tabs: answers.filter(hasGoods), hasFailed }
  const fallback = await fallbackByKeywords(site)
  return { tabs: [fallback.tab].filter(hasGoods), hasFailed: hasFailed || fallback.hasFailed }
}
