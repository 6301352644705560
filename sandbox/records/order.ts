/*
 * Turns an order of the sandbox's world into the record that the client reads. `orderRecord`
 * gathers the parts: the payment, then delivery, refund and photographs, each of which adds little
 * or nothing until it applies, and finally the lines. Much depends on the history of states, which
 * tells what has already happened, and not just on the present state. The records of invoices and
 * lines can also be used on their own.
 */
import type { Line } from '../world/buying/lines'
import type { Order } from '../world/buying/orders'
import type { Invoice } from '../world/buying/payments'
import type { OrderLineRecord, OrderRecord } from '@/domain/orders/order'
import type { PaidOrder } from '@/domain/orders/paidOrder'
import { createHash } from 'node:crypto'
import { factsOf } from '@/domain/payment/payTypes'
import { PhotoStatus } from '@/domain/photoService/photoStatus'
import { timeToReceive } from '../world/buying/orders'
import { orderStates, parcelStates } from '../world/buying/orderStates'
import { isRefunded } from '../world/buying/photoServices'
import { growthOf } from '../world/members'
import { toYuan, yuanPerYen } from '../world/money'
import { parcelNumber } from '../world/tickets'
import { chinaTime } from '../world/time'
import { photoRecord } from './photoService'
import { carrier, timeOfState, trackingLines } from './tracking'

/** How the payment of anything stands. */
export function invoiceRecord({ orderNo, amount, payType, attempt, created, paidAt, details }: Invoice) {
  // An attempt's way of paying goes before the invoice's own. Its total counts only once it is
  // paid or approved; until then the invoice's amount is shown. `details` comes last and can
  // replace any field above it.
  return {
    orderNo,
    outTradeNo: attempt?.outTradeNo,
    payType: attempt?.payType ?? payType,
    payPrice: attempt?.state === 'paid' || attempt?.state === 'approved' ? attempt.total : amount,
    paid: paidAt !== undefined,
    createTime: chinaTime(created),
    payTime: paidAt === undefined ? undefined : chinaTime(paidAt),
    ...details,
  } satisfies PaidOrder
}

/** A line as pre-orders and orders tell of it. */
export function lineRecord({ source, title, image, url, sku, price, count, photo, remark }: Line, site: string): OrderLineRecord {
  // A line may have no source. Both product ids are then undefined, and the rest still comes from
  // the line itself.
  return {
    productId: source?.offer.number,
    externalProductId: source?.offer.code,
    externalProductUrl: url,
    originSite: site,
    image,
    storeName: title,
    productName: title,
    sku,
    price,
    convertPrice: toYuan(price),
    cartNum: count,
    payNum: count,
    photoSamplesServiceType: photo.photoSamplesServiceType ?? undefined,
    productPurchaseRemark: remark,
  }
}

function progressOf({ id, state, history, parcelStatus }: Order): Partial<OrderLineRecord> {
  const { purchase } = orderStates[state]
  // Looks through the whole history, so that a number stays once given: an order with id 12 keeps
  // EJ204812JP after it moves on from `shipped`.
  const hasBeen = (wanted: Order['state']) => history.some(step => step.state === wanted)
  return {
    agencyPurchaseStatus: purchase?.status,
    agencyPurchaseMessage: purchase?.message,
    isShowUrgeShip: state === 'bought',
    logisticsNo: hasBeen('sellerShipped') ? `4471${id}0826` : undefined,
    warehousePackagesStatus: parcelStatus,
    warehousePackagesStatusDesc: parcelStates[parcelStatus ?? 0],
    warehousePackagesTransNo: hasBeen('atWarehouse') ? parcelNumber({ id }) : undefined,
    warehousePackagesLogisticsNo: hasBeen('shipped') ? `EJ2048${id}JP` : undefined,
  }
}

/** Opens the order's snapshot. With signs that an address must encode, as real ones have. */
export const snapshotKey = ({ orderNo }: Order) => `+${createHash('sha1').update(orderNo).digest('base64')}`

/**
 * Takes the number from `progressOf`, so that the order and its lines name the same one. Before
 * shipping there is none, and the empty object adds no delivery fields. At most one tracking entry
 * is included.
 */
function deliveryOf(order: Order, now: number): Partial<OrderRecord> {
  const deliveryId = progressOf(order).warehousePackagesLogisticsNo
  return deliveryId ? { deliveryType: 'express', deliveryName: carrier, deliveryId, originList: trackingLines(order, now).slice(0, 1) } : {}
}

