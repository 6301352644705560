/*
 * Drives the product page in a browser against a sandbox service, covering what a user does around
 * a product: sharing, translating, keeping, subscribing, following sellers, answering shop
 * questions and earning growth points. A test picks an offer from the sandbox world, opens its
 * address, taps buttons by their Chinese labels and then checks the page, the requests it sent, or
 * the world itself. That world is live: the page's calls change the same user, carts and
 * subscriptions that the tests read and rewrite. A listener for a request, response or download is
 * therefore set up before, or together with, the tap or visit that causes it.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { Offer } from '../../sandbox/world/offer'
import jsQR from 'jsqr'
import { translate } from '../../sandbox/world/translation'
import { expect, test } from '../brisoma'
import { button, chooseBasicPhotos } from '../buying/steps'
import { goodsAddress, offerOf } from '../goods'
import { signIn } from '../signIn'

// The share tests read the clipboard from within the page, which the browser refuses without these
// permissions.
test.use({ loggedIn: true, permissions: ['clipboard-read', 'clipboard-write'] })

/**
 * Picks a mercari offer from a private seller that can be bought at its plain price: no shop,
 * auction, price cut or refusal. Since likes is tested for truth, an offer with 0 likes is passed
 * over. A test narrows the choice further through wish, which by default accepts whatever is left.
 */
const privateItem = (service: Service, wish: (offer: Offer) => unknown = () => true) =>
  offerOf(service, 'mercari', offer => !offer.byShop && !offer.auction && !offer.cut && !offer.refused && offer.likes && wish(offer))

/** What a phone's camera reads on the poster. */
async function scanPoster(page: Page): Promise<string> {
  // The result of evaluate has to cross from the browser to the test, so the pixels travel as a
  // plain array and become a Uint8ClampedArray again before jsQR reads them. For 300 by 300 pixels
  // of four channels that is 360,000 numbers.
  const { pixels, width, height } = await page.getByRole('img', { name: '海报' }).locator('img').evaluate(async (picture: HTMLImageElement) => {
    // Drawing a picture that has not loaded yet would leave the canvas empty.
    await picture.decode()
    // Only the bottom right corner of the poster is read. The picture is drawn 1042 high and moved
    // up by 742, so its last 300 rows fall on the canvas, and the cut from x 450 to 750 then
    // leaves a square of 300.
    const context = new OffscreenCanvas(750, 300).getContext('2d')!
    context.drawImage(picture, 0, -742, 750, 1042)
    const { data, width, height } = context.getImageData(450, 0, 300, 300)
    return { pixels: [...data], width, height }
  })
  // When no code is found jsQR gives null, which becomes an empty string here instead of an
  // exception.
  return jsQR(Uint8ClampedArray.from(pixels), width, height)?.data ?? ''
}

for (const site of ['mercari', 'ZOZOTOWN', 'SELFSTORE'] as const) {
  test(`the copied link and the code on the poster of ${site} lead to the product`, async ({ page, service, context }) => {
    const offer = offerOf(service, site)
    // For SELFSTORE the copied link names the product by its number and the poster by its code,
    // while the other two sites use the same id in both places.
    const [linkId, posterId] = site === 'SELFSTORE' ? [String(offer.number), offer.code] : [offer.id, offer.id]
    await page.goto(goodsAddress(offer))
    // Opening the share sheet is what triggers this call, so waiting for it only after the tap
    // could miss the answer.
    const counted = page.waitForResponse(/qrcode\/get/)
    await button(page, '分享').tap()
    expect(await (await counted).json()).toMatchObject({ code: 200 })
    const poster = await scanPoster(page)
    // The expected link is the poster's address with one id exchanged for the other. Both are
    // encoded first, because an id stands encoded in the address: one like a/b is found there only
    // as a%2Fb. Where the ids are equal, nothing changes.
    const link = poster.replace(encodeURIComponent(posterId), encodeURIComponent(linkId))
    await button(page, '复制链接').tap()
    await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe(link)

    const friend = await context.newPage()
    // The set drops a repeated address, so where link and poster are the same the friend visits
    // once.
    for (const address of new Set([link, poster])) {
      // The visit has to report the first user, who shared the product, as the inviter.
      const inviter = friend.waitForRequest(`**/bindSpread?spreadPid=${service.world.users.list[0].info.uid}*`)
      // Two addresses that differ only after the # would not load the document anew, so an empty
      // page goes in between.
      await friend.goto('about:blank')
      await friend.goto(address)
      await inviter
      await expect(friend.locator('.summary .title')).toContainText(offer.title)
    }
  })
}

