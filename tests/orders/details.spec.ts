/*
 * Drives the details page of an order in a browser against a simulated service and checks what the
 * user gets to see. A test puts an order in the service's world with makeOrder, sets faults or
 * moves the order behind the page's back, then taps through the page. The order of these steps
 * matters: a fault set before the page opens also meets its first requests, while a move after the
 * page has loaded leaves it with an outdated view.
 */
import { expect, test } from '../brisoma'
import { answer, button, detailsAddress, heading, listAddress, makeOrder, rowOf } from './steps'

test.use({ loggedIn: true })

test('an order is shown as what it is, whatever was looked at before', async ({ page, service }) => {
  const order = makeOrder(service, 'buying', { payType: 'jkopay' })
  // The init script runs in frames too and on about:blank, where localStorage can't be used, hence
  // the tests for the top window and a host.
  await page.addInitScript(() => window === top && location.host && localStorage.setItem('SiteValue', 'purchaseAgent'))
  await page.goto(detailsAddress(order))
  // Awaited first, because toBeHidden below would also pass while nothing has been drawn yet.
  await expect(page.getByRole('group', { name: '基础信息' })).toContainText('商品ID')
  await expect(page.getByRole('group', { name: '支付明细' })).not.toContainText('手续费')
  // JKO Pay takes none.
  await expect(page.getByText('人民币')).toBeHidden()
})

test('an order that was split leads to the list with its parts, also when it comes at the second try', async ({ page, service }) => {
  // This fault is spent after one request, so the first load fails and the retry gets the order
  // with isParent set.
  service.faults.add({ path: /^order\/detail/, code: 500, times: 1 })
  service.faults.add({ path: /^order\/detail/, change: order => ({ ...order, isParent: true }) })
  await page.goto(detailsAddress(makeOrder(service, 'buying')))
  await button(page, '重新加载').tap()
  await expect(page).toHaveURL(/order_list.*status=1/)
})

test('an order that was paid meanwhile is not cancelled, and no longer offers to pay', async ({ page, service }) => {
  const order = makeOrder(service, 'unpaid')
  await page.goto(detailsAddress(order))
  await expect(button(page, '立即付款')).toBeVisible()
  // The page has already drawn the order as unpaid, so it still offers to cancel what the service
  // now holds as being bought.
  service.world.orders.move(order, 'buying')
  await button(page, '取消订单').tap()
  await answer(page)
  await expect(heading(page, '已支付')).toBeVisible()
  await expect(button(page, '立即付款')).toBeHidden()
})

// `as const` keeps the states as literal types; as plain strings makeOrder would not accept them.
for (const [name, state, path, message] of [
  ['取消订单', 'unpaid', 'order/cancel', '取消成功'],
  ['删除订单', 'completed', 'order/del', '删除成功'],
] as const) {
  test(`${name} has worked also when only the answer got lost`, async ({ page, service }) => {
    // The service does the work but its answer doesn't arrive. With `times: 1` whatever the page
    // asks afterwards gets through, so it can find out that the order is gone.
    service.faults.add({ path, loseAnswer: true, times: 1 })
    await page.goto(detailsAddress(makeOrder(service, state)))
    await button(page, name).tap()
    await answer(page)
    await expect(page.getByText(message)).toBeVisible()
    await expect(page).toHaveURL(/pages\/my\/index/)
  })
}

test('an order that is still there is not called cancelled when a busy service refuses to show it', async ({ page, service }) => {
  const order = makeOrder(service, 'unpaid')
  await page.goto(listAddress(0))
  service.faults.add({ path: 'order/cancel', drop: true })
  // The look-up after the dropped cancellation fails as well. An error there must not be read as
  // proof that the order no longer exists.
  service.faults.add({ path: /^order\/detail/, code: 500, message: '系统繁忙' })
  await button(rowOf(page, order), '取消订单').tap()
  await answer(page)
  await expect(page.getByText('请求失败')).toBeVisible()
  await expect(rowOf(page, order)).toBeVisible()
})

// The addresses are functions because the order is made inside the test. The same fixed-price
// order is paid through a different call from the list than from the details.
for (const [what, place, addressOf, site, kind, call] of [
  ['an order at a fixed price on Yahoo', 'list', () => listAddress(0), 'YAHOO-AUCTIONS', 'normal', /yahoo\/auctions\/payment$/],
  ['an order at a fixed price on Yahoo', 'details', detailsAddress, 'YAHOO-AUCTIONS', 'normal', /pay\/payment$/],
  ['a bid on Mercari', 'list', () => listAddress(0), 'mercari', 'yahoo_auctions', /pay\/payment$/],
] as const) {
  test(`${what} is paid from its ${place}, and who forgets his password comes back to where it waits`, async ({ page, service }) => {
    const order = makeOrder(service, 'unpaid', { site, kind, lines: [{ title: '手办', image: '', url: '', sku: '', price: 2000, count: 1, photo: {} }] })
    const choose = async (payType: string) => {
      // Addresses that differ only after the # don't reload the page, so a blank page in between
      // forces a fresh start for the second payment.
      await page.goto('about:blank')
      await page.goto(addressOf(order))
      await button(page, '立即付款').first().tap()
      await page.getByRole('dialog').getByText(payType).tap()
    }
    // The wait is set up before the taps; begun afterwards, it could miss the request.
    await Promise.all([page.waitForRequest(call), choose('微信支付')])
    await choose('余额支付')
    await button(page, '忘记密码？').tap()
    // The lookahead rejects an address with return_path after user_pay_pwd. A bid must carry one
    // that leads to an auction page.
    await expect(page).toHaveURL(kind === 'normal' ? /user_pay_pwd(?!.*return_path)/ : /user_pay_pwd.*return_path=.*auction/)
  })
}

