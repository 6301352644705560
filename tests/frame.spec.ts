import type { Browser, BrowserContext } from '@playwright/test'
import { execFile } from 'node:child_process'
import { resolve } from 'node:path'
import process from 'node:process'
import { promisify } from 'node:util'
import { startService } from '../sandbox/service'
import { expect, test } from './brisoma'

const rounds = 7
/** What browsers call a slow 4G connection: milliseconds, and bytes a second. */
const slowNetwork = { offline: false, latency: 562.5, downloadThroughput: 180_000, uploadThroughput: 84_375 }

/** Builds the least that the framework can show. */
async function buildEmptyPage(folder: string) {
  const compiler = resolve('node_modules/@dcloudio/vite-plugin-uni/bin/uni.js')
  await promisify(execFile)(process.execPath, [compiler, 'build', '-p', 'h5'], {
    cwd: 'tests/empty',
    env: { ...process.env, NODE_ENV: 'production', UNI_OUTPUT_DIR: folder },
  })
  return folder
}

/** A browser that has the code already, as phones do. */
async function visited(browser: Browser, address: string) {
  const context = await browser.newContext()
  const page = await context.newPage()
  await page.goto(address, { waitUntil: 'networkidle' })
  await page.close()
  return context
}

/** Starts anew; gives the milliseconds until something is to be seen. */
async function timeToFrame(context: BrowserContext, address: string) {
  const page = await context.newPage()
  const browser = await context.newCDPSession(page)
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await browser.send('Network.enable')
  await browser.send('Network.emulateNetworkConditions', slowNetwork)
  await page.goto(address, { waitUntil: 'commit' })
  const time = await page.evaluate(() => new Promise<number>((done) => {
    new PerformanceObserver(list => list.getEntriesByName('first-contentful-paint').forEach(({ startTime }) => done(startTime)))
      .observe({ type: 'paint', buffered: true })
  }))
  await page.close()
  return time
}

const median = (times: number[]) => times.sort((one, other) => one - other)[Math.floor(times.length / 2)]

// Not reached yet: on a slowed processor, the code that runs before the first page takes about as long as the framework again.
test.fixme('the first page stands almost as soon as an empty one, however late the service answers', async ({ browser, service }, testInfo) => {
  test.setTimeout(120_000)
  const empty = await startService({ client: await buildEmptyPage(testInfo.outputPath('empty')) })
  const [own, least] = [await visited(browser, service.address), await visited(browser, empty.address)]
  service.faults.add({ delay: 3000 })
  const times = { own: [] as number[], least: [] as number[] }
  for (let round = 0; round < rounds; round++) {
    times.own.push(await timeToFrame(own, service.address))
    times.least.push(await timeToFrame(least, empty.address))
  }
  await empty.close()
  expect(median(times.own) / median(times.least), JSON.stringify(times)).toBeLessThan(1.5)
})
