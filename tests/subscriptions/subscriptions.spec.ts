/*
 * Drives the subscription pages in a browser and checks the outcome both on screen and in the
 * world behind the sandbox service. Tests act through the page and reach into that world directly:
 * points, payments and orders are changed while a page is open, and faults make answers fail, come
 * late or get lost. `fill` prepares an order, `openKeywords` loads the keyword list afresh, and
 * `watchesOf` and `ordersOf` tell what the service holds. Where the world is changed between two
 * steps of the page, the order of those steps is what the test is about.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { chooseAction, frontButton, press, sees } from '../controls'
import { go } from '../go'
import { setInFront } from '../interruptions'
import { authorize, typePayPassword } from '../payPassword'
import { stroke } from '../touch'

test.use({ loggedIn: true })

const centre = '/#/subPackages/pagesB/subscribe/index'
const orderPage = '/#/subPackages/pagesB/subscribe_operation/index'
const choose = (page: Page, name: string) => page.getByRole('radio', { name }).first().click()
const newest = (page: Page) => page.locator('.keyword-card').first()
const watchesOf = ({ world }: Service) => world.keywordWatches.of(world.users.list[0])
/**
 * Filters into a new array at each call, so a later order shows up only when this is called again.
 * Invoices stand in the order in which they were made, which lets a test cut off the earlier ones
 * with `slice`.
 */
const ordersOf = ({ world }: Service) => world.payments.invoices.filter(({ kind }) => kind === 'subscribe')

/**
 * The keywords hold a full-width comma, a space and a trailing comma, and the first test expects
 * exactly two words from them. The category window is confirmed with nothing picked, which the
 * service stores as `secondCateId: null`.
 */
async function fill(page: Page, plan: string, payType: string) {
  await page.getByLabel('商品关键字').fill('ゼルダ， amiibo,')
  await page.getByRole('button', { name: '分类' }).click()
  await press(page, '确定')
  await choose(page, plan)
  await choose(page, payType)
}

/**
 * Both addresses differ only behind the `#`, and going from one to the other would not load the
 * document again. The blank page in between forces a full load, so nothing the client held in
 * memory is carried over.
 */
async function openKeywords(page: Page) {
  await page.goto('about:blank')
  await page.goto(`${centre}?current=2`)
}

test('a keyword subscription is bought, changed once, renewed and cancelled', async ({ page, service }) => {
  const [user] = service.world.users.list
  service.world.ledger.adjust(user, 'balance', 1000)
  service.world.ledger.adjust(user, 'points', 37)
  await page.goto(orderPage)
  await fill(page, '10天', '余额支付')
  await page.getByText('积分抵扣').click()
  // The plan costs 150, so 37 points leave 113 to pay, and the balance of 1000 ends at 887 with no
  // points left.
  await expect(page.getByRole('status', { name: '合计' })).toContainText('113')
  await press(page, '购买服务')
  await typePayPassword(page)
  await page.waitForURL(/payResult/)
  expect(user.info).toMatchObject({ nowMoney: 887, integral: 0 })
  const [watch] = watchesOf(service)
  expect(watch.wanted).toMatchObject({ keywords: ['ゼルダ', 'amiibo'], secondCateId: null, subscribeClass: 1 })

  await openKeywords(page)
  await newest(page).getByText('更多').click()
  await page.getByRole('button', { name: '修改关键字' }).click()
  await expect(frontButton(page, '确定修改')).toBeDisabled()
  await page.getByLabel('商品关键字').fill('マリオ')
  // The first attempt fails and the second goes through without the field being filled again. So
  // the window has to keep the typed word, and a failed attempt must not use up the one change
  // that is allowed.
  service.faults.add({ path: /updateKeywordSubscribe/, code: 500, message: '系统繁忙', times: 1 })
  await press(page, '确定修改')
  await press(page, '确定')
  await sees(page, '系统繁忙')
  await press(page, '确定修改')
  await press(page, '确定')
  await expect(newest(page)).toContainText('マリオ')

  // Kept as a number before the renewal, because `watch` is the service's own object and its `end`
  // moves. The 30 days have to be added to the old end, not counted from the moment of paying.
  const end = watch.end!
  await newest(page).getByRole('button', { name: '续费' }).click()
  await choose(page, '30天')
  await choose(page, '微信支付')
  await press(page, '购买服务')
  await chooseAction(page, '确认支付')
  await page.waitForURL(/payResult/)
  expect(watch.end! - end).toBe(30 * 86_400_000)

  // The list is loaded anew, so the refusal rests on what the service recorded about the first
  // change and not on something the page remembers.
  await openKeywords(page)
  await newest(page).getByText('更多').click()
  await page.getByRole('button', { name: '修改关键字' }).click()
  await sees(page, '已超过修改次数，无法再次操作')
  await newest(page).getByText('更多').click()
  await page.getByRole('button', { name: '取消订阅' }).click()
  await press(page, '确定')
  await expect(newest(page)).toContainText('订阅已取消')
})

