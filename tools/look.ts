/*
 * Takes pictures of pages from the command line. Addresses become views, a draft client is built
 * with just the pages that they name, and each view is opened in a browser, tapped through and
 * photographed, either here or by `photographPhone`. Both photographers report which pages came
 * up, and that decides whether a picture counts or a larger draft has to be built. At the end the
 * pictures are saved one by one or joined in one.
 */
import type { Browser } from '@playwright/test'
import type { Buffer } from 'node:buffer'
import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import process from 'node:process'
import { parseArgs } from 'node:util'
import { startService } from '../sandbox/service'
import { storedLogin } from '../tests/login'
import { browserArgs } from '../tests/phone/device'
import { chromium as findChromium } from './browser'
import { build } from './build'
import { galleryAddress } from './gallery'
import { photographPhone } from './lookPhone'
import { allPages, pageAt } from './pages'
import { readSettings } from './settings'
import { inSlot } from './slots'

const usage = `npm run look -- <address>[@text to tap]… … [--guest] [--width 390] [--height 844] [--full] [--tap 打开] [--wait 800] [--phone [--ios]]
Each address gets a picture of its own; with --out picture.png they stand side by side in one.`

/**
 * Sizes and times arrive as texts and are turned into numbers where they are used. An option that
 * isn't listed makes `parseArgs` throw.
 */
const parse = (args: string[]) => parseArgs({
  args,
  allowPositionals: true,
  options: {
    guest: { type: 'boolean' },
    width: { type: 'string', default: '390' },
    height: { type: 'string', default: '844' },
    full: { type: 'boolean' },
    tap: { type: 'string', multiple: true, default: [] },
    wait: { type: 'string', default: '800' },
    phone: { type: 'boolean' },
    ios: { type: 'boolean' },
    out: { type: 'string' },
  },
})

export type Options = ReturnType<typeof parse>['values']
/**
 * `path` starts with a slash and may carry a query; `taps` are texts or labels, tapped in this
 * order.
 */
export interface View { path: string, taps: string[] }

/** Photographs one view, on a service of its own; also tells which pages were opened on the way. */
async function photograph(browser: Browser, client: string, { path, taps }: View, options: Options) {
  const service = await startService({ client, signKey: readSettings().BRISOMA_SIGN_KEY })
  const page = await browser.newPage({
    viewport: { width: Number(options.width), height: Number(options.height) },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  const opened: string[] = []
  const tell = (text: string) => console.log(`${path}: ${text}`)
  // `pageAt` knows only the client's pages, so for other addresses nothing is added.
  page.on('framenavigated', frame => opened.push(...[pageAt(frame.url()) ?? []].flat()))
  page.on('console', message => ['error', 'warning'].includes(message.type()) && tell(message.text()))
  page.on('pageerror', error => tell(error.stack ?? error.message))
  if (!options.guest) {
    // Runs in the browser before the page's own scripts, so the client finds the login when it
    // starts. It can't see variables from here, which is why the entries are handed over. The
    // condition keeps frames inside the page and documents without a host out of it.
    await page.addInitScript((entries) => {
      if (window === top && location.host)
        entries.forEach(([key, value]) => localStorage.setItem(key, value))
    }, Object.entries(storedLogin(service)))
  }
  await page.goto(`${service.address}/#${path}`)
  // A page that keeps asking for things never gets idle: after ten seconds it is photographed as
  // it is.
  await page.waitForLoadState('networkidle', { timeout: 10_000 }).catch(() => {})
  for (const text of taps) {
    const target = page.getByText(text, { exact: true }).or(page.getByLabel(text, { exact: true })).filter({ visible: true }).first()
    // A tap that fails is only told, and the picture is still taken, to show where things stood.
    await target.tap({ timeout: 8000 }).catch(() => tell(`found no "${text}" to tap`))
  }
  await page.waitForTimeout(Number(options.wait))
  const picture = await page.screenshot({ fullPage: options.full })
  // A call may be made many times but is told once.
  new Set(service.unknownCalls).forEach(call => tell(`the stand-in service lacks ${call}`))
  await page.close()
  await service.close()
  return { picture, opened }
}

/**
 * At most four in a row, the others wrap. Two pictures of 390 need 2 × 398 + 8 = 804 pixels. The
 * height of the window doesn't matter, as the whole page is photographed.
 */
async function sideBySide(browser: Browser, pictures: Buffer[], width: number) {
  const gap = 8
  const columns = Math.min(pictures.length, 4)
  const page = await browser.newPage({ viewport: { width: columns * (width + gap) + gap, height: 100 }, deviceScaleFactor: 1.25 })
  const images = pictures.map(picture => `<img width="${width}" src="data:image/png;base64,${picture.toString('base64')}">`)
  await page.setContent(`<!doctype html><body style="display: flex; flex-wrap: wrap; align-items: start; gap: ${gap}px; margin: ${gap}px; background: #555">${images.join('')}`)
  return page.screenshot({ fullPage: true })
}

function save(file: string, picture: Buffer) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, picture)
  console.log(resolve(file))
}

