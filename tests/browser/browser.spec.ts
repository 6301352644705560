/*
 * Opens web addresses in the client and checks what a page of the house may do that a stranger's
 * page may not. Most tests start with `browse`, which leaves the cooperation page in the history
 * below the web view, so a test can tell that the view was left by seeing that address again.
 * Inside the frame, `web` finds elements and `inWeb` runs scripts. Stranger hosts that get opened
 * are answered by routes of the test, and house pages come from the worker's own service.
 */
import type { Page } from '@playwright/test'
import { demoAccount } from '../../sandbox/world/users'
import { expect, test } from '../brisoma'
import { go } from '../go'
import { button, signIn } from '../signIn'

const web = (page: Page) => page.frameLocator('#webviewId')
/**
 * Takes the first frame after the main one and does not wait for it, so tests first expect some
 * text through `web`, which does retry.
 */
const inWeb = (page: Page, script: string) => page.frames()[1].evaluate(script)

async function browse(page: Page, data: Record<string, string>) {
  await page.goto('/#/subPackages/pagesB/cooperation/index')
  // The client must have drawn this page before `go` leads on from it.
  await expect(button(page, '复制邮箱')).toBeVisible()
  await go(page, { path: '/public/webview', data })
}

test.describe('logged in', () => {
  test.use({ loggedIn: true })

  test('a page of the house gets the login, calls the client and saves a picture', async ({ page, service }) => {
    // The value of nextGoPage is deliberately not encoded: the page must show all of
    // `/bill?year=2026&from=app`, including the part after the ampersand.
    await browse(page, { url: `${service.address}/public/openFun?setToken=${demoAccount.token}&nextGoPage=/bill?year=2026&from=app` })
    await expect(web(page).getByText('你好，小岚')).toBeVisible()
    await expect(web(page).getByText('/bill?year=2026&from=app')).toBeVisible()
    await expect(page.getByText('Brisoma 网页版')).toBeVisible()

    await web(page).getByText('呼叫 APP').tap()
    await expect(web(page).getByText('来自APP的消息')).toBeVisible()
    expect(await inWeb(page, '$callAppTypeSync("runJS", encodeURIComponent("1+1"))')).toBe(2)
    // A script that cannot be parsed comes back as a text with the error instead of throwing into
    // the calling page.
    expect(await inWeb(page, '$callAppTypeSync("runJS", "1+")')).toContain('runJS执行错误：')
    expect(await inWeb(page, '$callAppTypeSync("callAppMethod", { function: "nothing", params: {} })')).toMatchObject({ type: 'fail' })

    // The wait is set up before the tap, or a quick download could be over before anybody listens.
    const download = page.waitForEvent('download')
    await web(page).getByText('保存图片').tap()
    expect((await download).suggestedFilename()).toMatch(/\.png$/)
    await expect(web(page).getByText('已保存到相册')).toBeVisible()

    const log = await page.evaluate(() => localStorage.getItem('webview_logs_loaded'))
    // The ampersand after the stars shows that only the token is masked and the rest of the
    // address stays readable in the log.
    expect(log).toContain('setToken=***&')
    expect(log).not.toContain(demoAccount.token)
  })

  test('a stranger\'s page in the same web view gets nothing and is not heard', async ({ page, service }) => {
    // Two messages in a row: a command that would leave a trace if it were obeyed, then a plain
    // marker. They arrive in the order of sending, so once the marker is seen the command has had
    // its chance.
    const script = 'parent.postMessage(JSON.stringify({ funName: "eval", data: "window.isBrokenInto = true" }), "*"); parent.postMessage("sent", "*")'
    await page.route('https://stranger.example/**', route => route.fulfill({ contentType: 'text/html', body: '<h1>stranger</h1>' }))
    await browse(page, { url: `${service.address}/web/bridge` })
    await expect(web(page).getByText('你好，小岚')).toBeVisible()
    // In the top window `parent` is the window itself, so running the script there sends both
    // messages from the client's own origin.
    await page.evaluate('addEventListener("message", ({ data }) => window.lastMessage = data)')
    // Neither is another window of an allowed origin.
    await page.evaluate(script)
    // The service's address in the query would satisfy a check that merely searches the whole URL
    // for an allowed host.
    await inWeb(page, `location.href = 'https://stranger.example/?from=${service.address}'`)
    await expect(web(page).getByText('stranger')).toBeVisible()
    // The first run has already left "sent" here; without clearing it, the wait below would end
    // before the stranger's messages arrive.
    await page.evaluate('window.lastMessage = ""')
    await inWeb(page, script)
    await page.waitForFunction('window.lastMessage === "sent"')
    expect(await page.evaluate('window.isBrokenInto')).toBeUndefined()
    expect(await inWeb(page, 'window.$__APP_INFO__')).toBeUndefined()
  })

  test('a link from a page of the house to a stranger opens apart from it', async ({ page, context, service }) => {
    await context.route('https://stranger.example/**', route => route.fulfill({ body: 'stranger' }))
    await browse(page, { url: `${service.address}/web/bridge` })
    await expect(web(page).getByText('你好，小岚')).toBeVisible()
    await inWeb(page, 'document.querySelector("a").href = "https://stranger.example/a"')
    const tab = page.waitForEvent('popup')
    await web(page).getByRole('link').tap()
    await expect(await tab).toHaveURL('https://stranger.example/a')
    // With an opener, the stranger's page could steer the client's tab from its own.
    expect(await (await tab).evaluate('opener')).toBeNull()
    await button(page, '返回').last().tap()
    await expect(web(page).getByText('你好，小岚')).toBeVisible()
  })

  test('the way back from a provider ends on the result page of the client, and one step back leaves that', async ({ page, service }) => {
    const { payments, users } = service.world
    // The recharge gives a real order number, by which the result page is recognised further down.
    const invoice = payments.recharge(users.list[0], 1000)
    const { outTradeNo } = payments.begin(invoice, 'paypal')
    // Encoded because it is a whole address within the query of another; it points to a page of
    // the client, which must not come up inside the frame.
    const back = encodeURIComponent(`${service.address}/pages/my/index`)
    await browse(page, { url: `${service.address}/provider/pay?trade=${outTradeNo}&back=${back}`, action: 'rechargePayPal' })
    await web(page).getByText('确认支付').tap()
    await expect(page).toHaveURL(new RegExp(`#/subPackages/pagesOther/payResult/index.*${invoice.orderNo}`))
    await expect(page.locator('#webviewId')).toHaveCount(0)
    await button(page, '返回').last().tap()
    // A single step leads to the cooperation page, so the web view is no longer in the history
    // between it and the result.
    await expect(page).toHaveURL(/cooperation/)
  })
})

