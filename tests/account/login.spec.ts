/*
 * Logs in by own number, code and password, and checks that afterwards the token, the address and
 * the recorded consents are right. Lost connections, refusals and double taps come in between, and
 * secrets are searched for in the storage, the statistics and the console. `passGates` confirms
 * the questions that come before a login; where a test leaves it out, those questions must not
 * appear. Effects that may trail behind the page are polled rather than read once.
 */
import { theCode } from '../../sandbox/world/codes'
import { demoAccount } from '../../sandbox/world/users'
import { expect, test } from '../brisoma'
import { setNetwork } from '../interruptions'
import { button, passGates, signIn } from '../signIn'
import { atHome, callsOf, enterCode, field, fill, loginAddress, openAbove, storedToken, told } from './steps'

test('a guest who is asked to log in is back where he began, and his password is kept nowhere', async ({ page, service }) => {
  const adCalls = callsOf(page, 'advertisers/getKey')
  // Decoded, the ad id is "7&source=x". It must reach the service as one value; if it were put
  // into an address unencoded, the service would read the id as 7 and find a second parameter.
  await page.goto('/#/pages/users/user_address_list/index?adId=7%26source%3Dx&adSource=feed')
  await page.locator('uni-modal').getByText('确定').tap()
  await signIn(page)

  await expect(page.getByText('林建国')).toBeVisible()
  // Consents are recorded in the background, hence the poll, and in no fixed order, hence the
  // sort.
  await expect.poll(() => service.world.consents.map(({ sceneCode }) => sceneCode).sort()).toEqual(['AGE_VERIFICATION_POPUP', 'USER_PRIVACY_AGREEMENT'])
  expect(adCalls.map(({ url }) => new URL(url).searchParams.get('id'))).toEqual(['7&source=x'])
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(demoAccount.password)
  expect(JSON.stringify(service.world.statistics)).not.toContain(demoAccount.password)
})

test('the question to log in goes away with the page that asked it', async ({ page }) => {
  await page.goto('/#/pages/users/app_update/aboutUs')
  await openAbove(page, '/pages/users/user_address_list/index')
  await expect(page.locator('uni-modal')).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/aboutUs/)
  await expect(page.locator('uni-modal')).toBeHidden()
})

test('the own number logs in with one tap, but only through both gates; the age is remembered', async ({ page, service }) => {
  const logins = callsOf(page, 'global/login')
  await page.goto(loginAddress)
  await expect(page.getByText('138****8000')).toBeVisible()
  await button(page, '一键登录/注册').tap()
  await button(page, '取消').tap()
  await expect(page.getByRole('dialog')).toBeHidden()
  // Refusing at the gate must send nothing at all, not even a login that is dropped later.
  expect(logins).toEqual([])

  await button(page, '一键登录/注册').tap()
  await passGates(page)
  await expect(page).toHaveURL(atHome)
  expect(await storedToken(page)).toBe(demoAccount.token)

  // Emptied in place, because the service goes on writing to this same array. The second login may
  // then add the privacy consent but not the age again.
  service.world.consents.length = 0
  await page.goto(loginAddress)
  // Ticked beforehand, and with the age remembered, the login needs no `passGates`.
  await page.getByRole('checkbox').tap({ position: { x: 8, y: 12 } })
  await button(page, '一键登录/注册').tap()
  await expect(page).toHaveURL(atHome)
  await expect.poll(() => service.world.consents.map(({ sceneCode }) => sceneCode)).toEqual(['USER_PRIVACY_AGREEMENT'])
})

