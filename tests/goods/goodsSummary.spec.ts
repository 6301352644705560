/*
 * Checks the summary of a goods page: the auction countdown, the risk sign, copying of title and
 * address, and the link to the merchant. Offers come from the service's world, and the auction
 * test changes its offer there before the page asks for it.
 */
import { isOfficial } from '../../sandbox/world/offer'
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true })

for (const [site, rulesAfterwards] of [['mercari', 1], ['YAHOO-AUCTIONS', 0]] as const) {
  test(`an auction of ${site} counts down and ends on the screen`, async ({ page, service }) => {
    const offer = offerOf(service, site, ({ auction }) => auction && auction.end > Date.now())
    // The auction now ends in 180 seconds, so the first text reads 00:02 and some seconds.
    // Forwarding 60 seconds gives 00:01, and 120 more pass the end.
    offer.auction!.end = Date.now() + 180_000
    // Has to precede goto, so that the page's timers run on the clock that is forwarded.
    await page.clock.install()
    await page.goto(goodsAddress(offer))
    const countdown = page.locator('.summary .countdown')
    await expect(countdown).toHaveText(/剩余00天00:02:\d\d/)
    await page.clock.fastForward(60_000)
    await expect(countdown).toHaveText(/剩余00天00:01:\d\d/)
    await page.clock.fastForward(120_000)
    await expect(countdown).toHaveCount(0)
    await expect(page.locator('.summary .rules')).toHaveCount(rulesAfterwards)
  })
}

test('the sign beside the labels tells the risks, until they are acknowledged', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'BUNJANG')))
  await page.getByRole('button', { name: '风险提示' }).tap()
  const risk = page.getByText('韩国平台的商品可以合单发货')
  await expect(risk).toBeVisible()
  await page.getByRole('dialog').getByRole('button', { name: '我知道了' }).tap()
  await expect(risk).toBeHidden()
})

test('the title is copied, and on Rakuten the address in place of an id', async ({ page, context, service }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const copied = () => page.evaluate(() => navigator.clipboard.readText())
  const offer = offerOf(service, 'RAKUTEN')
  await page.goto(goodsAddress(offer))
  await page.locator('.summary .title').tap()
  await expect(page.getByText('复制成功')).toBeVisible()
  expect(await copied()).toBe(offer.title)
  await page.locator('.summary .id').tap()
  // The message of the first copy may still be showing, so the clipboard itself is polled.
  await expect.poll(copied).toBe(offer.url)
})

test('the merchant of the self-operated store leads to its page', async ({ page, service }) => {
  // Starts waiting before the page opens, because a response that came earlier would be missed.
  const merchant = page.waitForResponse(/merchant\/info/)
  await page.goto(goodsAddress(offerOf(service, 'SELFSTORE', offer => !offer.refused && !isOfficial(offer))))
  const { id, merchantName } = (await (await merchant).json()).data
  await page.locator('.summary').getByText(merchantName).tap()
  await expect(page).toHaveURL(new RegExp(`sellerInfo/index\\?id=${id}$`))
})
