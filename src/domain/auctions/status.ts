import type { AuctionOrder } from '../orders/auctionOrder'

/** The tabs of the auction centre, by the codes that its address and the service use. */
export const PAGE_STATUS = { AUCTION: 0, AWARDED: 1, UNAWARDED: 2, CANCELED: 3, WAIT_PAY: 4 } as const
export type AuctionTab = typeof PAGE_STATUS[keyof typeof PAGE_STATUS]

export const BIDDING_STATUS = {
  BID_RESULT_WAITING: 0,
  BID_FAILED: 1,
  BIDDING: 2,
  AUCTION_WINNER_ONE_PRICE: 1001,
  AUCTION_WINNER: 1002,
  AUCTION_BID_HIGHEST: 1003,
  AUCTION_BID_SURPASSED: 1004,
  AUCTION_BID_CANCELED: 1005,
  AUCTION_WINNER_CANCELED: 1006,
  /** Its deposit is awaited. */
  AUCTION_BID_BEFORE: 1007,
  AUCTION_LOSER: 1008,
  /** Scheduled for the last ten minutes. */
  AUCTION_BID_DELAY_WAITING: 1009,
  AUCTION_BE_CANCELED: 1010,
  AUCTION_BID_SURPASS_REFUND_ABLE: 1013,
  AUCTION_BID_SURPASS_REFUNDED: 1014,
  AUCTION_BID_HIGHEST_REFUNDED: 1015,
  AUCTION_BID_SURPASS_REOFFER: 1016,
  AUCTION_WINNER_WAIT_PAY: 1020,
  AUCTION_WINNER_PAY_EXPORTED: 1021,
} as const

export const REFUND_STATUS = { NO_REFUND: 0, REFUND_PENDING: 1, REFUNDED: 2, REFUND_IN_PROGRESS: 3 } as const

const STATUS_GROUPS = {
  SHOW_MY_BID_OR_AWARDED_PRICE_STATUS: [1001, 1002, 1020, 1021],
  EXCEEDED_STATUS: [1004, 1013, 1014, 1015, 1016],
  AWARDED_STATUS: [1001, 1002, 1006, 1020, 1021],
  REFUND_RELATED_STATUS: [1013, 1014, 1015, 1016],
  VIEW_ORDER_STATUS: [1001, 1002],
  CANCEL_ORDER_STATUS: [1007, 1009],
  CHANGE_PRICE_STATUS: [1009, 1013, 1014, 1015],
}

export const isInStatusGroup = (status: number, group: keyof typeof STATUS_GROUPS) => STATUS_GROUPS[group].includes(status)

/** The tabs of auctions that are still running. */
export const isOpenTab = (tab: AuctionTab) => tab === PAGE_STATUS.AUCTION || tab === PAGE_STATUS.WAIT_PAY

/** Paid, and waiting for the last ten minutes. */
export const isPendingBid = ({ biddingStatus, paid }: Pick<AuctionOrder, 'biddingStatus' | 'paid'>) =>
  biddingStatus === BIDDING_STATUS.AUCTION_BID_DELAY_WAITING && paid
