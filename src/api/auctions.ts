import type { AuctionOrder } from '@/domain/orders/auctionOrder'
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayAnswer, PayRequest } from '@/domain/payment/payment'
import { getIsYybPc } from '@/platform/native'
import { get, post, request } from '@/request'

export interface AuctionOrderQuery {
  /** "V2". */
  version: string
  /** 0 running, 1 won, 2 lost, 3 cancelled or refunded, 4 to be paid. */
  biddingStatus: number
  page: number
  limit: number
  originSite?: string
  sortType?: number
}

export const getAuctionOrderList = (query: AuctionOrderQuery) => get<{ list?: AuctionOrder[] }>('yahoo/auctions/auctionsCenter', query)
export const cancelAuctionOrder = (id: number) => get('yahoo/auctions/cancel', { id })
/** Bids now instead of at the end. Without `data` it has failed, and `message` says why. */
export const delayToImmediate = (auctionId: number) => request.get('yahoo/auctions/delayToImmediate', { auctionId })
/** Whether the user already has a bid that waits for the last ten minutes. */
export const getIsDelayed = (externalProductId: string) => get<boolean>('yahoo/auctions/isDelayed', { externalProductId })

export const YahooPayment = (payment: PayRequest) => post<PayAnswer>('yahoo/auctions/payment', payment, { forcePc: getIsYybPc() })
/** How its payment stands. */
export const getSuctionsDetail = (orderNo: string) => get<PaidOrder>(`yahoo/auctions/detail/${encodeURIComponent(orderNo)}`)
