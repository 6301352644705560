import type { Routes } from '.'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'

/** What the home page asks about the user who opens it. */
export const members: Routes = (server, world) => {
  server.get('/newGuide', (request) => {
    const user = callerOf(request, world())
    return ok(user ? { 1: !world().greetings.showsHomeGuide || Boolean(user.hasSeenHomeGuide), 2: !user.isNewToSearch } : null)
  })
  server.post<{ Params: { code: string } }>('/triggerNewGuide/:code', (request) => {
    if (request.params.code === 'SEARCHBAR')
      userOf(request, world()).hasSeenHomeGuide = true
    if (request.params.code === 'SEARCHPAGE')
      userOf(request, world()).isNewToSearch = false
    return ok(true)
  })

  server.post<{ Params: { forGood: string } }>('/close/vip/dialog/:forGood', (request) => {
    userOf(request, world()).declinesMembership = request.params.forGood === 'true'
    return ok(true)
  })

  server.get<{ Querystring: { spreadPid: string } }>('/user/bindSpread', (request) => {
    const user = userOf(request, world())
    const inviter = world().users.list.find(({ info }) => info.uid === Number(request.query.spreadPid))
    if (!inviter || inviter === user)
      throw new Refusal(500, '邀请人不存在')
    user.inviter ??= inviter.info.uid
    return ok(true)
  })
}
