import type { PagedList, PageQuery } from '@/composables/loading/paging'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { PageAnswer } from '@/utils/pages'
import { computed, reactive, ref, watch } from 'vue'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { usePagedList } from '@/composables/loading/paging'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'

/** `sort` is "1" for the newest first, "2" for those that end first. */
export interface CouponFilter { site: string, sort: string }

export const noFilter: CouponFilter = { site: '', sort: '1' }

type Ask<Tab> = (query: PageQuery<number> & CouponFilter, tab: Tab) => Promise<PageAnswer<CouponRecord, number>>

export interface CouponLists<Tab extends string> {
  readonly tab: Tab
  /** Holds for all tabs. */
  readonly filter: CouponFilter
  /** That of the tab on show. */
  readonly list: PagedList<CouponRecord>
  /** Nothing for a tab that is to load when it is next shown. */
  listOf: (tab: Tab) => PagedList<CouponRecord> | undefined
  show: (tab: Tab) => void
  filterBy: (filter: CouponFilter) => void
  /** The coupons have changed, so what the other tabs hold is out of date. */
  forgetOthers: () => void
}

/** A list for each tab of a coupon page, under one filter. Each loads when its tab is first shown. */
export function useCouponLists<Tab extends string>(tabs: Tab[], ask: Ask<Tab>, start: { tab?: Tab, site?: string } = {}): CouponLists<Tab> {
  const app = useApp()
  const tab = ref<string>(start.tab ?? tabs[0])
  const filter = ref({ ...noFilter, site: start.site ?? '' })
  const loaded = ref([tab.value])

  const lists = new Map<string, PagedList<CouponRecord>>(tabs.map(own => [own, usePagedList<CouponRecord, number>((query) => {
    // Only who scrolls waits for these pages; an update asks for them, too.
    if (query.page > 1 && lists.get(own)!.state === 'loading')
      pointReport.pageReport(`滚动到底_${own}`)
    return ask({ ...query, ...filter.value }, own)
  })]))
  const list = computed(() => lists.get(tab.value)!)

  function forgetOthers() {
    loaded.value = [tab.value]
  }

  function load() {
    if (app.isLogin)
      list.value.reload()
  }

  function restart() {
    forgetOthers()
    load()
  }

  function show(next: Tab) {
    pointReport.pageReport(`切换tab_${next}`)
    tab.value = next
    if (loaded.value.includes(next))
      return
    loaded.value.push(next)
    load()
  }

  function filterBy(next: CouponFilter) {
    filter.value = next
    restart()
  }

  watch(() => app.token, restart)
  ensureLogin()

  const listOf = (own: Tab) => loaded.value.includes(own) ? lists.get(own) : undefined
  return reactive({ tab, filter, list, listOf, show, filterBy, forgetOthers }) as CouponLists<Tab>
}
