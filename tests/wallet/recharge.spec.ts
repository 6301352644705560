/*
 * Plays the recharge of a balance in a browser and checks it twice: by what the page shows and by
 * what the sandbox service has in its books. `prepare` brings the page to a filled and agreed form
 * and returns a function that counts orders and money since then. A test then taps the recharge
 * button, pays in the manner of the channel, and compares the counts. Faults, routes and settings
 * must stand before the request they are to meet, so they are arranged ahead of the tap.
 */
import type { Page } from '@playwright/test'
import type { Fault } from '../../sandbox/faults'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { chooseAction, press, sees } from '../controls'

test.use({ loggedIn: true })

const rechargeButton = (page: Page) => page.getByRole('button', { name: '立即充值' })
const endsWith = (page: Page, name: string) => expect(page.getByRole('heading', { name })).toBeVisible()

/** Goes from the balance to a recharge of 3,000 yen that is ready to be sent; the answer tells what the service has made of it. */
async function prepare(page: Page, { world }: Service, channel?: string) {
  const [user] = world.users.list
  // These are plain numbers taken before anything is sent, so the returned function counts only
  // what comes later, however many invoices the user already has.
  const before = { invoices: world.payments.invoices.length, balance: user.info.nowMoney }
  await page.goto('/#/pages/users/user_money/index')
  await press(page, '充值')
  // Waits for the preselected channel, so that the channels are there before another one is
  // chosen. Without `channel` this one is used.
  await expect(page.getByRole('button', { name: '支付方式' })).toContainText('微信支付')
  if (channel) {
    await page.getByRole('button', { name: '支付方式' }).click()
    await page.getByRole('radio', { name: channel }).click()
  }
  await page.getByLabel('请输入金额').fill('3000')
  // The click goes to the left edge of the text, not to its middle, where Playwright would put it
  // by default.
  await page.getByText('已阅读并同意').click({ position: { x: 4, y: 8 } })
  return () => ({ orders: world.payments.invoices.length - before.invoices, gained: user.info.nowMoney - before.balance })
}

const inApp = (page: Page) => rechargeButton(page).click().then(() => chooseAction(page, '确认支付'))

async function inOwnBrowser(page: Page) {
  await rechargeButton(page).click()
  // Here the provider's page stands in a frame within the page, so its button can't be found from
  // the page itself.
  await page.frameLocator('#webviewId').getByRole('button', { name: '确认支付' }).click()
}

async function inSystemBrowser(page: Page) {
  // The wait for the popup has to begin before the click, or a quick popup would be missed.
  const [provider] = await Promise.all([page.waitForEvent('popup'), rechargeButton(page).click()])
  // The provider's window may close while the press is still being completed, which makes the
  // press fail. That failure is dropped, because the closing is what counts.
  await Promise.all([provider.waitForEvent('close'), press(provider, '确认支付').catch(() => {})])
  // Tells the page by hand that its visibility changed, as when the user comes back from the other
  // window.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await sees(page, '您是否已完成支付？')
  // The user denies having paid, yet the test still expects 充值成功: the result must follow the
  // service, not this answer.
  await page.locator('uni-modal').getByText('取消').click()
}

async function keepCardsAtProvider(page: Page) {
  // An init script runs in each frame, and also in a blank document, which has no host and may
  // refuse storage; so it writes in the top window of a real address only. The value is wrapped in
  // `type` and `data`, as uni-app keeps it in a browser.
  await page.addInitScript(() => window === top && location.host && localStorage.setItem('creditCardShow', JSON.stringify({ type: 'boolean', data: true })))
}

for (const [payType, channel, pay] of [
  ['weixin', '微信支付', inApp],
  ['alipay', '支付宝支付', inApp],
  ['paypal', 'Paypal', inOwnBrowser],
  ['internationalalipay', 'Alipay支付', inOwnBrowser],
  ['cardpay', '信用卡', inOwnBrowser],
  ['unionpay', '银联支付', inSystemBrowser],
  ['jkopay', '街口支付', inSystemBrowser],
  ['antompay', '支付宝支付', inSystemBrowser],
] as const) {
  test(`a recharge by ${payType} ends on the result page, and is in the balance and the bill`, async ({ page, service }) => {
    // `weixin` stays on offer because `prepare` waits for it as the preselected channel. Both
    // `alipay` and `antompay` are labelled 支付宝支付, so they must not be offered together.
    service.world.payments.settings.offered = ['weixin', payType]
    // Has to come before `prepare`, since an init script only affects pages that are loaded after
    // it.
    await keepCardsAtProvider(page)
    const books = await prepare(page, service, channel)
    await pay(page)
    await endsWith(page, '充值成功')
    expect(books()).toEqual({ orders: 1, gained: 3000 })
    expect(service.world.payments.invoices.at(-1)?.attempt?.payType).toBe(payType)

    await press(page, '查看订单')
    // The user starts with 52,800, and 52,800 + 3,000 = 55,800.
    await expect(page.getByRole('group', { name: '总资产' })).toContainText('55,800')
    await press(page, '充值记录')
    await sees(page, '+3,000日元')
  })
}

