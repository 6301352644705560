/*
 * Turns the manager's state and order data into display texts. Each function reads a snapshot and
 * changes nothing, so it also works before the record has loaded, falling back to the address's
 * values or a dash.
 */
import type { PaymentResultManager } from './manager'
import type { Amount } from '@/domain/product/product'
import { groupThousands } from '@/domain/money/price'
import { payTypeLabelKey } from '@/domain/payment/payTypes'
import { $t } from '@/locale'

type Result = Pick<PaymentResultManager, 'state' | 'orderType' | 'orderId' | 'payType' | 'orderData' | 'isDirectPurchase'>

export function statusTitle({ state, orderType }: Result): string {
  switch (state) {
    case 'success': return $t(orderType === 'recharge' ? 'user_payment.paySuccess' : 'common.paySuccess')
    case 'cancelled': return $t('order_pay_status.orderCancelPay')
    case 'failed': return $t('order_pay_status.orderErrorPay')
    case 'error': return $t('order_pay_status.unknown')
    // Covers both "loading" and "verifying".
    default: return $t('common.queryOrder')
  }
}

/** The record of a photo service also has the number of its goods' order. */
export function displayOrderId({ orderData, orderType, orderId, isDirectPurchase }: Result): string {
  const { orderNo, photoSamplesOrderNo } = orderData ?? {}
  // A direct purchase ignores the goods' number; a photo service shows it first, and other orders
  // only when their own is missing.
  const numbers = isDirectPurchase ? [orderNo] : orderType === 'photoSamples' ? [photoSamplesOrderNo, orderNo] : [orderNo, photoSamplesOrderNo]
  return numbers.find(Boolean) || orderId || '-'
}

export function payTypeText({ orderData, payType: chosen }: Result): string {
  // The record goes first here, while the manager prefers the chosen type when it verifies.
  const payType = orderData?.payType || chosen
  const key = payTypeLabelKey(payType)
  return key ? $t(key) : orderData?.payTypeStr || payType || '-'
}

/** Whole yen of an amount that may come as a text with commas; nothing when it is none. */
export function wholeYen(amount: Amount = ''): number | undefined {
  // "1,234.9" gives 1234 and "-1.5" gives -1, as the fraction is cut off. An empty text gives
  // undefined, not 0.
  const text = String(amount).replaceAll(',', '').trim()
  return text && Number.isFinite(Number(text)) ? Math.trunc(Number(text)) : undefined
}

/**
 * Drops one leading sign, so "-500" is shown as an amount of 500.
 */
export const formatDisplayAmount = (amount: Amount) => groupThousands(String(amount).trim().replace(/^[+-]/, '')) || '0'
