/*
 * Works out which buttons a card in the auction centre offers and how long its payment stays open.
 * The pay buttons need seconds left, so auctionActions asks secondsToPay with the same `now`, in
 * whole seconds. That time is handed in and not read here, so a caller that counts down has to ask
 * again as it passes.
 */
import type { AuctionOrder } from '../orders/auctionOrder'
import type { AuctionTab } from './status'
import { chinaTime } from '@/utils/serviceTime'
import { twoDigits } from '@/utils/text'
import { isSameSite } from '../sites/siteList'
import { BIDDING_STATUS, isInStatusGroup, isOpenTab, isPendingBid, PAGE_STATUS } from './status'

/** "goPay" pays the deposit, "NewgoPay" what is due of a won auction. */
export type AuctionAction = 'viewOrder' | 'cancel' | 'NewgoPay' | 'goPay' | 'bidNowPopupOpen' | 'changePrice' | 'againPrice'

type Standing = Pick<AuctionOrder, 'biddingStatus' | 'paid' | 'originSite' | 'createTime' | 'payTerms' | 'auctionsEndTime'>

const depositSeconds = 600

/** How long what is due on this tab can still be paid. All times are whole seconds; one that can't be read has passed. */
export function secondsToPay({ createTime, payTerms }: Standing, tab: AuctionTab, now: number): number {
  // If the time comes out as NaN, `|| 0` turns it into 0; Math.max alone would let NaN through. On
  // an open tab a bid created at second 1000 has 1000 + 600 - 1200 = 400 seconds left at second
  // 1200.
  const until = (time?: string, grace = 0) => Math.max(0, Math.floor(chinaTime(time ?? '') / 1000) + grace - now || 0)
  if (isOpenTab(tab))
    return until(createTime, depositSeconds)
  return tab === PAGE_STATUS.AWARDED ? until(payTerms) : 0
}

export function getCountdownPaymentTime(left: number) {
  // 3725 seconds give 1 hour, 2 minutes and 5 seconds; hours aren't wrapped at 24.
  const figure = (count: number) => twoDigits(Math.floor(count))
  return { hours: figure(left / 3600), minutes: figure(left % 3600 / 60), seconds: figure(left % 60) }
}

/** The buttons of a card, in their order. */
export function auctionActions(order: Standing, tab: AuctionTab, now: number): AuctionAction[] {
  const { biddingStatus: status, paid, originSite, auctionsEndTime: end } = order
  const isRunningTab = tab === PAGE_STATUS.AUCTION
  const isAwardedTab = tab === PAGE_STATUS.AWARDED
  const isDue = !paid && secondsToPay(order, tab, now) > 0
  const isUnplaced = isInStatusGroup(status, 'CANCEL_ORDER_STATUS')
  // Without an end time bids stay open, and the very second of the end still counts as running.
  const takesBids = isRunningTab && !(end && now > end)
  const mayBeBehind = status !== BIDDING_STATUS.BID_RESULT_WAITING && status !== BIDDING_STATUS.AUCTION_BID_HIGHEST
  const buttons: [AuctionAction, unknown][] = [
    ['viewOrder', isAwardedTab && isInStatusGroup(status, 'VIEW_ORDER_STATUS')],
    ['cancel', isOpenTab(tab) && isUnplaced],
    ['NewgoPay', isAwardedTab && isDue && end && status === BIDDING_STATUS.AUCTION_WINNER_WAIT_PAY],
    ['goPay', isDue && (tab === PAGE_STATUS.WAIT_PAY || (isRunningTab && end && isUnplaced))],
    ['bidNowPopupOpen', takesBids && isPendingBid(order)],
    ['changePrice', takesBids && paid && isInStatusGroup(status, 'CHANGE_PRICE_STATUS') && isSameSite(originSite, 'YAHOO-AUCTIONS')],
    ['againPrice', takesBids && mayBeBehind && isSameSite(originSite, 'mercari')],
  ]
  return buttons.filter(([, isShown]) => isShown).map(([action]) => action)
}
