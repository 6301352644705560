/*
 * Drives the order confirmation page against the sandbox service and checks above all that the
 * amount charged is one the page had in sight. Most tests go the same way: preOrderOn puts a
 * pre-order into the service, openConfirmation shows it, the choices are made, payButton is
 * tapped, a provider or the balance pays, and charges reads back what was taken. Faults and
 * changes to the world are slipped in between these steps, so their place matters: a price raised
 * before the page has loaded would simply be the price in sight.
 */
import type { Page } from '@playwright/test'
import type { Fault } from '../../sandbox/faults'
import { expect, test } from '../brisoma'
import { offerOf, raisePriceBeforeOrder } from '../goods'
import { expectGuideTo } from '../guide'
import { setInFront } from '../interruptions'
import { authorize, typePayPassword } from '../payPassword'
import { stroke } from '../touch'
import { button, charges, chooseCoupon, expectSuccess, noticeBox, openConfirmation, payButton, payFromBalance, payType, points, preOrderOn, total } from './steps'

test.use({ loggedIn: true })

const inProviderApp = (page: Page) => page.getByText('确认支付').click()

async function choosePhotos(page: Page) {
  await button(page, '未选拍照服务').click()
  await page.getByRole('dialog').getByRole('button', { name: '基础版' }).click()
  await button(page, '200日元｜确认选择').click()
}

test('photo service, coupon and points: the amount shown is the one charged and recorded; invitations come one by one', async ({ page, service }) => {
  // The clock has to be installed before the page loads, so that the page's timers run on it and
  // fastForward can reach them.
  await page.clock.install()
  // Without this the membership invitation at the end would have no one to invite.
  service.world.users.list[0].info.isActiveVIP = false
  const preOrder = preOrderOn(service, 'SURUGA')
  await openConfirmation(page, preOrder)
  await expect(total(page)).toContainText('10,240')
  await chooseCoupon(page, '新人专享券')
  await points(page).click()
  await choosePhotos(page)
  // 10,240 less the coupon's 500 and 1,360 in points, plus 200 for the photos, makes 8,580. The
  // address of the result and the charge must give the same sum.
  await expect(total(page)).toContainText('8,580')
  await payType(page, '余额支付').click()
  await payButton(page).click()
  await typePayPassword(page)
  await expectSuccess(page)
  await expect(page.getByText('8,580')).toBeVisible()
  await expect(page).toHaveURL(/usedCoupon=9001&useCoupon=1&couponAmount=500&useIntegral=1&integralAmount=1360&payAmount=8580/)
  expect(charges(service, preOrder)).toEqual([8580])

  await expect(button(page, '立即开启')).toBeVisible()
  // Three seconds pass while the first invitation is open, and there must still be one dialog. The
  // second comes after the first has been followed to its end.
  await page.clock.fastForward(3000)
  await expect(page.getByRole('dialog')).toHaveCount(1)
  await button(page, '立即开启').click()
  await page.getByText('验证通过').click()
  await expect(page.getByText('开通成功')).toBeVisible()
  await expect(button(page, '立即免费开通')).toBeVisible()
})

/**
 * Takes the frame first and returns a function of the page, so that it fits the table below beside
 * inProviderApp and outside.
 */
const inBrowser = (frame: string) => (page: Page) => page.frameLocator(frame).getByRole('button', { name: '确认支付' }).click()

async function outside(page: Page) {
  // The provider's window may be open already, as the second page of the context, or still be on
  // its way; both cases are covered.
  const provider = page.context().pages()[1] ?? await page.context().waitForEvent('page')
  // The wait for the closing starts together with the click. The window may close while the click
  // is still under way, which makes the click fail, so its error is dropped and the closing alone
  // decides.
  await Promise.all([provider.waitForEvent('close'), provider.getByText('确认支付').click().catch(() => {})])
  // The event is sent by hand, so that the page looks at the payment again without depending on
  // the browser to tell it that the window in front is gone.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.locator('uni-modal').getByText('取消').click()
}

