/*
 * Builds the past of the demo account by running the ordinary order, payment and ledger calls at
 * earlier moments of the clock. The orders come first, because the balance and the points are
 * topped up afterwards by whatever is still lacking.
 */
import type { Buying } from '.'
import type { User } from '../users'
import type { OrderState } from './orderStates'
import { signIn } from '../signIn'
import { day, hour } from '../time'
import { wayTo } from './orderStates'

type PastOrder = [daysAgo: number, state: OrderState, wish: Parameters<Buying['orders']['make']>[2]]

/**
 * The first entry has to stay the oldest, because the welcome points are dated one day before its
 * invoice.
 */
const pastOrders: PastOrder[] = [
  [58, 'completed', { site: 'mercari', payType: 'yue' }],
  [41, 'refunded', { site: 'RAKUMA', payType: 'yue' }],
  [33, 'received', { site: 'SELFSTORE', payType: 'alipay' }],
  [15, 'shipped', { site: 'SURUGA', payType: 'yue' }],
  [12, 'atWarehouse', { site: 'ZOZOTOWN', payType: 'cardpay', parcelStatus: 5 }],
  [9, 'atWarehouse', { site: 'mercari', payType: 'yue', photoStatus: 3 }],
  [6, 'sellerShipped', { site: 'RAKUTEN' }],
  [4, 'purchaseFailed', { site: 'PAYPAY', payType: 'alipay' }],
  [3, 'bought', { site: 'mercari' }],
  [0.1, 'unpaid', { site: 'ANIMATE' }],
  [5, 'atWarehouse', { site: 'RAKUMA', photoStatus: 2 }],
  [5.5, 'atWarehouse', { site: 'SURUGA', photoStatus: 12 }],
  [2, 'bought', { site: 'ANIMATE', photoStatus: 1 }],
  [3.5, 'refunding', { site: 'mercari', payType: 'alipay' }],
]

/**
 * The tests in `buying.test.ts` expect exactly this balance and these points.
 */
const demoBalance = 52_800
const demoPoints = 1360

/** Two months of buying, which leave the demo account with an order on every tab, bills and points. */
export function addDemoHistory({ clock, ledger, orders, payments, photoServices }: Buying, user: User) {
  const now = clock.now()
  const made = pastOrders.map(([daysAgo, state, wish]) => {
    const start = now - daysAgo * day
    const order = clock.during(start, () => orders.make(user, 'unpaid', wish))
    // The order is made first because its fee sets the amount, yet the recharge is dated an hour
    // before it.
    if (wish?.payType === 'yue')
      clock.during(start - hour, () => payments.pay(payments.recharge(user, order.price.payFee), 'alipay'))
    // The order already has its first state, so that one is skipped. The others follow 1.5 days
    // apart, beginning three minutes after the start.
    for (const [step, next] of wayTo(state).slice(1).entries())
      clock.during(start + step * 1.5 * day + hour / 20, () => orders.move(order, next, wish?.payType))
    const { photo } = order
    if (photo)
      clock.during(now - 2 * hour, () => photoServices.enter(photo, photo.status))
    return Object.assign(order, { parcelStatus: wish?.parcelStatus ?? order.parcelStatus })
  })
  // Tops up by the difference, so the balance ends at 52,800 whatever the orders above cost.
  clock.during(now - 2 * day, () => payments.pay(payments.recharge(user, demoBalance - user.info.nowMoney)))
  for (const daysAgo of [36, 35, 3, 2, 1])
    clock.during(now - daysAgo * day, () => signIn({ clock, ledger }, user))
  // Comes after the sign-ins, so that points they bring are already counted in the difference.
  clock.during(made[0].invoice.created - day, () =>
    ledger.book({ user, account: 'points', amount: demoPoints - user.info.integral, category: 'reward', title: '新人奖励' }))
}
