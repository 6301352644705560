/*
 * Creates accounts by e-mail, phone, WeChat and Apple ID, and checks that the stored token belongs
 * to the right user of the simulated service. The tests dwell on the time between two steps: an
 * account that exists but isn't signed in, or an outside identity that isn't bound yet. In such a
 * state the token must stay empty, and another attempt must carry on without making things twice.
 */
import { demoAccount } from '../../sandbox/world/users'
import { expect, test } from '../brisoma'
import { button, passGates } from '../signIn'
import { atHome, callsOf, enterCode, field, fill, iPhone, loginAddress, storedToken, told } from './steps'

const registered = /pages\/my\/index/

test('registers by e-mail on the login page', async ({ page, service }) => {
  await page.goto(`${loginAddress}?way=register`)
  // This address already belongs to a user, so asking for a code is refused.
  await field(page, '电子信箱').fill('xiaolan@example.com')
  await button(page, '获取验证码').tap()
  await told(page, '邮箱已存在')

  await field(page, '电子信箱').fill('xiaolan@example')
  await button(page, '获取验证码').tap()
  await told(page, '邮箱格式错误')

  // The counterpart to the refused address without an ending: hyphens, a plus sign and a longer
  // ending are all valid and must pass.
  const email = 'xiao-lan+shop@my-company.info'
  await fill(page, { 电子信箱: email, 设置密码: 'secret1', 确定密码: 'secret1' })
  await enterCode(page, '验证码')
  await button(page, '立即注册').tap()
  await passGates(page)
  await expect(page).toHaveURL(registered)
  expect(service.world.users.byToken(await storedToken(page))).toMatchObject({ password: 'secret1', info: { email } })
})

// In both cases the account exists after the first tap although the page reports a failure. The
// second tap must therefore sign in, not stop because the number is taken.
for (const [mishap, fault, message] of [
  ['the sign-in fails', { path: 'global/login', code: 500, message: '系统繁忙' }, '系统繁忙'],
  ['the answer is lost', { path: 'reg/regByPhone', loseAnswer: true }, '请求失败'],
] as const) {
  test(`registers by phone; when only ${mishap}, the next tap signs in`, async ({ page, service }) => {
    service.faults.add({ ...fault, times: 1 })
    // Runs before the page's own scripts, so the app finds the id at its start. It must be
    // reported once, although the button is tapped twice.
    await page.addInitScript(() => localStorage.setItem('pushRegisterID', 'phone-1'))
    const noticeCalls = callsOf(page, 'user/sn/collect')
    await page.goto('/#/pages/users/login/index?showTag=1')
    await button(page, '没有账号？前往注册').tap()
    await expect(page.getByText('邀请好友活动专用注册页')).toBeVisible()
    await fill(page, { '手机号码': '13600136000', '密   码': 'secret1', '确定密码': 'secret1', '电子信箱': 'new@example.com' })
    await enterCode(page, '短信验证码')
    await button(page, '立即注册').tap()
    await button(page, '确认').tap()
    await told(page, message)

    await button(page, '立即注册').tap()
    await expect(page).toHaveURL(registered)
    expect(service.world.users.byToken(await storedToken(page))?.info.phone).toBe('13600136000')
    expect(noticeCalls).toHaveLength(1)
  })
}

test('a new WeChat user completes his account, and is known by WeChat from then on', async ({ page, service }) => {
  await page.goto(loginAddress)
  await button(page, '微信').tap()
  await passGates(page)
  // Keyboards add the blank after a suggestion.
  await fill(page, { 手机号: '13600136000', 邮箱: 'lixiaoming.shanghai@example.com ' })
  // WeChat alone logs nobody in; the token comes only after the code has been confirmed.
  expect(await storedToken(page)).toBe('')
  await enterCode(page, '验证码')
  await button(page, '确定').tap()
  await expect(page).toHaveURL(atHome)
  const user = service.world.users.byAccount('13600136000')!
  expect(await storedToken(page)).toBe(user.token)
  expect(user.info.email).toBe('lixiaoming.shanghai@example.com')

  // Forgets the login and everything else stored, so the account can be recognized only by its
  // WeChat identity. The encoded `goURL` leads on to the profile.
  await page.evaluate(() => localStorage.clear())
  await page.goto('/?anew#/pages/users/login/index?goURL=%2Fpages%2Fusers%2Fuser_info%2Findex')
  await button(page, '微信').tap()
  await button(page, '确认').tap()
  // The given nickname ends in the last four digits of 13600136000, so this is the account made
  // above.
  await expect(field(page, '昵称')).toHaveValue('用户6000')
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: iPhone })

  test('a new Apple ID logs nobody in until it is bound to an account', async ({ page }) => {
    await page.goto(loginAddress)
    await button(page, '苹果').tap()
    await passGates(page)
    const sheet = page.getByRole('dialog', { name: '苹果快捷登录' })
    await sheet.getByLabel('请输入手机号或邮箱').fill(demoAccount.phone)
    await sheet.getByLabel('请输入密码').fill('wrong one')
    await button(page, '登录并绑定').tap()
    await told(page, '账号或密码错误')
    // A wrong password must leave the Apple ID unbound and nobody logged in; the sheet stays open
    // for another try.
    expect(await storedToken(page)).toBe('')

    await sheet.getByLabel('请输入密码').fill(demoAccount.password)
    await button(page, '登录并绑定').tap()
    await expect(page).toHaveURL(atHome)
    expect(await storedToken(page)).toBe(demoAccount.token)
  })

  test('a new Apple ID that the service has given an account is logged in to that', async ({ page, service }) => {
    const { token, info: { uid } } = service.world.users.list[0]
    // Keeps the rest of the answer and puts in the token and uid of an existing user, so the page
    // must log in directly instead of asking to bind.
    service.faults.add({ path: 'global/login', change: answer => ({ ...answer, token, uid }) })
    await page.goto(loginAddress)
    await button(page, '苹果').tap()
    await passGates(page)
    await expect(page).toHaveURL(atHome)
    expect(await storedToken(page)).toBe(token)
  })
})

test('on the review page a new WeChat user may register in place of binding, which binds the new account', async ({ page, service }) => {
  const bindings = callsOf(page, 'wechat/register/binding/quorvel')
  const sheet = page.getByRole('dialog', { name: '请先登录并绑定Brisoma账号' })
  await page.goto('/#/pages/users/newLogin/oldLogin')
  await button(page, '微信').tap()
  await button(page, '确认').tap()
  await sheet.getByRole('button', { name: '账号注册' }).tap()
  await expect(sheet).toBeHidden()
  // Going back from the registration has to bring the sheet up again, with the WeChat identity
  // still waiting to be bound.
  await button(page, '返回').tap()
  await sheet.getByRole('button', { name: '账号注册' }).tap()

  await fill(page, { 手机号码: '13600136000', 设置密码: 'secret1', 确定密码: 'secret1', 电子信箱: 'new@example.com' })
  await enterCode(page, '验证码')
  await button(page, '立即注册').tap()
  await expect(page).toHaveURL(registered)
  // The detour through the sheet must not bind twice.
  expect(bindings).toHaveLength(1)
  expect(service.world.users.byToken(await storedToken(page))?.info).toMatchObject({ phone: '13600136000', isBindWechat: true })
})
