import type { TicketKind, TicketRecord } from '@/domain/tickets/ticket'
import { get, post } from '@/request'

// What users write to the customer service. A refusal comes as the whole answer: its `errorCode` says why.
const open = { noAuth: true }

/** The fields that the form shows stand beside these. */
export interface TicketForm {
  echatTag: TicketKind
  description: string
  /** Ids of files sent before. */
  attachments?: string[]
  productId?: string
  [field: string]: unknown
}

export interface OpenedTicket { ticketId: string, ticketTime: string, ticketUrl: string }

/** "ECHAT_TICKET_EXIST_UN_CLOSED" refuses a second ticket of a kind; `data` is the first one. */
export const submitOrder = (form: TicketForm) => post<{ ticket: OpenedTicket }>('echat/workOrderInfo', form, open)
export const submitFeedback = (form: TicketForm) => post<{ ticket: OpenedTicket }>('echat/tickets/feedback', form, open)
/** Where a file goes, and what to send with it; `fileType` 4 is a picture, 0 anything else. */
export const getEchatVoucher = (query: { fileType: 0 | 4 }) =>
  get<{ uploadUrl: string, formMap: Record<string, string> }>('echat/uploadFile', query, { noAuth: true })

interface Paging { page: number, limit: number }
interface TicketPaging extends Paging { echatTag: string, consultType: number | string }
interface Page<T> { list: T[], totalPage: number }

/** `ticketCategory` is 1 for feedback, 0 for services. */
export const queryWorkOrderRecords = (query: TicketPaging & { ticketCategory: 0 | 1, keyword: string, viewTicketStatus?: number | '' }) =>
  get<Page<TicketRecord> & { total: number }>('echat/tickets/page', query, open)

export interface ProductCard { image: string, productName: string, price: number, sku?: string }

// What a ticket can be about.

export interface TicketOrder {
  orderId: string
  createTime: string
  originSite: string
  /** 1: the user must first remind the seller. */
  userUrgeShip?: number
  productList: { info: ProductCard, externalProductId: string }[]
}

export interface TicketParcel {
  /** Its number when forwarded, and on its way to the warehouse. */
  transStr: string
  orderStr: string
  createdAt: string
  statusTxt: string
  image?: string
  web?: string
  originSite?: string
  /** In grams. */
  weight: number
  /** Days in the warehouse. */
  days: number
}

export const queryAvailableOrders = (query: TicketPaging & { orderId: string }) => get<Page<TicketOrder>>('echat/availableOrders/page', query, open)
export const availablePackages = (query: TicketPaging & { packageId: string, orderId: string, isHistory?: boolean }) =>
  get<Page<TicketParcel>>('echat/availablePackages/page', query)
/** The questions that may be asked about an order or a parcel. */
export const availableOptions = (query: { echatTag: TicketKind, packageId: string, orderId: string }) =>
  get<(number | string)[] | null>('echat/availableOptions', query)

// Cards to send in the chat, which proves by its signature who asks.

export interface CardQuery extends Paging {
  keyword: string
  timestamp?: string
  nonce?: string
  signature?: string
}

/** What the chat takes. */
export interface ChatCard {
  eventId: string
  title: string
  content: string
  imageUrl: string
  memo?: string
  urlForStaff?: string
  urlForVisitor?: string
  customizeMsgType?: number | string
  question?: string
  visibility?: number | string
}

export type OrderCard = Pick<TicketOrder, 'orderId'> & { productList: { info: ProductCard }[], visEvtMessage?: ChatCard }
export type ParcelCard = Pick<TicketParcel, 'createdAt' | 'statusTxt' | 'web' | 'weight' | 'days' | 'transStr'> & { visEvtMessage?: ChatCard }

export const echatCardOrdersPage = (query: CardQuery) => get<Page<OrderCard>>('echat/card/orders/page', query, open)
export const echatCardPackagePage = (query: CardQuery) => get<Page<ParcelCard>>('echat/card/packages/page', query, open)
