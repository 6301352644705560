import type { Clock } from '../clock'
import type { Products } from '../products'
import type { User } from '../users'
import type { Carts } from './carts'
import type { Ledger } from './ledger'
import type { Line } from './lines'
import type { OrderState } from './orderStates'
import type { Invoice, InvoiceKind, Payments } from './payments'
import type { PhotoService, PhotoServices } from './photoServices'
import type { Choices, PreOrder, PreOrders } from './preOrders'
import type { Price, Purchase } from './prices'
import type { CouponRecord } from '@/domain/coupons/coupon'
import type { PayType } from '@/domain/payment/payment'
import { Refusal } from '../../envelope'
import { day } from '../time'
import { lineOf, obstacleOf, refuseUnlessBuyable } from './lines'
import { orderStates, wayTo } from './orderStates'
import { priceOf } from './prices'

/** How long an order may stay unpaid, and after how long a sent one counts as received. */
export const timeToPay = day
export const timeToReceive = 14 * day

export interface Order extends Purchase {
  readonly id: number
  readonly orderNo: string
  readonly user: User
  readonly invoice: Invoice
  readonly price: Price
  readonly coupon?: CouponRecord
  /** Every state that it has been in, the present one last. */
  readonly history: { state: OrderState, time: number }[]
  /** Changed by `orders.move` only. */
  state: OrderState
  parcelStatus?: number
  /** The newest photo service that counts for it. */
  photo?: PhotoService
  /** Why its user wants the money back. */
  refund?: { reason: string, note: string }
  mark?: string
  deleted?: boolean
  /** Only a centre of its own shows it, as that of the auctions does a bid. */
  unlisted?: boolean
  onPaid?: () => unknown
}

interface Parts { clock: Clock, products: Products, ledger: Ledger, payments: Payments, carts: Carts, preOrders: PreOrders, photoServices: PhotoServices }

interface Wish extends Partial<Purchase>, Pick<Order, 'parcelStatus'> {
  /** 1 to 17, for an order with a photo service. */
  photoStatus?: number
  kind?: InvoiceKind
  payType?: PayType
  coupon?: CouponRecord
}

