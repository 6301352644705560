import type { OrderLineRecord, OrderRecord } from './order'
import { PhotoStatus } from '../photoService/photoStatus'
import { isParcelUnderWay, parcelStatusOf } from './parcel'

export type SharedButton = 'cancel' | 'pay' | 'photos' | 'refund' | 'delete' | 'parcel' | 'logistics' | 'receive'
export type ListButton = SharedButton | 'details' | 'remind' | 'remindLater' | 'review'
export type DetailsButton = SharedButton | 'agentRefund' | 'resubmit' | 'orderAgain' | 'addToCart' | 'group'
export type OrderButton = ListButton | DetailsButton

export const OrderTab = { unpaid: 0, paid: 1, onItsWay: 2, done: 4, atWarehouse: 6, photosToConfirm: 7, refunds: -3 } as const

export interface ListContext {
  /** One of `OrderTab`; not a number when the order wasn't reached through the list. */
  tab: number
  /** The user's parcels go through the new forwarding system. */
  isNewTransfer: boolean
}

export interface DetailsContext extends ListContext {
  /** Set while the order is shown as an application to the purchasing agent: 0 being checked, 1 passed, 2 failed, 3 refunded. */
  auditTab?: number
  isFromRefunds: boolean
}

export const firstLine = (order: OrderRecord): Partial<OrderLineRecord> => order.orderInfoList[0] ?? {}

/** No refund of all of it is under way or done. */
export const isLive = ({ refundStatus }: OrderRecord) => !refundStatus || Number(refundStatus) === 4

export const isBeingBought = (order: OrderRecord) => order.paid && order.status === 0 && isLive(order)

/** Its photo service is paid just when the order is, and so belongs to it. */
export const hasOwnPhotos = ({ photoSamples, paid }: OrderRecord) => photoSamples?.payStatus === Number(paid)

const canRefund = (order: OrderRecord) => order.paid && isLive(order) && order.type !== 1 && [3, 7].includes(firstLine(order).agencyPurchaseStatus ?? 0)

const canReceive = (order: OrderRecord, { isNewTransfer }: ListContext) =>
  order.status === 1 || (order.status === 6 && parcelStatusOf(order) === 44 && isNewTransfer)

/** The goods are still to come to the warehouse, or lie there. */
const canBePhotographed = (order: OrderRecord) => order.photoSamplesStatus !== PhotoStatus.cancelled
  && firstLine(order).agencyPurchaseStatus !== 3
  && (order.status === 0 || (order.status === 6 && !isParcelUnderWay(order)))

function listOffersPhotos(order: OrderRecord, { tab }: ListContext): boolean {
  if (order.isPhotoSamples || !canBePhotographed(order))
    return false
  return order.status === 6 ? !firstLine(order).isOverTime : order.paid && tab !== OrderTab.refunds
}

/** The details have the record of the service, and so also offer a new one after a refund. */
function detailsOfferPhotos(order: OrderRecord): boolean {
  if (!order.payTime || !isLive(order) || !canBePhotographed(order))
    return false
  const { logo, payStatus, refundStatus } = order.photoSamples ?? { logo: 2 }
  const wasRefunded = hasOwnPhotos(order) && refundStatus === 3
  if (order.status === 6 && (wasRefunded || !hasOwnPhotos(order)))
    return !order.isEnUser && !firstLine(order).isOverTime
  return wasRefunded || (logo === 2 && (payStatus === 0 || (order.status === 0 && order.paid && !payStatus)))
}

function sellerButton(order: OrderRecord, { tab }: ListContext): ListButton | false {
  const hasSeller = (isBeingBought(order) || tab === OrderTab.paid) && order.originSite !== 'SELFSTORE'
  if (hasSeller && firstLine(order).isShowUrgeShip)
    return 'remind'
  return hasSeller && order.originSite !== 'BUNJANG' ? 'remindLater' : order.status === 2 && 'review'
}

const shown = <Button>(...buttons: (Button | false)[]) => buttons.filter((button): button is Button => button !== false)

/** The buttons below a row of the order list, from left to right. */
export function listButtons(order: OrderRecord, context: ListContext): ListButton[] {
  const { paid, status } = order
  const { tab } = context
  return shown<ListButton>(
    !paid && 'cancel',
    listOffersPhotos(order, context) && 'photos',
    Boolean(canRefund(order)) && 'refund',
    paid ? order.originSite === 'SELFSTORE' && 'details' : 'pay',
    sellerButton(order, context),
    status === 3 && 'delete',
    ![0, 2, 3].includes(status) && isLive(order) && tab !== OrderTab.onItsWay && 'parcel',
    (tab === OrderTab.onItsWay || tab === OrderTab.done) && 'logistics',
    canReceive(order, context) && 'receive',
  )
}

/** An application that is closed and whose money goes back has no buttons. */
function isClosedApplication(order: OrderRecord, { auditTab = 0 }: DetailsContext): boolean {
  const isOpen = auditTab <= 1 || (auditTab === 2 && order.isShow)
  return !isOpen && !isLive(order) && (order.createType || 1) === 1
}

function applicationButtons({ auditStatus, isShow, orderInfoList }: OrderRecord) {
  return shown<DetailsButton>(
    !auditStatus && 'agentRefund',
    Boolean(isShow) && 'resubmit',
    auditStatus === 1 && (orderInfoList.length > 1 ? 'addToCart' : 'orderAgain'),
  )
}

/** The buttons at the foot of an order's details, from left to right. */
export function detailsButtons(order: OrderRecord, context: DetailsContext): DetailsButton[] {
  if (isClosedApplication(order, context))
    return []
  const { paid, status, combinationId } = order
  const ownButtons = context.auditTab === undefined ? shown<DetailsButton>(Boolean(canRefund(order)) && 'refund') : applicationButtons(order)
  return shown<DetailsButton>(
    !paid && 'cancel',
    !paid && 'pay',
    ...context.tab === OrderTab.done ? [] : ownButtons,
    Boolean(combinationId) && 'group',
    status === 3 && 'delete',
    detailsOfferPhotos(order) && 'photos',
    status === 6 && isLive(order) && 'parcel',
    [1, 2, 3].includes(status) && 'logistics',
    canReceive(order, context) && !context.isFromRefunds && (status === 1 || isLive(order)) && 'receive',
  )
}
