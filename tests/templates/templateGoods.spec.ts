/*
 * Checks a product's page: its variant picker, quantity field, quick buy, seller, recommendations
 * and shared links. Each test picks an offer from the service's world by the trait it needs,
 * adjusts stock or settings there, and only then opens the page. What the page shows is compared
 * with the offer's own codes, values and title. The picker has to be open before a chip or the
 * field in it can be used.
 */
import type { Page } from '@playwright/test'
import type { Offer } from '../../sandbox/world/offer'
import { templatePage } from '@/domain/links/goodsPage'
import { translate } from '../../sandbox/world/translation'
import { expect, test } from '../brisoma'
import { button, demoUser, picker, plainOffer } from '../buying/steps'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true })

const open = (page: Page, offer: Offer) => page.goto(goodsAddress(offer))
/**
 * `hasText` matches a part of the text, so several chips can fit; the last of them is taken.
 */
const chip = (page: Page, value: string) => picker(page).locator('.chip').filter({ hasText: value }).last()
/**
 * With a single option, `values[0]` is enough to tell a variant's chip. More than two variants
 * guarantee the second and third that the test takes apart.
 */
const hasOneRow = ({ options, variants }: Offer) => options.length === 1 && variants.length > 2

test('a variant of Amazon is loaded as a product of its own; one that fails leaves the last', async ({ page, service }) => {
  const offer = plainOffer(service, 'AMAZON', hasOneRow)
  const [, second, third] = offer.variants
  await open(page, offer)
  await page.getByText('可选规格').tap()
  await chip(page, second.values[0]).tap()
  await expect(page.getByText(`商品ID: ${second.code}`)).toBeVisible()

  // The exact match below proves that the part up to the bar is not shown to the user.
  service.faults.add({ path: 'v2/products/detail', code: 500, message: 'hideContactBtn |该规格已下架', times: 1 })
  // Waits for the code of the second variant, not of the third that is tapped: after the failure
  // the page asks for the last good one again. The wait is set up before the tap so that a quick
  // answer is not missed.
  const again = page.waitForResponse(new RegExp(`products/detail\\?.*${second.code}`))
  await chip(page, third.values[0]).tap()
  await expect(page.getByText('该规格已下架', { exact: true })).toBeVisible()
  await again
  await expect(chip(page, second.values[0])).toHaveAttribute('aria-pressed', 'true')
  await expect(page.locator('.error-page')).toHaveCount(0)
})

test('typing rounds up and stops at 99, and plus goes on to the stock', async ({ page, service }) => {
  const offer = plainOffer(service, 'lashinbang')
  // A stock of 200 lies well above 99, so the limit on typing cannot be mistaken for the limit of
  // the stock.
  offer.variants.forEach(variant => variant.stock = 200)
  await open(page, offer)
  await page.getByText('可选规格').tap()
  const field = picker(page).getByRole('spinbutton')
  // The rounds build on each other: 2.2 becomes 3, 0 is expected to leave the 3 of the round
  // before, and 150 is cut to 99.
  for (const [typed, taken] of [['2.2', '3'], ['0', '3'], ['150', '99']]) {
    await field.fill(typed)
    await field.blur()
    await expect(field).toHaveValue(taken)
  }
  await expect(page.getByText('单个商品数量不能大于99')).toBeVisible()
  await button(page, '增加数量').tap()
  await expect(field).toHaveValue('100')
})

test('a variant that is only announced tells when, and quick buy makes no order of it', async ({ page, service }) => {
  const offer = offerOf(service, 'lashinbang', ({ release, variants }) => release && variants.length > 1)
  // With stock in every variant, a disabled button cannot be put down to the product being sold
  // out.
  offer.variants.forEach(variant => variant.stock = 5)
  demoUser(service).quickBuy = { enabled: true, preferences: { skipRiskWarning: true } }
  await open(page, offer)
  await expect(page.locator('.tool.on')).toContainText('速购模式')
  await button(page, '预约商品').tap()
  await expect(button(page, /日元｜余额支付/)).toBeEnabled()
  await chip(page, offer.variants[1].values.at(-1)!).tap()
  await expect(button(page, '余额支付')).toBeDisabled()
  await expect(page.getByText('预售开始时间：')).toBeVisible()
  await expect(page.locator('.action-bar .action')).toHaveText(['即将预售'])
})

test('a link to another site leaves the current one, while seller and recommendations go by the page\'s', async ({ page, service }) => {
  const offer = plainOffer(service, 'HARDOFF')
  // Gives the client a site to come from. The check of `SiteValue` at the end shows that looking
  // at a product of HARDOFF has not replaced it.
  await page.goto('/#/pages/site/index')
  await expect(page.getByText('罗针盘')).toBeVisible()
  await open(page, offer)
  await button(page, '翻译').tap()
  await expect(page.locator('.summary .title')).toHaveText(translate(offer.title))
  await expect(page.getByText('翻译内容由第三方提供')).toBeInViewport()
  const following = page.waitForRequest(/collect\/addSeller/)
  await button(page, '收藏卖家').tap()
  expect((await following).postDataJSON()).toMatchObject({ originSite: 'HARDOFF', sellerId: offer.seller.id })
  expect(await page.evaluate(() => localStorage.getItem('SiteValue'))).not.toContain('HARDOFF')

  const [other] = service.world.products.like(offer)
  await page.locator('.related-card').first().tap()
  await expect(page.getByText(`商品ID: ${other.code}`)).toBeVisible()
})

test('a shared key names the site, even of a product that only its site\'s own call knows', async ({ page, service }) => {
  const offer = offerOf(service, 'HARDOFF', ({ ownCallOnly }) => ownCallOnly)
  // The address carries only the id and the key, so the site has to come from this record, which
  // must exist before the page opens.
  service.world.shares.set('key', { id: offer.id, originSite: 'HARDOFF', pid: 1 })
  await page.goto(`/#${templatePage}?id=${offer.id}&key=key`)
  await expect(page.locator('.summary .title')).toHaveText(offer.title)
})