// The pre-order costs 10,000 yen; what goes beyond that is the surcharge of the pay type: 300 for
// Alipay支付, 500 for Paypal and 390 for the card. The last entry says where the user confirms: in
// the page itself, in a frame or in another window.
for (const [name, amount, atProvider] of [
  ['支付宝支付', 10_000, inProviderApp],
  ['Alipay支付', 10_300, inBrowser('#alipay-webview')],
  ['Paypal', 10_500, inBrowser('#webviewId')],
  ['信用卡', 10_390, inBrowser('#webviewId')],
  ['银联支付', 10_000, outside],
] as const) {
  test(`${name} takes the ${amount} yen that the page shows`, async ({ page, service }) => {
    const preOrder = preOrderOn(service, 'mercari')
    // Cards are entered at the provider, as the home page would have learnt.
    await page.addInitScript(() => window === top && location.host && localStorage.setItem('creditCardShow', 'true'))
    await openConfirmation(page, preOrder)
    await payType(page, name).click()
    await expect(total(page)).toContainText(amount.toLocaleString('en'))
    await payButton(page).click()
    await atProvider(page)
    await expectSuccess(page)
    expect(charges(service, preOrder)).toEqual([amount])
  })
}

test('the preselected pay type goes with its own channel', async ({ page, service }) => {
  service.world.payments.settings.offered = ['alipay', 'yue']
  await openConfirmation(page, preOrderOn(service, 'mercari'))
  // Both calls follow from one tap, so both waits must be in place before it.
  const calls = Promise.all([page.waitForRequest(/order\/create/), page.waitForRequest(/pay\/payment/)])
  await payButton(page).click()
  // The order and its payment must name the same channel, though the user picked no pay type
  // himself.
  expect((await calls).map(call => call.postDataJSON().payChannel)).toEqual(['appAliPay', 'appAliPay'])
})

test('after a refused or lost pay call the next tap pays the order that exists', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  let creations = 0
  // True counts as 1 and false as 0, so this adds up the requests that create an order.
  page.on('request', request => creations += Number(request.url().includes('order/create')))
  service.faults.add({ path: 'pay/payment', code: 500, message: '通道繁忙', times: 1 })
  await openConfirmation(page, preOrder)
  // Two quick taps must not make two orders; the count at the end covers them as well as the later
  // try.
  await payButton(page).dblclick()
  await expect(page.getByText('通道繁忙')).toBeVisible()
  // The order exists by now with its amount settled, so points can't be added to it any more. The
  // box has to stay empty.
  await points(page).click()
  await expect(points(page)).not.toBeChecked()

  // The service takes the money but its answer is lost. The page must find out that the order is
  // paid instead of paying again: one creation and one charge of 10,000.
  service.faults.add({ path: 'pay/payment', loseAnswer: true })
  await payType(page, '余额支付').click()
  await payButton(page).click()
  await typePayPassword(page)
  await expectSuccess(page)
  expect([creations, charges(service, preOrder)]).toEqual([1, [10_000]])
})

test('an order whose creation is never answered is found among the orders, unpaid and once', async ({ page, service }) => {
  const { orders, users } = service.world
  // The demo user may have orders already, so the test compares the number before and after.
  const before = orders.of(users.list[0]).length
  const preOrder = preOrderOn(service, 'mercari')
  // The order is made though the page hears nothing of it. A second try from here would make
  // another, which is why the page has to lead to the list of orders.
  service.faults.add({ path: 'order/create', loseAnswer: true })
  await openConfirmation(page, preOrder)
  await payButton(page).click()
  await expect(page).toHaveURL(/order_list/)
  expect([orders.of(users.list[0]).length - before, charges(service, preOrder)]).toEqual([1, []])
})

test('nothing is ordered while the amount in sight is not that of the choice', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  const firstPrice = page.waitForResponse(/computed\/price/)
  await openConfirmation(page, preOrder)
  // The first price must be in before the fault is added. The fault works once, and the first call
  // would use it up instead of the one that the points cause.
  await firstPrice
  service.faults.add({ path: 'order/computed/price', code: 500, message: '计价失败', times: 1 })
  await points(page).click()
  await expect(page.getByText('计价失败')).toBeVisible()
  // The points are ticked but their price failed, so 10,000 is still in sight. The tap may not
  // order on that; it brings the new amount, 10,000 − 1,360 = 8,640.
  await expect(total(page)).toContainText('10,000')
  await payButton(page).click()
  await expect(page.getByText('金额已更新')).toBeVisible()
  await expect(total(page)).toContainText('8,640')

  // The service keeps the choice of photos but its answer is lost. The page shows a failure, and
  // the next tap must bring up 8,640 + 200 = 8,840 instead of ordering.
  service.faults.add({ path: 'order/pre/order/photo_samples', loseAnswer: true })
  await choosePhotos(page)
  await expect(page.getByText('请求失败')).toBeVisible()
  await button(page, '取消').click()
  await payButton(page).click()
  await expect(total(page)).toContainText('8,840')
  expect(preOrder.orderNo).toBeUndefined()
})

