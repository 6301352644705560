/*
 * Takes the ticked lines through a chain of checks to a pre-order, then on to the order
 * confirmation. `preOrderCheck` waits for quantities still being sent, asks `closedGate` whether
 * something stands in the way, and hands over to `handleOrder`. That submits the lines and either
 * opens the confirmation, reports a failure, or shows the changes and submits once more as
 * confirmed. `way.begin` has to run before `way.stopAt` or `way.open`, since it notes the page and
 * the entries that the later steps use.
 */
import type { CartLine } from '@/domain/cart/cart'
import type { Gate } from '@/domain/cart/checkout'
import { submitCartBundle } from '@/api/cart'
import { commitCounters } from '@/components/counter-input/counter'
import { whileLoading } from '@/composables/loading/whileLoading'
import { alert, confirm } from '@/composables/ui/dialogs'
import { cartPreOrder, closedGate, resolveCheckoutEntries } from '@/domain/cart/checkout'
import { isOfOneSite } from '@/domain/cart/lineRules'
import { findSiteByValue } from '@/domain/sites/siteList'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { isRequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { pointReport } from '@/tracking/pointReport'
import { useCartPage } from '../../page'
import { useWayToCheckout } from '../../shared/leaving'

/**
 * Gates without an entry stay silent here: `unbound` opens a form in `way.stopAt`, and
 * `earlyPromotion` asks its question in `preOrderCheck`.
 */
const tellOf: Partial<Record<Gate, () => unknown>> = {
  severalSites: () => tw($t('common.SHOPPINGPLACEANORDER')),
  unknownSite: () => tw($t('order_addcart.siteNobuy')),
  fukuyaLimit: () => alert({ title: $t('order_addcart.tips'), text: $t('order_addcart.fukuyaTips'), confirmText: $t('common.confirm') }),
  mixedPromotion: () => tw($t('selfStore.createOrderTips')),
}

const acceptsFullPrice = () =>
  confirm({ title: $t('common.tips'), text: $t('goods_details.beforeLimitedSaleTime'), confirmText: $t('goods_details.alreadyKnow') })

/** From the ticked lines to their pre-order. `agreesTo` shows what has changed, and tells whether the user goes on. */
export function useCheckout(agreesTo: (changes: CartLine[]) => Promise<boolean>) {
  const app = useApp()
  const { toBuy } = useCartSelection().diy
  const { own } = useCartPage()
  const way = useWayToCheckout('DIYPicking')

  async function handleOrder(isConfirmed: boolean) {
    // Checked on every call, because the confirmed round reads the lines anew and the ticks may
    // have changed while the question stood open.
    if (!isOfOneSite(toBuy.lines))
      return tellOf.severalSites!()
    const { preOrderNo, changes } = await whileLoading(() => submitCartBundle(cartPreOrder(toBuy.lines, isConfirmed))).catch((error) => {
      // A line may have been bought or deleted elsewhere.
      if (isRequestError(error, 'refused')) {
        own.showTicked()
        own.loadAgain()
      }
      // Thrown on after the reload, so nothing below runs without an answer.
      throw error
    })
    if (preOrderNo)
      return way.open(preOrderNo)
    // Neither a number nor changes leaves nothing to ask the user about, so it counts as a
    // failure.
    if (!changes?.length)
      return tw($t('requestTips.fail'))
    const goesOn = await agreesTo(changes)
    // Not awaited: the list loads again whether or not the user goes on, and the confirmed
    // submission doesn't wait for it.
    own.loadAgain().then(() => own.scroller.value?.toTop(false))
    if (goesOn)
      await handleOrder(true)
  }

  async function preOrderCheck(isWarned = false) {
    pointReport.event('shoppingCart', { type: '点击立即下单' })
    // The order would have another quantity than the user has just asked for.
    commitCounters('checkout')
    // Read after the wait, when a refused quantity gives false. The lines must not be empty from
    // here on, as `lines[0]` is used below.
    if (!await own.quantities.settled() || toBuy.lines.length === 0)
      return
    way.begin(toBuy.lines, resolveCheckoutEntries(toBuy.lines))
    const gate = closedGate(toBuy.lines, { sites: app.siteData, user: app.userInfo, isWarned })
    if (gate) {
      way.stopAt(gate)
      tellOf[gate]?.()
      // Agreeing runs the whole check again with `isWarned` set, so quantities and gates are
      // looked at afresh after the dialog.
      if (gate === 'earlyPromotion' && await acceptsFullPrice())
        await preOrderCheck(true)
      return
    }
    app.setSiteValue(findSiteByValue(app.siteData, toBuy.lines[0].originSite)!.value)
    pointReport.pageReport('购物车批量下单被点击')
    await handleOrder(false)
  }

  return preOrderCheck
}
