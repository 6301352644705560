import type { Page } from '@playwright/test'

export interface Point { x: number, y: number }

/** A real finger goes from a point by `dx` and `dy`, rests so that nothing is flung, and lifts. */
export async function stroke(page: Page, { x, y }: Point, dx: number, dy = 0) {
  const finger = await page.context().newCDPSession(page)
  const move = (share: number) => finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: x + dx * share, y: y + dy * share }] })
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] })
  for (let step = 1; step <= 10; step++)
    await move(step / 10)
  await page.waitForTimeout(120)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await finger.detach()
}
