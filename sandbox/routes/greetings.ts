import type { Routes } from '.'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

/** What the pop-ups of the home page ask before they show. */
export const greetings: Routes = (server, world) => {
  server.get('/index/app/version', () => ok(JSON.stringify(world().greetings.version)))
  server.get('/celebration/newcomer', () => ok({ progressStatus: world().greetings.isAnniversary ? 1 : 2 }))

  server.get('/mandatory/agreement/necessity', (request) => {
    const { changedAgreements } = world().greetings
    const hasAnswered = userOf(request, world()).agreesToChanges !== undefined
    return ok({ noticeType: 0, ...changedAgreements, mandatoryAgreementRemind: Boolean(changedAgreements) && !hasAnswered })
  })
  server.post<{ Body: { isAgree: boolean } }>('/mandatory/agreement/save', (request) => {
    userOf(request, world()).agreesToChanges = request.body.isAgree
    return ok(true)
  })

  server.get('/ranking/activity/config/id/:code', () => ok(world().greetings.ranking?.id ?? null))
  server.get('/ranking/activity/config/detail/:id', () => {
    const { ranking } = world().greetings
    if (!ranking)
      throw new Refusal(500, '活动不存在')
    return ok(ranking)
  })
  server.get('/ranking/activity/user/prize/info/:id', request => ok(userOf(request, world()).rankPrize ?? { hitPrize: false, pushCompleted: false }))
  server.put('/ranking/activity/push/prize/completed/:id', (request) => {
    const { rankPrize } = userOf(request, world())
    if (rankPrize)
      rankPrize.pushCompleted = true
    return ok(true)
  })
}
