/*
 * Plays through the home page as a user would: swiping between categories and feeds, scrolling
 * far, visiting products and articles, pulling to refresh and logging out. Short locators find the
 * scroller, cards and tabs, and most steps compare the scroll offset or card positions before and
 * after. The open helper waits for the first cards and then records reports, so the tests see only
 * what happens after loading. Changes to the service's world take effect when the page asks again.
 */
import type { Locator, Page } from '@playwright/test'
import type { App } from 'vue'
import { expect, test } from '../brisoma'
import { stroke } from '../touch'

test.use({ loggedIn: true })

const scroller = (page: Page) => page.locator('.scroller > div > div')
const offset = (page: Page) => scroller(page).evaluate(view => Math.round(view.scrollTop))
/**
 * Only visible cards count, because lists that are out of sight may stay in the document.
 */
const cards = (page: Page) => page.locator('.rows .card:visible')
const category = (page: Page) => page.locator('.nav .tab.on')
const feedTab = (page: Page, name: string) => page.locator('.feed-tabs').getByRole('tab', { name })
const homeTab = (page: Page) => page.locator('.tabbar:visible .on')
const background = (page: Page) => page.locator('.layout > .background').last()
const middle = { x: 195, y: 500 }

/**
 * Gives viewport coordinates, which is what strokes and taps take, so the element has to be on
 * screen when it is used.
 */
