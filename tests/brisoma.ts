import type { Service } from '../sandbox/service'
import process from 'node:process'
import { test as base } from '@playwright/test'
import { startService } from '../sandbox/service'

/**
 * Every worker runs the client on a service of its own, which is as on the first day when a test begins:
 * `service.faults` makes it slow or refuse, `service.world` shows what the client did to it.
 */
export const test = base.extend<{ service: Service }, { ownService: Service }>({
  ownService: [async ({}, use) => {
    const service = await startService({ client: process.env.BRISOMA_CLIENT })
    await use(service)
    await service.close()
  }, { scope: 'worker' }],
  service: [async ({ ownService }, use) => {
    ownService.reset()
    await use(ownService)
  }, { auto: true }],
  baseURL: async ({ ownService }, use) => use(ownService.address),
})

export { expect } from '@playwright/test'
