/*
 * Reports the taps that begin a purchase to several trackers. When the page loads, its query may
 * yield a repurchase context; each funnel step replaces that with what the tracker returns. A tap
 * that confirms an opened picker still sends its event and funnel step, but is left out of the
 * product click reports.
 */
import type { PurchaseHost } from './host'
import type { FunnelStep, PayResultGoodsFunnelContext } from '@/tracking/purchase/payResultGoodsFunnel'
import { onLoad } from '@dcloudio/uni-app'
import { chosenPrice } from '@/domain/goods/prices'
import { $t } from '@/locale'
import { useQuickBuy } from '@/store/quickBuy'
import { trackProductAddCartClick } from '@/tracking/funnels'
import { pointReport } from '@/tracking/pointReport'
import { reportBuyNowClick } from '@/tracking/purchase/goodsPurchaseTrack'
import { resolvePayResultGoodsFunnelFromDetail, trackPayResultGoodsFunnelStep } from '@/tracking/purchase/payResultGoodsFunnel'

interface Tap { isConfirming: boolean }

/** What is reported of the taps that begin a purchase. The tap that confirms a picker which the first one opened is no second beginning. */
export function usePurchaseReports({ goods, productSelect, selectedAttrLabel, site, options, detailPageType, sendEvent }: PurchaseHost) {
  /** Set when the user has come from the result of a payment. */
  let repurchase: PayResultGoodsFunnelContext | null = null

  function trackFunnel(step: FunnelStep) {
    if (repurchase)
      repurchase = trackPayResultGoodsFunnelStep(step, repurchase)
  }

  // The context has to be resolved before the first step, since a step is dropped while there is
  // none.
  onLoad((query = {}) => {
    repurchase = resolvePayResultGoodsFunnelFromDetail(query, { detailPageType, goodsId: query.id, siteValue: site.value })
    trackFunnel('detail_view')
  })

  // The goods and the chosen variant must be present by the time this is called.
  const price = () => chosenPrice(goods.value!, productSelect.value!, $t)

  // Built anew at each call, so a report carries the variant and label chosen at that moment.
  const tracked = () => ({
    goodsId: goods.value!.cptProductId,
    site: site.value,
    sku: productSelect.value,
    specText: selectedAttrLabel.value,
    fromChain: options.value.fromChain,
  })

  function addCartClick({ isConfirming }: Tap) {
    sendEvent('点击加入购物车')
    trackFunnel('detail_add_cart_click')
    if (isConfirming)
      return
    const { goodsId } = tracked()
    trackProductAddCartClick({ product_id: goodsId, site_id: site.value, price: price() })
    pointReport.event('product_detail_add_cart_click', { 商品ID: goodsId, 所属站点: site.value, 商品金额: price() })
  }

  function buyNowClick({ isConfirming }: Tap) {
    sendEvent('点击页面底部立即购买')
    trackFunnel('detail_buy_now_click')
    if (!isConfirming)
      reportBuyNowClick(tracked(), price(), useQuickBuy().isEnabled)
  }

  // The context is given as a function because the variable is reassigned with each step, and a
  // plain value would stay at null.
  return { tracked, addCartClick, buyNowClick, repurchase: () => repurchase }
}

export type PurchaseReports = ReturnType<typeof usePurchaseReports>
