import type { GoodsQuery } from '@/api/search'
import type { ListedProduct } from '@/domain/product/product'
import type { Category } from '@/domain/sites/category'
import { getProductsSelfOperatedlist } from '@/api/search'
import { usePagedList } from '@/composables/loading/paging'
import { uigo } from '@/composables/navigation/uigo'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { getCategoryList } from '@/store/categories'
import { appendGsChainFromRoute } from '@/tracking/route'
import { addQuery } from '@/utils/address'

export const site = 'SELFSTORE'

const pages = {
  tree: '/subPackages/pagesB/selfOperatedMall/productCategory',
  category: '/subPackages/pagesB/selfOperatedMall/productCategorySecond',
}

/** The way into the store is passed on from page to page. */
export const openMallPage = (name: keyof typeof pages, query = {}) =>
  uigo(appendGsChainFromRoute(addQuery(pages[name], query)))

/** The store's categories, which are kept for the page that lists one of them. */
export async function loadMallTree() {
  const tree = await getCategoryList(site)
  safeSetStorageSync('selfStoreCategoryList', tree)
  return tree
}

export const keptMallTree = () => (getStorageSync('selfStoreCategoryList') || []) as Category[]

/** `question` is read at each call: when it changes, `reload`. */
export const useMallGoods = (question: () => GoodsQuery, limit = 40) => usePagedList<ListedProduct>(
  ({ page }) => getProductsSelfOperatedlist({ originSite: site, toTranslate: 0, page, limit, ...question() }),
  { limit, key: ({ id }) => id },
)
