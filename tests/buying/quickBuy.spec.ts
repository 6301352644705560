/*
 * Tests quick buying, where the picker shows the final amount and its button creates the order and
 * pays it from the balance. `startQuickBuy` gives the demo user and the offer known figures, opens
 * the picker and waits for the price, and the amounts expected later all build on those figures. A
 * test then changes the choice, or lets a call fail, pays with the password, and compares the
 * newest order and the ledger with what was on the screen. The last tests cover setting the mode
 * up and changing it.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { ok } from '../../sandbox/envelope'
import { lineOf } from '../../sandbox/world/buying/lines'
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf, raisePriceBeforeOrder } from '../goods'
import { authorize, typePayPassword } from '../payPassword'
import { button, chooseBasicPhotos, demoUser, picker, plainOffer } from './steps'

test.use({ loggedIn: true })

const payButton = (page: Page) => button(page, /余额支付/)
/**
 * The amount must stand at the start of the label, so 300 cannot match within 5,300. The
 * expectation retries, which makes it the way to wait for a new calculation.
 */
const costs = (page: Page, amount: number) => expect(payButton(page)).toContainText(new RegExp(`^\\s*${amount.toLocaleString('en')}日元`))
const points = (page: Page) => page.getByRole('checkbox', { name: '积分抵扣' })
/**
 * The highest id counts as the newest. The user must have at least one order, as `reduce` throws
 * on an empty list without a start value.
 */
const newestOrder = (service: Service) => service.world.orders.of(demoUser(service)).reduce((one, other) => one.id > other.id ? one : other)

/**
 * A function, so that each use gets a fresh object: one can be handed to the service and changed
 * there while another serves for comparison.
 */
const quickBuy = () => ({ enabled: true, preferences: { skipRiskWarning: true, jpPhotoServiceConfig: { photoServiceType: 3, isUnpack: true, mark: '', photoSamplesServiceName: '标准版', photoSamplesServicePrice: 300 } } })

/** At 5,000 yen, with photographs for 300; the user has 100 points. */
async function startQuickBuy(page: Page, service: Service, offer = plainOffer(service, 'RAKUTEN'), { price = 5300, preferences = quickBuy().preferences as { skipRiskWarning: boolean }, type = 'normal' } = {}) {
  // Returns the number of orders before the purchase, so that a test can show that exactly one was
  // added.
  const user = demoUser(service)
  user.quickBuy = { enabled: true, preferences }
  service.world.ledger.adjust(user, 'balance', 50_000)
  service.world.ledger.adjust(user, 'points', 100)
  // S costs 5,000 and L 5,700. L keeps the code of the offer's second variant if there is one, and
  // otherwise gets the offer's code with a 1 appended.
  Object.assign(offer, { price: 5000, options: ['サイズ'], variants: [{ values: ['S'], code: offer.code, extra: 0, stock: 5 }, { values: ['L'], code: offer.variants[1]?.code ?? `${offer.code}1`, extra: 700, stock: 5 }] })
  await page.goto(goodsAddress(offer, { type }))
  // Until the mode is shown as on, the buying button could still lead the ordinary way.
  await expect(page.locator('.tool.on')).toContainText('速购模式')
  await button(page, '立即购买').tap()
  await costs(page, price)
  return service.world.orders.of(user).length
}

test('pays exactly the variant, quantity and amount on the screen', async ({ page, service }) => {
  await startQuickBuy(page, service)
  await picker(page).locator('.chip').nth(1).tap()
  // 5,000 + 700 for L + 300 for photographs.
  await costs(page, 6000)
  await button(page, '增加数量').tap()
  // Twice 5,700 plus 300: the photographs are charged once for the line, not for each piece.
  await costs(page, 11_700)
  await button(page, /优惠券/).tap()
  await page.getByRole('radio', { name: '新人专享券' }).tap()
  await button(page, '确定').tap()
  // The coupon takes off 500, the basic photo service in place of the standard one another 100,
  // and the points the last 100, which leaves 11,000.
  await costs(page, 11_200)
  await button(page, /入库拍照服务/).tap()
  await chooseBasicPhotos(page)
  await costs(page, 11_100)
  await points(page).tap()
  await costs(page, 11_000)

  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult.*status=1/)
  const order = newestOrder(service)
  expect(order).toMatchObject({ state: 'buying', price: { payFee: 11_000 }, lines: [{ sku: 'L', count: 2, photo: { photoSamplesServiceType: 0 } }] })
})

