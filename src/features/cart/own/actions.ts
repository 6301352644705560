/*
 * Turns taps in the user's own cart into ticks, page changes, dialogs and removals. One set of
 * actions is created per provider and handed down through Vue's injection, so the components below
 * share the same selection and page state. The widgets are passed in as refs and read at the
 * moment of the tap, so they may be mounted after the actions are created; until then such a tap
 * opens nothing.
 */
import type { InjectionKey, Ref } from 'vue'
import type { TickPlace } from '../shared/ticking'
import type { CartLine, ChainEntry } from '@/domain/cart/cart'
import type { SiteRecord } from '@/domain/sites/site'
import { inject, provide } from 'vue'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { uigo } from '@/composables/navigation/uigo'
import { confirm } from '@/composables/ui/dialogs'
import { isOfOneSite, isOrderable } from '@/domain/cart/lineRules'
import { buildCartGoodsDetailNavigation } from '@/domain/cart/links'
import { findSiteByValue, isSameSite } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { cartFunnel } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { Debounce } from '@/utils/debounce'
import { useCartPage } from '../page'
import { useTicking } from '../shared/ticking'

type Query = Partial<Record<string, string>>
interface SiteChoice { siteItem: SiteRecord, queryParams: Query, reportInfo: { reportEvent: string, reportValue: string } }

/** The widgets of the own cart that open for a line or a site. */
export interface Openers {
  skuPicker: Ref<{ open: (line: CartLine) => void } | undefined>
  photoService: Ref<{ open: (line: CartLine) => void } | undefined>
  siteOpener: Ref<{ executeSiteChoose: (choice: SiteChoice) => void } | undefined>
}

function createActions({ skuPicker, photoService, siteOpener }: Openers) {
  const app = useApp()
  const { diy } = useCartSelection()
  const { own, isManaging, leaveFor } = useCartPage()
  const { ticked, toggle } = useTicking(diy, 'DIY_PICKING')

  // Toggles copies of the lines that carry their chain entry, and returns what the toggle reports.
  // Outside manage mode, ticked lines from more than one site bring up a message, but they stay
  // ticked.
  function tick(lines: CartLine[], entryOf: (line: CartLine) => ChainEntry, place?: TickPlace): boolean {
    const isTicked = toggle(lines.map(line => ({ ...line, chainEntry: entryOf(line) })), place)
    if (isTicked && !isManaging.value && !isOfOneSite(diy.toBuy.lines))
      tw($t('common.SHOPPINGPLACEANORDER'))
    return isTicked
  }

  /** In manage mode all, else what can be ordered. */
  const tickable = (lines: CartLine[]) => isManaging.value ? lines : lines.filter(isOrderable)

  /** Ticks all that can be ticked, or unticks all: also what can't be ordered any more. */
  function tickAll(lines: CartLine[], entryOf: (line: CartLine) => ChainEntry, place?: TickPlace) {
    // Of five lines with two no longer orderable, the toggle covers three outside manage mode. If
    // that leaves them unticked, all five are removed here, as the toggle never saw the other two.
    if (!tick(tickable(lines), entryOf, place))
      ticked.value.remove(lines)
  }

  function openGoods(line: CartLine) {
    const destination = buildCartGoodsDetailNavigation(line, app.siteData)
    if (!destination)
      return
    // The page hears of the visit before navigation starts, and only when there is somewhere to
    // go.
    leaveFor('goods', line)
    uigo(destination)
  }

  // Opens a site in one of three ways: an unknown key leads to the site index, most sites go
  // through the site opener, and the self-run mall is opened directly. Without a key or a login
  // nothing happens.
  function openSite(key: string, query: Query = {}) {
    if (!key || !ensureLogin())
      return
    const siteItem = findSiteByValue(app.siteData, key)
    const reportValue = `站点分类点击_${key}`
    // Spread first, so a `sourcePage` in the caller's query gives way to this one.
    const queryParams = { ...query, sourcePage: '购物车' }
    if (!siteItem)
      return uigo({ type: 'noBackGo', path: '/pages/site/index' })
    // The mall under maintenance takes this way too. The report travels along in `reportInfo`; the
    // direct way below has no opener and sends it itself.
    if (!isSameSite(key, 'SELFSTORE') || siteItem.isUnderMaintenance)
      return siteOpener.value?.executeSiteChoose({ siteItem, queryParams, reportInfo: { reportEvent: pointReport.getPathName(), reportValue } })
    pointReport.pageReport(reportValue)
    app.setSiteValue(siteItem.value)
    uigo({ path: '/subPackages/pagesB/selfOperatedMall/index', data: queryParams })
  }

  async function clearInvalid() {
    // Taken before the dialog, so exactly the lines shown at that moment are removed and counted,
    // even if the view changes meanwhile.
    const lines = own.view.value.invalid
    if (lines.length === 0 || !await confirm($t('order_addcart.clearCommodity')))
      return
    // When this rejects, neither the tracking nor the success message follows.
    await own.remove(lines)
    cartFunnel.track('cartInvalidItemClearClick', { 本次清理失效商品的数量: lines.length })
    tw($t('order_addcart.clearSuccess'))
    await own.load()
  }

  return {
    /** The selection that the boxes show in the present mode. */
    ticked,
    tick,
    tickable,
    tickAll,
    openGoods: Debounce(openGoods),
    openSite: Debounce(openSite),
    clearInvalid,
    reselect(line: CartLine) {
      pointReport.pageReport('购物车重选规格被点击')
      skuPicker.value?.open(line)
    },
    choosePhotoService(line: CartLine) {
      pointReport.pageReport('拍照服务被点击')
      photoService.value?.open(line)
    },
  }
}

/**
 * Not exported, so the actions are reachable only through the two functions below.
 */
const key: InjectionKey<ReturnType<typeof createActions>> = Symbol('cart actions')

/**
 * Must run in the setup of a component above those that inject. The actions are also returned
 * because in Vue a component can't inject what it provides itself.
 */
export function provideCartActions(openers: Openers) {
  const actions = createActions(openers)
  provide(key, actions)
  return actions
}

/** What a tap on a line or a shop of the own cart can do, wherever that is drawn. */
export const useCartActions = () => inject(key)!
