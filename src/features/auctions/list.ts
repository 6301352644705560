import type { AuctionFilter } from '@/domain/auctions/filter'
import type { AuctionTab } from '@/domain/auctions/status'
import type { AuctionOrder } from '@/domain/orders/auctionOrder'
import { computed, ref, shallowRef } from 'vue'
import { getAuctionOrderList } from '@/api/auctions'
import { usePagedList } from '@/composables/loading/paging'
import { useQuery } from '@/composables/navigation/query'
import { defaultFilter, isDefaultFilter } from '@/domain/auctions/filter'
import { PAGE_STATUS } from '@/domain/auctions/status'

/** The bids of one tab, through the user's filter. */
export function useAuctionList() {
  const { statusId } = useQuery()
  const tab = ref<AuctionTab>(Object.values(PAGE_STATUS).find(code => String(code) === statusId) ?? PAGE_STATUS.AUCTION)
  /** Nothing while the tab's default holds. */
  const ownFilter = shallowRef<AuctionFilter>()
  const filter = computed(() => ownFilter.value ?? defaultFilter(tab.value))

  // A call by GET sends an empty text for what is undefined.
  function ask(page: number, limit: number) {
    const { originSite, sortType } = filter.value
    const chosen = { ...originSite && { originSite }, ...sortType !== undefined && { sortType } }
    return getAuctionOrderList({ version: 'V2', biddingStatus: tab.value, page, limit, ...chosen })
  }
  const list = usePagedList<AuctionOrder>(({ page, limit }) => ask(page, limit))

  function changeTab(next: AuctionTab) {
    tab.value = next
    list.reload()
  }

  function changeFilter(next: AuctionFilter) {
    ownFilter.value = isDefaultFilter(next, tab.value) ? undefined : next
    list.reload()
  }

  /** A bid as it stands now, which its card then shows too; nothing when that can't be had. */
  async function reread(order: AuctionOrder) {
    const answer = await ask(1, Math.max(5, list.batches.flat().length)).catch(console.error)
    const fresh = answer?.list?.find(({ id }) => String(id) === String(order.id))
    if (fresh)
      list.replace(order, fresh)
    return fresh
  }

  return { list, tab, filter, filterTouched: computed(() => Boolean(ownFilter.value)), changeTab, changeFilter, reread }
}
