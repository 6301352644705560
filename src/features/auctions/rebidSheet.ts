import type { AuctionOrder } from '@/domain/orders/auctionOrder'
import { ref, shallowRef } from 'vue'
import { $t } from '@/locale'
import { tw } from '@/platform/toast'
import { errorCodeOf } from '@/request/error'

/** Reads a bid again; nothing when that can't be had. */
export type Reread = (order: AuctionOrder) => Promise<AuctionOrder | undefined>

/** A sheet that bids once more. When somebody else was quicker, it goes on with the new figures. */
export function useRebidSheet(reread: Reread) {
  const isShown = ref(false)
  const order = shallowRef<AuctionOrder>()

  function open(bid: AuctionOrder) {
    order.value = bid
    isShown.value = true
  }

  async function send(ask: (bid: AuctionOrder) => Promise<unknown>) {
    const bid = order.value!
    try {
      await ask(bid)
      isShown.value = false
    }
    catch (error) {
      if (errorCodeOf(error) !== 'AUCTIONS_PRICE_CHECK')
        throw error
      tw($t('mercariAuction.lowBidWarning'))
      const fresh = await reread(bid)
      if (fresh && order.value === bid)
        order.value = fresh
    }
  }

  return { isShown, order, open, send }
}
