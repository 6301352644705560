/*
 * Covers the payment password and biometric payment: setting, changing, resetting and locking the
 * password, and authorising a withdrawal by either means. The helpers each carry one part of the
 * flow, and the tests chain them in the order the screens appear. They wait for a screen's text
 * before typing, since digits typed too early would go to the screen before. Results are read from
 * the page and, where it matters, from the service's own record of the user. Biometric prompts are
 * answered by choosing one of their simulated outcomes.
 */
import type { Page } from '@playwright/test'
import type { VNode } from 'vue'
import { theCode } from '../../sandbox/world/codes'
import { demoAccount } from '../../sandbox/world/users'
import { expect, test } from '../brisoma'
import { chooseAction, sees } from '../controls'
import { typePayPassword } from '../payPassword'

test.use({ loggedIn: true })

const settingsPage = '/#/pages/users/user_pay_pwd/setting'
const newPin = '802461'

/**
 * Several buttons can carry the name, for instance one on the page and one in a dialog above it;
 * the last in the document is taken.
 */
const tap = (page: Page, name: string) => page.getByRole('button', { name }).last().click()
const bioSwitch = (page: Page) => page.getByRole('switch', { name: '人脸/指纹支付' })

async function proveByCode(page: Page) {
  await tap(page, '获取验证码')
  await sees(page, '验证码已发送')
  await page.getByLabel('验证码', { exact: true }).fill(theCode)
  await tap(page, '下一步')
}

/**
 * `second` repeats `first` unless a test wants a mismatch.
 */
async function choosePin(page: Page, first: string, second = first) {
  await sees(page, '请设置6位数字支付密码')
  await typePayPassword(page, first)
  await sees(page, '请再次输入')
  await typePayPassword(page, second)
  await tap(page, '确认')
}

async function switchOnBiometrics(page: Page) {
  await page.goto(settingsPage)
  await bioSwitch(page).click()
  await typePayPassword(page)
  await chooseAction(page, '验证通过')
  await expect(bioSwitch(page)).toBeChecked()
}

/** The withdrawal has no button. The service refuses it for want of commission, which shows that it was authorised. */
async function beginWithdrawal(page: Page) {
  await page.goto('/#/pages/users/user_cash/index')
  // Polls until the screen is mounted. The pass that finds it also calls `submit` and returns
  // true, which ends the polling, so the form is sent once.
  await page.waitForFunction(() => {
    // Walks Vue's tree of nodes: a component gives what it exposes and then whatever lies in its
    // `subTree`, a list of children is searched one by one, and everything else gives nothing.
    const exposedIn = (node?: VNode): Record<string, (form: object) => unknown>[] => node?.component
      ? [node.component.exposed ?? {}, ...exposedIn(node.component.subTree)]
      : Array.isArray(node?.children) ? (node.children as VNode[]).flatMap(exposedIn) : []
    const screen = exposedIn((document.querySelector('#app') as { _vnode?: VNode } | null)?._vnode).find(exposed => 'uploadCode' in exposed)
    // The result is left alone, because waiting for it here would block the test before it could
    // answer the prompt that `submit` brings up.
    screen?.submit({ extractType: 'alipay', name: 'lan', money: '1200' })
    return Boolean(screen)
  })
}
const wasAuthorized = '可提现佣金不足'

test('a first password is set by a code, refused while weak or mistyped, and opens biometric payment', async ({ page, service }) => {
  const [user] = service.world.users.list
  // Changed before the page opens, so that the client finds a user who has no password yet.
  user.info.isSetPayPassword = false
  await page.goto(settingsPage)
  await bioSwitch(page).click()
  await page.getByRole('dialog').getByRole('button', { name: '去设置' }).click()
  await expect(page.getByLabel('手机号')).toHaveValue('138****8000')
  await proveByCode(page)

  await sees(page, '请设置6位数字支付密码')
  await typePayPassword(page, '123456')
  await sees(page, '密码过于简单')
  // The repeat differs in its last digit only, 802461 against 802462.
  await choosePin(page, newPin, '802462')
  await sees(page, '两次输入的密码不一致')
  // It is set all the same.
  service.faults.add({ path: 'pay/security/password/set', loseAnswer: true, times: 1 })
  // The service sets the password but its answer is lost, and the user must still be told of
  // success.
  await choosePin(page, newPin)
  await sees(page, '支付密码设置成功')

  await tap(page, '去开启')
  await chooseAction(page, '验证通过')
  await sees(page, '开通成功')
  await tap(page, '完成')
  await expect(bioSwitch(page)).toBeChecked()
  await expect(page.getByRole('button', { name: '支付密码 修改' })).toBeVisible()
  expect(service.world.paySecurity.of(user).password).toBe(newPin)
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(newPin)
})

