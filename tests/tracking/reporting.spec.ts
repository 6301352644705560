/*
 * Checks what the client hands on: address data to the page that opens, and events to
 * `uni.report`. The tests reach into the running client, by a mixin or by putting a collecting
 * function in place of `uni.report`, which works only once the client has started. That is why
 * each begins by waiting for the tab bar.
 */
import type { App } from 'vue'
import type { Target } from '@/composables/navigation/uigo'
import { expect, test } from '../brisoma'
import { button, chooseBasicPhotos, plainOffer } from '../buying/steps'
import { go } from '../go'
import { goodsAddress } from '../goods'

test.beforeEach(async ({ page }) => {
  await page.goto('/')
  await page.locator('.tabbar').waitFor()
})

test('a page reads what it is told in its address as it was sent', async ({ page }) => {
  // The values hold characters that mean something in an address, and one is already encoded, so
  // decoding once too often or too seldom would change them.
  const told = { url: 'https://mall.example/?q=%E4%B8%AD&r=1#top', text: '手办 & 50% + a=b', record: '{"a":[1]}' }
  // Not awaited here, because the promise settles only when a page's `onLoad` runs, and the
  // navigation below brings that about.
  const read = page.evaluate(() => new Promise((onLoad) => {
    const { __vue_app__: app } = document.querySelector('#app') as unknown as { __vue_app__: App }
    app.mixin({ onLoad })
  }))
  await go(page, { path: '/public/webview', data: told })
  expect(await read).toEqual(told)
})

test('every page reports under its own name when it comes and goes', async ({ page }) => {
  await page.evaluate(() => {
    const reports: string[] = []
    Object.assign(uni, { report: (event: string, { type }: { type: string }) => reports.push(`${event} ${type}`), reports })
  })
  const reports = () => page.evaluate(() => (uni as unknown as { reports: string[] }).reports.filter(report => report.includes('页面_')))
  const expected: string[] = []
  // Each step lists only what it adds. The whole list so far is compared every time, so a report
  // that is doubled or out of order fails as well. `closePageGo` unloads the login page, which is
  // why going back shows the index.
  const steps: [Target, string[]][] = [
    ['/pages/users/newLogin/index', ['index 页面_onHide', 'login 页面_onLoad', 'login 页面_onShow']],
    [{ type: 'closePageGo', path: '/pages/users/order_confirm/index' }, ['login 页面_onUnload', 'orderConfirm 页面_onLoad', 'orderConfirm 页面_onShow']],
    ['back', ['orderConfirm 页面_onUnload', 'index 页面_onShow']],
  ]
  for (const [target, reported] of steps) {
    await go(page, target)
    expected.push(...reported)
    await expect.poll(reports).toEqual(expected)
  }
})

test.describe('on a product\'s page', () => {
  test.use({ loggedIn: true })

  test('a purchase begins once for the reports, whatever has opened the picker', async ({ page, service }) => {
    const offer = plainOffer(service, 'RAKUTEN')
    const addToCart = button(page, '加入购物车')
    await page.goto(goodsAddress(offer))
    await addToCart.waitFor()
    await page.evaluate(() => {
      const names: string[] = []
      Object.assign(uni, { report: (event: string) => names.push(event), names })
    })
    const begun = () => page.evaluate(() => (uni as unknown as { names: string[] }).names.filter(name => name === 'product_detail_add_cart_click').length)

    await addToCart.tap()
    await button(page, '继续购买').tap()
    // Waits until one button is left, so that the next tap confirms in the picker and does not hit
    // the page's own pair of buttons.
    await expect(page.locator('.action-bar .action')).toHaveCount(1)
    await addToCart.tap()
    await chooseBasicPhotos(page)
    await expect(page.locator('.action-bar .bouncing')).toBeVisible()
    expect(await begun()).toBe(1)

    await page.getByText('可选').first().tap()
    await expect(page.getByRole('dialog', { name: '规格' })).toBeVisible()
    await addToCart.tap()
    await expect(page.getByRole('dialog', { name: '选择服务' })).toBeVisible()
    // This time the picker was opened by its row and not by the button, and the purchase still
    // adds exactly one: 1 becomes 2.
    expect(await begun()).toBe(2)
  })
})
