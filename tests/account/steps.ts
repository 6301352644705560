/*
 * Steps that browser tests share for filling forms, reading toasts and the stored login token, and
 * moving about inside the running app. `fill` and `enterCode` both reach their inputs through
 * `field`, which matches the label exactly, so a changed label breaks them.
 */
import type { Page } from '@playwright/test'
import type { App } from 'vue'
import { expect } from '@playwright/test'
import { theCode } from '../../sandbox/world/codes'

export const loginAddress = '/#/pages/users/newLogin/index'
export const atHome = /#\/(?:pages\/index\/index)?$/
export const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148'

export const field = (page: Page, name: string) => page.getByLabel(name, { exact: true })
export const told = (page: Page, text: string) => expect(page.locator('uni-toast')).toContainText(text)
export const storedToken = (page: Page) => page.evaluate(() => localStorage.getItem('LOGIN_STATUS_TOKEN') ?? '')

export async function fill(page: Page, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values))
    await field(page, name).fill(value)
}

/** Has a code sent, and types it into the field of that name. */
export async function enterCode(page: Page, name: string, code = theCode) {
  // The wait is set up before the tap, since an answer that came before anyone listened would be
  // missed.
  const sent = page.waitForResponse(/send\w*Code|getEmailCode/)
  await page.getByRole('button', { name: /^获取.*验证码$/ }).tap()
  await sent
  await field(page, name).fill(code)
}

/** Opens a page over the one that is shown. */
export async function openAbove(page: Page, address: string) {
  await page.locator('.app-page').first().waitFor()
  // This function runs in the browser and sees nothing of the scope here, so the address is handed
  // over as an argument.
  await page.evaluate((target) => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
    app.config.globalProperties.uigo(target)
  }, address)
}

/** The calls of an endpoint from now on. */
export function callsOf(page: Page, path: string) {
  // Returned empty and filled by the listener as requests go out, so look into it after the
  // action, not before.
  const calls: { url: string, body: Record<string, unknown> }[] = []
  page.on('request', request => request.url().includes(`/api/front/${path}`) && calls.push({ url: request.url(), body: request.postDataJSON() }))
  return calls
}
