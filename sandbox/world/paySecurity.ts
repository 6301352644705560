import type { PayTarget } from './buying/payments'
import type { Clock } from './clock'
import type { User } from './users'
import type { IdentityPurpose } from '@/domain/paySecurity/protocol'
import { Buffer } from 'node:buffer'
import { randomUUID, verify } from 'node:crypto'
import { newPinProblem } from '@/domain/paySecurity/password'
import { Refusal } from '../envelope'
import { chinaTime, minute } from './time'
import { demoAccount } from './users'

const allowedTries = 5
const lockTime = 30 * minute
const ticketLifetime = 10 * minute

interface Account {
  password: string
  wrongTries: number
  lockedUntil: number
  /** The public keys of the user's devices, by credential id. */
  credentials: Map<string, string>
}

/** Serves its user once, for one purpose. */
interface Ticket { user: User, purpose: IdentityPurpose | 'REGISTRATION' | 'CHALLENGE', expires: number, nonce: string, target?: PayTarget }

export function requireSignature(publicKey: string, text: string, signature: string) {
  const key = { key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki', dsaEncoding: 'ieee-p1363' } as const
  if (!verify('sha256', Buffer.from(text), key, Buffer.from(signature, 'base64')))
    throw new Refusal(500, '签名验证失败')
}

/** Pay passwords with their lock, the keys of devices, and the tokens that lead from one step to the next. */
export function createPaySecurity(clock: Clock) {
  const accounts = new Map<User, Account>()
  const tickets = new Map<string, Ticket>()

  /** Who is said to have a pay password, and hasn't chosen one, has that of the demo account. */
  function of(user: User): Account {
    if (!accounts.has(user))
      accounts.set(user, { password: demoAccount.payPassword, wrongTries: 0, lockedUntil: 0, credentials: new Map() })
    return accounts.get(user)!
  }

  function refuseWhileLocked(user: User) {
    const { lockedUntil } = of(user)
    if (clock.now() < lockedUntil)
      throw new Refusal(500, `密码错误次数过多，已临时锁定，预计 ${chinaTime(lockedUntil).slice(11, 16)} 后可重试`)
  }

  return {
    of,
    refuseWhileLocked,

    checkPassword(user: User, password: string) {
      const account = of(user)
      if (!user.info.isSetPayPassword)
        throw new Refusal(500, '您还未设置支付密码')
      refuseWhileLocked(user)
      account.wrongTries = password === account.password ? 0 : account.wrongTries + 1
      if (account.wrongTries === allowedTries)
        Object.assign(account, { wrongTries: 0, lockedUntil: clock.now() + lockTime })
      refuseWhileLocked(user)
      if (account.wrongTries > 0)
        throw new Refusal(500, `支付密码错误，还可尝试${allowedTries - account.wrongTries}次`)
    },

    /** Lifts the lock, and ends biometric payment on all devices. */
    setPassword(user: User, password: string, confirmation: string) {
      if (password !== confirmation || newPinProblem(password))
        throw new Refusal(500, '支付密码不符合要求')
      accounts.set(user, { password, wrongTries: 0, lockedUntil: 0, credentials: new Map() })
      user.info.isSetPayPassword = true
    },

    issue(user: User, purpose: Ticket['purpose'], target?: PayTarget) {
      const [id, nonce] = [randomUUID(), randomUUID()]
      tickets.set(id, { user, purpose, target, nonce, expires: clock.now() + ticketLifetime })
      return { id, nonce }
    },

    redeem(user: User, purpose: Ticket['purpose'], id: string): Ticket {
      const ticket = tickets.get(id)
      tickets.delete(id)
      if (ticket?.user !== user || ticket.purpose !== purpose || ticket.expires < clock.now())
        throw new Refusal(500, '验证已失效，请重新验证')
      return ticket
    },
  }
}
