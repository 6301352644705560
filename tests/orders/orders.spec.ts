/*
 * Plays the life of an order through the list and the pages it leads to: paying, cancelling,
 * receiving, reviewing and refunding. The tests act on the page and then compare two sides, what
 * is on screen and what the simulated service holds in its orders and ledger. Faults and direct
 * changes to that world create the awkward cases, such as lost answers or a state that changed
 * after the list was loaded. Such changes come after the row is known to be on screen, or the page
 * would simply load the new state.
 */
import { snapshotKey } from '../../sandbox/records/order'
import { expect, test } from '../brisoma'
import { chooseAction } from '../controls'
import { authorize, typePayPassword } from '../payPassword'
import { stroke } from '../touch'
import { answer, button, counter, detailsAddress, heading, listAddress, makeOrder, rowOf, tab, uploadPicture } from './steps'

test.use({ loggedIn: true })

test('an order that is paid from the list moves to the next tab, and a refused payment tells the service\'s reason', async ({ page, service }) => {
  const order = makeOrder(service, 'unpaid')
  // This answer comes a minute late, so the taps that follow have to work without it.
  service.faults.add({ path: 'pay/type/last', delay: 60_000 })
  await page.goto(listAddress(0))
  await button(rowOf(page, order), '立即付款').tap()
  await page.getByText('余额支付').tap()
  // The refusal comes under code 200, so the page can't go by the code alone. It happens once, and
  // the second entry of the password goes through.
  service.faults.add({ path: 'pay/security/password/authorize', code: 200, message: '账户存在风险，请联系客服', times: 1 })
  await typePayPassword(page)
  await expect(page.getByText('账户存在风险，请联系客服')).toBeVisible()
  await typePayPassword(page)
  await expect(rowOf(page, order)).toBeHidden()
  await tab(page, '已支付').tap()
  await expect(rowOf(page, order)).toContainText('正在为您购买')
  // Two entries of the password must leave a single payment.
  expect(service.world.ledger.paymentsFor(order.orderNo)).toHaveLength(1)
})

test('no other amount is taken for an order than the one in sight', async ({ page, service }) => {
  const { ledger } = service.world
  const order = makeOrder(service, 'unpaid')
  // Covers the raised amount of 23,456, so the balance can't be what stops the payment.
  ledger.adjust(order.user, 'balance', 50_000)
  const payFromBalance = async () => {
    await button(rowOf(page, order), '立即付款').tap()
    await page.getByText('余额支付').tap()
  }
  await page.goto(listAddress(0))
  // Makes sure that the list has read the old amount before it is changed below.
  await expect(rowOf(page, order)).toBeVisible()
  Object.assign(order.invoice, { amount: 23_456 })
  // The first attempt ends with the notice and a refreshed row; the user has to choose to pay
  // again, now with 23,456 in sight.
  await payFromBalance()
  await expect(page.getByText('金额已更新')).toBeVisible()
  await expect(rowOf(page, order)).toContainText('23,456')
  await payFromBalance()
  await authorize(page, '23,456')
  await expect(rowOf(page, order)).toBeHidden()
  // Payments stand in the ledger as negative amounts. A single entry shows that the first attempt
  // took nothing.
  expect(ledger.paymentsFor(order.orderNo)).toMatchObject([{ amount: -23_456 }])
})

