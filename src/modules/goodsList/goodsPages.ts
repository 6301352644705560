import type { Ask, Options, PagedList } from '@/composables/loading/paging'
import type { ListedProduct } from '@/domain/product/product'
import { usePagedList } from '@/composables/loading/paging'
import { sensitiveWordFeedback } from './fetchGoodsData'

/** Goods of different sites may share an id, and on some sites an `id` isn't the product's own. */
export function goodsKeyOf({ originSite, externalId, id, externalProductId, url }: ListedProduct) {
  const key = externalId || id || externalProductId || url
  return key && `${originSite} ${key}`
}

/** A paged list of goods. A search that the service holds back isn't sent again: the list ends there, and its `error` says why. */
export function useGoodsPages<Cursor = string>(ask: Ask<ListedProduct, Cursor>, options: Options<ListedProduct> = {}): PagedList<ListedProduct> {
  return usePagedList<ListedProduct, Cursor>((query, showEarly) => ask(query, showEarly).catch((error: unknown) => {
    if (sensitiveWordFeedback(error))
      return { list: [], refusal: error }
    throw error
  }), { key: goodsKeyOf, ...options })
}