test('a change takes the present password, and ends biometric payment', async ({ page, service }) => {
  await switchOnBiometrics(page)
  await tap(page, '支付密码')
  await tap(page, '忘记密码？')
  await sees(page, '忘记支付密码')
  await tap(page, '返回')

  await sees(page, '输入当前支付密码')
  await typePayPassword(page, '111222')
  await tap(page, '下一步')
  await sees(page, '还可尝试4次')
  await typePayPassword(page)
  await tap(page, '下一步')
  await sees(page, '请设置6位数字支付密码')
  // Without an argument the present password is typed, which is refused as a new one.
  await typePayPassword(page)
  await sees(page, '新密码不能与原密码一致')
  await choosePin(page, newPin)

  // The switch was on when the test began, so the change of password has turned it off.
  await expect(bioSwitch(page)).not.toBeChecked()
  expect(service.world.paySecurity.of(service.world.users.list[0]).password).toBe(newPin)
})

test('five wrong tries lock the password, until it is reset by a code', async ({ page }) => {
  await page.goto(settingsPage)
  await bioSwitch(page).click()
  for (const message of ['还可尝试4次', '还可尝试3次', '还可尝试2次', '还可尝试1次', '已临时锁定']) {
    // The field must be empty and focused again after each wrong try, or the next six digits would
    // be added to the old ones or go nowhere.
    await expect(page.getByLabel('支付密码', { exact: true })).toHaveValue('')
    await expect(page.getByLabel('支付密码', { exact: true })).toBeFocused()
    await page.keyboard.type('111222')
    await sees(page, message)
  }
  // Even the right password is refused while the lock lasts. The answer itself is read, because
  // the message is already on the screen from the fifth try and would prove nothing.
  const refusal = page.waitForResponse(/identity\/authorize/)
  await typePayPassword(page, demoAccount.payPassword)
  expect((await (await refusal).json()).message).toContain('已临时锁定')

  await tap(page, '忘记密码？')
  await proveByCode(page)
  await choosePin(page, newPin)
  await bioSwitch(page).click()
  await typePayPassword(page, newPin)
  await chooseAction(page, '验证通过')
  await expect(bioSwitch(page)).toBeChecked()
})

test('a finger that fails can try again, and its signature authorises', async ({ page }) => {
  await switchOnBiometrics(page)
  await beginWithdrawal(page)
  await sees(page, '验证以完成余额支付')
  await chooseAction(page, '模拟验证失败')
  await tap(page, '再试一次')
  await chooseAction(page, '验证通过')
  await sees(page, wasAuthorized)
})

// Each of these outcomes must lead to the same password dialog. Cancelling gets there directly, a
// locked device shows a notice on the way, and a failed finger needs a tap on 使用支付密码.
for (const choice of ['取消', '模拟设备锁定', '模拟验证失败']) {
  test(`after ${choice} at the biometric prompt the password authorises`, async ({ page }) => {
    await switchOnBiometrics(page)
    await beginWithdrawal(page)
    await chooseAction(page, choice)
    if (choice === '模拟设备锁定')
      await sees(page, '设备生物识别已锁定')
    if (choice === '模拟验证失败')
      await tap(page, '使用支付密码')
    // The dialog must name the amount that is being authorised, the 1200 given to `submit`.
    await expect(page.getByRole('dialog', { name: '请输入支付密码' })).toContainText('1,200')
    await typePayPassword(page)
    await sees(page, wasAuthorized)
  })
}

test('biometric payment ends when the user confirms it, or when the service has dropped the key', async ({ page, service }) => {
  const { credentials } = service.world.paySecurity.of(service.world.users.list[0])
  await switchOnBiometrics(page)
  // Takes the key away on the service's side only, so the client can learn of it no sooner than
  // the reload.
  credentials.clear()
  await page.reload()
  await expect(bioSwitch(page)).not.toBeChecked()

  await switchOnBiometrics(page)
  await bioSwitch(page).click()
  // Declining the question must leave biometric payment on; only the second round confirms it.
  await tap(page, '取消')
  await expect(bioSwitch(page)).toBeChecked()
  await bioSwitch(page).click()
  await tap(page, '确认')
  await expect(bioSwitch(page)).not.toBeChecked()
  // Polled, because the switch can turn off on the page before the service has dropped the key.
  await expect.poll(() => credentials.size).toBe(0)
})

test('a reset that took the place of a payment ends at the unpaid orders', async ({ page }) => {
  // The `entry_source` in the address tells the page that a payment was interrupted, and this
  // decides where the reset ends.
  await page.goto(`/#/pages/users/user_pay_pwd/index?type=reset&entry_source=${encodeURIComponent('忘记密码支付')}`)
  await proveByCode(page)
  await choosePin(page, newPin)
  await expect(page).toHaveURL(/order_list\/index\?status=0/)
})
