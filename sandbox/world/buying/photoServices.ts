/*
 * Runs the photo services of orders, whether chosen with the goods or bought later. `include`
 * starts one as soon as its order is made, while `sell` only opens an invoice and leaves the start
 * to its payment. Both end in `start`, which makes the service the order's present `photo`. From
 * then on `enter` changes the status, pays money back and sets the timers that call `enter` again.
 */
import type { Clock } from '../clock'
import type { User } from '../users'
import type { Ledger } from './ledger'
import type { Order } from './orders'
import type { Invoice, Payments } from './payments'
import type { AfterSalesRecord } from '@/domain/photoService/photoService'
import { isParcelUnderWay } from '@/domain/orders/parcel'
import { PurchaseStatus } from '@/domain/orders/states'
import { PhotoStatus, windowHours } from '@/domain/photoService/photoStatus'
import { Refusal } from '../../envelope'
import { hour, minute } from '../time'
import { orderStates } from './orderStates'
import { photoPrice } from './prices'

interface PhotoWish { serviceType: number, isUnpack?: boolean | null, mark?: string }

export interface PhotoService extends PhotoWish {
  readonly id: number
  readonly no: string
  readonly order: Order
  /**
   * The full price in yen, with the part that points cover.
   */
  readonly price: number
  readonly created: number
  /** Absent when it was paid with the goods. */
  readonly invoice?: Invoice
  readonly usedPoints: number
  /** Changed by `enter` only. */
  status: number
  /** When it last got into each status. */
  readonly times: Partial<Record<number, number>>
  uploadCount: number
  rephotoType?: number
  sale?: AfterSalesRecord
}

const { waiting, uploaded, confirmed, salesRejected, upgradeNeeded, retakeRejected, refunded, cancelled, unpaid } = PhotoStatus
/**
 * Entering a status outside this list means that photos exist, so `enter` then makes sure that one
 * is counted.
 */
const withoutPhotos: number[] = [waiting, upgradeNeeded, refunded, cancelled, unpaid]

/** How long the warehouse takes to photograph goods that are there. */
const timeToPhotograph = 10 * minute

/**
 * `cancelled` counts as well, since `enter` pays back on both.
 */
export const isRefunded = ({ status }: PhotoService) => status === refunded || status === cancelled

/** Its goods are still to come to the warehouse, or lie there. */
function canBePhotographed({ invoice, state, parcelStatus = 0 }: Order) {
  const { purchase, refundStatus } = orderStates[state]
  // From `atWarehouse` on a state has no `purchase` and passes that check, so there the parcel's
  // status decides.
  return invoice.state === 'paid' && !refundStatus && purchase?.status !== PurchaseStatus.failed && !isParcelUnderWay(parcelStatus)
}

