/*
 * Buys goods from their product pages as the demo user, by cart, pre-order or bid, and compares
 * the screen with what the service has recorded. The usual path is a buying button, the risk
 * warning, the picker for variant and quantity, the photo service, and then a message or the
 * confirmation page. Tests change stock, prices and auctions directly in `service.world`, often
 * between two steps, to play another customer or a change at the shop. `service.faults` delays,
 * refuses or loses single calls.
 */
import type { Page } from '@playwright/test'
import type { Offer } from '../../sandbox/world/offer'
import { expect, test } from '../brisoma'
import { payButton, payType } from '../checkout/steps'
import { goodsAddress, holdRefresh, offerOf } from '../goods'
import { setInFront } from '../interruptions'
import { button, chooseBasicPhotos, demoUser, picker, plainOffer } from './steps'

test.use({ loggedIn: true })

const confirmation = /order_confirm\/index\?preOrderNo=(\w+)&orderCartType=1/
/**
 * Throws when the address is not that of a confirmation, so callers first wait for `confirmation`
 * to match.
 */
const preOrderNoOf = (page: Page) => page.url().match(confirmation)![1]

async function choosePhotos(page: Page, { site }: Offer) {
  if (site !== 'BUNJANG')
    return chooseBasicPhotos(page)
  // BUNJANG gets the service at 300 yen, which the service records as type 3; the others get the
  // basic one, recorded as 0.
  await page.getByRole('button', { name: /300日元/ }).last().tap()
}

// The number is the quantity to buy: with 2 the plus button is tapped once, with 1 it is left
// alone.
for (const [site, count] of [['mercari', 1], ['RAKUMA', 2], ['PAYPAY', 1], ['RAKUTEN', 2], ['SURUGA', 2], ['ANIMATE', 2], ['SELFSTORE', 2], ['ZOZOTOWN', 2], ['BUNJANG', 1], ['MAGI', 1], ['lashinbang', 2]] as const) {
  test(`${site}: the chosen variant and quantity go into the cart, and into a pre-order`, async ({ page, service }) => {
    // For mercari only an item of a shop will do, because a private one skips the picker that this
    // test works with.
    const offer = plainOffer(service, site, ({ byShop, kind }) => kind !== 'badge' && (site !== 'mercari' || byShop))
    // The last variant rather than the first, so that where there are several, a choice that got
    // lost on the way shows up as a wrong code.
    const variant = offer.variants.at(-1)!
    const line = { source: { offer: { number: offer.number }, variant: { code: variant.code } }, count, photo: { photoSamplesServiceType: site === 'BUNJANG' ? 3 : 0 } }
    const user = demoUser(service)
    const { carts, preOrders } = service.world
    // `toMatchObject` also compares the length of arrays, so anything already in the cart would
    // fail the check for a single line.
    carts.remove(user, carts.of(user).map(({ cartId }) => cartId))

    await page.goto(goodsAddress(offer))
    await button(page, '加入购物车').tap()
    await button(page, '继续购买').tap()
    await expect(page.locator('.action-bar .action')).toHaveText(['加入购物车'])
    // With a single variant there is nothing to choose and the loop does not run.
    for (const value of offer.variants.length > 1 ? variant.values : []) {
      const chip = picker(page).locator('.chip').filter({ hasText: value }).last()
      // The picker may have chosen a value beforehand; only a chip that is not pressed is tapped.
      if (await chip.getAttribute('aria-pressed') === 'false')
        await chip.tap()
      await expect(chip).toHaveAttribute('aria-pressed', 'true')
    }
    if (count > 1)
      await button(page, '增加数量').tap()
    // The first tap on this label opened the picker; this one confirms what was chosen in it.
    await button(page, '加入购物车').tap()
    await choosePhotos(page, offer)
    await expect(page.getByText('添加购物车成功')).toBeVisible()
    expect(carts.of(user)).toMatchObject([line])
    // The badge shows 1 even where two pieces were taken: it counts lines, not pieces.
    await expect(page.locator('.action-bar .bouncing')).toContainText('1')

    // The warning does not come a second time here, and the picker still holds variant and
    // quantity, which is why the pre-order must contain the same line without another choice.
    await button(page, '立即购买').tap()
    await expect(picker(page)).toBeVisible()
    await button(page, '立即购买').tap()
    await choosePhotos(page, offer)
    await expect(page).toHaveURL(confirmation)
    expect(preOrders.get(user, preOrderNoOf(page)).lines).toMatchObject([line])
  })
}

