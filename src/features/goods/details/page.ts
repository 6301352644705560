import type { InjectionKey } from 'vue'
import type { PageKind } from './kind'
import type { Goods } from '@/domain/goods/goods'
import { onHide, onShow } from '@dcloudio/uni-app'
import { inject, provide, watch } from 'vue'
import { useApp } from '@/store/app'
import { useQuickBuy } from '@/store/quickBuy'
import { loginFailure } from '../loader/failure'
import { useSellerNotes } from '../notes/sellerNotes'
import { useBuying } from './buying'
import { useClock } from './clock'
import { useEntry } from './entry'
import { useExtras } from './extras'
import { useFollowUps } from './followUps'
import { useLookUps } from './lookUps'
import { useProduct } from './product'
import { useReports } from './reports'
import { useSelection } from './selection'
import { useSubscriptions } from './subscriptions'

function createGoodsPage(kind: PageKind) {
  const entry = useEntry(kind, { found, needsLogin })
  const product = useProduct(kind, entry, { shown, refreshed, isBusy })
  const { selection, selectAgain } = useSelection(entry, product)
  const { lookUps: common, lookUpSeller, lookUpRecommendations } = useLookUps(entry, product)
  const lookUps = { ...common, ...kind.useLookUps?.(entry, product, selection) }
  const { followUps, processLoginData } = useFollowUps(entry, product, selection)
  const { reports, reportView } = useReports(entry, product, selection)
  const clock = useClock(product)
  const sellerNotes = useSellerNotes(() => product.goods.value, () => selection.productSelect.value)
  const buying = useBuying(
    {
      ...entry,
      ...selection,
      goods: product.goods,
      detailPageType: kind.name,
      sendEvent: reports.sendEvent,
      beforeOrder: sellerNotes.ensureAnswered,
      productId: () => sellerNotes.productId,
      savedNotes: () => sellerNotes.saves,
      noteCart: followUps.noteCart,
    },
    product,
    () => clock.isShowReserveBid.value,
  )
  let isInFront = true

  function isBusy(): boolean {
    return buying.purchase.checkout.isLoading.value
  }

  function found() {
    product.getGoodsDetails()
  }

  function needsLogin() {
    product.failure.value = loginFailure({ id: entry.askedId.value, site: entry.site.value })
  }

  function shown(goods: Goods) {
    // The address may have named it by a link.
    if (goods.template)
      entry.askedId.value = goods.id
    selectAgain(goods)
    lookUpSeller()
    if (useApp().isLogin) {
      processLoginData(goods)
      lookUpRecommendations(goods).catch(console.error)
    }
    // The framework gives a title to whichever page is in front.
    if ((goods.mercari || goods.template) && isInFront)
      uni.setNavigationBarTitle({ title: `${goods.title.slice(0, 7)}...` })
    reportView(goods)
  }

  function refreshed(goods: Goods, before: Goods) {
    selectAgain(goods)
    if (goods.seller.id !== before.seller.id || goods.selfStore?.merchantId !== before.selfStore?.merchantId)
      lookUpSeller()
  }

  /** What the service told a guest lacks what it knows of the user. */
  function loggedIn() {
    if (product.failure.value?.needsLogin)
      entry.openAgain()
    else if (product.goods.value)
      product.refresh()
  }

  watch(() => useApp().isLogin, isLogin => isLogin && loggedIn())

  onShow(() => {
    isInFront = true
    useQuickBuy().preloadConfig()
  })
  onHide(() => isInFront = false)

  return {
    kind,
    entry,
    product,
    selection,
    clock,
    buying,
    sellerNotes,
    lookUps,
    followUps,
    subscriptions: useSubscriptions(product),
    reports,
    ...useExtras(entry, product, selection, lookUps, reports),
  }
}

/** Its parts hold refs and functions, to be taken apart; each is described in the file that makes it. */
export type GoodsPage = ReturnType<typeof createGoodsPage>

const key: InjectionKey<GoodsPage> = Symbol('goods page')

/** For the screen: opens the product that its address names, and lets its widgets reach it. */
export function provideGoodsPage(kind: PageKind) {
  provide(key, createGoodsPage(kind))
}

/** For the widgets of that screen. */
export const useGoodsPage = () => inject(key)!
