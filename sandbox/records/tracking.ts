/*
 * Turns the state history of an order into two texts for the buyer: the parcel's journey and the
 * trace of the order itself. Neither is stored: both are worked out from `history` at each call,
 * newest first, with times passed through `chinaTime`.
 */
import type { Order } from '../world/buying/orders'
import type { OrderState } from '../world/buying/orderStates'
import type { TrackingLine } from '@/domain/orders/order'
import { chinaTime, hour } from '../world/time'

export const carrier = '国际EMS'

const road: [hoursAfterLeaving: number, text: string][] = [
  [0, '包裹已从东京仓库发出'],
  [9, '已到达东京国际邮件交换局，等待出口通关'],
  [30, '航班已抵达上海浦东国际机场'],
  [52, '海关已放行，正发往目的地'],
  [75, '快递员正在派件，联系电话13900139000，请保持电话畅通'],
]

export const timeOfState = ({ history }: Order, wanted: OrderState) => history.find(({ state }) => state === wanted)?.time

/** Where the parcel has been, the newest first. */
export function trackingLines(order: Order, now: number): TrackingLine[] {
  const left = timeOfState(order, 'shipped')
  if (left === undefined)
    return []
  const received = timeOfState(order, 'received')
  // Only steps whose time has come are kept, and receipt stops the clock. At 31 hours after
  // leaving, the entries for 0, 9 and 30 show; if the parcel was received at hour 40, those for 52
  // and 75 never appear, however late it is now.
  const steps = road.map(([hours, text]) => ({ time: left + hours * hour, text })).filter(({ time }) => time <= (received ?? now))
  if (received !== undefined)
    steps.push({ time: received, text: '包裹已由本人签收' })
  return steps.reverse().map(({ time, text }) => ({ date: chinaTime(time), statusDescription: text }))
}

const events: Record<OrderState, string> = {
  unpaid: '订单已提交',
  cancelled: '订单已取消',
  buying: '支付成功，正在为您购买',
  purchaseFailed: '购买失败',
  bought: '购买成功，等待卖家发货',
  sellerShipped: '卖家已发货',
  atWarehouse: '包裹已到达仓库',
  shipped: '包裹已从仓库发出',
  received: '已确认收货',
  completed: '订单已完成',
  refunding: '已申请退款',
  refunded: '退款已原路退回',
}

/**
 * `map` gives a new array, so `reverse` leaves the order's own `history` in its order.
 */
export const traceOf = ({ history }: Order) => history.map(({ state, time }) => ({ title: events[state], eventTime: chinaTime(time) })).reverse()
