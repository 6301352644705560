import type { User } from '../users'
import { createCheckIn } from './checkIn'
import { createLotteries } from './lotteries'
import { createRanking } from './ranking'

export const inviteCodeOf = ({ info }: User) => `INV${info.uid}`

/** The campaigns, all running. */
export function createCampaigns(now: number, users: User[]) {
  const known = new Set(users)
  /** Who has registered since the start, and whose code he brought along. */
  const newcomers: { user: User, inviter?: User }[] = []
  return {
    ranking: createRanking(now),
    checkIn: createCheckIn(),
    lotteries: createLotteries(),
    newcomers,
    friendsOf: (user: User) => newcomers.filter(({ inviter }) => inviter === user).map(friend => friend.user),
    /** After a call that may have made an account. */
    welcome(inviteCode: unknown) {
      for (const user of users.filter(user => !known.has(user))) {
        known.add(user)
        newcomers.push({ user, inviter: users.find(other => inviteCodeOf(other) === inviteCode) })
      }
    },
  }
}
