import { expect, test } from '../brisoma'
import { expectBelow } from '../measure'

// The recorder walks through the whole page at every step.
test.use({ trace: 'off' })

test('the 50th page comes as quickly as the 2nd', { tag: '@measure' }, async ({ page, service }) => {
  const { articles } = service.world
  articles.push(...Array.from({ length: 1000 }, (_, index) => ({ ...articles[0], id: index + 1 })))
  const metrics = await page.context().newCDPSession(page)
  await metrics.send('Performance.enable')
  const busy = async () => (await metrics.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')!.value

  /** Scrolls to the end until there are so many rows. */
  const grow = (count: number) => page.evaluate(async (count) => {
    const scrollers = document.querySelectorAll('.app-scroll .uni-scroll-view')
    while (document.getElementsByClassName('article').length < count) {
      scrollers.forEach(scroller => scroller.scrollTop = scroller.scrollHeight)
      await new Promise(resolve => setTimeout(resolve, 30))
    }
  }, count)

  /** The least that one of the next pages costs: other programs only make it more. */
  async function cost(from: number) {
    const costs: number[] = []
    for (let next = from; next < from + 5; next++) {
      const before = await busy()
      await grow(next * 20)
      await page.waitForTimeout(150)
      costs.push(await busy() - before)
    }
    return Math.min(...costs)
  }

  await page.goto('/#/subPackages/pagesOther/news_details/list')
  await expect(page.locator('.article')).toHaveCount(20)
  const early = await cost(2)
  await grow(45 * 20)
  await page.waitForTimeout(300)
  expectBelow(await cost(46) / early, 1.5)
})