test('a provider, too, is asked only for an amount that was in sight', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  await openConfirmation(page, preOrder)
  // The rise comes after 10,000 was shown, and the total goes up by 20,000. The first tap
  // therefore just shows 30,000, and the provider is reached by the second.
  raisePriceBeforeOrder(service, preOrder.lines[0].source!.offer, 20_000)
  await payButton(page).click()
  await expect(page.getByText('金额已更新')).toBeVisible()
  await expect(total(page)).toContainText('30,000')
  await payButton(page).click()
  await inProviderApp(page)
  await expectSuccess(page)
  expect(charges(service, preOrder)).toEqual([30_000])
})

test('a coupon that runs out before the tap orders nothing, and the page shows the new amount', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  await openConfirmation(page, preOrder)
  await chooseCoupon(page, '新人专享券')
  await expect(total(page)).toContainText('9,500')
  // The coupon lapses in the service while the page still counts on it. The tap is refused without
  // an order, and the amount goes from 9,500 back to 10,000.
  service.world.users.list[0].coupons[0].endTime = '2020-01-01 00:00:00'
  await payButton(page).click()
  await expect(page.getByText('优惠券不可用')).toBeVisible()
  await expect(total(page)).toContainText('10,000')
  expect(preOrder.orderNo).toBeUndefined()
  await payButton(page).click()
  await inProviderApp(page)
  await expectSuccess(page)
  expect(charges(service, preOrder)).toEqual([10_000])
})

test('the balance pays no more than was in sight, though points go or the price rises meanwhile', async ({ page, service }) => {
  const { ledger, users: { list: [user] } } = service.world
  // adjust sets the amount and doesn't add to it: with 4,000 points the total is 6,000, and
  // setting them to 0 further down brings back 10,000.
  ledger.adjust(user, 'points', 4000)
  ledger.adjust(user, 'balance', 50_000)
  const preOrder = preOrderOn(service, 'mercari')
  await openConfirmation(page, preOrder)
  await payType(page, '余额支付').click()
  await points(page).click()
  await expect(total(page)).toContainText('6,000')
  ledger.adjust(user, 'points', 0)
  await payButton(page).click()
  await expect(page.getByText('金额已更新')).toBeVisible()
  await expect(total(page)).toContainText('10,000')
  // The user agreed to 6,000, so the tap that finds 10,000 must leave no order.
  expect(preOrder.orderNo).toBeUndefined()

  // A second change, now of the price. Again one tap shows the new amount and takes nothing; the
  // next one asks for the password and pays 30,000.
  raisePriceBeforeOrder(service, preOrder.lines[0].source!.offer, 20_000)
  await payButton(page).click()
  await expect(total(page)).toContainText('30,000')
  expect(charges(service, preOrder)).toEqual([])
  await payButton(page).click()
  await authorize(page, '30,000')
  await expectSuccess(page)
  expect(charges(service, preOrder)).toEqual([30_000])
})

/**
 * A fault that lets the record of an order through but rewrites it first; change gets the record
 * and returns what the page is to see.
 */
