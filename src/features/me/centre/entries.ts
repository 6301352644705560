/*
 * Holds the tables behind the icons of the user's orders, auctions and parcels, and chooses the
 * parcel steps that fit a user and a warehouse. For parcels, the steps that are counted and the
 * steps that are shown are separate lists, joined by the name of the step: a step may be counted
 * and not shown, and `abnormalPackage` is shown for some but isn't among the counted ones.
 */
import type { OrderCounts } from '@/api/orders'
import type { Icon } from '@/components/app-icon/icons'
import type { UserInfo } from '@/domain/account/user'
import type { TextKey } from '@/locale'

/** An icon with a title; `label` is what reports call it. */
export interface Entry { title: TextKey, icon: Icon, label: string }

const orderList = '/pages/users/order_list/index'

/**
 * `counter` names the field of the order counts that belongs to the entry, so a field that is
 * renamed there fails to compile here.
 */
export const orderEntries: (Entry & { url: string, counter: keyof OrderCounts })[] = [
  { title: 'user.waitingPay', icon: 'wallet', url: `${orderList}?status=0`, counter: 'unPaidCount', label: 'pending_pay 待支付' },
  { title: 'user.paid', icon: 'receipt-text', url: `${orderList}?status=1`, counter: 'unShippedCount', label: 'paid 已支付' },
  { title: 'common.haveArrived', icon: 'warehouse', url: `${orderList}?status=6`, counter: 'stockInCount', label: 'arrived 已到仓' },
  { title: 'user.goodsToBeReceived', icon: 'truck', url: `${orderList}?status=2`, counter: 'receivedCount', label: 'pending_receive 待收货' },
  { title: 'user.refund', icon: 'hand-coins', url: '/pages/users/user_return_list/index', counter: 'refundCount', label: 'after_sale 售后 / 退款' },
]

/**
 * The entries stand in the order of display, not of `statusId`: payment comes first with 4, then 0
 * to 3. Don't derive the number from the position.
 */
export const auctionEntries: (Entry & { statusId: number, report: string })[] = [
  { title: 'user.waitingPay', icon: 'wallet', statusId: 4, report: '待支付', label: 'waitPay' },
  { title: 'yahooDaily.atAuction', icon: 'gavel', statusId: 0, report: '竞拍中', label: 'bidding 竞拍中' },
  { title: 'yahooDaily.awarded', icon: 'trophy', statusId: 1, report: '已得标', label: 'won 已得标' },
  { title: 'yahooDaily.unawarded', icon: 'circle-x', statusId: 2, report: '未得标', label: 'lost 未得标' },
  { title: 'yahooDaily.cancellationOrRefund', icon: 'hand-coins', statusId: 3, report: '取消退款', label: 'cancel_refund 取消 / 退款' },
]

/**
 * `satisfies` checks the entries but keeps the exact keys, from which `ParcelStep` is made. A step
 * added here becomes a valid name in the lists below.
 */
const parcelSteps = {
  stored: { title: 'user.stockined', icon: 'package', label: 'in_warehouse 已入库' },
  toBeAppreciated: { title: 'user.toBeAppreciated', icon: 'sparkles', label: 'pending_appreciation 待增值' },
  toBeProcessed: { title: 'order_list.orderListWaitProcess', icon: 'clipboard-list', label: 'pending_process 待处理' },
  processing: { title: 'order_list.orderListOnProcessing', icon: 'package-open', label: 'processing 处理中' },
  toBePaid: { title: 'user.paymentToBeMade', icon: 'credit-card', label: 'pending_pay 待付款' },
  toBeShipped: { title: 'user.toBeShipped', icon: 'package-check', label: 'pending_ship 待发货' },
  shipped: { title: 'user.shipped', icon: 'plane', label: 'shipped 已发货' },
  abnormalPackage: { title: 'user.abnormalPackage', icon: 'triangle-alert', label: 'abnormal 异常包裹' },
} satisfies Record<string, Entry>

export type ParcelStep = keyof typeof parcelSteps
export type Warehouse = 'japan' | 'korea'
/**
 * Both facts may be absent. Without them a user gets the older service's steps, and for the
 * Japanese warehouse its Japanese tabs.
 */
export type Forwarding = Partial<Pick<UserInfo, 'isNewTransfer' | 'transferType'>>

/** The steps that each forwarding service counts, in the order of its items 1 to 5. */
export const countedSteps = ({ isNewTransfer }: Forwarding): ParcelStep[] => isNewTransfer
  ? ['stored', 'toBeProcessed', 'processing', 'toBePaid', 'toBeShipped']
  : ['stored', 'toBeAppreciated', 'toBePaid', 'toBeShipped', 'shipped']

/** The steps that are shown, each with its tab on the forwarding service's page. */
const tabs = {
  new: { stored: 7, toBeProcessed: 8, processing: 15, toBePaid: 12, toBeShipped: 9 },
  korean: { stored: 7, toBeAppreciated: 8, toBePaid: 12, toBeShipped: 9, abnormalPackage: 11 },
  japanese: { stored: 0, toBeAppreciated: 4, toBePaid: 5, toBeShipped: 6, shipped: 7 },
} satisfies Record<string, Partial<Record<ParcelStep, number>>>

export interface ParcelEntry extends Entry { step: ParcelStep, tab: number }

/**
 * The entries come in the order in which the keys of the chosen table are written, so moving a
 * line in `tabs` moves an icon.
 */
export function parcelEntries({ isNewTransfer, transferType }: Forwarding, warehouse: Warehouse): ParcelEntry[] {
  // A `transferType` of 1 takes the Korean tabs even for the Japanese warehouse: `stored` then has
  // tab 7 instead of 0.
  const older = warehouse === 'korea' || transferType === 1 ? tabs.korean : tabs.japanese
  // `isNewTransfer` outweighs both the warehouse and `transferType`.
  return (Object.entries(isNewTransfer ? tabs.new : older) as [ParcelStep, number][]).map(([step, tab]) => ({ ...parcelSteps[step], step, tab }))
}
