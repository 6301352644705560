import type { Page } from '@playwright/test'
import { demoAccount } from '../sandbox/world/users'

/** Into the field that is asking for it, on a sheet or a page. */
export const typePayPassword = (page: Page, pin = demoAccount.payPassword) => page.locator('input[aria-label="支付密码"]:visible').last().fill(pin)
