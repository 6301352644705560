import type { Routes } from '.'
import type { Watch } from '../world/subscriptions'
import { boundEmail } from '@/domain/account/user'
import { userOf } from '../caller'
import { ok } from '../envelope'

/** Notices go by e-mail. */
const answerOf = ({ id, user }: Watch) => ({ userBusinessId: id, setSubscribe: boundEmail(user.info) !== '' })

export const subscribing: Routes = (server, world) => {
  server.post<{ Body: NonNullable<Watch['product']> }>('/business/subscribe/productSubscribe', request =>
    ok(answerOf(world().subscriptions.add(userOf(request, world()), { product: request.body }))))

  server.post<{ Body: NonNullable<Watch['seller']> }>('/business/subscribe/sellerUpNewSubscribe', request =>
    ok(answerOf(world().subscriptions.add(userOf(request, world()), { seller: request.body }))))

  server.get<{ Params: { id: string } }>('/business/subscribe/isSubscribeSeller/:id', (request) => {
    const watch = world().subscriptions.find(userOf(request, world()), request.params.id)
    return ok(watch ? answerOf(watch) : null)
  })

  server.post<{ Body: number[] }>('/business/subscribe/cancel', (request) => {
    world().subscriptions.cancel(userOf(request, world()), request.body)
    return ok(true)
  })
}