test('a product of a template site is shared to moments by its link, and counted', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'lashinbang')))
  await button(page, '分享').tap()
  // The address is checked before the body, since a request without a body has none to take type
  // from. Asking for the type app tells this call from others to qrcode/get.
  const counted = page.waitForRequest(request => request.url().includes('qrcode/get') && request.postDataJSON().type === 'app')
  await button(page, '朋友圈').tap()
  await counted
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toContain('/goods_details/template?id=')
})

test('a poster whose picture can\'t be had is tried again, and saved', async ({ page, service }) => {
  await page.goto(goodsAddress(offerOf(service, 'RAKUMA')))
  // Picture elements still load, but anything else that fetches a picture fails. So the product
  // page looks as usual and just the making of the poster breaks.
  await page.route(/\/pictures\//, route => route.request().resourceType() === 'image' ? route.continue() : route.abort())
  await button(page, '分享').tap()
  await expect(page.getByText('无法生成商品海报！')).toBeVisible()
  // The block has to be lifted before the retry, or that would fail in the same way.
  await page.unrouteAll()
  await button(page, '重试').tap()
  await Promise.all([page.waitForEvent('download'), button(page, '保存海报').tap()])
  await expect(page.getByRole('dialog', { name: '分享' })).toBeHidden()
})

test('a screenshot of the bare page offers to share it, until the user declines that', async ({ page, service }) => {
  const sheet = page.getByRole('dialog', { name: '分享' })
  await page.goto(goodsAddress(offerOf(service, 'mercari')))
  await button(page, '降价订阅').tap()
  // Here the subscription dialog is already open, so the page is not bare. Once that is cancelled
  // no dialog may remain, which shows that the key opened no share sheet behind it.
  await page.keyboard.press('PrintScreen')
  await button(page, '取消').tap()
  await expect(page.getByRole('dialog')).toHaveCount(0)

  await page.keyboard.press('PrintScreen')
  // The choice is ticked before the sheet is closed, and the next key press shows whether it was
  // remembered.
  await sheet.getByText('不再自动弹出截屏分享浮窗').tap()
  await sheet.getByRole('button', { name: '取消' }).tap()
  await page.keyboard.press('PrintScreen')
  // A sheet that has not opened yet counts as hidden too. The tap in between gives it time to
  // appear, and would itself be held up by a sheet lying over the button.
  await button(page, '收藏').tap()
  await expect(sheet).toBeHidden()
})

test('a translation is shown and rated, but what is kept has its own name', async ({ page, service }) => {
  const offer = offerOf(service, 'mercari')
  const title = page.locator('.summary .title')
  await page.goto(goodsAddress(offer))
  await button(page, 'AI翻译').tap()
  await expect(title).toHaveText(translate(offer.title))
  const [feedback] = await Promise.all([page.waitForRequest(/translationFeedback/), button(page, '翻译得不好').tap()])
  expect(feedback.postDataJSON()).toEqual({ id: `goods-${offer.id}`, quality: -1 })

  // The end anchor keeps collect/addSeller from matching. The page shows the translated title at
  // this moment, yet the stored name has to be the original one.
  const [kept] = await Promise.all([page.waitForRequest(/collect\/add$/), button(page, '收藏').tap()])
  expect(kept.postDataJSON()).toMatchObject({ collectProductId: offer.id, storeName: offer.title })
  await button(page, '翻译').tap()
  await expect(title).toHaveText(offer.title)
})

for (const site of ['ZOZOTOWN', 'RAKUTEN'] as const) {
  test(`a favourite of ${site} is still one at the next visit, and can be given up`, async ({ page, service }) => {
    const [user] = service.world.users.list
    // Starting from no favourites makes the first tap an addition, whatever the sandbox user had
    // before.
    user.collected = []
    await page.goto(goodsAddress(offerOf(service, site)))
    await button(page, '收藏').tap()
    await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
    // The reload drops what the page held in memory, so the mark has to be restored from what was
    // stored.
    await page.reload()
    await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
    await button(page, '收藏').tap()
    await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'false')
    expect(user.collected).toEqual([])

    await button(page, '收藏').tap()
    await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
    await page.locator('.action-bar').getByText('购物车', { exact: true }).tap()
    await expect(page).toHaveURL(/secondaryCart/)
    // The service's copy of the product may tell what was.
    service.faults.add({ path: 'v2/products/detail', change: data => data.fromCache ? { ...data, detail: { ...data.detail, isCollect: true } } : data })
    // The favourite vanishes while the user is on the cart page, yet the cached detail still says
    // isCollect is true. The button can only end up unmarked if a fresher answer overrules that
    // copy.
    user.collected = []
    await page.goBack()
    await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'false')
  })
}

