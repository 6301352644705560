import type { Routes } from '.'
import type { SentCode } from '@/api/login'
import { randomUUID } from 'node:crypto'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

/** Codes by SMS and e-mail, and what a user may change with one. */
export const codes: Routes = (server, world) => {
  function send(account: string) {
    world().codes.send(account)
    return ok<SentCode>({ expireTime: 60 })
  }

  function check(account: string, code: string) {
    if (!world().codes.isRight(account, code))
      throw new Refusal(500, '验证码错误')
    return ok(true)
  }

  server.get<{ Querystring: { phone: string } }>('/phone/sendSmsCode', ({ query }) => send(query.phone))
  server.get<{ Querystring: { email: string } }>('/email/getEmailCode', ({ query }) => send(query.email))
  server.get<{ Querystring: { phone: string, code: string } }>('/checkCodeSMS', ({ query }) => check(query.phone, query.code))
  server.get<{ Querystring: { email: string, code: string } }>('/email/checkEmailCode', ({ query }) => check(query.email, query.code))

  server.post<{ Body: { account: string, captcha: string, password: string } }>('/register/resetPwd', ({ body }) => {
    check(body.account, body.captcha)
    const user = world().users.byAccount(body.account)
    if (!user)
      throw new Refusal(500, '账号不存在')
    user.password = body.password
    user.info.isSetPassword = true
    user.token = randomUUID()
    return ok(user.token)
  })

  server.post<{ Body: { phone?: string, email?: string, captcha: string } }>('/update/binding/verify/emailAndPhone', (request) => {
    const { info } = userOf(request, world())
    const { phone, email, captcha } = request.body
    const account = phone ?? email ?? ''
    check(account, captcha)
    const holder = world().users.byAccount(account)
    if (holder && holder.info !== info)
      throw new Refusal(500, '该账号已被其他用户绑定')
    info.phone = phone ?? info.phone
    info.email = email ?? info.email
    return ok(true)
  })
}
