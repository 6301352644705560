import type { Clock } from '../clock'
import type { User } from '../users'
import type { Line } from './lines'
import type { Order, Orders } from './orders'
import type { OrderState } from './orderStates'
import { minute } from '../time'

const auditStatuses: Partial<Record<OrderState, number>> = { unpaid: 0, buying: 0, purchaseFailed: 2, refunding: 3, refunded: 3 }

/** 0 being checked, 1 passed, 2 failed, 3 refunded. */
export const auditStatusOf = ({ state, lines }: Order) => lines[0].audit ? 2 : auditStatuses[state] ?? 1

const timeToReview = 5 * minute

/** The staff of the purchasing agent, who look through its paid orders. */
export function createApplications(clock: Clock, orders: Orders) {
  const accept = (order: Order) => orders.move(order, 'bought')

  /** The money goes back; with a `price` or `postage` of the staff's, the order can be sent again. */
  function refuse(order: Order, audit: NonNullable<Line['audit']>) {
    orders.move(order, 'refunded')
    order.lines[0].audit = audit
  }

  /** Left to themselves, they only doubt that shipping is free. */
  function review(order: Order) {
    if (order.price.freightFee > 0)
      accept(order)
    else
      refuse(order, { message: '该商品需另付日本国内运费', postage: 550 })
  }

  return {
    accept,
    refuse,
    /** The paid ones, the newest first. */
    of: (user: User) => orders.allOf(user).filter(({ invoice }) => invoice.kind === 'sgdg' && invoice.paidAt !== undefined),
    add(order: Order) {
      order.onPaid = () => clock.after(timeToReview, () => order.state === 'buying' && review(order))
    },
  }
}
