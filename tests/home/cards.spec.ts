import type { Browser, Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { pictureUrl } from '../../sandbox/pictures/address'
import { startService } from '../../sandbox/service'
import { expect, test } from '../brisoma'
import { expectBelow, median } from '../measure'
import { buildSmallProject } from '../smallProject'

// The recorder walks through the whole page at every step.
test.use({ trace: 'off' })

// As on phones, where pictures are asked for at twice their size.
test.use({ deviceScaleFactor: 2 })

const cards = '.product-card'

// Real goods have photos. The stand-in's drawings are documents with a layout of their own, which would drown what is measured.
test.beforeEach(async ({ page, context }) => {
  const photo = await page.screenshot({ type: 'jpeg', clip: { x: 0, y: 0, width: 100, height: 100 } })
  await context.route('**/pictures/goods/**', route => route.fulfill({ body: photo, contentType: 'image/jpeg' }))
})

/** Gives the home page so many products, each with a picture of its own. */
function stock({ world }: Service, count: number) {
  const { offers } = world.products
  const models = offers.filter(({ site }) => site !== 'BUNJANG')
  offers.splice(0, offers.length, ...Array.from({ length: count }, (_, place) => {
    const model = models[place * 49 % models.length]
    const number = 100_000 + place
    return { ...model, number, id: `${model.id}${place}`, code: `${model.code}${place}`, url: `${model.url}${place}`, pictures: model.pictures.map(() => pictureUrl(model.kind, number, 'square')) }
  }))
}

/** Scrolls down, most of a screen with each frame, until the last of so many cards has been seen. */
async function scrollThrough(page: Page, count: number) {
  await page.locator(`${cards}:visible`).first().evaluate(async (card, [cards, count]) => {
    let scroller = card
    while (getComputedStyle(scroller).overflowY !== 'auto')
      scroller = scroller.parentElement!
    for (;;) {
      const before = scroller.scrollTop
      scroller.scrollTop += 600
      if (scroller.scrollTop === before) {
        const { scrollHeight } = scroller
        await new Promise(resolve => setTimeout(resolve, 200))
        if (scroller.scrollHeight !== scrollHeight)
          continue
        if (document.querySelectorAll(cards).length >= count)
          return
        // The framework overlooks a bottom that is reached too soon after the last one.
        scroller.scrollTop -= 5
      }
      await new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve)))
    }
  }, [cards, count] as const)
}

interface TraceEvent { name: string, pid: number, tid: number, tts?: number, tdur?: number }

const scriptAndLayout = ['FunctionCall', 'EventDispatch', 'TimerFire', 'RunMicrotasks', 'UpdateLayoutTree', 'Layout']

/**
 * The milliseconds that the page's thread works on script, styles and layout; other programs don't add to them. They
 * come from a trace, since the browser's `ScriptDuration` leaves microtasks out, where all the drawing is done.
 */
async function costOf(browser: Browser, page: Page, work: () => Promise<void>) {
  await browser.startTracing(page, { categories: ['devtools.timeline', 'v8.execute'] })
  await work()
  const events: TraceEvent[] = JSON.parse(String(await browser.stopTracing())).traceEvents
  const { pid, tid } = events.find(({ name }) => name === 'ScrollLayer')!
  const spans = events
    .filter(event => event.pid === pid && event.tid === tid && event.tdur && scriptAndLayout.includes(event.name))
    .map(({ tts, tdur }) => [tts!, tts! + tdur!])
    .sort(([one], [other]) => one - other)
  // They lie within one another.
  let [sum, reached] = [0, 0]
  for (const [from, to] of spans) {
    sum += Math.max(0, to - Math.max(from, reached))
    reached = Math.max(reached, to)
  }
  return Math.round(sum / 1000)
}

test('scrolling through 1,000 cards costs at most 1.5 times a bare list', { tag: '@measure' }, async ({ browser, context, service }, testInfo) => {
  test.setTimeout(900_000)
  const bare = await startService({ client: await buildSmallProject('bare', testInfo.outputPath('bare')) })
  stock(service, 1000)
  stock(bare, 1000)

  async function costAt(address: string) {
    const page = await context.newPage()
    await page.goto(address)
    await expect(page.locator(cards).nth(49)).toBeAttached()
    const cost = await costOf(browser, page, () => scrollThrough(page, 1000))
    await page.close()
    return cost
  }

  // Either side has lucky and unlucky rounds, so the middle one counts: of three, and of up to eleven while they leave doubt.
  const costs = { own: [] as number[], bare: [] as number[] }
  const ratio = () => median(costs.own) / median(costs.bare)
  try {
    do {
      costs.own.push(await costAt(service.address))
      costs.bare.push(await costAt(bare.address))
    } while (costs.own.length < (ratio() > 1.4 ? 11 : 3))
  }
  finally {
    await bare.close()
  }
  expectBelow(ratio(), 1.5, JSON.stringify(costs))
})

test('memory stays flat when the list is filled and emptied ten times', async ({ page, service }) => {
  test.setTimeout(180_000)
  stock(service, 150)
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
    await expect(picture).toHaveJSProperty('complete', false)
    await scrollThrough(page, 300)

    const boxes = () => page.locator(cards).evaluateAll(all => all.map(card => card.getBoundingClientRect().toJSON() as DOMRect))
    const all = await boxes()
    const columns = [all.filter(({ left }) => left < 100), all.filter(({ left }) => left > 100)]
    const gaps = columns.flatMap(column => column.slice(1).map(({ top }, place) => top - column[place].bottom))
    expect(Math.max(...gaps) - Math.min(...gaps)).toBeLessThan(1)
    const [left, right] = columns.map(column => column.at(-1)!)
    expect(Math.abs(left.bottom - right.bottom)).toBeLessThan(2 * left.height)

    const card = page.locator(cards).nth(100)
    await card.evaluate(card => card.scrollIntoView({ block: 'center' }))
    const { y } = (await card.boundingBox())!
    await card.locator('.picture').tap()
    await expect(page).toHaveURL(/goods_details/)
    await expect(page.locator(`${cards}:visible`)).toHaveCount(0)
    await page.goBack()
    await expect.poll(async () => Math.abs((await card.boundingBox())!.y - y)).toBeLessThan(2)
  })

  test('loads a picture that failed again by a tap, and offers more for one that is held', async ({ page }) => {
    let isCutOff = true
    await page.route('**/pictures/goods/**', route => isCutOff ? route.abort() : route.fallback())
    await page.goto('/')
    const picture = page.locator(`${cards} .picture`).first()
    await picture.evaluate(picture => picture.scrollIntoView({ block: 'center' }))
    await expect(picture).toHaveText('重新加载')
    isCutOff = false
    await picture.tap()
    await expect(picture.locator('img')).toHaveJSProperty('naturalWidth', 200)

    const { x, y } = (await picture.boundingBox())!
    const finger = await page.context().newCDPSession(page)
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 50, y: y + 50 }] })
    await expect(page.getByText('保存图片')).toBeVisible()
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await expect(page).not.toHaveURL(/goods_details/)
  })
})
