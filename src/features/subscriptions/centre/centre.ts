/*
 * Runs the subscription centre on two paged lists: one serves the three tabs, the other the pushes
 * that the keyword tab can show instead. Tab, keyword view and filter decide what the lists fetch,
 * so they are set before a reload. Counts are renewed after the list has loaded, because its total
 * outranks the service's sums. Removals go through the service first and then load the shown list
 * anew.
 */
import type { PushRecord } from '@/api/keywordSubscriptions'
import type { Subscription } from '@/api/subscriptions'
import { onShow } from '@dcloudio/uni-app'
import { computed, reactive, ref } from 'vue'
import { delPushNews, historyPushList } from '@/api/keywordSubscriptions'
import { getCommodity, statisticSum, subscribeCancel } from '@/api/subscriptions'
import { usePagedList } from '@/composables/loading/paging'
import { loadAndTell } from '@/composables/loading/whileLoading'
import { useQuery } from '@/composables/navigation/query'
import { useTicks } from '@/composables/ui/ticks'
import { $t } from '@/locale'
import { pointReport } from '@/tracking/pointReport'
import { ask } from './ask'
import { sourceLabel } from './source'

/** Prices, sellers, keywords. */
export type Tab = 0 | 1 | 2

/** The subscription whose finds are listed. */
export interface KeywordFilter { id: number, keywords: string[] }

/**
 * Stands in the order of `Tab`, which indexes it.
 */
const tabNames = ['商品降价', '卖家上新', '商品关键字']
const limit = 10

/** The lists of the user's subscriptions, which of them is shown, and how rows are taken out of them. */
export function useCentre() {
  const query = useQuery()
  // A missing, unreadable or unknown `current` gives tab 0: '2' opens the keywords, '5' finds
  // nothing in the list.
  const tab = ref<Tab>(([0, 1, 2] as const)[Number(query.current)] ?? 0)
  const keywordView = ref<'watches' | 'pushes'>('watches')
  const filter = ref<KeywordFilter>()
  const counts = reactive([0, 0, 0])
  let hasReported = false

  const subscriptions = usePagedList<Subscription>(async ({ page }) => {
    // Held before the wait, so that the total goes to the tab it was asked for even if the user
    // switches meanwhile.
    const type = tab.value
    const { records, total } = await getCommodity({ page, limit, type })
    counts[type] = total
    return { list: records, total }
  }, { limit })

  const pushes = usePagedList<PushRecord>(async ({ page }) => {
    const { records, total } = await historyPushList({ page, limit, id: filter.value?.id ?? '' })
    return { list: records, total }
  }, { limit })

  // The keyword view matters on tab 2 alone; the other tabs keep their own view while it stands at
  // 'pushes'.
  const view = computed(() => (['prices', 'sellers', keywordView.value] as const)[tab.value])
  const list = computed(() => view.value === 'pushes' ? pushes : subscriptions)
  const ticks = useTicks<{ id: number }>(() => list.value.batches.flat())

  async function count() {
    const sums = await statisticSum().catch(() => undefined)
    if (!sums)
      return
    // The service counts sellers first.
    Object.assign(counts, [sums[1] ?? 0, sums[0] ?? 0, sums[2] ?? 0])
    // Under the pushes, `subscriptions` may still hold another tab's rows, and after a failure its
    // total can't be relied on; the service's sum stands then.
    if (view.value !== 'pushes' && subscriptions.state !== 'failed')
      counts[tab.value] = subscriptions.total ?? counts[tab.value]
    // Sent once, with the first sums that arrive; a failed count has returned above and leaves it
    // to a later one.
    if (!hasReported)
      pointReport.event('subscribe_page_view', { 当前选中Tab: tabNames[tab.value], 当前Tab下有效订阅数量: counts[tab.value], 来源页面: sourceLabel(query) })
    hasReported = true
  }

  function showAnew(isManaging = false) {
    ticks.manage(isManaging)
    // Counts only after the reload, since `count` reads the new list's total.
    list.value.reload().then(count)
  }

  function changeTab(next: Tab) {
    // Comes before the change, as it names the tab being left.
    pointReport.event('subscribe_tab_switch', { 切换目标Tab: tabNames[next], 切换前Tab: tabNames[tab.value] })
    tab.value = next
    showAnew()
  }

  function showKeywords(next: typeof keywordView.value, only?: KeywordFilter) {
    keywordView.value = next
    // Leaving out `only` clears an earlier filter, so the pushes of all subscriptions are listed
    // again.
    filter.value = only
    showAnew()
  }

  async function refresh() {
    const hasCome = await list.value.refresh()
    // Not awaited: the caller learns of the refresh without waiting for the counts.
    count()
    return hasCome
  }
  const update = () => list.value.update().then(count)
  onShow(update)

  function manage() {
    pointReport.event('subscribe_item_manage_click')
    ticks.manage()
  }

  async function cancel(ids: number[]) {
    if (ids.length === 0 || !await ask($t('subscribe.cancelTitle'), $t('subscribe.cancleDialog')))
      return
    // Reloads only on success; otherwise rows and ticks stay for another try. Manage mode is kept,
    // so more can be removed.
    if (await loadAndTell(() => subscribeCancel(ids).then(() => $t('subscribe.cancelSubscribeSuccess')), $t('common.load')))
      showAnew(ticks.isManaging)
  }

  async function deletePushes(ids: number[]) {
    // A single push goes without a question, unlike a subscription, which `cancel` always asks
    // about.
    if (ids.length === 0 || (ids.length > 1 && !await ask($t('appDialog.title'), $t('subscribe.confirmToDeleteThePushMessage'))))
      return
    if (await loadAndTell(() => delPushNews(ids).then(() => $t('subscribe.delSuccessMsg')), $t('common.load')))
      showAnew(ticks.isManaging)
  }

  function removeTicked() {
    const ids = ticks.rows.map(({ id }) => id)
    // The ids belong to push records in one view and to subscriptions in the others, so the view
    // must choose the service.
    return view.value === 'pushes' ? deletePushes(ids) : cancel(ids)
  }

  return { tab, view, filter, counts, subscriptions, pushes, list, ticks, changeTab, showKeywords, refresh, update, manage, cancel, deletePushes, removeTicked }
}