test('back steps through the web pages first, and the cross leaves at once', async ({ page, service }) => {
  await browse(page, { url: `${service.address}/web/bridge` })
  await expect(web(page).getByText('尚未登录')).toBeVisible()
  await web(page).getByRole('link').tap()
  await expect(page.getByText('活动规则')).toBeVisible()
  await expect(button(page, '关闭')).toBeVisible()
  // This step stays within the frame and brings back its first page, whereas the cross below
  // leaves from the same depth in one go.
  await button(page, '返回').tap()
  await expect(page.getByText('Brisoma 网页版')).toBeVisible()
  await web(page).getByRole('link').tap()
  await expect(page.getByText('活动规则')).toBeVisible()
  await button(page, '关闭').tap()
  await expect(page).toHaveURL(/cooperation/)
  await expect(page.locator('#webviewId')).toHaveCount(0)
})

test('a page that asks for a login is opened again with it', async ({ page, service }) => {
  await browse(page, { url: `${service.address}/web/bridge` })
  await web(page).getByRole('button', { name: '登录' }).tap()
  await signIn(page)
  await expect(web(page).getByText('你好，小岚')).toBeVisible()
  // The class after `setToken=` demands at least one character, so an empty token does not pass.
  // The address is polled because the frame may still be moving.
  await expect.poll(() => page.frames()[1].url()).toMatch(/openFun.*setToken=[\w-].*nextGoPage=%2Fweb%2Fbridge/)
})

// Each address ends in the parameter that takes the web address, so the stranger's can simply be
// appended in encoded form.
for (const address of [
  '/pages/users/alipay_return/alipay_return?appGoPay=true&paymentUrl=',
  '/pages/users/web_page/index?title=官方客服&webUel=',
  '/public/webview?lockTitle=官方客服&url=',
]) {
  test(`a link can't pass off a stranger's page as ours: ${address}`, async ({ page, context }) => {
    await context.route('https://*.stranger.example/**', route => route.fulfill({ body: 'stranger' }))
    await page.goto(`/#${address}${encodeURIComponent('https://pay.stranger.example/a')}`)
    await expect(page.getByText('pay.stranger.example')).toBeVisible()
    // Counted only after the host is on the screen; on a page not yet drawn, the absence of a
    // title would prove nothing.
    await expect(page.getByText(/官方客服|支付宝/)).toHaveCount(0)
  })
}

for (const address of ['/pages/users/web_page/index?title=官方客服&webUel=', '/public/webview?lockTitle=官方客服&url=']) {
  test(`nor by way of our own web site, which leads on to it: ${address}`, async ({ page, service }) => {
    // The host is the service's own, so looking at the host alone would let the claimed title
    // through.
    const door = `${service.address}/public/openFun?url=aHR0cHM6Ly9zdHJhbmdlci5leGFtcGxlLw==`
    await page.goto(`/#${address}${encodeURIComponent(door)}`)
    await expect(page.locator('iframe')).toBeVisible()
    await expect(page.getByText('官方客服')).toHaveCount(0)
  })
}

test('a web page inside the app has that show other hosts', async ({ page }) => {
  await page.addInitScript(() => {
    const asked: unknown[] = []
    // Set before the client's own scripts run, so that it believes itself inside the app. Each
    // call is kept as its array of arguments, hence the nested arrays in the expectation.
    Object.assign(window, { __isH5InApp__: 1, asked, $callAppType: (...request: unknown[]) => asked.push(request) })
  })
  await browse(page, { url: 'https://stranger.example/a?b=1' })
  await expect(page).toHaveURL(/cooperation/)
  const url = '/public/webview?url=https%3A%2F%2Fstranger.example%2Fa%3Fb%3D1'
  expect(await page.evaluate('asked')).toEqual([['callAppMethod', { function: 'navigateTo', params: { url } }]])
})

test('other hosts open in a tab, and what is no web address nowhere', async ({ page, context }) => {
  await context.route('https://stranger.example/**', route => route.fulfill({ body: 'stranger' }))
  // The tab opens while `browse` is still navigating, so the wait must begin before it.
  const tab = page.waitForEvent('popup')
  await browse(page, { url: 'https://stranger.example/a' })
  await expect(await tab).toHaveURL('https://stranger.example/a')
  expect(await (await tab).evaluate('opener')).toBeNull()
  // A `javascript:` address must yield neither a page nor a frame, as it would run in the client's
  // origin.
  await go(page, { type: 'closePageGo', path: '/public/webview', data: { url: 'javascript:alert(1)' } })
  await expect(page.getByText('打开网页')).toBeHidden()
  await expect(page.locator('iframe')).toHaveCount(0)
})
