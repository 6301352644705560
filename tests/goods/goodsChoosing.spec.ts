/*
 * Chooses variants of a product in its picker and watches price, stock, quantity and the buttons
 * below follow. Most tests shape an offer in the service's world first, open the picker, and
 * compare what it shows with that offer. Two kinds of goods differ: the dress has all its variants
 * on one page, while a variant of Animate is loaded from the service when chosen. Where a refresh
 * or a failure is involved, it is set up before the action that triggers the request.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { Offer } from '../../sandbox/world/offer'
import { expect, test } from '../brisoma'
import { goodsAddress, holdRefresh, offerOf } from '../goods'
import { stroke } from '../touch'

test.use({ loggedIn: true })

/**
 * Writes an amount as the page does, with commas: 12500 becomes 12,500.
 */
const yen = (amount: number) => amount.toLocaleString('en')
const picker = (page: Page) => page.getByRole('dialog', { name: '规格' })
/**
 * Allows a sold-out mark after the label but nothing else. Without the anchors, a label as short
 * as S or L would also find any longer one containing it.
 */
const chip = (page: Page, label: string) => picker(page).locator('.chip').filter({ hasText: new RegExp(`^\\s*${label}\\s*(售罄)?\\s*$`) })
const chosen = (page: Page) => picker(page).locator('.chip.chosen')
const amount = (page: Page) => picker(page).locator('.amount')
const buttons = (page: Page) => page.locator('.action-bar .action')

async function openPicker(page: Page, offer: Offer) {
  await page.goto(goodsAddress(offer))
  await page.getByText('可选规格').first().tap()
}

/** In two colours and two sizes; the large one costs 500 more, and in blue it is sold out. */
function dress(service: Service): Offer {
  const offer = offerOf(service, 'RAKUTEN')
  // The first variant keeps the offer's own code, as its place 0 gives an empty ending; the others
  // get 1, 2 and 3 appended. Their order counts, since the pictures are swiped in it.
  const variants = ([['赤', 'S', 8], ['赤', 'L', 2], ['青', 'S', 6], ['青', 'L', 0]] as const).map(([colour, size, stock], place) =>
    ({ values: [colour, size], code: `${offer.code}${place || ''}`, extra: size === 'L' ? 500 : 0, stock }))
  // The names of the options stand in the same order as the values of each variant: colour, then
  // size.
  return Object.assign(offer, { options: ['カラー', 'サイズ'], variants })
}

test('choosing changes price and stock, and what is sold out can\'t be chosen', async ({ page, service }) => {
  const offer = dress(service)
  await openPicker(page, offer)
  await expect(amount(page)).toHaveText(yen(offer.price))
  await expect(picker(page).locator('.stock')).toHaveText('库存: 8')

  await chip(page, 'L').tap()
  await expect(amount(page)).toHaveText(yen(offer.price + 500))
  // The picker opens on 赤 in S, with 8 in stock. In L there are 2, and so few are announced in
  // other words.
  await expect(picker(page).locator('.stock')).toHaveText('仅存: 2')
  await expect(chip(page, '青')).toContainText('售罄')
  // With L chosen, blue can't be had, so this tap does nothing. The next one lets go of L, which
  // leaves red alone and makes blue available again through its small size.
  await chip(page, '青').tap()
  await chip(page, 'L').tap()
  await expect(chosen(page)).toHaveText(['赤'])
  await chip(page, '青').tap()
  await expect(chosen(page)).toHaveText(['青'])

  await buttons(page).getByText('加入购物车').tap()
  // Only the colour is chosen at this point, so the purchase must be held up by the request for a
  // choice.
  await page.getByRole('button', { name: '继续购买' }).tap()
  await expect(page.getByText('请选择规格')).toBeVisible()
  // Taps near the top, because the middle of the mask, where a tap goes by default, may lie under
  // the picker.
  await page.locator('.app-layer.bottom > .layer-mask').tap({ position: { x: 200, y: 120 } })
  await expect(picker(page)).toBeHidden()
})

test('swiping the pictures of the variants chooses them', async ({ page, service }) => {
  const offer = dress(service)
  await openPicker(page, offer)
  await picker(page).locator('.photo').tap()
  // One picture for each of the four variants. The second belongs to 赤 in L, so a single swipe has
  // to choose both and add 500 to the price.
  await expect(page.locator('.variants')).toContainText('1 / 4')
  await stroke(page, { x: 340, y: 400 }, -300)
  await expect(page.locator('.variants')).toContainText('2 / 4')
  await page.locator('.variants .close').tap()
  await expect(chosen(page)).toHaveText(['赤', 'L'])
  await expect(amount(page)).toHaveText(yen(offer.price + 500))
})