test('warns of a seller on Mercari whom nobody has reviewed', async ({ page, service }) => {
  // Only the ratings are replaced; the rest of the seller stays as the service tells it.
  service.faults.add({ path: 'products/mercari/getSellerInfo', change: seller => ({ ...seller, ratings: { good: 0, normal: 0, bad: 0 } }) })
  await startQuickBuy(page, service, plainOffer(service, 'mercari', ({ byShop }) => !byShop))
  await expect(picker(page)).toContainText('该卖家无交易记录')
})

test('has nothing to do with a recommendation that was only looked at', async ({ page, service }) => {
  const { orders, products } = service.world
  // Needs an offer with similar ones, because the order is made for one of those and its result
  // page then recommends this offer.
  const looked = plainOffer(service, 'RAKUMA', offer => products.like(offer).length > 0)
  const { orderNo } = orders.make(demoUser(service), 'buying', { lines: [lineOf(products.like(looked)[0])] })
  await page.goto(`/#/subPackages/pagesOther/payResult/index?orderNo=${orderNo}`)
  await page.getByRole('link', { name: looked.title }).first().tap()
  await expect(button(page, '立即购买')).toBeVisible()
  // Going from one hash address to another would keep the client running. The blank page in
  // between forces a fresh start, so only what it has stored could still link the purchase to the
  // recommendation.
  await page.goto('about:blank')
  await startQuickBuy(page, service)
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult.*status=1/)
  expect(page.url()).not.toContain('funnel')
})

test('makes no order of what is only announced', async ({ page, service }) => {
  demoUser(service).quickBuy = quickBuy()
  // Released a day from now, so it is announced but cannot be bought yet.
  await page.goto(goodsAddress(Object.assign(plainOffer(service, 'SURUGA'), { release: Date.now() + 86_400_000 })))
  await button(page, /购买|预约/).tap()
  await expect(page.getByText('预售商品不支持购买哦')).toBeVisible()
  await expect(picker(page)).toBeHidden()
})

test('points out a promotion that is yet to begin', async ({ page, service }) => {
  demoUser(service).quickBuy = quickBuy()
  // This test keeps the offer's own price instead of the fixed one, so the balance is made large
  // enough for it.
  service.world.ledger.adjust(demoUser(service), 'balance', 500_000)
  await page.goto(goodsAddress(offerOf(service, 'SELFSTORE', ({ announced }) => announced)))
  await button(page, '立即购买').tap()
  await payButton(page).tap()
  await expect(page.getByText('后续不退差价')).toBeVisible()
  await button(page, '我知道了').tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult.*status=1/)
})

test('what fails leaves nothing to pay that is not on the screen', async ({ page, service }) => {
  await startQuickBuy(page, service)
  service.faults.add({ path: 'order/computed/price', code: 500, message: '积分暂不可用', times: 1 })
  await points(page).tap()
  await expect(page.getByText('积分暂不可用')).toBeVisible()
  // The refused points must not stay ticked, or the screen would promise a deduction that the
  // amount does not contain.
  await expect(points(page)).not.toBeChecked()

  service.faults.add({ path: 'order/pre/order/photo_samples', code: 500, message: '无法修改拍照服务', times: 1 })
  await button(page, /入库拍照服务/).tap()
  await chooseBasicPhotos(page)
  await expect(page.getByText('无法修改拍照服务')).toBeVisible()
  // Both the amount and the name of the service stay at the last state that was accepted.
  await costs(page, 5300)
  await expect(picker(page)).toContainText('标准版 300日元')

  // A new quantity needs a new pre-order. While that is missing there is no valid amount, so the
  // button must be disabled.
  service.faults.add({ path: 'products/rakuten/preOrder', code: 500, message: '系统繁忙', times: 1 })
  await button(page, '增加数量').tap()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  await expect(payButton(page)).toBeDisabled()
  await picker(page).getByRole('button', { name: /重新|重试/ }).tap()
  // Twice 5,000 plus 300: trying again keeps the quantity of two.
  await costs(page, 10_300)
})

for (const path of ['order/computed/price', /^order\/detail/, 'user']) {
  test(`pays though the service refuses ${path}`, async ({ page, service }) => {
    // Without `times` the refusal lasts for the whole test, including the opening of the picker.
    service.faults.add({ path, code: 500 })
    await startQuickBuy(page, service)
    const paid = page.waitForRequest(/pay\/payment$/)
    await payButton(page).tap()
    await typePayPassword(page)
    expect((await paid).postDataJSON()).toMatchObject({ payType: 'yue', payChannel: 'yue' })
    await expect(page).toHaveURL(/payResult/)
    // Payments are negative in the ledger, and the list must hold just this one.
    expect(service.world.ledger.paymentsFor(newestOrder(service).orderNo)).toMatchObject([{ amount: -5300 }])
  })
}

