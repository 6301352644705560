/*
 * Holds what the order list knows of its tabs: labels, report names, counters, and the parcel
 * filters that narrow the warehouse's tab. `openingPlace` turns an address into a first tab,
 * filter and keyword, and `countOf` reads a tab's number from the service's answer. Filters are
 * referred to by their position, so an index has a meaning only together with the list that
 * `parcelFilters` gave.
 */
import type { OrderCounts } from '@/api/orders'
import type { TextKey } from '@/locale'
import { OrderTab } from '@/domain/orders/orderButtons'
import { ParcelStatus } from '@/domain/orders/states'

interface TabFacts {
  label: TextKey
  /** What reports call it, and what the report of a switch does. */
  name: string
  switchName: string
  /** Older services spell the counters the second way. */
  counter: [keyof OrderCounts, string]
}

/**
 * Stands apart because the tab for photos to confirm is built from it: that one keeps this
 * `switchName`, but has its own label and name and counts with the counter of `paid`.
 */
const atWarehouse: TabFacts = { label: 'common.haveArrived', name: '已到仓', switchName: 'arrived 已到仓', counter: ['stockInCount', 'stockIn_count'] }
const paid: TabFacts = { label: 'common.havePaid', name: '已支付', switchName: 'paid 已支付', counter: ['unShippedCount', 'unshipped_count'] }

export const tabFacts: Partial<Record<number, TabFacts>> = {
  [OrderTab.unpaid]: { label: 'order_list.nonPayment', name: '待支付', switchName: 'pending_pay 待支付', counter: ['unPaidCount', 'unpaid_count'] },
  [OrderTab.paid]: paid,
  [OrderTab.atWarehouse]: atWarehouse,
  [OrderTab.onItsWay]: { label: 'common.waitForReceiving', name: '待收货', switchName: 'pending_receive 待收货', counter: ['receivedCount', 'received_count'] },
  [OrderTab.done]: { label: 'common.completed', name: '已完成', switchName: 'completed 已完成', counter: ['completeCount', 'complete_count'] },
  [OrderTab.photosToConfirm]: { ...atWarehouse, label: 'order_list.ServiceToBeConfirmed', name: '服务待确认', counter: paid.counter },
}

/**
 * The tabs whose counts are compared to see whether orders have moved. `photosToConfirm` is not
 * among them; it shares the counter of `paid`, so comparing it would add nothing.
 */
export const mainTabs: number[] = [OrderTab.unpaid, OrderTab.paid, OrderTab.atWarehouse, OrderTab.onItsWay, OrderTab.done]

export const isWarehouseTab = (tab: number) => tab === OrderTab.atWarehouse || tab === OrderTab.photosToConfirm

export function countOf(counts: object, tab: number): number {
  const counters: Partial<Record<string, number>> = { ...counts }
  // Takes the first counter that is not zero: an `unPaidCount` of 0 beside an `unpaid_count` of 3
  // gives 3. A tab without facts counts 0.
  return tabFacts[tab]?.counter.map(name => counters[name]).find(Boolean) ?? 0
}

/** A state of parcels by which the warehouse's tab is narrowed. */
export interface ParcelFilter { label: TextKey, status: number | '', alias: string }

const all: ParcelFilter = { label: 'common.all', status: '', alias: '全部' }
const stored: ParcelFilter = { label: 'common.warehoused', status: ParcelStatus.stored, alias: '已入库' }
const toPay: ParcelFilter = { label: 'goods_list.packagePendingPayment', status: ParcelStatus.unpaid, alias: '待付款' }
const toSend: ParcelFilter = { label: 'order_details.waitShipments', status: ParcelStatus.toSend, alias: '待发货' }

/**
 * The order matters, since addresses and the view name a filter by index: 3 is `toPay` here but
 * the parcels in processing in `newFilters`.
 */
const olderFilters: ParcelFilter[] = [all, stored, { label: 'order_details.toAddValue', status: ParcelStatus.toServe, alias: '待增值' }, toPay, toSend]
const newFilters: ParcelFilter[] = [
  all,
  stored,
  { label: 'order_list.orderListWaitProcess', status: ParcelStatus.toProcess, alias: '待处理' },
  { label: 'order_list.orderListOnProcessing', status: ParcelStatus.processing, alias: '处理中' },
  toPay,
  toSend,
  { label: 'order_list.orderListAbnormalPackage', status: ParcelStatus.abnormal, alias: '异常包裹' },
]

export const parcelFilters = (isNewTransfer?: boolean) => isNewTransfer ? newFilters : olderFilters

export type ListQuery = Partial<Record<'status' | 'statusId' | 'sub_status' | 'productId' | 'transshipmentIndex', string>>

/** Where an address opens the list. */
export function openingPlace(query: ListQuery, filters: ParcelFilter[]) {
  const tab = Number(query.status) || 0
  // `sub_status` counts only together with the warehouse's tab. When it is missing it becomes NaN,
  // which equals no status, and the search gives -1. The entry for all parcels has an empty text
  // as its status and is never found this way either.
  const named = tab === OrderTab.atWarehouse ? filters.findIndex(({ status }) => status === Number(query.sub_status)) : -1
  // `statusId` outranks `status` for the tab. The filter comes from `sub_status` if that was
  // found, otherwise from `transshipmentIndex`, otherwise it is the first.
  return {
    tab: query.statusId ? Number(query.statusId) || 0 : tab,
    filterIndex: named >= 0 ? named : Number(query.transshipmentIndex) || 0,
    keyword: query.productId ?? '',
  }
}
