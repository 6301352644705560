/*
 * Reports the stages of a purchase: the cart's answer, the click to buy, the pre-order and the
 * payment. Cart answers and buy clicks go to the funnels and to the event channel; goods that got
 * into the cart, pre-orders and payments go to the chains named by `fromChain`. The ids and counts
 * in these reports are worked out from the request body together with the page's sku. Each
 * exported reporter is wrapped in `guarded`, so a caller needs no error handling of its own.
 */
import { normalizeSiteValue } from '@/domain/sites/siteList'
import { isRequestError } from '@/request/error'
import { emitChainEvents } from '../chains/showChain'
import { trackProductAddCart, trackProductBuyNow } from '../funnels'
import { pointReport } from '../pointReport'

type Id = number | string

/** What is being bought, as a product's page knows it. */
interface TrackedGoods {
  goodsId: string
  site: string
  sku?: { barCode?: string, unique?: Id, id?: Id }
  /** The chosen specification in words. */
  specText?: string
  /** From the page's address. */
  fromChain?: string
}

/** The body of a call to the cart or for a pre-order, as far as reports read it. */
export interface TrackedRequest extends Partial<Record<'cartNum' | 'number' | 'buyQuantity' | 'num', Id | null>> {
  gdid?: string
  barCode?: string
  productAttrUnique?: Id
  orderDetails?: { gdid?: string, attrValueId?: Id | null, barCode?: string }[]
}

/**
 * Looked up with the normalized site, hence the capitals. A row in the table of `skuIdCandidates`
 * takes precedence over this list.
 */
const sitesWithBarCodes = ['RAKUTEN', 'RAKUMA', 'SURUGA', 'PAYPAY', 'ANIMATE']

/**
 * The order within a list is the order of preference: `getTrackSkuId` takes the first truthy
 * entry, so null, 0 and empty strings are passed over, and '0' is reported when nothing is left.
 */
function skuIdCandidates({ site, sku = {} }: TrackedGoods, { gdid, barCode, productAttrUnique, orderDetails }: TrackedRequest) {
  const key = normalizeSiteValue(site)
  // Only the first line speaks for an order of several lines.
  const line = orderDetails?.[0] ?? {}
  const barCodes = [barCode, line.barCode, sku.barCode]
  const sent = [productAttrUnique, line.attrValueId]
  const candidates: Partial<Record<string, (Id | null | undefined)[]>> = {
    ZOZOTOWN: [gdid, line.gdid, sku.barCode],
    SELFSTORE: [...sent, sku.id],
    BUNJANG: barCodes,
    MERCARI: [...sent, sku.unique],
  }
  // On RAKUTEN, a `productAttrUnique` of 3 loses to the sku's bar code, since bar codes are tried
  // first there. A site named in neither place never reports a bar code.
  return candidates[key] ?? (sitesWithBarCodes.includes(key) ? [...barCodes, productAttrUnique, sku.unique] : [...sent, sku.unique, sku.id])
}

/** Every site knows a variant by something else. */
export const getTrackSkuId = (goods: TrackedGoods, request: TrackedRequest = {}) => String(skuIdCandidates(goods, request).find(Boolean) ?? '0')

const payloadOf = (goods: TrackedGoods, request?: TrackedRequest) => ({ goodsId: goods.goodsId, skuId: getTrackSkuId(goods, request) })

/**
 * The first field that is neither null nor undefined decides, even when it is 0: `{ cartNum: 0,
 * number: 3 }` gives 1, not 3. Text is converted, so '2' counts as 2; with no field at all,
 * `Number(undefined)` is NaN and the result is 1 again.
 */
export function getAddItemCount({ cartNum, number, buyQuantity, num }: TrackedRequest): number {
  const count = Number(cartNum ?? number ?? buyQuantity ?? num)
  return Number.isFinite(count) && count > 0 ? count : 1
}