test('who comes back to a product finds what he has changed on other pages', async ({ page, service }) => {
  const offer = privateItem(service)
  const { users: { list: [user] }, subscriptions, carts } = service.world
  const { id: sellerId, name: sellerName, picture: sellerImg, verified: validate } = offer.seller
  // Earlier subscriptions are cleared so that the price subscription added next is the only one
  // that can mark the button.
  subscriptions.cancel(user, subscriptions.of(user).map(({ id }) => id))
  subscriptions.add(user, { product: { mid: offer.id, productName: offer.title, productImg: '', lastPrice: offer.price, convertPrice: 0, subscribePrice: 300 } })
  user.followed = []
  await page.goto(goodsAddress(offer))
  await expect(button(page, '降价订阅')).toHaveAttribute('aria-pressed', 'true')
  const cart = page.locator('.action-bar .tool').filter({ hasText: '购物车' })
  await expect(cart).toContainText(String(carts.of(user).length))

  await cart.tap()
  await expect(page).toHaveURL(/secondaryCart/)
  // Leaves just the first cart entry: of three entries, two are removed. The page left behind
  // still knows the old number, so the 1 expected at the end must come from a new look.
  carts.remove(user, carts.of(user).slice(1).map(({ cartId }) => cartId))
  subscriptions.cancel(user, subscriptions.of(user).map(({ id }) => id))
  // The price subscription is exchanged for one to the seller, so on return one button has to lose
  // its mark while another gains it.
  subscriptions.add(user, { seller: { sellerId, sellerName, sellerImg, validate } })
  user.followed = [offer.seller]
  await page.goBack()
  await expect(button(page, '降价订阅')).toHaveAttribute('aria-pressed', 'false')
  await expect(button(page, '已订阅')).toBeVisible()
  await expect(button(page, '已收藏')).toBeVisible()
  // Anchored at the start, so that a count such as 11 or 21 does not pass for 1.
  await expect(cart).toHaveText(/^\s*1\s*购物车/)
})

test('who has to log in anew finds his favourite still marked', async ({ page, service }) => {
  const offer = offerOf(service, 'RAKUTEN')
  const [user] = service.world.users.list
  // Makes this offer the sole favourite, borrowing the remaining fields from the first existing
  // entry.
  user.collected = [{ ...user.collected[0], offer }]
  await page.goto(goodsAddress(offer))
  await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
  // Fails one call only: the tap on the seller leads to the login, and calls made after it are
  // answered normally.
  service.faults.add({ path: 'collect/addSeller', code: 410000, message: '请重新登录', times: 1 })
  await button(page, '收藏卖家').tap()
  await page.getByText('确定', { exact: true }).tap()
  await signIn(page)
  await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
})

test('a seller who can\'t be looked up is looked up again, and nothing is said of him until then', async ({ page, service }) => {
  const offer = privateItem(service, ({ seller }) => seller.verified)
  service.faults.add({ path: 'products/mercari/getSellerInfo', code: 500, message: '请稍后再试', times: 1 })
  const refused = page.waitForResponse(/getSellerInfo/)
  await page.goto(goodsAddress(offer))
  const card = page.locator('.seller-card')
  // The seller is asked for when his card comes into view. Scrolling on to the description then
  // moves the page away from the card while the failing answer is awaited.
  await card.scrollIntoViewIfNeeded()
  await page.locator('.goods-description').scrollIntoViewIfNeeded()
  await refused
  // Has to be checked before the next line, which waits for the second, successful look-up. Until
  // that arrives the card may show neither a verification nor a digit.
  await expect(card).not.toContainText(/认证|\d/)
  await expect(card).toContainText('已认证')
  // The card groups thousands, so 1234 is expected as 1,234.
  await expect(card).toContainText(offer.seller.good.toLocaleString('en'))
})

test('a seller is followed and subscribed to, and a price is waited for and no longer', async ({ page, service }) => {
  const offer = privateItem(service, ({ seller }) => seller.verified)
  const { users: { list: [user] }, subscriptions } = service.world
  // The seller's details come a second late, so the follow button can be tapped before they are
  // there.
  service.faults.add({ path: 'products/mercari/getSellerInfo', delay: 1000 })
  subscriptions.cancel(user, subscriptions.of(user).map(({ id }) => id))
  user.followed = []
  await page.goto(goodsAddress(offer))
  const [followed] = await Promise.all([page.waitForRequest(/addSeller/), button(page, '收藏卖家').tap()])
  expect(followed.postDataJSON()).toMatchObject({ status: 1 })
  // The awaited request has only been sent by now, so the world is polled until the service has
  // acted on it.
  await expect.poll(() => user.followed).toEqual([offer.seller])
  await button(page, '上新订阅').tap()
  await button(page, '确定').tap()
  await expect(button(page, '已订阅')).toBeVisible()

  await button(page, '降价订阅').tap()
  await page.getByLabel('请填写预期价格').fill('300')
  await button(page, '确定').tap()
  // The wished price arrives as the typed text '300', while the last price stays a number.
  await expect.poll(() => subscriptions.find(user, offer.id)?.product).toMatchObject({ subscribePrice: '300', lastPrice: offer.price })
  await page.reload()
  await expect(button(page, '已订阅')).toBeVisible()
  await button(page, '降价订阅').tap()
  await button(page, '取消降价订阅').tap()
  await button(page, '确定').tap()
  await expect(button(page, '降价订阅')).toHaveAttribute('aria-pressed', 'false')
  expect(subscriptions.find(user, offer.id)).toBeUndefined()
})

