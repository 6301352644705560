import type { Ref } from 'vue'
import type { PriceRequest } from '@/api/preOrders'
import type { PreOrderInfo } from '@/domain/orders/preOrder'
import { computed, watch } from 'vue'
import { postOrderComputed } from '@/api/preOrders'
import { useLoad } from '@/composables/loading/load'

interface Sources {
  /** As the service told it, priced without coupon and points. */
  preOrder: Ref<PreOrderInfo | undefined>
  /** Nothing while there is no pre-order to price. */
  request: Ref<PriceRequest | undefined>
  onFailure: (error: unknown) => void
}

/** Has the service price every choice. Only its newest answer counts, and the last good one stays in sight meanwhile. */
export function usePrice({ preOrder, request, onFailure }: Sources) {
  const quote = useLoad(ask, { immediate: false, silent: true })
  let asking: Promise<boolean> | undefined

  async function ask() {
    const asked = request.value
    const price = asked && await postOrderComputed(asked)
    if (!price || Number.isNaN(Number.parseFloat(String(price.payFee))))
      throw new Error('There is no price.')
    const { proTotalFee, freightFee, couponFee, deductionPrice, payFee, convertPayFee, surplusIntegral } = price
    return { asked, amounts: { proTotalFee, freightFee, couponFee, deductionPrice, payFee, convertPayFee, userIntegral: surplusIntegral } }
  }

  /** The amounts in sight are those of the present choice. */
  const isCurrent = computed(() => {
    const { couponId = 0, useIntegral = false } = quote.data?.asked ?? {}
    return !request.value || (couponId === request.value.couponId && useIntegral === request.value.useIntegral)
  })

  async function computedPrice(isSilent = false) {
    if (!request.value)
      return
    const own = asking = quote.reload()
    if (!await own && !isSilent && asking === own && quote.error && request.value)
      onFailure(quote.error)
  }

  watch([() => request.value?.couponId ?? 0, () => request.value?.useIntegral ?? false], () => computedPrice())
  watch(preOrder, (_, before) => {
    quote.data = undefined
    if (before)
      computedPrice()
  }, { flush: 'sync' })

  return {
    info: computed(() => preOrder.value && { ...preOrder.value, ...quote.data?.amounts }),
    isCurrent,
    computedPrice,
  }
}
