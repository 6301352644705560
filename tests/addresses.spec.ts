/*
 * Checks that an unknown address ends on the home page.
 */
import { expect, test } from './brisoma'

test('an unknown address lands on the home page', async ({ page }) => {
  await page.goto('/#/pages/no/such/page')
  await expect(page).toHaveURL(/#\/(pages\/index\/index)?$/)
})
