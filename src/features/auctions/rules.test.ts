/*
 * Checks the rules for a bid as tables: the labels it shows, the actions it offers, the time left
 * to pay and the changed prices it accepts. `bid` builds the orders around one fixed moment,
 * `now`, which the tests also hand to the rules that compare times. Labels and actions are joined
 * into one text, so a case pins their order as well.
 */
import type { AuctionTab } from '@/domain/auctions/status'
import type { AuctionOrder } from '@/domain/orders/auctionOrder'
import { expect, it } from 'vitest'
import { auctionActions, getCountdownPaymentTime, secondsToPay } from '@/domain/auctions/actions'
import { statusLabels } from '@/domain/auctions/labels'
import { changeProblem } from '@/domain/auctions/rebid'
import { $t } from '@/locale'
import { chinaClock } from '@/utils/serviceTime'

const now = 1_800_000_000
/** As the service writes it. */
const inSeconds = (seconds: number) => chinaClock((now + seconds) * 1000).toISOString().slice(0, 19).replace('T', ' ')
/**
 * A paid bid with no refund, made 300 seconds ago, on an auction that ends in an hour. `more` is
 * spread last, so a case can override these, even with undefined.
 */
const bid = (biddingStatus: number, more: Partial<AuctionOrder>) =>
  ({ biddingStatus, paid: true, refundStatus: 0, originSite: 'yahoo-auctions', createTime: inSeconds(-300), auctionsEndTime: now + 3600, ...more })
const unpaid = { paid: false }
const refunded = { refundStatus: 2 }
const mercari = { originSite: 'MERCARI' }

type Case = [tab: AuctionTab, status: number, more: Partial<AuctionOrder>, expected: string]

it.each<Case>([
  [4, 1007, unpaid, '待支付'],
  [0, 1003, unpaid, '待支付 当前为最高价'],
  [0, 1009, {}, '待出价（预约出价）'],
  [0, 1009, unpaid, '待支付'],
  [0, 2, {}, '出价中'],
  [0, 2, unpaid, '待支付'],
  [0, 1004, refunded, '被超过'],
  [0, 1013, {}, '被超过 已退款'],
  [0, 1, refunded, '出价失败 已退款'],
  [0, 1010, {}, '卖家取消'],
  [0, 1005, {}, ''],
  [1, 1020, unpaid, '待支付 已得标'],
  [2, 1008, refunded, '未得标'],
  [3, 1010, refunded, '竞拍取消 已退款'],
  [3, 1005, {}, '卖家取消'],
  [3, 1013, {}, '被超过'],
  [3, 1002, refunded, '已得标 差额已退'],
])('on tab %d, status %d with %j reads "%s"', (tab, status, more, expected) => {
  expect(statusLabels(bid(status, more), tab).map(({ text }) => $t(text)).join(' ')).toBe(expected)
})

// On tab 4 the unpaid bids of status 1007 show the limit of ten minutes: 599 seconds after
// `createTime` there is still `goPay`, at 600 it is gone, as it is when the time can't be read.
it.each<Case>([
  [0, 1009, unpaid, 'cancel goPay'],
  [0, 1009, {}, 'cancel bidNowPopupOpen changePrice'],
  [0, 1009, { auctionsEndTime: now - 1 }, 'cancel'],
  [0, 1009, { ...unpaid, ...mercari }, 'cancel goPay againPrice'],
  [0, 1007, { ...unpaid, auctionsEndTime: undefined }, 'cancel'],
  [0, 1014, {}, 'changePrice'],
  [0, 1016, {}, ''],
  [0, 1003, mercari, ''],
  [0, 1004, mercari, 'againPrice'],
  [0, 1004, { ...mercari, auctionsEndTime: now - 1 }, ''],
  [4, 2, { ...unpaid, auctionsEndTime: undefined }, 'goPay'],
  [4, 1007, { ...unpaid, createTime: inSeconds(-599) }, 'cancel goPay'],
  [4, 1007, { ...unpaid, createTime: inSeconds(-600) }, 'cancel'],
  [4, 1007, { ...unpaid, createTime: '待定' }, 'cancel'],
  [1, 1020, { ...unpaid, payTerms: inSeconds(1) }, 'NewgoPay'],
  [1, 1020, unpaid, ''],
  [1, 1020, { payTerms: inSeconds(7200) }, ''],
  [1, 1002, {}, 'viewOrder'],
  [3, 1009, unpaid, ''],
])('on tab %d, status %d with %j offers "%s"', (tab, status, more, expected) => {
  expect(auctionActions(bid(status, more), tab, now).join(' ')).toBe(expected)
})

it.each<[AuctionTab, string]>([[0, '00 05 00'], [1, '120 01 01'], [2, '00 00 00']])('on tab %d the time to pay is %s', (tab, expected) => {
  // Tab 0 counts from `createTime`: 600 - 300 leaves five minutes. Tab 1 counts to `payTerms`, and
  // its hours run on past a day.
  const order = bid(1020, { payTerms: inSeconds(120 * 3600 + 61) })
  expect(Object.values(getCountdownPaymentTime(secondsToPay(order, tab, now))).join(' ')).toBe(expected)
})

// The least that passes is 100 above the higher of the user's own bid and the current price: 1200
// + 100 in the first pair, 1500 + 100 in the second. Which of the two was missed decides the
// message.
it.each([
  ['1300', 1100, undefined],
  ['1299.9', 1100, '不得低于之前出价金额'],
  ['1600', 1500, undefined],
  ['1599.9', 1500, '出价过低,提交失败'],
  ['12a', 1100, '请输入整数'],
  ['', 1100, '请输入整数'],
])('a bid of 1,200, changed to "%s" at a price of %d: %s', (typed, currentPrice, expected) => {
  const problem = changeProblem(typed, { userPrice: 1200, currentPrice })
  expect(problem && $t(problem)).toBe(expected)
})
