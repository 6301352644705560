import { parseJson } from '@/utils/json'

export type TicketKind = 'job_order' | 'job_parcel' | 'job_after' | 'job_suggest' | 'job_feedback'

/** Suggestions and complaints are "feedback", and have a list and an endpoint of their own. */
export type TicketType = 'service' | 'feedback'

export const typeOfKind = (kind: TicketKind): TicketType => kind === 'job_suggest' || kind === 'job_feedback' ? 'feedback' : 'service'
export const ticketTypeIn = (text?: string): TicketType => text === 'feedback' ? 'feedback' : 'service'
export const ticketCategories = { service: 0, feedback: 1 } as const

export interface TicketRecord {
  ticketId: string
  ticketTitle: string
  ticketTime: string
  ticketUrl: string
  /** 1 waiting, 2 in work, 3 done, 4 closed. */
  viewTicketStatus?: number | string
  consultTypeDesc?: string
  /** A list, its JSON text, or addresses joined by commas. */
  images?: string[] | string
  packageId?: string
  /** An order's number when it begins with "order". */
  productId?: string
  originSite?: string
  /** The tab of the forwarding service that has the parcel. */
  tabIndex?: number
}

export const statusList = [
  { value: null, name: 'service.all', color: '#FF9711' },
  { value: 1, name: 'service.pendingProcessing', color: '#FF9711' },
  { value: 2, name: 'service.processingInProgress', color: '#159FE9' },
  { value: 3, name: 'service.completed', color: '#999999' },
  { value: 4, name: 'service.closed', color: '#999999' },
] as const

const unknownStatus = { name: 'service.unknownStatus', color: '#999' } as const

export const getStatus = (status?: number | string | null) =>
  statusList.find(({ value }) => String(value) === String(status ?? 1)) ?? unknownStatus

export function imageList({ images }: Pick<TicketRecord, 'images'>): string[] {
  const parsed = parseJson(images)
  const entries = typeof parsed === 'string' ? parsed.split(',').map(part => part.trim()) : parsed
  return Array.isArray(entries) ? entries.filter(entry => entry && typeof entry === 'string') : []
}

/** The service names an order and a product in the same field. */
export function subjectOf({ productId }: Pick<TicketRecord, 'productId'>): { orderId?: string, productId?: string } {
  return productId?.startsWith('order') ? { orderId: productId } : { productId }
}

const nestedLink = '&url='

/** A ticket's link holds another link, and travels to the result page in two halves. */
export function splitLink(link: string): { urlfirst: string, urllast?: string } {
  const at = link.indexOf(nestedLink)
  return at < 0 ? { urlfirst: link } : { urlfirst: link.slice(0, at), urllast: link.slice(at + nestedLink.length) }
}

export const joinLink = ({ urlfirst = '', urllast }: { urlfirst?: string, urllast?: string }) => urllast ? urlfirst + nestedLink + urllast : urlfirst
