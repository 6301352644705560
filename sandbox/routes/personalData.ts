/*
 * Stores consents, handles requests for a copy of the user's data, and closes accounts. A download
 * needs two steps in order: an address is saved first, then `apply` files a request with it, which
 * the list shows.
 */
import type { Routes } from '.'
import type { OrderState } from '../world/buying/orderStates'
import type { Consent } from '@/api/agreements'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { pageOf } from '../page'
import { chinaTime } from '../world/time'

/**
 * Orders in these states don't keep an account open; one in any other state does.
 */
const settled: OrderState[] = ['cancelled', 'received', 'completed', 'refunded']

/** What users agree to, and how they get their data or have it deleted. */
export const personalData: Routes = (server, world) => {
  server.post<{ Body: Consent }>('/regulatory/log/add', ({ body }) => {
    // Stored as sent, without a login and without a link to a user.
    world().consents.push(body)
    return ok(null)
  })

  server.get('/user/info/download/config', request => ok({ email: userOf(request, world()).downloadEmail ?? '' }))
  server.post<{ Body: { email: string } }>('/user/info/download/config', (request) => {
    if (!request.body.email.includes('@'))
      throw new Refusal(500, '邮箱格式错误')
    userOf(request, world()).downloadEmail = request.body.email
    return ok(null)
  })
  server.post('/user/info/download/apply', (request) => {
    const user = userOf(request, world())
    if (!user.downloadEmail)
      throw new Refusal(500, '请先设置接收邮箱')
    // The newest request goes first. Each keeps the address valid when it was made, so changing
    // the setting later doesn't alter earlier entries.
    user.downloads = [{ applicationTime: chinaTime(world().clock.now()), applicationState: 0, email: user.downloadEmail, contentType: 0 }, ...user.downloads ?? []]
    return ok(null)
  })
  server.get<{ Querystring: { page?: string, limit?: string } }>('/user/info/download/list', request =>
    ok(pageOf(userOf(request, world()).downloads ?? [], request.query)))

  server.post('/user/log/off', (request) => {
    const user = userOf(request, world())
    // A user without orders passes, as `some` is false for an empty list.
    if (world().orders.of(user).some(({ state }) => !settled.includes(state)))
      throw new Refusal(500, '您有未完成的订单，暂时无法注销账号')
    user.info.logOff = false
    user.token = ''
    return ok(null)
  })
}