const detail = (change: (order: any) => object) => ({ path: /detail\//, change })

// None of these faults says that the amount has changed, so none may cost the user a second tap.
// as const keeps each entry a pair, and satisfies checks the faults against their type without
// widening them.
for (const [what, fault] of [
  ['a price that can\'t be computed again', { path: 'order/computed/price', code: 500, message: '计价失败' }],
  ['a price that a busy gateway keeps back', { path: 'order/computed/price', code: 504 }],
  ['a price without an amount', { path: 'order/computed/price', change: ({ payFee: _, ...price }) => price }],
  ['a record that is refused', { path: /detail\//, code: 500, message: '订单不存在' }],
  ['a record without an amount', detail(({ payPrice: _, ...order }) => order)],
  ['a record that has the surcharge in it', detail(order => ({ ...order, payPrice: 10_500 }))],
] as const satisfies [string, Fault][]) {
  test(`one tap pays in spite of ${what}`, async ({ page, service }) => {
    const preOrder = preOrderOn(service, 'mercari')
    await openConfirmation(page, preOrder)
    await payType(page, 'Paypal').click()
    await expect(total(page)).toContainText('10,500')
    // Added after 10,500 is in sight, so that it meets the checks that follow the tap and not the
    // loading of the page.
    service.faults.add(fault)
    await payButton(page).click()
    await page.frameLocator('#webviewId').getByRole('button', { name: '确认支付' }).click()
    // The amount must be 10,500 in each case, even where the record already holds the surcharge:
    // adding 5 per cent once more would make 11,025. Polled because the approval can arrive after
    // the click, and there may be no attempt at first.
    await expect.poll(() => service.world.payments.find(preOrder.orderNo!)?.attempt).toMatchObject({ total: 10_500, state: 'approved' })
  })
}

test('a message order whose goods cost more than it asks for is paid by one tap', async ({ page, service }) => {
  service.world.ledger.adjust(service.world.users.list[0], 'balance', 10_000)
  // The goods now cost 20,000 while the message order still asks for 10,000. The difference must
  // not be taken for a price that rose, which would cost another tap.
  offerOf(service, 'mercari').price = 20_000
  const preOrder = preOrderOn(service, 'mercari', { kind: 'message' })
  await openConfirmation(page, preOrder, '&orderType=message')
  await payFromBalance(page)
  expect(charges(service, preOrder)).toEqual([10_000])
})

/** Browsers count the form of a provider's page as a step of their own. */
const leaveResult = (page: Page) => expect(async () => {
  // Each round goes back one step and gives the address a second to change; toPass repeats this
  // until the result page is left, however many steps that takes.
  await button(page, '返回').click()
  await expect(page).not.toHaveURL(/payResult/, { timeout: 1000 })
}).toPass()

test('the way back from the result leads to another try, and past the page once it is paid', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  const atPaypal = (choice: string) => page.frameLocator('#webviewId').getByRole('button', { name: choice }).click()
  await openConfirmation(page, preOrder)
  await payType(page, 'Paypal').click()
  await payButton(page).click()
  await atPaypal('取消支付')
  await expect(page.getByRole('heading', { name: '订单取消支付' })).toBeVisible()
  await leaveResult(page)
  // The cancelled order is still unpaid, so the confirmation is there for another try. After the
  // success below, the same way back must skip it.
  await expect(page).toHaveURL(/order_confirm/)
  await payButton(page).click()
  await atPaypal('确认支付')
  await expectSuccess(page)
  await leaveResult(page)
  await expect(page).not.toHaveURL(/order_confirm/)
  expect(charges(service, preOrder)).toEqual([10_500])
})

test('an order that is paid from its details is not offered any more by the confirmation below', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  await openConfirmation(page, preOrder)
  await payType(page, 'Paypal').click()
  await payButton(page).click()
  await page.frameLocator('#webviewId').getByRole('button', { name: '取消支付' }).click()
  await button(page, '查看订单').click()
  await button(page, '立即付款').click()
  // The text may be found more than once in the page; the last match is the one tapped.
  await page.getByText('余额支付').last().click()
  await typePayPassword(page)
  await expect(page.getByRole('heading', { name: '已支付' })).toBeVisible()
  await expect(async () => {
    await button(page, '返回').click()
    await expect(page).not.toHaveURL(/order_details/, { timeout: 1000 })
  }).toPass()
  await expect(page).not.toHaveURL(/order_confirm/)
  // One charge of 10,000, without the 500 that Paypal would have added: the cancelled try left
  // nothing behind, and the balance has no surcharge.
  expect(charges(service, preOrder)).toEqual([10_000])
})

test('an order that is paid on another phone after a refused try leads to its result', async ({ page, service }) => {
  const { orders, users } = service.world
  const preOrder = preOrderOn(service, 'mercari')
  service.faults.add({ path: 'pay/payment', code: 500, message: '通道繁忙', times: 1 })
  await openConfirmation(page, preOrder)
  await payButton(page).click()
  await expect(page.getByText('通道繁忙')).toBeVisible()
  // The order moves on behind the page's back, as if paid elsewhere. The next tap then has to lead
  // to the result without a password being asked for, and the single charge shows that it paid
  // nothing more.
  orders.move(orders.get(users.list[0], preOrder.orderNo!), 'buying')
  await payType(page, '余额支付').click()
  await payButton(page).click()
  await expectSuccess(page)
  expect(charges(service, preOrder)).toEqual([10_000])
})

test('a bid that is paid in the auction centre is not offered any more by the confirmation below', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'YAHOO-AUCTIONS', { kind: 'yahoo_auctions' })
  await openConfirmation(page, preOrder)
  await payType(page, '余额支付').click()
  await payButton(page).click()
  await button(page, '关闭').click()
  // The auction centre can list several bids, so the button is looked for inside the group with
  // this bid's title.
  await page.getByRole('group', { name: preOrder.lines[0].title, exact: true }).getByRole('button', { name: /立即付款/ }).click()
  await page.getByRole('dialog').getByText('微信支付').click()
  await inProviderApp(page)
  await expect(page.getByText('支付成功')).toBeVisible()
  await button(page, '返回').click()
  await expect(page).not.toHaveURL(/auction|order_confirm/)
  expect(charges(service, preOrder)).toEqual([10_000])
})

