/*
 * Lets buyers review the lines of a received order and shows those reviews on the product's page.
 * A review is stored on its order line, and reviewsOf gathers them afresh from the orders of all
 * users, so the list and the counts follow a new review at once. Reviewing the last open line
 * completes the order.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Review } from '../world/buying/lines'
import type { ReviewRequest } from '@/api/orders'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { chinaTime, day, dayOf } from '../world/time'

interface ByProduct { Params: { productId: string }, Querystring: { page?: string, limit?: string, type?: string } }

const usual: [nickname: string, stars: number, comment: string, merchantReplyContent?: string][] = [
  ['小*子', 5, '包装很仔细，和图片一模一样，会回购。', '感谢支持，期待您再次光临！'],
  ['阿*', 5, '从下单到收货不到两周，比想象中快。'],
  ['M*o', 3, '东西不错，外盒有一点压痕。'],
]

/** 1 good, 2 middling, 3 bad. */
const kindOf = ({ stars }: Review) => stars >= 4 ? 1 : stars === 3 ? 2 : 3

export const reviews: Routes = (server, world) => {
  // Finds one line of the caller's own order. Lines are numbered from 1 in the requests, so attrId
  // 1 means lines[0], and a number outside the range is refused.
  function lineOf(request: FastifyRequest, orderName: string | number, attrId: number) {
    const order = world().orders.get(userOf(request, world()), orderName)
    const line = order.lines[attrId - 1]
    if (!line)
      throw new Refusal(500, '订单商品不存在')
    return { order, line }
  }

  /** What buyers of this world wrote, before those that every product has. */
  function reviewsOf(productId: string): Review[] {
    const { users, orders, clock } = world()
    const lines = users.list.flatMap(user => orders.of(user)).flatMap(({ lines }) => lines)
    // Lines without a review or a source offer drop out, because flatMap flattens their empty
    // arrays away.
    const written = lines.flatMap(({ source, review }) => review && source?.offer.number === Number(productId) ? [review] : [])
    return [...written, ...usual.map(([nickname, stars, comment, merchantReplyContent], index) => {
      // The fixed reviews are dated from the world's clock, 6, 12 and 18 days back, so they keep
      // their age as time moves on.
      const createTime = `${dayOf(clock.now() - (index + 1) * 6 * day)} 20:15:00`
      return { nickname, stars, comment, merchantReplyContent, createTime, avatar: `/pictures/people/${index + 3}.svg` }
    })]
  }

  server.post<{ Body: { orderId: number, uni: number } }>('/order/product', (request) => {
    const { source, title, sku, price, count, image } = lineOf(request, request.body.orderId, request.body.uni).line
    // A line with no source offer is told with productId 0.
    return ok({ productId: source?.offer.number ?? 0, storeName: title, sku, truePrice: price, cartNum: count, image })
  })

  server.post<{ Body: ReviewRequest }>('/order/comment', (request) => {
    const { orderNo, unique, comment, productScore, pics } = request.body
    const { order, line } = lineOf(request, orderNo, unique)
    // Each line takes one review, and only while the order is 'received'. Once the order is
    // completed, this check refuses further ones.
    if (order.state !== 'received' || line.review)
      throw new Refusal(500, '该商品当前无法评价')
    const { nickname, avatar } = order.user.info
    // A score of 0 or none counts as 5 stars. pics arrives as JSON text and is parsed into an
    // array.
    line.review = { nickname, avatar, comment, stars: productScore || 5, pics: pics ? JSON.parse(pics) : [], createTime: chinaTime(world().clock.now()) }
    // Must follow the assignment above, or the line just reviewed would still count as open.
    if (order.lines.every(({ review }) => review))
      world().orders.move(order, 'completed')
    return ok(true)
  })

  // A type that is absent, 0 or not a number lets all reviews through; 1 to 3 keep one kind.
  // Filtering comes before paging, so the pages cover the chosen kind alone.
  server.get<ByProduct>('/reply/list/:productId', ({ params, query }) =>
    ok(pageOf(reviewsOf(params.productId).filter(review => !Number(query.type) || kindOf(review) === Number(query.type)), query)))

  server.get<ByProduct>('/reply/config/:productId', ({ params }) => {
    const all = reviewsOf(params.productId)
    const [goodCount, inCount, poorCount] = [1, 2, 3].map(kind => all.filter(review => kindOf(review) === kind).length)
    const replyStar = all.reduce((total, { stars }) => total + stars, 0)
    // The fixed reviews keep all.length above zero, so the division is sound. With those three
    // alone, 2 of 3 are good: replyStar is 13 and replyChance 0.67.
    return ok({ sumCount: all.length, goodCount, inCount, poorCount, replyStar, replyChance: Number((goodCount / all.length).toFixed(2)) })
  })
}
