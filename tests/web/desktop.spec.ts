/*
 * Checks the page that shows the client in a frame on wide windows, together with the scripts it
 * loads. `client` looks inside that frame, while `page` stands for the window around it, and the
 * tests watch how address, mouse and messages pass between the two. Requests to other hosts are
 * answered by routes, which have to be set before the shell is opened.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf } from '../goods'

const shell = '/static/html/pc.html'
const client = (page: Page) => page.frameLocator('#iframe')

test.use({ viewport: { width: 1280, height: 800 }, deviceScaleFactor: 1, isMobile: false, hasTouch: false })

test('a wide window frames the client at phone width, and its address follows the route both ways', async ({ page, service }) => {
  const offer = offerOf(service, 'mercari')
  await page.goto(goodsAddress(offer))
  await expect(client(page).getByText(offer.title).first()).toBeVisible()
  expect(await client(page).locator('html').evaluate(html => html.clientWidth)).toBe(390)
  await expect(page.locator('.time')).toHaveText(/^\d\d:\d\d$/)

  // Changes only the outer address: the frame has to follow, and the click inside it must then
  // change the outer address in turn.
  await page.evaluate(() => location.hash = '#/pages/index/index')
  await client(page).getByText('请输入关键词/商品ID/网址').first().click()
  await expect(page).toHaveURL(/pc\.html#\/subPackages\/search\/search\/index\?isAllSearch=true/)
})

test('the wheel moves rows and the page, and a dragging mouse scrolls and swipes without clicking', async ({ page }) => {
  async function drag(from: [number, number], across: number, down: number) {
    // The mouse moves in coordinates of the window, so the frame's corner is added to points given
    // within the frame.
    const { x, y } = (await page.locator('#iframe').boundingBox())!
    await page.mouse.move(x + from[0], y + from[1])
    await page.mouse.down()
    // Eight steps give a series of moves, as a hand does, in place of a single jump.
    await page.mouse.move(x + from[0] + across, y + from[1] + down, { steps: 8 })
    await page.mouse.up()
  }
  await page.goto('/')
  const tabs = client(page).locator('.nav .tab')
  // A wheel acts on what is under the pointer, so the pointer must be over the row first. The turn
  // is vertical, though the row runs sideways.
  await tabs.nth(2).hover()
  await page.mouse.wheel(0, 2000)
  await expect(tabs.last()).toBeInViewport()

  await tabs.nth(1).click()
  const card = client(page).locator('.product-card').first()
  await card.waitFor()
  const top = async () => (await card.boundingBox())!.y
  const before = await top()
  await drag([200, 600], 0, -300)
  // With the card at 700, a drag of 300 should bring it near 400, and anything below 450 passes.
  // The wheel adds another 300, and then it must be below 200.
  await expect.poll(top).toBeLessThan(before - 250)
  await page.mouse.wheel(0, 300)
  await expect.poll(top).toBeLessThan(before - 500)

  // Goes from 340 to 60, which stays within the frame's width of 390, and moves from the second
  // tab to the third.
  await drag([340, 500], -280, 0)
  await expect(tabs.nth(2)).toHaveClass(/\bon\b/)
})

test('only a referrer of our own is framed', async ({ page, service }) => {
  const own = `${service.address}/?from=here`
  // An address of the service is framed as it is, with its query; any other referrer gives way to
  // the service's root.
  for (const [referer, framed] of [[own, own], ['http://other.example/login', `${service.address}/`]]) {
    await page.goto('about:blank')
    await page.goto(shell, { referer })
    await expect(page.locator('#iframe')).toHaveAttribute('src', framed)
  }
})

test('a posted address is followed only when it is one of the web, and comes from our own origin', async ({ page }) => {
  await page.route('https://*.example/**', route => route.fulfill({ body: 'outside' }))
  await page.goto(shell)
  // The event is made by hand because its origin can then be chosen; without one it counts as
  // coming from the page itself.
  const post = (data: string, origin?: string) => page.evaluate(message => dispatchEvent(new MessageEvent('message', { data: message.data, origin: message.origin ?? location.origin })), { data, origin })

  // That nothing was followed can't be waited for, but this message can. It belongs to the second
  // post, so the first has been handled by then as well.
  const refusal = page.waitForEvent('console', message => message.text().startsWith('无效URL: javascript:'))
  // The address itself would be acceptable here; only the origin is foreign. The next post is the
  // reverse.
  await post('https://false.example/', 'https://false.example')
  await post('javascript:document.write(1)')
  await refusal
  await expect(page.locator('#iframe')).toBeVisible()
  expect(page.url()).toContain(shell)

  await post('https://login.example/authorize')
  await expect(page).toHaveURL('https://login.example/authorize')
})

test('a release keeps the client\'s IP address and starts the analytics', async ({ page }) => {
  const script = (body: string) => ({ body, contentType: 'text/javascript' })
  await page.route('**/settings.js', route => route.fulfill(script('settings = { clientIpScript: "https://ip.example/", analyticsId: "G-1" }')))
  // Every request over https gets this same script, so none reaches the network.
  await page.route(/^https:/, route => route.fulfill(script('returnCitySN = { cip: "203.0.113.7" }')))
  await page.goto(shell)
  await expect.poll(() => page.evaluate('localStorage.Ip')).toBe('203.0.113.7')
  // Spreading makes a plain array of each command, whatever list-like object it was stored as, so
  // that they can be compared.
  expect(await page.evaluate('dataLayer.map(command => [...command])')).toEqual([['js', expect.any(Date)], ['config', 'G-1']])
})