test('a new number gets its account by a code; a wrong code, a lost connection and a double tap cost nothing', async ({ page, service }) => {
  const logins = callsOf(page, 'global/login')
  const submit = button(page, '登录/注册')
  await page.goto(loginAddress)
  await button(page, '换号').tap()
  await field(page, '请输入手机号').fill('13600136000')
  // A wrong code on purpose; `theCode` is the one the service accepts.
  await enterCode(page, '请输入验证码', '111111')
  await expect(page.getByRole('button', { name: /\d+s 重新获取/ })).toBeDisabled()
  await submit.tap()
  await passGates(page)
  await told(page, '验证码错误')

  await field(page, '请输入验证码').fill(theCode)
  // Two kinds of failure with messages of their own: first the phone has no network, then the
  // service drops the request. The form must keep its entries through both.
  await setNetwork(page, false)
  await submit.tap()
  await told(page, '网络异常')
  await setNetwork(page, true)
  service.faults.add({ path: 'global/login', drop: true })
  await submit.tap()
  await told(page, '请求失败')
  service.faults.clear()
  await expect(field(page, '请输入手机号')).toHaveValue('13600136000')

  logins.length = 0
  // Both clicks happen in one go inside the page, before it can redraw a disabled button. One
  // login in the list means that the second click was held back by the code itself.
  await submit.evaluate((element: HTMLElement) => [element.click(), element.click()])
  await expect(page).toHaveURL(atHome)
  expect(logins).toHaveLength(1)
  expect(await storedToken(page)).toBe(service.world.users.byAccount('13600136000')!.token)
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(theCode)
})

test('a user of Hong Kong is shown his own mall, and back leads first to the own number', async ({ page, service }) => {
  service.faults.add({ path: 'global/login', code: 4003 })
  await page.goto(loginAddress)
  await button(page, '账号登录').tap()
  await fill(page, { 请输入手机号或邮箱: demoAccount.phone, 请填写密码: demoAccount.password })
  await button(page, '登录').tap()
  await passGates(page)
  await expect(page.getByRole('dialog').filter({ hasText: '港澳台专属页面' })).toBeVisible()
  await button(page, '取消').tap()

  await button(page, '返回').tap()
  await expect(page.getByText('138****8000')).toBeVisible()
  await button(page, '返回').tap()
  await expect(page).toHaveURL(atHome)
})

test.describe('on the phone of somebody whose login has ended', () => {
  test.use({ loggedIn: true })

  test('another user finds none of his pages, and is in although the own record comes late', async ({ page, service }) => {
    const [former, user] = service.world.users.list
    await page.goto('/#/pages/users/user_address_list/index')
    await expect(page.getByText('林建国')).toBeVisible()
    // Only then is it known whose pages these are.
    await expect.poll(() => page.evaluate(() => localStorage.getItem('UID'))).toContain(String(former.info.uid))
    // The service now knows him by another token, so the one stored on this phone is no longer
    // accepted after the reload.
    former.token = 'of another device'
    await page.reload()
    await page.locator('uni-modal').getByText('确定').tap()

    // His own record fails to load at first, yet he must be logged in already. The last check
    // waits until the record arrives after all.
    service.faults.add({ path: 'user', code: 500, times: 1 })
    await signIn(page, { account: user.info.phone })
    await expect(page).toHaveURL(atHome)
    await expect(page.getByText('林建国')).toBeHidden()
    expect(await storedToken(page)).toBe(user.token)
    await expect.poll(() => page.evaluate(() => localStorage.getItem('USER_INFO'))).toContain(user.info.nickname)
  })
})

test('former addresses hand their whole query to the login page; leaving its registration reports no success', async ({ page }) => {
  // The encoded invitation code reads "a&b=中". It is stored whole only if the old address passes
  // its query on without decoding it too early.
  await page.goto('/#/pages/users/newLogin/activeLogin?way=register&invite_code=a%26b%3D%E4%B8%AD')
  await expect(button(page, '立即注册')).toBeDisabled()
  await expect(page).toHaveURL(/newLogin\/index/)
  expect(await page.evaluate(() => localStorage.getItem('inviteCode'))).toBe('a&b=中')
  await button(page, '返回').tap()
  await expect(page).toHaveURL(atHome)
})

test('the single sign-on says that it can\'t be done, and logs no ticket', async ({ page }) => {
  const logged: Promise<unknown>[] = []
  // The logged values themselves are collected, since the text of a message may shorten objects.
  page.on('console', message => logged.push(...message.args().map(value => value.jsonValue())))
  await page.goto('/#/pages/common/pc-sso?ticket=ST-4711')
  await expect(page.getByText('当前环境不支持 PC 单点登录')).toBeVisible()
  const log = JSON.stringify(await Promise.all(logged))
  // Makes sure that the page's address was logged in some form; without that, the absence of the
  // ticket would prove nothing.
  expect(log).toContain('ticket')
  expect(log).not.toContain('ST-4711')
})
