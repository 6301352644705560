import type { OrderLineRecord, OrderRecord } from './order'
import { photosRefunded, PhotoStatus, withoutPhotos } from '../photoService/photoStatus'
import { isSameSite } from '../sites/siteList'
import { isParcelUnderWay, parcelStatusOf } from './parcel'
import { OrderStatus, ParcelStatus, PurchaseStatus, RefundStatus } from './states'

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
  /** The purchasing agent buys it. */
  isAgent: boolean
  isFromRefunds: boolean
}

export const firstLine = (order: OrderRecord): Partial<OrderLineRecord> => order.orderInfoList[0] ?? {}

export const refundStatusOf = ({ refundStatus }: OrderRecord): number => Number(refundStatus) || RefundStatus.none

const withoutFullRefund: number[] = [RefundStatus.none, RefundStatus.inPart]

/** No refund of all of it is under way or done. */
export const isLive = (order: OrderRecord) => withoutFullRefund.includes(refundStatusOf(order))

export const isBeingBought = (order: OrderRecord) => order.paid && order.status === OrderStatus.buying && isLive(order)

/** Its photo service is paid just when the order is, and so belongs to it. */
export const hasOwnPhotos = ({ photoSamples, paid }: OrderRecord) => photoSamples?.payStatus === Number(paid)

const refundablePurchases: number[] = [PurchaseStatus.failed, PurchaseStatus.refundable]

const canRefund = (order: OrderRecord) =>
  order.paid && isLive(order) && order.type !== 1 && refundablePurchases.includes(firstLine(order).agencyPurchaseStatus ?? 0)

const sentOn: number[] = [OrderStatus.onItsWay, OrderStatus.received, OrderStatus.completed]

/** It has left the warehouse, or the shop, for the user. */
export const isSentOn = ({ status }: OrderRecord) => sentOn.includes(status)

const isAtWarehouse = ({ status }: OrderRecord) => status === OrderStatus.atWarehouse

const canReceive = (order: OrderRecord, { isNewTransfer }: ListContext) =>
  order.status === OrderStatus.onItsWay || (isAtWarehouse(order) && parcelStatusOf(order) === ParcelStatus.signedFor && isNewTransfer)

/** The goods are still to come to the warehouse, or lie there. */
const canBePhotographed = (order: OrderRecord) => order.photoSamplesStatus !== PhotoStatus.cancelled
  && firstLine(order).agencyPurchaseStatus !== PurchaseStatus.failed
  && (order.status === OrderStatus.buying || (isAtWarehouse(order) && !isParcelUnderWay(parcelStatusOf(order))))

function listOffersPhotos(order: OrderRecord, { tab }: ListContext): boolean {
  if (order.isPhotoSamples || !canBePhotographed(order))
    return false
  return isAtWarehouse(order) ? !firstLine(order).isOverTime : order.paid && tab !== OrderTab.refunds
}

/** The details have the record of the service, and so also offer a new one after a refund. */
function detailsOfferPhotos(order: OrderRecord): boolean {
  if (!order.paid || !order.payTime || refundStatusOf(order) === RefundStatus.done || !canBePhotographed(order))
    return false
  const { photoSamples, isEnUser } = order
  const isRefunded = hasOwnPhotos(order) && photoSamples?.refundStatus === photosRefunded
  if (hasOwnPhotos(order) && !isRefunded)
    return false
  if (isAtWarehouse(order))
    return !isEnUser && !firstLine(order).isOverTime
  return isRefunded || !photoSamples || photoSamples.logo === withoutPhotos
}

function sellerButton(order: OrderRecord, { tab }: ListContext): ListButton | false {
  const hasSeller = (isBeingBought(order) || tab === OrderTab.paid) && !isSameSite(order.originSite, 'SELFSTORE')
  if (hasSeller && firstLine(order).isShowUrgeShip)
    return 'remind'
  return hasSeller && !isSameSite(order.originSite, 'BUNJANG') ? 'remindLater' : order.status === OrderStatus.received && 'review'
}

const shown = <Button>(...buttons: (Button | false)[]) => buttons.filter((button): button is Button => button !== false)

const withoutParcel: number[] = [OrderStatus.buying, OrderStatus.received, OrderStatus.completed]

/** The buttons below a row of the order list, from left to right. */
export function listButtons(order: OrderRecord, context: ListContext): ListButton[] {
  const { paid, status } = order
  const { tab } = context
  return shown<ListButton>(
    !paid && 'cancel',
    listOffersPhotos(order, context) && 'photos',
    Boolean(canRefund(order)) && 'refund',
    paid ? isSameSite(order.originSite, 'SELFSTORE') && 'details' : 'pay',
    sellerButton(order, context),
    status === OrderStatus.completed && 'delete',
    !withoutParcel.includes(status) && isLive(order) && tab !== OrderTab.onItsWay && 'parcel',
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
    status === OrderStatus.completed && 'delete',
    detailsOfferPhotos(order) && 'photos',
    isAtWarehouse(order) && isLive(order) && 'parcel',
    isSentOn(order) && 'logistics',
    canReceive(order, context) && !context.isFromRefunds && (status === OrderStatus.onItsWay || isLive(order)) && 'receive',
  )
}