test('the choice and its quantity outlast a refresh that changes the prices, and another variant begins with one', async ({ page, service }) => {
  const offer = dress(service)
  const before = offer.price
  await openPicker(page, offer)
  // The service's price rises by 1111, but the refresh is held back before the reload. The picker
  // therefore shows the old price plus 500 first, and 1611 above the old price after the release.
  offer.price += 1111
  const release = await holdRefresh(page)
  await page.reload()
  await page.getByText('可选规格').first().tap()
  await chip(page, 'L').tap()
  await expect(amount(page)).toHaveText(yen(before + 500))
  const quantity = picker(page).getByRole('spinbutton')
  // At 2 the quantity can be lowered; while the field is empty, the button before it is off.
  // Leaving the empty field must bring back the 2 instead of a zero or a one.
  for (const typed of ['2', '']) {
    await quantity.fill(typed)
    // Browsers' fields tell of a quick change a moment later.
    await expect(picker(page).locator('.off + .counter-count')).toHaveCount(typed ? 0 : 1)
    await quantity.blur()
    await expect(quantity).toHaveValue('2')
  }
  release()
  await expect(amount(page)).toHaveText(yen(offer.price + 500))
  await expect(chosen(page)).toHaveText(['赤', 'L'])
  await expect(quantity).toHaveValue('2')
  // Another variant has its own stock, so the quantity starts again at one instead of keeping the
  // 2.
  await chip(page, 'S').tap()
  await expect(quantity).toHaveValue('1')
})

test('a variant of Animate is loaded as a product of its own; one that is gone or out of reach leaves the last', async ({ page, service }) => {
  // Every variant must be in stock, as a chip that is sold out would not react to the taps below.
  const offer = offerOf(service, 'ANIMATE', ({ variants }) => variants.length > 1 && variants.every(({ stock }) => stock > 0))
  // The stock of 37 and the extra 220 are set here so that the picker's figures can be told to
  // come from this variant.
  const variant = Object.assign(offer.variants[1], { stock: 37, extra: 220 })
  await openPicker(page, offer)
  const asked = page.waitForRequest(request => request.url().includes('products/detail') && request.url().includes(`id=${variant.code}`))
  await picker(page).locator('.chip').nth(1).tap()
  await asked
  await expect(picker(page).locator('.stock')).toHaveText('库存: 37')
  await expect(amount(page)).toHaveText(yen(offer.price + 220))
  await expect(chosen(page)).toContainText(variant.values[0])

  // The service refuses the first variant once, and the choice must stay with the one loaded last.
  service.faults.add({ path: 'v2/products/detail', code: 500, message: '该规格已下架', times: 1 })
  await picker(page).locator('.chip').first().tap()
  await expect(page.getByText('该规格已下架')).toBeVisible()
  await expect(chosen(page)).toContainText(variant.values[0])

  service.faults.add({ drop: true })
  // Waits for the failure of a request for the variant chosen before, not for the one tapped. The
  // faults may be cleared only after it, or this request would succeed and the case of both being
  // out of reach would go untested.
  const lostReload = page.waitForEvent('requestfailed', request => request.url().includes(`id=${variant.code}`))
  await picker(page).locator('.chip').first().tap()
  await lostReload
  service.faults.clear()
  await picker(page).locator('.chip').first().tap()
  await expect(chosen(page)).toContainText(offer.variants[0].values[0])
})

test('the bar of what is sold out or can\'t be bought offers no purchase', async ({ page, service }) => {
  const offer = Object.assign(offerOf(service, 'mercari'), { purchase: 'never' })
  await page.goto(goodsAddress(offer))
  await expect(buttons(page)).toHaveText(['不支持购买'])
  await buttons(page).tap()
  await expect(page.getByText('商品暂不支持购买！')).toBeVisible()

  // The offer still has purchase set to never, so this also shows that being sold out takes
  // precedence in the bar.
  offer.variants[0].stock = 0
  await page.reload()
  await expect(buttons(page)).toHaveText(['商品已售罄'])
})

test('the cart icon leads to the cart, which learns how it was entered', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'PAYPAY')))
  const icon = page.locator('.action-bar').getByText('购物车', { exact: true })
  await icon.waitFor()
  // Replaces the framework's report function with one that keeps its arguments as text, before the
  // tap that has to be reported. The list lives in the window, so it lasts as long as the client
  // changes pages without a reload.
  await page.evaluate(() => {
    const reports: string[] = []
    Object.assign(uni, { report: (...report: unknown[]) => reports.push(JSON.stringify(report)), reports })
  })
  await icon.tap()
  await expect(page).toHaveURL(/order_addcart\/secondaryCart/)
  await expect.poll(() => page.evaluate(() => (uni as unknown as { reports: string[] }).reports.join('\n'))).toMatch(/购物车入口\W+底部购物车图标/)
})
