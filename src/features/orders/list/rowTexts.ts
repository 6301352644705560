/*
 * Chooses the words and the tone that a row of the order list shows. The tab decides which facts
 * count: the parcel's state on the warehouse's tabs, and the progress of the purchase on the paid
 * one.
 */
import type { OrderLineRecord, OrderRecord } from '@/domain/orders/order'
import { firstLine, isBeingBought, OrderTab } from '@/domain/orders/orderButtons'
import { PurchaseStatus } from '@/domain/orders/states'
import { $t } from '@/locale'
import { photoRowText } from '../photos/texts'
import { isWarehouseTab } from './tabs'

export function rowStatus(order: OrderRecord, tab: number) {
  if (isWarehouseTab(tab))
    return firstLine(order).warehousePackagesStatusDesc
  return isBeingBought(order) ? $t('common.havePaid') : order.orderStatus
}

const orange: number[] = [PurchaseStatus.bought, PurchaseStatus.caution, PurchaseStatus.notice]

/**
 * A `colorStatus` decides alone, and the purchase status counts only without one. A line that is
 * bought but has a colour other than green or orange is therefore grey.
 */
function toneOf({ colorStatus, agencyPurchaseStatus = 0 }: OrderLineRecord) {
  if (colorStatus ? colorStatus === 'green' : agencyPurchaseStatus === PurchaseStatus.buying)
    return 'success'
  return (colorStatus ? colorStatus === 'orange' : orange.includes(agencyPurchaseStatus)) ? 'warning' : 'grey'
}

function newsOf(order: OrderRecord, line: OrderLineRecord, tab: number, now: number) {
  if (tab === OrderTab.paid)
    return line.logisticsNo && line.agencyPurchaseStatus === PurchaseStatus.bought ? $t('order_list.waitToArrive') : line.agencyPurchaseMessage
  return tab === OrderTab.atWarehouse && order.isPhotoSamples ? `${$t('order_details.inspectionService')} ${photoRowText(order, now)}` : ''
}

/** The strip below a line: how far its purchase is, or its photo service. */
export function lineNews(order: OrderRecord, line: OrderLineRecord, tab: number, now: number) {
  // An unpaid order, a tab without news and an empty message all give something falsy here, and so
  // no strip.
  const text = order.paid && newsOf(order, line, tab, now)
  return text ? { text, tone: toneOf(line) } as const : undefined
}
