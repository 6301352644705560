/*
 * Sends data with signs that have a meaning in addresses, such as %, &, + and #, and compares what
 * the opened page's onLoad receives.
 */
import type { App } from 'vue'
import { expect, test } from './brisoma'

test('a page reads what it is told in its address as it was sent', async ({ page }) => {
  const told = { url: 'https://mall.example/?q=%E4%B8%AD&r=1#top', text: '手办 & 50% + a=b', record: '{"a":[1]}' }
  await page.goto('/')
  await page.locator('uni-page').waitFor()
  const read = await page.evaluate(data => new Promise((onLoad) => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
    // Mixed in before the navigation, so the next page to load settles the promise.
    app.mixin({ onLoad })
    app.config.globalProperties.uigo({ path: '/public/webview', data })
  }), told)
  expect(read).toEqual(told)
})
