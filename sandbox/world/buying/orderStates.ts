/*
 * Lays out the states of an order as a tree in which `after` names the state before, with the
 * title, list tab and statuses that belong to each. `wayTo` follows it back to the root, and
 * `move` in orders.ts takes an order through the states it returns one by one. Changing an `after`
 * therefore changes which moves are refused and which side effects run on the way.
 */
import { OrderTab } from '@/domain/orders/orderButtons'
import { OrderStatus, ParcelStatus, PurchaseStatus, RefundStatus } from '@/domain/orders/states'

interface StateFacts {
  /** The state before it, on the usual way. */
  after?: string
  title: string
  /** The `type` of the order list that has it. */
  tab?: number
  /** As in an order's record. */
  status: number
  refundStatus?: number
  purchase?: { status: number, message: string }
  /** Of the parcel from the warehouse, when the order gets there. */
  parcelStatus?: number
}

/**
 * Shared by `bought` and `sellerShipped`, which differ in title but not in how the purchase
 * stands.
 */
const bought = { status: PurchaseStatus.bought, message: '已购买，等待卖家发货' }

/**
 * `satisfies` checks the rows but keeps their literal keys, from which `OrderState` is made.
 */
const states = {
  unpaid: { title: '待支付', tab: OrderTab.unpaid, status: OrderStatus.buying },
  cancelled: { after: 'unpaid', title: '已取消', status: OrderStatus.buying },
  buying: { after: 'unpaid', title: '已支付', tab: OrderTab.paid, status: OrderStatus.buying, purchase: { status: PurchaseStatus.buying, message: '正在为您购买' } },
  purchaseFailed: { after: 'buying', title: '已支付', tab: OrderTab.paid, status: OrderStatus.buying, purchase: { status: PurchaseStatus.failed, message: '购买失败，可申请退款' } },
  bought: { after: 'buying', title: '已支付', tab: OrderTab.paid, status: OrderStatus.buying, purchase: bought },
  sellerShipped: { after: 'bought', title: '卖家已发货', tab: OrderTab.paid, status: OrderStatus.buying, purchase: bought },
  atWarehouse: { after: 'sellerShipped', title: '已到仓', tab: OrderTab.atWarehouse, status: OrderStatus.atWarehouse, parcelStatus: ParcelStatus.stored },
  shipped: { after: 'atWarehouse', title: '待收货', tab: OrderTab.onItsWay, status: OrderStatus.onItsWay, parcelStatus: ParcelStatus.sent },
  received: { after: 'shipped', title: '待评价', tab: OrderTab.done, status: OrderStatus.received, parcelStatus: ParcelStatus.signedFor },
  completed: { after: 'received', title: '已完成', tab: OrderTab.done, status: OrderStatus.completed, parcelStatus: ParcelStatus.signedFor },
  refunding: { after: 'purchaseFailed', title: '申请退款中', tab: OrderTab.refunds, status: OrderStatus.buying, refundStatus: RefundStatus.pending },
  refunded: { after: 'refunding', title: '已退款', tab: OrderTab.refunds, status: OrderStatus.buying, refundStatus: RefundStatus.done },
} as const satisfies Record<string, StateFacts>

export type OrderState = keyof typeof states

/**
 * Widened so that optional facts can be read for whichever state; an `after` that names no state
 * fails to compile here.
 */
export const orderStates: Record<OrderState, StateFacts & { after?: OrderState }> = states

/** The states from "unpaid" to this one. */
export function wayTo(state: OrderState): OrderState[] {
  // The recursion ends at `unpaid`, the one state without `after`. `refunded` gives unpaid,
  // buying, purchaseFailed, refunding, refunded, so `move` refuses to take a `bought` order there.
  const { after } = orderStates[state]
  return after ? [...wayTo(after), state] : [state]
}

/**
 * A status without a row gives undefined, which `Partial` makes callers handle.
 */
export const parcelStates: Partial<Record<number, string>> = {
  [ParcelStatus.stored]: '已入库',
  [ParcelStatus.unpaid]: '待付款',
  [ParcelStatus.toSend]: '待发货',
  [ParcelStatus.toServe]: '待增值',
  [ParcelStatus.abnormal]: '异常包裹',
  [ParcelStatus.sent]: '已发货',
  [ParcelStatus.toProcess]: '待处理',
  [ParcelStatus.signedFor]: '已签收',
  [ParcelStatus.processing]: '处理中',
}
