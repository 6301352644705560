import type { InjectionKey } from 'vue'
import type { OrderConfirmQuery } from './purchase'
import type { PickupStore } from '@/api/pickupStores'
import type { PreOrderAmounts, PreOrderInfo } from '@/domain/orders/preOrder'
import { onShow } from '@dcloudio/uni-app'
import { computed, inject, provide, reactive, ref, shallowRef, toRef, watch } from 'vue'
import { loadPreOrderApi } from '@/api/preOrders'
import { useLoad } from '@/composables/loading/load'
import { useQuery } from '@/composables/navigation/query'
import { listen } from '@/composables/ui/listen'
import { pricecancelComma, priceExchangeRateFunc } from '@/domain/money/price'
import { pointsUse, shippingType } from '@/domain/orders/checkout'
import { $t } from '@/locale'
import { useOrderNotice } from '@/modules/orderNotice/useOrderNotice'
import { tw } from '@/platform/toast'
import { errorMessage, isRequestError, showError } from '@/request/error'
import { toLogin } from '@/request/login'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { switchConfig } from '@/store/switches'
import { useCouponChoice, usePayChoice } from './choices'
import { afterRefusedLoad, pointsRefusal } from './exits'
import { useLeave } from './leave'
import { usePrice } from './price'
import { linesOf, orderKindOf, purchaseAgentTotalFee } from './purchase'

/** The pre-order, what the user chooses for it, and what that costs. */
function createCheckout() {
  const app = useApp()
  const query = useQuery<OrderConfirmQuery>()
  const preOrderNo = query.preOrderNo || '0'
  // Pages that are opened from here, such as the coupon centre, may make another site the current one.
  const site = query.siteValue || app.currentSiteValue

  const load = useLoad(() => loadPreOrderApi(preOrderNo), { immediate: false })
  const preOrder = computed(() => load.data?.orderInfoVo)
  const orderNo = ref('')
  /** What the order costs, as far as it differs from the pre-order. */
  const ordered = shallowRef<Partial<PreOrderAmounts>>()
  let isInDoubt = false
  const kind = computed(() => orderKindOf({ site, query, info: preOrder.value, orderNo: orderNo.value }))
  const addressId = computed(() => Number(query.addressId) || preOrder.value?.addressId || 0)

  const form = reactive({
    useIntegral: false,
    /** What happens when only a part can be bought. */
    purchaseType: '0',
    /** To Korean sellers, by the place of the line. */
    remarks: {} as Record<number, string>,
    storeId: 0,
    agentRemark: '',
    /** As typed; the pre-order's own counts while it is empty. */
    agentFreight: '',
  })
  const coupons = useCouponChoice(preOrderNo)
  const pay = usePayChoice({ config: toRef(load, 'data'), kind, coupons, orderNo })

  const points = computed(() => pointsUse(preOrder.value ?? {}, {
    ...kind.value,
    isCouponBound: Boolean(coupons.boundPayType),
    allowsAuctionPoints: useSetting().mercariAuctionIntegralEnabled,
  }))
  watch(points, use => form.useIntegral &&= use === 'open', { flush: 'sync' })

  /** Nothing once the pre-order is used up. */
  const request = computed(() => preOrder.value && !orderNo.value
    ? { preOrderNo, addressId: addressId.value, couponId: coupons.chosen?.id ?? 0, useIntegral: form.useIntegral, shippingType }
    : undefined)
  const price = usePrice({ preOrder, request, onFailure: tellPriceFailure })

  const freightPrice = computed(() => form.agentFreight ? Number(pricecancelComma(form.agentFreight)) || 0 : price.info.value?.freightFee ?? 0)
  const info = computed(() => {
    const priced = price.info.value
    if (!priced || !kind.value.isAgent)
      return priced && { ...priced, ...ordered.value }
    const payFee = purchaseAgentTotalFee(priced, freightPrice.value)
    return { ...priced, payFee, convertPayFee: priceExchangeRateFunc(payFee, priced.rate, 0), ...ordered.value }
  })

  /** The service takes no points for Mercari's auctions any more. */
  function dropPoints() {
    form.useIntegral = false
    switchConfig().catch(() => {})
  }

  function tellPriceFailure(error: unknown) {
    if (!kind.value.isMercariAuction || errorMessage(error) !== pointsRefusal)
      return showError(error)
    dropPoints()
    tw($t('mercariAuction.payNoType'))
  }

  async function getCouponList() {
    const isLoaded = Boolean(request.value) && await coupons.reload()
    if (isLoaded)
      price.computedPrice()
    return isLoaded
  }

  /** A change whose answer is lost may have been made all the same, so the pre-order is read again before it is ordered. */
  async function changePreOrder(change: () => Promise<{ orderInfoVo: PreOrderInfo, jpyToTwdRate?: number }>) {
    isInDoubt = true
    const { orderInfoVo, jpyToTwdRate } = await change()
    Object.assign(load.data!, { orderInfoVo }, jpyToTwdRate && { jpyToTwdRate })
    isInDoubt = false
    getCouponList()
  }

  /** Brings the amounts in sight up to this moment, if they can be had. */
  async function refreshPrice() {
    if (isInDoubt && request.value)
      await changePreOrder(() => loadPreOrderApi(preOrderNo))
    await price.computedPrice(true)
  }

  return reactive({
    query,
    site,
    preOrderNo,
    load,
    kind,
    /** The pre-order with the amounts of the newest price. */
    info,
    lines: computed(() => preOrder.value ? linesOf(preOrder.value) : []),
    balance: computed(() => app.userInfo.nowMoney ?? app.userInfo.now_money ?? preOrder.value?.userBalance ?? 0),
    form,
    freightPrice,
    coupons,
    pay,
    points,
    notice: useOrderNotice(),
    request,
    isPriced: price.isCurrent,
    refreshPrice,
    /** Of the order, once it exists. From then on only the way to pay can change. */
    orderNo,
    ordered,
    dropPoints,
    getCouponList,
    changePreOrder,
  })
}

export type Checkout = ReturnType<typeof createCheckout>

/** When the page asks for what. */
function keepLoaded(checkout: Checkout) {
  const app = useApp()
  const leave = useLeave()
  const { load, form, notice, getCouponList } = checkout

  watch(() => app.isLogin, (isLogin) => {
    if (!isLogin || load.data)
      return
    load.reload()
    notice.refresh()
    app.USERINFO().catch(() => {})
  }, { immediate: true })
  if (!app.isLogin)
    toLogin()

  watch(() => load.data, () => {
    getCouponList()
    if (checkout.kind.isMercariAuction)
      switchConfig().catch(() => {})
  })
  // Without a network the pre-order may well be there, so the page offers to try again.
  watch(() => load.error, error => isRequestError(error, 'refused') && leave(afterRefusedLoad(checkout.kind, errorMessage(error))))

  onShow(() => {
    if (!app.isLogin || !load.data)
      return
    notice.refresh()
    getCouponList()
  })

  listen('handClick', ({ address }: { address: PickupStore }) => form.storeId = address.id)
  listen('getCouponChange', getCouponList)
}

const key: InjectionKey<Checkout> = Symbol('checkout')

export function provideCheckout(): Checkout {
  const checkout = createCheckout()
  keepLoaded(checkout)
  provide(key, checkout)
  return checkout
}

/** For the cards of the page. */
export const useCheckout = () => inject(key)!
