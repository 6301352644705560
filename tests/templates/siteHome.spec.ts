/*
 * Drives the home page of a site in a browser, against a service whose world the tests read and
 * alter directly. One test walks from the list of sites to a paid order, one works through the
 * modules of a full page, and one breaks modules and requests to see what remains. Changes to the
 * world come before the navigation, so that the page loads with them in place. Most expected
 * counts are computed from the same world, so they follow its data.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { siteHomePage } from '@/config/pages'
import { expect, test } from '../brisoma'
import { button, chooseBasicPhotos, demoUser, picker } from '../buying/steps'
import { boxOf } from '../cart/cart'
import { expectSuccess, payButton, payType } from '../checkout/steps'
import { offerOf } from '../goods'
import { typePayPassword } from '../payPassword'

test.use({ loggedIn: true })

const hardoff = ({ world }: Service) => world.sites.find(({ value }) => value === 'HARDOFF')!
const cards = (page: Page) => page.locator('.product-tabs .goods-item')
const tabs = (page: Page) => page.getByRole('tab')

async function chooseSite(page: Page, name: string) {
  await button(page, '站点').tap()
  await page.getByRole('dialog').getByText(name, { exact: true }).tap()
}

test('from the sites tab to a home page, a product, another variant, the cart and a paid order', async ({ page, service }) => {
  const { carts, orders, ledger } = service.world
  const user = demoUser(service)
  const offer = offerOf(service, 'lashinbang', ({ kind, variants }) => kind === 'badge' && variants.length > 1)
  // The last variant, because the last chip of the picker is tapped further down. Both must mean
  // the same one, or the code in the paid order would not match.
  const variant = offer.variants.at(-1)!
  variant.stock = 5
  // With the cart emptied first, `carts.of(user)[0]` below can only be the product this test adds.
  carts.remove(user, carts.of(user).map(({ cartId }) => cartId))
  ledger.adjust(user, 'balance', 100_000)

  await page.goto('/#/pages/site/index')
  await page.getByText('罗针盘').tap()
  await expect(tabs(page)).toHaveText(['推荐'])
  await page.getByRole('link', { name: offer.title, exact: true }).first().tap()
  await button(page, '加入购物车').tap()
  await button(page, '继续购买').tap()
  await picker(page).locator('.chip').last().tap()
  await button(page, '加入购物车').tap()
  await chooseBasicPhotos(page)
  await expect(page.getByText('添加购物车成功')).toBeVisible()

  await page.locator('.action-bar').getByText('购物车', { exact: true }).tap()
  await boxOf(page, carts.of(user)[0]).tap()
  await button(page, '立即下单').tap()
  await payType(page, '余额支付').tap()
  await payButton(page).tap()
  await typePayPassword(page)
  await expectSuccess(page)
  // An array in `toMatchObject` must have the same length, so the order has exactly one line,
  // while that line's other fields are ignored. If no order is found, the undefined value fails
  // the match.
  expect(orders.of(user).find(({ site }) => site === 'lashinbang')?.lines).toMatchObject([{ source: { variant: { code: variant.code } }, count: 1 }])
})

test('a full home page unfolds its introduction, gives its coupons once, pages its tabs and changes its site', async ({ page, service }) => {
  await page.goto(`/#${siteHomePage}?siteValue=hardoff`)
  await button(page, '查看全部').tap()
  await expect(button(page, '收起')).toBeVisible()
  await expect(page.getByText('1 / 2')).toBeVisible()

  await button(page, '一键领取').tap()
  await expect(button(page, '已领完')).toBeDisabled()
  expect(demoUser(service).coupons.filter(({ originSiteValue }) => originSiteValue?.includes('HARDOFF'))).toHaveLength(2)

  // Scrolling to the last card can bring in more cards, so scroll and count are repeated together
  // until the count equals the search's. `count()` itself does not wait; the retrying comes from
  // `toPass`.
  await expect(async () => {
    await cards(page).last().scrollIntoViewIfNeeded()
    expect(await cards(page).count()).toBe(service.world.products.search({ site: 'HARDOFF' }).length)
  }).toPass()
  await button(page, '回到顶部').tap()
  await page.getByRole('tab', { name: '乐器' }).tap()
  await expect(cards(page)).toHaveCount(service.world.products.offers.filter(({ site, kind }) => site === 'HARDOFF' && kind === 'guitar').length)

  await chooseSite(page, '罗针盘')
  await expect(tabs(page)).toHaveText(['推荐'])
  await chooseSite(page, '骏河屋')
  await expect(page).toHaveURL(/goods_cate\?siteValue=SURUGA/)
})

test('a template with missing, empty and broken modules shows the rest, and a failure can be tried again', async ({ page, service }) => {
  // Four entries go into `verticalProductModule`, but a single tab is expected: null, the entry
  // without a path and 空 must leave none. `guiseConfig` is JSON that breaks off, so parsing it
  // throws.
  Object.assign(hardoff(service), {
    guiseConfig: '{"siteIntro":',
    bannerConfig: undefined,
    displayKeywordModule: '[]',
    verticalProductModule: JSON.stringify([null, { name: '无路径' }, { name: '空', fetch_path: 'shelf', fetch_mark: 'dress' }, { name: '新品', fetch_path: 'new' }]),
  })
  service.faults.add({ path: 'commonMallData/getVerticalProducts', code: 500, times: 2 })
  service.faults.add({ path: 'coupon/site/index/template', code: 500, times: 1 })
  await page.goto(`/#${siteHomePage}?siteValue=HARDOFF`)
  await expect(page.getByText('店长推荐')).toBeVisible()
  await button(page, '重新加载').tap()
  await expect(tabs(page)).toHaveText(['新品'])
  await expect(cards(page)).toHaveCount(20)
  await expect(page.locator('.showcase')).toHaveCount(0)
})
