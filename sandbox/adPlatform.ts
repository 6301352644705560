import type { FastifyInstance } from 'fastify'
import type { World } from './world'
import type { ConversionBody } from '@/tracking/advertising/adAttribution/body'

/** The advertising platform has a host of its own, which takes the conversions of the clicks that it knows. */
export function adPlatform(server: FastifyInstance, world: () => World) {
  server.post<{ Body: ConversionBody }>('/api/open/conversion', async ({ body }) => {
    const { clicks, conversions } = world().advertising
    if (![...clicks.values()].some(({ clickId }) => clickId === body.click_id))
      return { code: 1, success: false, msg: 'unknown click' }
    conversions.push(body)
    return { code: 0, success: true }
  })
}
