import type { Product } from './product'
import { computed, onScopeDispose, ref, watch } from 'vue'
import { isAuctionOpen, isTimed, mercariAuctionAt, saleWindowAt, secondsUntil, splitSeconds, yahooSecondsLeft } from '@/domain/goods/time'

/** In its last ten minutes an auction takes no bid for later. */
const reserveBidSeconds = 600

/** What changes about a product while the user looks at it. The clock runs only as long as there is such a thing. */
export function useClock({ goods }: Product) {
  const now = ref(Date.now())
  let timer: ReturnType<typeof setTimeout> | undefined

  function tick() {
    clearTimeout(timer)
    now.value = Date.now()
    // On the full second, as ends are, so that a countdown skips none.
    if (goods.value && isTimed(goods.value, now.value))
      timer = setTimeout(tick, 1000 - now.value % 1000)
  }

  watch(goods, tick, { flush: 'sync' })
  onScopeDispose(() => clearTimeout(timer))

  const mercariAuction = computed(() => goods.value?.mercari?.auction && mercariAuctionAt(goods.value.mercari.auction, now.value))
  const isMercariAuctionEnd = computed(() => mercariAuction.value !== undefined && !isAuctionOpen(mercariAuction.value))
  const secondsLeft = computed(() => mercariAuction.value && !isMercariAuctionEnd.value
    ? secondsUntil(mercariAuction.value.endTime, now.value)
    : yahooSecondsLeft(goods.value?.yahoo, now.value))

  return {
    /** In milliseconds; moves each second while an auction or a timed sale runs. */
    now,
    /** Day, hour, minute and second left of an auction of Yahoo or Mercari; absent when none is running. */
    remainingTime: computed(() => secondsLeft.value > 0 ? splitSeconds(secondsLeft.value) : undefined),
    /** A bid on Yahoo can still be left for later. */
    isShowReserveBid: computed(() => secondsLeft.value > reserveBidSeconds),
    /** Absent unless the product is an auction of Mercari; its status turns "ENDED" on time. */
    mercariAuction,
    isMercariAuctionEnd,
    /** "before" or "after" when the self-operated store doesn't sell it at present, else "open". */
    saleWindow: computed(() => goods.value ? saleWindowAt(goods.value, now.value) : 'open'),
  }
}
