/*
 * Keeps what users ask of sellers, from a plain question to a bargain, and moves each message
 * through its states. A message starts under review, is sent when the clock has run on, and can
 * then lead to a purchase; until it is sent it can be cancelled. Messages other than questions
 * create a pre-order, and stay out of every list until its order is paid. The demo messages are
 * added at creation, so the orders and products of the demo user must exist before.
 */
import type { Buying } from './buying'
import type { PreOrder } from './buying/preOrders'
import type { Offer } from './offer'
import type { Products } from './products'
import type { User } from './users'
import type { SellerMessageKind } from '@/domain/goods/sellerMessage'
import { Refusal } from '../envelope'
import { lineOf } from './buying/lines'
import { day, hour, minute } from './time'

/** In yen: cheaper goods can't be bargained for. */
export const bargainingThreshold = 3000
/**
 * Counted from when the message is left.
 */
const timeToReview = 10 * minute
const mostQuestions = 5

/** What a user has the service say to a seller. */
export interface SellerMessage {
  readonly id: number
  readonly user: User
  readonly offer: Offer
  readonly type: SellerMessageKind
  readonly created: number
  readonly content?: string
  readonly minPrice?: number
  readonly prePrice?: number
  /** Of those that are paid for in advance; they count once its order is paid. */
  readonly preOrder?: PreOrder
  state: 'reviewing' | 'sent' | 'cancelled' | 'refused' | 'bought'
  orderNo?: string
  hasNews?: boolean
  reviewContent?: string
}

type Wish = Pick<SellerMessage, 'user' | 'offer' | 'type' | 'content' | 'minPrice' | 'prePrice'>

/**
 * A missing or zero prePrice falls back to the offer's full price.
 */
export const askedPrice = ({ offer, prePrice }: Pick<Wish, 'offer' | 'prePrice'>) => prePrice || offer.price

/** The longer an offer has lain, the more may be asked off. */
export function lowestOffer(price: number, age: number): number {
  // Five percent at first, and five more for each limit passed. At 8 days the limits 5 and 7 are
  // passed, so 15 percent: 10000 may go down to 8500. Exactly 5 days doesn't count yet.
  const percent = 5 + 5 * [5, 7, 10].filter(days => age > days * day).length
  return price * (100 - percent) / 100
}

export function createSellerMessages({ clock, preOrders, orders }: Buying, products: Products, demoUser: User) {
  const messages: SellerMessage[] = []

  function add(facts: Wish & Partial<SellerMessage>): SellerMessage {
    // Ids stay unique because messages are never removed, only marked. The facts come last, so
    // demo entries can replace the time and the state.
    messages.unshift({ id: 8001 + messages.length, created: clock.now(), state: 'reviewing', ...facts })
    return messages[0]
  }

  const orderOf = ({ user, preOrder }: SellerMessage) => orders.of(user).find(({ orderNo }) => orderNo === preOrder?.orderNo)
  // An unpaid message is hidden here, and so from get and from the limit in leave as well.
  const of = (user: User) => messages.filter(message => message.user === user && (!message.preOrder || orderOf(message)?.invoice.paidAt))
  const about = (user: User, offer: Offer, type: SellerMessageKind) =>
    of(user).filter(message => message.offer === offer && message.type === type && message.state !== 'cancelled')

  // Another user's message, an unpaid one and one in the wrong state all end in the same refusal.
  function get(user: User, id: number, state?: SellerMessage['state']): SellerMessage {
    const message = of(user).find(one => one.id === id)
    if (!message || (state && message.state !== state))
      throw new Refusal(500, '留言状态已变更，请刷新后重试')
    return message
  }

  function leave(wish: Wish): SellerMessage {
    const { user, offer, type } = wish
    // Cancelled messages don't count, but refused and bought ones do. Type 0 is the free question,
    // allowed five times per offer; the other types only once each.
    if (about(user, offer, type).length >= (type === 0 ? mostQuestions : 1))
      throw new Refusal(500, '该商品的留言次数已达上限')
    const lines = [{ ...lineOf(offer), price: askedPrice(wish), byMessage: true }]
    const message = add({ ...wish, preOrder: type === 0 ? undefined : preOrders.create(user, { site: offer.site, lines }) })
    // The state is looked at again when the time is up, so a message cancelled meanwhile stays
    // cancelled.
    clock.after(timeToReview, () => message.state === 'reviewing' && (message.state = 'sent'))
    return message
  }

  function cancel(user: User, id: number) {
    const message = get(user, id, 'reviewing')
    const order = orderOf(message)
    // A question has no order, so there is nothing to give back.
    if (order)
      orders.move(order, 'refunded')
    message.state = 'cancelled'
  }

  function buyNow(user: User, id: number) {
    const message = get(user, id, 'sent')
    // What was paid for in advance keeps its order; for a question a new one is made at this
    // point.
    message.orderNo = (orderOf(message) ?? orders.make(user, 'buying', { lines: [lineOf(message.offer)] })).orderNo
    message.state = 'bought'
  }

  // At least five goods must remain after the filter, as the places up to 4 are used below.
  const dear = products.search({ site: 'mercari' })
    .filter(({ price, auction, byShop, refused, pictures }) => price > 2 * bargainingThreshold && !auction && !byShop && !refused && pictures.length > 0)
    .reverse()
  const past = (place: number, age: number) => ({ user: demoUser, offer: dear[place], created: clock.now() - age })
  // A price of 10000 gives a minPrice of 9000 and a prePrice of 9500.
  const bargain = ({ price }: Offer) => ({ type: 1, minPrice: Math.ceil(price * 0.9), prePrice: Math.ceil(price * 0.95) } as const)
  const bought = orders.of(demoUser).find(({ site, state }) => site === 'mercari' && state === 'bought')!
  // The offer of the existing order replaces dear[0], so that message and order speak of the same
  // goods. The entries run from oldest to newest, since add puts each one in front.
  add({ ...past(0, 9 * day), offer: bought.lines[0].source!.offer, type: 2, state: 'bought', orderNo: bought.orderNo })
  add({ ...past(1, 6 * day), ...bargain(dear[1]), state: 'refused', reviewContent: '卖家已在商品说明中注明不接受议价' })
  add({ ...past(2, 2 * day), type: 0, state: 'sent', content: '请问有明显的磨损或污渍吗？', hasNews: true })
  add({ ...past(3, day), ...bargain(dear[3]), state: 'sent' })
  // Keeps the state "reviewing", and no timer is started for it, as that happens only in leave.
  add({ ...past(4, hour), ...bargain(dear[4]) })

  return { of, about, get, orderOf, leave, cancel, buyNow }
}
