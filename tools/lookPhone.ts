/*
 * Does for the phone package what `photograph` in `tools/look.ts` does for the browser client, and
 * returns the same: a picture and the pages that were opened. It starts a service and a phone for
 * the one view, opens the address, taps, and waits for rest after each step.
 */
import type { Browser } from '@playwright/test'
import type { Options, View } from './look'
import { startService } from '../sandbox/service'
import { storedLogin } from '../tests/login'
import { bootPhone } from '../tests/phone/device'
import { modelOf } from '../tests/phone/device/model'
import { pageAt } from './pages'
import { readSettings } from './settings'

/** Photographs one view through the phone package. What phones draw themselves is in no picture, so it is printed. */
export async function photographPhone(browser: Browser, folder: string, { path, taps }: View, options: Options) {
  const service = await startService({ signKey: readSettings().BRISOMA_SIGN_KEY })
  const model = modelOf(options.ios ? 'iOS' : 'Android', Number(options.width), Number(options.height))
  const phone = await bootPhone({ folder, host: service.address, model, browser, stored: options.guest ? { appPrivacyDialogShow: 'yes' } : storedLogin(service) })
  const tell = (text: string) => console.log(`${path}: ${text}`)
  const opened: string[] = []

  // Gives the view anew each time, as a step may have brought another page to the front. The page
  // is noted only here, so one that is passed through between two rests isn't told.
  async function rest() {
    await (await phone.view()).waitForTimeout(Number(options.wait))
    await phone.settle()
    opened.push(...[pageAt(`#${phone.address()}`) ?? []].flat())
    return phone.view()
  }

  // `navigateTo` can't open a page of the tab bar. The routes hold no query, so it is cut off
  // before comparing.
  const isTab = phone.run<boolean>(`__uniRoutes.some(({ path, meta }) => meta.isTabBar && path === ${JSON.stringify(path.split('?')[0])})`)
  // The phone is on the home page already when it has started.
  if (path !== '/')
    await phone.open(path, isTab ? 'switchTab' : 'navigateTo')
  let page = await rest()
  for (const text of taps) {
    const target = page.getByText(text, { exact: true }).or(page.getByLabel(text, { exact: true })).filter({ visible: true }).first()
    await target.tap({ timeout: 8000 }).catch(() => tell(`found no "${text}" to tap`))
    page = await rest()
  }
  const picture = await page.screenshot({ fullPage: options.full })
  phone.exceptions.forEach(tell)
  phone.toasts.forEach(text => tell(`toast "${text}"`))
  phone.dialogs.forEach(({ title, text, buttons }) => tell(`dialog "${title}" "${text}" with ${buttons.join(', ')}`))
  await phone.close()
  await service.close()
  return { picture, opened }
}
