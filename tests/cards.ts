import type { Browser, BrowserContext, Page } from '@playwright/test'
import type { Service } from '../sandbox/service'
import type { BuiltInSite } from '@/domain/sites/site'
import { expect, test } from '@playwright/test'
import { pictureUrl } from '../sandbox/pictures/address'
import { startService } from '../sandbox/service'
import { expectBelow, median } from './measure'
import { buildSmallProject } from './smallProject'

/** Those of the home page, and of the bare list. */
export const productCards = '.product-card'

/** Real goods have photos. The stand-in's drawings are documents with a layout of their own, which would drown what is measured. */
export async function usePhotos({ page, context }: { page: Page, context: BrowserContext }) {
  const photo = await page.screenshot({ type: 'jpeg', clip: { x: 0, y: 0, width: 100, height: 100 } })
  await context.route('**/pictures/goods/**', route => route.fulfill({ body: photo, contentType: 'image/jpeg' }))
}

/** Leaves the service with so many products, each with a picture of its own: of one site, or of all that guests see. */
export function stock({ world }: Service, count: number, only?: BuiltInSite) {
  const { offers } = world.products
  const models = offers.filter(({ site }) => only ? site === only : site !== 'BUNJANG')
  offers.splice(0, offers.length, ...Array.from({ length: count }, (_, place) => {
    const model = models[place * 49 % models.length]
    const number = 100_000 + place
    return { ...model, number, id: `${model.id}${place}`, code: `${model.code}${place}`, url: `${model.url}${place}`, pictures: model.pictures.map(() => pictureUrl(model.kind, number, 'square')) }
  }))
}

/** Scrolls down, most of a screen with each frame, until the last of so many cards has been seen. */
export async function scrollThrough(page: Page, count: number, cards = productCards) {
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

interface List { address: string, cards: string, pageSize: number }

/** Holds scrolling through the 1,000 cards at an address to 1.5 times the cost of the bare list. */
export async function expectCheapScrolling(browser: Browser, context: BrowserContext, own: List) {
  test.setTimeout(900_000)
  const bare = await startService({ client: await buildSmallProject('bare', test.info().outputPath('bare')) })
  stock(bare, 1000)

  async function costAt({ address, cards, pageSize }: List) {
    const page = await context.newPage()
    await page.goto(address)
    await expect(page.locator(cards).nth(pageSize - 1)).toBeAttached()
    const cost = await costOf(browser, page, () => scrollThrough(page, 1000, cards))
    await page.close()
    return cost
  }

  // Either side has lucky and unlucky rounds, so the middle one counts: of three, and of up to eleven while they leave doubt.
  const costs = { own: [] as number[], bare: [] as number[] }
  const ratio = () => median(costs.own) / median(costs.bare)
  try {
    do {
      costs.own.push(await costAt(own))
      costs.bare.push(await costAt({ address: bare.address, cards: productCards, pageSize: 50 }))
    } while (costs.own.length < (ratio() > 1.4 ? 11 : 3))
  }
  finally {
    await bare.close()
  }
  expectBelow(ratio(), 1.5, JSON.stringify(costs))
}