async function centreOf(element: Locator) {
  const { x, y, width, height } = (await element.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

/** Opens the page with its first products, and keeps what it reports from then on. */
async function open(page: Page, address = '/') {
  await page.goto(address)
  await expect(cards(page).first()).toBeVisible()
  await page.evaluate(() => {
    const reports: string[] = []
    Object.assign(uni, { report: (event: string, { type = '' }) => reports.push(`${event} ${type}`.trim()), reports })
  })
}
const reports = (page: Page, name: RegExp) =>
  page.evaluate(() => (uni as unknown as { reports: string[] }).reports).then(all => all.filter(report => name.test(report)))

/** Done when the page has heard of it. */
const scrollTo = (page: Page, top: number) => scroller(page).evaluate((view, top) => new Promise((done) => {
  // The browser delivers the scroll event in the next frame, before that frame's callbacks. The
  // second frame leaves time for what the page does in answer.
  view.scrollTop = top
  requestAnimationFrame(() => requestAnimationFrame(done))
}), top)

async function scrollUntil(page: Page, count: number) {
  await expect(async () => {
    // Goes to 300 pixels before the end, then 100 on. With a height of 10,000 and a view of 800
    // that is 8,900, then 9,000. Setting the same offset again would raise no scroll event; the
    // two steps make sure that every round moves.
    await scrollTo(page, await scroller(page).evaluate(view => view.scrollHeight - view.clientHeight - 300))
    await scrollTo(page, await offset(page) + 100)
    expect(await cards(page).count()).toBeGreaterThanOrEqual(count)
  }).toPass({ intervals: [250] })
}

/** Opens the product in the middle of the screen; after the way back, it must stand there again. */
async function visitProduct(page: Page) {
  const places = () => cards(page).evaluateAll(all => all.map(card => Math.round(card.getBoundingClientRect().top)))
  const before = await places()
  // Takes the first card whose top lies between 150 and 700 pixels, clear of the screen's edges.
  // The list must be scrolled so that there is one, or the index is -1 and there is no position to
  // tap.
  const index = before.findIndex(top => top > 150 && top < 700)
  await page.touchscreen.tap((await centreOf(cards(page).nth(index))).x, before[index] + 40)
  await expect(page).toHaveURL(/goods_details/)
  // The list has to be out of the document before going back, or the positions compared below
  // might be those from before the visit.
  await expect(scroller(page)).toHaveCount(0)
  await page.goBack()
  await expect.poll(async () => (await places())[index]).toBe(before[index])
}

/** A tap that follows another too closely is taken for a double one. */
async function chooseFeed(page: Page, name: string) {
  await expect(async () => {
    // Tapping is repeated until the tab is selected. The short timeout makes a tap that was
    // ignored cost only half a second before the next one.
    await feedTab(page, name).tap()
    await expect(feedTab(page, name)).toHaveAttribute('aria-selected', 'true', { timeout: 500 })
  }).toPass()
  // Callers measure the offset right afterwards, so the switch has to be finished first.
  await expect(page.locator('.feed-tabs .cover')).toHaveCount(0)
}

test('a user swipes through the categories, reads five pages, opens a product, finds the place again and pulls for news', async ({ page, service }) => {
  test.slow()
  await open(page)
  // There is nothing before the first category, so a swipe to the right must leave it selected.
  await stroke(page, await centreOf(page.locator('.coupons .title')), 120)
  await expect(category(page)).toHaveText('首页')
  await stroke(page, await centreOf(page.locator('.coupons .more')), -120)
  await expect(category(page)).toHaveText('动漫手办')
  await expect(cards(page).first()).toBeInViewport()
  await expect(cards(page).nth(19)).toBeVisible()
  await scrollTo(page, 900)
  await visitProduct(page)

  // Neither stroke may change the category: the first is only 40 pixels long, and the second goes
  // 20 across but 150 up, which is scrolling. The 120 pixels that follow are enough.
  await stroke(page, middle, -40)
  await stroke(page, middle, -20, -150)
  await expect(category(page)).toHaveText('动漫手办')
  await stroke(page, middle, -120)
  await expect(category(page)).toHaveText('电玩卡牌')
  await expect(cards(page).first()).toBeInViewport()
  expect(await offset(page)).toBe(0)
  // It sinks as far as a pull would.
  await stroke(page, { x: 40, y: 600 }, 300, 120)
  await expect(category(page)).toHaveText('动漫手办')
  await expect(cards(page).first()).toBeInViewport()
  await stroke(page, { x: 100, y: 650 }, 120)
  await expect(category(page)).toHaveText('首页')

  await scrollUntil(page, 250)
  // Going back 2,000 pixels puts the visit amid cards that were passed before, with many loaded
  // both above and below.
  await scrollTo(page, await offset(page) - 2000)
  await expect(background(page)).not.toHaveAttribute('style', /url/)
  await visitProduct(page)
  await expect(homeTab(page)).toHaveText('回到顶部')
  await expect(background(page)).not.toHaveAttribute('style', /url/)

  await homeTab(page).tap()
  await expect(homeTab(page)).toHaveText('首页')
  await expect.poll(() => offset(page)).toBe(0)
  await expect(background(page)).toHaveAttribute('style', /url/)

  // Replaces all articles within the same array, so whoever holds that array sees the new one. The
  // article feed must show it after the pull.
  service.world.articles.splice(0, Infinity, { id: 1, title: '今日新文' })
  await stroke(page, await centreOf(page.locator('.coupons .title')), 0, 160)
  await expect(page.locator('.refresher')).toBeInViewport()
  // More than 250 cards were there, so exactly 50 means the list began anew with its first page.
  await expect(cards(page)).toHaveCount(50)
  await expect(page.locator('.refresher')).not.toBeInViewport()
  // The list is compared whole and in order, so a report sent twice fails. Only the numbers at the
  // end of the first two may vary.
  expect(await reports(page, /show_chain|下拉刷新/)).toEqual([
    expect.stringMatching(/^show_chain_recommend_\d+$/),
    expect.stringMatching(/^detail_show_chain_recommend_\d+$/),
    'show_chain_home_featured',
    'detail_show_chain_home_featured',
    '触发首页下拉刷新',
  ])
  await chooseFeed(page, '精选文章')
  await expect(page.locator('.article .title')).toHaveText(['今日新文'])
})

test('each feed is found where it was left, by its tab or by a swipe', async ({ page }) => {
  await open(page)
  // The height of the sections above the feeds is the offset at which the feeds begin. Below it
  // both feeds share one position; beyond it each has its own.
  const top = await page.locator('.sections').evaluate(sections => sections.clientHeight)
  const isAt = (place: number) => expect.poll(async () => Math.abs(await offset(page) - place)).toBeLessThanOrEqual(1)

  await scrollTo(page, top - 200)
  await chooseFeed(page, '精选文章')
  await isAt(top - 200)
  await chooseFeed(page, '精选商品')

  // Waits until enough cards stand for the list to be taller than the 4,000 pixels it is scrolled
  // next.
  await expect(cards(page).nth(40)).toBeVisible()
  await scrollTo(page, top + 4000)
  await chooseFeed(page, '精选文章')
  // The articles were not yet read beyond their start, so they open at the top of the feed, not at
  // the depth of the products.
  await isAt(top)
  await expect(page.locator('.article').first()).toBeInViewport()
  await scrollTo(page, top + 500)
  await stroke(page, middle, 120)
  await isAt(top + 4000)
  await expect(page.locator('.feed-tabs .cover')).toHaveCount(0)
  await stroke(page, middle, -120)
  await isAt(top + 500)
  await expect(page.locator('.feed-tabs .cover')).toHaveCount(0)

  await stroke(page, middle, -120)
  await expect(category(page)).toHaveText('首页')
  // Three choices by tab and two swipes between the feeds make five. The last swipe, past the
  // final feed, must neither add a report nor change the category.
  expect(await reports(page, /精选模块切换/)).toHaveLength(5)
})

test('the page follows a finger that begins on the coupons', async ({ page }) => {
  await open(page)
  await stroke(page, await centreOf(page.locator('.coupons .ticket').first()), 0, -200)
  // Fifty of the 200 pixels are allowed to be lost before the page begins to follow.
  await expect.poll(() => offset(page)).toBeGreaterThan(150)
})

test('a swipe on the banners turns them and leaves the category', async ({ page }) => {
  await open(page)
  const banner = page.locator('.sections > .banner')
  // Begins near the right edge and ends at 80, so the whole stroke stays on the screen.
  await stroke(page, { ...await centreOf(banner), x: 340 }, -260)
  await expect(banner.locator('.dot').first()).not.toHaveClass(/on/)
  await expect(category(page)).toHaveText('首页')
})

test('who comes back from an article finds its visits counted', async ({ page, service }) => {
  await open(page)
  await chooseFeed(page, '精选文章')
  const first = page.locator('.article').first()
  await first.tap()
  await expect(page).toHaveURL(/news_details\/index\?id=3001$/)
  // Changed while the article is open, so the number can only appear if the list is brought up to
  // date on the way back.
  service.world.articles[0].visit = 4321
  await page.goBack()
  await expect(first).toContainText('4321')
})

test('a user who logs out gets the products of a guest from their beginning', async ({ page }) => {
  await open(page)
  await scrollUntil(page, 100)
  // Empties the token in the running app's store. A reload would start the list anew by itself and
  // prove nothing.
  await page.evaluate(() => {
    const { __vue_app__: client } = document.querySelector('#app') as unknown as { __vue_app__: App }
    client.config.globalProperties.$pinia.state.value.app.token = ''
  })
  await expect(cards(page)).toHaveCount(50)
  await expect(cards(page).first()).toBeInViewport()
})

test('the diagnostic mode logs what scrolling costs', async ({ page }) => {
  const lines: string[] = []
  page.on('console', line => lines.push(line.text()))
  await open(page, '/#/?scrollDebug=1&scrollSyncInterval=900')
  // The address asks for 900, yet the logged configuration must contain 500.
  expect(lines.join()).toMatch(/\[HomeScroll\]\[config\].*500/)
  await expect(async () => {
    await scrollTo(page, await offset(page) + 50)
    expect(lines.join()).toContain('[HomeScroll][1s]')
  }).toPass()
})

test('a home page that found no service is whole again after one tap', async ({ page, service }) => {
  // Not all calls: so many failures at once would offer another network line.
  service.faults.add({ path: /page\/config|recommended|diamond/, drop: true })
  await page.goto('/')
  const retry = page.getByText('重新加载')
  await expect(retry).toBeVisible()
  // Not before the tap, or the page might find out by itself.
  await page.route(/recommended/, (route) => {
    // The faults go when the first request after the tap passes here, before it is sent on, so
    // that this very request already succeeds.
    service.faults.clear()
    return route.continue()
  })
  await retry.tap()
  await expect(page.getByText('电玩卡牌')).toBeVisible()
  await expect(page.getByText('RAKUMA').first()).toBeVisible()
})
