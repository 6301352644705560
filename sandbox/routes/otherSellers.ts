/*
 * Answers which other offers stand beside a product, as records of sellers. Two routes name the
 * product differently, one by site and id, the other by a Suruga address, and both end in
 * `offersOf`. That finds the product, gathers and filters the candidates, and passes each with its
 * place in the list to `offerRecord`, which derives freight and delivery time from that place and
 * adds what the caller has in the cart.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Offer } from '../world/offer'
import type { SellerOffer, SellerOffers } from '@/api/sellers'
import { callerOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { lineOf, obstacleOf } from '../world/buying/lines'
import { toYuan } from '../world/money'

/** Who else sells a product: the site's nearest goods play their offers. */
export const otherSellers: Routes = (server, world) => {
  function offerRecord(request: FastifyRequest, offer: Offer, place: number): SellerOffer {
    const { price, source: { variant } } = lineOf(offer)
    const user = callerOf(request, world())
    // Without a caller `inCart` is undefined, and `cartNum` and `cartId` with it.
    const inCart = user && world().carts.of(user).find(({ source }) => source.variant === variant)
    const { id, name, good, normal, bad } = offer.seller
    // Ratings weigh 5, 3 and 1: 8 good, 1 normal and 1 bad give 44 / 10 = 4.4. With no ratings the
    // average is left undefined instead of dividing by zero.
    const ratingCount = good + normal + bad
    return {
      sellerId: id,
      sellerName: name,
      externalProductId: offer.code,
      barCode: variant.code,
      condition: offer.grade === 1 ? 'new' : 'used',
      price,
      convertPrice: toYuan(price),
      freight: place % 2 ? '410日元' : offer.site === 'SURUGA' ? 'end' : 0,
      freightAddition: place % 2 ? '满<b>3,500</b>日元包邮' : undefined,
      deliveryTime: `${2 + place}～${5 + place}天`,
      avgRating: ratingCount ? Math.round((good * 5 + normal * 3 + bad) / ratingCount * 10) / 10 : undefined,
      ratingCount,
      stock: variant.stock,
      cartNum: inCart?.count,
      cartId: inCart?.cartId,
    }
  }

  function offersOf(request: FastifyRequest, site: string, id: string): SellerOffers {
    const { products } = world()
    const product = products.find(site, id)
    if (!product)
      throw new Refusal(500, '商品不存在或已下架')
    // Similar products come first and the rest of the site fills up behind them; the Set drops
    // those found twice and keeps their earlier place. The product's number then caps the list:
    // number 7 shows up to three sellers, number 8 none.
    const others = [...new Set([...products.like(product), ...products.search({ site })])]
      .filter(offer => offer !== product && offer.price > 0 && !obstacleOf(lineOf(offer)))
      .slice(0, product.number % 4)
    const otherSellerProducts = others.map((offer, place) => offerRecord(request, offer, place))
    return { productImageUrl: product.pictures[0] ?? '', productName: product.title, otherSellerProducts }
  }

  server.get<{ Querystring: { originSite: string, productId: string } }>('/commonMallData/getOtherSellerProductList', request =>
    ok(offersOf(request, request.query.originSite, request.query.productId)))
  // What is left of the address without its ending `/other` serves as the product's id.
  server.get<{ Querystring: { url: string } }>('/products/suruga/getOtherSellerProductList', request =>
    ok(offersOf(request, 'SURUGA', request.query.url.replace(/\/other$/, ''))))
}
