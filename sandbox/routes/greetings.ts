/*
 * Answers the home page's questions about version, anniversary and changed agreements from
 * world().greetings. The user's answer to the agreements is kept on the user, where the next
 * question finds it.
 */
import type { Routes } from '.'
import { userOf } from '../caller'
import { ok } from '../envelope'

/** What the pop-ups of the home page ask before they show. */
export const greetings: Routes = (server, world) => {
  server.get('/index/app/version', () => ok(JSON.stringify(world().greetings.version)))
  server.get('/celebration/newcomer', () => ok({ progressStatus: world().greetings.isAnniversary ? 1 : 2 }))

  server.get('/mandatory/agreement/necessity', (request) => {
    const { changedAgreements } = world().greetings
    // Only undefined means unanswered: a stored false is an answer too, and ends the reminder.
    const hasAnswered = userOf(request, world()).agreesToChanges !== undefined
    return ok({ noticeType: 0, ...changedAgreements, mandatoryAgreementRemind: Boolean(changedAgreements) && !hasAnswered })
  })
  server.post<{ Body: { isAgree: boolean } }>('/mandatory/agreement/save', (request) => {
    userOf(request, world()).agreesToChanges = request.body.isAgree
    return ok(true)
  })
}
