/*
 * Lists the member benefits in tab order and supplies the state of a page that shows one level.
 * `useViewedLevel` turns the address into a grade; that grade drives the loaded level, the header
 * and the status bar. It registers page and scope hooks, so it belongs in a page's setup.
 */
import type { Icon } from '@/components/app-icon/icons'
import type { GiftKind } from '@/domain/membership/gifts'
import type { TextKey } from '@/locale'
import { onShow } from '@dcloudio/uni-app'
import { computed, ref } from 'vue'
import { vipLevelInformation } from '@/api/membership'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { getMatchLevel } from '@/domain/membership/levels'
import { levelHead } from '@/modules/membership/levels'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { useStatusBar } from '../shared/statusBar'

export interface Equity {
  key: 'upgrade' | 'birthday' | 'freight' | 'monthly' | 'customerService'
  /**
   * The kind of gift, which can differ from the key: 'monthly' goes with 'month' and
   * 'customerService' with 'level'.
   */
  kind: GiftKind
  title: string
  description: TextKey
  icon: Icon
}

/** In the order of their tabs, which addresses name by number. */
export const equities: Equity[] = [
  { key: 'upgrade', kind: 'upgrade', title: '升级礼包', description: 'memberEquity.upgrade', icon: 'gift' },
  { key: 'birthday', kind: 'birthday', title: '生日礼包', description: 'memberEquity.birthday', icon: 'cake' },
  { key: 'freight', kind: 'freight', title: '运费神券', description: 'memberEquity.shipping', icon: 'plane' },
  { key: 'monthly', kind: 'month', title: '每月优惠', description: 'memberEquity.monthly', icon: 'ticket-percent' },
  { key: 'customerService', kind: 'level', title: '专属客服', description: 'memberEquity.customerService', icon: 'headset' },
]

/**
 * The position counts from 0, so 'freight' gives 2. Reordering the array changes what existing
 * addresses open.
 */
export const tabOf = (key: Equity['key']) => equities.findIndex(equity => equity.key === key)

/** The level that the address names, V1 if it names none, and its gifts: loaded at each visit and for each other level. */
export function useViewedLevel(debugName: string) {
  const app = useApp()
  const asked = getMatchLevel(useQuery('level', '1').value)
  // An address whose level matches none is reported under `debugName`, and the page goes on with
  // grade 1.
  if (!asked)
    pointReport.event('vipDebug', debugName)

  const grade = ref(asked?.grade ?? 1)
  // Not loaded at once, because `onShow` below also runs at the first showing and would make it a
  // second request.
  const level = useLoad(() => vipLevelInformation(grade.value), { immediate: false, watch: grade, silent: true })
  const head = computed(() => levelHead(grade.value))
  onShow(level.reload)
  useStatusBar(() => head.value.isDark)

  // `||` also turns a grade of 0 into 1.
  return { grade, level, head, ownGrade: computed(() => app.userInfo.grade || 1) }
}