test('a tap that takes the user from a wrong price corrects it and buys nothing', async ({ page, service }) => {
  const { length } = ordersOf(service)
  await page.goto(orderPage)
  await fill(page, '30天', '微信支付')
  await page.getByLabel('最低价').fill('9000')
  await page.getByLabel('最高价').fill('100')
  // The highest price still has the focus here, so the tap both leaves the field and hits the
  // button. The correction puts the highest price one above the lowest, 9000 + 1 = 9001, and the
  // same tap must not go on to order at a price the user has not seen.
  await press(page, '购买服务')
  await sees(page, '最高价不能低于最低价')
  await expect(page.getByLabel('最高价')).toHaveValue('9001')
  await expect(page.getByText('最高价不能低于最低价')).toBeHidden()
  expect(ordersOf(service)).toHaveLength(length)
})

test('who leaves while his change of a keyword is being saved stays where he went', async ({ page, service }) => {
  await openKeywords(page)
  await page.getByText('更多').first().click()
  await page.getByRole('button', { name: '修改关键字' }).click()
  await page.getByLabel('商品关键字').fill('マリオ')
  // Two seconds leave room to go elsewhere before the answer arrives.
  service.faults.add({ path: /updateKeywordSubscribe/, delay: 2000 })
  await press(page, '确定修改')
  // The wait for the request starts together with the tap, so a quick request is not missed.
  // Leaving before it was sent would test something else.
  await Promise.all([page.waitForRequest(/updateKeywordSubscribe/), press(page, '确定')])
  await page.goBack()
  await go(page, '/pages/users/user_address_list/index')
  await sees(page, '修改成功')
  // The success message belongs to the page that was left. Only once it has come and gone is the
  // address checked, so that a late step back or redirect would show.
  await expect(page.getByText('修改成功')).toBeHidden()
  await expect(page).toHaveURL(/address_list/)
})

test('the balance pays no more than was in sight, though the points go before the tap or at the password', async ({ page, service }) => {
  const [user] = service.world.users.list
  // The amount is set, not added: after 100 and then 50 points the totals are 150 − 100 = 50 and
  // 150 − 50 = 100.
  const setPoints = (points: number) => service.world.ledger.adjust(user, 'points', points)
  const total = page.getByRole('status', { name: '合计' })
  setPoints(100)
  await page.goto(orderPage)
  await fill(page, '10天', '余额支付')
  await page.getByText('积分抵扣').click()
  await expect(total).toContainText('50')
  // The page still shows 50 when the points drop. The tap must therefore update the amount and
  // stop, and a further tap is needed to agree to 100.
  setPoints(50)
  await press(page, '购买服务')
  await sees(page, '金额已更新')
  await expect(total).toContainText('100')

  await press(page, '购买服务')
  await sees(page, '支付金额')
  // The points go while the window for the password already shows an amount, so the 100 that is
  // authorized no longer covers the order. The page has to come back with 150 instead of taking
  // the difference from the balance.
  setPoints(0)
  await authorize(page, '100')
  await expect(total).toContainText('150')
  // Counted just before the last attempt, so the slice holds what that attempt adds: one paid
  // order of 150.
  const before = ordersOf(service).length
  await press(page, '购买服务')
  await authorize(page, '150')
  await page.waitForURL(/payResult/)
  expect(ordersOf(service).slice(before)).toMatchObject([{ amount: 150, state: 'paid' }])
})

test('a payment that was given up is taken up again without a second order', async ({ page, service }) => {
  await page.goto(orderPage)
  await fill(page, '30天', '微信支付')
  await press(page, '购买服务')
  await chooseAction(page, '取消')
  await page.getByRole('dialog').filter({ hasText: '支付失败' }).getByRole('button').click()
  await page.waitForURL(/payResult.*status=2/)

  await openKeywords(page)
  await expect(newest(page)).toContainText(/剩余 \d+分\d+秒/)
  await newest(page).getByRole('button', { name: '立即付款' }).click()
  // Another plan is picked, yet the order keeps its own terms: 3天 is shown at 50 in a later test,
  // while 300 is paid here. The match also fails on a second entry, as the arrays must be equally
  // long.
  await choose(page, '3天')
  await choose(page, '微信支付')
  await press(page, '购买服务')
  await chooseAction(page, '确认支付')
  await page.waitForURL(/payResult.*status=1/)
  expect(ordersOf(service)).toMatchObject([{ state: 'paid', amount: 300 }])
})