test('a price that was overtaken is not shown', async ({ page, service }) => {
  await startQuickBuy(page, service)
  // A placeholder until the promise hands over its own function; the held request goes on when the
  // test calls it.
  let release = () => {}
  const held = new Promise<void>(done => release = done)
  // Only the first calculation is held. The one after it passes and so overtakes it.
  await page.route(/computed\/price/, route => held.then(() => route.continue()), { times: 1 })
  const asked = page.waitForRequest(/computed\/price/)
  await points(page).tap()
  const late = await asked
  // Unticks the points again, so the late answer belongs to a choice that no longer holds.
  await points(page).tap()
  await expect(payButton(page)).toBeEnabled()
  release()
  // Waits until the late answer has arrived in full; paying earlier would not show whether it
  // replaces the newer price.
  await (await late.response())!.finished()
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult/)
  // With the late answer this would be 5,200 and 100 points.
  expect(newestOrder(service).price).toMatchObject({ payFee: 5300, usedIntegral: 0 })
})

test('after a refused payment the same order is paid, once, though the answer gets lost', async ({ page, service }) => {
  const before = await startQuickBuy(page, service)
  // The first payment is refused outright. The second is carried out, but its answer gets lost.
  service.faults.add({ path: 'pay/payment', code: 500, message: '支付通道繁忙', times: 1 })
  service.faults.add({ path: 'pay/payment', loseAnswer: true })
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page.getByText('支付通道繁忙')).toBeVisible()
  // The order exists by now, so its quantity may no longer change.
  await expect(button(page, '增加数量')).toBeDisabled()
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult/)
  expect(service.world.orders.of(demoUser(service))).toHaveLength(before + 1)
  // The lost answer must not lead to a second debit for the same order.
  expect(service.world.ledger.paymentsFor(newestOrder(service).orderNo)).toHaveLength(1)
})

test('an order that is paid on another phone after a refused try leads to its result', async ({ page, service }) => {
  await startQuickBuy(page, service)
  service.faults.add({ path: 'pay/payment', code: 500, message: '支付通道繁忙', times: 1 })
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page.getByText('支付通道繁忙')).toBeVisible()
  // Stands for the payment on the other phone, which leaves its own entry in the ledger. The next
  // tap must therefore lead to the result without asking for a password.
  service.world.orders.move(newestOrder(service), 'buying')
  await payButton(page).tap()
  await expect(page.getByRole('heading', { name: '支付成功' })).toBeVisible()
  expect(service.world.ledger.paymentsFor(newestOrder(service).orderNo)).toHaveLength(1)
})

test('pays no more than was in sight, though points go or the price rises meanwhile', async ({ page, service }) => {
  const offer = plainOffer(service, 'RAKUTEN')
  await startQuickBuy(page, service, offer)
  await points(page).tap()
  await costs(page, 5200)
  // Sets the points to 0 after 5,200 was shown, so the deduction can no longer be granted.
  service.world.ledger.adjust(demoUser(service), 'points', 0)
  await payButton(page).tap()
  // The tap only brings the new amount onto the screen; it has to be confirmed by another.
  await expect(page.getByText('金额已更新')).toBeVisible()
  await costs(page, 5300)

  raisePriceBeforeOrder(service, offer, 3000)
  await payButton(page).tap()
  // 8,000 for the goods and 300 for the photographs. Again nothing is paid until the button is
  // tapped with this amount in sight.
  await costs(page, 8300)
  await payButton(page).tap()
  await authorize(page, '8,300')
  await expect(page).toHaveURL(/payResult.*status=1/)
  expect(service.world.ledger.paymentsFor(newestOrder(service).orderNo)).toMatchObject([{ amount: -8300 }])
})

test('offers no coupon that only another way to pay accepts', async ({ page, service }) => {
  // Quick buying pays from the balance, so a coupon tied to `weixin` may appear only among the
  // unusable ones.
  demoUser(service).coupons[0].payType = 'weixin'
  await startQuickBuy(page, service)
  await button(page, /优惠券/).tap()
  await expect(page.getByRole('radio', { name: '新人专享券' })).toBeHidden()
  await page.getByText('不可用优惠券').tap()
  await expect(page.getByText('新人专享券')).toBeVisible()
})

