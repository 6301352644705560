import { mkdirSync } from 'node:fs'
import { dirname, resolve } from 'node:path'
import process from 'node:process'
import { parseArgs } from 'node:util'
import { startService } from '../sandbox/service'
import { storedLogin } from '../tests/login'
import { chromium as findChromium } from './browser'
import { build } from './build'
import { galleryAddress } from './gallery'
import { readSettings } from './settings'

const usage = 'npm run look -- <address> [--guest] [--width 390] [--height 844] [--full] [--tap 打开] [--wait 800] [--out picture.png]'

/** `npm run look`: a phone-size picture of one page, as the demo user sees it, or a guest. */
export default async function look(words: string[]) {
  const { positionals: [address], values } = parseArgs({
    args: words,
    allowPositionals: true,
    options: {
      guest: { type: 'boolean' },
      width: { type: 'string', default: '390' },
      height: { type: 'string', default: '844' },
      full: { type: 'boolean' },
      tap: { type: 'string', multiple: true, default: [] },
      wait: { type: 'string', default: '800' },
      out: { type: 'string' },
    },
  })
  if (!address) {
    console.log(usage)
    return
  }
  const path = address.replace(/^[/#]*/, '/')
  const picture = resolve(values.out ?? `.out/look/${path.slice(1).replace(/[^\w-]+/g, '_')}${values.guest ? '-guest' : ''}.png`)
  mkdirSync(dirname(picture), { recursive: true })

  if (path.startsWith(`/${galleryAddress}`))
    process.env.BRISOMA_GALLERY = 'yes'
  const service = await startService({ client: await build('h5'), signKey: readSettings().BRISOMA_SIGN_KEY })
  const { chromium } = await import('@playwright/test')
  const browser = await chromium.launch({ executablePath: findChromium() })
  const page = await browser.newPage({
    viewport: { width: Number(values.width), height: Number(values.height) },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
  })
  page.on('console', message => ['error', 'warning'].includes(message.type()) && console.log(`${message.type()}: ${message.text()}`))
  page.on('pageerror', error => console.log(`page error: ${error.stack ?? error.message}`))
  if (!values.guest) {
    await page.addInitScript((entries) => {
      for (const [key, value] of entries)
        localStorage.setItem(key, value)
    }, Object.entries(storedLogin(service)))
  }
  await page.goto(`${service.address}/#${path}`)
  await page.waitForLoadState('networkidle')
  for (const text of values.tap)
    await page.getByText(text, { exact: true }).first().tap()
  await page.waitForTimeout(Number(values.wait))
  await page.screenshot({ path: picture, fullPage: values.full })
  await browser.close()
  await service.close()
  console.log(picture)
}
