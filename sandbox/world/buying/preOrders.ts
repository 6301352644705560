import type { Clock } from '../clock'
import type { User } from '../users'
import type { Line } from './lines'
import type { InvoiceKind } from './payments'
import type { Purchase } from './prices'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import { Refusal } from '../../envelope'
import { hour } from '../time'
import { currentPrice, isOffered, refuseUnlessBuyable } from './lines'
import { couponFits, discountOf, goodsTotal, priceOf } from './prices'

/** A purchase that waits for the user to confirm it. It lasts an hour, and is used once. */
export interface PreOrder extends Purchase {
  readonly preOrderNo: string
  readonly user: User
  readonly type: PreOrderRequest['preOrderType']
  /** Of the order that it becomes: a bid, the purchasing agent's, one that follows a message. */
  readonly kind: InvoiceKind
  readonly created: number
  /** Of what it became. */
  orderNo?: string
}

/** What the user chooses at the checkout that changes the price. */
export interface Choices {
  couponId?: number | null
  useIntegral?: boolean
}

export function createPreOrders(clock: Clock) {
  const preOrders: PreOrder[] = []
  /** What the marketplace asked for a line when its pre-order was made. */
  const askedFor = new WeakMap<Line, number>()

  function couponFor(preOrder: PreOrder, { couponId }: Choices) {
    const coupon = preOrder.user.coupons.find(({ id }) => id === couponId)
    if (couponId && !(coupon && couponFits(coupon, preOrder, clock.now())))
      throw new Refusal(500, '优惠券不可用')
    return coupon
  }

  /** The numbers of bids have the prefix "auction". */
  function create(user: User, purchase: Purchase, { type = 'buyNow' as PreOrder['type'], prefix = 'pre', kind = 'normal' as InvoiceKind } = {}): PreOrder {
    refuseUnlessBuyable(purchase.lines)
    const preOrder = { ...purchase, preOrderNo: `${prefix}${500_001 + preOrders.length}`, user, type, kind, created: clock.now() }
    preOrders.push(preOrder)
    preOrder.lines.filter(isOffered).forEach(line => askedFor.set(line, currentPrice(line)))
    return preOrder
  }

  /** A marketplace may have changed its price before the order reaches it; a bid stays as it was made. */
  function followMarket({ kind, lines }: PreOrder) {
    for (const line of kind === 'yahoo_auctions' ? [] : lines.filter(isOffered)) {
      const price = currentPrice(line)
      line.price += price - (askedFor.get(line) ?? price)
      askedFor.set(line, price)
    }
  }

  function get(user: User, preOrderNo: string): PreOrder {
    const preOrder = preOrders.find(one => one.preOrderNo === preOrderNo && one.user === user)
    if (!preOrder || preOrder.orderNo || clock.now() > preOrder.created + hour)
      throw new Refusal(500, '预下单订单不存在')
    return preOrder
  }

  function price(preOrder: PreOrder, choices: Choices = {}) {
    const { integral } = preOrder.user.info
    const useIntegral = Boolean(choices.useIntegral)
    const amounts = priceOf(preOrder, { coupon: couponFor(preOrder, choices), points: useIntegral ? integral : 0 })
    return { ...amounts, useIntegral, surplusIntegral: integral - amounts.usedIntegral }
  }

  /** The user's coupons that fit, the best first, and the unused ones that don't. */
  function coupons(preOrder: PreOrder) {
    const unused = preOrder.user.coupons.filter(({ status }) => !status)
    const fitting = unused.filter(coupon => couponFits(coupon, preOrder, clock.now()))
    return {
      useList: fitting
        .map(coupon => ({ ...coupon, discountAmount: discountOf(coupon, goodsTotal(preOrder)) }))
        .sort((one, other) => other.discountAmount - one.discountAmount),
      useLessList: unused.filter(coupon => !fitting.includes(coupon)),
    }
  }

  return { create, get, price, coupons, couponFor, followMarket }
}

export type PreOrders = ReturnType<typeof createPreOrders>
