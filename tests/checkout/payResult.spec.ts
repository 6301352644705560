/*
 * Follows payments to the result page, by way of a provider's page, from the confirmation or
 * straight from an address. The sandbox world holds the truth about orders and recharges, and
 * faults are switched on in the service to make it silent, slow or different. The headings must
 * agree with the world: success only for what was paid, and an undecided result while the service
 * can't tell. The last tests look at where the page leads afterwards: back to the order, on to
 * other goods, or to the form.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { PayType } from '@/domain/payment/payment'
import { lineOf } from '../../sandbox/world/buying/lines'
import { expect, test } from '../brisoma'
import { go } from '../go'
import { offerOf } from '../goods'
import { typePayPassword } from '../payPassword'
import { charges, openConfirmation, payButton, payType, preOrderOn, reportsOf } from './steps'

test.use({ loggedIn: true })

const resultPage = '/#/subPackages/pagesOther/payResult/index'

const outcome = (page: Page, name: string) => page.getByRole('heading', { name })

/** An order of 2,000 yen whose user is on the way to the provider. */
function beginPayment({ world, address }: Service, payType: PayType) {
  // One line of 2,000 yen, which is the amount that the provider tests expect for an unpaid order.
  const lines = [{ title: '手办', image: '', url: '', sku: '', price: 2000, count: 1, photo: {} }]
  const { orderNo, invoice } = world.orders.make(world.users.list[0], 'unpaid', { lines })
  const { outTradeNo } = world.payments.begin(invoice, payType)
  // The number of payments is returned as a function, because it has to be read from the ledger
  // after the provider's page has been used.
  return { orderNo, providerPage: `${address}/provider/pay?lang=zh&trade=${outTradeNo}`, timesPaid: () => world.ledger.paymentsFor(orderNo).length }
}

for (const [payType, choice, title, amount, paid] of [
  ['paypal', '确认支付', '支付成功', '2,100', 1],
  ['paypal', '取消支付', '订单取消支付', '2,000', 0],
  ['unionpay', '确认支付', '支付成功', '2,000', 1],
  ['cardpay', '模拟支付失败', '订单支付异常', '2,000', 0],
] as const) {
  test(`${choice} at ${payType} ends with ${title}, also when the provider doesn't tell the service`, async ({ page, service }) => {
    // With notifications off, the service doesn't hear of the outcome from the provider by itself;
    // it has to come to light through the user's return to the result page.
    service.world.payments.settings.providersNotify = false
    const { orderNo, providerPage, timesPaid } = beginPayment(service, payType)
    await page.goto(providerPage)
    await page.getByRole('button', { name: choice }).click()
    await expect(outcome(page, title)).toBeVisible()
    await expect(page.getByText(orderNo)).toBeVisible()
    // Paid through PayPal, the order of 2,000 shows 2,100; cancelled there, it shows 2,000 again,
    // as it does at the other providers.
    await expect(page.getByText(amount)).toBeVisible()
    // Exactly one payment for a success, so settling the same payment twice would fail here, and
    // none after a cancellation or failure.
    expect(timesPaid()).toBe(paid)
  })
}

test('Alipay\'s page opens inside the client, and its way back leads to the result', async ({ page, service }) => {
  const { orderNo, providerPage } = beginPayment(service, 'internationalalipay')
  // The provider's address has a query of its own. URLSearchParams encodes it, so that its trade
  // number stays inside paymentUrl and isn't read as a parameter of this page.
  const query = new URLSearchParams({ appGoPay: 'true', paymentUrl: providerPage, out_trade_no: orderNo, gsChain: 'cart_base' })
  await page.goto(`/#/pages/users/alipay_return/alipay_return?${query}`)
  await page.frameLocator('#alipay-webview').getByRole('button', { name: '确认支付' }).click()
  await expect(outcome(page, '支付成功')).toBeVisible()
  await expect(page).toHaveURL(/gsChain=cart_base/)
  await expect(page.locator('#alipay-webview')).toHaveCount(0)
  // The parameters kept for the way back must be gone at the end, or a later return could be
  // matched with this payment.
  expect(await page.evaluate(() => localStorage.getItem('alipayReturnParams'))).toBeNull()
})

test('Alipay\'s way back isn\'t taken for that of a payment that was given up', async ({ page, service }) => {
  const { payments, users } = service.world
  const recharge = payments.recharge(users.list[0], 3000)
  payments.pay(recharge, 'alipay')
  // Left over from a photo payment that was given up. The address names the recharge instead, and
  // the result has to be that of the recharge.
  const data = { type: 'photoSamples', payType: 'alipay', out_trade_no: 'photo1' }
  await page.addInitScript(data => window === top && localStorage.setItem('alipayReturnParams', JSON.stringify({ type: 'object', data })), data)
  await page.goto(`/#/pages/users/alipay_return/alipay_return?out_trade_no=${recharge.orderNo}`)
  await expect(outcome(page, '充值成功')).toBeVisible()
})

test('while the service is away nobody is told that his payment failed, and he can ask again', async ({ page, service }) => {
  const { orderNo } = service.world.orders.make(service.world.users.list[0], 'buying')
  // The order is past payment, but its details can't be fetched. The page must therefore call the
  // result unconfirmed and keep a button for asking again, which succeeds once the fault is
  // cleared.
  service.faults.add({ path: /order\/detail/, drop: true })
  await page.goto(`${resultPage}?orderNo=${orderNo}`)
  await expect(outcome(page, '支付结果待确认')).toBeVisible()
  service.faults.clear()
  await page.getByRole('button', { name: '重新查询' }).click()
  await expect(outcome(page, '支付成功')).toBeVisible()
})

