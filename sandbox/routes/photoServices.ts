import type { Routes } from '.'
import { callerOf } from '../caller'
import { ok } from '../envelope'
import { chinaTime } from '../world/time'

export const photoServices: Routes = (server, world) => {
  server.get<{ Querystring: { isTick?: string } }>('/photo/samples/reminder', (request) => {
    const user = callerOf(request, world())
    const today = chinaTime(world().clock.now()).slice(0, 10)
    if (user && request.query.isTick)
      user.photoReminderOffOn = today
    return ok(user?.photoReminderOffOn !== today)
  })

  server.get('/photo/samples/activity', request => ok({ isActivity: callerOf(request, world())?.hasHalfPricePhotos ?? false }))
}
