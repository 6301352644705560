/*
 * Tells the client whether to show the photo reminder and whether photos are at half price.
 */
import type { Routes } from '.'
import { callerOf } from '../caller'
import { ok } from '../envelope'
import { dayOf } from '../world/time'

export const photoServices: Routes = (server, world) => {
  server.get<{ Querystring: { isTick?: string } }>('/photo/samples/reminder', (request) => {
    const user = callerOf(request, world())
    const today = dayOf(world().clock.now())
    // Ticking stores today before the comparison, so the same call already answers false. Visitors
    // always get true.
    if (user && request.query.isTick)
      user.photoReminderOffOn = today
    return ok(user?.photoReminderOffOn !== today)
  })

  server.get('/photo/samples/activity', request => ok({ isActivity: callerOf(request, world())?.hasHalfPricePhotos ?? false }))
}
