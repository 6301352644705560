/*
 * Tests the page of the sites and the browsing of a single site by its categories, with the user
 * logged in. The sandbox's world supplies the expected titles, mostly through shelf, while titles
 * reads those on the page. Since titles reads once without waiting, it is handed to expect.poll,
 * which repeats it until both lists agree.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { placeOf } from '../../sandbox/world/catalogue'
import { expect, test } from '../brisoma'
import { demoUser } from '../buying/steps'

test.use({ loggedIn: true })

const categoryPage = '/#/subPackages/pagesOther/goods_cate/goods_cate'
/**
 * Exact matching keeps a name from also finding tabs that merely contain it.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const titles = (page: Page) => page.locator('.goods-item').evaluateAll(all => all.map(card => card.getAttribute('aria-label')))
/**
 * The kind is turned into its category on the shelf, and the site's goods there are the expected
 * ones. Its type is borrowed from the first parameter of placeOf.
 */
const shelf = ({ world }: Service, site: string, kind: Parameters<typeof placeOf>[0]) =>
  world.products.search({ site, category: placeOf(kind).category }).map(({ title }) => title)

test('the names of the groups follow the scrolling, and their news are marked until seen', async ({ page, service }) => {
  service.world.sites.find(({ value }) => value === 'ZOZOTOWN')!.isRead = true
  // The low window makes the groups longer than the screen, so that there is something to scroll.
  await page.setViewportSize({ width: 390, height: 480 })
  await page.goto('/#/pages/site/index')
  await expect(page.locator('.unread')).toHaveText('综合购物')

  await tab(page, '综合购物').tap()
  await expect(page.getByText('代购任意商品')).toBeInViewport()
  await expect(tab(page, '综合购物')).toHaveAttribute('aria-selected', 'true')
  // The wheel acts where the mouse is, so the mouse must rest on the list first. The distance is
  // ample to reach the top, where the first group is selected again.
  await page.getByText('ZOZOTOWN').hover()
  await page.mouse.wheel(0, -2000)
  await expect(tab(page, '二手闲置')).toHaveAttribute('aria-selected', 'true')

  await page.reload()
  // Waiting for the tabs matters, because a page still empty would have no marks either.
  await expect(tab(page, '综合购物')).toBeVisible()
  await expect(page.locator('.unread')).toHaveCount(0)
})

test('a market that has closed to the user goes once their record tells so', async ({ page, service }) => {
  const market = page.getByText('闪电市场')
  await page.goto('/#/pages/site/index')
  await expect(market).toBeVisible()
  // Listening starts before the tap that causes the call. The end of the pattern admits a query or
  // nothing, so longer paths below front/user don't match.
  const record = page.waitForResponse(/front\/user(?:\?|$)/)
  demoUser(service).info.transferType = 1
  await page.getByText('我的', { exact: true }).tap()
  await record
  await page.getByText('分类', { exact: true }).filter({ visible: true }).tap()
  // Another site has to be in sight first; otherwise the market would count as hidden on a list
  // not yet drawn.
  await expect(page.getByText('ANIMATE')).toBeVisible()
  await expect(market).toBeHidden()
})

test('the home page searches the same site as before, after a closed one, a declined one and the purchasing agent', async ({ page, service }) => {
  // Three sites are tapped in turn, and none may become the one searched from the home page: this
  // one is closed, the next is declined in its dialog, and the agent has a page of its own.
  service.world.sites.find(({ value }) => value === 'SURUGA')!.isUnderMaintenance = true
  await page.goto('/#/pages/site/index')
  await page.getByText('骏河屋').tap()
  await page.getByRole('button', { name: '我知道了' }).tap()
  await page.getByText('闪电市场').tap()
  await page.getByRole('button', { name: '取消' }).tap()
  await page.getByText('代购任意商品').tap()
  await expect(page).toHaveURL(/subPackages\/pages\/purchasingAgent\/index/)
  await page.goBack()

  await page.getByText('首页', { exact: true }).filter({ visible: true }).tap()
  await page.getByText('请输入关键词/商品ID/网址').tap()
  await page.locator('.search-box input').fill('手办')
  await page.keyboard.press('Enter')
  // The goods still come from Mercari. At most 40 titles are compared, so of 55 matches the first
  // 40 would be expected.
  await expect.poll(() => titles(page)).toEqual(service.world.products.search({ site: 'mercari', keyword: '手办' }).map(({ title }) => title).slice(0, 40))
})