function refundOf(order: Order, paid: number): Partial<OrderRecord> {
  // The refund fields appear once the order has been in `refunding`. `refundRecords` stays empty
  // until it reaches `refunded`, so a refund in progress shows its amount and reason but no
  // record.
  const asked = timeOfState(order, 'refunding')
  if (asked === undefined)
    return {}
  // The stock reason, that the goods were already sold, stands in when the order gives none.
  const { reason = '商品已售出，购买失败', note } = order.refund ?? {}
  const done = timeOfState(order, 'refunded')
  const money = { actualRefundJpy: paid, actualRefundAmount: toYuan(paid), currency: 'CNY', refundIntegral: order.price.usedIntegral }
  return {
    refundPrice: paid,
    convertRefundPrice: toYuan(paid),
    refundReasonWap: reason,
    refundReasonWapExplain: note,
    refundRecords: done === undefined ? [] : [{ refundTime: chinaTime(done), refundReason: reason, refundRemark: note, refundStatus: 'SUCCESS', ...money }],
  }
}

function photosOf({ photo }: Order): Partial<OrderRecord> {
  if (!photo)
    return { isPhotoSamples: false }
  const record = photoRecord(photo)
  // After a refund the flag turns false, but the record and its list are still sent. An unpaid
  // service is shown as unpaid, whatever its own status says.
  return {
    isPhotoSamples: !isRefunded(photo),
    photoSamplesStatus: record.payStatus ? photo.status : PhotoStatus.unpaid,
    photoSamplesUploadTime: record.uploadTime,
    photoSamples: record,
    photoSamplesList: [record],
  }
}

/**
 * The balance is named here; other ways of paying take their label from `factsOf`, and may have
 * none.
 */
const payTypeName = (payType?: string) => payType === 'yue' ? '余额支付' : factsOf(payType)?.reportLabel

/**
 * `now` is in milliseconds and serves both the tracking and the countdown to automatic receipt.
 */
export function orderRecord(order: Order, now: number): OrderRecord & PaidOrder {
  const { id, orderNo, site, lines, invoice, price, coupon, state, history, mark, photo } = order
  const { title, status, refundStatus = 0 } = orderStates[state]
  const payment = invoiceRecord(invoice)
  // The details name the fee for photographs also when those were bought later.
  const payPrice = payment.payPrice + (photo?.invoice?.paidAt === undefined || isRefunded(photo) ? 0 : photo.price)
  // The last step must be the newest, and the history must not be empty. For an order shipped at
  // 5000, with 60000 allowed and `now` at 15500, the countdown is 49 seconds; it goes below zero
  // once the time is over.
  const since = history[history.length - 1].time
  // The payment is spread first so that the `payPrice` with the photograph fee replaces its own.
  // The refund gets the amount without that fee: for an order of 3000 with photographs bought
  // later for 500, `payPrice` is 3500 and `refundPrice` 3000. Progress is kept per order, so its
  // lines all show the same. For `sgdg` the fees are split evenly and not rounded: a `linkedFee`
  // of 300 over 3 lines gives 100 each.
  return {
    ...payment,
    id,
    orderId: orderNo,
    originSite: site,
    status,
    refundStatus,
    orderStatus: title,
    orderTitle: title,
    autoTakeDeliveryRemainingSeconds: state === 'shipped' ? Math.floor((since + timeToReceive - now) / 1000) : undefined,
    storeCouponPayType: invoice.onlyBy ?? 'all',
    currency: 'JPY',
    payTypeStr: payTypeName(payment.payType),
    rate: yuanPerYen,
    currentRate: yuanPerYen,
    payPrice,
    convertPayPrice: toYuan(payPrice),
    proTotalPrice: price.proTotalFee,
    convertProTotalPrice: toYuan(price.proTotalFee),
    payPostage: price.freightFee,
    consumptionTaxPrice: price.consumptionTaxPrice,
    commissionFee: price.commissionFee,
    linkedFee: price.linkedFee,
    detailList: price.detailList,
    couponId: coupon?.id,
    couponPrice: price.couponFee,
    useIntegral: price.usedIntegral,
    deductionPrice: price.deductionPrice,
    totalDiscount: price.couponFee + price.deductionPrice,
    ...deliveryOf(order, now),
    ...refundOf(order, payment.payPrice),
    ...photosOf(order),
    isShowExperience: payment.paid,
    isOpenVIPDialog: payment.paid && !order.user.info.isActiveVIP && !order.user.declinesMembership,
    experience: growthOf(price.payFee),
    mark,
    orderInfoList: lines.map((line, index) => ({
      ...lineRecord(line, site),
      ...progressOf(order),
      ...invoice.kind === 'sgdg' && { originSiteType: 'PURCHASE_AGENT', linkedFee: price.linkedFee / lines.length, freight: price.freightFee / lines.length },
      ...line.audit && { updatePrice: line.audit.price, updatePayPostage: line.audit.postage },
      attrId: index + 1,
      isReply: Number(Boolean(line.review) || state === 'completed'),
      pwd: snapshotKey(order),
    })),
  }
}
