import type { Page, Request } from '@playwright/test'
import { readdirSync } from 'node:fs'
import { go } from '../../go'
import { inspect, leave } from './inspect'

const namespaces = readdirSync('src/locale/chs').map(file => file.replace('.json', ''))
/** Only a page that never finishes is waited for so long. */
const patience = 20_000

/** Opens one address after another in a running client, and tells what is wrong with each. */
export async function startWalker(page: Page) {
  const openRequests = new Set<Request>()
  let requestCount = 0
  let accidents: string[] = []

  // Reports go on all the time, and what a frame shows isn't the client's.
  const matters = (request: Request) => request.frame() === page.mainFrame() && !request.url().includes('/stat/')
  const notePicture = (request: Request) => request.resourceType() === 'image' && matters(request) && accidents.push(`has a broken picture: ${request.url()}`)
  page.on('request', (request) => {
    if (matters(request)) {
      openRequests.add(request)
      requestCount++
    }
  })
  page.on('requestfinished', request => openRequests.delete(request))
  page.on('requestfailed', (request) => {
    openRequests.delete(request)
    if (request.failure()?.errorText !== 'net::ERR_ABORTED')
      notePicture(request)
  })
  page.on('response', response => response.status() >= 400 && notePicture(response.request()))
  page.on('pageerror', error => accidents.push(`throws ${error.message}`))

  /** A page is settled when it is complete, and asked for nothing while it was looked at. */
  async function settle(mayBeEmpty: boolean): Promise<string[]> {
    const deadline = Date.now() + patience
    for (let pause = 10; ; pause = Math.min(pause * 1.5, 500)) {
      const isLate = Date.now() > deadline
      if (openRequests.size === 0 || isLate) {
        const countBefore = requestCount
        const { unfinished, faults } = await page.evaluate(inspect, { namespaces, mayBeEmpty })
        if (isLate)
          return [...unfinished, ...faults, ...[...openRequests].map(request => `still waits for ${request.url()}`)]
        if (unfinished.length === 0 && requestCount === countBefore)
          return faults
      }
      await new Promise(done => setTimeout(done, pause))
    }
  }

  async function load() {
    openRequests.clear()
    await page.goto('/#/pages/users/app_update/aboutUs')
    await settle(false)
  }

  await load()

  return async function visit(address: string, mayBeEmpty: boolean): Promise<string[]> {
    accidents = []
    await page.evaluate(leave)
    await go(page, { type: 'noBackGo', path: address })
    const faults = await settle(mayBeEmpty).catch(() => undefined)
    if (faults && page.url().includes('/#/'))
      return [...new Set([...accidents, ...faults])]
    await load()
    return ['leaves the client']
  }
}
