/*
 * Tests the client around web pages that its web view never loads here. The first test carries the
 * scripts by hand between the client and a real browser page, and the second looks only for the
 * native call.
 */
import { arriveAt, expect, test } from './phone'

test('an event of the house\'s own web page reaches the client, and the answer its page', async ({ phone, service, page: webPage }) => {
  const address = `${service.address}/web/bridge`
  await phone.open(`/public/webview?url=${encodeURIComponent(address)}`)
  const client = await arriveAt(phone, '/public/webview')
  /** What the client has its web view run, which loads nothing on this phone. */
  const scripts = () => phone.nativeCalls.flatMap(call => call.match(/^childWebview\.evalJS\((.*)\)$/s)?.[1] ?? [])
  // The first script is taken by its index below, so one must have come.
  await expect.poll(scripts).not.toEqual([])

  await webPage.goto(address)
  await webPage.exposeFunction('runInClient', (script: string) => client.evaluate(script))
  // Gives the page the way back: what it has evaluated there runs in the client's view.
  await webPage.evaluate('window.plus = { webview: { getWebviewById: () => ({ evalJS: runInClient }) } }')
  await webPage.evaluate(scripts()[0])
  // The listener stands before the event is sent, so the answer cannot be missed.
  await webPage.evaluate('$UniJsBridge.on("ping_callback", ({ msg }) => window.answer = msg); $UniJsBridge.emit("ping")')
  const answer = () => scripts().find(script => script.includes('ping_callback'))
  await expect.poll(answer).toBeDefined()
  await webPage.evaluate(answer()!)
  expect(await webPage.evaluate('answer')).toBe('来自APP的消息')
})

test.describe('on an iPhone', () => {
  test.use({ system: 'iOS', loggedIn: true })

  test('the way back from Alipay is caught before its page loads', async ({ phone }) => {
    await phone.open(`/pages/users/alipay_return/alipay_return?appGoPay=true&paymentUrl=${encodeURIComponent('https://alipay.example/')}`)
    await expect.poll(() => phone.nativeCalls).toContain('childWebview.overrideUrlLoading()')
  })
})
