/*
 * Lets a user order, change, pause and delete keyword watches, and see what they have pushed. The
 * state lives in world().keywordWatches, and watches are looked up together with the user. An
 * order produces an invoice, which startPayment then takes over. Keywords are a list inside the
 * world but go out as JSON text.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { KeywordOrder, updateKeywordSubscribe } from '@/api/keywordSubscriptions'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { startPayment } from '../paying'
import { categoryNames } from '../records/subscription'
import { toYuan } from '../world/money'
import { chinaTime } from '../world/time'

interface ById { Params: { id: string }, Querystring: { handleType?: string, isClearHistory?: string } }

export const keywordSubscriptions: Routes = (server, world) => {
  // Shared by the endpoints that have the watch's id in their path. The update endpoint has its id
  // in the body and so makes the same lookup itself.
  const watchOf = (request: FastifyRequest<ById>) => world().keywordWatches.get(userOf(request, world()), request.params.id)

  server.get('/business/subscribe/returnFirstMsg', (request) => {
    const user = userOf(request, world())
    return ok({ isFirst: world().keywordWatches.customers.has(user), integral: user.info.integral, nowMoney: user.info.nowMoney })
  })

  server.post<{ Body: KeywordOrder }>('/business/subscribe/keywordUpNewSubscribe', (request) => {
    const invoice = world().keywordWatches.order(userOf(request, world()), request.body)
    // An invoice of 0 is settled with payType 'yue', whatever way of paying the body names. Any
    // other amount uses the body's choice.
    return ok(startPayment(request, world(), invoice, invoice.amount === 0 ? { payType: 'yue' } : request.body))
  })

  server.get<ById>('/business/subscribe/getUserBusiness/:id', (request) => {
    const watch = watchOf(request)
    const { keywords, firstCateId, secondCateId, subscribeStartPrice, subscribeEndPrice, subscribeClass } = watch.wanted
    // The fields are picked one by one because the keywords leave under another name and as text:
    // a list of two words becomes one JSON string.
    const wanted = { recipient: JSON.stringify(keywords), firstCateId, secondCateId, subscribeStartPrice, subscribeEndPrice, subscribeClass }
    return ok({ ...wanted, ...categoryNames(watch, world()), updateNum: watch.updateNum })
  })

  server.post<{ Body: Parameters<typeof updateKeywordSubscribe>[0] }>('/business/subscribe/updateKeywordSubscribe', (request) => {
    const watch = world().keywordWatches.get(userOf(request, world()), request.body.id)
    // One change is allowed. With updateNum at 0 the call passes and raises it to 1, and the next
    // call is refused.
    if (watch.updateNum > 0)
      throw new Refusal(500, '已超过修改次数')
    watch.updateNum++
    // Only the keywords are replaced; the spread keeps the categories and price limits that were
    // ordered.
    watch.wanted = { ...watch.wanted, keywords: request.body.keywords }
    return ok(true)
  })

  server.post<ById>('/business/subscribe/handleSubscribePush/:id', (request) => {
    // Only '0' suspends the watch. Any other value, or none at all, sets it running again.
    watchOf(request).suspend = request.query.handleType === '0'
    return ok(true)
  })

  server.delete<ById>('/business/subscribe/delete/:id', (request) => {
    // The history is cleared only on the exact text 'true'; a missing parameter counts as false.
    world().keywordWatches.remove(watchOf(request), request.query.isClearHistory === 'true')
    return ok(true)
  })

  server.get('/business/subscribe/keywordList', request =>
    ok(world().keywordWatches.of(userOf(request, world())).map(({ id, wanted }) => ({ id, recipient: JSON.stringify(wanted.keywords) }))))

  server.get<{ Querystring: { id?: string, page?: string, limit?: string } }>('/business/subscribe/historyPushList', (request) => {
    const pushes = world().keywordWatches.pushesOf(userOf(request, world()))
    // Without an id the pushes of all the user's watches are listed. The filter runs before the
    // paging, so that pages are cut from the wanted pushes only.
    const { list, total } = pageOf(pushes.filter(({ watch }) => !request.query.id || watch.id === Number(request.query.id)), request.query)
    // The keywords come from the watch and the product's details from the offer; the push itself
    // adds just its id and time. An offer without pictures gets ''.
    const records = list.map(({ id, watch, offer, time }) => ({
      id,
      keyword: JSON.stringify(watch.wanted.keywords),
      externalProductId: offer.id,
      productImg: offer.pictures[0] ?? '',
      productName: offer.title,
      price: offer.price,
      convertPrice: toYuan(offer.price),
      pushTime: chinaTime(time),
    }))
    return ok({ records, total })
  })

  server.post<{ Body: number[] }>('/business/subscribe/deleteHistoryPush', (request) => {
    const user = userOf(request, world())
    // Both conditions are needed: the ids come from the request, so the check on watch.user keeps
    // pushes of other users in place.
    world().keywordWatches.removePushes(({ id, watch }) => watch.user === user && request.body.includes(id))
    return ok(true)
  })
}
