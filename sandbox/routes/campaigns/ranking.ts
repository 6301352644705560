/*
 * Runs a ranking contest in which a user's score comes from invited friends, measured against a
 * fixed list of rivals. Registration, the pending bonuses and the activity itself live in the
 * contest, while a won prize lives on the user and moves on as it is claimed. Rivals and friends
 * go through the same numbering, which trusts the order it is given.
 */
import type { Routes } from '..'
import type { User } from '../../world/users'
import type { MailInfo } from '@/domain/activities/ranking'
import { callerOf, userOf } from '../../caller'
import { ok, Refusal } from '../../envelope'
import { inviteCodeOf } from '../../world/campaigns'
import { rivals } from '../../world/campaigns/ranking'

const entryOf = ({ info }: User, activityValue: number) => ({ uid: info.uid, userName: info.nickname, userAvatar: info.avatar, activityValue })
/**
 * Ranks by position alone, index 0 becoming 1, so the entries must come in already sorted; equal
 * values still get different ranks.
 */
const numbered = <Entry>(entries: Entry[]) => entries.map((entry, index) => ({ ...entry, rankingNum: index + 1 }))

export const ranking: Routes = (server, world) => {
  const contest = () => world().campaigns.ranking

  server.get('/ranking/activity/config/id/:code', () => ok(contest().activity.id))
  server.get('/ranking/activity/config/detail/:id', () => ok(contest().activity))
  // Skips the first three rivals and gives the rest, without ranks.
  server.get('/ranking/activity/additional/list/:id', () => ok(rivals.slice(3)))
  server.get('/ranking/activity/ranking/list/:id', (request) => {
    const user = callerOf(request, world())
    // Each friend is worth 300, the same amount that the assist list shows per friend, so both
    // must change together. A visitor who isn't logged in has 0.
    const value = user ? 300 * world().campaigns.friendsOf(user).length : 0
    // Spreading an undefined user adds no fields, so a visitor gets only the list and the gap. The
    // gap is measured to the last rival: if that one has 900, a user with two friends lacks 900 -
    // 600 = 300. The list of rivals must not be empty.
    return ok({ rankingUserList: numbered(rivals), ...user && entryOf(user, value), isOnTheList: false, onTheListDiffValue: rivals.at(-1)!.activityValue - value })
  })

  server.get('/ranking/activity/user/registration/state/:id', request => ok(contest().joined.has(userOf(request, world()).info.uid)))
  // Adding gives back the collection itself, so the answer is true for a repeated registration
  // too.
  server.post('/ranking/activity/user/registration', request => ok(Boolean(contest().joined.add(userOf(request, world()).info.uid))))

  server.get('/ranking/activity/invite/code/:id', request => ok({ inviteCode: inviteCodeOf(userOf(request, world())) }))
  server.post('/ranking/activity/daily/first/sharing/:id', () => ok(true))
  server.get('/ranking/activity/assist/list/:id', request => ok(numbered(world().campaigns.friendsOf(userOf(request, world())).map(friend => entryOf(friend, 300)))))
  server.get('/ranking/activity/new/user/tag', request => ok(world().campaigns.newcomers.some(({ user }) => user === userOf(request, world()))))

  server.get('/ranking/activity/reward/popup/:id', () => ok(contest().bonuses))
  server.put<{ Params: { id: string } }>('/ranking/activity/reward/popup/cancel/:id', ({ params }) => {
    // An id that matches no bonus leaves the list as it was, and the answer is still true.
    contest().bonuses = contest().bonuses.filter(({ recordId }) => recordId !== params.id)
    return ok(true)
  })

  server.get('/ranking/activity/user/prize/info/:id', request => ok(userOf(request, world()).rankPrize ?? { hitPrize: false, pushCompleted: false }))
  server.put('/ranking/activity/push/prize/completed/:id', (request) => {
    // Without a prize the flag lands on a temporary object and nothing is kept; the request
    // succeeds all the same.
    Object.assign(userOf(request, world()).rankPrize ?? {}, { pushCompleted: true })
    return ok(true)
  })
  server.post<{ Body: MailInfo }>('/ranking/activity/prize/mail/info', (request) => {
    const { rankPrize } = userOf(request, world())
    // Only status 3 lets a prize be claimed; having no prize at all ends here too. Claiming sets
    // status 4, so a second attempt is refused.
    if (rankPrize?.prizeStatus !== 3)
      throw new Refusal(500, '没有待领取的奖品')
    // The status comes last so that a field of the same name in the body can't override it.
    Object.assign(rankPrize, request.body, { prizeStatus: 4 })
    return ok(true, '领取成功')
  })
}
