/*
 * Checks the frame around a product: the navigation bar, section tabs, scrolling, menu and the
 * ways to and from other pages. The helpers at the top read and move the page's inner scroller,
 * because positions there decide what the bar shows, which tab is active and what gets requested.
 * Tests call open first, which returns once the title is there, then scroll or tap and compare
 * positions. Since scrolling and loading take time, most positions are polled instead of read
 * once.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { Offer } from '../../sandbox/world/offer'
import { expect, test } from '../brisoma'
import { button } from '../controls'
import { goodsAddress, offerOf } from '../goods'
import { stroke } from '../touch'

test.use({ loggedIn: true })

const tab = (page: Page, title: string) => page.locator('.section-tabs').getByText(title)
/** The description has tabs of its own. */
const sectionTabs = (page: Page, selected?: true) => page.locator('.section-tabs').getByRole('tab', { selected })
const activeTab = (page: Page) => sectionTabs(page, true)
/**
 * Two elements of the same class lie within each other, and the inner one is what scrolls. Its
 * scrollTop is the page's position, not that of the window.
 */
const view = (page: Page) => page.locator('.goods-scroller > .uni-scroll-view > .uni-scroll-view')
/**
 * Rounded because scrollTop can be a fraction, which would break comparisons with whole numbers.
 */
const offset = (page: Page) => view(page).evaluate(({ scrollTop }) => Math.round(scrollTop))
const scrollTo = (page: Page, top: number) => view(page).evaluate((element, top) => element.scrollTo({ top }), top)
const recommended = (page: Page) => page.locator('#past3 .box').first()
const stored = (page: Page, key: string) => page.evaluate(key => localStorage.getItem(key), key)
/**
 * The whole log as one text, so that an event can be found by name wherever it stands in an entry.
 */
const reported = ({ world }: Service) => JSON.stringify(world.statistics.log)

async function open(page: Page, offer: Offer) {
  await page.goto(goodsAddress(offer))
  await expect(page.locator('#past0')).toContainText(offer.title)
}

/** How far a section begins below the tabs. */
async function distanceOf(page: Page, anchor: string) {
  // Measures from the lower edge of the tabs to the upper edge of the section. Tabs at y 44 with a
  // height of 40 and a section at y 84 give 0. A section that has slid under the tabs gives a
  // positive distance too.
  const [tabs, section] = await Promise.all(['.section-tabs', anchor].map(selector => page.locator(selector).boundingBox()))
  return Math.abs(Math.round(section!.y - tabs!.y - tabs!.height))
}

test('the bar and its tabs follow the scrolling, and the way up leads to the top', async ({ page, service }) => {
  await open(page, offerOf(service, 'mercari'))
  const ground = page.locator('.navigation .ground')
  await expect(ground).toHaveCSS('opacity', '0')
  await expect(button(page, '回到顶部')).toBeHidden()

  // The bar fades in with the scrolling: at 275 it is half opaque, and the tabs are not visible
  // yet.
  await scrollTo(page, 275)
  await expect(ground).toHaveCSS('opacity', '0.5')
  await expect(activeTab(page)).toBeHidden()

  await scrollTo(page, 400)
  await expect(sectionTabs(page)).toHaveText(['商品', '详情', '留言', '推荐'])
  await expect(activeTab(page)).toHaveText('商品')
  // Going to the very end brings in the recommendations. Only then does the test return to the
  // details, with the page at its full length.
  await view(page).evaluate(element => element.scrollTo({ top: element.scrollHeight }))
  await expect(recommended(page)).toBeAttached()
  await page.locator('#past1').evaluate(section => section.scrollIntoView())
  await expect(activeTab(page)).toHaveText('详情')

  await button(page, '回到顶部').tap()
  await expect.poll(() => offset(page)).toBe(0)
  await expect(ground).toHaveCSS('opacity', '0')
})

test('the page follows a finger that begins on the strip of an auction\'s facts', async ({ page, service }) => {
  await open(page, offerOf(service, 'YAHOO-AUCTIONS'))
  const strip = page.locator('.product-info .strip')
  // Centring the strip leaves room for the finger to move 200 pixels up. The position is read
  // after this, as the centring itself scrolls.
  await strip.evaluate(element => element.scrollIntoView({ block: 'center' }))
  const [before, { x, y }] = [await offset(page), (await strip.boundingBox())!]
  await stroke(page, { x: x + 60, y: y + 20 }, 0, -200)
  // A stroke of 200 may lose a little before the page starts to follow, so more than 150 is
  // enough.
  await expect.poll(() => offset(page)).toBeGreaterThan(before + 150)
})

