import type { OrderRecord } from './order'
import { PhotoStatus } from '../photoService/photoStatus'
import { ParcelStatus } from './states'

// The parcel that the forwarding service sends on to the user. An order's first line tells of it.

const { stored, unpaid, toSend, toServe, abnormal, sent, held, toProcess, signedFor, processing, ready } = ParcelStatus

export const parcelStatusOf = (order: OrderRecord) => order.orderInfoList[0]?.warehousePackagesStatus ?? 0

export const isParcelUnpaid = (order: OrderRecord) => parcelStatusOf(order) === unpaid

const untouchable: number[] = [toProcess, processing, toServe, unpaid, toSend, abnormal, held, sent, signedFor]

/** The forwarding service has taken it in hand, or it is gone: its goods can't be photographed any more. */
export const isParcelUnderWay = (parcelStatus: number) => untouchable.includes(parcelStatus)

const settledPhotos: number[] = [PhotoStatus.confirmed, PhotoStatus.salesDone, PhotoStatus.refunded, PhotoStatus.cancelled, PhotoStatus.unpaid]

/** The key of the text on the button that leads to it. */
export function packageManageText(order: OrderRecord, isNewTransfer: boolean) {
  const status = parcelStatusOf(order)
  const isFree = !order.photoSamplesStatus || settledPhotos.includes(order.photoSamplesStatus)
  if (!isNewTransfer || (status === ready && isFree))
    return 'order_list.goMould'
  if (status === unpaid)
    return 'order_list.orderListGoToPay'
  return status === abnormal || status === held ? 'order_list.orderListGoToProcess' : 'order_list.orderListPackageManagement'
}

const storedTab = 7
const tabs: Partial<Record<number, number>> = { [toProcess]: 8, [processing]: 15, [unpaid]: 12, [toSend]: 9, [abnormal]: 11, [held]: 16, [sent]: 13, [signedFor]: 13 }
const olderTabs: Partial<Record<number, number>> = { [stored]: 0, [toServe]: 4, [unpaid]: 5, [toSend]: 6 }

/** The screen of the forwarding service that has parcels in that state, and the same of its older pages. */
export const forwardingTab = (parcelStatus: number) => tabs[parcelStatus] ?? storedTab
export const olderForwardingTab = (parcelStatus: number) => olderTabs[parcelStatus]
