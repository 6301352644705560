import type { CouponRecord } from '@/domain/coupons/coupon'
import { computed, ref } from 'vue'
import { ensureLogin } from '@/composables/account/ensureAuth'
import { loadAndTell } from '@/composables/loading/whileLoading'
import { appCache } from '@/config/storage'
import { $t } from '@/locale'
import { claimCoupon } from '@/modules/coupons/claim'
import { recordsIn } from '@/utils/recordsIn'
import { sharedCall } from '@/utils/sharedCall'

/** Guests log in first, and then return to where they are. */
export function ensureCouponUser() {
  appCache.set('login_back_url', '')
  return ensureLogin()
}

/** The coupons that a strip offers, as the service has them for this user. */
export function useCouponOffers(ask: () => Promise<CouponRecord[] | null>) {
  const coupons = ref<CouponRecord[]>([])
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const call = sharedCall(ask)
  let isClaiming = false

  /** Rejects when the service doesn't answer; what was there stays. */
  async function load() {
    if (state.value === 'failed')
      state.value = 'loading'
    try {
      await call.make((answer) => {
        coupons.value = recordsIn(answer)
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

  async function claim(coupon: CouponRecord) {
    if (isClaiming)
      return
    isClaiming = true
    const isDone = await loadAndTell(async () => {
      await claimCoupon(coupon, { reload: load })
      return $t('common.receiveSuccess')
    })
    isClaiming = false
    if (isDone)
      load().catch(() => {})
  }

  return { coupons: computed(() => coupons.value), state, load, clear, claim }
}
