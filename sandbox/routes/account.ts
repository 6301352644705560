/*
 * Serves the login by outside link, the user's profile and password, and a few fixed answers that
 * need no state. A session is just the `token` on the user record: the link and the password
 * change set it, and logout empties it. Changes are made straight on the records of `world()`.
 */
import type { Routes } from '.'
import type { UserInfo } from '@/domain/account/user'
import { randomUUID } from 'node:crypto'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'

export const account: Routes = (server, world) => {
  /** Either token may prove the buyer; only that of the link logs in. */
  server.get<{ Querystring: Record<string, string> }>('/order/getOrderNoAndAutoLogin', ({ query }) => {
    // When the query has no product id, this also matches a user without an outside order, as both
    // sides are undefined; the next check turns that case away.
    const buyer = world().users.list.find(({ outsideOrder }) => outsideOrder?.externalProductId === query.externalProductId)
    if (!buyer?.outsideOrder)
      throw new Refusal(500, '订单不存在')
    const { qvnToken, orderNo } = buyer.outsideOrder
    if (query.qvnToken !== qvnToken)
      return ok({ token: '', orderNo: world().users.byToken(query.shopToken) === buyer ? orderNo : '' })
    // Logout leaves an empty string, which `||=` replaces with a new token; a session still open
    // keeps its own.
    buyer.token ||= randomUUID()
    return ok({ ...buyer.info, token: buyer.token, orderNo })
  })

  /** Nobody sends notices from here. */
  server.post('/user/sn/collect', (request) => {
    userOf(request, world())
    return ok(null)
  })

  server.get('/logout', (request) => {
    userOf(request, world()).token = ''
    return ok(null)
  })

  server.get('/user', request => ok(userOf(request, world()).info))

  server.post<{ Body: Partial<Pick<UserInfo, 'nickname' | 'avatar'>> }>('/user/edit', (request) => {
    const { info } = userOf(request, world())
    // `??` keeps the old value only when the field is absent or null, so an empty string does
    // overwrite it.
    info.nickname = request.body.nickname ?? info.nickname
    info.avatar = request.body.avatar ?? info.avatar
    return ok(true)
  })

  server.post<{ Body: { oldPassword: string, password: string } }>('/user/oldPasswordUpdate', (request) => {
    const user = userOf(request, world())
    if (user.password !== request.body.oldPassword)
      throw new Refusal(500, '原密码错误')
    user.password = request.body.password
    // The former token stops matching here, so the client has to go on with the one returned.
    user.token = randomUUID()
    return ok(user.token)
  })

  server.get('/check/userArea', () => ok(true))
  server.post('/ad/active', () => ok(null))
  server.post('/adClick/save', () => ok(null))
  server.get('/sign/monopoly/switch', () => ok('true'))
  server.post('/echat/metaData', () => ok({ chatUrlLink: 'https://chat.example/visitor' }))

  server.get('/exchangeRate/getRate', request => ok(callerOf(request, world())?.info.exchangeRateFrontResp ?? null))
}
