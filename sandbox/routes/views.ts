/*
 * Follows a user's look at something in two calls: start adds an open view to the user, and end
 * closes the first open one with the same id and type. An end without an open view is refused, so
 * one start can't be ended twice.
 */
import type { Routes } from '.'
import type { TimedView } from '@/api/membership'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'

/** Looks at goods and articles that count for a task. */
export const views: Routes = (server, world) => {
  server.post<{ Body: TimedView }>('/user/level/task/view/start', (request) => {
    const user = userOf(request, world())
    // `isDone` stands after the body, so a view begins open whatever the request says.
    user.views = [...user.views ?? [], { ...request.body, isDone: false }]
    return ok(true)
  })

  server.post<{ Body: TimedView }>('/user/level/task/view/end', (request) => {
    const view = userOf(request, world()).views?.find(({ id, type, isDone }) => id === request.body.id && type === request.body.type && !isDone)
    if (!view)
      throw new Refusal(500, '浏览任务未开始')
    view.isDone = true
    return ok(true)
  })
}
