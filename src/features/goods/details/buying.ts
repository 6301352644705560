import type { PurchaseHost } from '../buying/host'
import type { Product } from './product'
import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { useSetting } from '@/store/setting'
import { usePurchase } from '../buying/purchase'
import { checkMsgOrder } from '../messages/checkMsgOrder'
import { useBidding } from './bidding'

type Host = Omit<PurchaseHost, 'beforeBuy' | 'bid'>

/** Buying, with what only the built-in sites have: bids, and messages to Mercari's sellers. */
export function useBuying(host: Host, product: Product, canDelayBid: () => boolean) {
  let isMessageOrderChecked = false

  /** Who is bargaining for it is asked once, and not again to confirm the picker. */
  async function beforeBuy() {
    const goods = host.goods.value!
    if (goods.mercari && useSetting().leavingMessageSwitch && !isMessageOrderChecked)
      return isMessageOrderChecked = await checkMsgOrder(goods.id, host.site.value)
    return true
  }

  const purchase = usePurchase({ ...host, beforeBuy, bid })
  const bidding = useBidding(product, canDelayBid, purchase)

  function bid(): unknown {
    return bidding.bid()
  }

  onShow(() => isMessageOrderChecked = false)
  watch([purchase.additions, host.isPickerOpen], ([, isOpen]) => isMessageOrderChecked &&= isOpen)
  watch(purchase.checkout.isLoading, isLoading => isLoading || product.showPendingNotice())

  return { purchase, bidding }
}