test('an order that was paid at last is not deleted by who wants to cancel it, and another one is, though the answer got lost', async ({ page, service }) => {
  const { keywordWatches, payments, users: { list: [user] } } = service.world
  // With this off, the service does not hear of a payment from the provider by itself. The page
  // can find out only by having the service ask.
  payments.settings.providersNotify = false
  const invoice = keywordWatches.order(user, { ...watchesOf(service)[0].wanted, keywords: ['ゼルダ'] })
  const cancel = async () => {
    await newest(page).getByRole('button', { name: '取消订单' }).click()
    await press(page, '确定')
  }
  await page.goto(`${centre}?current=2`)
  await expect(newest(page)).toContainText('ゼルダ')
  // Paid after the list was drawn, so the card still offers to cancel. The tap must discover the
  // payment and turn the card into a running subscription rather than delete it.
  payments.finish(payments.begin(invoice, 'unionpay'), 'pay')
  await cancel()
  await sees(page, '支付成功')
  await expect(newest(page).getByRole('button', { name: '暂停推送' })).toBeVisible()

  keywordWatches.order(user, { ...watchesOf(service)[0].wanted, keywords: ['マリオ'] })
  await openKeywords(page)
  await expect(newest(page)).toContainText('マリオ')
  // The service deletes the order but the page gets no answer. It still has to report success, and
  // the paid subscription moves back to the top of the list.
  service.faults.add({ path: /^business\/subscribe\/delete/, loseAnswer: true, times: 1 })
  await cancel()
  await sees(page, '删除成功')
  await expect(newest(page)).toContainText('ゼルダ')
})

test('an order is paid, and another one cancelled, while neither record nor account can be read', async ({ page, service }) => {
  const { keywordWatches, users: { list: [user] } } = service.world
  for (const keyword of ['ゼルダ', 'マリオ'])
    keywordWatches.order(user, { ...watchesOf(service)[0].wanted, keywords: [keyword] })
  // No `times` is given, so both calls keep failing until the end of the test. Paying and
  // cancelling have to manage with what the list itself says about an order.
  service.faults.add({ path: /^business\/subscribe\/(detail|returnFirstMsg)/, code: 500, message: '系统繁忙' })
  await page.goto(`${centre}?current=2`)
  await expect(newest(page)).toContainText('マリオ')
  await newest(page).getByRole('button', { name: '取消订单' }).click()
  await press(page, '确定')
  await sees(page, '删除成功')
  await expect(newest(page)).toContainText('ゼルダ')
  await newest(page).getByRole('button', { name: '立即付款' }).click()
  await choose(page, '微信支付')
  await page.getByText('积分抵扣').click()
  await press(page, '购买服务')
  await chooseAction(page, '确认支付')
  // Polled in the world, since the state may change a moment after the tap. A cancelled order
  // stays among the invoices as `closed`, so ゼルダ, made first, gives `paid` and マリオ gives `closed`.
  await expect.poll(() => ordersOf(service).map(({ state }) => state)).toEqual(['paid', 'closed'])
})

test('a second tap beside the window of a provider asks how the payment went', async ({ page, service }) => {
  await page.goto(orderPage)
  await fill(page, '30天', '银联支付')
  // The wait is set up before the tap and awaited after it, as the window may open before the tap
  // returns.
  const provider = page.waitForEvent('popup')
  await press(page, '购买服务')
  await provider
  // While this notice is up the page is still busy with the first tap. The second one is meant to
  // come after it, when the order exists and its provider's window is open.
  await expect(page.getByText('订单支付中')).toBeHidden()
  await press(page, '购买服务')
  await sees(page, '您是否已完成支付？')
  await page.locator('uni-modal').getByText('取消').click()
  await page.waitForURL(/payResult/)
  expect(ordersOf(service)).toHaveLength(1)
})

