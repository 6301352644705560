/*
 * Reports views of the cart page and of its items to the tracking funnel. `markView` stores where
 * the visit came from and starts a timer; `reportView` sends the report, called either by the cart
 * once a list has loaded or by the timer.
 */
import type { Ref } from 'vue'
import type { HelpBuyList } from './helpBuy/list'
import type { OwnCart } from './own/cart'
import type { CartTab } from '@/domain/cart/showing'
import { useLater } from '@/composables/ui/later'
import { useCartSelection } from '@/store/cartSelection'
import { CART_TAB, cartFunnel, takeCartEntry } from '@/tracking/funnels'
import { getCartCountParams } from '@/tracking/funnels/cart/params'
import { getCurrentRoute, getPreviousRoute } from '@/tracking/route'

const longestWait = 1500

/** One page view for each show: with the counts of the first answer, or with what there is when none comes in time. */
export function useViewReports(tab: Ref<CartTab>, own: OwnCart, helpBuy: HelpBuyList) {
  // Doubles as the sign that a view is still to be reported: filled by `markView`, emptied by the
  // first `reportView`, so that later loads report nothing.
  let pending: { 来源页面: string, 购物车入口: string } | undefined
  const { later, stop } = useLater()

  // Valid and invalid lines of the own list, whichever tab is open: 10 lines with 7 valid count as
  // 7 and 3.
  const counts = () => getCartCountParams(own.validLines.value.length, own.lines.value.length - own.validLines.value.length)
  const isOwn = () => tab.value === 'DIYPicking'

  function reportView() {
    stop()
    if (!pending)
      return
    cartFunnel.track('cartPageView', { ...counts(), 已选商品数量: useCartSelection().diy.toBuy.lines.length, ...pending })
    pending = undefined
    const { length } = (isOwn() ? own.validLines : helpBuy.lines).value
    if (length > 0)
      cartFunnel.track('cartItemView', { 有效商品数量: length, 购物车Tab: isOwn() ? CART_TAB.DIY_PICKING : CART_TAB.SHOP_FOR_YOU })
  }

  function markView() {
    // Route and entry are read at once, as they may be different by the time the report is sent.
    pending = { 来源页面: getPreviousRoute() || getCurrentRoute(), 购物车入口: takeCartEntry() }
    later(reportView, longestWait)
  }

  function reportManaging() {
    cartFunnel.track('cartManageClick')
    // Counts invalid lines of the own list too, unlike the item view above.
    const { length } = (isOwn() ? own : helpBuy).lines.value
    if (length > 0)
      cartFunnel.track('cartManageItemView', { 商品数量: length })
  }

  return { markView, reportView, reportManaging }
}
