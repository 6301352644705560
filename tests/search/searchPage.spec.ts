/*
 * Tests the search page itself: what a typed word leads to, be it results, a product, a coupon or
 * the debug page, and how the history, the site picker and the newcomer's guide behave. Words go
 * through one input and Enter, and the outcome is mostly read from the address. Some tests change
 * the sandbox's user or sites before the page opens, and read the user again afterwards to see
 * what the service was told.
 */
import type { Page } from '@playwright/test'
import { readDeveloperSettings } from '../../tools/settings'
import { expect, test } from '../brisoma'
import { go } from '../go'
import { offerOf } from '../goods'
import { prepareSearch } from './results'

test.use({ loggedIn: true })

const searchPage = '/#/subPackages/search/search/index'
const field = (page: Page) => page.locator('.search-box input')

async function search(page: Page, text: string) {
  await field(page).fill(text)
  await field(page).press('Enter')
}

async function chooseSite(page: Page, name: string) {
  await page.getByRole('button', { name: '站点', exact: true }).tap()
  await page.getByRole('dialog', { name: '站点' }).getByText(name, { exact: true }).tap()
}

test('keywords open their results and stay in the history until they are deleted', async ({ page, service }) => {
  const [user] = service.world.users.list
  // Four older words are given, so the new one makes five while the folded history shows four; the
  // oldest in the row stays hidden until it is unfolded.
  user.searched = ['甲', '乙', '丙', '丁'].map((keyword, id) => ({ id: 900 + id, keyword }))
  await page.goto(searchPage)
  // The outer spaces must be gone from the history, while the "&" inside stays as typed.
  await field(page).pressSequentially(' 相机 & 镜头 ')
  await field(page).press('Enter')
  await expect(page).toHaveURL(/subPackages\/search\/goodsList\/index\?gsChain=search_keyword$/)
  await expect(page.getByRole('status')).toBeVisible()
  await page.goBack()

  const history = page.locator('.history')
  // Chips without any text are passed over, so the four words can be compared as a whole list.
  await expect(history.locator('.app-chip', { hasText: /\S/ })).toHaveText(['相机 & 镜头', '甲', '乙', '丙'])
  await history.getByRole('button', { name: '展开' }).tap()
  await history.locator('.app-chip', { hasText: '丁' }).getByLabel('删除').tap()
  await expect(history).not.toContainText('丁')
  // Five words less the deleted one; this looks at the service's data and not just at the page.
  expect(user.searched).toHaveLength(4)

  await history.getByLabel('将清空历史搜索记录！').tap()
  await page.getByRole('button', { name: '确认' }).tap()
  await expect(history).toBeHidden()
  expect(user.searched).toEqual([])
})

test('a coupon code is claimed once, and searched for after that', async ({ page }) => {
  await page.goto(searchPage)
  await search(page, 'code-煤炉9折')
  await expect(page.getByRole('dialog', { name: '恭喜领取了' })).toContainText(/煤炉9折券\s*10\s*% OFF/)
  await page.getByRole('button', { name: '好的' }).tap()
  await expect(page).toHaveURL(/search\/search\/index$/)

  // The field still holds the code, so Enter sends it a second time: the claim is refused with a
  // message, and the word goes on to the results.
  await field(page).press('Enter')
  await expect(page.getByText('优惠券已被领完')).toBeVisible()
  await expect(page).toHaveURL(/goodsList/)
})

test('a link of another site opens its product, and makes that site the current one', async ({ page, service }) => {
  const offer = offerOf(service, 'SURUGA')
  await page.goto(searchPage)
  // The query added to the link must not keep the product from being recognised.
  await search(page, `${offer.url}?crid=1`)
  await expect(page).toHaveURL(new RegExp(`subPackages/pagesOther/goods_details/index\\?id=${offer.id}`))
  await expect(page.getByText(offer.title).first()).toBeVisible()
  await page.goBack()

  // The refusal of a one-letter word serves as the sign that the site of the link is now the
  // current one.
  await search(page, 'a')
  await expect(page.getByText('搜索关键词过短')).toBeVisible()
})

