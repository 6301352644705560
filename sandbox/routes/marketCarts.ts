/*
 * Gives each site's cart endpoint the same handler, which differs only in where the site's name
 * comes from. requestedLine turns the body into a cart line, and carts.add puts that line into the
 * user's cart.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { CartRequest, ZozotownCartRequest } from '@/domain/cart/purchase'
import { userOf } from '../caller'
import { ok } from '../envelope'
import { requestedLine } from '../world/buying/lines'

/** Every site's own way into the cart. */
export const marketCarts: Routes = (server, world) => {
  // Called once per route to make its handler. A site given here wins over the originSite in the
  // body, which counts only for routes without one; if both are missing, the site is ''.
  const add = (ownSite?: string) => (request: FastifyRequest<{ Body: (CartRequest | ZozotownCartRequest) & { originSite?: string } }>) => {
    const { carts, products } = world()
    const { cartId, source } = carts.add(userOf(request, world()), requestedLine(products, ownSite ?? request.body.originSite ?? '', request.body))
    return ok({ cartId, stock: source.variant.stock, productAttrUnique: String(source.offer.number) })
  }

  server.post('/products/mercari/addToCart', add('mercari'))
  server.post('/grabData/addToCart', add('RAKUMA'))
  server.post('/products/paypay/addToCart', add('PAYPAY'))
  server.post('/products/rakuten/addToCart', add('RAKUTEN'))
  server.post('/products/suruga/addToCart', add('SURUGA'))
  server.post('/animate/animateAddCart', add('ANIMATE'))
  server.post('/grabData/zztAddCart', add('ZOZOTOWN'))
  server.post('/cart/save', add('SELFSTORE'))
  // The last two paths serve more than one site, so the body has to name it.
  server.post('/custom-mall/order/addToCart', add())
  server.post('/commonMallData/addToCart', add())
}
