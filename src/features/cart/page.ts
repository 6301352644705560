import type { InjectionKey } from 'vue'
import type { CartLine } from '@/domain/cart/cart'
import type { CartTab, Errand, ShowWork } from '@/domain/cart/showing'
import { onHide, onShow, onUnload } from '@dcloudio/uni-app'
import { computed, inject, provide, reactive, ref, watch } from 'vue'
import { getStorageSync, removeStorageSync } from '@/config/storage'
import { planShow } from '@/domain/cart/showing'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { useSetting } from '@/store/setting'
import { pointReport } from '@/tracking/pointReport'
import { useHelpBuyList } from './helpBuy/list'
import { useOwnCart } from './own/cart'
import { useViewReports } from './viewReports'

function createCartPage() {
  const app = useApp()
  const setting = useSetting()
  const selection = useCartSelection()

  /** The tab that whoever opens the cart asks for, if anybody does. */
  function readWish(): CartTab | undefined {
    const wantsHelpBuy = getStorageSync('isCartShowPLR')
    return wantsHelpBuy === '' ? undefined : wantsHelpBuy && setting.temp_mp_daigou ? 'shopForYou' : 'DIYPicking'
  }

  const tab = ref(readWish() ?? 'DIYPicking')
  /** A list is drawn from its first showing on, and stays. */
  const openedTabs = reactive(new Set([tab.value]))
  const loadedTabs = new Set<CartTab>()
  const isManaging = ref(false)
  const isInFront = ref(false)

  let changesSeen = selection.changes
  /** Other carts that are alive load again when they are shown. This one has it already. */
  function tellOthers() {
    selection.markChanged()
    changesSeen++
  }

  const own = useOwnCart(tellOthers)
  const helpBuy = useHelpBuyList(tellOthers)
  const shown = computed(() => tab.value === 'DIYPicking' ? own : helpBuy)
  const reports = useViewReports(tab, own, helpBuy)

  let left: { errand: Errand, line?: CartLine } | undefined

  async function run(work: ShowWork, line?: CartLine) {
    const list = shown.value
    if (work === 'nothing')
      return
    loadedTabs.add(tab.value)
    const needsTop = await (work === 'compare' ? list.compare() : work === 'refreshLine' ? own.refreshAfterVisit(line!) : list.load())
    if (needsTop)
      list.scroller.value?.toTop(false)
    reports.reportView()
  }

  function setManaging(isOn: boolean) {
    (tab.value === 'DIYPicking' ? selection.diy : selection.helpBuy).toDelete.clear()
    isManaging.value = isOn
  }

  function showTab(next: CartTab) {
    if (next === tab.value)
      return
    setManaging(false)
    tab.value = next
    openedTabs.add(next)
  }

  function switchTab(next: CartTab) {
    showTab(next)
    if (!loadedTabs.has(next))
      run('load')
  }

  function show() {
    if (changesSeen !== selection.changes) {
      changesSeen = selection.changes
      loadedTabs.clear()
      own.showTicked()
    }
    const plan = planShow({ tab: tab.value, wish: readWish(), isLoaded: loadedTabs.has(tab.value), errand: left?.errand })
    removeStorageSync('isCartShowPLR')
    isInFront.value = true
    reports.markView()
    showTab(plan.tab)
    run(plan.work, left?.line)
    left = undefined
  }
  onShow(show)
  onHide(() => isInFront.value = false)
  onUnload(() => isInFront.value = false)
  // Who goes back while his order is being made is here first.
  watch(() => selection.changes, () => isInFront.value && changesSeen !== selection.changes && show())

  watch(() => setting.temp_mp_daigou, isOffered => isOffered || switchTab('DIYPicking'))

  // Nobody sees the lines of who was logged in before.
  watch(() => app.isLogin && String(app.uid), () => {
    own.reset()
    helpBuy.reset()
    loadedTabs.clear()
    setManaging(false)
    if (isInFront.value)
      run('load')
  })

  return {
    tab,
    openedTabs,
    isManaging,
    isInFront,
    own,
    helpBuy,
    /** Has the user bind what an order needs. */
    bindForm: ref<{ open: () => void }>(),
    switchTab,
    switchManage() {
      setManaging(!isManaging.value)
      if (isManaging.value)
        reports.reportManaging()
    },
    toTop() {
      pointReport.pageReport('返回顶部按钮被点击')
      shown.value.scroller.value?.toTop()
    },
    /** Says why the next page is opened, which decides what happens on the way back. */
    leaveFor(errand: Errand, line?: CartLine) {
      left = { errand, line }
    },
  }
}

export type CartPage = ReturnType<typeof createCartPage>

const key: InjectionKey<CartPage> = Symbol('cart page')

export const provideCartPage = () => provide(key, createCartPage())
export const useCartPage = () => inject(key)!