test('an order that waits is not paid twice, whether its provider is still open or has the money already', async ({ page, service }) => {
  const { payments } = service.world
  const payAgain = () => newest(page).getByRole('button', { name: '立即付款' }).click()
  payments.settings.providersNotify = false
  await page.goto(`${centre}?current=2`)
  await press(page, '新增订阅')
  await fill(page, '30天', '银联支付')
  await Promise.all([page.waitForEvent('popup'), press(page, '购买服务')])
  await expect(page.getByText('订单支付中')).toBeHidden()
  await press(page, '返回')
  // The provider's window is still open, so money could arrive there at any time. The page asks
  // about that payment first and does not begin another.
  await payAgain()
  await sees(page, '您是否已完成支付？')
  await page.locator('uni-modal').getByText('取消').click()
  await page.waitForURL(/payResult/)

  await openKeywords(page)
  await payAgain()
  await choose(page, '余额支付')
  const [order] = ordersOf(service)
  // The provider gets the money after the balance was chosen and before the tap. The order must be
  // found paid, and its attempt must still be the one with `unionpay`: had the balance been
  // charged as well, it would have been replaced.
  payments.finish(order.attempt!, 'pay')
  await press(page, '购买服务')
  await sees(page, '支付成功')
  await expect(newest(page)).toContainText('ゼルダ')
  expect(ordersOf(service)).toMatchObject([{ state: 'paid', attempt: { payType: 'unionpay' } }])
})

test('an order whose answer is lost is not called failed, and is found in the list', async ({ page, service }) => {
  const before = ordersOf(service).length
  // The request is really carried out by `fetch`, and its answer is then thrown away. The order is
  // made and paid while the page sees a broken connection, so calling it failed would invite a
  // second purchase.
  await page.route(/keywordUpNewSubscribe/, route => route.fetch().then(() => route.abort()))
  await page.goto(orderPage)
  await fill(page, '30天', '余额支付')
  await press(page, '购买服务')
  await typePayPassword(page)
  await page.getByRole('dialog', { name: '暂未收到结果' }).getByRole('button').click()
  await expect(newest(page)).toContainText('amiibo')
  await expect(frontButton(page, '购买服务')).toHaveCount(0)
  expect(ordersOf(service).slice(before)).toMatchObject([{ state: 'paid' }])
})

test('the shortest plan is neither shown nor ordered as free before the service says so', async ({ page, service }) => {
  // Without an entry here the user counts as new, and the shortest plan is free for him. The one
  // failure keeps the page from learning that, so it has to show 50 and may not order until the
  // amount has been corrected.
  service.world.keywordWatches.customers.clear()
  service.faults.add({ path: 'business/subscribe/returnFirstMsg', code: 500, message: '请稍后再试', times: 1 })
  await page.goto(orderPage)
  await fill(page, '3天', '余额支付')
  await expect(page.getByRole('status', { name: '合计' })).toContainText('50')
  await press(page, '购买服务')
  await sees(page, '金额已更新')
  expect(ordersOf(service)).toEqual([])

  const order = page.waitForRequest(/keywordUpNewSubscribe/)
  await press(page, '购买服务')
  // `subscribeClass` is 0 for 3天, where the first test got 1 for 10天.
  expect((await order).postDataJSON()).toMatchObject({ free: true, subscribeClass: 0 })
  await page.waitForURL(/payResult/)
})

test('an order whose time is up has the list loaded once more, and not again and again', async ({ page, service }) => {
  const { keywordWatches, users: { list: [user] } } = service.world
  const invoice = keywordWatches.order(user, watchesOf(service)[0].wanted)
  // Moved back eleven minutes, which puts the order past its time to pay before the page first
  // sees it.
  Object.assign(invoice, { created: invoice.created - 11 * 60_000 })
  let loads = 0
  page.on('request', request => loads += Number(request.url().includes('subscribe/list')))
  // Installed before the page loads, so its timers run on this clock and `runFor` can move them.
  await page.clock.install()
  await page.goto(`${centre}?current=2`)
  await expect(newest(page)).toContainText('订阅已取消')
  // One load for the page and one more because the order has run out.
  await expect.poll(() => loads).toBe(2)
  await page.getByRole('tab', { name: '卖家上新' }).click()
  await sees(page, '有上新')
  await page.getByRole('tab', { name: '商品关键字' }).click()
  await expect(newest(page)).toContainText('订阅已取消')
  await page.clock.runFor(5000)
  await page.getByRole('tab', { name: '卖家上新' }).click()
  await sees(page, '有上新')
  // Three changes of tab after the first 2 loads make 5. A repeat for the same old order, on
  // returning to its tab or within the five seconds, would bring the count above that.
  expect(loads).toBe(5)
})

