/*
 * Measures how the browser's work for one tick grows with the length of the cart. costAmong fills
 * the cart up to a count, loads the page and compares the browser's TaskDuration before and after
 * each tick. It has to run for 20 before 200, because it adds lines and takes none away.
 */
import { lineOf, obstacleOf } from '../../sandbox/world/buying/lines'
import { expect, test } from '../brisoma'
import { expectBelow } from '../measure'
import { cartAddress, emptyCart } from './cart'

test.use({ loggedIn: true })

test('ticking a line among 200 costs at most twice what it does among 20', { tag: '@measure' }, async ({ page, service }) => {
  test.slow()
  const { carts, products } = service.world
  const { user, items } = emptyCart(service)
  const goods = products.offers.map(offer => lineOf(offer)).filter(line => !obstacleOf(line))
  const metrics = await page.context().newCDPSession(page)
  await metrics.send('Performance.enable')
  const busy = async () => (await metrics.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'TaskDuration')!.value

  /** The least that a tick costs, with the estimate and the offer that follow it: other programs only make it more. */
  async function costAmong(count: number) {
    // Starts where the cart ends: for 200 it adds goods 20 to 199 to the 20 already there.
    goods.slice(items().length, count).forEach(line => carts.add(user, line))
    // Going to the same address with the same hash would not load the document again; the detour
    // does.
    await page.goto('about:blank')
    await page.goto(cartAddress)
    await expect(page.locator('.line')).toHaveCount(count, { timeout: 60_000 })
    const costs: number[] = []
    for (let tick = 0; tick < 12; tick++) {
      const before = await busy()
      await page.evaluate(() => document.querySelector<HTMLElement>('.line .tick-box')!.click())
      await page.waitForTimeout(700)
      // Ticks 0, 2, 4 up to 10 count, so the six samples are of the same change; the odd ones undo
      // it.
      if (tick % 2 === 0)
        costs.push(await busy() - before)
    }
    return Math.min(...costs)
  }

  const [few, many] = [await costAmong(20), await costAmong(200)]
  expectBelow(many / few, 2, `${(few * 1000).toFixed(1)} ms, then ${(many * 1000).toFixed(1)} ms`)
})