/** No purchase fails for its report. */
function guarded<Args extends unknown[]>(name: string, report: (...args: Args) => void) {
  // Catches only what is thrown while `report` runs, so a reporter has to do its work
  // synchronously.
  return (...args: Args) => {
    try {
      report(...args)
    }
    catch (error) {
      console.error(`${name} error:`, error)
    }
  }
}

/**
 * Without `failure` the funnel call lacks both fail fields, whereas the event still sends them as
 * empty strings.
 */
function reportAddToCart({ goodsId, site, specText = '' }: TrackedGoods, request: TrackedRequest, failure?: { fail_code: Id, fail_reason: string }) {
  const result = failure ? 'fail' : 'success'
  const count = getAddItemCount(request)
  trackProductAddCart({ product_id: goodsId, spec_text: specText, site_id: site, add_item_count: count, result, ...failure })
  pointReport.event('product_detail_add_cart_result', {
    商品ID: goodsId,
    所属站点: site,
    操作结果: result,
    失败错误码: failure?.fail_code ?? '',
    失败原因: failure?.fail_reason ?? '',
    加购商品件数: count,
  })
}

/**
 * Both reports share one guard: if the first throws, the chain event is not sent either.
 */
export const reportAddToCartSuccess = guarded('reportAddToCartSuccess', (goods: TrackedGoods, request: TrackedRequest) => {
  reportAddToCart(goods, request)
  emitChainEvents('addToCart_chain_', goods.fromChain, payloadOf(goods, request))
})

/**
 * Emits no chain event, because a block is credited only with what reached the cart. A business
 * `errorCode` is preferred to the general `code`; errors of other kinds report an empty code. A
 * thrown value that is no Error is turned into text, null and undefined into an empty string.
 */
export const reportAddToCartFail = guarded('reportAddToCartFail', (goods: TrackedGoods, request: TrackedRequest, error: unknown) =>
  reportAddToCart(goods, request, {
    fail_code: isRequestError(error) ? error.errorCode ?? error.code ?? '' : '',
    fail_reason: error instanceof Error ? error.message : String(error ?? ''),
  }))

/** `price` is the one that the page shows large, in yen. */
export const reportBuyNowClick = guarded('reportBuyNowClick', ({ goodsId, site, specText = '' }: TrackedGoods, price: number, isQuickBuy: boolean) => {
  trackProductBuyNow({ product_id: goodsId, site_id: site, spec_text: specText, price, quick_buy_enabled: isQuickBuy })
  pointReport.event('product_detail_buy_now_click', { 商品ID: goodsId, 所属站点: site, 商品规格信息: specText, 商品单价: price, 是否开启速购模式: isQuickBuy })
})

interface Purchase {
  requestData?: TrackedRequest
  /** "立即购买" or "速购模式". */
  source?: string
}

/** A pre-order is asked for. */
export const reportBuyNow = guarded('reportBuyNow', (goods: TrackedGoods, { requestData, source }: Purchase) =>
  emitChainEvents('buyNow_chain_', goods.fromChain, { ...payloadOf(goods, requestData), ...source && { 来源: source } }))

/** An order was made. The checkout, which knows only its lines, tells the ids itself. */
export const reportPayforSuccess = guarded('reportPayforSuccess', (
  bought: TrackedGoods | { goodsId: string, skuId: string, fromChain?: string },
  { requestData, orderNo, source }: Purchase & { orderNo?: string },
) => {
  const { fromChain } = bought
  // The mere presence of `skuId` tells the checkout's shape from the page's, so an empty one still
  // counts and becomes '0'. An empty `orderNo` or `source` adds no key, as spreading an empty
  // string adds nothing.
  const ids = 'skuId' in bought ? { goodsId: bought.goodsId, skuId: bought.skuId || '0' } : payloadOf(bought, requestData)
  emitChainEvents('payfor_chain_', fromChain, { ...ids, ...orderNo && { orderNo }, ...source && { 来源: source }, fromChain })
})
