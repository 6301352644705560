import type { Service } from '../sandbox/service'
import { relative } from 'node:path'
import process from 'node:process'
import { test as base } from '@playwright/test'
import { startService } from '../sandbox/service'
import { draftPages, pageAt } from '../tools/pages'
import { readSettings } from '../tools/settings'
import { recordVisit } from '../tools/visits'
import { storedLogin } from './login'

/**
 * Every worker runs the client on a service of its own, which is as on the first day when a test begins:
 * `service.faults` makes it slow or refuse, `service.world` shows what the client did to it.
 */
export const test = base.extend<{ service: Service, loggedIn: boolean, expectedErrors: RegExp | undefined }, { ownService: Service }>({
  /** `test.use({ loggedIn: true })` begins as the demo user. */
  loggedIn: [false, { option: true }],
  /** A journey fails when its page throws or calls an endpoint that the service lacks, unless this matches. */
  expectedErrors: [undefined, { option: true }],
  ownService: [async ({}, use) => {
    const service = await startService({ client: process.env.BRISOMA_CLIENT, signKey: readSettings().BRISOMA_SIGN_KEY })
    await use(service)
    await service.close()
  }, { scope: 'worker' }],
  service: [async ({ ownService }, use) => {
    ownService.reset()
    await use(ownService)
  }, { auto: true }],
  context: async ({ context, service, expectedErrors }, use, { file }) => {
    const problems: string[] = []
    context.on('weberror', (event) => {
      const error = event.error()
      if (!expectedErrors?.test(error.message))
        problems.push(`The page threw: ${error.stack || error.message}`)
    })
    context.on('page', page => page.on('framenavigated', (frame) => {
      const opened = pageAt(frame.url())
      if (!opened)
        return
      recordVisit(relative('.', file), opened)
      if (draftPages()?.includes(opened) === false) {
        problems.push(`This draft of the client lacks ${opened}.`)
        void page.close()
      }
    }))
    await use(context)
    problems.push(...service.unknownCalls.map(call => `The stand-in service lacks ${call}.`).filter(text => !expectedErrors?.test(text)))
    if (problems.length > 0)
      throw new Error([...new Set(problems)].join('\n'))
  },
  page: async ({ page, service, loggedIn }, use) => {
    if (loggedIn) {
      await page.addInitScript((entries) => {
        // Only at the first page, so that the client can log out. Blank pages and frames may have no storage.
        if (window === top && location.host && localStorage.length === 0)
          entries.forEach(([key, value]) => localStorage.setItem(key, value))
      }, Object.entries(storedLogin(service)))
    }
    await use(page)
  },
  baseURL: async ({ ownService }, use) => use(ownService.address),
})

export { expect } from '@playwright/test'