test('Mercari is asked once and only for what is near, and a tab gets to its section though that comes late', async ({ page, service }) => {
  const calls: string[] = []
  // Notes just the matching part of the address, and nothing for other requests, where match gives
  // null.
  page.on('request', request => calls.push(...request.url().match(/getSellerInfo|CommentsV2|SimilarItemV2/) ?? []))
  // With the recommendations 800 ms late, their tab is tapped before its section has its content,
  // and the page still has to end up there.
  service.faults.add({ path: 'products/mercari/getMercariSimilarItemV2', delay: 800 })
  await open(page, offerOf(service, 'mercari'))
  // Far enough for the tabs to show, but not near a section that needs Mercari.
  await scrollTo(page, 310)
  await expect(activeTab(page)).toBeVisible()
  // Longer than the rest after which the page asks.
  await page.waitForTimeout(500)
  expect(calls).toEqual([])

  // Starting with the last section makes the page pass the others, whose content can still change
  // the height above the target. Hence the distance is polled until it settles below 2 pixels.
  for (const [title, anchor] of [['推荐', '#past3'], ['详情', '#past1'], ['留言', '#past2']]) {
    await tab(page, title).tap()
    await expect.poll(() => distanceOf(page, anchor)).toBeLessThan(2)
    await expect(activeTab(page)).toHaveText(title)
  }
  await scrollTo(page, 400)
  await expect(activeTab(page)).toHaveText('商品')
  await tab(page, '留言').tap()
  await expect.poll(() => distanceOf(page, '#past2')).toBeLessThan(2)

  // One entry of each kind proves that the second visit to the messages asked nothing again.
  // Sorting puts capitals first and makes the order of the calls irrelevant.
  expect(calls.sort()).toEqual(['CommentsV2', 'SimilarItemV2', 'getSellerInfo'])
  await expect.poll(() => reported(service), { timeout: 20_000 }).toContain('product_detail_recommend_product_exposure')
})

test('a recommended product is a page of its own, and the way back ends where the user was', async ({ page, service }) => {
  const offer = offerOf(service, 'mercari')
  await open(page, offer)
  await scrollTo(page, 400)
  await tab(page, '推荐').tap()
  await expect(recommended(page)).toBeInViewport()
  await expect.poll(() => distanceOf(page, '#past3')).toBeLessThan(2)
  // A trial tap does the waiting and scrolling of a real one without touching. The position noted
  // next is therefore the one the real tap leaves from.
  await recommended(page).tap({ trial: true })
  const before = await offset(page)

  await recommended(page).tap()
  await expect(page.locator('#past0')).not.toContainText(offer.title)
  expect(await offset(page)).toBe(0)

  await button(page, '返回').tap()
  await expect(page.locator('#past0')).toContainText(offer.title)
  await expect.poll(() => offset(page)).toBe(before)
  await expect(activeTab(page)).toHaveText('推荐')
  expect(await stored(page, 'SiteValue')).toBe('mercari')
})

test('a product that is opened on top of itself is another page', async ({ page, service }) => {
  const offer = offerOf(service, 'mercari')
  await page.route(/SimilarItemV2/, async (route) => {
    // Takes the real answer and points its first recommendation at the product already open, so
    // tapping it opens the same product again.
    const answer = await (await route.fetch()).json()
    answer.data[0].soureLink = offer.id
    await route.fulfill({ json: answer })
  })
  await open(page, offer)
  const addresses = new Set<string>()
  for (let times = 0; times < 2; times++) {
    await scrollTo(page, 400)
    await tab(page, '推荐').tap()
    await expect(recommended(page)).toBeInViewport()
    await expect.poll(() => distanceOf(page, '#past3')).toBeLessThan(2)
    await recommended(page).tap()
    // The title back in view shows a new page at its top, since the old one was scrolled down to
    // the recommendations.
    await expect(page.locator('#past0').getByText(offer.title)).toBeInViewport()
    addresses.add(page.url())
  }
  // Both openings had the same address, so pages cannot be told apart by it. One step back still
  // has to reach the earlier page, where the recommendations were in view.
  expect(addresses.size).toBe(1)
  await button(page, '返回').tap()
  await expect(recommended(page)).toBeInViewport()
})

test('the menu closes by a tap beside it, and leads on', async ({ page, service }) => {
  await open(page, offerOf(service, 'SURUGA'))
  const entries = page.locator('.more-menu .entry')
  await button(page, '更多').tap()
  await expect(entries).toHaveText(['首页', '购物车', '我的收藏', '个人中心'])
  // A point on the left of the screen, outside the menu.
  await page.touchscreen.tap(60, 300)
  await expect(entries).toHaveCount(0)

  await scrollTo(page, 400)
  await button(page, '更多').tap()
  await entries.getByText('购物车').tap()
  await expect(page).toHaveURL(/secondaryCart/)
  await page.goBack()
  // Coming back keeps the position of 400, but the menu that led away must be closed.
  await expect.poll(() => offset(page)).toBe(400)
  await expect(entries).toHaveCount(0)

  await button(page, '更多').tap()
  await entries.getByText('首页').tap()
  await expect(page.locator('.tabbar:visible')).toBeVisible()
})

test('customer service and the report page are told which product it is about', async ({ page, service }) => {
  const offer = offerOf(service, 'RAKUTEN')
  await open(page, offer)
  await button(page, '举报').tap()
  await expect(page).toHaveURL(/report\/index/)
  // The report page gets its product through local storage, with the code as its id.
  expect(JSON.parse((await stored(page, 'reportObj'))!).data).toMatchObject({ onlyid: offer.code, storeName: offer.title })
  await page.goBack()

  const chat = page.waitForRequest(/echat\/metaData/)
  await button(page, '联系客服').tap()
  // The slash in the code is replaced for the chat: shop/item is sent as shop__d__item.
  expect((await chat).postDataJSON()).toMatchObject({ cardType: 1, productName: offer.title, productId: offer.code.replace('/', '__d__') })
})

test('a page that is still loading can be left', async ({ page, service }) => {
  // Ten seconds keep the skeleton on screen while the way back is tried.
  service.faults.add({ path: 'v2/products/detail', delay: 10_000 })
  await page.goto(goodsAddress(offerOf(service, 'RAKUMA')))
  await expect(page.locator('.goods-page .skeleton')).toBeVisible()
  await button(page, '返回').tap()
  await expect(page.locator('.tabbar:visible')).toBeVisible()
})
