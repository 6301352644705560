/*
 * Keeps what the home page needs to know about its user: which guides were seen, whether
 * membership was declined and who invited them. Guides are read by id but marked by completion
 * code, and both lead to the same page names in user.seenGuides.
 */
import type { Routes } from '.'
import type { GuidePage } from '@/domain/guide/guide'
import { completionCodes, guidePages } from '@/domain/guide/guide'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'

/** What the home page asks about the user who opens it. */
export const members: Routes = (server, world) => {
  server.get('/newGuide', (request) => {
    const user = callerOf(request, world())
    // A guide counts as seen in three cases: its id has no page, the world doesn't offer that
    // page, or the user has been through it. The client therefore shows only what is left.
    const isSeen = (page?: GuidePage) => !page || !world().greetings.guides.has(page) || Boolean(user?.seenGuides.has(page))
    return ok(user ? Object.fromEntries(Object.entries(guidePages).map(([id, page]) => [id, isSeen(page)])) : null)
  })
  server.post<{ Params: { code: string } }>('/triggerNewGuide/:code', (request) => {
    const pages = Object.keys(completionCodes) as GuidePage[]
    // One page can have several codes. An unknown code marks nothing and is still answered with
    // true.
    const page = pages.find(page => (completionCodes[page] as string[]).includes(request.params.code))
    if (page)
      userOf(request, world()).seenGuides.add(page)
    return ok(true)
  })

  server.post<{ Params: { forGood: string } }>('/close/vip/dialog/:forGood', (request) => {
    // Any value but 'true' sets this back to false, so an earlier refusal can be undone.
    userOf(request, world()).declinesMembership = request.params.forGood === 'true'
    return ok(true)
  })

  server.get<{ Querystring: { spreadPid: string } }>('/user/bindSpread', (request) => {
    const user = userOf(request, world())
    const inviter = world().users.list.find(({ info }) => info.uid === Number(request.query.spreadPid))
    // Users can't invite themselves, and a spreadPid that isn't a number matches nobody.
    if (!inviter || inviter === user)
      throw new Refusal(500, '邀请人不存在')
    // The first inviter stays. A later call with another valid one changes nothing but still
    // answers true.
    user.inviter ??= inviter.info.uid
    return ok(true)
  })
}