// Undefined preferences fall back to the default of `startQuickBuy`, which includes the standard
// photographs. In the second row none are set up, so the price is 5,000 and the order records -1.
for (const [set, preferences, price, photos, shown] of [
  ['what is set up', undefined, 5300, 3, ['入库拍照服务标准版 300日元']],
  ['nothing', { skipRiskWarning: true }, 5000, -1, []],
] as const) {
  test(`abroad, where nothing is asked about photographs, ${set} is booked`, async ({ page, service }) => {
    const user = demoUser(service)
    Object.assign(user.info, { areaCode: 'HK' })
    // Runs at every load, before the client starts, so that it knows the area from its storage at
    // once.
    await page.addInitScript(info => window === top && location.host && localStorage.setItem('USER_INFO', info), JSON.stringify(user.info))
    await startQuickBuy(page, service, undefined, { price, preferences })
    // An empty list demands that there is no such cell at all.
    await expect(picker(page).locator('.app-cell').filter({ hasText: '入库拍照服务' })).toHaveText([...shown])
    await payButton(page).tap()
    await authorize(page, price.toLocaleString('en'))
    await expect(page).toHaveURL(/payResult.*status=1/)
    expect(newestOrder(service).lines).toMatchObject([{ photo: { photoSamplesServiceType: photos } }])
  })
}

test('a variant that is a product of its own takes one new pre-order, and goods of a video are paid as such', async ({ page, service }) => {
  const offer = plainOffer(service, 'AMAZON')
  await startQuickBuy(page, service, offer, { type: 'video' })
  const asked: unknown[] = []
  // The listener is added after the picker has its first price, so the pre-order made on opening
  // is not in the list. A length of one then shows that changing the variant makes just one more.
  page.on('request', request => request.url().endsWith('/commonMallData/preOrder') && asked.push(request.postDataJSON().orderDetails[0]))
  await picker(page).locator('.chip').nth(1).tap()
  await costs(page, 6000)
  const { code } = offer.variants[1]
  expect(asked).toMatchObject([{ externalProductId: code, barCode: code }])
  const paid = page.waitForRequest(/pay\/payment$/)
  await payButton(page).tap()
  await typePayPassword(page)
  expect((await paid).postDataJSON()).toMatchObject({ scene: 1177 })
})

test('a quote that has lapsed is made anew', async ({ page, service }) => {
  // Set up before `startQuickBuy`, since the pre-order is loaded while that runs.
  const loaded = page.waitForRequest(/load\/pre\//)
  await startQuickBuy(page, service)
  const preOrderNo = (await loaded).url().match(/pre\/(\w+)/)![1]
  // A creation time of 0 lies so far back that the quote has lapsed, while the screen still shows
  // it as valid.
  Object.assign(service.world.preOrders.get(demoUser(service), preOrderNo), { created: 0 })
  await payButton(page).tap()
  await expect(page.getByText('预下单订单不存在')).toBeVisible()
  // The new quote has the same price, but it takes another tap to pay it.
  await costs(page, 5300)
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult.*status=1/)
})

test('what a shop of Rakuten asks is answered before the pre-order that is paid', async ({ page, service }) => {
  await startQuickBuy(page, service, offerOf(service, 'RAKUTEN', ({ number, price, variants }) => number % 4 === 0 && price && variants[0].stock))
  // This tap opens the shop's questions instead of paying.
  await payButton(page).tap()
  await button(page, '去备注').tap()
  const form = page.getByRole('dialog').filter({ hasText: '希望しない' })
  await form.getByText('希望しない').tap()
  const ordered = page.waitForResponse(/rakuten\/preOrder/)
  await form.locator('.sheet-footer').getByRole('button').last().tap()
  // The price is the same before and after, so `costs` alone could pass on the old quote. Waiting
  // for the answer makes sure that the new pre-order is there.
  await ordered
  await costs(page, 5300)
  await payButton(page).tap()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult.*status=1/)
})

test('an order whose creation is never answered is looked for among the unpaid ones', async ({ page, service }) => {
  const before = await startQuickBuy(page, service)
  // The order is created but the client never learns its number, so it can only point to the list
  // of unpaid orders.
  service.faults.add({ path: 'order/create', loseAnswer: true })
  await payButton(page).tap()
  await page.getByRole('dialog', { name: '暂未收到结果' }).getByRole('button').tap()
  await expect(page).toHaveURL(/order_list.*status=0/)
  // Exactly one more: the order was made once, and the client did not try again blindly.
  expect(service.world.orders.of(demoUser(service))).toHaveLength(before + 1)
})

