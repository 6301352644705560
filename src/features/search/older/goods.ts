import type { Ref } from 'vue'
import type { ListRules } from './listRules'
import type { PagedList } from '@/composables/loading/paging'
import type { ListedProduct } from '@/domain/product/product'
import type { GoodsFetchResult } from '@/domain/search/goodsAnswer'
import type { SiteSearch } from '@/domain/search/searchConfig'
import { readGoodsPage } from '@/modules/goodsList/fetchGoodsData'
import { useGoodsPages } from '@/modules/goodsList/goodsPages'

const keyOf = ({ externalId, id, url }: ListedProduct) => externalId || id || url

/** The goods of an older list. A keyword that names a coupon or a product finds none. `onPage` hears only of the newest call. */
export function useGoods(site: string, rules: Ref<ListRules>, question: Ref<SiteSearch>, onPage: (page: GoodsFetchResult) => void) {
  let newest = 0

  const list: PagedList<ListedProduct> = useGoodsPages(async ({ page: place, cursor }) => {
    const own = ++newest
    const { goodsIn, isCouponCode, queryOf, ask, fullPage, keepsNameless } = rules.value
    const { keyword } = question.value
    if (goodsIn(keyword) || isCouponCode(keyword))
      return []

    const page = await readGoodsPage(site, ask(queryOf(question.value, place, cursor)), place + 1)
    if (own === newest)
      onPage(page)
    // A site that doesn't say where its goods end may repeat its last page for ever.
    const listed = new Set(place > 0 ? list.batches.flat().map(keyOf) : [])
    const hasMore = page.hasNext ?? (page.data.length >= fullPage && page.data.some(goods => !listed.has(keyOf(goods))))
    return { list: keepsNameless ? page.data : page.data.filter(keyOf), hasMore, cursor: page.cursor }
  }, { firstPage: 0, key: keyOf })

  return list
}
