/*
 * Walks through the client as a user would, with drawn views. Actions go to the Playwright page of
 * the view in front, while the phone object opens addresses, presses the back key and runs code
 * beside the logic. Each navigation brings another view, so a test has to fetch the view again
 * before it looks at the next page.
 */
import { detailsPage } from '@/domain/links/goodsPage'
import { offerOf } from '../goods'
import { stroke } from '../touch'
import { systems } from './device/model'
import { arriveAt, expect, test } from './phone'

for (const system of systems) {
  test.describe(system, () => {
    test.use({ system, loggedIn: true })

    test('the page follows a finger on its coupons, the feed goes on past its first page, a card opens its product, and the back key leads home', async ({ phone, service }) => {
      const home = await arriveAt(phone, '/pages/index/index')
      const coupon = home.locator('.coupons .ticket').first()
      // A trial tap scrolls the coupon into view and waits until it can be tapped, but doesn't
      // tap, so the box measured next is where the finger can really land.
      await coupon.tap({ trial: true })
      const { x, y } = (await coupon.boundingBox())!
      await stroke(home, { x: x + 50, y: y + 50 }, 0, -200)
      // The finger moves 200 pixels up and the page has to follow by more than 150: a coupon at
      // 500 must come to lie above 350.
      await expect.poll(async () => (await coupon.boundingBox())!.y).toBeLessThan(y - 150)

      const cards = home.locator('.product-card')
      await expect(async () => {
        // New cards change which one is last, so each attempt looks it up again, and the short
        // timeout lets a stuck attempt give way to the next.
        await cards.last().scrollIntoViewIfNeeded({ timeout: 1000 })
        expect(await cards.count()).toBeGreaterThan(30)
      }).toPass()

      const titles = service.world.products.search({ site: 'mercari' }).map(({ title }) => title)
      const shown = await cards.allInnerTexts()
      // Picks the last card whose text contains one of the titles found above: with matches true,
      // false, true, false it taps the card at index 2.
      await cards.nth(shown.map(text => titles.some(title => text.includes(title))).lastIndexOf(true)).tap()
      const product = await arriveAt(phone, detailsPage)
      await expect(product.locator('#past1')).toBeVisible()

      phone.pressBack()
      await arriveAt(phone, '/pages/index/index')
    })
  })
}

test('a description in HTML is shown', async ({ phone, service }) => {
  await phone.open(`${detailsPage}?siteValue=RAKUTEN&id=${encodeURIComponent(offerOf(service, 'RAKUTEN').id)}`)
  await expect((await phone.view()).locator('#past1')).toContainText('日本国内正規品')
})

test('a shop whose name comes late shows it, and can be left', async ({ phone, service }) => {
  // The delay leaves time to see the page without the name before the heading appears.
  service.faults.add({ path: 'mercari/suruga/shop/detail', delay: 2000 })
  await phone.open('/subPackages/search/shopsSuruga/index')
  const shop = await phone.view()
  await expect(shop.getByText('查看全部')).toBeVisible()
  await expect(shop.getByRole('heading', { name: '骏河屋官方店' })).toBeVisible()
  phone.pressBack()
  await arriveAt(phone, '/pages/index/index')
})

test('pages have the page\'s colour, and those that lie over another have none', async ({ phone }) => {
  const transparent = phone.run<string[]>('__uniRoutes.filter(route => route.meta.background === "transparent").map(route => route.path)')
  expect(transparent).toHaveLength(3)
  await expect((await phone.view()).locator('body')).toHaveCSS('background-color', 'rgb(248, 248, 248)')
  // Without an update to offer, its page would close at once.
  phone.run('getApp().$pinia.state.value.setting.appUpdate.url = "https://brisoma.example/download"')
  for (const address of transparent) {
    await phone.open(address)
    await expect((await phone.view()).locator('body'), address).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)')
  }
})

test.describe('an iPhone that is opened on its side', () => {
  test.use({ system: 'iOS', isSideways: true })

  test('has its header in the usual place once it stands upright', async ({ phone }) => {
    const search = (await phone.view()).locator('.header .search')
    // The phone turns upright only some time after the client asks for it, so the position is
    // polled. Upright it is 390 wide with 59 pixels taken at the top, and the search has to lie
    // within both.
    await expect.poll(async () => {
      const { x, y, width } = (await search.boundingBox())!
      return x + width < 390 && y > 59
    }).toBe(true)
  })
})
