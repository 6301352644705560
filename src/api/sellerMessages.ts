import type { SellerMessageKind } from '@/domain/goods/sellerMessage'
import type { Amount } from '@/domain/product/product'
import { get, post, request } from '@/request'

export interface SellerMessageRequest {
  originSite: string
  externalProductId: string
  type: SellerMessageKind
  content: string
  /** The price offered. */
  minPrice: Amount
  /** The most that the user would pay. */
  prePrice: Amount
  price: Amount
  convertPrice?: Amount
  image?: string
  productName?: string
  storeInfo?: string
  itemContent?: string
  shippingPayer?: string
}

/** Amounts are yen, those that begin with "convert" yuan. */
export interface SellerMessage {
  id: number
  type: SellerMessageKind
  status: number
  /** The state in words. */
  messageStatus: string
  /** 1 while `status` is 0: the user may still cancel. */
  isUsed: number
  /** The seller has answered. */
  newMessage: boolean
  messageNo: string
  orderNo?: string
  createTime: string
  content?: string
  /** Why it was refused. */
  reviewContent?: string
  payPrice?: number
  convertPayPrice?: number
  minPrice?: number
  prePrice?: number
  buyPrice?: number
  refundPrice?: number

  externalProductId: string
  originSite: string
  image: string
  productName: string
  price: number
  convertPrice: number
}

export interface SellerMessageQuery {
  /** 1 being checked, 2 sent, 3 cancelled or refunded, 4 can be bought. */
  status: number
  page: number
  limit: number
  type: SellerMessageKind | ''
  startTime?: string
  endTime?: string
  /** 1 with a new answer, 0 without, 2 for all. */
  sellerAnswer: number
}

export const getmsgList = (query: SellerMessageQuery) => post<{ list: SellerMessage[], total: number, totalPage: number }>('user/message/list', query)
export const msgRead = (id: number) => get('user/message/userRead', { id })
export const cancelMsg = (id: number) => get('user/message/cancel', { id })
export const apply = (message: SellerMessageRequest) => post('user/message/apply', message)
export const applyPay = (message: SellerMessageRequest) => post<{ preOrderNo: string }>('user/message/applyPay', message)
/** Buys what the message is about without waiting for the seller. */
export const msgOrderBuyNow = (query: { messageId: number, originSite: string }) => get('user/messageInfo/buyNow', query)

interface Product { itemId: string, originSite: string }

/** From how many yen on a lower price may be offered; the service writes it into the message. */
export const getBargaining = async () =>
  Number((await request.get('user/message/msgBargainingAmountThreshold', undefined, { noAuth: true })).message)
/** The least that can be offered. */
export const getMinPrice = (product: Product & { price: number, updated?: number }) => get<number>('user/message/product/getMinPrice', product)
export const getShowAskCanBuy = (itemId: string, originSite: string) => get<boolean>('user/message/product/getShowAskCanBuy', { itemId, originSite })
/** Whether the user has already written to the seller about it. */
export const hasMsgOrder = (product: Product) => get<boolean>('user/messageInfo/queryForPreOrder', product)