test('who glances at a message while his order is being placed comes back to its confirmation', async ({ page, service }) => {
  await page.goto(goodsAddress(plainOffer(service, 'SURUGA')))
  await button(page, '立即购买').tap()
  await button(page, '继续购买').tap()
  await expect(picker(page)).toBeVisible()
  // The delay leaves time to go away and come back before the answer arrives. The pattern covers
  // both `preOrder` and `pre/order`.
  service.faults.add({ path: /pre\/?order/i, delay: 1500 })
  await button(page, '立即购买').tap()
  await chooseBasicPhotos(page)
  await expect(page.getByText('正在下单')).toBeVisible()
  await setInFront(page, false)
  await setInFront(page, true)
  await expect(page).toHaveURL(confirmation)
})

// The numbers are the stock of the first variant before and after. Two pieces are wanted, so a
// fall from 5 to 0 or to 1 must both stop the purchase, with different messages.
for (const [site, before, after, told] of [['RAKUTEN', 5, 0, '商品已售罄'], ['SURUGA', 5, 1, '库存不足'], ['lashinbang', 0, 5, '添加购物车成功']] as const) {
  test(`${site}: what was confirmed goes into the cart or nothing, when the stock turns from ${before} to ${after} while photographs are chosen`, async ({ page, service }) => {
    const offer = plainOffer(service, site, ({ variants }) => variants.length > 1)
    const [first, second] = offer.variants
    const user = demoUser(service)
    const { carts } = service.world
    carts.remove(user, carts.of(user).map(({ cartId }) => cartId))
    first.stock = before
    await page.goto(goodsAddress(offer))
    await button(page, '加入购物车').waitFor()

    // The first visit has shown the page with the old stock. After the reload the fresh data is
    // held back, so the choice is made on the old figures.
    const release = await holdRefresh(page)
    await page.reload()
    await button(page, '加入购物车').tap()
    await button(page, '继续购买').tap()
    await button(page, '增加数量').tap()
    await button(page, '加入购物车').tap()
    // The stock may change only once the picker has been confirmed; released earlier, the new
    // figures would already be in the picker.
    await page.getByRole('dialog', { name: '选择服务' }).waitFor()
    first.stock = after
    release()
    await expect(page.getByText(/已更新，请注意/)).toBeVisible()
    await chooseBasicPhotos(page)
    await expect(page.getByText(told)).toBeVisible()
    // With 5 at first, the first variant was chosen and nothing may be added. With 0 the second
    // was chosen, and it must stay so although the first is back in stock.
    expect(carts.of(user)).toMatchObject(before ? [] : [{ source: { variant: { code: second.code } }, count: 2 }])
  })
}

test('the warning comes again for who thinks it over, and not for a week for who ticks it off', async ({ page, service }) => {
  await page.goto(goodsAddress(plainOffer(service, 'SURUGA')))
  await button(page, '立即购买').tap()
  await button(page, '我再想想').tap()
  await button(page, '立即购买').tap()
  await page.getByText('我已知晓').tap()
  await button(page, '继续购买').tap()
  await expect(picker(page)).toBeVisible()
  // Exactly one consent: turning back with 我再想想 records none. It is polled because the service may
  // receive it after the picker is already open.
  await expect.poll(() => service.world.consents).toMatchObject([{ actionType: 'agree,checked', title: '商品风险弹窗：温馨提示；其他风险' }])

  // The reload drops what the page holds in memory, so the consent must have been kept elsewhere.
  await page.reload()
  await button(page, '立即购买').tap()
  await expect(picker(page)).toBeVisible()
})

test('a private item of Mercari needs no picker; after a failure the photo service is still chosen, and a lost answer is none', async ({ page, service }) => {
  const offer = plainOffer(service, 'mercari', ({ byShop }) => !byShop)
  // `times: 1` lets only the first attempt fail; the fault added later then governs the second.
  service.faults.add({ path: 'products/mercari/addToCart', code: 500, message: '购物车已满', times: 1 })
  await page.goto(goodsAddress(offer))
  await button(page, '加入购物车').tap()
  await button(page, '继续购买').tap()
  await chooseBasicPhotos(page)
  await expect(page.getByText('购物车已满')).toBeVisible()
  service.faults.add({ path: 'products/mercari/addToCart', loseAnswer: true })
  await button(page, '加入购物车').tap()
  // The button already begins with the price of the basic service, so the choice survived the
  // failure and needs only confirming.
  await button(page, /^\s*200日元｜/).tap()
  await expect(page.getByText('添加购物车成功')).toBeVisible()
})

