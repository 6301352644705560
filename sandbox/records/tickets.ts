/*
 * Turns support tickets, and the orders and parcels that one can be opened about, into what the
 * ticket pages and the chat show. A ticket stores only ids, so its site is found by matching them
 * against the orders. A parcel is an order seen from the warehouse, dated by the order's history.
 */
import type { Order } from '../world/buying/orders'
import type { Ticket } from '../world/tickets'
import type { ChatCard, TicketOrder, TicketParcel } from '@/api/tickets'
import type { TicketKind, TicketRecord } from '@/domain/tickets/ticket'
import { consultTypesOf } from '@/domain/tickets/options'
import { parcelNumber } from '../world/tickets'
import { chinaTime, day } from '../world/time'
import { orderRecord } from './order'

const kindNames: Record<TicketKind, string> = {
  job_order: '订单咨询',
  job_parcel: '包裹查询',
  job_after: '售后处理',
  job_suggest: '优化建议',
  job_feedback: '投诉反馈',
}

/**
 * A form's `productId` may hold an order's number or the code of one of its goods, so both are
 * tried besides the parcel.
 */
export const isAbout = (order: Order, { productId, packageId }: { productId?: unknown, packageId?: unknown }) =>
  packageId === parcelNumber(order) || productId === order.orderNo || order.lines.some(({ source }) => source && source.offer.code === productId)

export function ticketRecord({ id, time, form, pictures, status }: Ticket, orders: Order[], origin: string): TicketRecord {
  // The inner address is encoded so that its own `?` and `&` stay within the `url` parameter. The
  // site is that of the first matching order and undefined if none matches.
  return {
    ticketId: id,
    ticketTime: chinaTime(time),
    ticketTitle: consultTypesOf[form.echatTag].find(({ value }) => value === form.consultType)?.title ?? '',
    // Told by one address and read at another, as `CHAT_TICKETS_WEB` has it.
    ticketUrl: `${origin}/chat/tickets/view?id=${id}&url=${encodeURIComponent(`${origin}/web/ticket?from=app&id=${id}`)}`,
    viewTicketStatus: status,
    consultTypeDesc: kindNames[form.echatTag],
    images: JSON.stringify(pictures),
    packageId: form.packageId as string | undefined,
    productId: form.productId,
    originSite: orders.find(order => isAbout(order, form))?.site,
    tabIndex: 1,
  }
}

export const ticketOrder = ({ orderNo, site, invoice, lines }: Order): TicketOrder => ({
  orderId: orderNo,
  createTime: chinaTime(invoice.created),
  originSite: site,
  productList: lines.map(({ source, image, title, price, sku }) =>
    ({ info: { image, productName: title, price, sku }, externalProductId: source?.offer.code ?? '' })),
})

/**
 * Undefined until the order has reached the warehouse.
 */
export const arrivalOf = ({ history }: Order) => history.find(({ state }) => state === 'atWarehouse')?.time

export function ticketParcel(order: Order, now: number): TicketParcel {
  const [{ image, logisticsNo = '', warehousePackagesStatusDesc = '' }] = orderRecord(order, now).orderInfoList
  // A parcel that hasn't arrived is dated now.
  const arrival = arrivalOf(order) ?? now
  // The weight follows from the id, between 180 and 990: id 10 gives 180 + 3 * 135 = 585. Begun
  // days count in full, so 1.2 days make 2, and they count only while the order is in the
  // warehouse.
  return {
    transStr: parcelNumber(order),
    orderStr: logisticsNo,
    createdAt: chinaTime(arrival),
    statusTxt: warehousePackagesStatusDesc,
    image,
    web: order.site,
    weight: 180 + order.id % 7 * 135,
    days: order.state === 'atWarehouse' ? Math.max(0, Math.ceil((now - arrival) / day)) : 0,
  }
}

/**
 * The first line stands for the whole order, so there must be one.
 */
export const chatCard = (eventId: string, { lines: [{ title, image }] }: Order): ChatCard => ({ eventId, title: eventId, content: title, imageUrl: image })
