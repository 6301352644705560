/*
 * Loads two paged lists of visits, goods and sellers, and shows the one whose tab is open, grouped
 * by day. The days and the ticks both derive from the flat visits of that list, so they follow
 * each page that arrives. Deleting asks the service first and only then takes the visits out of
 * the ticks and the list.
 */
import type { Footprint } from '@/api/footprints'
import { computed, ref, watch } from 'vue'
import { deleteUserFootprintByIds, getUserFootprint } from '@/api/footprints'
import { useLoginGate } from '@/composables/account/loginGate'
import { usePagedList } from '@/composables/loading/paging'
import { useTicks } from '@/composables/ui/ticks'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { reportFootprints } from '@/tracking/funnels'
import { daysOf } from './days'

const limit = 9

/**
 * Both conditions are needed for more: 9 visits on page 1 of 2 give true, 8 give false, and so
 * does a missing list.
 */
const useVisits = (type: 0 | 1) => usePagedList(async ({ page }) => {
  const { list, total, totalPage } = await getUserFootprint({ page, limit, type })
  return { list, total, hasMore: list?.length >= limit && page < totalPage }
}, { limit })

/** What the user has looked at, day by day. */
export function useFootprints() {
  const lists = { goods: useVisits(0), sellers: useVisits(1) }
  const tab = ref<keyof typeof lists>('goods')
  const list = computed(() => lists[tab.value])
  const visits = computed(() => list.value.batches.flat())
  const ticks = useTicks(() => visits.value)
  const days = computed(() => daysOf(visits.value))

  // A day that is ticked as a whole stays so when the next page brings more of it.
  watch(days, (now, before) => {
    // Days are matched by title, because regrouping makes new Day objects.
    const whole = before.filter(day => ticks.hasAll(day.visits)).map(day => day.title)
    ticks.set(now.filter(day => whole.includes(day.title)).flatMap(day => day.visits), true)
  })

  async function open() {
    await Promise.all([lists.goods.reload(), lists.sellers.reload()])
    reportFootprints(tab.value, list.value.total ?? 0)
  }

  if (useLoginGate(open))
    open()

  function changeTab() {
    ticks.manage(false)
    list.value.reload()
  }

  function manage() {
    ticks.manage()
    if (ticks.isManaging)
      tw($t('goods_list.manageTips'), 'none', 1000)
  }

  async function remove(gone: Footprint[]) {
    if (gone.length === 0)
      return
    // Kept before the await, since the user may change tabs while the deletion runs.
    const shown = list.value
    await deleteUserFootprintByIds(gone.map(({ id }) => id))
    ticks.set(gone, false)
    shown.remove(...gone)
    tw($t('goods_list.manageDelSuccess'), 'success', 1000)
  }

  return { lists, tab, list, days, ticks, changeTab, manage, remove }
}
