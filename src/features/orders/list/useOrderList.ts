/*
 * Keeps what the user wants to see, as tab, filter, keyword and dates, and loads the matching
 * orders page by page. Each change is written to `view` first and followed by a reload, because
 * the request reads `view` when it is made. Counts of the tabs are kept beside it, to tell on a
 * later showing whether the list has to be loaded again.
 */
import type { ListQuery } from './tabs'
import type { OrderCounts } from '@/api/orders'
import { onShow } from '@dcloudio/uni-app'
import { computed, reactive } from 'vue'
import { getOrderList, orderData } from '@/api/orders'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { usePagedList } from '@/composables/loading/paging'
import { useQuery } from '@/composables/navigation/query'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { OrderTab } from '@/domain/orders/orderButtons'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { countOf, mainTabs, openingPlace, parcelFilters, tabFacts } from './tabs'

/** Which orders the user wants to see, and those orders. */
export function useOrderList() {
  const app = useApp()
  const filters = computed(() => parcelFilters(app.userInfo.isNewTransfer))
  // The address is read once, against the filters known at that moment, while `filters` itself
  // goes on following `isNewTransfer`.
  const view = reactive({ ...openingPlace(useQuery<ListQuery>(), filters.value), dateRange: [] as string[] })
  const packageStatus = () => filters.value[view.filterIndex]?.status ?? ''

  const orders = usePagedList(page =>
    getOrderList({ ...page, type: view.tab, keyword: view.keyword, dateRange: view.dateRange.join(), packageStatus: packageStatus() }))

  const report = (action: string) => pointReport.pageReport(`${tabFacts[view.tab]?.name ?? '未知'}_${action}`)

  let counts: OrderCounts | undefined

  /** Tells whether orders have moved between the tabs since they were last counted. */
  async function recount(): Promise<boolean> {
    // A failed count is swallowed: the earlier counts stay for the next comparison, and the answer
    // is that nothing has moved.
    const fresh = await orderData().catch(() => undefined)
    if (!fresh)
      return false
    const before = counts
    counts = fresh
    // The first successful count has nothing to compare with. It sends the page view report
    // instead, and gives false.
    if (before)
      return mainTabs.some(tab => countOf(before, tab) !== countOf(fresh, tab))
    const count = countOf(fresh, view.tab) || orders.batches.flat().length
    pointReport.event('order_page_view', { 当前选中Tab: tabFacts[view.tab]?.name ?? view.tab, 当前Tab下订单数量: count, 来源页面: '订单列表' })
    return false
  }

  function refresh() {
    // Not waited for, so a refresh ends with the list and not with the counts.
    recount()
    return orders.refresh()
  }
  const update = () => Promise.all([orders.update(), recount()])

  function switchTo(tab: number) {
    const nameOf = (which: number) => tabFacts[which]?.switchName ?? which
    // Must come before `view.tab` changes, as it names the tab being left. The `report` below
    // comes after the change and bears the new tab's name.
    pointReport.event('order_tab_switch', { 切换目标Tab: nameOf(tab), 切换前Tab: nameOf(view.tab) })
    view.tab = tab
    // The parcel status goes out with the request on whatever tab, so a filter left over from the
    // warehouse's tab would narrow this one too.
    if (tab === OrderTab.photosToConfirm)
      view.filterIndex = 0
    report('切tab')
    orders.reload()
  }

  function filterParcels(filterIndex: number) {
    Object.assign(view, { tab: OrderTab.atWarehouse, filterIndex })
    report(`切换二级tab_${filters.value[filterIndex].alias}`)
    orders.reload()
  }

  function search(text: string) {
    const keyword = text.trim()
    // Compared after trimming, so spaces around the same keyword do not load the list again.
    if (keyword === view.keyword)
      return
    view.keyword = keyword
    pointReport.event('order_search_submit', { 搜索关键词: keyword })
    orders.reload()
  }

  function filterDates(dateRange: string[]) {
    view.dateRange = dateRange
    pointReport.event('order_filter_click', { 已选筛选条件: `date:${dateRange.join()},site:` })
    orders.reload()
  }

  let isFirstShow = true
  onShow(async () => {
    // Read before the mark is cleared below. On the first show it is cleared without being looked
    // at.
    const isKnownStale = !isFirstShow && getStorageSync('showorder')
    if (isFirstShow)
      report('进入页面')
    isFirstShow = false
    safeSetStorageSync('showorder', false)
    if (!ensureLogin())
      return
    // Known changes renew list and counts together. Otherwise the counts are asked for first, and
    // the orders are updated only if the number of some main tab differs.
    if (isKnownStale)
      await update()
    else if (await recount())
      await orders.update()
  })

  return { view, filters, orders, packageStatus, report, recount, refresh, update, switchTo, filterParcels, search, filterDates }
}

export type OrderList = ReturnType<typeof useOrderList>