test('a balance payment that a gateway gives up on is not called failed, and found as soon as it has gone through', async ({ page, service }) => {
  const preOrder = preOrderOn(service, 'mercari')
  // The first payment call takes effect late. The page has to reach the result page and go on
  // asking there, instead of reporting a failure.
  service.faults.add({ path: 'pay/payment', doneLate: 6000, times: 1 })
  await openConfirmation(page, preOrder)
  await payType(page, '余额支付').click()
  await payButton(page).click()
  await typePayPassword(page)
  await expect(page).toHaveURL(/payResult/)
  await expect(page.getByText('订单查询中')).toBeVisible()
  // Read once and not polled: at this moment nothing may have been taken yet. After the success
  // the list must hold a single 10,000; a payment sent twice would give two entries.
  expect(charges(service, preOrder)).toEqual([])
  await expect(outcome(page, '支付成功')).toBeVisible()
  expect(charges(service, preOrder)).toEqual([10_000])
  // The list must have one entry, so the time spent asking may not be reported as a result of its
  // own.
  await expect.poll(() => reportsOf(service, 'pay_result_page_view').map(({ result }) => result)).toEqual(['success'])
})

test('a balance payment of which nobody knows can be asked about once more', async ({ page, service }) => {
  const { invoice, orderNo } = service.world.orders.make(service.world.users.list[0], 'unpaid')
  // Has to come before the page loads, so that the app's timers run on the controlled clock. The
  // 15 seconds of asking can then be skipped without waiting for them.
  await page.clock.install()
  await page.goto(`${resultPage}?orderNo=${orderNo}&payType=yue&status=4`)
  await expect(page.getByText('订单查询中')).toBeVisible()
  await page.clock.fastForward(15_000)
  await expect(outcome(page, '支付结果待确认')).toBeVisible()
  // The payment goes through after the page has stopped asking, so it takes the button to find it.
  service.world.payments.pay(invoice, 'yue')
  await page.getByRole('button', { name: '重新查询' }).click()
  await expect(outcome(page, '支付成功')).toBeVisible()
})

test('an old address of a recharge shows its result, whatever it claims', async ({ page, service }) => {
  const { payments, users } = service.world
  const recharge = payments.recharge(users.list[0], 3000)
  payments.pay(recharge)
  // The recharge is paid, whatever the status in this address says; the result is expected to come
  // from its number.
  await page.goto(`/#/pages/order_pay_status/index?order_id=${recharge.orderNo}&status=2`)
  await expect(outcome(page, '充值成功')).toBeVisible()
  await expect(page.getByText('微信支付')).toBeVisible()
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page).toHaveURL(/user_money/)
})

test('who came from the order finds it by going back, and not a second time', async ({ page, service }) => {
  const { orderNo } = beginPayment(service, 'weixin')
  // The position of the current entry in the browser's history, as the router keeps it in the
  // state. Equal numbers before and after mean that the button went back to the order's entry;
  // opening the order anew would give a higher one.
  const place = () => page.evaluate(() => history.state.position as number)
  await page.goto(`/#/subPackages/pagesOther/order_details/index?order_id=${orderNo}`)
  await expect(page.getByText(orderNo)).toBeVisible()
  const before = await place()
  // Cuts off the leading /# and leaves the route, which begins with /subPackages. This moves
  // within the running app, where page.goto would not show how the button treats the history.
  await go(page, `${resultPage.slice(2)}?orderNo=${orderNo}&orderType=normal`)
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page).toHaveURL(/order_details/)
  expect(await place()).toBe(before)
})

for (const [kind, site] of [['sgdg', 'mercari'], ['yahoo_auctions', 'YAHOO-AUCTIONS'], ['message', 'mercari']] as const) {
  test(`goods are recommended after a paid order of the kind ${kind}`, async ({ page, service }) => {
    // The order is made from a real offer of the site, so that there are goods to which
    // recommendations can relate. The order type in the address is the same word as the kind.
    const { orderNo } = service.world.orders.make(service.world.users.list[0], 'buying', { kind, lines: [lineOf(offerOf(service, site))] })
    await page.goto(`${resultPage}?orderNo=${orderNo}&orderType=${kind}`)
    await expect(outcome(page, '支付成功')).toBeVisible()
    await page.getByRole('link').filter({ hasText: '日元' }).first().click()
    await expect(page).toHaveURL(/goods_details/)
  })
}

test('what was bought directly through the purchasing agent opens as an order', async ({ page, service }) => {
  const { orderNo } = service.world.orders.make(service.world.users.list[0], 'buying', { kind: 'sgdg' })
  // Alters the service's answer on its way to the page: the agent's order stays as it is in the
  // world, and only createType differs in what the page receives.
  service.faults.add({ path: /^purchase\/agent\/detail/, change: record => ({ ...record, createType: 1 }) })
  await page.goto(`${resultPage}?orderNo=${orderNo}&orderType=agent`)
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(outcome(page, '已支付')).toBeVisible()
})

test('an agent\'s order that failed by card returns to the form that it came from', async ({ page, service }) => {
  const { orders, payments, users } = service.world
  const { orderNo, invoice } = orders.make(users.list[0], 'unpaid', { kind: 'sgdg' })
  payments.begin(invoice, 'cardpay')
  await page.goto(`${resultPage}?orderNo=${orderNo}&orderType=agent&status=10`)
  await expect(outcome(page, '订单支付异常')).toBeVisible()
  // Set once the result is showing, so the button has to read it when it is clicked. The value
  // info is what leads back to fill_in_info.
  await page.evaluate(() => localStorage.setItem('PA_orderFrom', 'info'))
  // Without exact, longer names that contain 返回 would match too.
  await page.getByRole('button', { name: '返回', exact: true }).last().click()
  await expect(page).toHaveURL(/fill_in_info/)
})
