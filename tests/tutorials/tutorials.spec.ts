/*
 * Walks through the tutorial pages: hotspots on a picture, tabs, links between tabs and pages, and
 * what is shown while pictures fail or hang. The tests go by roles and visible texts, and need
 * neither a login nor the service's world. Routes for pictures and outside hosts are set before
 * the page opens, so that its first request already meets them.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })
const chosen = (page: Page) => page.getByRole('tab', { selected: true })
const link = (page: Page, name: string) => page.getByRole('link', { name })

test('the live fee tutorial explains at its hotspots, and its links switch tabs and lead on', async ({ page, context }) => {
  // Set on the context, because the link opens a new window that a route on `page` would not
  // cover.
  await context.route('https://customs.example/**', route => route.fulfill({ body: '' }))
  await page.goto('/#/pages/tutorialold/cost?isInner=H5')
  // The old address leads on to the new one, and `isInner=H5` arrives there as `isShowNavbar=1`.
  await expect(page).toHaveURL(/tutorialConfig\/cost\?isShowNavbar=1/)

  // The last of the picture's nine rows.
  const hotspot = page.getByRole('button', { name: '跨境综合服务费说明' })
  // Eight rows lie above the ninth, and 8 / 9 is 88.8889%.
  await expect(hotspot).toHaveAttribute('style', /top: 88\.8889%/)
  await hotspot.tap()
  await page.getByRole('dialog').getByRole('button', { name: '我知道了' }).tap()

  await page.getByRole('button', { name: '查看详情' }).last().tap()
  await tab(page, '包装加固').tap()
  await expect(page.getByText('300日元起')).toBeVisible()

  await tab(page, '费用构成').tap()
  await page.getByText('【费用详细说明】').tap()
  await expect(chosen(page)).toHaveText('费用详细说明')
  const outside = page.waitForEvent('popup')
  await page.getByText('海关的规定').tap()
  await expect(await outside).toHaveURL('https://customs.example/rules')
  await page.getByText('【国际物流】').tap()
  await expect(page).toHaveURL(/tutorial\/logistics/)
})

test('the fixed fee tutorials lead from tab to tab, each with its own services', async ({ page }) => {
  await page.goto('/#/pages/tutorial/cost_v2')
  await tab(page, '费用详细说明').tap()
  await link(page, '【增值服务详情】').tap()
  // Two tabs are selected at once, one from each of two nested rows, and the array demands exactly
  // these in this order.
  await expect(chosen(page)).toHaveText(['常用增值服务费用说明', '合箱服务'])
  await tab(page, '分箱服务').tap()
  await expect(page.getByText('3,000日元')).toBeVisible()

  await page.goto('/#/pages/tutorialold/cost_v2?isShowNavbar=0')
  await link(page, '跨境综合服务费').tap()
  await page.getByRole('dialog', { name: '跨境综合服务费说明' }).getByRole('button', { name: '我知道了' }).tap()
  await tab(page, '费用详细说明').tap()
  await link(page, '【仓储服务费用】').first().tap()
  await expect(page.getByText('仓储费计算方式')).toBeVisible()
  await tab(page, '费用详细说明').tap()
  await link(page, '详情可查看').tap()
  // The `isShowNavbar=0` given at the start must be handed on to the next page.
  await expect(page).toHaveURL(/tutorial\/logistics\?isShowNavbar=0/)
})

test('the newcomer guide shows although a picture fails, unfolds its sites and opens their articles', async ({ page }) => {
  await page.route('**/lessons/guide.svg*', route => route.abort())
  await page.goto('/#/pages/tutorial/strategy')
  const sites = page.getByRole('list').last().getByRole('listitem')
  await expect(sites).toHaveCount(9)
  await page.getByRole('button', { name: '展开更多' }).tap()
  // Nine sites show while folded, ten when unfolded, so a single one was held back.
  await expect(sites).toHaveCount(10)
  await sites.first().tap()
  await expect(page).toHaveURL(/news_details\/index\?id=3001/)
})

test('the logistics tutorial waits for a picture that never comes, but not for ever', async ({ page }) => {
  // The clock has to be in place before the page sets its time limit, or `fastForward` could not
  // bring that on.
  await page.clock.install()
  await page.route('**/lessons/post.svg*', () => {})
  const asked = page.waitForRequest('**/lessons/post.svg*')
  // The default would wait for the load event, which a picture that never arrives can hold back;
  // `commit` returns as soon as the navigation is accepted.
  await page.goto('/#/pages/tutorial/logistics', { waitUntil: 'commit' })
  // A page that is still blank has no links either, so the count of 0 says something only once the
  // picture has been asked for.
  await asked
  await expect(page.getByRole('link')).toHaveCount(0)
  await page.clock.fastForward(10_000)
  await page.getByRole('link').last().tap()
  await expect(page).toHaveURL(/service_description/)
})

test('the photo standards open at the level that is asked for', async ({ page }) => {
  await page.goto('/#/pages/tutorial/service_description?level=3')
  await expect(page.getByRole('heading', { name: '高级版' })).toBeInViewport()
  // The standard level being out of sight shows that the page has really scrolled, and not just
  // that everything fits on the screen.
  await expect(page.getByRole('heading', { name: '标准版' })).not.toBeInViewport()
})
