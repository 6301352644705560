/*
 * Follows a product page from its first frame to its final state: what is shown early, which calls
 * are made in which order, and how links, refusals and guests are handled. Tests prepare the
 * sandbox by delaying an answer, changing an offer or registering a share, then open an address
 * and compare the page, its calls and local storage. Offers are live objects, so a changed price
 * or refusal takes effect at the next request. The current site is read from the SiteValue key,
 * which has to follow the product on screen.
 */
import type { Page } from '@playwright/test'
import { detailsPage } from '@/domain/links/goodsPage'
import { builtInSites } from '@/domain/sites/site'
import { expect, test } from '../brisoma'
import { goodsAddress, holdRefresh, offerOf } from '../goods'
import { button, signIn } from '../signIn'

test.use({ loggedIn: true })

const detail = 'v2/products/detail'
/**
 * A title or price can occur more than once in the details, so the first match is taken.
 */
const shown = (page: Page, text: string) => page.locator('.details').getByText(text).first()
const currentSite = (page: Page) => page.evaluate(() => localStorage.getItem('SiteValue'))
/**
 * Gives an amount as the page writes it: 12345 becomes 12,345.
 */
const yen = (amount: number) => amount.toLocaleString('en')

/**
 * Has to be called before the page is opened, as earlier requests are not recorded. The returned
 * array keeps growing, and each entry is the part after /api/front/, with its query.
 */
function callsOf(page: Page) {
  const calls: string[] = []
  page.on('request', request => request.url().includes('/api/front/') && calls.push(request.url().split('/api/front/')[1]))
  return calls
}

test('what the card knows is on the first frame, while the service is late', async ({ page, service }) => {
  // Four seconds without an answer leave the skeleton nothing but what the tapped card passed on.
  service.faults.add({ path: detail, delay: 4000 })
  await page.goto('/')
  const card = page.locator('.product-card:visible').first()
  const [name, amount] = await Promise.all(['.name', '.amount'].map(async part => (await card.locator(part).first().textContent())!.trim()))
  const picture = await card.locator('.picture img').first().getAttribute('src')
  // The promise is wrapped in an object on purpose. Returned bare it would be awaited here, before
  // the tap that fulfils it, and the test would hang. The observer keeps the first skeleton it
  // sees, as later calls of done have no effect.
  const firstFrame = await page.evaluateHandle(() => ({
    seen: new Promise<string>(done => new MutationObserver(() => {
      const skeleton = document.querySelector('.skeleton')
      if (skeleton)
        done(`${skeleton.textContent} ${document.querySelector('.product-pictures img')?.getAttribute('src')}`)
    }).observe(document.body, { childList: true, subtree: true })),
  }))
  await card.locator('.picture').tap()
  const seen = await firstFrame.evaluate(({ seen }) => seen)
  for (const known of [name, amount, picture])
    expect(seen).toContain(known)
  // The usual wait of five seconds would leave little room after a delay of four.
  await expect(shown(page, name)).toBeVisible({ timeout: 10_000 })
})

for (const site of builtInSites.filter(site => site !== 'AMAZON')) {
  test(`a product of ${site} opens, leaves a footprint, and all that its page asks is answered`, async ({ page, service }) => {
    const troubles: string[] = []
    page.on('pageerror', error => troubles.push(error.message))
    page.on('response', async (answer) => {
      // A JSON answer counts as trouble when its code is not 200. One that is not JSON is passed
      // over, because the failed parsing gives false.
      if (answer.url().includes('/api/front/') && await answer.json().then(({ code }) => code !== 200, () => false))
        troubles.push(answer.url())
    })
    const offer = offerOf(service, site)
    const footprint = page.waitForRequest(/user\/save\/footprint/)
    await page.goto(goodsAddress(offer))
    await expect(shown(page, offer.title)).toBeVisible()
    expect((await footprint).postDataJSON()).toMatchObject({ originSite: site, name: offer.title })
    // Calls that start after the title is shown have to be answered too before the list of
    // troubles is judged.
    await page.waitForLoadState('networkidle')
    expect(troubles).toEqual([])
    expect(await currentSite(page)).toBe(site)
  })
}

test('the copy is shown at once, then the new price with a notice', async ({ page, service }) => {
  const offer = offerOf(service, 'PAYPAY')
  // Kept as a number, because the offer itself is changed below.
  const before = offer.price
  await page.goto(goodsAddress(offer))
  await expect(shown(page, yen(before))).toBeVisible()

  offer.price += 1111
  // With the refresh held back, the old price can be seen reliably after the reload. Only release
  // lets the new one in.
  const release = await holdRefresh(page)
  await page.reload()
  await expect(shown(page, yen(before))).toBeVisible()
  // Awaited from before the release, as the renewal of the copy may follow at once.
  const renewal = page.waitForRequest(/detail\/cache/)
  release()
  await expect(page.getByText('商品价格已更新，请注意')).toBeVisible()
  await expect(shown(page, yen(offer.price))).toBeVisible()
  await renewal

  // Even with a copy at hand, a product that is gone must be reported as such.
  offer.refused = 'gone'
  await page.reload()
  await expect(page.getByText('已下架')).toBeVisible()
})

