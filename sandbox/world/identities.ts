import type { User } from './users'
import { randomUUID } from 'node:crypto'
import { Refusal } from '../envelope'

/** Who users are at WeChat, Apple and Google, each as "provider:id", and the accounts that these belong to. */
export function createIdentities() {
  const owners = new Map<string, User>()
  const waiting = new Map<string, string>()
  return {
    ownerOf: (identity: string) => owners.get(identity),
    /** The key by which a new identity is bound later. */
    keyFor(identity: string) {
      const key = randomUUID()
      waiting.set(key, identity)
      return key
    },
    unbind(user: User, provider: string) {
      owners.forEach((owner, identity) => owner === user && identity.startsWith(`${provider}:`) && owners.delete(identity))
      user.info.isBindWechat &&= provider !== 'wechat'
    },
    /** Binds the identity of a key to the user that `find` gives. */
    bind(key: string, provider: string, find: () => User): User {
      const identity = waiting.get(key)
      if (!identity?.startsWith(`${provider}:`))
        throw new Refusal(500, '授权已过期，请重新登录')
      const user = find()
      owners.set(identity, user)
      waiting.delete(key)
      user.info.isBindWechat ||= provider === 'wechat'
      return user
    },
  }
}