test('where the browser opens no window after the wait, the user\'s own tap does', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  await page.addInitScript(() => {
    const { open } = window
    // The first call gives null, as a blocked window does, and puts the real function back. The
    // call that comes from the user's own tap on 打开支付页面 therefore opens a window.
    window.open = () => {
      window.open = open
      return null
    }
  })
  await openConfirmation(page, preOrder)
  await payType(page, '银联支付').click()
  await payButton(page).click()
  await expect(page.getByText('支付页面未能打开')).toBeVisible()
  await button(page, '打开支付页面').click()
  await outside(page)
  await expectSuccess(page)
  expect(charges(service, preOrder)).toEqual([10_000])
})

test('a coupon for one pay type selects it, and is given up only after a question', async ({ page, service }) => {
  // Ties the coupon to one pay type before the page loads it.
  service.world.users.list[0].coupons[0].payType = 'alipay'
  await openConfirmation(page, preOrderOn(service, 'mercari'))
  await points(page).click()
  await chooseCoupon(page, '新人专享券')
  await expect(payType(page, '支付宝支付')).toBeChecked()
  // The points were ticked before, but this coupon takes them out of sight and out of the sum:
  // 9,500 is 10,000 less 500, with nothing off for points.
  await expect(points(page)).toBeHidden()
  await expect(total(page)).toContainText('9,500')
  await payType(page, '微信支付').click()
  // Another pay type means losing the coupon, so the page asks first. Once confirmed, the total is
  // the full 10,000.
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).click()
  await expect(payType(page, '微信支付')).toBeChecked()
  await expect(total(page)).toContainText('10,000')
})

test('a coupon that is gone for a while doesn\'t come back by itself, nor does its pay type', async ({ page, service }) => {
  const [coupon] = service.world.users.list[0].coupons
  // The real end is kept, so that the coupon can be made good again later.
  const { endTime } = coupon
  coupon.payType = 'alipay'
  await openConfirmation(page, preOrderOn(service, 'SURUGA'))
  await chooseCoupon(page, '新人专享券')
  await expect(total(page)).toContainText('9,740')

  // Changes the coupon's end, then sends the page to the back and to the front again, which makes
  // it look at the coupons afresh.
  const lookAway = async (endTime?: string) => {
    coupon.endTime = endTime
    await setInFront(page, false)
    await setInFront(page, true)
  }
  await lookAway('2020-01-01 00:00:00')
  // The lapsed coupon gives its 500 back, from 9,740 to 10,240, but the pay type it had selected
  // stays until the user picks another.
  await expect(total(page)).toContainText('10,240')
  await expect(payType(page, '支付宝支付')).toBeChecked()
  await payType(page, '微信支付').click()
  await lookAway(endTime)
  // The coupon is valid again, yet it is merely on offer. Taking it up by itself would also undo
  // the user's choice of 微信支付.
  await expect(button(page, /最高可抵扣/)).toBeVisible()
  await expect(payType(page, '微信支付')).toBeChecked()
})

