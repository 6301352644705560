import type { Service } from '../sandbox/service'
import process from 'node:process'
import { test as base } from '@playwright/test'
import { startService } from '../sandbox/service'
import { readSettings } from '../tools/settings'
import { storedLogin } from './login'

/**
 * Every worker runs the client on a service of its own, which is as on the first day when a test begins:
 * `service.faults` makes it slow or refuse, `service.world` shows what the client did to it.
 */
export const test = base.extend<{ service: Service, loggedIn: boolean }, { ownService: Service }>({
  /** `test.use({ loggedIn: true })` begins as the demo user. */
  loggedIn: [false, { option: true }],
  ownService: [async ({}, use) => {
    const service = await startService({ client: process.env.BRISOMA_CLIENT, signKey: readSettings().BRISOMA_SIGN_KEY })
    await use(service)
    await service.close()
  }, { scope: 'worker' }],
  service: [async ({ ownService }, use) => {
    ownService.reset()
    await use(ownService)
  }, { auto: true }],
  page: async ({ page, service, loggedIn }, use) => {
    if (loggedIn) {
      await page.addInitScript((entries) => {
        // Only at the first page, so that the client can log out.
        if (localStorage.length === 0)
          entries.forEach(([key, value]) => localStorage.setItem(key, value))
      }, Object.entries(storedLogin(service)))
    }
    await use(page)
  },
  baseURL: async ({ ownService }, use) => use(ownService.address),
})

export { expect } from '@playwright/test'
