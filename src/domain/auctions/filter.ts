/*
 * Sets out the filter and sort order of the auction lists, with a default that depends on the tab.
 */
import type { AuctionTab } from './status'
import { PAGE_STATUS } from './status'

export interface AuctionFilter {
  originSite?: string
  /** 0 the newest bid first, 1 the oldest, 2 what ends first, 3 what ends last. */
  sortType?: number
}

export const auctionSites = [
  { originSite: 'MERCARI', name: 'Mercari' },
  { originSite: 'YAHOO-AUCTIONS', name: 'JDirectltems Auction' },
]

export const getDefaultSortType = (tab: AuctionTab) => tab === PAGE_STATUS.CANCELED ? undefined : 0

export const defaultFilter = (tab: AuctionTab): AuctionFilter => ({ sortType: getDefaultSortType(tab) })

/**
 * On the cancelled tab the default has no sort type, so 0 there counts as a change.
 */
export const isDefaultFilter = ({ originSite, sortType }: AuctionFilter, tab: AuctionTab) => !originSite && sortType === getDefaultSortType(tab)
