/*
 * Sends verification codes and checks them before changing a password or a bound phone or e-mail.
 * Both kinds of account go through the same helpers, with the number or address itself as the key
 * of the code. The changing helpers check first and write last, so a failed check leaves the user
 * untouched.
 */
import type { Routes } from '.'
import type { User } from '../world/users'
import type { SentCode } from '@/api/login'
import { randomUUID } from 'node:crypto'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

interface PasswordReset { account: string, captcha: string, password: string }
/**
 * One of phone and email is expected; if both come, the code is checked against the phone.
 */
interface Binding { phone?: string, email?: string, captcha: string }

/** Codes by SMS and e-mail, and what a user may change with one. */
export const codes: Routes = (server, world) => {
  function send(account: string) {
    world().codes.send(account)
    return ok<SentCode>({ expireTime: 60 }, '验证码已发送')
  }

  // The answer is true whenever the world's check returns, so a wrong code can be reported only by
  // an exception from there.
  function check(account: string, code: string) {
    world().codes.check(account, code)
    return ok(true)
  }

  server.get<{ Querystring: { phone: string } }>('/phone/sendSmsCode', ({ query }) => send(query.phone))
  server.get<{ Querystring: { email: string } }>('/email/getEmailCode', ({ query }) => send(query.email))
  server.get<{ Querystring: { phone: string, code: string } }>('/checkCodeSMS', ({ query }) => check(query.phone, query.code))
  server.get<{ Querystring: { email: string, code: string } }>('/email/checkEmailCode', ({ query }) => check(query.email, query.code))

  server.post<{ Body: { phone: string } }>('/sendCode', ({ body }) => send(body.phone))

  function resetPassword({ account, captcha, password }: PasswordReset) {
    // The code comes before the lookup, so whether an account exists is told only to someone who
    // holds its code.
    check(account, captcha)
    const user = world().users.byAccount(account)
    if (!user)
      throw new Refusal(500, '账号不存在')
    user.password = password
    user.info.isSetPassword = true
    return user
  }

  // Besides setting the password this issues a new token and answers with it, as the value of the
  // assignment. The next route sets the password only.
  server.post<{ Body: PasswordReset }>('/register/resetPwd', ({ body }) => ok(resetPassword(body).token = randomUUID()))
  server.post<{ Body: PasswordReset }>('/register/reset', ({ body }) => ok(Boolean(resetPassword(body)), '修改成功'))

  function bind({ info }: User, { phone, email, captcha }: Binding) {
    const account = phone ?? email ?? ''
    check(account, captcha)
    const holder = world().users.byAccount(account)
    // Binding an account that the user already holds is allowed; only a different holder is
    // refused. The info objects are compared by identity.
    if (holder && holder.info !== info)
      throw new Refusal(500, '该账号已被其他用户绑定')
    // The kind that wasn't sent keeps its value, so binding an e-mail doesn't clear the phone.
    info.phone = phone ?? info.phone
    info.email = email ?? info.email
    return ok(true, '绑定成功')
  }

  server.post<{ Body: Binding }>('/update/binding/verify/emailAndPhone', request => bind(userOf(request, world()), request.body))
  server.post<{ Body: Binding }>('/update/binding', request => bind(userOf(request, world()), request.body))
  // Checks the code against the phone the user has now, not one from the body, and changes
  // nothing.
  server.post<{ Body: Binding }>('/update/binding/verify', request => check(userOf(request, world()).info.phone, request.body.captcha))
}
