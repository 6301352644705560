import type { Browser, BrowserContext, Page } from '@playwright/test'
import { startService } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { expectBelow, median } from '../measure'
import { buildSmallProject } from '../smallProject'

const rounds = 5
/** What browsers call a slow 4G connection: milliseconds, and bytes a second. */
const slowNetwork = { offline: false, latency: 562.5, downloadThroughput: 180_000, uploadThroughput: 84_375 }

/** A browser that has the code already, as phones do. */
async function visited(browser: Browser, address: string) {
  const context = await browser.newContext()
  const page = await context.newPage()
  await page.goto(address, { waitUntil: 'networkidle' })
  await page.close()
  return context
}

/** Starts anew; gives the milliseconds from the document's arrival, which both wait for alike, until something is to be seen. */
async function timeToFrame(context: BrowserContext, address: string) {
  const page = await context.newPage()
  const browser = await context.newCDPSession(page)
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await browser.send('Network.enable')
  await browser.send('Network.emulateNetworkConditions', slowNetwork)
  await page.goto(address, { waitUntil: 'commit' })
  const time = await page.evaluate(() => new Promise<number>((done) => {
    const arrival = () => (performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming).responseEnd
    new PerformanceObserver(list => list.getEntriesByName('first-contentful-paint').forEach(({ startTime }) => done(startTime - arrival())))
      .observe({ type: 'paint', buffered: true })
  }))
  await page.close()
  return time
}

test('the frame of the home page stands almost as soon as an empty page, however late the service answers', { tag: '@measure' }, async ({ browser, service }, testInfo) => {
  test.setTimeout(120_000)
  const empty = await startService({ client: await buildSmallProject('empty', testInfo.outputPath('empty')) })
  const [own, least] = [await visited(browser, service.address), await visited(browser, empty.address)]
  service.faults.add({ delay: 3000 })
  const times = { own: [] as number[], least: [] as number[] }
  for (let round = 0; round < rounds; round++) {
    times.own.push(await timeToFrame(own, service.address))
    times.least.push(await timeToFrame(least, empty.address))
  }
  await empty.close()
  expectBelow(median(times.own) / median(times.least), 1.5, JSON.stringify(times))
})

/** Lets the browser wait for the client's code; gives what ends that. */
async function holdCode(page: Page) {
  let release!: () => void
  const released = new Promise<void>(done => release = done)
  await page.route('**/assets/*.js', route => released.then(() => route.continue()))
  return release
}

test('the home page takes the place of its frame, and nothing moves', async ({ page, service }) => {
  service.faults.add({ delay: 3000 })
  const placesOf = (...parts: string[]) => Promise.all(parts.map(async part => Object.values((await page.locator(part).boundingBox())!)))
  // The page itself must take the frame away: the last resort after five seconds never comes here.
  await page.addInitScript(() => {
    const { setTimeout } = window
    Object.assign(window, { setTimeout: (work: TimerHandler, delay?: number, ...args: unknown[]) => delay === 5000 ? 0 : setTimeout(work, delay, ...args) })
  })
  const release = await holdCode(page)
  await page.goto('/', { waitUntil: 'commit' })
  await expect(page.locator('#frame')).toBeVisible()
  const drawn = await placesOf('.frame-search', '.frame-banner', '.frame-tabs')

  release()
  await expect(page.locator('#frame')).toHaveCount(0)
  const real = await placesOf('.header .search', '.banner', '.tabbar')
  expect(real.flat()).toEqual(drawn.flat().map(pixels => expect.closeTo(pixels, 0)))
})

test('no other page begins with the frame of the home page', async ({ page }) => {
  await holdCode(page)
  await page.goto('/#/pages/my/index', { waitUntil: 'commit' })
  await page.waitForFunction(() => document.readyState !== 'loading')
  await expect(page.locator('#frame')).toHaveCount(0)
})