/** `npm run look`: phone-size pictures of pages, as the demo user sees them, or a guest. */
export default async function look(args: string[]) {
  const { positionals, values: options } = parse(args)
  if (positionals.length === 0)
    return console.log(usage)
  // `#/pages/index/index@打开` becomes the path `/pages/index/index` with the tap `打开`, and the
  // texts of `--tap` follow for every view.
  const views = positionals.map((text): View => {
    const [address, ...taps] = text.split('@')
    return { path: address.replace(/^[/#]*/, '/'), taps: [...taps, ...options.tap] }
  })
  // The gallery isn't in `src/pages.json`, so `pageAt` doesn't find it and it has to be let
  // through here.
  const isGallery = ({ path }: View) => path.startsWith(`/${galleryAddress}`)
  const unknown = views.find(view => !isGallery(view) && !pageAt(`#${view.path}`))
  if (unknown)
    throw new Error(`There is no page ${unknown.path.split('?')[0]}: src/pages.json has them all.`)
  // Has to be set before the build, where the gallery's plugin looks for it.
  if (views.some(isGallery))
    process.env.BRISOMA_GALLERY = 'yes'

  // Loaded only now, so that the usage and a wrong address are answered without it.
  const { chromium } = await import('@playwright/test')
  const browser = await chromium.launch({ executablePath: findChromium(), args: browserArgs })
  const pages = new Set(views.flatMap(({ path }) => pageAt(`#${path}`) ?? []))
  // A phone always starts on the home page.
  if (options.phone)
    pages.add(allPages[0])
  const pictures = new Map<View, Buffer>()
  // A view that leads to a page which the draft lacks is taken again, from a draft that has it.
  while (pictures.size < views.length) {
    // A copy, because `pages` grows while the pictures are taken. If a draft of A leads to B, that
    // picture is dropped, B is added, and the next round builds A and B. Each further round has at
    // least one page more, so the loop ends.
    const built = [...pages]
    const client = await build(options.phone ? 'app' : 'h5', built)
    await inSlot(async () => {
      for (const view of views.filter(view => !pictures.has(view))) {
        const { picture, opened } = await (options.phone ? photographPhone : photograph)(browser, client, view, options)
        opened.forEach(page => pages.add(page))
        if (opened.every(page => built.includes(page)))
          pictures.set(view, picture)
      }
    })
  }

  // Back in the order of the command line, since views that were taken again came in later.
  const taken = views.map(view => pictures.get(view)!)
  // `/pages/cart/index?id=1` with the tap `打开` gives `pages_cart_index_id_1-打开`.
  const nameOf = ({ path, taps }: View) => [path.slice(1), ...taps, ...options.guest ? ['guest'] : [], ...options.phone ? ['phone'] : []].join('-').replace(/[^\p{L}\d-]+/gu, '_')
  if (options.out)
    save(options.out, taken.length > 1 ? await sideBySide(browser, taken, Number(options.width)) : taken[0])
  else
    views.forEach((view, at) => save(`.out/look/${nameOf(view)}.png`, taken[at]))
  await browser.close()
}
