/*
 * Sells photo services for orders and moves them through their statuses as the user acts.
 * `serviceOf` fetches a service of the caller and names the statuses in which the action is
 * allowed; `move` then enters the next status, while `withdraw` returns to `uploaded`. Paying goes
 * another way: `pay` sells the service first and starts a payment for the invoice this yields.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { PhotoService } from '../world/buying/photoServices'
import type { PhotoServicePayRequest } from '@/api/photoServices'
import type { AfterSalesRequest } from '@/domain/photoService/photoService'
import { PhotoStatus } from '@/domain/photoService/photoStatus'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { startPayment } from '../paying'
import { photoDetail, photoRecord } from '../records/photoService'

interface ByNumber { Params: { no: string, kind?: string } }
/**
 * The extra number names an earlier service that the new one replaces, and is absent from a first
 * purchase.
 */
type Payment = FastifyRequest<{ Body: PhotoServicePayRequest & { rejectPhotoSamplesOrderNo?: string } }>

const { waiting, uploaded, confirmed, salesReview, salesRejected, retakeReview, upgradeNeeded, retakeRejected, refunded, cancelled } = PhotoStatus

/** Photo services that are bought: paying one, and what its user may do in each status. */
export const photoOrders: Routes = (server, world) => {
  // Callers list the statuses their action may start from. The detail route lists none, since
  // looking isn't tied to a status.
  const serviceOf = (request: FastifyRequest, name: string, ...statuses: number[]) => world().photoServices.get(userOf(request, world()), name, ...statuses)

  // The facts are written before the status is entered, so `enter` already sees them.
  function move(service: PhotoService, status: number, facts: Partial<PhotoService> = {}) {
    world().photoServices.enter(Object.assign(service, facts), status)
    return ok(photoRecord(service))
  }

  /** The time to confirm has run on meanwhile. */
  const withdraw = (service: PhotoService) => ok(photoRecord(Object.assign(service, { status: uploaded, sale: undefined })))

  function pay(request: Payment) {
    const { orderNo, serviceType, isUnpack, mark, useIntegral, rejectPhotoSamplesOrderNo: old } = request.body
    const order = world().orders.get(userOf(request, world()), orderNo)
    // Only a service waiting for an upgrade can be replaced. It is fetched before anything is
    // sold, so a refusal here leaves no new invoice behind.
    const replaced = old ? serviceOf(request, old, upgradeNeeded) : undefined
    const invoice = world().photoServices.sell(order, { serviceType, isUnpack, mark }, { usesPoints: useIntegral, replaced })
    return ok(startPayment(request, world(), invoice, request.body))
  }
  server.post('/photo/samples/payment', pay)
  // Both routes run the same code; what makes a purchase an upgrade is the old number in the body.
  server.post('/photo/samples/upgrade/payment', pay)

  server.get<ByNumber>('/photo/samples/photoDetail/:no', request => ok(photoDetail(serviceOf(request, request.params.no))))

  server.post<{ Body: { photoSampleNo: string, mark: string } }>('/photo/samples/addMark', (request) => {
    // Remarks, like the choice to unpack below, can change only while the service is waiting.
    serviceOf(request, request.body.photoSampleNo, waiting).mark = request.body.mark
    return ok(true)
  })

  server.post<{ Body: { photoSamplesOrderNo: string, isUnpack: number } }>('/photo/samples/editIsUnpack', (request) => {
    // The client sends a number and the service keeps a boolean: 1 becomes true, anything else
    // false.
    serviceOf(request, request.body.photoSamplesOrderNo, waiting).isUnpack = request.body.isUnpack === 1
    return ok(true)
  })

  server.post<ByNumber>('/photo/samples/apply/refund/:no', request => move(serviceOf(request, request.params.no, waiting), refunded))
  server.post<ByNumber>('/photo/samples/cancelPhotoSamples/:no', request => move(serviceOf(request, request.params.no, upgradeNeeded), cancelled))
  // After a rejected complaint or a rejected retake the user can still accept the photos as they
  // are.
  server.post<ByNumber>('/photo/samples/confirm/:no', request => move(serviceOf(request, request.params.no, uploaded, salesRejected, retakeRejected), confirmed))

  // The kind arrives as text in the path, so `2` is stored as the number 2.
  server.post<ByNumber>('/photo/samples/rephoto/:no/:kind', request =>
    move(serviceOf(request, request.params.no, uploaded), retakeReview, { rephotoType: Number(request.params.kind) }))
  server.post<ByNumber>('/photo/samples/revokeRephoto/:no', request => withdraw(serviceOf(request, request.params.no, retakeReview)))

  server.post<{ Body: AfterSalesRequest }>('/photo/samples/apply/sales', (request) => {
    const { photoSampleNo, applyType, applyText, salesType, urlList } = request.body
    // A rejected retake may still lead to a complaint, but `salesRejected` is not listed, so a
    // rejected complaint can't be followed by another.
    const service = serviceOf(request, photoSampleNo, uploaded, retakeRejected)
    // The sale takes the id of its service, as a service holds one sale at a time.
    return move(service, salesReview, { sale: { saleId: service.id, isAdmin: false, applyType, saleType: salesType, description: applyText, urlList } })
  })
  // The service's number is enough to find the sale, so `saleId` in the path goes unread.
  // Withdrawing clears the sale.
  server.post<ByNumber>('/photo/samples/revokeSales/:no/:saleId', request => withdraw(serviceOf(request, request.params.no, salesReview)))
}