test('what never reached the cart is not taken for added, though the one before could not be counted', async ({ page, service }) => {
  await page.goto(goodsAddress(plainOffer(service, 'mercari', ({ byShop }) => !byShop)))
  await button(page, '加入购物车').tap()
  await button(page, '继续购买').tap()
  service.faults.add({ path: 'cart/count/v2', drop: true })
  // The count runs beside the message, so its failure is awaited separately, and the wait is set
  // up before the tap that causes it.
  const uncounted = page.waitForEvent('requestfailed', request => request.url().includes('cart/count'))
  await chooseBasicPhotos(page)
  await expect(page.getByText('添加购物车成功')).toBeVisible()
  await uncounted
  // The first message must be gone before the second attempt, or it could be mistaken for the
  // answer to that one.
  await expect(page.getByText('添加购物车成功')).toBeHidden()
  service.faults.clear()
  // Here the request itself is dropped, so nothing can have reached the cart; with `loseAnswer`
  // above, the addition counts as done.
  service.faults.add({ path: 'products/mercari/addToCart', drop: true })
  await button(page, '加入购物车').tap()
  await chooseBasicPhotos(page)
  await expect(page.getByText(/请求失败|网络/)).toBeVisible()
})

test('who wants no photographs and confirms at once buys none, though the service is slow to say that no warning is due', async ({ page, service }) => {
  // The answer is replaced by `false` and comes after 1.5 seconds, so the confirmation is tapped
  // while the client is still waiting for it.
  service.faults.add({ path: 'photo/samples/reminder', delay: 1500, change: () => false })
  await page.goto(goodsAddress(plainOffer(service, 'mercari', ({ byShop }) => !byShop)))
  await button(page, '加入购物车').tap()
  await button(page, '继续购买').tap()
  await page.getByText('不需要服务').tap()
  await button(page, /日元｜/).tap()
  await expect(page.getByText('添加购物车成功')).toBeVisible()
})

test('a shop of Rakuten gets its answers before anything goes into the cart', async ({ page, service }) => {
  // Offers of this shop whose number divides by four are the ones that put questions to the buyer.
  // Price and stock are demanded as well, so that it can be bought at all.
  const offer = offerOf(service, 'RAKUTEN', ({ number, price, variants }) => number % 4 === 0 && price && variants[0].stock)
  await page.goto(goodsAddress(offer))
  await button(page, '加入购物车').tap()
  await button(page, '继续购买').tap()
  await expect(picker(page)).toBeVisible()
  await button(page, '加入购物车').tap()
  await button(page, '去备注').tap()
  const form = page.getByRole('dialog').filter({ hasText: '希望しない' })
  await form.getByText('希望しない').tap()
  await form.locator('.sheet-footer').getByRole('button').last().tap()
  // The photo service is asked for only after the shop's questions are answered.
  await chooseBasicPhotos(page)
  await expect(page.getByText('添加购物车成功')).toBeVisible()
})

test.describe('abroad', () => {
  test.beforeEach(({ service }) => {
    // Changed after the `service` fixture has reset the world and before the page opens, so the
    // client reads the new area from the start.
    demoUser(service).info.areaCode = 'TW'
  })

  test('nobody is asked for photographs, and an announced promotion is pointed out first', async ({ page, service }) => {
    const offer = offerOf(service, 'SELFSTORE', ({ announced }) => announced)
    await page.goto(goodsAddress(offer))
    await button(page, '立即购买').tap()
    await button(page, '继续购买').tap()
    await expect(picker(page)).toBeVisible()
    await button(page, '立即购买').tap()
    await expect(page.getByText('后续不退差价')).toBeVisible()
    await button(page, '我知道了').tap()
    await expect(page).toHaveURL(confirmation)
    // Undefined, not 0: the basic service is a choice of the buyer, and here nobody was asked.
    expect(service.world.preOrders.get(demoUser(service), preOrderNoOf(page)).lines[0].photo.photoSamplesServiceType).toBeUndefined()
  })
})

