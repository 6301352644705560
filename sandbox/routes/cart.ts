/*
 * Keeps a user's cart and turns chosen lines of it into a pre-order. The world stores the lines,
 * while the pages get records made from them by cartLineOf, and the site filter, the expiry test
 * and the order checks work on those records. Ordering goes from the records, which are checked,
 * back to the stored lines, which are bought. Costs can also be estimated from goods and prices
 * that the page sends, without reading the cart.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { ChangedCartLine, ChosenPhotoService } from '@/api/cart'
import type { CartLine, CartShop } from '@/domain/cart/cart'
import type { PreOrderRequest } from '@/domain/cart/purchase'
import { isOfOneSite, isOrderBlockedGoods, priceChangeOf } from '@/domain/cart/lineRules'
import { isSameSite } from '@/domain/sites/siteList'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { cartLineOf, isExpired, shopsOf } from '../records/cart'
import { lineOf, requestedLine } from '../world/buying/lines'
import { priceOf } from '../world/buying/prices'
import { yuanPerYen } from '../world/money'

interface OfSite { Querystring: { originSite?: string } }
interface Estimated { originSite: string, productList: { itemId?: string, itemPrice: number, itemNum: number }[] }

export const cart: Routes = (server, world) => {
  // Looks the line up in the cart of the requesting user. The photo service route writes straight
  // to the object this returns.
  const itemOf = (request: FastifyRequest, id: number | string) => world().carts.get(userOf(request, world()), id)
  // Without a site the whole cart is returned; the filter needs the originSite of the finished
  // record, so it runs after the conversion.
  const linesOf = (request: FastifyRequest, site?: string) =>
    world().carts.of(userOf(request, world())).map(cartLineOf).filter(({ originSite }) => !site || isSameSite(originSite, site))

  server.get<OfSite>('/cart/count/v2', request => ok({ count: linesOf(request, request.query.originSite).length }))

  server.get<OfSite>('/cart/list/v2', (request) => {
    const lines = linesOf(request, request.query.originSite)
    // Taken from the whole cart and not from the filtered lines, so that choosing one site doesn't
    // make the others vanish from the choice.
    const sites = [...new Set(linesOf(request).map(({ originSite }) => originSite))]
    // The page reads these by position: shops with valid lines, shops with expired lines, the
    // exchange rate, the sites, and a flag. A shop that has both kinds of lines can be in both
    // lists.
    return ok<[CartShop[], CartShop[], number, string[], boolean]>(
      [shopsOf(lines.filter(line => !isExpired(line))), shopsOf(lines.filter(isExpired)), yuanPerYen, sites, false],
    )
  })

  server.post<{ Body: { id: string, number: string } }>('/cart/num', (request) => {
    world().carts.setCount(itemOf(request, request.body.id), Number(request.body.number))
    return ok(true)
  })

  server.post<{ Body: { ids: string } }>('/cart/delete', (request) => {
    // The ids come as one string, such as '3,7', and are passed on as strings.
    world().carts.remove(userOf(request, world()), request.body.ids.split(','))
    return ok(true)
  })

  server.post<{ Body: ChosenPhotoService }>('/cart/photo_service', (request) => {
    const { id, photoSamplesServiceType, isUnpack, mark } = request.body
    // Replaces the whole photo choice, so a field that the request leaves out isn't kept from
    // before.
    itemOf(request, id).photo = { photoSamplesServiceType: Number(photoSamplesServiceType), isUnpack, mark }
    return ok(true)
  })

  server.post<{ Body: ChangedCartLine }>('/cart/resetcart/v2', (request) => {
    const { id, originSite, externalProductId, externalProductUrl, productId, unique, barCode, num } = request.body
    // The new line is built before the old one is replaced; if building it throws, the cart stays
    // as it was.
    const line = requestedLine(world().products, originSite, { externalProductId, externalProductUrl, productId, productAttrUnique: unique, barCode, productNum: num })
    world().carts.replace(userOf(request, world()), id, line)
    return ok(true)
  })

  // This world is always up to date.
  server.post<{ Body: { cartId: number } }>('/cart/refresh/item', request => ok(cartLineOf(itemOf(request, request.body.cartId))))
  server.post('/cart/refresh/task', request => ok(Boolean(userOf(request, world()))))

  server.post<{ Body: Estimated }>('/cart/calCartDetail', ({ body: { originSite: site, productList } }) => {
    // Goods that aren't found give an empty array and drop out of the estimate instead of failing
    // it. The price sent by the page comes after the spread and so overrides that of the offer.
    const lines = productList.flatMap(({ itemId = '', itemPrice: price, itemNum: count }) => {
      const offer = world().products.findByCode(site, itemId)
      return offer ? [{ ...lineOf(offer, { count }), price }] : []
    })
    const { freightFee, commissionFee, detailList } = priceOf({ site, lines })
    return ok({ postage: freightFee, commissionFee, detailList })
  })

  server.post<{ Body: PreOrderRequest }>('/cart/pre/order/check', (request) => {
    const { carts, preOrders } = world()
    const user = userOf(request, world())
    const { orderDetails, confirm, isActive } = request.body
    const records = orderDetails.map(({ shoppingCartId = '' }) => cartLineOf(carts.get(user, shoppingCartId)))
    // An empty order is refused here as well, which is why the first line can be read below
    // without a check.
    if (records.length === 0 || !isOfOneSite(records))
      throw new Refusal(500, '不同站点之间不能一起下单')
    // Blocked goods stop the order every time, while a changed price stops it only until the user
    // confirms: the same request sent again with confirm set passes the price test.
    const changes = records.filter(line => isOrderBlockedGoods(line) || (!confirm && priceChangeOf(line)))
    // Here the request succeeds but creates nothing; the page tells the cases apart by whether it
    // gets changes or a preOrderNo.
    if (changes.length > 0)
      return ok<{ preOrderNo?: string, changes?: CartLine[] }>({ changes })
    // The photo choice comes from the request and takes the place of the one stored with the line.
    const lines = orderDetails.map(({ shoppingCartId = '', photoSamplesServiceType, isUnpack, mark }) =>
      ({ ...carts.toBuy(user, shoppingCartId), photo: { photoSamplesServiceType, isUnpack, mark } }))
    // The site of the first line can stand for all, since the records were checked to be of one
    // site.
    const { preOrderNo } = preOrders.create(user, { site: lines[0].source.offer.site, lines, isActive }, { type: 'shoppingCart' })
    return ok({ preOrderNo })
  })
}
