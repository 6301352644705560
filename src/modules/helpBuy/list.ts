import { anotherPurchaseAgentOrder } from '@/api/purchasingAgent'
import { whileLoading } from '@/composables/loading/whileLoading'
import { confirm } from '@/composables/ui/dialogs'
import { safeSetStorageSync } from '@/config/storage'
import { $t } from '@/locale'
import { useCartSelection } from '@/store/cartSelection'

/** Opens the cart with what the purchasing agent is to buy. */
export function goHelpBuyList() {
  safeSetStorageSync('isCartShowPLR', true)
  uni.switchTab({ url: '/pages/order_addcart/index' })
}

/** Puts the goods of an order back on that list, and offers to show it. */
export async function joinToCart(orderNo: string) {
  await whileLoading(() => anotherPurchaseAgentOrder(orderNo), $t('purchasingAgent.addingToCart')).finally(useCartSelection().markChanged)
  if (await confirm({ title: $t('common.tips'), text: $t('purchasingAgent.isGoToCart'), confirmText: $t('purchasingAgent.goToCart') }))
    goHelpBuyList()
}
