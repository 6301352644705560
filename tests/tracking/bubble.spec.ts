/*
 * Checks that the tag is hidden without a setting in the browser's storage, and with it can be
 * dragged, keeps its place and opens a page when tapped.
 */
import { expect, test } from '../brisoma'

test('only developers see which service the client talks to; they can move the tag, and open their tools by it', async ({ page }) => {
  await page.goto('/')
  await page.locator('.tabbar').waitFor()
  const tag = page.getByText('测试(test)')
  await expect(tag).toHaveCount(0)

  await page.evaluate(() => {
    localStorage.setItem('isShowDevBubble', 'yes')
    // Both coordinates lie off the screen, so the tag must be brought back to `width - 70` and 0.
    localStorage.setItem('devTools_tagConfig', JSON.stringify({ type: 'object', data: { x: 10_000, y: -5 } }))
  })
  await page.reload()
  const { width } = page.viewportSize()!
  await expect.poll(() => tag.boundingBox()).toMatchObject({ x: width - 70, y: 0 })

  await page.mouse.move(width - 30, 10)
  await page.mouse.down()
  // A move by -100 and +300, hence `width - 170` and 300 after the reload.
  await page.mouse.move(width - 130, 310)
  await page.mouse.up()
  await page.reload()
  await expect.poll(() => tag.boundingBox()).toMatchObject({ x: width - 170, y: 300 })
  await expect(page).toHaveURL(/#\/$/)
  await tag.tap()
  await expect(page).toHaveURL(/devTools\/page\/index/)
})
