/*
 * Drives the home page's category pop-up, tabs, recommendations and top banner, and checks both
 * what the page shows and what it sends. Small helpers open and close the pop-up, and the texts of
 * the tabs serve as the visible result of a reordering. Timing is steered from outside: a route
 * can hold calls back until they are let go, and faults on the service make a call fail or lag.
 * What the client reports is read from the service's own log, which fills with some delay, so
 * those checks poll.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { reportsOf } from '../checkout/steps'
import { dragTile } from '../touch'

test.use({ loggedIn: true })

const saving = 'setInterestCategories/v2'
const popup = (page: Page) => page.locator('.category-popup')
const tile = (page: Page, name: string) => popup(page).locator('.tile', { hasText: name })
const tab = (page: Page, name: string) => page.locator('.nav .tab', { hasText: name })
/**
 * Skips the first tab and takes the next three. It reads them at once without waiting for a tab to
 * appear, so callers wait for one beforehand or poll.
 */
const firstTabs = async (page: Page) => (await page.locator('.nav .tab').allInnerTexts()).slice(1, 4).map(name => name.trim())
const backgrounds = (page: Page) => page.locator('.layout > .background').last()
const events = ({ world }: Service) => world.statistics.log.filter(({ ty }) => ty === 'ev').map(({ d }) => String(d.e))

async function openPopup(page: Page) {
  await page.locator('.nav .more').tap()
  await expect(popup(page)).toBeVisible()
}

async function closePopup(page: Page) {
  await popup(page).locator('.close').tap()
  await expect(popup(page)).toBeHidden()
}

/** On a busy machine a tap can last long enough to count as holding the tile. */
const choose = (page: Page, name: string) => expect(async () => {
  // A tap may close the pop-up just after the wait below has given up. The next try then finds it
  // gone and must not look for the tile again.
  if (await popup(page).isVisible())
    await tile(page, name).tap({ timeout: 5000 })
  await expect(popup(page)).toBeHidden({ timeout: 3000 })
}).toPass()

const drag = (page: Page, name: string, onto: string, by: 'finger' | 'mouse') => dragTile(page, tile(page, name), tile(page, onto), by)

function watchSaves(page: Page) {
  const orders: number[][] = []
  // Keeps the first three ids of each saved order, enough to tell a moved category. A page has to
  // be watched before the action that saves, because earlier requests are lost.
  page.on('request', request => request.url().includes(saving) && orders.push(request.postDataJSON().slice(0, 3)))
  return orders
}

/** Keeps back the calls that match, until the answer to this is called. */
async function keepBack(page: Page, calls: RegExp) {
  // The promise runs its function at once, so this is set before it is returned, which the
  // compiler can't see for itself.
  let release!: () => void
  const released = new Promise<void>(resolve => release = resolve)
  // The promise stays resolved after the release, so later calls that match go straight through.
  await page.route(calls, route => released.then(() => route.continue()))
  return release
}

test('categories are dragged into a new order, which the tabs take on once the service has it', async ({ page }) => {
  const saves = watchSaves(page)
  const release = await keepBack(page, new RegExp(saving))
  await page.goto('/')
  await tab(page, '动漫手办').tap()
  // Opening and closing without a change must not save; the empty list further down would show it.
  await openPopup(page)
  await closePopup(page)

  await openPopup(page)
  await drag(page, '动漫手办', '相机数码', 'finger')
  // Dropping a tile sends nothing yet. Only closing the pop-up does.
  expect(saves).toEqual([])
  await closePopup(page)
  // Category 11 was dragged from the first place onto the third, so 11, 12, 13 becomes 12, 13, 11.
  await expect.poll(() => saves).toEqual([[12, 13, 11]])
  // The save is still held back here. Closing once more must not send the same order again, which
  // the count at the end confirms.
  await openPopup(page)
  await closePopup(page)
  expect(await firstTabs(page)).toEqual(['动漫手办', '电玩卡牌', '相机数码'])

  release()
  await expect.poll(() => firstTabs(page)).toEqual(['电玩卡牌', '相机数码', '动漫手办'])
  // The chosen category stays chosen although its tab has moved from the first of the three places
  // to the last.
  await expect(tab(page, '动漫手办')).toHaveClass(/\bon\b/)
  await page.reload()
  await expect.poll(() => firstTabs(page)).toEqual(['电玩卡牌', '相机数码', '动漫手办'])
  expect(saves).toHaveLength(1)
})

test('an order that could not be saved is sent again at the next closing', async ({ page, service }) => {
  // Only the first save is refused, so the second closing can succeed with the same order.
  service.faults.add({ path: saving, code: 500, times: 1 })
  await page.goto('/')
  await tab(page, '动漫手办').waitFor()
  await openPopup(page)
  await drag(page, '腕表首饰', '动漫手办', 'mouse')
  // Has to be set up before the closing, or a quick answer would be missed.
  const refused = page.waitForResponse(new RegExp(saving))
  await closePopup(page)
  await refused

  await openPopup(page)
  expect(await firstTabs(page)).toEqual(['动漫手办', '电玩卡牌', '相机数码'])
  // Closes by the ground beside the tiles instead of the button, so that both ways are seen to
  // save.
  await popup(page).locator('.mask').tap({ position: { x: 100, y: 500 } })
  // The dragged category takes the first place and pushes the others back, so 相机数码 falls out of
  // the three that are read.
  await expect.poll(() => firstTabs(page)).toEqual(['腕表首饰', '动漫手办', '电玩卡牌'])
})