export function createPhotoServices({ clock, ledger, payments }: { clock: Clock, ledger: Ledger, payments: Payments }) {
  const services: PhotoService[] = []

  // A service of 300 yen with 100 points had an invoice of 200: that goes back through
  // `payments.refund`, which throws unless the invoice is paid, and the points are booked apart.
  // Without an invoice the price goes to the balance.
  function payBack({ order: { user }, no: orderNo, invoice, price, usedPoints }: PhotoService) {
    if (invoice)
      payments.refund(invoice)
    else
      ledger.book({ user, orderNo, account: 'balance', amount: price, category: 'refund', title: '拍照服务退款' })
    ledger.book({ user, orderNo, account: 'points', amount: usedPoints, category: 'refund', title: '积分退回' })
  }

  /** Puts a service into any status, as the staff would; what its user leaves undone then happens by itself. */
  function enter(service: PhotoService, status: number) {
    const now = clock.now()
    service.status = status
    service.times[status] = now
    // A service put straight into `confirmed` gets an upload count and an upload time here; `??=`
    // keeps an earlier time.
    if (!withoutPhotos.includes(status) && service.uploadCount === 0) {
      service.uploadCount = 1
      service.times[uploaded] ??= now
    }
    if (isRefunded(service))
      payBack(service)
    const hours = windowHours(status)
    const next = status === upgradeNeeded ? cancelled : confirmed
    // The timer acts only if the service is still in the same stay in this status. After leaving
    // and coming back, `times` holds a newer time, so the old timer does nothing and the new one
    // counts.
    if (hours)
      clock.after(hours * hour, () => service.status === status && service.times[status] === now && enter(service, next))
  }

  function add(order: Order, wish: PhotoWish, facts: Pick<PhotoService, 'price' | 'usedPoints' | 'invoice'>): PhotoService {
    const id = 7001 + services.length
    // Without an invoice the number is put together from both ids: order 3001 and service 7001
    // give photo30017001.
    const no = facts.invoice?.orderNo ?? `photo${order.id}${id}`
    // `unpaid` is set directly, not through `enter`, so it leaves no entry in `times`.
    const service = { ...wish, ...facts, id, no, order, created: clock.now(), status: unpaid, times: {}, uploadCount: 0 }
    services.push(service)
    return service
  }

  function start(service: PhotoService) {
    const { order } = service
    order.photo = service
    enter(service, waiting)
    // Goods that already lie in the warehouse get their photos after ten minutes, unless the
    // status has changed by then.
    if (order.state === 'atWarehouse')
      clock.after(timeToPhotograph, () => service.status === waiting && enter(service, uploaded))
  }

  /** By its number or its `id`; refuses when it isn't in one of these statuses. */
  function get(user: User, name: string, ...statuses: number[]): PhotoService {
    // Another user's service is reported as missing, just like an unknown number.
    const service = services.find(({ id, no, order }) => order.user === user && (no === name || id === Number(name)))
    if (!service)
      throw new Refusal(500, '拍照服务不存在')
    if (statuses.length > 0 && !statuses.includes(service.status))
      throw new Refusal(500, '服务状态已变更，请刷新后重试')
    return service
  }

  return {
    get,
    enter,
    /** Those in which the user has to act. */
    awaitsUser: ({ photo }: Order) => ([uploaded, salesRejected, upgradeNeeded, retakeRejected] as number[]).includes(photo?.status ?? 0),

    /** The service that was chosen with the goods. */
    include(order: Order) {
      // The first line whose service type has a price decides; later ones aren't looked at.
      const chosen = order.lines.find(({ photo }) => photoPrice(order.site, photo.photoSamplesServiceType) > 0)?.photo
      if (!chosen)
        return
      const wish = { serviceType: Number(chosen.photoSamplesServiceType), isUnpack: chosen.isUnpack, mark: chosen.mark }
      // No points are noted here, because the order books its own.
      start(add(order, wish, { price: order.price.photoSampleServiceTotalPrice, usedPoints: 0 }))
    },

    /** The invoice of a service for goods that are already paid. Paying it refunds the service that it replaces. */
    sell(order: Order, wish: PhotoWish, { usesPoints = false, replaced }: { usesPoints?: boolean, replaced?: PhotoService } = {}): Invoice {
      const { user, orderNo, photo } = order
      const price = photoPrice(order.site, wish.serviceType)
      if (!price)
        throw new Refusal(500, '请选择服务类型')
      // A present service that isn't `refunded` blocks a new one, unless it is the one being
      // replaced.
      if (!canBePhotographed(order) || (photo && photo !== replaced && photo.status !== refunded))
        throw new Refusal(500, '该订单无法申请拍照服务')
      // With a price of 300, 120 points leave 180 to pay, and 500 points leave 0, as no more than
      // the price is used. They are booked only in `onPaid`.
      const usedPoints = usesPoints ? Math.min(price, user.info.integral) : 0
      const invoice = payments.open({ kind: 'photoSamples', user, amount: price - usedPoints, details: { orderNo }, onPaid })
      const service = add(order, wish, { price, usedPoints, invoice })

      function onPaid() {
        ledger.book({ user, orderNo: service.no, account: 'points', amount: -usedPoints, category: 'payment', title: '积分抵扣' })
        // The replaced service may have been refunded while this invoice was open; the check keeps
        // it from being paid back twice.
        if (replaced && !isRefunded(replaced))
          enter(replaced, refunded)
        start(service)
      }
      return invoice
    },
  }
}

export type PhotoServices = ReturnType<typeof createPhotoServices>
