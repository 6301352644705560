import type { GiftCoupon } from '@/domain/membership/membership'
import { ref, shallowRef } from 'vue'
import { useLoad } from '@/composables/loading/load'

/** A sheet of the coupons of one gift. Each opening empties it, and an answer about an earlier gift is dropped. */
export function useGiftSheet<Gift extends { giftNo: string }>(ask: (giftNo: string) => Promise<GiftCoupon[]>) {
  const isShown = ref(false)
  const gift = shallowRef<Gift>()
  const coupons = useLoad(() => ask(gift.value!.giftNo), { immediate: false, watch: gift })

  function open(opened: Gift) {
    gift.value = { ...opened }
    isShown.value = true
  }

  return { isShown, gift, coupons, open }
}
