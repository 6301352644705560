/*
 * Gives the texts and tones that a card shows for its bid on one tab. A table of conditions is
 * filled in for the order on all tabs at once; statusLabels then takes the row of the tab asked
 * for and keeps what holds, in table order. One code can therefore read differently from tab to
 * tab, and an order that meets no condition gets an empty list.
 */
import type { AuctionOrder } from '../orders/auctionOrder'
import type { AuctionTab } from './status'
import { BIDDING_STATUS, isInStatusGroup, isPendingBid, PAGE_STATUS, REFUND_STATUS } from './status'

type Standing = Pick<AuctionOrder, 'biddingStatus' | 'paid' | 'refundStatus'>

/** For each tab: whether a label holds, its text and its tone. The tabs read some codes differently. */
function labelsByTab(order: Standing) {
  const { biddingStatus: status, paid } = order
  const is = (name: keyof typeof BIDDING_STATUS) => status === BIDDING_STATUS[name]
  const isAwarded = isInStatusGroup(status, 'AWARDED_STATUS')
  const isExceeded = isInStatusGroup(status, 'EXCEEDED_STATUS')
  // Only a finished refund counts; one that is pending or in progress gives no label by itself.
  const isRefunded = order.refundStatus === REFUND_STATUS.REFUNDED
  const unpaid = [!paid, 'order_list.nonPayment', 'theme'] as const
  // On the auction tab a BIDDING order is labelled as bidding only once paid; unpaid it has just
  // the non-payment label. Code 1013 gives both exceeded and refunded there, whatever refundStatus
  // says, while the cancelled tab waits for refundStatus 2 before it adds the refund.
  return {
    [PAGE_STATUS.WAIT_PAY]: [unpaid],
    [PAGE_STATUS.AUCTION]: [
      unpaid,
      [is('AUCTION_BID_HIGHEST'), 'yahooDaily.currentHighestPrice', 'success'],
      [isPendingBid(order), 'yahooDaily.pendingBid_reservedBid', 'warning'],
      [isExceeded, 'yahooDaily.beExceeded', 'theme'],
      [is('BID_RESULT_WAITING') || (is('BIDDING') && paid), 'yahooDaily.bidding', 'grey'],
      [is('BID_FAILED'), 'yahooDaily.bidFailed', 'grey'],
      [is('AUCTION_BE_CANCELED'), 'yahooDaily.canceledBySeller', 'grey'],
      [isInStatusGroup(status, 'REFUND_RELATED_STATUS') || (is('BID_FAILED') && isRefunded), 'user_return_list.refunded', 'grey'],
    ],
    [PAGE_STATUS.AWARDED]: [unpaid, [isAwarded, 'yahooDaily.awarded', 'grey']],
    [PAGE_STATUS.UNAWARDED]: [[is('AUCTION_LOSER'), 'yahooDaily.unawarded', 'grey']],
    [PAGE_STATUS.CANCELED]: [
      [is('AUCTION_BE_CANCELED'), 'yahooDaily.bidCanceled', 'theme'],
      [isAwarded, 'yahooDaily.awarded', 'theme'],
      [is('BID_RESULT_WAITING'), 'yahooDaily.bidding', 'theme'],
      [is('BID_FAILED'), 'yahooDaily.bidFailed', 'theme'],
      [is('AUCTION_BID_CANCELED'), 'yahooDaily.canceledBySeller', 'theme'],
      [is('AUCTION_LOSER'), 'yahooDaily.unawarded', 'theme'],
      [isExceeded, 'yahooDaily.beExceeded', 'theme'],
      [isRefunded, isAwarded ? 'yahooDaily.differenceHasBeenRefunded' : 'user_return_list.refunded', 'grey'],
    ],
  } as const
}

type Label = ReturnType<typeof labelsByTab>[AuctionTab][number]

/** What a card says of its bid; several can hold at once. */
export function statusLabels(order: Standing, tab: AuctionTab) {
  const labels: readonly Label[] = labelsByTab(order)[tab]
  return labels.filter(([holds]) => holds).map(([, text, tone]) => ({ text, tone }))
}
