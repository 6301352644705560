/*
 * Carries a checkout attempt from a cart list to the order confirmation page, keeping tracking and
 * navigation in step. `begin` opens an attempt and stores its entries and the page it started on;
 * `stopAt` ends it at a gate, or `open` leads on to the confirmation. Each new `begin` overwrites
 * what the former attempt stored.
 */
import type { ChainEntry } from '@/domain/cart/cart'
import type { Gate } from '@/domain/cart/checkout'
import type { ReportedLine } from '@/tracking/funnels/cart/params'
import { uigo } from '@/composables/navigation/uigo'
import { GATE_REASONS } from '@/domain/cart/checkout'
import { goodsTotal } from '@/domain/cart/totals'
import { notePage } from '@/platform/topPage'
import { cartFunnel } from '@/tracking/funnels'
import { checkoutAddress } from '@/tracking/purchase/journey'
import { useCartPage } from '../page'

/**
 * `data` goes into the confirmation page's address, `scene` into the log of a stopped checkout.
 */
const kinds = {
  DIYPicking: { data: { orderCartType: 1 }, scene: '购物车结算校验' },
  shopForYou: { data: { orderCartType: 2, siteValue: 'purchaseAgent' }, scene: '帮你买结算校验' },
}

/** The steps from either list to the order confirmation. */
export function useWayToCheckout(list: keyof typeof kinds) {
  const { bindForm, leaveFor } = useCartPage()
  const { data, scene } = kinds[list]
  let entries: ChainEntry[] = ['base']
  let isStillHere = () => true

  return {
    begin(lines: ReportedLine[], entry: ChainEntry[] = ['base']) {
      entries = entry
      isStillHere = notePage()
      cartFunnel.trackCheckoutClick({ entry, site_id: lines[0].originSite, item_count: lines.length, selected_total_price: goodsTotal(lines) })
    },
    stopAt(gate: Gate) {
      // The attempt is over, so its context must not carry over into a later order.
      cartFunnel.checkoutContext.clear()
      cartFunnel.logSkip(scene, `结算被拦截（${GATE_REASONS[gate]}），清理结算上下文`)
      if (gate === 'unbound')
        bindForm.value?.open()
    },
    /** Who has gone elsewhere meanwhile is not fetched back. */
    open(preOrderNo: string) {
      if (!isStillHere())
        return
      // Noted before navigating, so that the cart knows the errand by the time it is shown again.
      leaveFor('checkout')
      uigo(checkoutAddress('/pages/users/order_confirm/index', { preOrderNo, ...data, ...cartFunnel.buildQuery(entries) }))
    },
  }
}