test.describe('bids', () => {
  const hour = 3_600_000

  // Sets the offer up before the page loads: 9,000 yen to buy at once, and an auction standing at
  // 5,000 after two bids. It stops at the open bid form with the bid for the last ten minutes
  // chosen.
  async function openBidForm(page: Page, offer: Offer, secondsLeft: number) {
    Object.assign(offer, { price: 9000, byShop: true })
    Object.assign(offer.auction!, { price: 5000, bids: 2, end: Date.now() + secondsLeft * 1000 })
    await page.goto(goodsAddress(offer))
    await button(page, '出价竞拍').tap()
    await button(page, '继续购买').tap()
    await picker(page).getByText('结束前10分钟出价').tap()
  }

  test('on Yahoo one that is too low or too high is refused, and one for the last minutes is sent with its tax', async ({ page, service }) => {
    await openBidForm(page, offerOf(service, 'YAHOO-AUCTIONS'), 3600)
    await expect(picker(page)).toContainText('最低 5,250 日元')
    // Both amounts miss the permitted range by a single yen: the lowest bid is 5,250 and the price
    // to buy at once is 9,000.
    for (const [amount, refusal] of [['5249', '出价过低,提交失败'], ['9001', '出价金额超过一口价']]) {
      await page.getByLabel('我的出价').fill(amount)
      await button(page, '出价竞拍').tap()
      await expect(page.getByText(refusal)).toBeVisible()
    }
    // A tenth of 5,255 is 525.5, which is shown and booked as 525.
    await page.getByLabel('我的出价').fill('5255')
    await expect(picker(page)).toContainText('525日元')
    await button(page, '出价竞拍').tap()
    await expect(page).toHaveURL(confirmation)
    expect(service.world.preOrders.get(demoUser(service), preOrderNoOf(page))).toMatchObject({ consumptionTax: 525, lines: [{ price: 5255, isDelayedBid: true }] })
  })

  test('once the last ten minutes have begun, a bid is placed at once', async ({ page, service }) => {
    // The page's clock has to be replaced before the page loads, or its timers could not be moved
    // forward.
    await page.clock.install()
    await openBidForm(page, offerOf(service, 'YAHOO-AUCTIONS'), 780)
    await page.getByLabel('我的出价').fill('6000')
    // Of 780 seconds 200 pass, which leaves 580 and thus less than ten minutes. The delayed bid
    // chosen before must now turn into an immediate one.
    await page.clock.fastForward(200_000)
    await expect(picker(page).getByText('结束前10分钟出价')).toBeHidden()
    await button(page, '出价竞拍').tap()
    await expect(page).toHaveURL(confirmation)
    expect(service.world.preOrders.get(demoUser(service), preOrderNoOf(page)).lines).toMatchObject([{ price: 6000, isDelayedBid: false }])
  })

  test('on Mercari one that somebody else has overtaken can be raised', async ({ page, service }) => {
    const offer = offerOf(service, 'mercari', ({ auction, variants }) => auction && variants[0].stock > 0)
    Object.assign(offer.auction!, { price: 2000, bids: 1, end: Date.now() + hour })
    await page.goto(goodsAddress(offer))
    await button(page, '出价竞拍').tap()
    await button(page, '继续购买').tap()
    // The product page has a button with the same name as the sheet, so everything in the form is
    // looked up within the dialog.
    const sheet = page.getByRole('dialog', { name: '出价竞拍' })
    async function bid(amount: string) {
      await sheet.getByLabel('我的出价').fill(amount)
      await sheet.getByRole('button', { name: '出价竞拍' }).tap()
    }

    // At 2,000 yen the next bid must be 100 higher, so 2,099 is one yen short.
    await bid('2099')
    await expect(sheet).toContainText('出价金额不可低于最低出价2,100日元')
    // The page still knows 2,000 and accepts 2,100; it is the service that refuses, and the form
    // then moves on to 3,100.
    offer.auction!.price = 3000
    await bid('2100')
    await expect(page.getByText('出价金额有变动，已更新，请重试')).toBeVisible()
    await expect(sheet).toContainText('出价金额不可低于最低出价3,100日元')
    await bid('3100')
    await expect(page).toHaveURL(confirmation)
    expect(service.world.preOrders.get(demoUser(service), preOrderNoOf(page)).lines).toMatchObject([{ price: 3100 }])

    // Overtaken once more, now between pre-order and payment: paying leads back to the product,
    // where the lowest bid has risen to 4,100.
    offer.auction!.price = 4000
    await payType(page, '微信').tap()
    await payButton(page).tap()
    await expect(page).toHaveURL(/goods_details/)
    await button(page, '出价竞拍').tap()
    await expect(sheet).toContainText('不可低于4,100')
  })
})