test('a way to pay that comes into sight only after the tap isn\'t taken', async ({ page, service }) => {
  const { preOrderNo } = preOrderOn(service, 'mercari')
  // The pay type is held back for 4 seconds and the price for 6, so that the tap comes before
  // either is in sight. It must ask for a choice, and not be remembered and carried out with
  // whatever appears later.
  service.faults.add({ path: 'pay/type/last', delay: 4000 })
  service.faults.add({ path: 'order/computed/price', delay: 6000 })
  await page.goto(`/#/pages/users/order_confirm/index?preOrderNo=${preOrderNo}&siteValue=mercari`)
  await payButton(page).click()
  await expect(page.getByText('请选择支付方式')).toBeVisible()
})

test('a Korean order wants the agreements and the word on its warehouse, and takes the remark along', async ({ page, service }) => {
  service.world.users.list[0].orderAgreements = new Set([5])
  const preOrder = preOrderOn(service, 'BUNJANG')
  await openConfirmation(page, preOrder)
  await button(page, '留言').click()
  await page.locator('textarea').fill('请仔细包装')
  await page.getByRole('dialog').getByRole('button', { name: /确[定认]|完成/ }).click()
  await payButton(page).click()
  await expect(page.getByText('请先阅读并勾选同意下单须知')).toBeVisible()
  await noticeBox(page).click()
  await button(page, '我已同意，下一步').click()
  await button(page, '同意授权').click()
  // Agreeing in the dialogs ticks the box for the user. The tap that opened them doesn't go on to
  // pay, so payButton is needed once more.
  await expect(noticeBox(page)).toBeChecked()
  await payButton(page).click()
  await button(page, '继续购买').click()
  await inProviderApp(page)
  await expectSuccess(page)
  // The remark was typed before the order existed; it has to arrive on the order's line.
  expect(preOrder.lines[0].remark).toBe('请仔细包装')
})

test('the purchasing agent charges the freight that the user types', async ({ page, service }) => {
  // Goods from outside the sandbox's offers, so the line is written out by hand. With the freight
  // of 800 and the fee of 200 it comes to 6,000.
  const lines = [{ title: '限定手办', image: '', url: 'https://shop.example/1', sku: '', price: 5000, count: 1, photo: {} }]
  const preOrder = preOrderOn(service, 'mercari', { site: 'purchaseAgent', kind: 'sgdg', type: 'PurchaseAgent', lines, freight: 800, linkedFee: 200 })
  await openConfirmation(page, preOrder, '&siteValue=purchaseAgent')
  await expect(payType(page, '街口支付')).toBeHidden()
  await page.getByLabel('800').fill('100000')
  // 100,000 is not accepted as freight and the total stays at 6,000; with 1,200 it becomes 5,000 +
  // 1,200 + 200 = 6,400. The field is still found by the label 800 after other values were typed,
  // so the label doesn't follow the value.
  await expect(total(page)).toContainText('6,000')
  await page.getByLabel('800').fill('1200')
  await expect(page.getByLabel('800')).toHaveValue('1,200')
  await expect(total(page)).toContainText('6,400')
  await payButton(page).click()
  await inProviderApp(page)
  await expectSuccess(page)
  await expect(page).toHaveURL(/orderType=agent/)
  expect(charges(service, preOrder)).toEqual([6400])
})

test('a bid is paid as an auction', async ({ page, service }) => {
  await openConfirmation(page, preOrderOn(service, 'YAHOO-AUCTIONS', { kind: 'yahoo_auctions' }))
  await expect(page.getByText('拍照服务可在成交后补买')).toBeVisible()
  // A bid is paid through a path of its own, and the wait for it has to start with the click.
  await Promise.all([page.waitForRequest(/yahoo\/auctions\/payment/), payButton(page).click()])
  await inProviderApp(page)
  await expectSuccess(page)
  await expect(page).toHaveURL(/auctions=1/)
})

