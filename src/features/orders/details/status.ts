/*
 * Turns an order, and the way its page was reached, into the title, colour and subtitle of the
 * details page. An `auditTab` switches the functions to the texts of an application; without it,
 * payment, refund and delivery decide. The subtitle comes in parts so that the remaining time can
 * be stressed within its sentence. Nothing here changes the order.
 */
import type { OrderRecord } from '@/domain/orders/order'
import type { DetailsContext } from '@/domain/orders/orderButtons'
import { splitSeconds } from '@/domain/goods/time'
import { firstLine, isLive, refundStatusOf } from '@/domain/orders/orderButtons'
import { OrderStatus, RefundStatus } from '@/domain/orders/states'
import { $t } from '@/locale'
import { twoDigits } from '@/utils/text'

type Context = Pick<DetailsContext, 'auditTab' | 'isFromRefunds'>

export interface SubtitlePart { text: string, isStressed?: boolean }

const auditTitles = ['purchasingAgent.pendingReview', 'purchasingAgent.approvedByReview', 'purchasingAgent.auditFailed', 'inspectionSample.refunded'] as const
const auditFailed = 2
const auditRefunded = 3

export function statusTitle(order: OrderRecord, { auditTab, isFromRefunds }: Context): string {
  if (isFromRefunds && refundStatusOf(order) === RefundStatus.inPart)
    return $t('order_details.partialRefund')
  // Compared with undefined because tab 0 is a tab as well, with the first of the audit titles.
  if (auditTab === undefined)
    return order.orderTitle ?? ''
  // It may have been given up since its tab was loaded. What failed is refunded too, and says why.
  const title = auditTitles[auditTab === auditFailed || isLive(order) ? auditTab : auditRefunded]
  return title ? $t(title) : ''
}

export function statusStyle(order: OrderRecord, { auditTab }: Context) {
  const { paid, status } = order
  const refund = refundStatusOf(order)
  if (auditTab !== undefined)
    return 'default'
  // A refund outranks payment and delivery: an order on its way with a refund in progress is pink,
  // not blue.
  if (refund)
    return refund === RefundStatus.pending || refund === RefundStatus.inProgress ? 'pink' : 'default'
  if (!paid)
    return 'pink'
  return status === OrderStatus.onItsWay ? 'blue' : status === OrderStatus.atWarehouse ? 'orange' : 'default'
}

function timeToReceive(seconds: number): string {
  const { day, hour } = splitSeconds(seconds)
  // Less than an hour would read as 00 hours, so it is told in minutes, rounded up: 59 seconds
  // give 01.
  if (seconds < 3600)
    return `${twoDigits(Math.ceil(seconds / 60))}${$t('order_details.orderTraceMinute')}`
  return `${day ? `${day}${$t('order_details.orderTraceDay')}` : ''}${twoDigits(hour)}${$t('order_details.orderTraceHour')}`
}

function autoReceiveParts({ autoTakeDeliveryRemainingSeconds }: OrderRecord): SubtitlePart[] {
  // Rounding comes first, so that the choice of unit and the number shown rest on the same value.
  // A missing time becomes NaN and null becomes 0; both end in the "soon" text.
  const seconds = Math.ceil(Number(autoTakeDeliveryRemainingSeconds))
  if (!Number.isFinite(seconds) || seconds <= 0)
    return [{ text: $t('order_details.orderTraceAutoReceiveSoon') }]
  return [
    { text: $t('order_details.orderTraceAutoReceivePrefix') },
    { text: timeToReceive(seconds), isStressed: true },
    { text: $t('order_details.orderTraceAutoReceiveSuffix') },
  ]
}

export function subtitleParts(order: OrderRecord, { auditTab, isFromRefunds }: Context): SubtitlePart[] {
  const { paid, status, auditStatus, auditMessage, auditInstructions } = order
  const text = firstLine(order).agencyPurchaseMessage
  const progress = text ? [{ text }] : []
  // Stands before the check of payment, so an application is never answered with the request to
  // pay. The record's `auditStatus`, not the tab, decides whether a reason is shown.
  if (auditTab !== undefined)
    return auditStatus === 2 ? [{ text: `${$t('purchasingAgent.reason')}: ${[auditMessage, auditInstructions].filter(Boolean).join(' ')}` }] : progress
  if (!paid)
    return [{ text: $t('order_details.waitPayTips') }]
  if (status === OrderStatus.completed || status === OrderStatus.atWarehouse || isFromRefunds || !isLive(order))
    return []
  return status === OrderStatus.onItsWay ? autoReceiveParts(order) : progress
}
