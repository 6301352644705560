import type { Page } from '@playwright/test'
import { demoAccount } from '../sandbox/world/users'
import { expect } from './brisoma'

/** Into the field that is asking for it, on a sheet or a page. */
export const typePayPassword = (page: Page, pin = demoAccount.payPassword) => page.locator('input[aria-label="支付密码"]:visible').last().fill(pin)

/** For exactly the amount that the sheet names. */
export async function authorize(page: Page, amount: string) {
  await expect(page.getByRole('dialog').filter({ hasText: '支付金额' }).last()).toContainText(`支付金额${amount}日元`)
  await typePayPassword(page)
}
