/*
 * Taps through the tab bar and checks address and lit tab, then sets the home page's scroll
 * position in the store to see the first tab change its name.
 */
import type { Page } from '@playwright/test'
import type { App } from 'vue'
import { expect, test } from '../brisoma'

const bar = (page: Page) => page.locator('.tabbar:visible')
const lit = (page: Page) => bar(page).locator('.on')

/** The home page is scrolled this far. */
const scrollHome = (page: Page, top: number) => page.evaluate((top) => {
  const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
  client.config.globalProperties.$pinia.state.value.app.indexScrollTop = top
}, top)

test('the tabs lead to their pages, and the first one offers the way back up a long home page', async ({ page }) => {
  await page.goto('/')
  // The home page comes last, so that the scroll checks start from it. Its address is empty and is
  // matched as `#/` alone.
  for (const [name, address] of [['分类', 'site'], ['购物车', 'order_addcart'], ['我的', 'my'], ['首页', '']]) {
    await bar(page).getByText(name).tap()
    await expect(page).toHaveURL(new RegExp(address ? `#/pages/${address}/index$` : '#/$'))
    await expect(lit(page)).toHaveText(name)
  }
  await expect(page.locator('uni-tabbar')).toBeHidden()

  // The limit is exclusive: 400 still reads as home, 401 offers the way up.
  await scrollHome(page, 400)
  await expect(lit(page)).toHaveText('首页')
  await scrollHome(page, 401)
  await expect(lit(page)).toHaveText('回到顶部')
  await bar(page).getByText('购物车').tap()
  // `indexScrollTop` isn't put back here, yet away from home the tab has its plain name again.
  await expect(bar(page)).toContainText('首页')
})
