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

const bought = { status: 1, message: '已购买，等待卖家发货' }

const states = {
  unpaid: { title: '待支付', tab: 0, status: 0 },
  cancelled: { after: 'unpaid', title: '已取消', status: 0 },
  buying: { after: 'unpaid', title: '已支付', tab: 1, status: 0, purchase: { status: 2, message: '正在为您购买' } },
  purchaseFailed: { after: 'buying', title: '已支付', tab: 1, status: 0, purchase: { status: 3, message: '购买失败，可申请退款' } },
  bought: { after: 'buying', title: '已支付', tab: 1, status: 0, purchase: bought },
  sellerShipped: { after: 'bought', title: '卖家已发货', tab: 1, status: 0, purchase: bought },
  atWarehouse: { after: 'sellerShipped', title: '已到仓', tab: 6, status: 6, parcelStatus: 3 },
  shipped: { after: 'atWarehouse', title: '待收货', tab: 2, status: 1, parcelStatus: 21 },
  received: { after: 'shipped', title: '待评价', tab: 4, status: 2, parcelStatus: 44 },
  completed: { after: 'received', title: '已完成', tab: 4, status: 3, parcelStatus: 44 },
  refunding: { after: 'purchaseFailed', title: '申请退款中', tab: -3, status: 0, refundStatus: 1 },
  refunded: { after: 'refunding', title: '已退款', tab: -3, status: 0, refundStatus: 2 },
} as const satisfies Record<string, StateFacts>

export type OrderState = keyof typeof states

export const orderStates: Record<OrderState, StateFacts & { after?: OrderState }> = states

/** The states from "unpaid" to this one. */
export function wayTo(state: OrderState): OrderState[] {
  const { after } = orderStates[state]
  return after ? [...wayTo(after), state] : [state]
}

export const parcelStates: Partial<Record<number, string>> = {
  3: '已入库',
  5: '待付款',
  7: '待发货',
  8: '待增值',
  11: '异常包裹',
  21: '已发货',
  43: '待处理',
  44: '已签收',
  45: '处理中',
}
