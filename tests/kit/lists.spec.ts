/*
 * Walks the news list through slow, failing, refreshed and long loads, always against the sandbox
 * service that the page talks to. A test bends that service through its faults or its world of
 * articles, drives the page by touch, and reads the outcome from the number of rows. Pages hold 20
 * articles, so the 48 that the world begins with arrive as 20, 40 and 48.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { movedSinceTap, noteTap } from '../touch'

const address = '/#/subPackages/pagesOther/news_details/list'
const rows = (page: Page) => page.locator('.article')
const toEnd = (page: Page) => page.locator('.foot').scrollIntoViewIfNeeded()

test('a slow list shows where its rows will stand, goes on to its end, and opens a row', async ({ page, service }) => {
  service.faults.add({ path: 'recommendArticle', delay: 1000, times: 1 })
  await page.goto(address)
  await expect(page.locator('.placeholder')).toHaveCount(6)
  await expect(rows(page)).toHaveCount(20)
  await toEnd(page)
  await expect(rows(page)).toHaveCount(40)
  await toEnd(page)
  await expect(rows(page)).toHaveCount(48)
  await expect(page.getByText('—— 亲，已经到底了 ——')).toBeVisible()
  // Nobody taps in the very frame in which the list has jumped.
  await toEnd(page)
  await expect(rows(page).last()).toBeInViewport({ ratio: 1 })
  await rows(page).last().tap()
  await expect(page).toHaveURL(/news_details\/index\?id=3048$/)
})

test('a page that fails can be asked for again, the first one and those behind', async ({ page, service }) => {
  service.faults.add({ path: 'recommendArticle', drop: true })
  await page.goto(address)
  const reload = page.getByText('重新加载')
  await expect(reload).toBeVisible()
  service.faults.clear()
  await reload.tap()
  await expect(rows(page)).toHaveCount(20)

  // With no times given the fault lasts until clear(), so the retry is tapped only after that. The
  // 20 rows already loaded must stand meanwhile.
  service.faults.add({ path: 'recommendArticle', code: 500 })
  await toEnd(page)
  const retry = page.getByText('点击重试')
  await expect(retry).toBeVisible()
  await expect(rows(page)).toHaveCount(20)
  service.faults.clear()
  await retry.tap()
  await expect(rows(page)).toHaveCount(40)
})

test('pulling the list down brings what is new', async ({ page, service }) => {
  await page.goto(address)
  await expect(rows(page)).toHaveCount(20)
  // One article takes the place of all 48, so rows left over from the old list would fail the
  // exact comparison below.
  service.world.articles.splice(0, 48, { id: 1, title: '今日新文' })
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 180, y }] })
  await touch('touchStart', 200)
  // Twenty moves of 20 pixels carry the finger from 200 to 600; a single jump would not resemble a
  // pull.
  for (let y = 220; y <= 600; y += 20)
    await touch('touchMove', y)
  await touch('touchEnd')
  await expect(rows(page)).toHaveText(['今日新文'])
  await expect(page.locator('.refresher')).not.toBeInViewport()
})

test('a long list is where it was after another page', async ({ page, service }) => {
  const { articles } = service.world
  articles.push(...Array.from({ length: 100 }, (_, index) => ({ ...articles[0], id: index + 1 })))
  await page.goto(address)
  for (let count = 20; count < 120; count += 20) {
    await expect(rows(page)).toHaveCount(count)
    await toEnd(page)
  }
  await expect(page.locator('.batch.resting')).toHaveCount(5)

  // Index 85 lies in the fifth page of 20, which holds 80 to 99, far from both ends.
  const row = rows(page).nth(85)
  await row.evaluate(row => row.scrollIntoView({ block: 'center' }))
  await noteTap(row)
  await row.tap()
  // Waiting until the rows are gone makes sure that the list was really left before going back.
  await expect(rows(page)).toHaveCount(0)
  await page.goBack()
  await expect.poll(() => movedSinceTap(row)).toBeLessThan(2)
})
