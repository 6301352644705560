import type { OrderRecord } from './order'
import { PhotoStatus } from '../photoService/photoStatus'

// The parcel that the forwarding service sends on to the user. An order's first line tells of it.

export const parcelStatusOf = (order: OrderRecord) => order.orderInfoList[0]?.warehousePackagesStatus ?? 0

export const isParcelUnpaid = (order: OrderRecord) => parcelStatusOf(order) === 5

/** The forwarding service has taken it in hand, so its goods can't be photographed any more. */
export const isParcelUnderWay = (order: OrderRecord) => [43, 45, 8, 5, 7, 11, 21, 41].includes(parcelStatusOf(order))

const settledPhotos: number[] = [PhotoStatus.confirmed, PhotoStatus.salesDone, PhotoStatus.refunded, PhotoStatus.cancelled, PhotoStatus.unpaid]

/** The key of the text on the button that leads to it. */
export function packageManageText(order: OrderRecord, isNewTransfer: boolean) {
  const status = parcelStatusOf(order)
  const isFree = !order.photoSamplesStatus || settledPhotos.includes(order.photoSamplesStatus)
  if (!isNewTransfer || (status === 46 && isFree))
    return 'order_list.goMould'
  if (status === 5)
    return 'order_list.orderListGoToPay'
  return status === 11 || status === 41 ? 'order_list.orderListGoToProcess' : 'order_list.orderListPackageManagement'
}

const tabs: Partial<Record<number, number>> = { 43: 8, 45: 15, 5: 12, 7: 9, 11: 11, 41: 16, 21: 13, 44: 13 }
const olderTabs: Partial<Record<number, number>> = { 3: 0, 8: 4, 5: 5, 7: 6 }

/** The screen of the forwarding service that has parcels in that state, and the same of its older pages. */
export const forwardingTab = (parcelStatus: number) => tabs[parcelStatus] ?? 7
export const olderForwardingTab = (parcelStatus: number) => olderTabs[parcelStatus]
