import type { PageQuery } from '@/composables/loading/paging'
import type { ListedProduct } from '@/domain/product/product'
import type { PageAnswer } from '@/utils/pages'
import { usePagedList } from '@/composables/loading/paging'
import { retryAllAfter } from '@/composables/loading/retry'
import { goodsKeyOf } from '@/modules/goodsList/goodsPages'

/** Rows of a page, in all feeds of the home page. */
export const feedLimit = 50

/** A feed of products, which goes on by itself when the service is back. */
export function useProductFeed(ask: (query: PageQuery) => Promise<PageAnswer<ListedProduct, string>>) {
  const products = usePagedList<ListedProduct>(ask, { limit: feedLimit, key: goodsKeyOf })
  retryAllAfter(products)
  return products
}
