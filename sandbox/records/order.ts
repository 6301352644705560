import type { Line } from '../world/buying/lines'
import type { Order } from '../world/buying/orders'
import type { Invoice } from '../world/buying/payments'
import type { OrderLineRecord, OrderRecord } from '@/domain/orders/order'
import type { PaidOrder } from '@/domain/orders/paidOrder'
import { timeToReceive } from '../world/buying/orders'
import { orderStates, parcelStates } from '../world/buying/orderStates'
import { toYuan, yuanPerYen } from '../world/money'
import { chinaTime } from '../world/time'

/** How the payment of anything stands. */
export function invoiceRecord({ orderNo, amount, attempt, created, paidAt, details }: Invoice) {
  return {
    orderNo,
    outTradeNo: attempt?.outTradeNo,
    payType: attempt?.payType,
    payPrice: attempt?.state === 'paid' || attempt?.state === 'approved' ? attempt.total : amount,
    paid: paidAt !== undefined,
    createTime: chinaTime(created),
    payTime: paidAt === undefined ? undefined : chinaTime(paidAt),
    ...details,
  } satisfies PaidOrder
}

/** A line as pre-orders and orders tell of it. */
export function lineRecord({ source, title, image, url, sku, price, count, photo, remark }: Line, site: string): OrderLineRecord {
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
  const hasBeen = (wanted: Order['state']) => history.some(step => step.state === wanted)
  return {
    agencyPurchaseStatus: purchase?.status,
    agencyPurchaseMessage: purchase?.message,
    isShowUrgeShip: state === 'bought',
    logisticsNo: hasBeen('sellerShipped') ? `4471${id}0826` : undefined,
    warehousePackagesStatus: parcelStatus,
    warehousePackagesStatusDesc: parcelStates[parcelStatus ?? 0],
    warehousePackagesTransNo: hasBeen('atWarehouse') ? `ZY2026${id}` : undefined,
    warehousePackagesLogisticsNo: hasBeen('shipped') ? `EJ2048${id}JP` : undefined,
  }
}

export function orderRecord(order: Order, now: number): OrderRecord & PaidOrder {
  const { id, orderNo, site, lines, invoice, price, coupon, state, history, photoStatus, mark } = order
  const { title, status, refundStatus = 0 } = orderStates[state]
  const payment = invoiceRecord(invoice)
  const since = history[history.length - 1].time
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
    rate: yuanPerYen,
    convertPayPrice: toYuan(payment.payPrice),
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
    refundPrice: state === 'refunded' ? payment.payPrice : undefined,
    isPhotoSamples: photoStatus !== undefined,
    photoSamplesStatus: photoStatus,
    isShowExperience: payment.paid,
    isOpenVIPDialog: payment.paid && !order.user.info.isActiveVIP && !order.user.declinesMembership,
    experience: Math.floor(price.payFee / 100),
    externalProductIds: lines.flatMap(({ source }) => source?.offer.code ?? []),
    mark,
    orderInfoList: lines.map(line => ({ ...lineRecord(line, site), ...progressOf(order) })),
  }
}
