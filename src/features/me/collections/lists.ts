/*
 * Keeps two paged lists for one site, goods and sellers, in step with collect events sent from
 * elsewhere and with deletions made here. Both event handlers go through `patch`, which changes
 * the loaded rows in place instead of fetching again. `discard` goes through `drop`, which asks
 * the service first.
 */
import type { CollectedProduct } from '@/api/collections'
import type { PagedList } from '@/composables/loading/paging'
import type { SellerChange } from '@/modules/sellers/following'
import { collectDelete, getCollectUserList, getSellerCollectList, sellerCollectDelete } from '@/api/collections'
import { usePagedList } from '@/composables/loading/paging'
import { listen } from '@/composables/ui/listen'
import { isSameSite } from '@/domain/sites/siteList'

interface GoodsChange { productId: string | number, isCollected: boolean, productInfo?: CollectedProduct }

/** What the user keeps of a site. The lists follow what he does on the pages of products and sellers, and so keep their place. */
export function useCollections(site: () => string) {
  // `site` is a getter and is called inside each query, so a later page request uses the site of
  // that moment.
  const goods = usePagedList(query => getCollectUserList({ ...query, originSite: site() }), { limit: 12 })
  const sellers = usePagedList(query => getSellerCollectList({ ...query, originSite: site() }), { limit: 8 })

  function patch<Row extends { originSite: string }>(list: PagedList<Row>, isMeant: (row: Row) => boolean, isCollected: boolean, added?: Row) {
    // Only loaded rows are searched. An event that agrees with the list changes nothing, so a
    // repeated "collected" adds no second row.
    const held = list.batches.flat().find(isMeant)
    if (held && !isCollected)
      list.remove(held)
    // Without row data, or for a row of another site, nothing is added.
    if (!held && isCollected && added && isSameSite(added.originSite, site()))
      list.prepend(added)
  }

  listen<GoodsChange>('goodsCollectChanged', ({ productId, isCollected, productInfo }) =>
    patch(goods, row => [row.externalProductId, row.productId].map(String).includes(String(productId)), isCollected, productInfo))
  listen<SellerChange>('sellerCollectChanged', ({ sellerId, isCollected, sellerInfo }) =>
    patch(sellers, row => String(row.sellerId) === String(sellerId), isCollected, sellerInfo))

  async function drop<Row extends { id: number }>(list: PagedList<Row>, ask: typeof collectDelete, ids: number[]) {
    // If the request rejects, the rows stay. They are looked up only after it, so the list is
    // taken as it stands then.
    await ask({ ids: ids.join() })
    list.remove(...list.batches.flat().filter(({ id }) => ids.includes(id)))
  }

  /** Removes rows at the service, and then here. */
  const discard = (kind: 'goods' | 'sellers', ids: number[]) => kind === 'goods' ? drop(goods, collectDelete, ids) : drop(sellers, sellerCollectDelete, ids)

  return { goods, sellers, discard }
}
