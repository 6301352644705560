import type { Ref } from 'vue'
import type { ListRules } from './listRules'
import type { ListedProduct } from '@/domain/product/product'
import type { GoodsFetchResult } from '@/domain/search/goodsAnswer'
import type { SiteSearch } from '@/domain/search/searchConfig'
import { readGoodsPage } from '@/modules/goodsList/fetchGoodsData'
import { useGoodsPages } from '@/modules/goodsList/goodsPages'
import { useApp } from '@/store/app'

const keyOf = ({ externalId, id, url }: ListedProduct) => externalId || id || url

/** The goods of an older list. A keyword that names a product finds none, nor does a coupon's code, which is a word like any other for guests. `onPage` hears only of the newest call. */
export function useGoods(site: string, rules: Ref<ListRules>, question: Ref<SiteSearch>, onPage: (page: GoodsFetchResult) => void) {
  let newest = 0
  /** A site that doesn't say where its goods end may repeat its last page for ever. */
  let last = { place: -1, keys: new Set<unknown>() }

  return useGoodsPages(async ({ page: place, cursor }) => {
    const own = ++newest
    const { goodsIn, isCouponCode, queryOf, ask, fullPage, keepsNameless } = rules.value
    const { keyword } = question.value
    if (goodsIn(keyword) || (isCouponCode(keyword) && useApp().isLogin))
      return []

    const page = await readGoodsPage(site, ask(queryOf(question.value, place, cursor)), place + 1)
    const isRepeated = last.place === place - 1 && page.data.every(goods => last.keys.has(keyOf(goods)))
    const hasMore = page.hasNext ?? (page.data.length >= fullPage && !isRepeated)
    if (own === newest) {
      last = { place, keys: new Set(page.data.map(keyOf)) }
      onPage(page)
    }
    return { list: keepsNameless ? page.data : page.data.filter(keyOf), hasMore, cursor: page.cursor }
  }, { firstPage: 0, key: keyOf })
}