for (const [choice, message] of [['取消', '取消支付'], ['模拟支付失败', '支付失败']]) {
  test(`${choice} in the provider's app says ${message}, and the next try pays once`, async ({ page, service }) => {
    const books = await prepare(page, service)
    await rechargeButton(page).click()
    await chooseAction(page, choice)
    await expect(page.locator('uni-toast')).toHaveText(message)
    expect(books().gained).toBe(0)
    await inApp(page)
    await endsWith(page, '充值成功')
    // Counted since `prepare`, so it covers both tries: 6,000 would mean that the first one was
    // charged too.
    expect(books().gained).toBe(3000)
  })
}

for (const [name, fault] of [
  ['is refused', { code: 500, message: '充值通道维护中' }],
  ['loses its answer', { loseAnswer: true }],
] satisfies [string, Fault][]) {
  test(`an order that ${name} takes no money, and can be sent again`, async ({ page, service }) => {
    const books = await prepare(page, service)
    // `times: 1` uses the fault up on the first order, so the second goes through on the same
    // page.
    service.faults.add({ ...fault, path: 'recharge/all', times: 1 })
    await rechargeButton(page).click()
    // A refusal brings its own message, which the user must see; a lost answer has none, so the
    // general one appears.
    await sees(page, 'message' in fault ? fault.message! : '支付失败')
    expect(books().gained).toBe(0)
    await inApp(page)
    await endsWith(page, '充值成功')
    expect(books().gained).toBe(3000)
  })
}

/**
 * Each entry sets up one trouble, and the test awaits whatever it returns. For the lost answer of
 * the provider's app the request is really fetched before it is aborted: the money is taken, and
 * only the page doesn't learn of it.
 */
const mishaps: Record<string, (page: Page, service: Service) => unknown> = {
  'the provider\'s app loses its answer after taking the money': page => page.route('**/provider/sdk', route => route.fetch().then(() => route.abort())),
  'the provider doesn\'t tell the service': (_, { world }) => world.payments.settings.providersNotify = false,
  'the service can\'t be asked at first': (_, { faults }) => faults.add({ path: /^recharge\/detail/, loseAnswer: true, times: 1 }),
  'the service is slow': (_, { faults }) => faults.add({ path: /^recharge\/(?:all|detail)/, delay: 700 }),
}

for (const [name, arrange] of Object.entries(mishaps)) {
  test(`when ${name}, a double tap pays once and is told so`, async ({ page, service }) => {
    const books = await prepare(page, service)
    await arrange(page, service)
    // Both clicks happen in one go inside the page, so no answer can arrive and no redraw can
    // disable the button between them.
    await rechargeButton(page).evaluate((button: HTMLElement) => [1, 2].forEach(() => button.click()))
    await chooseAction(page, '确认支付')
    await endsWith(page, '充值成功')
    expect(books()).toEqual({ orders: 1, gained: 3000 })
  })
}

test('who goes back while the order is under way gets no provider over the balance', async ({ page, service }) => {
  const books = await prepare(page, service)
  // The promise resolves once the order is intercepted, and gives the function that lets it go on.
  // Until that is called, the service hasn't seen the order.
  const held = new Promise<() => Promise<void>>(resolve => page.route('**/recharge/all*', route => resolve(() => route.continue())))
  await rechargeButton(page).click()
  const release = await held
  await page.goBack()
  // The page must be gone before the order is released, or the answer would still find it open.
  await expect(rechargeButton(page)).toHaveCount(0)
  await Promise.all([page.waitForResponse(/recharge\/all/), release()])
  await press(page, '账单记录')
  await sees(page, '余额充值')
  // This would also hold before a provider had time to appear, so it comes after the answer and
  // after another page has loaded.
  await expect(page.getByText('确认支付')).toBeHidden()
  expect(books()).toEqual({ orders: 1, gained: 0 })
})

test('a card that the service turns down ends as a failed payment', async ({ page, service }) => {
  await keepCardsAtProvider(page)
  // The service gets the order and answers as usual; only `status` is turned to false on the way
  // back, and the rest of the answer is kept.
  await page.route('**/recharge/all*', async (route) => {
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...answer.data, status: false } } })
  })
  const books = await prepare(page, service, '信用卡')
  await rechargeButton(page).click()
  await endsWith(page, '订单支付异常')
  await expect(page).toHaveURL(/status=3/)
  expect(books().gained).toBe(0)
})

test('nothing is sent or recorded for a wrong amount, or before the user has agreed; the notes may be late', async ({ page, service }) => {
  // The answer takes a minute, so the form has to work without it.
  service.faults.add({ path: 'recharge/index', delay: 60_000 })
  const sent: string[] = []
  // Without a match the result is null, and `?? []` then adds nothing. The listener stands before
  // the page is opened, so no early request escapes it.
  page.on('request', request => sent.push(...request.url().match(/recharge\/all|regulatory/) ?? []))
  await page.goto('/#/pages/users/user_payment/index')
  await rechargeButton(page).click()
  await sees(page, '请输入整数')
  await page.getByLabel('请输入金额').fill('500')
  await rechargeButton(page).click()
  await press(page, '取消')
  await rechargeButton(page).click()
  // By now an empty amount, a dismissed question and a question still open have gone by, and none
  // may have sent anything.
  expect(sent).toEqual([])
  // Agreeing here goes straight on to the payment, without another tap on the recharge button.
  await press(page, '确认')
  await chooseAction(page, '确认支付')
  await endsWith(page, '充值成功')
})