test('who pays from the details and isn\'t sure of the outcome is led to the result once, though he had begun in the list', async ({ page, service }) => {
  const order = makeOrder(service, 'unpaid')
  await page.goto(listAddress(0))
  await button(rowOf(page, order), '立即付款').tap()
  const payByWechat = async (outcome: string) => {
    await page.getByRole('dialog').getByText('微信支付').tap()
    await chooseAction(page, outcome)
  }
  // Leaves an unfinished payment behind in the list, which must not lead to a second question when
  // the user returns there.
  await payByWechat('取消')
  await page.getByRole('dialog').filter({ hasText: '取消支付' }).getByRole('button').tap()
  await rowOf(page, order).getByText(order.lines[0].title).tap()
  await expect(page).toHaveURL(/order_details/)
  await button(page, '立即付款').last().tap()
  // Set only now, because the details themselves have to load first. From here on the outcome
  // can't be looked up.
  service.faults.add({ path: /detail\//, code: 504 })
  await payByWechat('模拟支付失败')
  await expect(heading(page, '支付结果待确认')).toBeVisible()
  await button(page, '返回').last().tap()
  await expect(page).toHaveURL(/order_list/)
  await expect(page.getByText('您是否已完成支付？')).toBeHidden()
})

test('who pays an order outside of the client is told how it went, also when he first glances back and the provider is late', async ({ page, service }) => {
  const order = makeOrder(service, 'unpaid')
  // Coming back to the tab is played by sending the event by hand, while the provider's window
  // stays open.
  const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  // With notices off, the page has to learn of the payment without the provider reporting it.
  service.world.payments.settings.providersNotify = false
  await page.goto(listAddress(0))
  await button(rowOf(page, order), '立即付款').tap()
  const [provider] = await Promise.all([page.waitForEvent('popup'), page.getByText('银联支付').first().tap()])
  await expect(provider.getByText('确认支付')).toBeVisible()
  // The first return comes before anything is paid, so denying the payment leads to the page for a
  // payment gone wrong, from which the second return must recover.
  await comeBack()
  await expect(page.getByText('您是否已完成支付？')).toBeVisible()
  await page.locator('uni-modal').getByText('取消').click()
  await expect(heading(page, '订单支付异常')).toBeVisible()
  // The provider's window closes during the click, which can make the click itself reject. That
  // error is swallowed, and the close event tells that the step is done.
  await Promise.all([provider.waitForEvent('close'), provider.getByText('确认支付').click().catch(() => {})])
  await comeBack()
  await expect(heading(page, '支付成功')).toBeVisible()
  expect(service.world.ledger.paymentsFor(order.orderNo)).toHaveLength(1)
})

test('a cancelled order leaves the list, also when it has lapsed, and one that was paid meanwhile is not cancelled', async ({ page, service }) => {
  const [order, lapsed, paid] = [makeOrder(service, 'unpaid'), makeOrder(service, 'unpaid'), makeOrder(service, 'unpaid')]
  await page.goto(listAddress(0))
  await button(rowOf(page, order), '取消订单').tap()
  await answer(page)
  await expect(rowOf(page, order)).toBeHidden()
  expect(order.state).toBe('cancelled')

  // Changed in the service alone: the row on screen still offers to pay, and the attempt has to
  // reveal the cancellation.
  service.world.orders.move(lapsed, 'cancelled')
  await button(rowOf(page, lapsed), '立即付款').tap()
  await page.getByRole('dialog').getByText('微信支付').tap()
  await expect(page.getByText('订单已取消')).toBeVisible()
  await expect(rowOf(page, lapsed)).toBeHidden()

  // The opposite case: the row leaves the unpaid tab because the order was paid, and its state
  // must stay as it is.
  service.world.orders.move(paid, 'buying')
  await button(rowOf(page, paid), '取消订单').tap()
  await answer(page)
  await expect(page.getByText('订单状态已变更')).toBeVisible()
  await expect(rowOf(page, paid)).toBeHidden()
  expect(paid.state).toBe('buying')
})

test('an order whose receipt was noted although the answer got lost leaves the list', async ({ page, service }) => {
  const order = makeOrder(service, 'shipped')
  // Without `times` the fault stays, so repeating the request would not bring an answer either.
  // The page has to find out about the receipt in another way.
  service.faults.add({ path: 'order/take', loseAnswer: true })
  await page.goto(listAddress(2))
  await button(rowOf(page, order), '确认收货').tap()
  await answer(page)
  await expect(rowOf(page, order)).toBeHidden()
  expect(order.state).toBe('received')
})

test('the list opens on a state of parcels, and is searched', async ({ page, service }) => {
  const [odd, usual] = [makeOrder(service, 'atWarehouse', { parcelStatus: 11 }), makeOrder(service, 'atWarehouse')]
  // The home page fetches the switch that shows the states.
  await page.goto('/')
  await page.locator('.tabbar:visible').getByText('我的').tap()
  await expect(counter(page, '已到仓')).toContainText('6')
  // Asks for parcels in state 11, so of the two stored orders only the one made with that
  // parcelStatus may appear.
  await page.goto(`${listAddress(6)}&sub_status=11`)
  await expect(button(rowOf(page, odd), '去处理')).toBeVisible()
  await expect(rowOf(page, usual)).toBeHidden()
  await tab(page, '全部').tap()
  // The spaces around the number are deliberate: they must not spoil the search. The field is
  // accepted under either role.
  await page.getByRole('searchbox').or(page.getByRole('textbox')).fill(` ${usual.orderNo} `)
  await page.keyboard.press('Enter')
  await expect(rowOf(page, usual)).toBeVisible()
  await expect(rowOf(page, odd)).toBeHidden()
})

test('a parcel is followed, received and reviewed with a picture, also when the answer to that gets lost', async ({ page, service }) => {
  const order = makeOrder(service, 'shipped')
  await page.goto(listAddress(2))
  await rowOf(page, order).getByText('实付款').tap()
  await page.getByRole('status').filter({ hasText: '后自动确认收货' }).tap()
  await expect(page.getByRole('dialog')).toContainText('包裹已到达仓库')
  await button(page.getByRole('dialog'), '关闭').tap()
  await page.getByText('查看更多物流详情').tap()
  await expect(page.getByText('包裹已出库')).toBeVisible()
  await page.goBack()

  await button(page, '确认收货').tap()
  await answer(page)
  await button(page, '评价').tap()
  await page.getByRole('radiogroup', { name: '商品质量' }).getByRole('radio', { name: '4分' }).tap()
  await page.getByRole('textbox').fill('和图片一样')
  // The review form asks where the picture comes from, hence the second argument.
  await uploadPicture(page, true)
  service.faults.add({ path: 'order/comment', loseAnswer: true, times: 1 })
  await button(page, '立即评价').tap()
  await expect(page.getByText('已评价')).toBeVisible()
  // The review is checked in the service, since its answer was lost and the page alone would not
  // prove that it was stored.
  expect(order.lines[0].review).toMatchObject({ comment: '和图片一样', stars: 4, pics: ['/pictures/uploads/1'] })

  await page.goBack()
  await expect(tab(page, '待收货')).toBeVisible()
  await expect(rowOf(page, order)).toBeHidden()
})

test('a refund is asked for with a reason, also at the second try, and isn\'t called failed when only the answer got lost', async ({ page, service }) => {
  const order = makeOrder(service, 'purchaseFailed')
  service.faults.add({ path: /order\/refund$/, code: 500, message: '系统繁忙', times: 1 })
  await page.goto(detailsAddress(order))
  // The same label stands on two pages: here it opens the form, further down it sends it.
  await button(page, '申请退款').tap()
  await page.getByRole('radio', { name: '不想要了' }).tap()
  await page.getByRole('textbox').fill('请尽快')
  await button(page, '申请退款').tap()
  await expect(page.getByText('系统繁忙')).toBeVisible()
  service.faults.add({ path: /order\/refund$/, loseAnswer: true, times: 1 })
  // Reason and remark are not entered again, so the form must have kept them through the failed
  // attempt.
  await button(page, '申请退款').tap()
  await rowOf(page, order).getByText('申请退款中').tap()
  // The pattern demands the reason, the remark and the state in this order.
  await expect(page.getByRole('group', { name: '退款信息' }).last()).toContainText(/不想要了.*请尽快.*退款中/)
})

test('an application to the purchasing agent shows its refund though the answer got lost', async ({ page, service }) => {
  const order = makeOrder(service, 'buying', { kind: 'sgdg', linkedFee: 200 })
  await page.goto(`${detailsAddress(order)}&auditOrder=0`)
  await expect(heading(page, '待审核')).toBeVisible()
  // The linkedFee of 200 given above has to show as the handling fee; `\s*` allows for space
  // between label and amount.
  await expect(page.getByRole('group', { name: '支付明细' })).toContainText(/手续费\s*200日元/)
  service.faults.add({ path: 'purchase/agent/cancel', loseAnswer: true, times: 1 })
  await button(page, '申请退款').tap()
  await answer(page)
  await expect(heading(page, '已退款')).toBeVisible()
})

for (const [name, address] of [['orders', listAddress(0)], ['points', '/#/pages/users/user_integral/index']]) {
  test(`a pull that fails shows no mark of success above the ${name}`, async ({ page, service }) => {
    const sign = page.locator('.refresher')
    await page.goto(address)
    // Lets the first load finish, so that the fault below hits the requests of the pull.
    await page.waitForLoadState('networkidle')
    // No path is given, so the fault isn't tied to one call. The delay keeps the loading sign up
    // long enough to be seen.
    service.faults.add({ drop: true, delay: 1500 })
    await stroke(page, { x: 180, y: 420 }, 0, 300)
    // Loading is awaited first, as the sign may stand at default before the pull too.
    await expect(sign).toHaveClass(/loading/)
    await expect(sign).toHaveClass(/default/)
  })
}

test.describe('a stranger', () => {
  // Overrides the login set for the rest of the tests above.
  test.use({ loggedIn: false })

  test('reads a snapshot in his language, and is told of one that is unknown', async ({ page, service }) => {
    const order = makeOrder(service, 'bought', { payType: 'unionpay' })
    const address = '/#/subPackages/pagesOther/transaction_snapshot/index?product_id=1&pwd='
    // Encoded twice, so that one decoding still leaves a valid parameter: a plus sign becomes %2B
    // and then %252B.
    await page.goto(address + encodeURIComponent(encodeURIComponent(snapshotKey(order))))
    await button(page, 'Language').tap()
    await tab(page, 'English').tap()
    await expect(page.getByRole('group').last()).toContainText(new RegExp(`UnionPay.*${order.orderNo}`))

    // Both addresses differ only after the #, so without this step the snapshot page would not be
    // loaded anew.
    await page.goto('about:blank')
    await page.goto(`${address}other`)
    await expect(page.getByText('没有此订单！')).toBeVisible()
  })
})