test('without a common record the site is asked by its own call', async ({ page, service }) => {
  // Object.assign changes the sandbox's own offer, not a copy, so the service sees the flag as
  // well.
  const offer = Object.assign(offerOf(service, 'RAKUMA'), { ownCallOnly: true })
  const calls = callsOf(page)
  await page.goto(goodsAddress(offer))
  await expect(shown(page, offer.title)).toBeVisible()
  // The order matters: the common call comes first and the site's own follows only when that has
  // no record. Queries are cut off before comparing.
  expect(calls.filter(call => /detail/i.test(call)).map(call => call.split('?')[0])).toEqual([detail, 'grabData/rakumaGoodsDetail'])
})

// In the second form the key is encoded within scene, and key%3Dshared decodes to key=shared. In
// the first, the id other is overruled by the one stored under the key.
for (const query of ['id=other&key=shared', 'scene=key%3Dshared']) {
  test(`a link with ${query} loads the product under its own site`, async ({ page, service }) => {
    const offer = offerOf(service, 'SURUGA')
    // The pid of the share is kept as the inviter, which is why 77 is looked for under spread at
    // the end.
    service.world.shares.set('shared', { id: offer.id, originSite: 'SURUGA', pid: 77 })
    const calls = callsOf(page)
    await page.goto(`/#${detailsPage}?${query}`)
    await expect(shown(page, offer.title)).toBeVisible()
    // A single call, already naming SURUGA, shows that the share was resolved before the product
    // was asked for.
    expect(calls.filter(call => call.startsWith(detail))).toEqual([expect.stringContaining('originSite=SURUGA')])
    expect(await currentSite(page)).toBe('SURUGA')
    expect(await page.evaluate(() => localStorage.getItem('spread'))).toContain('77')
  })
}

test('back from a product of another site, the first one\'s is current again', async ({ page, service }) => {
  const [first, second] = [offerOf(service, 'RAKUTEN'), offerOf(service, 'mercari')]
  await page.goto(goodsAddress(first))
  await expect(shown(page, first.title)).toBeVisible()
  // With an id of its own it is another page, as the framework opens them.
  await page.evaluate((address) => {
    // pushState fires no event of its own, so popstate is dispatched by hand to make the router
    // notice the new entry.
    history.pushState({ ...history.state, __id__: 99, position: history.state.position + 1 }, '', address)
    dispatchEvent(new PopStateEvent('popstate', { state: history.state }))
  }, goodsAddress(second))
  await expect.poll(() => currentSite(page)).toBe('mercari')
  await page.goBack()
  await expect.poll(() => currentSite(page)).toBe('RAKUTEN')
})

// No share is registered here, so neither key leads to a product. Without an id the message speaks
// of missing parameters, with one of an expired link.
for (const [query, reason] of [['key=shared', '缺少参数无法查看商品'], ['id=m1&key=old', '分享链接已失效']]) {
  test(`a link with ${query} tells why it shows nothing and leads home`, async ({ page }) => {
    await page.goto(`/#${detailsPage}?${query}`)
    await expect(page.getByText(reason)).toBeVisible()
    // No tap is needed, as the start page follows the message by itself.
    await expect(page.locator('.tabbar:visible')).toBeVisible()
  })
}

test.describe('a guest', () => {
  test.use({ loggedIn: false })

  test('is led to the login by a product that only users are shown', async ({ page, service }) => {
    await page.goto(goodsAddress(Object.assign(offerOf(service, 'SURUGA'), { ownCallOnly: true })))
    await page.getByText('立即登录').tap()
    await expect(page).toHaveURL(/newLogin/)
  })
  test('who logs in on the way finds what he keeps marked', async ({ page, service }) => {
    const offer = offerOf(service, 'RAKUTEN')
    const [user] = service.world.users.list
    // The product is a favourite before the guest arrives, but the page cannot know that until he
    // logs in.
    user.collected = [{ ...user.collected[0], offer }]
    await page.goto(goodsAddress(offer))
    // For a guest this tap leads to the login. Afterwards the button has to be marked, so the tap
    // must not have removed the existing favourite.
    await button(page, '收藏').tap()
    await page.getByText('确定', { exact: true }).tap()
    await signIn(page)
    await expect(button(page, '收藏')).toHaveAttribute('aria-pressed', 'true')
    await expect.poll(() => page.evaluate(() => localStorage.getItem('USER_INFO'))).toContain('13800138000')
  })
})
