import type { Ref } from 'vue'
import type { OrderKind } from './purchase'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { PreOrderLoadResult } from '@/domain/orders/preOrder'
import type { OfferedPayType } from '@/domain/payment/payTypes'
import { computed, reactive, ref, watch } from 'vue'
import { getPaymentType } from '@/api/pay'
import { getCouponsOrderPrice } from '@/api/preOrders'
import { useLoad } from '@/composables/loading/load'
import { confirm } from '@/composables/ui/dialogs'
import { payTypeOfCoupon } from '@/domain/coupons/deduction'
import { couponsFor } from '@/domain/orders/checkout'
import { $t } from '@/locale'
import { pointReport } from '@/tracking/pointReport'
import { confirmPayList } from './purchase'

/** The coupons for a pre-order. None is chosen unasked, and the chosen one lasts as long as the service lists it. */
export function useCouponChoice(preOrderNo: string) {
  const lists = useLoad(() => getCouponsOrderPrice(preOrderNo).then(couponsFor), { immediate: false, silent: true })
  const chosenId = ref<number>()
  const list = computed(() => lists.data?.useList ?? [])
  const chosen = computed(() => list.value.find(({ id }) => id === chosenId.value))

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

/** The ways to pay. The purchasing agent's panel loads its own, and only tells which is chosen. */
export function usePayChoice({ config, kind, coupons, orderNo }: Sources) {
  const last = useLoad(() => getPaymentType().catch(() => null), { immediate: false })
  const type = ref<OfferedPayType>()
  const isKnown = computed(() => Boolean(config.value) && last.state === 'ready')

  const list = computed(() => {
    const offered = config.value && isKnown.value ? confirmPayList(config.value, kind.value, last.data) : []
    // An order can't give its coupon back.
    return orderNo.value && coupons.boundPayType ? offered.filter(({ value }) => value === coupons.boundPayType) : offered
  })

  function select(payType?: OfferedPayType) {
    type.value = payType
    if (payType)
      pointReport.pageReport(`选择支付方式_${payType}`)
  }

  async function change(payType: OfferedPayType) {
    if (coupons.boundPayType && coupons.boundPayType !== payType) {
      pointReport.pageReport('点击支付方式与优惠券不符提示框')
      if (!await confirm({ title: $t('common.tips'), text: $t('order_confirm.couponPayTypeChangeTips') }))
        return
      coupons.choose()
    }
    select(payType)
  }

  watch(config, () => kind.value.isAgent || last.reload())

  watch([isKnown, () => coupons.boundPayType], ([, bound]) => {
    const first = list.value.at(0)?.value
    if (bound)
      select(list.value.find(({ value }) => value === bound)?.value)
    else if (!type.value && first === last.data)
      select(first)
    else
      type.value ??= first
  })

  return reactive({ list, isKnown, type, select, change })
}
