/*
 * Keeps the screenshots of good reviews that a user submits, one record for each appPlatform, in
 * the user's own reviews list. Saving adds a record with reviewStatus 0, which the list and info
 * routes then read back.
 */
import type { FastifyRequest } from 'fastify'
import type { Routes } from '.'
import { userOf } from '../caller'
import { ok, Refusal } from '../envelope'
import { chinaTime } from '../world/time'

export const reviewReward: Routes = (server, world) => {
  // Creates the list on first use and returns the stored array itself, so the unshift below
  // changes the user's data.
  const recordsOf = (request: FastifyRequest) => userOf(request, world()).reviews ??= []

  server.get('/favorable/comment/list', request => ok(recordsOf(request)))

  server.get<{ Params: { id: string } }>('/favorable/comment/info/:id', (request) => {
    const record = recordsOf(request).find(({ id }) => id === Number(request.params.id))
    if (!record)
      throw new Refusal(500, '记录不存在')
    return ok(record)
  })

  server.post<{ Body: { appPlatform: string, image: string[] } }>('/favorable/comment/save', (request) => {
    const records = recordsOf(request)
    const { appPlatform, image } = request.body
    if (records.some(record => record.appPlatform === appPlatform))
      throw new Refusal(500, '该平台已提交过好评')
    // The newest record comes first. Its id is worked out before the insert: with two records
    // present it becomes 3.
    records.unshift({ id: records.length + 1, appPlatform, image, reviewStatus: 0, submitTime: chinaTime(world().clock.now()) })
    return ok(null)
  })
}
