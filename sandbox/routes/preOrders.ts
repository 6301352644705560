/*
 * Turns a wish to buy into a pre-order, lets the user adjust it, and places the order. `prepare`
 * builds the lines and creates the pre-order, whose number the later calls use to load it, choose
 * photos, list coupons and compute prices. `/order/create` writes the last choices into the
 * pre-order, places it, and hands bids, repayments and `sgdg` orders on to their own lists. Bids
 * are checked twice, when prepared and when ordered, as the auction may move in between.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { PhotoChoiceRequest, PriceRequest } from '@/api/preOrders'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import type { OrderRequest } from '@/domain/orders/checkout'
import type { PreOrderLoadResult } from '@/domain/orders/preOrder'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { payConfig } from '../records/payConfig'
import { attrValueIdOf, preOrderRecord } from '../records/preOrder'
import { minimumNextBid, shippingAfterAuction } from '../world/buying/bids'
import { requestedLine } from '../world/buying/lines'

interface ByNumber { Params: { preOrderNo: string } }

/**
 * Sent along with the pre-order for the client to convert with; no price here is computed from it.
 */
const jpyToTwdRate = 0.21

/** From the wish to buy to the unpaid order. */
export const preOrders: Routes = (server, world) => {
  const preOrderOf = (request: FastifyRequest, preOrderNo: string) => world().preOrders.get(userOf(request, world()), preOrderNo)

  /** Most sites have a call of their own, which needn't name the site. */
  const prepare = (ownSite?: string) => (request: FastifyRequest<{ Body: PreOrderRequest }>) => {
    const { bids, carts, products, preOrders } = world()
    const user = userOf(request, world())
    const { preOrderType: type, orderDetails, originSite, auctionType, isActive } = request.body
    // A line with a cart id is taken from the user's cart, any other is built from the request.
    // For the latter the route's own site wins, then the line's, then that of the whole request.
    const lines = orderDetails.map(line => line.shoppingCartId
      ? carts.toBuy(user, line.shoppingCartId)
      : requestedLine(products, ownSite ?? line.originSite ?? originSite ?? '', line))
    // The first line decides whether this is an auction. With no lines there is no offer, and the
    // plain path below is taken.
    const offer = lines[0]?.source.offer
    // Half-price photos need both the user's entitlement and a `buyNow` purchase; buying from the
    // cart doesn't get them.
    const purchase = { site: offer?.site, lines, isActive, halfPricePhotos: type === 'buyNow' && user.hasHalfPricePhotos }
    // An auction offer with `auctionType` 1 is bought like any other product, without the checks
    // on bids.
    if (!offer?.auction || auctionType === 1)
      return ok({ preOrderNo: preOrders.create(user, purchase, { type }).preOrderNo })
    const { auctionsPrice, consumptionTaxPrice, delayedBidding } = orderDetails[0]
    // A repayment counts as one only if something is due on this offer. Otherwise the request has
    // to pass as a bid.
    const isRest = type === 'repayment' && bids.dueOn(user, offer)
    // Written as a negated `>=` so that a missing price is refused too: it becomes NaN, which
    // fails every comparison, and a plain `<` would let it through.
    if (!isRest && !(Number(auctionsPrice) >= minimumNextBid(offer.auction)))
      throw new Refusal(500, '出价金额有变动，已更新，请重试', null, 'AUCTIONS_PRICE_CHECK')
    // This changes the line that `purchase` already holds, so it must happen before the pre-order
    // is created. For a repayment only the shipping is charged, as the price was paid with the
    // bid.
    Object.assign(lines[0], { price: isRest ? shippingAfterAuction : Number(auctionsPrice), isDelayedBid: Number(delayedBidding) === 1 })
    // A repayment carries no consumption tax, and a missing or unreadable one counts as 0.
    const bid = { ...purchase, consumptionTax: isRest ? 0 : Number(consumptionTaxPrice) || 0 }
    return ok({ preOrderNo: preOrders.create(user, bid, { type, prefix: 'auction', kind: 'yahoo_auctions' }).preOrderNo })
  }

  server.post('/order/pre/order', prepare())
  server.post('/commonMallData/preOrder', prepare())
  server.post('/products/mercari/preOrder', prepare('mercari'))
  server.post('/yahoo/auctions/preOrder', prepare('YAHOO-AUCTIONS'))
  server.post('/grabData/rakumaPreOrder', prepare('RAKUMA'))
  server.post('/products/paypay/preOrder', prepare('PAYPAY'))
  server.post('/products/rakuten/preOrder', prepare('RAKUTEN'))
  server.post('/products/suruga/preOrder', prepare('SURUGA'))
  server.post('/animate/anmiateProOrder', prepare('ANIMATE'))
  server.post('/grabData/preZztOrder', prepare('ZOZOTOWN'))
  server.post('/custom-mall/order/preOrder', prepare())

  server.get<ByNumber>('/order/load/pre/:preOrderNo', (request) => {
    const preOrder = preOrderOf(request, request.params.preOrderNo)
    // Splitting needs at least two items: two lines, or one line with a count of 2.
    const supportPartialSplit = (preOrder.lines.length > 1 || preOrder.lines[0].count > 1) && preOrder.kind !== 'sgdg'
    return ok<PreOrderLoadResult>({ ...payConfig(world()), orderInfoVo: preOrderRecord(preOrder, world()), supportPartialSplit, jpyToTwdRate })
  })

  server.post<{ Body: PhotoChoiceRequest }>('/order/pre/order/photo_samples', (request) => {
    const { preOrderNo, productId, attrValueId, photoSamplesServiceType, isUnpack, mark } = request.body
    const preOrder = preOrderOf(request, preOrderNo)
    // Product and variant together identify the line, as one product may be there in several
    // variants.
    const line = preOrder.lines.find(line => line.source?.offer.number === Number(productId) && attrValueIdOf(line) === attrValueId)
    if (!line)
      throw new Refusal(500, '商品不存在')
    // Replaces the line's earlier choice as a whole; a request without a type is stored as -1. The
    // answer then shows the pre-order with the new choice.
    line.photo = { photoSamplesServiceType: Number(photoSamplesServiceType ?? -1), isUnpack, mark }
    return ok({ orderInfoVo: preOrderRecord(preOrder, world()), jpyToTwdRate })
  })

  server.get<ByNumber>('/coupons/order/V2/:preOrderNo', request => ok(world().preOrders.coupons(preOrderOf(request, request.params.preOrderNo))))

  server.post<{ Body: PriceRequest }>('/order/computed/price', request =>
    ok(world().preOrders.price(preOrderOf(request, request.body.preOrderNo), request.body)))

  server.post<{ Body: OrderRequest }>('/order/create', (request) => {
    const { preOrderNo, payType, couponId, useIntegral, mark, freightPrice, productPurchaseRemark = [] } = request.body
    const preOrder = preOrderOf(request, preOrderNo)
    const { kind, type, lines } = preOrder
    // Repayments are of the same kind as bids but don't bid again, so the price check skips them.
    const isBid = kind === 'yahoo_auctions' && type !== 'repayment'
    // The auction may have risen since the pre-order was made: a bid of 1,000 is refused once the
    // price stands at 1,200.
    if (isBid && lines[0].price < (lines[0].source?.offer.auction?.price ?? 0))
      throw new Refusal(500, '出价金额有变动', null, 'AUCTIONS_PRICE_CHECK')
    // Only for this kind may the client set the freight. It has to be in the pre-order before the
    // order is placed from it.
    if (kind === 'sgdg')
      preOrder.freight = freightPrice ?? preOrder.freight
    // Remarks are matched by product code, and a line without a match keeps the one it had.
    for (const line of lines)
      line.remark = productPurchaseRemark.find(({ externalProductId }) => externalProductId === line.source?.offer.code)?.productRemark ?? line.remark
    const { orders, bids, applications } = world()
    const order = orders.place(preOrder, { couponId, useIntegral, mark, kind })
    // Records the chosen way of paying; no payment is started here.
    order.invoice.payType = payType
    if (isBid)
      bids.add(order)
    else if (type === 'repayment')
      bids.addRest(order)
    else if (kind === 'sgdg')
      applications.add(order)
    return ok({ orderNo: order.orderNo })
  })

  server.get('/user/firstOrder', request => ok(world().orders.of(userOf(request, world())).length === 0))
}
