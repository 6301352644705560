import type { OrderLineRecord, OrderRecord, TrackingLine } from '@/domain/orders/order'
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PhotoServiceRecord } from '@/domain/photoService/photoService'
import type { Amount } from '@/domain/product/product'
import { get, post, request } from '@/request'

export interface OrderQuery {
  /** 0 to be paid, 1 paid, 2 on its way, 4 done, 6 at the warehouse, 7 photographs to look at, -3 refunds. */
  type: number
  page: number
  limit: number
  keyword?: string
  /** Two dates, joined by a comma. */
  dateRange?: string
  packageStatus?: number | ''
}

export const getOrderList = (query: OrderQuery) => get<{ list?: OrderRecord[], total?: number }>('order/list', query)

export interface OrderCounts {
  unPaidCount: number
  unShippedCount: number
  receivedCount: number
  completeCount: number
  stockInCount: number
  refundCount: number
}

export const orderData = () => get<OrderCounts>('order/data')
/** How many parcels have something wrong with them. */
export const getPackageDota = (query: { warehouseEnum: string }) => get<number>('order/abnormal/order/red/dot', query)

const detailPaths: Record<string, string> = {
  message: 'user/messageInfo/detail',
  subscribe: 'business/subscribe/detail',
  subscribeOrder: 'business/subscribe/detail',
}

/** An order of goods, or by its kind what else was paid for. */
export function getOrderDetail(id: string): Promise<OrderRecord>
export function getOrderDetail(id: string, kind: string): Promise<PaidOrder>
export function getOrderDetail(id: string, kind = '') {
  return get<OrderRecord & PaidOrder>(`${detailPaths[kind] ?? 'order/detail'}/${encodeURIComponent(id)}`)
}

/** A product as it was when it was bought. */
export interface Snapshot {
  image: string
  productName: string
  totalPrice: number
  /** Yuan. */
  convertPayPrice: number
  sku?: string
  createTime: string
  payType: string
  orderNo: string
  originSite: string
  originSiteType?: string
  externalProductId?: string
  externalProductUrl?: string
  productId?: number | string
  linkedFee?: number
  warehousePackagesTransNo?: string
  categoryTreeVo?: { name: string, child?: { name: string }[] }
}

export const getOrderSnapshotDetail = (query: { pwd: string, productId: string }) => get<Snapshot>('order/info', query, { noAuth: true })

// These take the `id` of the order's record.
export const orderCancel = (id: number) => post('order/cancel', { id }, undefined, true)
export const orderDel = (id: number, type: number) => post('order/del', { id, type }, undefined, true)
export const orderTake = (id: number) => post('order/take', { id }, undefined, true)

/** Asks the seller to send the goods; `message` tells what came of it. */
export const urgeShip = (order: { originSite?: string, orderNo: string, externalProductId?: string, orderTime?: string }) =>
  request.post('user/urgeShip/apply', order)

// Where the parcels are. These take the order's number, as do the refunds.

export interface Delivery {
  order: { info: { productImg: string, productName: string, price: number, payNum: number }[], deliveryName: string, deliveryId: string }
  express?: { list?: { status: string, time: string }[] }
}

export interface Logistics {
  getLogisticsInfoVo?: { origin?: TrackingLine[] }
  deliveryName?: string
  deliveryType?: string
  transNumber?: string
}

export interface OrderTrace {
  traceList: { title: string, eventTime: string }[]
  highlightFirst: boolean
}

export const express = (orderId: string) => get<Delivery>(`order/express/${encodeURIComponent(orderId)}`)
export const getOrderLogistics = (orderId: string) => get<Logistics>(`order/logistics/${encodeURIComponent(orderId)}`)
export const getOrderTrace = (orderId: string) => get<OrderTrace | null>(`order/trace/${encodeURIComponent(orderId)}`)

/** What a refund would give back. Amounts are yen, those that begin with "convert" yuan. */
export interface RefundPreview {
  orderInfoList: (Pick<OrderLineRecord, 'storeName' | 'price'> & { image?: string, img?: string })[]
  totalNum: number
  payPrice: number
  convertPayPrice?: number
  payType: string
  /** Absent in older answers. */
  remainingAmountJpy?: number | null
  remainingAmount?: number
  currency?: string
  remainingIntegral?: number
  photoSamples?: PhotoServiceRecord
}

export interface RefundRequest {
  /** The order's number. */
  uni: string
  /** The reason, and what the user adds to it. */
  text: string
  refund_reason_wap_explain: string
  /** Addresses of pictures, joined by commas. */
  refund_reason_wap_img: string
}

export const applyRefund = (orderId: string) => get<RefundPreview>(`order/apply/refund/${encodeURIComponent(orderId)}`)
export const ordeRefundReason = () => get<string[]>('order/refund/reason')
export const orderRefundVerify = (refund: RefundRequest) => post('order/refund', refund)
export const deleteRefundOrder = (id: number) => post(`order/refund/del?id=${id}`)

/** What the user thinks of a product of the self-operated store. */
export interface ReviewRequest {
  comment: string
  /** 1 to 5 stars. */
  productScore: number | ''
  serviceScore: number | ''
  /** The JSON list of the pictures' addresses. */
  pics: string
  productId: number
  orderNo: string
  unique: number
  sku: string
}

export type LineToReview = Pick<ReviewRequest, 'productId' | 'sku'> & { storeName: string, truePrice: Amount, cartNum: number, image: string }

export const orderProduct = (line: { orderId: number, uni: number }) => post<LineToReview>('order/product', line)
export const orderComment = (review: ReviewRequest) => post('order/comment', review)
