import { expect, test } from './brisoma'

test('the home page shows its sections, goes on for long, and changes with its categories', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByText('领券中心').first()).toBeVisible()
  const cards = page.locator('.rows .card')
  await expect(cards.first()).toBeAttached()
  const first = await cards.count()
  await cards.last().scrollIntoViewIfNeeded()
  await expect.poll(() => cards.count()).toBeGreaterThan(first)

  await page.getByText('电玩卡牌').tap()
  await expect(page.getByText('领券中心')).toHaveCount(0)
  await expect(cards.first()).toBeInViewport()
})

test('a home page that found no service is whole again after one tap', async ({ page, service }) => {
  // Not all calls: so many failures at once would offer another network line.
  service.faults.add({ path: /page\/config|recommended|diamond/, drop: true })
  await page.goto('/')
  const retry = page.getByText('重新加载')
  await expect(retry).toBeVisible()
  // Not before the tap, or the page might find out by itself.
  await page.route(/recommended/, (route) => {
    service.faults.clear()
    return route.continue()
  })
  await retry.tap()
  await expect(page.getByText('电玩卡牌')).toBeVisible()
  await expect(page.getByText('RAKUMA').first()).toBeVisible()
})
