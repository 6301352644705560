import type { Checkout } from './checkout'
import type { AcceptedOffer } from '@/api/preOrders'
import type { PagePayment } from '@/modules/payment/usePayment'
import { onLoad, onUnload } from '@dcloudio/uni-app'
import { reactive, ref, watch } from 'vue'
import { getSceneConfig, invaildCoupon } from '@/api/preOrders'
import { uigo } from '@/composables/navigation/uigo'
import { useLayer } from '@/composables/ui/layer'
import { newestTry } from '@/modules/payment/known'
import { goPayResult } from '@/modules/payment/usePayment'
import { switchOffBackGesture } from '@/platform/backGesture'
import { showError } from '@/request/error'

const sceneKey = 'userCouponScene'

/** In pixels: how near the left edge a swipe begins, and how far it goes. */
const edge = 40

/** Every way back from the page, and the coupon that is offered to who takes one. */
export function useRetention(checkout: Checkout, payment: Pick<PagePayment, 'isPaying'>) {
  /** What the next way back leads to. */
  let next: 'leave' | 'offer' | 'warning' = 'leave'
  let touchStartX: number | undefined

  const retention = reactive({
    offers: [] as AcceptedOffer[],
    isOfferShown: false,
    isWarningShown: false,
    back,
    applyCoupon,
    /** The user has answered, and isn't asked again. */
    settle() {
      next = 'leave'
      Object.assign(retention, { isOfferShown: false, isWarningShown: false })
    },
    leave() {
      retention.settle()
      back()
    },
    touchStart({ touches: [{ clientX }] }: TouchEvent) {
      touchStartX = clientX < edge ? clientX : undefined
    },
    touchMove({ touches: [{ clientX }] }: TouchEvent) {
      if (touchStartX === undefined || clientX - touchStartX <= edge)
        return
      touchStartX = undefined
      back()
    },
  })

  function back() {
    // The money may be on its way, and the result page tells what comes of it.
    const tried = payment.isPaying && newestTry(checkout.orderNo)
    if (tried)
      goPayResult({ ...tried, status: 'unknown' })
    else if (next === 'leave' || checkout.orderNo)
      uigo('back')
    else
      Object.assign(retention, { isOfferShown: next === 'offer', isWarningShown: next === 'warning' })
  }

  async function loadOffer() {
    const offer = (await getSceneConfig([{ sceneKey, orighinSite: checkout.site }]).catch(() => null))?.[sceneKey]
    if (!offer?.isOpen)
      return
    retention.offers = [{ ...offer, sceneKey, preOrderId: checkout.preOrderNo, activityId: offer.id }]
    next = 'offer'
  }

  async function applyCoupon() {
    const { coupons } = checkout
    if (!await checkout.getCouponList())
      return coupons.error && showError(coupons.error)
    next = 'warning'
    coupons.choose(coupons.list.find(({ couponId }) => couponId === retention.offers[0].couponId))
  }

  function destroyCoupon() {
    for (const { id, couponId } of retention.offers)
      invaildCoupon(id, couponId).catch(() => {})
  }

  // As the lowest layer of the page, this gets the back key whenever no sheet or dialog is open.
  useLayer(ref(true), back)
  watch(() => checkout.load.data, () => checkout.kind.isAgent || loadOffer())
  onLoad(switchOffBackGesture)
  onUnload(destroyCoupon)

  return retention
}
