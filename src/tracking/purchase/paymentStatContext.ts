import type { Target } from '../chains/engine'
import type { PreOrderAmounts } from '@/domain/orders/preOrder'
import { getStorageSync } from '@/config/storage'
import { buildGsChainEventName } from '../eventNames'
import { cartFunnel, categoryFunnel, homeFunnel, personalFunnel, searchFunnel } from '../funnels'
import { buildReportEnvelope } from '../statistics/envelope'
import { statSession } from '../statistics/session'

interface Payment {
  /** That of the page which pays: it names the funnel that led here. */
  gsChain?: string
  orderNo?: string
  orderInfoVo?: Partial<PreOrderAmounts>
  payment_method?: string
  coupon_id?: number | string | null
  use_integral?: boolean
  quick_buy_enabled?: boolean
}

/** The last step of the funnel that led to the payment, and what reports call its entry. */
function resultStepOf(gsChain?: string): { target?: Target, source?: string } {
  const funnel = [searchFunnel, categoryFunnel, personalFunnel, homeFunnel].find(({ resolveEntry }) => resolveEntry(gsChain))
  if (funnel) {
    const entry = funnel.resolveEntry(gsChain)
    return { target: funnel.getActionTargets(funnel.getEntryAction(entry, 'result'))[0], source: funnel.labels[entry] }
  }
  const [entry] = cartFunnel.resolveEntries(gsChain)
  return entry ? { target: cartFunnel.getActionTargets(cartFunnel.getEntryAction(entry, 'result'))[0], source: cartFunnel.label } : {}
}

/**
 * The `statContext` of a pay call: an upload that the service sends on when the money has arrived, which the client
 * may never see. Nothing when no funnel led here.
 */
export function buildPaymentStatContext({ gsChain, orderNo = '', orderInfoVo = {}, coupon_id, ...payment }: Payment) {
  const { target, source = '' } = resultStepOf(gsChain)
  if (!target)
    return undefined
  const ex = Object.entries({
    业务订单号: orderNo,
    支付方式标识: payment.payment_method ?? '',
    来源页面: source,
    最终使用的优惠券ID: coupon_id || '',
    是否使用优惠券: Boolean(coupon_id),
    优惠券优惠金额: orderInfoVo.couponFee ?? '',
    是否使用积分: Boolean(payment.use_integral),
    积分抵扣金额: orderInfoVo.deductionPrice ?? '',
    是否开启速购模式: Boolean(payment.quick_buy_enabled),
  }).map(([k, value]) => ({ k, v: String(value) }))
  const visit = { t: Date.now(), u: getStorageSync('global_stat_report_user_id'), ck: statSession.getSessionKey() }
  const envelope = buildReportEnvelope()
  return {
    ...envelope,
    project: { ...envelope.project, c: getStorageSync('global_stat_report_channel') || 'default' },
    log: [
      { ty: 'ev', d: { e: '', ex }, eventResult: buildGsChainEventName(target), ...visit },
      { ty: 'ev', d: { e: 'payment_result', ex }, eventResult: 'payment_result', ...visit },
    ],
  }
}
