/*
 * Keeps the tickets that users send to the customer service, in one list for all users with the
 * newest in front. On creation it fills in the demo user's past tickets, which refer to real
 * orders and parcels of that user. New ones then go through the same add, and openLike finds an
 * unfinished one on the same matter.
 */
import type { Buying } from './buying'
import type { Order } from './buying/orders'
import type { User } from './users'
import type { TicketForm } from '@/api/tickets'
import { day } from './time'

export interface Ticket {
  readonly id: string
  readonly user: User
  readonly time: number
  /** As the client sent it. */
  readonly form: TicketForm
  /**
   * Kept beside the form, not in it.
   */
  readonly pictures: string[]
  /** 1 waiting, 2 in work, 3 done, 4 closed. */
  status: number
}

/**
 * An order with id 15 has the parcel number ZY202615.
 */
export const parcelNumber = ({ id }: Pick<Order, 'id'>) => `ZY2026${id}`

/** What users have asked the customer service. The demo account has a ticket of every kind. */
export function createTickets({ clock, orders }: Buying, demoUser: User) {
  const tickets: Ticket[] = []

  function add(user: User, form: TicketForm, pictures: string[] = [], status = 1): Ticket {
    // The number grows with the list, from which nothing is removed: the five demo tickets get
    // 7305101 to 7305105, the next one 7305106.
    const ticket = { id: String(7_305_101 + tickets.length), user, time: clock.now(), form, pictures, status }
    tickets.unshift(ticket)
    return ticket
  }

  const bought = orders.of(demoUser)
  // The demo user must have an order in each of the three states asked for below; without one,
  // creation fails when its fields are read.
  const orderIn = (state: Order['state']) => bought.find(order => order.state === state)!
  const [received, shipped, coming] = [orderIn('received'), orderIn('shipped'), orderIn('sellerShipped')]
  // Up to six pictures, the received order's first. It may come twice if it is also among the
  // first five.
  const photos = [received, ...bought.slice(0, 5)].map(({ lines }) => lines[0].image)
  // Listed from oldest to newest, because add puts each ticket in front.
  const past: [daysAgo: number, status: number, form: TicketForm, pictures?: string[]][] = [
    [30, 3, { echatTag: 'job_suggest', consultType: 3, description: '希望购物车可以按网站分组。' }],
    [20, 3, { echatTag: 'job_after', consultType: 1, packageId: parcelNumber(received), description: '外箱有压痕，里面的盒子裂了。' }, photos],
    [8, 2, { echatTag: 'job_feedback', consultType: 2, description: '签到页面的奖励没有到账。' }],
    [3, 2, { echatTag: 'job_parcel', consultType: 6, packageId: parcelNumber(shipped), description: '物流信息五天没有更新了。' }],
    [1, 1, { echatTag: 'job_order', consultType: 4, productId: coming.orderNo, description: '卖家已发货，一直没有入库。' }, [coming.lines[0].image]],
  ]
  // add reads the time from the clock, so each ticket is added within clock.during for its own
  // day.
  for (const [daysAgo, status, form, pictures] of past)
    clock.during(clock.now() - daysAgo * day, () => add(demoUser, form, pictures, status))

  /** The newest first. */
  const of = (user: User) => tickets.filter(ticket => ticket.user === user)

  return {
    add,
    of,
    // Looks through the tickets of all users, unlike openLike.
    find: (id: string) => tickets.find(ticket => ticket.id === id),
    /** The unfinished ticket that asks the same about the same thing. */
    openLike: (user: User, asked: TicketForm) =>
      of(user).find(({ form, status }) => status < 3 && ['echatTag', 'consultType', 'productId', 'packageId'].every(key => form[key] === asked[key])),
  }
}
