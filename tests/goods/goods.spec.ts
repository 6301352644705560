/*
 * Opens products from the feed and by address, and checks what the page shows when a product is
 * fine, refused, gone, blocked or not to be loaded. Offers are changed directly in the service's
 * world, so a reload or a new visit meets the new state. Taps and positions matter as much as
 * texts: a return must find the feed where it was left, and an error must cover the button for
 * buying.
 */
import { builtInSites } from '@/domain/sites/site'
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf } from '../goods'
import { movedSinceTap, noteTap } from '../touch'

test.use({ loggedIn: true })

test('from the home feed to a product of each site, and back to the same place', async ({ page, service }) => {
  test.setTimeout(120_000)
  // Amazon's goods have the page of template sites.
  const offers = builtInSites.filter(site => site !== 'AMAZON').map(site => offerOf(service, site))
  // Errors thrown in the page are gathered over the whole journey and compared at the end, so one
  // does not stop the remaining sites.
  const troubles: string[] = []
  page.on('pageerror', error => troubles.push(error.message))
  await page.goto('/')

  for (const { site, title } of offers) {
    await test.step(site, async () => {
      const card = page.locator('.product-card:visible', { hasText: title }).first()
      // Scrolling comes first, since noteTap has to take the card's place as it is when tapped.
      // After the return, movedSinceTap must give less than 2.
      await card.evaluate(card => card.scrollIntoView({ block: 'center' }))
      await noteTap(card)
      // Read before the card is left. A card may show several amounts, and the product's page has
      // to repeat one of them.
      const prices = (await card.locator('.amount').allTextContents()).map(amount => amount.trim())
      // A second tap within 300 ms counts as the same one.
      await page.waitForTimeout(350)
      await card.locator('.picture').tap()
      await expect(page.locator('.details').getByText(title).first()).toBeVisible()
      // The lookbehind keeps an amount from matching the end of a larger one: 500 is not found in
      // 1,500日元.
      await expect(page.locator('.details .price', { hasText: new RegExp(`(?<![\\d,])(${prices.join('|')})日元`) }).first()).toBeVisible()
      await page.getByRole('button', { name: '返回' }).tap()
      await expect(card).toBeVisible()
      await expect.poll(() => movedSinceTap(card)).toBeLessThan(2)
    })
  }
  expect(troubles).toEqual([])
})

// The number says how often the contact with customer service is offered: once for a product that
// is gone, not at all for a forbidden one.
for (const [refused, reason, contacts] of [['gone', '商品不存在或已下架', 1], ['forbidden', '该商品属于禁运品，无法代购', 0]] as const) {
  test(`a product that is ${refused} tells so`, async ({ page, service }) => {
    const offer = Object.assign(offerOf(service, 'mercari'), { refused })
    await page.goto(goodsAddress(offer))
    await expect(page.getByText(reason, { exact: true })).toBeVisible()
    await expect(page.getByText(offer.id)).toBeVisible()
    await expect(page.getByText('联系客服')).toHaveCount(contacts)
  })
}

test('a product that is gone since the service kept its copy can no longer be bought', async ({ page, service }) => {
  const offer = offerOf(service, 'mercari')
  await page.goto(goodsAddress(offer))
  await expect(page.getByText('立即购买')).toBeVisible()
  // The page has been opened once by now, so a copy from before the change exists when it is
  // loaded again.
  offer.refused = 'gone'
  await page.reload()
  await expect(page.getByText('商品不存在或已下架')).toBeVisible()
  // The button may still be in the document, so its absence proves nothing. Instead, the element
  // on top at a point 20 to the right and 10 below its corner must belong to the error page.
  const covering = await page.getByText('立即购买').evaluate((button) => {
    const { x, y } = button.getBoundingClientRect()
    return document.elementFromPoint(x + 20, y + 10)?.closest('.error-page')?.textContent
  })
  expect(covering).toContain('已下架')
})

test('a blocked product can be appealed for, and the review is followed to its end, though answers get lost', async ({ page, service }) => {
  test.setTimeout(60_000)
  const offer = Object.assign(offerOf(service, 'RAKUTEN'), { refused: 'blocked' as const })
  await page.goto(goodsAddress(offer))
  service.faults.add({ path: 'appeal/productSensitiveAppeal', loseAnswer: true })
  await page.getByText('申请解锁详情', { exact: true }).tap()
  await page.getByText('确认', { exact: true }).tap()
  await expect(page.getByText('已提交申请，AI审核中')).toBeVisible()
  // Puts the start of the review 60 seconds back, so that the test needn't wait for it to end. The
  // next tap allows 20 seconds for the page to notice.
  service.world.appeals.of(offer)!.since -= 60_000
  await page.getByText('申请人工审核', { exact: true }).tap({ timeout: 20_000 })
  await page.getByText('确认', { exact: true }).tap()
  await expect(page.getByText('申请成功')).toBeVisible()
})

test('a product that could not be loaded comes at the next try', async ({ page, service }) => {
  const offer = offerOf(service, 'RAKUMA')
  service.faults.add({ path: 'v2/products/detail', drop: true })
  await page.goto(goodsAddress(offer))
  await expect(page.getByText('联系客服')).toBeVisible()
  // The failure must end before the retry, which would otherwise be dropped as well.
  service.faults.clear()
  await page.getByText('重新加载').tap()
  await expect(page.locator('.details').getByText(offer.title).first()).toBeVisible()
})

test.describe('a guest', () => {
  // Overrides the login that the top of the file sets for the other tests.
  test.use({ loggedIn: false })

  test('opens a product from the feed where the service lets guests look around', async ({ page }) => {
    // The wait begins before the visit so that the answer can't be missed, and the card is tapped
    // only once it has come.
    const settings = page.waitForResponse(/\/api\/front\/share/)
    await page.goto('/')
    await settings
    await page.locator('.product-card .picture').first().tap()
    await expect(page.getByText('立即购买')).toBeVisible()
  })
})
