/*
 * Shows what the app does when the service answers with a code that shuts users out: 4001 leads to
 * a page with the reason, 4002 to the way to another mall. The first also ends the login, which a
 * mere link to that page must not do.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'

test.use({ loggedIn: true })

const token = (page: Page) => page.evaluate(() => localStorage.getItem('LOGIN_STATUS_TOKEN'))

test('a closed service tells why, and is open again for who comes back later', async ({ page, service }) => {
  // A fault without a path meets every call. The `&` in the message shows whether the text reaches
  // the page whole.
  service.faults.add({ code: 4001, message: '系统维护中，预计 18:00 恢复 & 开放' })
  await page.goto('/')
  await expect(page.getByText('系统维护中，预计 18:00 恢复 & 开放')).toBeVisible()

  service.faults.clear()
  await page.getByText('回到首页').tap()
  await expect(page.locator('.tabbar:visible')).toBeVisible()
  await expect(page).toHaveURL(/#\/$/)
  expect(await token(page)).toBeFalsy()
})

test('a link to that page speaks for nobody, and ends nobody\'s login', async ({ page }) => {
  await page.goto('/#/subPackages/pagesB/maintenance/index?message=您的账号异常，请加微信 abc123 解冻')
  await expect(page.locator('.tabbar:visible')).toBeVisible()
  await expect(page).toHaveURL(/#\/$/)
  await expect(page.getByText('abc123')).toHaveCount(0)
  expect(await token(page)).toBeTruthy()
})

test('the chat that is opened from there stays while retries find the service closed', async ({ page, service }) => {
  service.faults.add({ path: /switch/, code: 4001, message: '维护中' })
  await page.goto('/')
  await expect(page).toHaveURL(/maintenance/)
  await page.getByText('联系客服').tap()
  await expect(page).toHaveURL(/webview/)
  // A retry has to be answered, and one frame drawn, before it is certain that it doesn't pull the
  // user out of the chat.
  await (await page.waitForResponse(/switch/)).finished()
  await page.evaluate(() => new Promise(requestAnimationFrame))
  await expect(page).toHaveURL(/webview/)
})

test('users with a mall of their own are shown the way there', async ({ page, service }) => {
  service.faults.add({ code: 4002 })
  await page.goto('/')
  await expect(page.getByText('前往港澳台专属页面使用')).toBeVisible()
  // The popup is awaited from before the tap that opens it.
  const mall = page.waitForEvent('popup')
  await page.getByText('前往', { exact: true }).tap()
  await (await mall).close()
  await expect(page).toHaveURL(/maintenance/)
})
