import type { FastifyInstance } from 'fastify'
import type { World } from './world'
import type { StatReportBody } from '@/tracking/statistics/upload'

/** The statistics have a host of their own, which answers without the envelope of the service. */
export function statistics(server: FastifyInstance, world: () => World) {
  server.post<{ Body: StatReportBody }>('/stat/report', async ({ body }) => {
    world().statistics.take(body)
    return { success: true }
  })
}
