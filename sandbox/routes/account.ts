import type { Routes } from '.'
import type { UserInfo } from '@/domain/user'
import { randomUUID } from 'node:crypto'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

interface Login {
  /** What proves the user; "QUORVEL" is a password. */
  globalLoginTypeEnum: string
  account: string
  password: string
}

export const account: Routes = (server, world) => {
  server.post<{ Body: Login }>('/global/login', ({ body }) => {
    const user = world().users.byAccount(body.account)
    if (body.globalLoginTypeEnum !== 'QUORVEL' || !user || user.password !== body.password)
      throw new Refusal(500, '账号或密码错误')
    user.token ||= randomUUID()
    return ok({ type: 'login', token: user.token, uid: user.info.uid, openId: '', key: '' })
  })

  server.get('/logout', (request) => {
    userOf(request, world()).token = ''
    return ok(null)
  })

  server.get('/user', request => ok(userOf(request, world()).info))

  server.post<{ Body: Partial<Pick<UserInfo, 'nickname' | 'avatar'>> }>('/user/edit', (request) => {
    const { info } = userOf(request, world())
    info.nickname = request.body.nickname ?? info.nickname
    info.avatar = request.body.avatar ?? info.avatar
    return ok(true)
  })
}
