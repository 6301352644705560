import type { AgentOrderLine, PreOrderRequest } from '@/domain/cart/purchase'
import type { OrderRecord } from '@/domain/orders/order'
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { AgentPayRequest, PayAnswer } from '@/domain/payment/payment'
import type { SiteDirectory } from '@/domain/sites/siteCategories'
import { getIsYybPc } from '@/platform/native'
import { del, get, post } from '@/request'

/** What is known of a pasted link. */
export interface CheckedLink {
  /** "NEWORIGINSITE" for a site that the service doesn't list. */
  originSite: string
  originSiteImage: string
  url: string
  productName: string
  image: string
}

export const checkUrl = (query: { url: string }) => get<CheckedLink>('purchase/agent/checkUrl', query)

/** Sites to buy from, by category. */
export const checkOriginSiteList = () => get<SiteDirectory[]>('originSite/list', undefined, { noAuth: true })

/** A product on the user's list, as the form sends it. */
export interface AgentListEntry {
  id?: number | string
  externalProductUrl: string
  originSite: string
  originSiteImage: string
  image: string
  productName: string
  /** The wanted variant, as the user wrote it. */
  attrValue: string
  price: number
  number: number
  /** Postage inside Japan. */
  payPostage: number
  /** The agent's charge, once for the line. */
  linkedFee: number
  remarks: string
  isNew: number
}

/** The same as the service lists it. */
export interface AgentListLine extends AgentListEntry {
  id: number | string
  /** Yuan. */
  convertPrice: number
  /** The button that adds one is stressed. */
  numAdd?: boolean
}

export const savePurchaseAgent = (entry: AgentListEntry) => post('purchase/agent/list/save', entry, { noAuth: true })
export const updatePurchaseAgent = (entry: AgentListEntry) => post('purchase/agent/list/update', entry, { noAuth: true })
export const getPurchaseAgentList = (query: { page: number, limit: number }) =>
  get<{ list?: AgentListLine[], totalPage?: number }>('purchase/agent/list/page', query, { noAuth: true })
export const getPurchaseAgentListCount = () => get<{ purchaseAgentListNumber?: number }>('purchase/agent/list/count')
export const getPurchaseAgentListDetail = (query: { id: number | string }) => get<AgentListLine>('purchase/agent/list/detail', query, { noAuth: true })
/** One more or one less. */
export const purchaseAgentListChangeNum = (change: { id: number | string, type: 'add' | 'subtract' }) =>
  get('purchase/agent/list/addAndSubtract', change, { noAuth: true })
export const delPurchaseAgentList = (ids: number | string) => del('purchase/agent/list/delete', { ids })

export const purchaseAgentCheckOrder = (request: PreOrderRequest<AgentOrderLine>) =>
  post<{ preOrderNo: string }>('purchase/agent/checkOrder', request, { noAuth: true })

export const purchaseAgentPayment = (payment: AgentPayRequest) =>
  post<PayAnswer>('purchase/agent/payment', payment, { noAuth: true, forcePc: getIsYybPc() })
/** How its payment stands. */
export const getPurchaseAgentPayStatusDetail = (orderNo: string) => get<PaidOrder>(`purchase/agent/detail/${encodeURIComponent(orderNo)}`)

/** An order that the service's staff looks through before it is placed. */
export interface AgentOrder {
  purchaseAgentId: number
  proxyPurchaseNo: string
  originSite: string
  createTime: string
  payPrice: number
  /** Yuan. */
  convertPayPrice: number
  /** 1 when it was bought directly. */
  createType: number
  /** It failed, and has been changed so that it can be sent again. */
  isShow: boolean
  purchaseAgentDataList: AgentOrderProduct[]
}

export interface AgentOrderProduct extends Omit<AgentOrderLine, 'productNum'> {
  id: number
  number: number
  /** Yuan. */
  convertPrice: number
  auditMessage?: string
  updatePrice?: number
  updatePayPostage?: number
  updateLinkedFee?: number
  updateNumber?: number
}

/** `type` 0 lists what is being checked, 1 what passed, 2 what failed, 3 what was refunded. */
export const getPurchaseAgentOrderList = (query: { page: number, limit: number, type: number }) =>
  get<{ list: AgentOrder[], totalPage: number }>('purchase/agent/purchaseAgentSearch', query, { noAuth: true })

export const getPurchaseAgentOrderDetail = (query: { proxyPurchaseNo: string }) =>
  get<OrderRecord>('purchase/agent/auditOrderDeatil', query, { noAuth: true })
/** Asks for the money back. */
export const cancelPurchaseAgentOrder = (id: number) => get('purchase/agent/cancel', { id }, { noAuth: true })
/** Puts the order's products back on the user's list. */
export const anotherPurchaseAgentOrder = (orderNo: string) => get('purchase/agent/anotherOrder', { orderNo }, { noAuth: true })