for (const [site, kind] of [['purchaseAgent', 'sgdg'], ['YAHOO-AUCTIONS', 'yahoo_auctions'], ['mercari', 'message']] as const) {
  test(`an order of the kind ${kind} is paid from the balance by one tap`, async ({ page, service }) => {
    service.world.ledger.adjust(service.world.users.list[0], 'balance', 10_000)
    // For purchaseAgent the pre-order is made with mercari's goods and then given its own site.
    // Object.assign returns the object it was given, so charges gets the very pre-order that
    // preOrderOn returned.
    const preOrder = Object.assign(preOrderOn(service, site === 'purchaseAgent' ? 'mercari' : site, { kind }), { site })
    await openConfirmation(page, preOrder, kind === 'message' ? '&orderType=message' : '')
    await payFromBalance(page)
    expect(charges(service, preOrder)).toEqual([10_000])
  })
}

test('who is about to leave is offered a coupon, which is gone once he has left', async ({ page, service }) => {
  const hasCoupon = () => service.world.users.list[0].coupons.some(({ name }) => name === '限时专享券')
  const offered = page.waitForResponse(/getSceneConfig/)
  await openConfirmation(page, preOrderOn(service, 'SELFSTORE'))
  // The coupon is offered according to this answer, so the stroke must wait for it.
  await offered
  // Starts 10 px from the left edge and goes to the right, the gesture for going back.
  await stroke(page, { x: 10, y: 300 }, 120)
  await button(page, '领券结算').click()
  await expect(total(page)).toContainText('9,800')
  await page.getByRole('link', { name: /告知/ }).click()
  await expect(page).not.toHaveURL(/order_confirm/)
  // Set up before going back, so that the total is checked after the coupons have been listed
  // again. Following a link is not leaving: the coupon must still count.
  const listed = page.waitForResponse(/coupons\/order/)
  await page.goBack()
  await listed
  await expect(total(page)).toContainText('9,800')
  expect(hasCoupon()).toBe(true)
  await button(page, '返回').click()
  await button(page, '狠心离开').click()
  await expect(page).not.toHaveURL(/order_confirm/)
  // Giving the coupon back may take longer than leaving the page, so the service is asked until it
  // is gone.
  await expect.poll(hasCoupon).toBe(false)
})

test('without a network the page offers to try again; a pre-order that is gone leads to the orders', async ({ page, service }) => {
  service.faults.add({ path: /order\/load/, drop: true })
  await page.goto('/#/pages/users/order_confirm/index?preOrderNo=pre1')
  await expect(button(page, '重新加载')).toBeVisible()
  // With the network back, the service does answer, but it has no pre-order pre1; the same button
  // then leads to the orders.
  service.faults.clear()
  await button(page, '重新加载').click()
  await expect(page).toHaveURL(/order_list/)
})

test('a pre-order that lapses before the tap leads to the orders, too', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  await openConfirmation(page, preOrder)
  // Made as old as can be after the page has loaded it, so the page still shows a pre-order that
  // the service no longer accepts.
  Object.assign(preOrder, { created: 0 })
  await payButton(page).click()
  await expect(page.getByText('预下单订单不存在')).toBeVisible()
  await expect(page).toHaveURL(/order_list/)
})

for (const width of [320, 430]) {
  test(`a newcomer is shown the coupons and the notice once, at ${width} px`, async ({ page, service }) => {
    await page.setViewportSize({ width, height: 700 })
    // The set is the service's own and is emptied in place; the check at the end reads from it
    // what the page has reported since.
    const [{ seenGuides }] = service.world.users.list
    seenGuides.clear()
    // The home page asks which guides are new to the user.
    await Promise.all([page.waitForResponse(/newGuide/), page.goto('/')])
    await openConfirmation(page, preOrderOn(service, 'mercari'))
    await expectGuideTo(page, '结算必选！使用优惠券', page.locator('.guide-coupons'))
    await button(page, '知道了').tap()
    await expectGuideTo(page, '结算前请认真阅读购买注意事项', page.locator('.guide-notice'))
    await button(page, '知道了').tap()
    await expect(page.getByRole('dialog')).toHaveCount(0)
    // Both steps together are recorded as one guide, under the name of the page.
    await expect.poll(() => [...seenGuides]).toEqual(['order_confirm'])
  })
}
