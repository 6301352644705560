/*
 * Carries out a purchase once its gates are passed. Both ways build a request from the item and
 * the site's rules, send it behind a loading sign and report the outcome. The cart way then
 * remembers the variant's new name and announces the change, while the order way closes the picker
 * and leads on to the confirmation page.
 */
import type { PurchaseHost } from './host'
import type { ItemState } from './item'
import type { PurchaseReports } from './reports'
import type { InCart } from '@/api/marketCarts'
import type { PurchaseItem } from '@/domain/goods/purchase'
import { ref } from 'vue'
import { zztAddCart } from '@/api/marketCarts'
import { withRecheck } from '@/composables/loading/recheck'
import { whileLoading } from '@/composables/loading/whileLoading'
import { uigo } from '@/composables/navigation/uigo'
import { cartRequestOf, preOrderRequestOf, zozotownCartRequestOf } from '@/domain/goods/purchase'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { notePage } from '@/platform/topPage'
import { useApp } from '@/store/app'
import { useCartSelection } from '@/store/cartSelection'
import { reportAddToCartFail, reportAddToCartSuccess, reportBuyNow } from '@/tracking/purchase/goodsPurchaseTrack'
import { checkoutAddress } from '@/tracking/purchase/journey'
import { appendPayResultGoodsFunnelParams } from '@/tracking/purchase/payResultGoodsFunnel'

/** The two ends of an ordinary purchase: the cart, and the page that confirms an order. Both reject when their call fails. */
export function useOrders({ isPickerOpen, noteCart }: PurchaseHost, { rules, market, cartNames }: ItemState, { tracked, repurchase }: PurchaseReports) {
  /** How often something went into the cart from this page. */
  const additions = ref(0)

  function cartCall(item: PurchaseItem) {
    if (item.goods.zozotown) {
      const request = zozotownCartRequestOf(item)
      return { request, send: () => zztAddCart(request) }
    }
    // The request is returned along with its sender, so that the reports show exactly what was
    // sent.
    const request = cartRequestOf(item, rules.value)
    return { request, send: () => market.value.addToCart!(request) }
  }

  async function addToCart(item: PurchaseItem) {
    const { request, send } = cartCall(item)
    // Taken before the call, or there would be no earlier state to compare the cart with.
    const hasGrown = noteCart()
    // Gives an empty object when the cart has grown, which counts as added but brings no
    // productAttrUnique.
    const findAdded = async () => await hasGrown() && {}
    // The selection is marked as changed after a failure as well, since finally comes before the
    // rethrowing catch.
    const inCart = await whileLoading(() => withRecheck<InCart>(send, findAdded)).finally(useCartSelection().markChanged).catch((error) => {
      reportAddToCartFail(tracked(), request, error)
      // Passed on so that nothing below runs, and the caller keeps the photo choice for the next
      // try.
      throw error
    })
    reportAddToCartSuccess(tracked(), request)
    // Kept by barCode; usePurchaseItem puts it in place of sku.unique from then on.
    if (item.goods.mercari && inCart?.productAttrUnique)
      cartNames.set(item.sku.barCode, inCart.productAttrUnique)
    additions.value++
    uni.$emit('goodsCartUpdate')
    tw($t('common.addCardSuccess'))
  }

  async function preOrder(item: PurchaseItem) {
    // Noted before the wait, during which the user may go elsewhere.
    const isStillHere = notePage()
    const requestData = preOrderRequestOf(item, rules.value)
    const { preOrderNo } = await whileLoading(() => market.value.preOrder!(requestData), $t('goods_details.placingOrder'))
    reportBuyNow(tracked(), { requestData, source: '立即购买' })
    isPickerOpen.value = false
    // The order exists and is reported by now; only the site change and the navigation are left
    // out.
    if (!isStillHere())
      return
    // The confirmation goes by the current site, which a template page hasn't changed so far.
    useApp().setSiteValue(item.site)
    uigo(checkoutAddress(appendPayResultGoodsFunnelParams('/pages/users/order_confirm/index', repurchase()), { preOrderNo, orderCartType: 1 }))
  }

  return { additions, addToCart, preOrder }
}
