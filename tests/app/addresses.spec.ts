/*
 * Checks where addresses lead, whether typed or opened by the app itself, and that going back
 * finds the page below still working. An unknown one ends on the home page either way.
 */
import type { App } from 'vue'
import { expect, test } from '../brisoma'
import { go } from '../go'

// The framework rejects the navigation with a bare record.
test.use({ expectedErrors: /^Object$/ })

test('an unknown address lands on the home page', async ({ page }) => {
  await page.goto('/#/pages/no/such/page')
  await expect(page).toHaveURL(/#\/(pages\/index\/index)?$/)
})

test('a page that opens an unknown address leads to the home page', async ({ page }) => {
  await page.goto('/#/pages/users/newLogin/index')
  // The app has to be mounted before its global `uigo` can be called from outside.
  await page.locator('uni-page').waitFor()
  await page.evaluate(() => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
    app.config.globalProperties.uigo('/pages/no/such/page')
  })
  await expect(page).toHaveURL(/#\/(pages\/index\/index)?$/)
})

test('a query sets nothing of the page\'s shell', async ({ page }) => {
  // The address tries to set a title of its own, but the heading must remain that of the page.
  await page.goto('/#/pages/users/app_update/aboutUs?title=转账&bar=none')
  await expect(page.getByRole('heading', { name: /关于/ })).toBeVisible()
})

test('going back as soon as the next page has come leaves the page below alive', async ({ page }) => {
  await page.goto('/#/pages/users/app_update/aboutUs')
  const title = page.getByRole('heading', { name: /关于/ })
  await title.waitFor()
  await go(page, '/pages/users/app_update/networkSetting')
  // Only the address is awaited, not the content, so that the way back begins while the new page
  // has hardly arrived.
  await expect(page).toHaveURL(/networkSetting/)
  await page.goBack()
  await title.waitFor()

  // With no page below it, the back mark would lead home.
  await go(page, '/pages/users/app_update/privacySetting')
  await page.getByRole('heading', { name: /隐私/ }).first().waitFor()
  await page.getByRole('button', { name: '返回' }).tap()
  await expect(title).toBeVisible()
})
