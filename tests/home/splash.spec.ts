import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'

const splash = (page: Page) => page.locator('.splash')

/** The first start only fetches what the next one shows. */
async function startTwice(page: Page) {
  await page.goto('/')
  await page.waitForFunction(() => localStorage.getItem('Zorvik_openScreenCacheData'))
  await expect(splash(page)).toBeHidden()
  await page.reload()
}

test('an advertisement shows at the second start, even when the service is gone, and ends by itself', async ({ page, service }) => {
  await page.goto('/')
  await page.waitForFunction(() => localStorage.getItem('Zorvik_openScreenCacheData'))
  service.faults.add({ drop: true })
  // It may be over before all has loaded.
  await page.reload({ waitUntil: 'commit' })
  await expect(splash(page)).toContainText('跳过 3s')
  await expect(splash(page)).toContainText('跳过 1s')
  await expect(splash(page)).toBeHidden()
  await page.reload()
  await page.locator('.tabbar').waitFor()
  await expect(splash(page)).toBeHidden()
})

test('a tap on it opens what it advertises', async ({ page, service }) => {
  // It waits for the tap, however slow the machine is.
  service.world.splashes[0].durationType = '2'
  await startTwice(page)
  await splash(page).getByText('跳过').waitFor()
  await splash(page).locator('.picture').tap()
  await expect(page).toHaveURL(/pages\/site\/index/)
  await expect(splash(page)).toBeHidden()
})

test('who must close it is not hurried, and skips it', async ({ page, service }) => {
  service.world.splashes[0].durationType = '2'
  await startTwice(page)
  await splash(page).getByText('跳过', { exact: true }).tap()
  await expect(splash(page)).toBeHidden()
  await expect(page.locator('.tabbar')).toBeVisible()
})

test('a picture that doesn\'t come holds nobody up', async ({ page }) => {
  await page.route(/posters/, route => route.abort())
  // The failure itself must end the wait: the last resort after three seconds never comes here.
  await page.addInitScript(() => {
    const { setTimeout } = window
    Object.assign(window, { setTimeout: (work: TimerHandler, delay?: number, ...args: unknown[]) => delay === 3000 ? 0 : setTimeout(work, delay, ...args) })
  })
  await startTwice(page)
  await page.locator('.tabbar').waitFor()
  await expect(splash(page)).toBeHidden()
})
