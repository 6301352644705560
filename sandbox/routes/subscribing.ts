/*
 * Lets a user watch products, sellers and keywords, cancel and list those watches, and choose how
 * notices arrive. Product and seller watches sit in one store and keyword watches in another, so
 * cancelling and listing go through both. The notice settings hang on the user; noticesOf reads
 * them and also supplies the flag in the answer to a new subscription.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import type { Watch } from '../world/subscriptions'
import type { User } from '../world/users'
import type { NoticeSettings } from '@/api/user'
import { boundEmail } from '@/domain/account/user'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { keywordRecord, watchRecord } from '../records/subscription'

/** Until users say otherwise, notices go to the e-mail address of their account. */
function noticesOf({ notices, info }: User): NoticeSettings {
  const email = boundEmail(info)
  const others = { openNotice: true, openWeChatPublic: false, openRoutine: false, openSms: false, mobile: '' }
  // Stored settings replace the defaults as a whole and are not merged with them. Without any,
  // e-mail is on exactly when the account has an address.
  const settings = notices ?? { id: info.uid, ...others, openEmail: email !== '', email }
  // Both fields stand after the spread and follow `openEmail` alone, so a status stored along with
  // the settings is overridden on each read.
  return { ...settings, status: settings.openEmail ? 1 : 0, errMsg: settings.openEmail ? '' : '未开启任何通知方式，您将收不到订阅消息' }
}

/**
 * `setSubscribe` tells whether e-mail notices are on for the owner of the watch, not whether the
 * watch exists.
 */
const answerOf = ({ id, user }: Watch) => ({ userBusinessId: id, setSubscribe: noticesOf(user).openEmail })

export const subscribing: Routes = (server, world) => {
  server.post<{ Body: NonNullable<Watch['product']> }>('/business/subscribe/productSubscribe', request =>
    ok(answerOf(world().subscriptions.add(userOf(request, world()), { product: request.body }))))

  server.post<{ Body: NonNullable<Watch['seller']> }>('/business/subscribe/sellerUpNewSubscribe', request =>
    ok(answerOf(world().subscriptions.add(userOf(request, world()), { seller: request.body }))))

  server.get<{ Params: { id: string } }>('/business/subscribe/isSubscribeSeller/:id', (request) => {
    const watch = world().subscriptions.find(userOf(request, world()), request.params.id)
    return ok(watch ? answerOf(watch) : null)
  })

  server.post<{ Body: number[] }>('/business/subscribe/cancel', (request) => {
    const user = userOf(request, world())
    world().subscriptions.cancel(user, request.body)
    // The same body may hold ids of keyword watches. Those stay in their store and are marked as
    // cancelled; an id that fits none of this user's keyword watches is passed over here.
    world().keywordWatches.of(user).filter(({ id }) => request.body.includes(id)).forEach(watch => watch.isCancelled = true)
    return ok(true)
  })

  /** Prices, sellers and keywords. */
  function listsOf(request: FastifyRequest) {
    const user = userOf(request, world())
    const records = world().subscriptions.of(user).map(watch => watchRecord(watch, world()))
    const keywords = world().keywordWatches.of(user).map(watch => keywordRecord(watch, world()))
    // The place in this array is the `type` that the list route asks for: 0 prices, 1 sellers, 2
    // keywords.
    return [records.filter(record => record.productSubscribeVo), records.filter(record => record.sellerSubscribeVo), keywords]
  }

  server.get<{ Querystring: { type: string, page?: string, limit?: string } }>('/business/subscribe/list', (request) => {
    const { list, total } = pageOf(listsOf(request)[Number(request.query.type)], request.query)
    return ok({ records: list, total })
  })

  server.get('/business/subscribe/statisticSum', (request) => {
    const [prices, sellers, keywords] = listsOf(request)
    // These keys have an order of their own: 0 counts sellers and 1 prices, while listsOf puts
    // prices first.
    return ok({ 0: sellers.length, 1: prices.length, 2: keywords.length })
  })

  function watchOf(request: FastifyRequest<{ Params: { id: string } }>) {
    // Looks among the user's own watches, so the id of someone else's is refused like an unknown
    // one. The path gives text, and `'12'` must become 12 to match.
    const watch = world().subscriptions.of(userOf(request, world())).find(({ id }) => id === Number(request.params.id))
    if (!watch)
      throw new Refusal(500, '订阅不存在')
    return watch
  }

  server.post<{ Params: { id: string, price: string } }>('/business/subscribe/updateProductSubscribe/:id/:price', (request) => {
    // For a watch without a product the price lands in a throwaway object, and the answer is still
    // true. The price is kept as the text from the path.
    Object.assign(watchOf(request).product ?? {}, { subscribePrice: request.params.price })
    return ok(true)
  })

  server.post<{ Params: { id: string } }>('/business/subscribe/readSellerSubscribe/:id', (request) => {
    watchOf(request).isRead = true
    return ok(true)
  })

  server.get('/user/subscribe', request => ok(noticesOf(userOf(request, world()))))
  server.post<{ Body: NoticeSettings }>('/user/subscribe', (request) => {
    userOf(request, world()).notices = request.body
    return ok(true)
  })
}
