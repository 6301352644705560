/*
 * Takes shoppers through the self-operated mall, from browsing and filtering to a paid order, and
 * visitors through its public list. Expected titles come from the sandbox world's own product
 * search and are compared with the labels of the visible cards, so a change to the catalogue needs
 * no change here. Steps of buying and paying are borrowed from the other suites. Where timing
 * matters, a test listens for a request or holds back an answer before it taps, since the traffic
 * might otherwise be over before anyone listens.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { placeOf } from '../../sandbox/world/catalogue'
import { brandOf } from '../../sandbox/world/facets'
import { isOfficial } from '../../sandbox/world/offer'
import { expect, test } from '../brisoma'
import { button, chooseBasicPhotos, demoUser, picker, plainOffer } from '../buying/steps'
import { expectSuccess, payButton, payType, reportsOf } from '../checkout/steps'
import { typePayPassword } from '../payPassword'

const home = '/#/subPackages/pagesB/selfOperatedMall/index'
const cards = (page: Page) => page.locator('.mall-card:visible')
const namesOn = (page: Page) => cards(page).evaluateAll(all => all.map(card => card.ariaLabel))
const titlesIn = ({ world }: Service, category: number) => world.products.search({ site: 'SELFSTORE', category }).map(({ title }) => title)

test.describe('logged in', () => {
  // Applies to this group alone; the tests after it do not ask for a login.
  test.use({ loggedIn: true })

  test('from the home page through categories and filters to a paid order', async ({ page, service }) => {
    const offer = plainOffer(service, 'SELFSTORE', offer => offer.kind !== 'badge' && isOfficial(offer))
    // The price is the mark by which the card is found again later, shown as 1,234. It has to be
    // set before the page loads its goods.
    offer.price = 1234
    const orders = () => service.world.orders.of(demoUser(service)).length
    const before = orders()

    await page.goto(`${home}?gsChain=category_site`)
    await button(page, '分类').tap()
    await expect(page.getByRole('heading', { name: '商品分类' })).toBeVisible()
    await page.getByRole('tab', { name: placeOf(offer.kind).departmentName[1] }).tap()
    // The step up from the heading to its parent keeps the search for the brand within one shelf,
    // as the same brand may stand on others too.
    await page.getByRole('heading', { name: placeOf(offer.kind).shelf.name[1] }).locator('..').getByRole('link', { name: brandOf(offer).name, exact: true }).tap()
    await expect(page).toHaveURL(/productCategorySecond\?linkId=\d+&gsChain=category_site/)
    await expect(page.getByRole('tab', { selected: true })).toHaveText(brandOf(offer).name)

    await page.getByRole('tab', { name: '全部' }).tap()
    await button(page, '价格').tap()
    await button(page, '筛选').tap()
    await page.getByRole('dialog').getByText('官方严选').tap()
    // The pattern picks out the request that carries the filter. Listening starts before the tap
    // on the finishing button, which sends it.
    const filtered = page.waitForRequest(/productSource=0/)
    await button(page, '完成').tap()
    // An exact comparison, so a stray parameter fails as well. The tab for everything has dropped
    // the brand chosen before, which leaves the department as cid, while the single tap on the
    // price gives ascending order.
    expect(Object.fromEntries(new URL((await filtered).url()).searchParams))
      .toEqual({ originSite: 'SELFSTORE', page: '1', limit: '40', toTranslate: '0', cid: String(placeOf(offer.kind).department), priceOrder: 'asc', productSource: '0' })

    await cards(page).filter({ hasText: '1,234' }).tap()
    await button(page, '立即购买').tap()
    await button(page, '继续购买').tap()
    await expect(picker(page)).toBeVisible()
    await button(page, '立即购买').tap()
    await chooseBasicPhotos(page)
    await payType(page, '余额支付').click()
    await payButton(page).click()
    await typePayPassword(page)
    await expectSuccess(page)
    expect(orders()).toBe(before + 1)
  })

  test('who searches there on his own is in the funnel of searches, whatever led him to the mall', async ({ page, service }) => {
    const { title } = plainOffer(service, 'SELFSTORE')
    await page.goto(`${home}?gsChain=home_gang`)
    await page.locator('.header input').fill(title)
    await page.keyboard.press('Enter')
    await page.getByRole('link', { name: title }).tap()
    await expect(page).toHaveURL(/goods_details/)
    // A report's name has parts joined by "@@", and the last one is the funnel. Comparing with a
    // list of one entry also shows that the step was reported once, and under searches although
    // the address named another chain.
    for (const step of ['search_result_view', 'search_result_product_click'])
      await expect.poll(() => reportsOf(service, new RegExp(`@@${step}@@`)).map(({ name }) => name.split('@@').at(-1))).toEqual(['搜索-结算链路漏斗'])
  })

  test('the cards come once the service is back, follow the banner, and lead to the chat groups', async ({ page, service }) => {
    service.faults.add({ path: 'selfOperate/index/list', code: 500, times: 1 })
    // Has to come before the page is opened, so that the timers of the page run on the clock that
    // runFor moves.
    await page.clock.install()
    await page.goto(home)
    const arrivals = page.getByRole('link', { name: '新品上架' })
    await expect(page.getByRole('link', { name: '扫码进群' })).toBeVisible()
    // The text is kept before the clock moves; 6.5 seconds later the card has to show something
    // else.
    const first = await arrivals.textContent()
    await page.clock.runFor(6500)
    await expect(arrivals).not.toHaveText(first!)
    await page.getByRole('link', { name: '扫码进群' }).tap()
    await expect(page.getByText('【新品速递群】')).toBeVisible()
  })

  test('another category begins with its first goods, however far down the last one was', async ({ page }) => {
    await page.goto(home)
    await cards(page).nth(9).scrollIntoViewIfNeeded()
    await page.getByRole('tab', { name: '动漫游戏' }).tap()
    await expect(page.getByRole('tab', { name: '动漫游戏' })).toHaveAttribute('aria-selected', 'true')
    // The cards may still be changing or scrolling, so both boxes are measured again on every try.
    // The first card must start below the tabs, with one pixel allowed for rounding.
    await expect(async () => {
      const tabs = (await page.getByRole('tablist').boundingBox())!
      const first = (await cards(page).first().boundingBox())!
      expect(first.y).toBeGreaterThanOrEqual(tabs.y + tabs.height - 1)
    }).toPass()
  })

  test('the sheet of categories moves the list to another top category', async ({ page, service }) => {
    await page.goto('/#/subPackages/pagesB/selfOperatedMall/productCategorySecond?linkId=200')
    await expect(page.getByRole('heading', { name: '动漫游戏' })).toBeVisible()
    await button(page, '分类').tap()
    const sheet = page.getByRole('dialog')
    await expect(sheet.getByRole('tab', { selected: true })).toHaveText('动漫游戏')
    await sheet.getByRole('tab', { name: '数码家电' }).tap()
    await sheet.getByRole('link').first().tap()
    await expect(page.getByRole('heading', { name: '数码家电' })).toBeVisible()
    await expect(cards(page).first()).toBeVisible()
    // Every name on show must belong to category 100, in whatever order and however many are
    // loaded. An empty list would pass too, which is why a card is awaited first.
    expect(titlesIn(service, 100)).toEqual(expect.arrayContaining(await namesOn(page)))
  })
})

test('a late answer never shows under another tab', async ({ page, service }) => {
  await page.goto(home)
  await expect(cards(page).first()).toBeVisible()
  // The promise hands its resolve function to release, so the route below keeps any request for
  // category 200 waiting until the test lets it go.
  let release = () => {}
  const held = new Promise<void>(resolve => release = resolve)
  await page.route(/products\?.*cid=200/, route => held.then(() => route.continue()))

  await page.getByRole('tab', { name: '动漫游戏' }).tap()
  await page.getByRole('tab', { name: '数码家电' }).tap()
  // Category 100 has to be on show before the held answer is released, or there would be nothing
  // for it to overwrite.
  await expect.poll(() => namesOn(page)).toEqual(titlesIn(service, 100))
  const late = page.waitForResponse(/cid=200/)
  release()
  // The answer has to arrive in full, and one frame has to pass, before the names are read once
  // more. Without this wait the check could run before a wrong list had a chance to appear.
  await (await late).finished()
  await page.evaluate(() => new Promise(requestAnimationFrame))
  expect(await namesOn(page)).toEqual(titlesIn(service, 100))
})

test('visitors browse without a login, see no script run, and are led out to the full service', async ({ page }) => {
  // Counts calls from two sources: the bridge that leads to the full service, and the onerror
  // handler planted in the description. A count of exactly 1 after the first tap therefore also
  // shows that the handler did not run.
  let leavings = 0
  await page.exposeFunction('leave', () => leavings++)
  // Runs again on each load of the page, so the bridge is still there after the reload further
  // down.
  await page.addInitScript('window.AndroidBridge = { useFullService: () => leave() }')
  await page.route(/product\/detail\//, async (route) => {
    const answer = await (await route.fetch()).json()
    // The description arrives with its markup escaped. The page is to show the bold text as an
    // element while leaving no onerror attribute behind.
    answer.data.storeInfo = { ...answer.data.productInfo, description: '&lt;b&gt;现货&lt;/b&gt;&lt;img src="/none" onerror="leave()"&gt;' }
    await route.fulfill({ json: answer })
  })

  await page.goto('/#/subPackages/pagesB/visitor/list')
  await cards(page).first().tap()
  await expect(page.locator('b', { hasText: '现货' })).toBeAttached()
  await expect(page.locator('[onerror]')).toHaveCount(0)
  await button(page, '立即购买').tap()
  await expect.poll(() => leavings).toBe(1)

  await page.reload()
  await expect(page.getByText('商品价不含')).toBeVisible()
  await button(page, '返回').tap()
  await button(page, '使用完整服务').tap()
  await expect.poll(() => leavings).toBe(2)
})