test('is set up from a product\'s page, and changed and switched off in the settings', async ({ page, service }) => {
  const user = demoUser(service)
  await page.goto(goodsAddress(plainOffer(service, 'SURUGA')))
  await page.getByText('速购模式').tap()
  await button(page, '开始设置').tap()
  await button(page, '下一步').tap()
  await button(page, /日淘/).tap()
  await chooseBasicPhotos(page)
  await button(page, '确认设置').tap()
  await button(page, '我知道了').tap()
  await expect(page.locator('.tool.on')).toContainText('速购模式')
  // The basic service is stored as type 0, with null for unpacking, since that question does not
  // arise for it.
  expect(user.quickBuy).toMatchObject({ preferences: { skipRiskWarning: false, jpPhotoServiceConfig: { photoServiceType: 0, isUnpack: null } } })

  await page.goto('/#/pages/users/app_update/quickBuySettings')
  await button(page, /默认拍照服务/).tap()
  await button(page, /韩淘/).tap()
  await page.getByRole('button', { name: /300日元｜/ }).tap()
  // The first save reaches the service although its answer does not come back; the user must still
  // be told that it worked.
  service.faults.add({ path: 'quick/order/saveOrUpdate', loseAnswer: true, times: 1 })
  await button(page, '确认').tap()
  await expect(page.getByText('设置成功')).toBeVisible()
  // Adding the Korean service leaves the choice about the risk warning as it was.
  expect(user.quickBuy).toMatchObject({ preferences: { skipRiskWarning: false, krPhotoServiceConfig: { photoServiceType: 3, isUnpack: false } } })
  await page.getByRole('switch').tap()
  await expect(button(page, /默认拍照服务/)).toBeHidden()
  expect(user.quickBuy?.enabled).toBe(false)
})

test('what was set up is kept while the service can\'t tell it, and nothing else is sent back', async ({ page, service }) => {
  const user = Object.assign(demoUser(service), { quickBuy: quickBuy() })
  // The answer carries an `id` and an empty Korean entry that were never set up. The client has to
  // cope with them and must not send them back.
  service.faults.add({ path: 'quick/order/config', change: config => ({ ...config, preferences: { ...config.preferences, id: 7, krPhotoServiceConfig: null } }) })
  await page.goto('/#/pages/users/app_update/quickBuySettings')
  const power = page.getByRole('switch')
  await expect(power).toBeChecked()
  service.faults.clear()
  // From here on the settings can no longer be fetched, so switching has to work with what the
  // page loaded before.
  service.faults.add({ path: 'quick/order/config', code: 500 })
  await power.tap()
  await expect(power).not.toBeChecked()
  expect(user.quickBuy.enabled).toBe(false)
  await power.tap()
  await button(page, /默认拍照服务/).tap()
  await expect(button(page, /日淘/)).toContainText('标准版 300日元')
  await button(page, '确认').tap()
  await expect(page.getByText('设置成功')).toBeVisible()
  // `toEqual` would notice a leftover `id` or a null entry, which `toMatchObject` would let pass.
  expect(user.quickBuy).toEqual(quickBuy())
})

test('the risk warning can be skipped only after its article has been read to the end', async ({ page, service }) => {
  const user = Object.assign(demoUser(service), { quickBuy: { enabled: true, preferences: { skipRiskWarning: false } } })
  const skip = page.getByRole('switch', { name: /跳过风险提示/ })
  // Read anew by the route at each request, so changing it later shortens the article the next
  // time it is opened.
  let lines = 80
  // Eighty paragraphs make the article longer than the screen, so its end is out of sight at
  // first.
  await page.route(/article\/info/, route => route.fulfill({ json: ok({ id: 1, title: '风险说明', content: `${'<p>风险</p>'.repeat(lines)}<p>全文完</p>` }) }))
  await page.goto('/#/pages/users/app_update/quickBuySettings')
  await button(page, /商品风险提示/).tap()
  await skip.tap()
  await expect(page.getByText('请滑动至协议底部')).toBeVisible()
  await expect(button(page, '同意并开启')).toBeDisabled()
  // Bringing the last line into view counts as having read to the end and enables the button.
  await page.getByText('全文完').scrollIntoViewIfNeeded()
  await button(page, '同意并开启').tap()

  // One that needs no scrolling is read at once.
  lines = 1
  // Switches skipping off again, so that the next tap has to open the article anew.
  await skip.tap()
  await expect(skip).not.toBeChecked()
  await skip.tap()
  await button(page, '同意并开启').tap()
  await button(page, '确认').tap()
  // The save may still be under way when the tap returns, hence the poll.
  await expect.poll(() => user.quickBuy.preferences.skipRiskWarning).toBe(true)
})
