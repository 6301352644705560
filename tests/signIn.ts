import type { Page } from '@playwright/test'
import { expect } from '@playwright/test'
import { demoAccount } from '../sandbox/world/users'
import { button } from './controls'

export { button } from './controls'

/** Agrees and confirms the age, as the login page asks after a tap on any way to sign in. */
export async function passGates(page: Page, { isAgeKnown = false } = {}) {
  await page.getByRole('dialog').getByRole('button', { name: '确认' }).tap()
  if (!isAgeKnown)
    await button(page, '我已满18岁').tap()
}

/** Logs in on the login page, which is open or about to be, and waits until it has been left. */
export async function signIn(page: Page, { account = demoAccount.phone, password = demoAccount.password } = {}) {
  await button(page, '账号登录').tap()
  await page.getByLabel('请输入手机号或邮箱').fill(account)
  await page.getByLabel('请填写密码').fill(password)
  await button(page, '登录').tap()
  await passGates(page, { isAgeKnown: await page.evaluate(() => 'isMinorReminder' in localStorage) })
  await expect(page).not.toHaveURL(/newLogin/)
}
