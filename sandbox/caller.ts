import type { FastifyRequest } from 'fastify'
import type { World } from './world'
import type { User } from './world/users'
import { Refusal } from './envelope'

/** Who calls, for endpoints that guests may use too. */
export const callerOf = (request: FastifyRequest, world: World): User | undefined =>
  world.users.byToken(request.headers['authori-zation'])

/** Who calls an endpoint that needs a login; others are sent to log in. */
export function userOf(request: FastifyRequest, world: World): User {
  const user = callerOf(request, world)
  if (!user)
    throw new Refusal(410000, '请先登录')
  return user
}
