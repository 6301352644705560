/*
 * Plays a user who copies a goods link elsewhere and comes back to the app, and checks the dialog
 * that offers the product. The return is imitated by filling the clipboard and firing the
 * visibility event by hand, so the clipboard permissions are needed.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'

test.use({ loggedIn: true, permissions: ['clipboard-read', 'clipboard-write'] })

const dialogPage = '/#/subPackages/pagesB/fastSearch/fastSearchDialogPage'
const dialog = (page: Page) => page.getByText('检测到煤炉商品链接')

/**
 * Keeps goods whose id is "m" followed by digits alone, since the last offer is made from a bare
 * id.
 */
const goodsOf = ({ world }: Service) => world.products.search({ site: 'mercari', onSale: true }).filter(({ id }) => /^m\d+$/.test(id))

async function comeBackWith(page: Page, copied: string) {
  await page.evaluate(async (text) => {
    await navigator.clipboard.writeText(text)
    document.dispatchEvent(new Event('visibilitychange'))
  }, copied)
}

test('a copied goods link is offered once, above the page that was open', async ({ page, service }) => {
  const [first, second, third] = goodsOf(service)
  await page.goto('/#/pages/my/index')
  await page.locator('.tabbar').waitFor()
  // Waits for the flag in localStorage before the first link is copied, so that the link isn't
  // judged too early.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('canUseClipBoardAnalysis'))).toBeTruthy()

  await comeBackWith(page, `看看这个 ${first.url}`)
  await expect(page.getByText(first.title)).toBeVisible()
  await expect(page.locator('.tabbar')).toBeVisible()
  await comeBackWith(page, second.url)
  await expect(page.getByText(second.title)).toBeVisible()
  // The second link has to take the place of the first dialog, not open another above it.
  await expect(dialog(page)).toHaveCount(1)
  await page.getByLabel('关闭').tap()
  await expect(page).toHaveURL(/\/pages\/my\/index$/)
  await expect(page.locator('.tabbar')).toBeVisible()

  await comeBackWith(page, second.url)
  // A hidden dialog would pass at once, so a second is left in which a repeated offer could
  // appear.
  await page.waitForTimeout(1000)
  await expect(dialog(page)).toBeHidden()

  await comeBackWith(page, third.id)
  await page.getByText('查看详情').tap()
  await expect(page).toHaveURL(new RegExp(`goods_details/index\\?id=${third.id}&.*siteValue=mercari`))
  await page.goBack()
  await expect(page.locator('.tabbar')).toBeVisible()
})

test('the dialog closes at once when there is nothing to offer', async ({ page }) => {
  await page.goto(dialogPage)
  await expect(page).toHaveURL(/#\/$/)
  await expect(dialog(page)).toBeHidden()
})
