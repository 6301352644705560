import type { Ref } from 'vue'
import type { OrderKind } from './purchase'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { PreOrderLoadResult } from '@/domain/orders/preOrder'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import { computed, reactive, ref, watch } from 'vue'
import { getPaymentMethod, getPaymentType } from '@/api/pay'
import { getCouponsOrderPrice } from '@/api/preOrders'
import { useLoad } from '@/composables/loading/load'
import { confirm } from '@/composables/ui/dialogs'
import { payTypeOfCoupon } from '@/domain/coupons/deduction'
import { couponsFor } from '@/domain/orders/checkout'
import { chosenWay } from '@/domain/payment/payList'
import { $t } from '@/locale'
import { pointReport } from '@/tracking/pointReport'
import { agentPayList, confirmPayList } from './purchase'

/** The coupons for a pre-order. None is chosen unasked, and the chosen one lasts as long as the service lists it. */
export function useCouponChoice(preOrderNo: string) {
  const lists = useLoad(() => getCouponsOrderPrice(preOrderNo).then(couponsFor), { immediate: false, silent: true })
  const chosenId = ref<number>()
  const list = computed(() => lists.data?.useList ?? [])
  const chosen = computed(() => list.value.find(({ id }) => id === chosenId.value))

  // One that was gone for a while isn't chosen when it comes back.
  watch(list, () => chosenId.value = chosen.value?.id)

  return reactive({
    list,
    useLessList: computed(() => lists.data?.useLessList ?? []),
    state: computed(() => lists.state),
    error: computed(() => lists.error),
    chosen,
    /** The one pay type that the chosen coupon allows. */
    boundPayType: computed(() => payTypeOfCoupon(chosen.value)),
    choose: (coupon?: CouponRecord) => chosenId.value = coupon?.id,
    reload: lists.reload,
  })
}

export type CouponChoice = ReturnType<typeof useCouponChoice>

interface Sources {
  config: Ref<PreOrderLoadResult | undefined>
  kind: Ref<OrderKind>
  coupons: CouponChoice
  orderNo: Ref<string>
}

/** The ways to pay, and which of them is chosen. */
export function usePayChoice({ config, kind, coupons, orderNo }: Sources) {
  const offer = useLoad(async () => {
    const [last, switches] = await Promise.all([getPaymentType().catch(() => null), kind.value.isAgent ? getPaymentMethod() : undefined])
    return { last, switches }
  }, { immediate: false })
  const wanted = ref<OfferedPayType>()

  const offered = computed(() => {
    if (!config.value || !offer.data)
      return []
    const { last, switches } = offer.data
    return switches ? agentPayList(switches, last) : confirmPayList(config.value, kind.value, last)
  })
  /** A coupon may be for a way that isn't offered here. */
  const bound = computed(() => offered.value.find(({ value }) => value === coupons.boundPayType)?.value)
  const allowed = computed(() => offered.value.filter(({ value }) => !bound.value || value === bound.value))
  const type = computed(() => chosenWay(allowed.value, wanted.value)?.value)

  const report = (payType: OfferedPayType) => pointReport.pageReport(`选择支付方式_${payType}`)

  function select(payType: OfferedPayType) {
    wanted.value = payType
    report(payType)
  }

  async function change(payType: OfferedPayType) {
    if (bound.value && bound.value !== payType) {
      pointReport.pageReport('点击支付方式与优惠券不符提示框')
      if (!await confirm({ title: $t('common.tips'), text: $t('order_confirm.couponPayTypeChangeTips') }))
        return
      coupons.choose()
    }
    select(payType)
  }

  watch(config, offer.reload)
  watch(() => offer.data, () => type.value && (kind.value.isAgent || type.value === offer.data?.last) && report(type.value))
  // It stays chosen when the coupon is given up.
  watch(bound, payType => payType && select(payType))

  // An order can't give its coupon back.
  return reactive({ offer, list: computed(() => orderNo.value ? allowed.value : offered.value), type, change })
}
