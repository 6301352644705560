/*
 * Gathers what the checkout holds when something happens and passes it to the funnels, the consent
 * record, the statistics and the result page's address. The returned functions read the order
 * number, coupon, points and amounts as they are called, so the caller must have stored the order
 * number before it reports a created order or a payment. The query, the opening time and the
 * repurchase parameters are taken once, at setup.
 */
import type { Checkout } from './checkout'
import type { PreOrderGoods } from '@/domain/orders/preOrder'
import type { PhotoPlan } from '@/domain/photoService/photoPlan'
import { watch } from 'vue'
import { recordConsent } from '@/composables/account/consent'
import { payResultPage } from '@/domain/payment/resultAddress'
import { LOAD_STATUS } from '@/tracking/chains/checkoutReporter'
import { cartFunnel, followCheckout } from '@/tracking/funnels'
import { reportPayforSuccess } from '@/tracking/purchase/goodsPurchaseTrack'
import { checkoutAddress } from '@/tracking/purchase/journey'
import { buildPaymentStatContext } from '@/tracking/purchase/paymentStatContext'
import { appendPayResultGoodsFunnelParams, resolvePayResultGoodsFunnelForOrderConfirm } from '@/tracking/purchase/payResultGoodsFunnel'
import { getCurrentRoute } from '@/tracking/route'
import { addQuery } from '@/utils/address'

/**
 * A type without an entry here is reported under its own name.
 */
const orderSources: Partial<Record<string, string>> = { shoppingCart: '购物车', buyNow: '立即购买', PurchaseAgent: '帮你买', repayment: '再支付', video: '视频' }

export function reportPhotoServiceSelect(line: PreOrderGoods, { value, servicePrice }: PhotoPlan, preOrderType: string) {
  // A `value` of -1 stands for no photo service. Without a product number the external one is
  // sent, and an empty text if there is neither.
  cartFunnel.track('orderPhotoServiceSelect', {
    商品ID: String(line.productId || line.externalProductId || ''),
    拍照服务ID: String(value),
    商品是否勾选拍照服务: value !== -1,
    拍照服务的价格: servicePrice,
    订单来源: orderSources[preOrderType] ?? preOrderType,
    来源页面: getCurrentRoute(),
  })
}

/** What the confirmation tells the funnels, the service's record of consents, and the result page. */
export function useCheckoutReports(checkout: Checkout) {
  const { query, coupons, form } = checkout
  const { gsChain, fromChain } = query
  const funnel = followCheckout(gsChain)
  const repurchase = resolvePayResultGoodsFunnelForOrderConfirm(query)
  const opened = Date.now()

  // Told once. It waits for the coupons because their number is part of the report, and a failed
  // load ends the wait too. A coupon list that couldn't be read counts as 0.
  watch(() => checkout.load.state === 'failed' || coupons.state !== 'loading', () => funnel.trackOrderConfirmView({
    load_status: checkout.info ? LOAD_STATUS.SUCCESS : LOAD_STATUS.FAIL,
    load_duration: Date.now() - opened,
    orderInfoVo: checkout.info,
    available_coupon_count: coupons.list.length,
  }), { once: true })

  // A function and not an object, so that a choice changed between two reports is seen by the
  // second.
  const payment = () => ({
    orderInfoVo: checkout.info,
    payment_method: checkout.pay.type,
    coupon_id: coupons.chosen?.couponId ?? coupons.chosen?.id,
    use_integral: form.useIntegral,
  })

  const paymentInitiated = () => funnel.trackPaymentInitiate({ ...payment(), order_id: checkout.orderNo })

  // `productId` comes after `more` and can't be overridden by it. It joins all lines, so products
  // 12 and 34 give `12,34`.
  const agreedTo = (sceneCode: string, title: string, more?: object) =>
    recordConsent(sceneCode, title, { extraData: { ...more, productId: checkout.lines.map(({ productId }) => productId).join() } })

  return {
    submitClicked: () => funnel.trackOrderSubmitClick({ ...payment(), is_agree_order_protocol: checkout.notice.isAccepted }),

    newcomerAgreed: () => agreedTo('NEW_USER_GUIDE', '新手必读'),

    orderCreated() {
      // The first line speaks for the whole order, so there has to be at least one.
      const [{ productId, goodsInfoBase, externalProductId, attrValueId }] = checkout.lines
      const goodsId = String(productId || goodsInfoBase?.productItem?.productId || externalProductId || '')
      reportPayforSuccess({ goodsId, skuId: String(attrValueId || ''), fromChain }, { orderNo: checkout.orderNo, source: '立即购买' })
      // From the cart the start of the payment is told here, and `paymentAuthorized` then stays
      // quiet. Otherwise it is told there, once for each authorized try.
      if (funnel.isCart)
        paymentInitiated()
    },

    /** For the cart's funnel a payment begins with its order, which may be all that comes of it. */
    paymentAuthorized: () => funnel.isCart || paymentInitiated(),

    // Called for each pay call, so a second try at the same order records the consent again, under
    // the same order number.
    payCallSent() {
      const title = checkout.kind.isAgent ? '立即结算事项确认' : '立即结算-阅读并同意《跨境消费者告知及跨境交易相关协议》，授权本人信息用于跨境交易相关事宜'
      agreedTo('ORDER_PURCHASE_PROMPTLY', title, { orderId: checkout.orderNo })
    },

    // The later `coupon_id` replaces the one from `payment()`. A coupon with `id` 7 and `couponId`
    // 3 is 3 to the funnels, but 7 here and in the result page's address.
    statContext: () => buildPaymentStatContext({ ...payment(), gsChain, orderNo: checkout.orderNo, coupon_id: coupons.chosen?.id }),

    /** The result page reads only a part of it; the rest reaches the statistics with the page's address. */
    buildPayResultUrl({ orderNo, outTradeNo }: { orderNo: string, outTradeNo?: string }) {
      const { isAgent, isPaidAsAuction } = checkout.kind
      // Without `info` the amounts below become 0, because `Number(undefined)` is NaN and falls
      // through to the 0.
      const { couponFee, deductionPrice, payFee } = checkout.info ?? {}
      return checkoutAddress(appendPayResultGoodsFunnelParams(addQuery(payResultPage, {
        orderNo,
        orderType: isAgent ? 'agent' : query.orderType || 'normal',
        payType: checkout.pay.type,
        auctions: isPaidAsAuction ? 1 : '',
        outTradeNo: isAgent ? outTradeNo : '',
        gsChain,
        usedCoupon: coupons.chosen?.id,
        useCoupon: Number(Boolean(coupons.chosen)),
        couponAmount: Number(couponFee) || 0,
        useIntegral: Number(form.useIntegral),
        integralAmount: Number(deductionPrice) || 0,
        payAmount: Number(payFee) || 0,
      }), repurchase))
    },
  }
}
