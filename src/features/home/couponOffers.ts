import type { CouponRecord } from '@/domain/coupons/coupon'
import { computed, ref, watch } from 'vue'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { loadAndTell } from '@/composables/loading/whileLoading'
import { appCache } from '@/config/storage'
import { isUsedUp, offerOf, withClaimed } from '@/domain/coupons/couponTicket'
import { $t } from '@/locale'
import { claimCoupon } from '@/modules/coupons/claim'
import { useApp } from '@/store/app'
import { recordsIn } from '@/utils/recordsIn'
import { sharedCall } from '@/utils/sharedCall'

/** Guests log in first, and then return to where they are. */
export function ensureCouponUser() {
  appCache.set('login_back_url', '')
  return ensureLogin()
}

/** The coupons that a strip offers, and what this user has claimed of them. */
export function useCouponOffers(ask: () => Promise<CouponRecord[] | null>) {
  const coupons = ref<CouponRecord[]>([])
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const claimed = ref(new Set<number>())
  const call = sharedCall(ask)
  let isClaiming = false

  watch(() => useApp().token, () => claimed.value.clear())

  /** Rejects when the service doesn't answer; what was there stays. */
  async function load() {
    if (state.value === 'failed')
      state.value = 'loading'
    try {
      await call.make((answer) => {
        coupons.value = withClaimed(recordsIn(answer), coupons.value, claimed.value)
        state.value = 'ready'
      }, { anew: true })
    }
    catch (error) {
      if (state.value === 'loading')
        state.value = 'failed'
      throw error
    }
  }

  /** For a strip that is to show others. */
  function clear() {
    call.drop()
    coupons.value = []
    state.value = 'loading'
  }

  const isClaimed = (coupon: CouponRecord) => claimed.value.has(offerOf(coupon)) || isUsedUp(coupon)

  async function claim(coupon: CouponRecord) {
    if (isClaiming || isClaimed(coupon))
      return
    isClaiming = true
    const isDone = await loadAndTell(async () => {
      await claimCoupon(coupon, { reload: load })
      return $t('common.receiveSuccess')
    })
    isClaiming = false
    if (!isDone)
      return
    claimed.value.add(offerOf(coupon))
    load().catch(() => {})
  }

  return { coupons: computed(() => coupons.value), state, load, clear, isClaimed, claim }
}
