import type { Locator, Page } from '@playwright/test'
import { expect } from '@playwright/test'

/** The guide for newcomers shows this text alone, and leaves the target free of its mask. */
export async function expectGuideTo(page: Page, text: string, target: Locator) {
  const guide = page.getByRole('dialog')
  await expect(guide).toHaveText([new RegExp(text)])
  const mask = decodeURIComponent(await guide.evaluate(({ style }) => style.backgroundImage))
  const [x, y, wide, high] = mask.match(/x="(.+?)" y="(.+?)" width="(.+?)" height="(.+?)"/)!.slice(1).map(Number)
  const box = (await target.boundingBox())!
  expect([x + wide / 2, y + high / 2]).toEqual([expect.closeTo(box.x + box.width / 2, 0), expect.closeTo(box.y + box.height / 2, 0)])
}
