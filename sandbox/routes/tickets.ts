/*
 * Opens tickets about orders and parcels, lists them, and offers what a new one can be about.
 * `allows` is the shared rule: the options route asks it which questions fit one order, and the
 * two routes for available orders and parcels ask it which orders fit one question. The card
 * routes serve the chat and go without that rule, wrapping each order or parcel with a message.
 * Records are built anew on each request, so they follow the present state of the orders.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Order } from '../world/buying/orders'
import type { Ticket } from '../world/tickets'
import type { TicketForm } from '@/api/tickets'
import type { TicketKind } from '@/domain/tickets/ticket'
import { consultTypesOf } from '@/domain/tickets/options'
import { ticketCategories, typeOfKind } from '@/domain/tickets/ticket'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { arrivalOf, chatCard, isAbout, ticketOrder, ticketParcel, ticketRecord } from '../records/tickets'
import { parcelNumber } from '../world/tickets'

interface Asked { Querystring: Partial<Record<string, string>> }

/**
 * Searches the history instead of the present state, so an order that was shipped and has moved on
 * since still counts.
 */
const hasLeft = ({ history }: Order) => history.some(({ state }) => state === 'shipped')
const hasArrived = (order: Order) => arrivalOf(order) !== undefined

/** Whether a question makes sense for an order as it stands. */
function allows(order: Order, kind: string | undefined, consultType: number): boolean {
  // The consult type plays no part for this kind: having been shipped is enough.
  if (kind === 'job_after')
    return hasLeft(order)
  // Both sides of the comparison must agree: types 6 and 7 need a parcel that has left, the others
  // one that has arrived but not left. Type 6 for an order not yet shipped gives `false === true`
  // and is turned down.
  if (kind === 'job_parcel')
    return hasArrived(order) && hasLeft(order) === [6, 7].includes(consultType)
  // For the remaining kinds the number decides: 2 and 3 need an order at `bought`, 4 one at
  // `sellerShipped`, and any other just a paid invoice. A query without a consult type arrives as
  // NaN, which equals nothing, and so falls under that last case.
  if (consultType === 2 || consultType === 3)
    return order.state === 'bought'
  return consultType === 4 ? order.state === 'sellerShipped' : order.invoice.paidAt !== undefined
}