test('on Suruga-ya a word with a number is searched for, and the id of a product opens it', async ({ page, service }) => {
  await prepareSearch(page, 'SURUGA')
  await page.goto(searchPage)
  // A word with digits could be an id as well, yet without a special answer from the detail call
  // it has to end in the results.
  await search(page, 'camera35')
  await expect(page).toHaveURL(/search\/goodsList/)
  await page.goBack()
  // From here the detail call answers with code 200, and the next word is taken for a product's id
  // and opens it.
  service.faults.add({ path: 'products/suruga/detail', code: 200 })
  await search(page, 'ZHO123456')
  await expect(page).toHaveURL(/goods_details\/index\?id=ZHO123456/)
})

test('who gives a search up while its site is asked about the word is left where he has gone', async ({ page, service }) => {
  await prepareSearch(page, 'SURUGA')
  await page.goto('/')
  const box = page.locator('uni-view.search')
  await box.tap()
  // Holds the answer for a second, long enough to leave the page while the question is still open.
  service.faults.add({ path: 'products/suruga/detail', delay: 1000 })
  const answered = page.waitForResponse(/suruga\/detail/)
  await Promise.all([page.waitForRequest(/suruga\/detail/), search(page, 'camera35')])
  await page.goBack()
  // Goes on after the late answer has come. Had it still led to the results, the search box could
  // not be opened from the start page below.
  await answered
  await box.tap()
  await expect(field(page)).toBeFocused()
  await page.goBack()
  await expect(box).toBeVisible()
})

test('the picker has its say about sites, and a hot word of a tag leaves the search on all sites', async ({ page, service }) => {
  // Set before the page opens, so the client already learns of the maintenance when it first asks
  // for the sites.
  service.world.sites.find(({ value }) => value === 'RAKUMA')!.isUnderMaintenance = true
  await page.goto(searchPage)
  await chooseSite(page, 'RAKUMA')
  await page.getByRole('dialog', { name: '提示' }).filter({ hasText: '系统维护中' }).getByRole('button').tap()
  await page.getByText('闪电市场').tap()
  // Declining the trial notice has to leave the former site pressed.
  await page.getByRole('dialog').filter({ hasText: '公测' }).getByRole('button', { name: '取消' }).tap()
  await expect(page.getByRole('button', { pressed: true })).toContainText('煤炉mercari')

  await page.getByText('全站搜索').tap()
  await expect(page.getByRole('switch', { name: '只显示在售' })).toBeHidden()
  await page.getByRole('tab', { name: '乐天市场' }).tap()
  await page.getByRole('button', { name: '抹茶' }).tap()
  // The chosen tab appears merely as the default site in the address.
  await expect(page).toHaveURL(/goodsList\/index\?defaultSite=RAKUTEN&gsChain=search_keyword$/)
})

test('the code of the build opens the debug page', async ({ page }) => {
  await page.goto(searchPage)
  // The code comes from the developer settings, and filling the field is enough: no Enter follows.
  await field(page).fill(readDeveloperSettings().debugCode)
  await expect(page).toHaveURL(/public\/debug/)
})

test('a newcomer is shown the two switches once', async ({ page, service }) => {
  const [user] = service.world.users.list
  service.world.greetings.guides.add('search')
  await page.goto('/')
  await page.locator('uni-view.search').tap()
  await expect(page.getByText('多站点自由探索&一键开启翻译')).toBeVisible()
  await page.getByRole('button', { name: '知道了' }).tap()
  await expect(field(page)).toBeFocused()
  // Polled, because the service hears of the seen guide some time after the button is tapped.
  await expect.poll(() => user.seenGuides).toContain('search')
})

test.describe('a guest', () => {
  test.use({ loggedIn: false })

  test('searches for what looks like a coupon code, where the service lets guests look around', async ({ page }) => {
    // Listens before the start page loads and waits for these settings, so the search below is
    // made with them already received.
    const settings = page.waitForResponse(/\/api\/front\/share/)
    await page.goto('/')
    await settings
    // Cuts off the leading "/#", leaving the path within the app.
    await go(page, searchPage.slice(2))
    await search(page, '图书券')
    await expect(page).toHaveURL(/goodsList/)
  })
})
