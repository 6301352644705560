/*
 * Lets users appeal against the blocking of a product and read how the appeal stands. There is one
 * appeal per offer, shared by all users, and both routes look the offer up first through
 * `offerOf`.
 */
import type { Routes } from '.'
import type { BlockAppeal } from '@/api/reports'
import { callerOf, userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { appealStatus } from '../world/appeals'
import { minute } from '../world/time'

interface Product { externalProductId: string, originSite: string }

export const appeals: Routes = (server, world) => {
  function offerOf({ originSite, externalProductId }: Product) {
    const offer = world().products.find(originSite, externalProductId)
    if (!offer)
      throw new Refusal(500, '商品不存在或已下架')
    return offer
  }

  server.post<{ Body: Product }>('/appeal/get/productSensitiveAppeal', (request) => {
    const user = userOf(request, world())
    const appeal = world().appeals.of(offerOf(request.body))
    // Without an appeal the status still reads `withPerson`, so `isSubmit` is what tells whether
    // one exists. `isSynchronization` holds only for the first three minutes after `since` of a
    // lifted appeal.
    return ok<BlockAppeal>({
      status: appeal?.status ?? appealStatus.withPerson,
      isSubmit: Boolean(appeal),
      isCurrentUser: appeal?.by === user,
      isSynchronization: appeal?.status === appealStatus.lifted && Date.now() - appeal.since < 3 * minute,
    })
  })

  server.post<{ Body: Product }>('/appeal/productSensitiveAppeal', (request) => {
    const offer = offerOf(request.body)
    const earlier = world().appeals.of(offer)
    // A first appeal goes to the AI. Once that has ended in `aiFound`, a second one goes to a
    // person; in every other status a new appeal is refused.
    if (earlier && earlier.status !== appealStatus.aiFound)
      throw new Refusal(500, '该商品已有人提交申请')
    world().appeals.set(offer, { status: earlier ? appealStatus.withPerson : appealStatus.withAi, by: callerOf(request, world()), since: Date.now() })
    return ok(true)
  })
}
