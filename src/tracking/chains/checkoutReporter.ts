import type { PointParams } from '../pointReport'
import type { PreOrderInfo } from '@/domain/orders/preOrder'
import { pointReport } from '../pointReport'

/** What a funnel remembers of a checkout. */
export interface CheckoutContext {
  source_page?: string
  site_id?: string
  item_count?: number
  order_id?: string
  payment_method?: string
  final_pay_amount?: number
  used_coupon_id?: string
  is_use_coupon?: boolean
  coupon_discount_amount?: number
  is_use_point?: boolean
  point_discount_amount?: number
  quick_buy_enabled?: boolean
}

interface Payment {
  /** The prices, as far as they are known. */
  orderInfoVo?: Partial<PreOrderInfo>
  payment_method?: string
  coupon_id?: number | string | null
  use_integral?: boolean
  quick_buy_enabled?: boolean
}

interface ConfirmView extends Pick<Payment, 'orderInfoVo'> {
  load_status?: 0 | 1
  /** In milliseconds. */
  load_duration?: number
  available_coupon_count?: number
}

interface Funnel<Entry> {
  /** The actions that a node of the checkout is for users who came by an entry; none when it is nothing to the funnel. */
  getEntryAction: (entry: Entry, node: 'confirm' | 'submit' | 'initiate') => string | readonly string[]
  getCheckoutContext: () => CheckoutContext | null
  updateCheckoutContext: (fields: CheckoutContext) => unknown
  trackChain: (action: string, params: PointParams) => void
}

export const LOAD_STATUS = { SUCCESS: 1, FAIL: 0 } as const

/** The service leaves amounts out, and writes some as text. */
const amount = (value: unknown) => Number.isFinite(Number(value)) ? Number(value) : 0
const sum = (...values: unknown[]) => values.map(amount).reduce((total, value) => total + value)

export function buildPaymentParams({ orderInfoVo = {}, payment_method = '', coupon_id, use_integral, quick_buy_enabled }: Payment = {}) {
  return {
    最终支付金额: amount(orderInfoVo.payFee),
    支付方式标识: payment_method,
    最终使用的优惠券ID: String(coupon_id || ''),
    是否使用优惠券: Boolean(coupon_id),
    优惠券优惠金额: amount(orderInfoVo.couponFee),
    是否使用积分: Boolean(use_integral),
    积分抵扣金额: amount(orderInfoVo.deductionPrice),
    是否开启速购模式: Boolean(quick_buy_enabled),
  }
}

function buildConfirmParams(
  { load_status = LOAD_STATUS.SUCCESS, load_duration, orderInfoVo = {}, available_coupon_count }: ConfirmView,
  { source_page = '', site_id = '', item_count }: CheckoutContext,
) {
  return {
    页面加载状态: load_status,
    页面加载耗时: amount(load_duration),
    来源页面: source_page,
    站点ID: orderInfoVo.originSite || site_id,
    商品数量: amount(orderInfoVo.orderProNum) || amount(item_count),
    用户当前可用的优惠券数量: amount(available_coupon_count),
    可用积分数量: amount(orderInfoVo.userIntegral),
    汇率: amount(orderInfoVo.rate),
    商品金额: amount(orderInfoVo.proTotalFee),
    其他费用: sum(orderInfoVo.consumptionTaxPrice, orderInfoVo.commissionFee, orderInfoVo.linkedFee),
    拍照服务的价格: amount(orderInfoVo.photoSampleServiceTotalPrice),
    优惠总额: sum(orderInfoVo.couponFee, orderInfoVo.deductionPrice),
    运费金额: amount(orderInfoVo.freightFee),
    最终支付金额: amount(orderInfoVo.payFee),
  }
}

/**
 * Has a funnel follow its users through the checkout. The order confirmation and quick buy tell every funnel of
 * every node, with the entry by which the user came into it; without one a funnel keeps silent.
 */
export function buildCheckoutReporter<Entry>({ getEntryAction, getCheckoutContext, updateCheckoutContext, trackChain }: Funnel<Entry>) {
  const actionsAt = (entry: Entry | undefined, node: 'confirm' | 'submit' | 'initiate') =>
    entry ? [getEntryAction(entry, node)].flat().filter(Boolean) : []

  /** As steps of the funnel's chains, and as an event of its own. */
  function report(actions: string[], event: string, params: PointParams) {
    actions.forEach(action => trackChain(action, params))
    pointReport.event(event, params)
  }

  return {
    trackOrderConfirmView({ entry, ...view }: ConfirmView & { entry?: Entry } = {}) {
      const actions = actionsAt(entry, 'confirm')
      if (actions.length > 0)
        report(actions, 'order_confirm_view', buildConfirmParams(view, getCheckoutContext() ?? {}))
    },

    trackOrderSubmitClick({ entry, is_agree_order_protocol, ...payment }: Payment & { entry?: Entry, is_agree_order_protocol?: boolean } = {}) {
      const actions = actionsAt(entry, 'submit')
      if (actions.length > 0)
        report(actions, 'order_submit_click', { ...buildPaymentParams(payment), 是否勾选下单协议: Boolean(is_agree_order_protocol) })
    },

    trackPaymentInitiate({ entry, order_id = '', ...payment }: Payment & { entry?: Entry, order_id?: string } = {}) {
      const actions = actionsAt(entry, 'initiate')
      if (actions.length === 0)
        return
      const params = buildPaymentParams(payment)
      updateCheckoutContext({
        order_id,
        payment_method: params.支付方式标识,
        final_pay_amount: params.最终支付金额,
        used_coupon_id: params.最终使用的优惠券ID,
        is_use_coupon: params.是否使用优惠券,
        coupon_discount_amount: params.优惠券优惠金额,
        is_use_point: params.是否使用积分,
        point_discount_amount: params.积分抵扣金额,
        quick_buy_enabled: params.是否开启速购模式,
      })
      report(actions, 'payment_initiate', { 业务订单号: order_id, ...params })
    },
  }
}
