/*
 * Measures and checks the product cards of the home page: the cost of scrolling, the memory left
 * behind, the layout of the two columns, and the loading and holding of pictures. Tests that need
 * a certain number of products stock the service before the page opens, and photos are set up
 * before every test. Holding a picture goes through the browser's debugging protocol, as does
 * reading memory.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { productCards as cards, expectCheapScrolling, scrollThrough, stock, usePhotos } from '../cards'
import { movedSinceTap, noteTap } from '../touch'

// The recorder walks through the whole page at every step.
test.use({ trace: 'off' })

// As on phones, where pictures are asked for at twice their size.
test.use({ deviceScaleFactor: 2 })

test.beforeEach(usePhotos)

/** Until more is offered for it. */
async function holdPicture(page: Page, picture: Locator) {
  const { x, y } = (await picture.boundingBox())!
  const finger = await page.context().newCDPSession(page)
  // Touch down and touch up are sent apart, with the wait between them, because a plain tap would
  // end before the press counts as long. The touch lies 50 pixels inside the picture's corner.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 50, y: y + 50 }] })
  await expect(page.getByText('保存图片')).toBeVisible()
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('scrolling through 1,000 cards costs at most 1.5 times a bare list', { tag: '@measure' }, async ({ browser, context, service }) => {
  stock(service, 1000)
  await expectCheapScrolling(browser, context, { address: service.address, cards, pageSize: 50 })
})

test('memory stays flat when the list is filled and emptied ten times', async ({ page, service }) => {
  test.setTimeout(180_000)
  stock(service, 150)
  // With every offer of one kind, 电玩卡牌 fills with all 150 cards and 动漫手办 stays empty, so switching
  // between them fills and clears the list.
  service.world.products.offers.forEach(offer => Object.assign(offer, { kind: 'card' }))
  const browser = await page.context().newCDPSession(page)

  async function memory() {
    // What the first sweep frees in the page, the second frees in the script.
    await browser.send('HeapProfiler.collectGarbage')
    await browser.send('HeapProfiler.collectGarbage')
    return { ...await browser.send('Memory.getDOMCounters'), bytes: (await browser.send('Runtime.getHeapUsage')).usedSize }
  }

  async function fillAndEmpty() {
    await page.getByText('电玩卡牌').first().tap()
    await scrollThrough(page, 150)
    // Taken while the cards still stand; the difference to the empty state is the measure of what
    // a full list costs.
    const full = await memory()
    await page.getByText('动漫手办').first().tap()
    await expect(page.getByText('暂无数据').filter({ visible: true })).toBeVisible()
    return { full, empty: await memory() }
  }

  await page.goto('/')
  // The first times also load and compile code.
  await fillAndEmpty()
  const first = await fillAndEmpty()
  let last = first
  // Growth over these ten rounds must stay below half the cost of a full list. If that cost were
  // 30,000 nodes, leaving 1,500 behind per round would reach 15,000 and fail.
  for (let round = 0; round < 10; round++)
    last = await fillAndEmpty()
  // Ten times a twentieth of the cards left behind would be seen.
  for (const kind of ['nodes', 'jsEventListeners', 'bytes'] as const)
    expect(last.empty[kind] - first.empty[kind], kind).toBeLessThan((first.full[kind] - first.empty[kind]) / 2)
})

test.describe('a waterfall', () => {
  test.use({ loggedIn: true })

  test('has no holes, loads only pictures that come near, and is where it was after a product', async ({ page, service }) => {
    test.setTimeout(90_000)
    stock(service, 300)
    // The left column would run away: none of the right one has a price.
    service.world.products.offers.forEach((offer, place) => place % 2 && Object.assign(offer, { price: 0, auction: undefined }))
    await page.goto('/')
    const picture = page.locator(cards).nth(49).locator('img')
    // The fiftieth card is far below the screen, so its picture must not have loaded yet.
    await expect(picture).toHaveJSProperty('complete', false)
    await scrollThrough(page, 300)

    const boxes = () => page.locator(cards).evaluateAll(all => all.map(card => card.getBoundingClientRect().toJSON() as DOMRect))
    const all = await boxes()
    const columns = [all.filter(({ left }) => left < 100), all.filter(({ left }) => left > 100)]
    // Slicing off the first card shifts the index by one, so column[place] is the card above. A
    // bottom at 300 and a next top at 308 give a gap of 8. All gaps in both columns may differ by
    // less than one pixel.
    const gaps = columns.flatMap(column => column.slice(1).map(({ top }, place) => top - column[place].bottom))
    expect(Math.max(...gaps) - Math.min(...gaps)).toBeLessThan(1)
    const [left, right] = columns.map(column => column.at(-1)!)
    expect(Math.abs(left.bottom - right.bottom)).toBeLessThan(2 * left.height)

    const card = page.locator(cards).nth(100)
    await card.evaluate(card => card.scrollIntoView({ block: 'center' }))
    await noteTap(card)
    await card.locator('.picture').tap()
    await expect(page).toHaveURL(/goods_details/)
    // Makes sure the list has really left the screen, so that the position measured later is a
    // restored one.
    await expect(page.locator(`${cards}:visible`)).toHaveCount(0)
    await page.goBack()
    await expect.poll(() => movedSinceTap(card)).toBeLessThan(2)
  })

  test('loads a picture that failed again by a tap, and offers more for one that is held', async ({ page }) => {
    let isCutOff = true
    // The flag is read at each request, so flipping it later lets pictures through without a new
    // route. Falling back hands the request to handlers registered earlier.
    await page.route('**/pictures/goods/**', route => isCutOff ? route.abort() : route.fallback())
    await page.goto('/')
    const picture = page.locator(`${cards} .picture`).first()
    await picture.evaluate(picture => picture.scrollIntoView({ block: 'center' }))
    await expect(picture).toHaveText('重新加载')
    isCutOff = false
    await picture.tap()
    await expect(picture.locator('img')).toHaveJSProperty('naturalWidth', 200)

    await holdPicture(page, picture)
    // Letting go after a hold must not count as a tap that opens the product.
    await expect(page).not.toHaveURL(/goods_details/)
  })

  test('what is offered for a held picture goes with its page', async ({ page }) => {
    await page.goto('/')
    const card = page.locator(`${cards} .picture`).first()
    await card.tap()
    await expect(page).toHaveURL(/goods_details/)
    await holdPicture(page, page.locator('uni-swiper').first())
    await page.goBack()
    await expect(page.getByText('保存图片')).toBeHidden()
    // Opening the product again shows that nothing left over from the hold catches the tap.
    await card.tap()
    await expect(page).toHaveURL(/goods_details/)
  })
})
