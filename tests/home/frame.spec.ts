import type { Browser, BrowserContext, Page } from '@playwright/test'
import { startService } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { expectBelow, median, slowDown } from '../measure'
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

/** The milliseconds from the document's arrival, which all wait for alike, until something is to be seen. */
const firstPaint = (page: Page) => page.evaluate(() => new Promise<number>((done) => {
  const arrival = () => (performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming).responseEnd
  new PerformanceObserver(list => list.getEntriesByName('first-contentful-paint').forEach(({ startTime }) => done(startTime - arrival())))
    .observe({ type: 'paint', buffered: true })
}))

/** The same until the first banner is painted, which the frame does for those who were here before. */
const firstBannerPaint = (page: Page) => page.evaluate(() => new Promise<number>((done) => {
  const arrival = () => (performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming).responseEnd
  new PerformanceObserver(list => (list.getEntries() as (PerformanceEntry & { url: string })[])
    .filter(({ url }) => url.includes('/banners/'))
    .forEach(({ startTime }) => done(startTime - arrival())))
    .observe({ type: 'largest-contentful-paint', buffered: true })
}))

/** The same until the page itself has drawn it and the frame is gone. The framework adds its `img` once the picture has loaded. */
async function liveBanner(page: Page) {
  const time = await page.waitForFunction(() => document.querySelector(':root:not(:has(#frame)) .home-banner img')
    && performance.now() - (performance.getEntriesByType('navigation')[0] as PerformanceNavigationTiming).responseEnd)
  return (await time.jsonValue())!
}

type Stopwatch = (page: Page) => Promise<number>

async function timeStart(context: BrowserContext, address: string, stopwatch: Stopwatch, network?: typeof slowNetwork) {
  const page = await context.newPage()
  const browser = await slowDown(page)
  if (network) {
    await browser.send('Network.enable')
    await browser.send('Network.emulateNetworkConditions', network)
  }
  await page.goto(address, { waitUntil: 'commit' })
  const time = await stopwatch(page)
  await page.close()
  return time
}

for (const { title, limit, stopwatch, network, delay } of [
  { title: 'the frame of the home page stands almost as soon as an empty page, however late the service answers', limit: 1.5, stopwatch: firstPaint, network: slowNetwork, delay: 3000 },
  { title: 'who comes back sees the first banner within 2.5 times an empty page', limit: 2.5, stopwatch: firstBannerPaint },
  { title: 'the live home page shows its first banner within 2.5 times an empty page', limit: 2.5, stopwatch: liveBanner },
]) {
  test(title, { tag: '@measure' }, async ({ browser, service }, testInfo) => {
    test.slow()
    const empty = await startService({ client: await buildSmallProject('empty', testInfo.outputPath('empty')) })
    const [own, least] = [await visited(browser, service.address), await visited(browser, empty.address)]
    if (delay)
      service.faults.add({ delay })
    const times = { own: [] as number[], least: [] as number[] }
    for (let round = 0; round < rounds; round++) {
      times.own.push(Math.round(await timeStart(own, service.address, stopwatch, network)))
      times.least.push(Math.round(await timeStart(least, empty.address, firstPaint, network)))
    }
    await Promise.all([empty.close(), own.close(), least.close()])
    expectBelow(median(times.own) / median(times.least), limit, JSON.stringify(times))
  })
}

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