test('an awaited price is changed, and prices are cancelled together', async ({ page, service }) => {
  const { subscriptions, users: { list: [user] } } = service.world
  // Subscriptions without a product fall out of the list, so those of sellers are not counted and
  // may remain at the end.
  const prices = () => subscriptions.of(user).flatMap(({ product }) => product ?? [])
  await page.goto(centre)
  const { y } = (await page.getByText(prices()[0].productName).boundingBox())!
  // A stroke to the left on the row uncovers its buttons, so the height is taken from the row's
  // own text.
  await stroke(page, { x: 330, y }, -220)
  await press(page, '编辑')
  // An empty price is refused and the window stays open, since the next price is filled in without
  // opening it again.
  await page.getByLabel('请填写预期价格').fill('')
  await press(page, '确定')
  await sees(page, '请输入价格')
  await page.getByLabel('请填写预期价格').fill('120')
  await press(page, '确定')
  await expect.poll(() => prices()[0].subscribePrice).toBe('120')

  await press(page, '管理')
  await page.getByText('全选').click()
  await press(page, '取消订阅')
  await press(page, '确定')
  await sees(page, '暂无订阅')
  expect(prices()).toEqual([])
  await expect(page.getByRole('tab', { name: '卖家上新(2)' })).toBeVisible()
})

test('pushes are paused, and what one subscription has found is listed and deleted', async ({ page, service }) => {
  const [running] = watchesOf(service)
  const found = () => service.world.keywordWatches.pushesOf(running.user).map(({ watch }) => watch)
  await page.goto(`${centre}?current=2`)
  await press(page, '暂停推送')
  await press(page, '确定')
  await expect(frontButton(page, '开启推送')).toBeVisible()
  expect(running.suspend).toBe(true)

  await press(page, '查看推送历史')
  await sees(page, '推送时间')
  const before = found().length
  await press(page, '管理')
  await page.getByRole('checkbox').first().click()
  await press(page, '删除')
  // Counted in the world, so the push must be gone from the service and not just from the screen.
  await expect.poll(() => found().length).toBe(before - 1)
  await expect(page.getByRole('button', { name: '筛选关键字' })).toContainText(running.wanted.keywords.join())
})

test('notice settings are saved only on top of what was loaded, and survive a look at the mail', async ({ page, service }) => {
  const [user] = service.world.users.list
  const others = { id: 1, openNotice: true, openWeChatPublic: true, openRoutine: true, openSms: true, mobile: '13800138000' }
  user.notices = { ...others, openEmail: true, email: 'old@example.com', status: 1, errMsg: '' }
  // The first load fails once. Without loaded settings there is nothing to save on top of, so the
  // page offers to load again and has no button for saving.
  service.faults.add({ path: 'user/subscribe', code: 500, times: 1 })
  await page.goto('/#/pages/users/user_subscribe_setting/index')
  await expect(frontButton(page, '重新加载')).toBeVisible()
  await expect(frontButton(page, '保存')).toHaveCount(0)
  await press(page, '重新加载')

  const toggle = page.getByRole('switch', { name: '邮件通知' })
  await toggle.click()
  await press(page, '取消')
  await expect(toggle).toBeChecked()
  await toggle.click()
  await press(page, '确定')
  await page.getByLabel('接收邮箱').fill(' new@example.com ')
  // Leaving for the mail and coming back loads the settings again, with the old address in the
  // answer. `finished` waits until that answer has arrived whole, so that saving afterwards shows
  // whether it overwrote what was typed.
  await setInFront(page, false)
  const loaded = page.waitForResponse(/user\/subscribe/)
  await setInFront(page, true)
  await (await loaded).finished()
  await press(page, '保存')
  await sees(page, '保存成功')
  // The settings that were not touched must come back as loaded, and the address without the
  // spaces around it.
  expect(user.notices).toMatchObject({ ...others, openEmail: false, email: 'new@example.com' })
})

test.describe('a guest', () => {
  test.use({ loggedIn: false })

  test('logs in on the way to an order and finds it as it was', async ({ page }) => {
    await page.goto(orderPage)
    await page.getByLabel('商品关键字').fill('ゼルダ')
    await press(page, '购买服务')
    await page.locator('uni-modal').getByText('确定', { exact: true }).click()
    await page.getByRole('checkbox').last().click()
    await press(page, '一键登录/注册')
    await press(page, '我已满18岁')
    // Shows that the order page is back after the login, before its field is compared.
    await expect(page.getByRole('radio', { name: '微信支付' })).toBeVisible()
    await expect(page.getByLabel('商品关键字')).toHaveValue('ゼルダ')
  })
})