export function createOrders({ clock, products, ledger, payments, carts, preOrders, photoServices }: Parts) {
  const orders: Order[] = []
  /** Those whose goods were taken from the stock. */
  const reserved = new WeakSet<Order>()
  const listeners: ((order: Order) => void)[] = []

  function changeStock(lines: Line[], sign: 1 | -1) {
    for (const { source, count } of lines) {
      if (source)
        source.variant.stock += sign * count
    }
  }

  function markCoupon({ user, coupon }: Order, status: 0 | 1) {
    if (!coupon)
      return
    Object.assign(coupon, { status, isCanUse: !status })
    user.info.couponCount = user.coupons.filter(({ status }) => !status).length
  }

  function giveBack(order: Order) {
    const { user, orderNo, price } = order
    markCoupon(order, 0)
    ledger.book({ user, orderNo, account: 'points', amount: price.usedIntegral, category: 'refund', title: '积分退回' })
    if (reserved.delete(order))
      changeStock(order.lines, 1)
  }

  /** What happens as an order gets into a state; it may refuse. */
  const onEntering: Partial<Record<OrderState, (order: Order) => void>> = {
    cancelled(order) {
      if (!payments.close(order.invoice))
        throw new Refusal(500, '订单已支付，无法取消')
      giveBack(order)
    },
    shipped: order => clock.after(timeToReceive, () => order.state === 'shipped' && move(order, 'received')),
    received: ({ user, orderNo, price }) =>
      ledger.book({ user, orderNo, account: 'points', amount: Math.floor(price.payFee / 100), category: 'reward', title: '购物奖励' }),
    refunded(order) {
      payments.refund(order.invoice)
      giveBack(order)
    },
  }

  function enter(order: Order, state: OrderState) {
    onEntering[state]?.(order)
    order.state = state
    order.parcelStatus = orderStates[state].parcelStatus
    order.history.push({ state, time: clock.now() })
  }

  /** Takes the order through every state on the way to that one, paying it if need be. Refuses when there is no such way. */
  function move(order: Order, state: OrderState, payType?: PayType) {
    const way = wayTo(state)
    if (order.state === state || !way.includes(order.state))
      throw new Refusal(500, '订单状态已变更，请刷新后重试')
    for (const next of way.slice(way.indexOf(order.state) + 1)) {
      if (next === 'buying')
        payments.pay(order.invoice, payType)
      else
        enter(order, next)
    }
  }

  function beginBuying(order: Order) {
    enter(order, 'buying')
    listeners.forEach(listener => listener(order))
    order.onPaid?.()
  }

  function add(user: User, purchase: Purchase, price: Price, { kind = 'normal', coupon }: Pick<Wish, 'kind' | 'coupon'>): Order {
    const onlyBy = coupon?.payType === 'all' ? undefined : coupon?.payType
    const details = { originSite: purchase.site, externalProductIds: purchase.lines.flatMap(({ source }) => source?.offer.code ?? []) }
    const invoice = payments.open({ kind, user, amount: price.payFee, onlyBy, details, onPaid: ({ orderNo }) => beginBuying(get(user, orderNo)) })
    const { orderNo } = invoice
    const order: Order = { ...purchase, id: 3001 + orders.length, orderNo, user, invoice, price, coupon, state: 'unpaid', history: [] }
    orders.push(order)
    enter(order, 'unpaid')
    photoServices.include(order)
    markCoupon(order, 1)
    ledger.book({ user, orderNo, account: 'points', amount: -price.usedIntegral, category: 'payment', title: '积分抵扣' })
    clock.after(timeToPay, () => order.state === 'unpaid' && payments.close(invoice) && move(order, 'cancelled'))
    return order
  }

  /** The newest first. */
  const allOf = (user: User) => orders
    .filter(order => order.user === user && !order.deleted)
    .sort((one, other) => other.invoice.created - one.invoice.created || other.id - one.id)

  const of = (user: User) => allOf(user).filter(({ unlisted }) => !unlisted)

  /** By its number or its `id`. */
  function get(user: User, name: string | number): Order {
    const order = allOf(user).find(({ id, orderNo }) => orderNo === name || id === Number(name))
    if (!order)
      throw new Refusal(500, '订单不存在')
    return order
  }

  /** Another product for each order. */
  function someLine(site: string): Line {
    const lines = products.search({ site }).filter(({ price, auction }) => price > 0 && !auction).map(offer => lineOf(offer))
    const buyable = lines.filter(line => line.image && !obstacleOf(line))
    return buyable[orders.length % buyable.length]
  }

  return {
    of,
    allOf,
    get,
    move,
    /** From now on the listener hears of every order that gets paid. */
    onPaid: (listener: typeof listeners[number]) => void listeners.push(listener),

    /** Turns a pre-order into an unpaid order: goods, coupon and points are taken, and its lines leave the cart. */
    place(preOrder: PreOrder, choices: Choices & { kind?: InvoiceKind, mark?: string } = {}): Order {
      const { user, lines } = preOrder
      refuseUnlessBuyable(lines)
      preOrders.followMarket(preOrder)
      const order = add(user, preOrder, preOrders.price(preOrder, choices), { kind: choices.kind, coupon: preOrders.couponFor(preOrder, choices) })
      order.mark = choices.mark
      preOrder.orderNo = order.orderNo
      // Anybody may go on bidding.
      if (choices.kind !== 'yahoo_auctions') {
        reserved.add(order)
        changeStock(lines, -1)
      }
      carts.remove(user, lines.map(({ cartId }) => cartId))
      user.agentList = user.agentList?.filter(({ id }) => !lines.some(({ listId }) => listId === id))
      return order
    },

    /** An order in any state, for demo data and tests. It leaves the stock alone. */
    make(user: User, state: OrderState, { kind, payType, coupon, parcelStatus, photoStatus, ...wish }: Wish = {}): Order {
      const site = wish.site ?? wish.lines?.[0].source?.offer.site ?? 'mercari'
      const purchase = { ...wish, site, lines: wish.lines ?? [someLine(site)] }
      if (photoStatus)
        purchase.lines[0].photo.photoSamplesServiceType ??= 3
      const order = add(user, purchase, priceOf(purchase, { coupon }), { kind, coupon })
      if (state !== 'unpaid')
        move(order, state, payType)
      order.parcelStatus = parcelStatus ?? order.parcelStatus
      if (photoStatus && order.photo)
        photoServices.enter(order.photo, photoStatus)
      return order
    },
  }
}

export type Orders = ReturnType<typeof createOrders>