export const tickets: Routes = (server, world) => {
  const ordersOf = (request: FastifyRequest) => world().orders.of(userOf(request, world()))
  // The record is given the orders of the ticket's own user, and a base address taken from the
  // request.
  const recordOf = (ticket: Ticket, { protocol, host }: FastifyRequest) => ticketRecord(ticket, world().orders.of(ticket.user), `${protocol}://${host}`)
  const parcelOf = (order: Order) => ticketParcel(order, world().clock.now())

  // Both checks stand before `tickets.add`, so a refused form adds no ticket. The refusal for a
  // ticket of the same type carries the record of the earlier one and a code of its own.
  function open(request: FastifyRequest<{ Body: TicketForm }>) {
    const { tickets, files } = world()
    const user = userOf(request, world())
    const { attachments = [] } = request.body
    if (!attachments.every(id => files.has(id)))
      throw new Refusal(500, '附件不存在')
    const earlier = tickets.openLike(user, request.body)
    if (earlier)
      throw new Refusal(500, '已存在相同类型的工单', recordOf(earlier, request), 'ECHAT_TICKET_EXIST_UN_CLOSED')
    // Files of other types are accepted as attachments but give no picture: with 3 as a PNG and 4
    // as a PDF, the list is just `/pictures/uploads/3`.
    const pictures = attachments.filter(id => files.get(id)?.type.startsWith('image/')).map(id => `/pictures/uploads/${id}`)
    return ok({ ticket: recordOf(tickets.add(user, request.body, pictures), request) })
  }
  server.post<{ Body: TicketForm }>('/echat/workOrderInfo', request => open(request))
  server.post<{ Body: TicketForm }>('/echat/tickets/feedback', request => open(request))

  server.get<Asked>('/echat/tickets/page', (request) => {
    const { ticketCategory, echatTag, consultType, viewTicketStatus, keyword = '' } = request.query
    // A filter that is missing or empty lets everything through. Query values are text, so the
    // ticket's value is turned into text before comparing: `'1'` fits the number 1.
    const fits = (wanted: string | undefined, value: unknown) => !wanted || wanted === String(value)
    // The keyword is sought in the ticket, product and package ids joined by spaces, so a part of
    // one is enough, and the empty default fits every ticket.
    const found = world().tickets.of(userOf(request, world())).filter(({ id, form, status }) =>
      fits(ticketCategory, ticketCategories[typeOfKind(form.echatTag)]) && fits(echatTag, form.echatTag) && fits(consultType, form.consultType)
      && fits(viewTicketStatus, status) && [id, form.productId, form.packageId].join(' ').includes(keyword))
    return ok(pageOf(found.map(ticket => recordOf(ticket, request)), request.query))
  })

  server.get<Asked>('/echat/availableOptions', (request) => {
    const { echatTag, orderId, packageId } = request.query
    if (orderId === undefined || packageId === undefined)
      throw new Refusal(500, '参数错误')
    const order = ordersOf(request).find(order => isAbout(order, { productId: orderId, packageId }))
    // When no order matches, the filter drops each option, and the answer is an empty list rather
    // than a refusal.
    return ok(consultTypesOf[echatTag as TicketKind].map(({ value }) => value).filter(value => order && allows(order, echatTag, value)))
  })

  server.get<Asked>('/echat/availableOrders/page', (request) => {
    const { echatTag, consultType, orderId = '' } = request.query
    const found = ordersOf(request).filter(order => allows(order, echatTag, Number(consultType)) && order.orderNo.includes(orderId))
    // Only a seller on Mercari can be reminded, and must have been before an order is given up.
    const userUrgeShip = ({ site }: Order) => Number(consultType === '3' && site === 'mercari')
    return ok(pageOf(found.map(order => ({ ...ticketOrder(order), userUrgeShip: userUrgeShip(order) })), request.query))
  })

  server.get<Asked>('/echat/availablePackages/page', (request) => {
    const { echatTag, consultType, orderId, packageId = '', isHistory } = request.query
    // `isHistory` parts orders by completion: `'true'` keeps the completed ones, any other text
    // the rest, and leaving it out keeps both.
    const found = ordersOf(request)
      .filter(order => allows(order, echatTag, Number(consultType)) && (!orderId || order.orderNo === orderId))
      .filter(({ state }) => !isHistory || (state === 'completed') === (isHistory === 'true'))
    // The search runs after the mapping, because it reads two texts of the parcel records, and
    // before pageOf, so that pages are cut from the matches alone.
    return ok(pageOf(found.map(parcelOf).filter(({ transStr, orderStr }) => `${transStr} ${orderStr}`.includes(packageId)), request.query))
  })

  /** The chat tells by its signature who asks. */
  const ordersInChat = (request: FastifyRequest<Asked>) => request.query.signature === 'demo' ? world().orders.of(world().users.list[0]) : ordersOf(request)

  server.get<Asked>('/echat/card/orders/page', (request) => {
    const found = ordersInChat(request).filter(({ orderNo }) => orderNo.includes(request.query.keyword ?? ''))
    return ok(pageOf(found.map(order => ({ ...ticketOrder(order), visEvtMessage: chatCard(order.orderNo, order) })), request.query))
  })
  server.get<Asked>('/echat/card/packages/page', (request) => {
    const found = ordersInChat(request).filter(order => hasArrived(order) && parcelNumber(order).includes(request.query.keyword ?? ''))
    return ok(pageOf(found.map(order => ({ ...parcelOf(order), visEvtMessage: chatCard(parcelNumber(order), order) })), request.query))
  })
}