test('shops of the agent load after a failure, and open with their whole address', async ({ page, service }) => {
  service.faults.add({ path: 'originSite/list', code: 500, times: 1 })
  await page.goto('/#/pages/site/index')
  await tab(page, '帮你买').tap()
  await page.getByRole('button', { name: '重新加载' }).tap()
  await page.getByText('同人堂').tap()
  await expect(page).toHaveURL(/subPackages\/pages\/purchasingAgent\/index/)
  // This piece belongs to the shop's own address. Left unencoded, its ampersand would end that
  // address early and make the rest a parameter of the page.
  expect(page.url()).not.toMatch(/&from=top/)
})

test('a site is browsed by its categories, and a late answer stays out of the next one', async ({ page, service }) => {
  await page.goto('/#/pages/site/index')
  await page.getByText('骏河屋').tap()
  await expect(page).toHaveURL(/subPackages\/pagesOther\/goods_cate\/goods_cate\?siteValue=SURUGA&gsChain=category_site/)
  await expect(page.locator('.goods-item').first()).toBeVisible()

  // Only the first search is held up, by half a second, so the answer for the badges arrives after
  // the one for the figures.
  service.faults.add({ path: 'products/suruga/search', delay: 500, times: 1 })
  const late = page.waitForResponse(new RegExp(`suruga/search.*cid=${placeOf('badge').category}`))
  await tab(page, '徽章').tap()
  await tab(page, '手办').tap()
  // Comparing before the late answer is in would prove nothing, as the figures could still be
  // replaced by badges.
  await late
  await expect.poll(() => titles(page)).toEqual(shelf(service, 'SURUGA', 'figure'))

  await page.getByRole('button', { name: '站点', exact: true }).tap()
  await page.getByRole('dialog').getByText('ZOZOTOWN', { exact: true }).tap()
  await tab(page, placeOf('hat').shelf.name[1]).tap()
  await expect.poll(() => titles(page)).toEqual(shelf(service, 'ZOZOTOWN', 'hat'))

  await page.locator('.goods-item').first().tap()
  await expect(page).toHaveURL(/subPackages\/pagesOther\/goods_details\/index.*gsChain=category_site/)
  await page.goBack()
  // Going back from the goods must find the category still chosen, not the first one.
  await expect(tab(page, placeOf('hat').shelf.name[1])).toHaveAttribute('aria-selected', 'true')
})

test('the auctions show each category as a whole', async ({ page, service }) => {
  // Within this test shelf is the record from placeOf and hides the function of that name.
  const { shelf, department, departmentName } = placeOf('camera')
  // The search takes the department, so goods from its different shelves are expected together,
  // and no tab for a single shelf may show.
  const goods = service.world.products.search({ site: 'YAHOO-AUCTIONS', category: department })
  await page.goto(`${categoryPage}?siteValue=yahoo-auctions`)
  await tab(page, departmentName[1]).tap()
  await expect.poll(() => titles(page)).toEqual(goods.map(({ title }) => title).slice(0, 40))
  await expect(tab(page, shelf.name[1])).toBeHidden()
})

test('categories that fail can be asked for again, and unfold into a grid', async ({ page, service }) => {
  service.faults.add({ path: 'category/list', code: 500, times: 1 })
  await page.goto(`${categoryPage}?siteValue=rakuten`)
  await page.getByRole('button', { name: '重新加载' }).tap()
  await page.getByRole('button', { name: '展开' }).tap()
  // The grid picks the department, whose shelves then appear as tabs, the keyboards among them.
  await page.getByRole('dialog', { name: '选择类别' }).getByText('数码家电').tap()
  await tab(page, '键盘').tap()
  await expect.poll(() => titles(page)).toEqual(shelf(service, 'RAKUTEN', 'keyboard'))
})

test('the self-operated store is shown by its mall', async ({ page }) => {
  await page.goto(`${categoryPage}?siteValue=selfstore&gsChain=category_site`)
  // The pattern is closed at the end, so gsChain has to be passed on while siteValue is dropped.
  await expect(page).toHaveURL(/subPackages\/pagesB\/selfOperatedMall\/index\?gsChain=category_site$/)
})
