/*
 * Serves the discount zone with the user's way in from the home page and with a paged list of
 * goods under one choice. The loader of the list reads the choice at each page, so paging goes on
 * under whatever was chosen last. The categories load on their own and only feed the choices on
 * offer.
 */
import type { GoodsPage } from '@/api/search'
import type { DiscountChoice } from '@/domain/search/zones'
import { computed, shallowRef, watch } from 'vue'
import { getMercariDiscount } from '@/api/search'
import { getMercariCategory } from '@/api/searchFilters'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { discountChoices, discountQueryOf } from '@/domain/search/zones'
import { useGoodsPages } from '@/modules/goodsList/goodsPages'
import { showError } from '@/request/error'
import { homeFunnel, resolveZoneEntranceFromRoute } from '@/tracking/funnels'
import { asCard } from '../plainCards'

export const zoneSearchPage = '/subPackages/pagesOther/discountZone/search'

/** How the user came from the home page, and the query that passes this on to the zone's next page. */
export function useHomeWay() {
  const query = useQuery()
  const entry = homeFunnel.resolveEntry(query.gsChain)
  // Without an entry this is an empty object, which can still be spread into a query.
  const onward = entry ? { ...homeFunnel.buildQuery(entry), sourcePage: resolveZoneEntranceFromRoute(query) } : {}
  return { entry, isOfZone: entry === 'mercari' || entry === 'mercari_search', onward }
}

/** The zone's goods under one `choice`. `onFirstPage` hears only of the newest one. */
export function useDiscountGoods(search: { keyword?: string, toTranslate: number }, onFirstPage?: (page: GoodsPage) => void) {
  const choice = shallowRef<DiscountChoice>()

  const categories = useLoad(getMercariCategory)
  watch(() => categories.state, state => state === 'failed' && showError(categories.error))
  const choices = computed(() => discountChoices(categories.data ?? []))

  const goods = useGoodsPages(async (paging) => {
    // Held before the request, because the choice may change while it runs. The shallow ref hands
    // back the very object that was set, so comparing by identity tells an outdated answer.
    const asked = choice.value
    const answer = await getMercariDiscount({ ...paging, ...search, ...discountQueryOf(asked) })
    if (paging.page === 1 && asked === choice.value)
      onFirstPage?.(answer)
    return { list: answer.list?.map(asCard), hasMore: answer.meta?.hasNext }
  }, { limit: 40 })

  function choose(next?: DiscountChoice) {
    // Must come before the reload, whose loader reads it.
    choice.value = next
    goods.reload()
  }

  return { goods, choice, choices, choose }
}