test('a tile chooses its category; the one on show gets its look back', async ({ page }) => {
  await page.goto('/')
  await tab(page, '动漫手办').waitFor()
  // In the second round the tile belongs to the category already on show, so nothing switches, yet
  // the background must still come back.
  for (let times = 0; times < 2; times++) {
    await openPopup(page)
    await expect(backgrounds(page)).not.toHaveCSS('background-image', /url/)
    await tile(page, '茶道美食').tap()
    await expect(popup(page)).toBeHidden()
    await expect(tab(page, '茶道美食')).toHaveClass(/\bon\b/)
    await expect(backgrounds(page)).toHaveCSS('background-image', /backgrounds\/7\.svg/)
  }
})

test('recommendations open their search or their site, and are reported', async ({ page, service }) => {
  await page.goto('/')
  await tab(page, '电玩卡牌').tap()
  const items = page.locator('.recommendations .item')
  const name = (await items.first().textContent())!.trim()
  // The route and its query stand behind the hash, where the search part of a parsed address would
  // not hold them, so the text after the question mark is taken.
  const query = () => Object.fromEntries(new URLSearchParams(page.url().split('?')[1]))

  await items.first().tap()
  await expect(page).toHaveURL(/search\/goodsList/)
  expect(query()).toMatchObject({ siteValue: 'SURUGA', keyword: expect.any(String), gsChain: 'home_keyword' })
  // The list must match in full and in order, so a report sent twice fails as well as a missing
  // one.
  await expect.poll(() => events(service).filter(event => /^(?:show_chain_recommend_12|首页【)/.test(event)), { timeout: 15_000 })
    .toEqual(['首页【电玩卡牌】推荐项点击', 'show_chain_recommend_12', `show_chain_recommend_12__${name}`])

  await page.goBack()
  await items.filter({ hasText: '骏河屋' }).tap()
  await expect(page).toHaveURL(/goods_cate/)
  expect(query()).toMatchObject({ siteValue: 'SURUGA', gsChain: 'home_site' })
})

test('a recommended word is searched on its site while the list of sites is still on its way', async ({ page, service }) => {
  service.faults.add({ path: 'index/siteList', delay: 60_000 })
  await page.goto('/')
  await tab(page, '电玩卡牌').tap()
  // Accepts a search on whatever site, so a wrong one fails at the comparison below with its
  // address instead of running into a timeout.
  const search = page.waitForRequest(/products\/[a-z]+(?:\/search)?\?/)
  await page.locator('.recommendations .item').first().tap()
  expect((await search).url()).toContain('products/suruga/search')
})

test('the late answer of a category that was left shows nothing and is not reported', async ({ page, service }) => {
  const late = /category\/products.*categoryId=11/
  const release = await keepBack(page, late)
  await page.goto('/')
  const asked = page.waitForRequest(late)
  await tab(page, '动漫手办').tap()
  // The category may be left only once its products have been asked for, otherwise there would be
  // no late answer.
  await asked
  await openPopup(page)
  await choose(page, '新春福袋')
  await expect(page.getByText('暂无数据')).toBeVisible()

  // Waits for the end of the body, not just the headers, so the page has the whole answer before
  // it is checked.
  const answered = page.waitForEvent('requestfinished', request => late.test(request.url()))
  release()
  await answered
  await openPopup(page)
  await expect(page.getByText('暂无数据')).toBeVisible()
  await choose(page, '美妆')
  // A step is reported once for each chain that it belongs to.
  const steps = () => events(service).flatMap(event => event.match(/@@home_category_(\w+)@@.*各分类-结算/)?.[1] ?? [])
  // Three categories were chosen, hence three switches. Only 美妆, the last, shows products; a view
  // reported for the late answer would stand before it and break the list.
  await expect.poll(steps, { timeout: 15_000 }).toEqual(['switch', 'switch', 'switch', 'product_view'])
})

test('the top of the page changes once its picture is there, and light tabs get a dark ground when that can\'t be had', async ({ page }) => {
  let lose!: () => void
  const isLost = new Promise<void>(resolve => lose = resolve)
  await page.route(/backgrounds\//, route => isLost.then(() => route.abort()))
  // The load event could wait for the pictures that are held back, so the test goes on as soon as
  // the document arrives.
  await page.goto('/', { waitUntil: 'commit' })
  await expect(page.locator('.home-banner .dots')).toBeVisible()
  await expect(page.locator('.nav')).toHaveCSS('color', 'rgb(51, 51, 51)')
  await expect(backgrounds(page)).not.toHaveCSS('background-image', /url/)
  lose()
  await expect(page.locator('.nav')).toHaveCSS('color', 'rgb(255, 255, 255)')
  // The lost picture stays in the style, and the red gradient behind it is what the white tabs are
  // read against.
  await expect(backgrounds(page)).toHaveCSS('background-image', /^url\(.+\), linear-gradient\(rgb\(255, 61, 88\)/)
})

test('the first banner seen is reported when the service has said which one that is', async ({ page, service }) => {
  const banners = service.world.settings.groups.newHomeBanner as { id: number }[]
  await page.addInitScript(kept => localStorage.setItem('homeBanner', kept), JSON.stringify(banners))
  // The text for the browser's storage was made before this, so the client starts with the full
  // list while the service's own begins with the former third banner. The id expected below is
  // read after the cut.
  banners.splice(0, 2)
  await page.goto('/')
  await expect.poll(() => reportsOf(service, 'home_banner_view')[0]?.bannerID, { timeout: 15_000 }).toBe(String(banners[0].id))
})