test('a double tap opens the ways to pay, and neither chooses one nor closes them', async ({ page, service }) => {
  await page.goto(detailsAddress(makeOrder(service, 'unpaid')))
  // The second tap may land on the dialog that the first one opens. The next step needs that
  // dialog still open, with nothing chosen.
  await button(page, '立即付款').dblclick()
  await page.getByRole('dialog').getByText('余额支付').tap()
  await expect(button(page, '忘记密码？')).toBeVisible()
})

test('what was paid before a restart is not taken again, though the provider\'s notice is still out', async ({ page, service }) => {
  const { payments, ledger } = service.world
  const order = makeOrder(service, 'unpaid')
  // Switched off before the payment is finished, so the order still counts as unpaid when the page
  // opens.
  payments.settings.providersNotify = false
  payments.finish(payments.begin(order.invoice, 'unionpay'), 'pay')
  await page.goto(detailsAddress(order))
  await button(page, '立即付款').tap()
  await page.getByRole('dialog').getByText('余额支付').tap()
  await expect(page.getByText('支付成功')).toBeVisible()
  await expect(heading(page, '已支付')).toBeVisible()
  // Matching against an array also checks its length: a second payment from the balance would make
  // two entries and fail.
  expect(ledger.paymentsFor(order.orderNo)).toMatchObject([{ account: 'provider' }])
})

test('an order that is fetched at a store shows its code, and where the store is', async ({ page, service }) => {
  const systemStore = { name: '徐汇自提点', address: '上海市徐汇区', detailedAddress: '漕溪北路88号', latitude: '', longitude: '', dayTime: '10:00,20:00' }
  // The service's own answer is fetched and only a few fields of `data` are replaced, so the rest
  // of the order stays real. The route has to stand before the page is opened.
  await page.route(/order\/detail\//, async (route) => {
    const response = await route.fetch()
    const { data, ...rest } = await response.json()
    await route.fulfill({ response, json: { ...rest, data: { ...data, shippingType: 2, verifyCode: '88462210', systemStore } } })
  })
  await page.goto(detailsAddress(makeOrder(service, 'shipped')))
  await expect(page.getByRole('img', { name: '88462210' })).toBeVisible()
  await expect(page.getByRole('group', { name: '核销信息' })).toContainText('每日： 10:00-20:00')
  await expect(page.getByRole('group', { name: '自提地址信息' })).toContainText('漕溪北路88号')
  await button(page, '查看位置').tap()
  await expect(page.getByText('缺少经纬度信息无法查看地图！')).toBeVisible()
})

test('newcomers are pointed to the photo service, and to the parcel', async ({ page, service }) => {
  const seen: string[] = []
  // The pattern is case-sensitive, so triggerNewGuide does not match it and is left to the next
  // route.
  await page.route(/newGuide$/, route => route.fulfill({ json: { code: 200, data: { 7: false, 8: false } } }))
  await page.route(/triggerNewGuide/, (route) => {
    // Keeps the last part of the address: a request ending in /triggerNewGuide/PAID adds PAID.
    seen.push(route.request().url().split('/').at(-1)!)
    return route.continue()
  })
  const order = makeOrder(service, 'atWarehouse')
  makeOrder(service, 'bought')
  // The home page asks which guides are new to the user.
  await Promise.all([page.waitForResponse(/newGuide$/), page.goto('/')])
  // Coming from the home page only the part after the # changes, so the app runs on with what it
  // has just fetched.
  await page.goto(listAddress(1))
  const guide = page.locator('.guide')
  await expect(guide).toContainText('申请拍照服务')
  await button(guide, '知道了').tap()
  await page.getByRole('tab', { name: '已到仓' }).tap()
  await expect(rowOf(page, order)).toBeVisible()
  await button(guide, '知道了').tap()
  await expect(guide).toBeHidden()
  // Polled, as the requests may go out after the guide has closed. The comparison also fixes their
  // order and rules out duplicates.
  await expect.poll(() => seen).toEqual(['PAID', 'WAREHOUSE'])
})
