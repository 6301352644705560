/*
 * Turns a photo service bought for an order into the record that lists show and into the detail
 * that wraps it. Times are looked up by status in the service's own table, so the record shows
 * which stages it went through. Pictures are borrowed from the goods, and both the record and an
 * after-sales case draw on them.
 */
import type { PhotoService } from '../world/buying/photoServices'
import type { PhotoServiceDetail, PhotoServiceRecord } from '@/domain/photoService/photoService'
import { PhotoLevel } from '@/domain/photoService/photoPlan'
import { photosRefunded, PhotoStatus } from '@/domain/photoService/photoStatus'
import { isRefunded } from '../world/buying/photoServices'
import { chinaTime } from '../world/time'

/**
 * How many pictures each level delivers; a level that isn't listed gets one.
 */
const photoCounts: Partial<Record<number, number>> = { [PhotoLevel.basic]: 1, [PhotoLevel.standard]: 3, [PhotoLevel.premium]: 6, [PhotoLevel.deluxe]: 9 }

/** The goods' own pictures stand in for the warehouse's. */
function photosOf({ order: { lines: [line] }, serviceType }: PhotoService): string[] {
  const pictures = line.source?.offer.pictures ?? [line.image]
  // Pictures repeat when the goods have too few: six from a list of four take the places 0, 1, 2,
  // 3, 0, 1.
  return Array.from({ length: photoCounts[serviceType] ?? 1 }, (_, index) => pictures[index % pictures.length])
}

export function photoRecord(service: PhotoService): PhotoServiceRecord {
  // A service without an invoice of its own counts as paid together with its order, so `payStatus`
  // follows the order's invoice then.
  const { id, no, order, serviceType, price, isUnpack, mark, status, times, uploadCount, rephotoType, invoice = order.invoice } = service
  // A stage that was never reached has no entry and stays undefined, which the record uses to
  // leave out what belongs to it, as with `rejectMark`.
  const timeOf = (wanted: number) => times[wanted] === undefined ? undefined : chinaTime(times[wanted])
  const rejectTime = timeOf(PhotoStatus.upgradeNeeded)
  return {
    id,
    photoSamplesOrderNo: no,
    orderNo: order.orderNo,
    externalProductId: order.lines[0].source?.offer.code,
    serviceType,
    totalPrice: price,
    isUnpack: Number(Boolean(isUnpack)),
    userMark: mark,
    images: uploadCount > 0 ? photosOf(service) : undefined,
    uploadCount,
    uploadTime: timeOf(PhotoStatus.uploaded),
    rejectTime,
    saleRejectTime: timeOf(PhotoStatus.salesRejected),
    rephotoRejectTime: timeOf(PhotoStatus.retakeRejected),
    refundTime: isRefunded(service) ? timeOf(status) : undefined,
    cancelTime: timeOf(PhotoStatus.cancelled),
    ...rejectTime && { rejectMark: '包裹内共有8件商品，所购服务的照片张数不够', recommendServiceType: 1 },
    rephotoType: rephotoType ?? (status === PhotoStatus.retakeRejected ? 0 : undefined),
    rephotoRejectText: status === PhotoStatus.retakeRejected ? '照片清晰，符合服务标准' : undefined,
    payStatus: invoice.paidAt === undefined ? 0 : 1,
    refundStatus: isRefunded(service) ? photosRefunded : 0,
    logo: 1,
  }
}

/**
 * Only these two states have a closing text; in the others `completeSaleText` is undefined.
 */
const outcomes: Partial<Record<number, string>> = {
  [PhotoStatus.salesRejected]: '商品与卖家的描述一致',
  [PhotoStatus.salesDone]: '卖家已同意补发',
}

/** A case that the user didn't open is the platform's own. */
function caseOf(service: PhotoService): PhotoServiceDetail['saleVo'] {
  const { id, status, sale } = service
  // Relies on the numeric order of `PhotoStatus`: the after-sales states must lie together between
  // these two bounds.
  if (status < PhotoStatus.inAfterSales || status > PhotoStatus.salesDone)
    return undefined
  const own = { saleId: id, isAdmin: true, description: '到仓商品的数量与订单不符', urlList: photosOf(service).slice(0, 2) }
  // The user's case replaces the platform's as a whole; no fields of the two are mixed.
  return { ...sale ?? own, completeSaleText: outcomes[status] }
}

export const photoDetail = (service: PhotoService): PhotoServiceDetail => ({
  detailStatus: service.status,
  isEnUser: false,
  photoSamplesOrderNo: service.no,
  photoSamplesInfo: photoRecord(service),
  createTime: chinaTime(service.created),
  orderNo: service.order.orderNo,
  saleVo: caseOf(service),
})