test('answers to a Rakuten shop count once they are saved, in the shop\'s own words', async ({ page, service }) => {
  // Not every offer will do: the number has to be divisible by 4, so 8 qualifies and 6 does not.
  // The counts of 0/2 and 2/2 below rely on such an offer having two questions.
  await page.goto(goodsAddress(offerOf(service, 'RAKUTEN', ({ number, refused }) => number % 4 === 0 && !refused)))
  const row = page.locator('.product-info .notes')
  await button(page, '翻译').tap()
  await row.tap()
  await page.getByRole('radio', { name: '不需要' }).tap()
  // Closing instead of saving discards the choice: the row stays at 0/2 and the radio is unchecked
  // when the sheet opens again.
  await button(page, '关闭').tap()
  await expect(row).toContainText('0/2')

  await row.tap()
  await expect(page.getByRole('radio', { name: '不需要' })).not.toBeChecked()
  await page.getByRole('radio', { name: '需要（免费）' }).tap()
  await page.getByText('同意包装可能变更').tap()
  await button(page, '保存').tap()
  await expect(row).toContainText('2/2')
  // The answers were given on the translated page, but the shop gets its own wording: 需要（免费） is
  // stored as 希望する（無料）. The ticked consent is stored as '1'.
  expect(Object.values(service.world.users.list[0].sellerAnswers!)).toMatchObject([[{ values: [{ name: '希望する（無料）' }] }, { values: '1' }]])
  await page.reload()
  await expect(row).toContainText('2/2')
})

test('a purchase that lacks a required answer goes on once that is saved', async ({ page, service }) => {
  const { users: { list: [user] }, carts } = service.world
  // The first variant must be in stock as well, because this test goes through with the purchase.
  const offer = offerOf(service, 'RAKUTEN', ({ number, refused, variants }) => number % 4 === 0 && !refused && variants[0].stock > 0)
  await page.goto(goodsAddress(offer))
  await button(page, '加入购物车').tap()
  await button(page, '继续购买').tap()
  await page.getByRole('dialog', { name: '规格' }).waitFor()
  await button(page, '加入购物车').tap()
  // The missing answer interrupts the purchase here. After saving, the page moves on to the photo
  // choice by itself, without another tap on the cart button.
  await button(page, '去备注').tap()
  // The page is not translated in this test, so the answer carries its Japanese label.
  await page.getByRole('radio', { name: '希望しない' }).tap()
  await button(page, '保存').tap()
  await chooseBasicPhotos(page)
  await expect.poll(() => carts.of(user).map(({ source }) => source.offer.number)).toContain(offer.number)
})

for (const [site, isActiveVIP] of [['PAYPAY', true], ['lashinbang', false]] as const) {
  test(`a member's look at a product of ${site} counts when it has lasted, with a ring meanwhile`, async ({ page, service }) => {
    const [user] = service.world.users.list
    user.info.isActiveVIP = isActiveVIP
    // The task stays valid for an hour, 3,600,000 ms from now, and has 0 of its 5 views done, so
    // this look can still count.
    const task = { status: true, time: Date.now() + 3_600_000, value: [], limitNum: 5, completeNum: 0 }
    // An init script runs before the page's own scripts, so the task is in storage when the app
    // first reads it.
    await page.addInitScript(stored => localStorage.setItem('vipStore', stored), JSON.stringify({ VIEW_PRODUCT: task }))
    // The clock has to be replaced before the page loads, so that the timer of the ring runs on
    // it. Six seconds can then be skipped instead of waited for.
    await page.clock.install()
    await page.goto(goodsAddress(offerOf(service, site)))
    await expect(page.getByRole('timer')).toContainText('领成长值')
    await page.clock.fastForward(6000)
    await expect.poll(() => user.views).toMatchObject([{ type: 'VIEW_PRODUCT', isDone: true }])
  })
}

test('newcomers are shown where to translate and to keep a product', async ({ page, service }) => {
  service.world.greetings.guides.add('goods_detail')
  // The start page asks which guides are due. Its answer is awaited before moving on, since the
  // product page's guide depends on it.
  await Promise.all([page.waitForResponse(/newGuide/), page.goto('/')])
  await page.goto(goodsAddress(offerOf(service, 'mercari')))
  await page.getByRole('dialog').getByRole('button').tap()
  await expect(page.getByRole('dialog')).toHaveCount(0)
})
