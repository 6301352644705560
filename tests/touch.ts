import type { Locator, Page } from '@playwright/test'
import { expect } from '@playwright/test'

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

/** Has a card remember where it is when it is tapped: the tap itself may scroll it, when something still lay above. */
export const noteTap = (card: Locator) => card.evaluate((card: HTMLElement) =>
  card.addEventListener('click', () => card.dataset.tappedAt = String(card.getBoundingClientRect().top), { capture: true, once: true }))

/** How far, in pixels, the card is from where it was tapped. */
export const movedSinceTap = (card: Locator) => card.evaluate((card: HTMLElement) =>
  Math.abs(card.getBoundingClientRect().top - Number(card.dataset.tappedAt)))

async function centreOf(tile: Locator): Promise<Point> {
  // Waits until it has come to rest.
  await tile.tap({ trial: true })
  const { x, y, width, height } = (await tile.boundingBox())!
  return { x: x + width / 2, y: y + height / 2 }
}

/** Holds a tile until it lifts, and drops it where another one is. */
export async function dragTile(page: Page, tile: Locator, onto: Locator, by: 'finger' | 'mouse') {
  const from = await centreOf(tile)
  const to = await centreOf(onto)
  const screen = await page.context().newCDPSession(page)
  const act = (step: 0 | 1 | 2, point: Point) => by === 'finger'
    ? screen.send('Input.dispatchTouchEvent', { type: (['touchStart', 'touchMove', 'touchEnd'] as const)[step], touchPoints: step < 2 ? [point] : [] })
    : screen.send('Input.dispatchMouseEvent', { type: (['mousePressed', 'mouseMoved', 'mouseReleased'] as const)[step], button: 'left', clickCount: 1, ...point })
  await act(0, from)
  await expect(tile).toHaveClass(/lifted/)
  const place = await onto.getAttribute('style')
  await act(1, to)
  await expect(onto).not.toHaveAttribute('style', place!)
  await act(2, to)
  await expect(tile).toHaveAttribute('style', place!)
}
