import type { App } from 'vue'
import { expect, test } from '../brisoma'

// The framework rejects the navigation with a bare record.
test.use({ expectedErrors: /^Object$/ })

test('an unknown address lands on the home page', async ({ page }) => {
  await page.goto('/#/pages/no/such/page')
  await expect(page).toHaveURL(/#\/(pages\/index\/index)?$/)
})

test('a page that opens an unknown address leads to the home page', async ({ page }) => {
  await page.goto('/#/pages/users/newLogin/index')
  await page.locator('uni-page').waitFor()
  await page.evaluate(() => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
    app.config.globalProperties.uigo('/pages/no/such/page')
  })
  await expect(page).toHaveURL(/#\/(pages\/index\/index)?$/)
})
