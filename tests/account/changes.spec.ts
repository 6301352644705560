/*
 * Changes passwords, phone numbers, e-mail addresses and nicknames through the pages, then checks
 * both sides: what the page shows or stores, and what the simulated service holds. The service's
 * users are live objects, so a test can prepare them beforehand and read the result from the same
 * reference. Faults are set just before the step they are to disturb. Forms are opened either
 * above the profile, to which they return, or directly by their address.
 */
import { theCode } from '../../sandbox/world/codes'
import { demoAccount } from '../../sandbox/world/users'
import { expect, test } from '../brisoma'
import { setNetwork } from '../interruptions'
import { button, signIn } from '../signIn'
import { atHome, callsOf, enterCode, field, fill, loginAddress, openAbove, storedToken, told } from './steps'

const profile = '/#/pages/users/user_info/index'
const form = (type: number) => `/pages/users/app_update/userForm?type=${type}`

test('a forgotten password is replaced, also when the code runs out meanwhile, and the new one logs in', async ({ page, service }) => {
  await page.goto(loginAddress)
  await button(page, '账号登录').tap()
  const replacePassword = async () => {
    await button(page, '忘记密码').tap()
    await field(page, '手机号').fill(demoAccount.phone)
    await enterCode(page, '验证码')
    await button(page, '下一步').tap()
    await fill(page, { 密码: 'secret1', 确认密码: 'secret1' })
    await button(page, '完成').tap()
  }
  // Refuses the first new password only; the second round through the same steps meets no fault.
  service.faults.add({ path: 'register/resetPwd', code: 500, message: '验证码已过期', times: 1 })
  await replacePassword()
  await told(page, '验证码已过期')

  // Several back buttons may match, and a tap needs exactly one element.
  await button(page, '返回').last().tap()
  await replacePassword()
  await button(page, '验证码登录').tap()
  await signIn(page, { password: 'secret1' })
  expect(await storedToken(page)).not.toBe('')
})

test('a new Google user completes his account, and sets a first password', async ({ page, service }) => {
  // The key stands for a Google identity that has no account yet; the form gets it through its
  // address, as a return from the sign-in would.
  const key = service.world.identities.keyFor('google:new')
  await page.goto(`/#${form(11)}&key=${key}&registerType=google`)
  await field(page, '邮箱').fill('new@example.com')
  await enterCode(page, '验证码')
  await button(page, '确定').tap()
  await expect(page).toHaveURL(atHome)
  const user = service.world.users.byAccount('new@example.com')!
  expect(await storedToken(page)).toBe(user.token)

  // Gives "/?anew#/pages/users/user_info/index". A change after the # alone would keep the running
  // page, whereas the new query makes the browser load the app afresh.
  await page.goto(`/?anew${profile.slice(1)}`)
  await openAbove(page, form(6))
  await field(page, '手机号').fill('13600136000')
  await enterCode(page, '验证码')
  await button(page, '确认绑定').tap()
  await expect(page).toHaveURL(/user_info/)

  await openAbove(page, form(3))
  // The number bound a moment ago in form 6 must already be filled in here, without another load
  // of the app.
  await expect(field(page, '手机号')).toHaveValue('13600136000')
  await enterCode(page, '验证码')
  await button(page, '下一步').tap()
  await fill(page, { 密码: 'secret1', 确认密码: 'secret1' })
  await button(page, '完成').tap()
  await expect(page).toHaveURL(/user_info/)
  // Both sides are read after the change, so a token that the service replaced but the page didn't
  // take over would show up here.
  expect(user).toMatchObject({ password: 'secret1', token: await storedToken(page) })
})

test.describe('a user', () => {
  test.use({ loggedIn: true })

  test('signs in to another account, binds its first e-mail address and changes its nickname', async ({ page, service }) => {
    // The second user of the service, while the page starts out as another. `info` is the
    // service's own record, so the check at the end sees the changes made through the forms.
    const { info, token } = service.world.users.list[1]
    await page.goto(`/#${form(10)}`)
    await fill(page, { 账号: info.phone, 密码: demoAccount.password })
    await button(page, '登录').tap()
    await expect(page).toHaveURL(atHome)
    expect(await storedToken(page)).toBe(token)

    await page.goto(`/?anew${profile.slice(1)}`)
    await openAbove(page, form(5))
    await field(page, '邮箱').fill('new@example.com')
    await enterCode(page, '验证码')
    await button(page, '确认绑定').tap()
    await expect(page).toHaveURL(/user_info/)

    await openAbove(page, form(1))
    await expect(button(page, '保存')).toBeVisible()
    await field(page, '昵称').last().fill('拓海')
    await button(page, '保存').tap()
    await expect(page).toHaveURL(/user_info/)
    expect(info).toMatchObject({ email: 'new@example.com', nickname: '拓海' })
  })

  test('binds the e-mail address that an order needs, also when only the answer is lost', async ({ page, service }) => {
    const [{ info }] = service.world.users.list
    // With this text in place of an address the account counts as having none, and the
    // subscription page asks for one.
    info.email = 'false'
    service.faults.add({ path: 'update/binding/verify/emailAndPhone', loseAnswer: true, times: 1 })
    // The wait is set up together with the navigation, so the answer can't slip past it. The
    // pattern ends at "?" or the end of the address, which keeps out longer paths such as
    // front/user/edit.
    await Promise.all([page.waitForResponse(/front\/user(?:\?|$)/), page.goto('/#/pages/my/index')])
    await openAbove(page, '/subPackages/pagesB/subscribe/index?current=2')
    await button(page, '新增订阅').tap()
    const fields = page.getByRole('dialog', { name: '绑定信息' }).locator('input')
    // The blank at the end is on purpose: the service must receive the address without it.
    await fields.first().fill('new@example.com ')
    await page.getByText('获取验证码').tap()
    await told(page, '验证码已发送至您的邮箱')
    await fields.last().fill(theCode)
    await button(page, '确定').tap()
    await told(page, '绑定成功')
    expect(info.email).toBe('new@example.com')
  })

  test('isn\'t locked in when he logs out without a network', async ({ page }) => {
    await page.goto('/#/pages/users/app_update/app_update')
    await button(page, '退出登录').tap()
    // The network goes only once the question is open, so it is the logout itself that fails. The
    // token has to stay, since the service has not heard of the logout.
    await setNetwork(page, false)
    await button(page, '确认').tap()
    await told(page, '网络异常，请检查网络后重试')
    expect(await storedToken(page)).toBe(demoAccount.token)
  })

  // Opened by their address, the forms skip the profile page that would lead to the proof. The
  // bound address or number is shown but can't be edited, so nobody can put in another one.
  for (const [type, proof] of [[5, '原邮箱'], [6, '原手机号']] as const) {
    test(`proves what he has bound first, also when an address leads to form ${type}`, async ({ page }) => {
      await page.goto(`/#${form(type)}`)
      await expect(field(page, proof)).not.toBeEditable()
    })
  }

  test('changes password and phone, logs out, and in with the new ones', async ({ page, service }) => {
    await page.goto(profile)
    await openAbove(page, form(8))
    await fill(page, { 旧密码: demoAccount.password, 新密码: 'secret1', 确认密码: 'secret1' })
    // The password change itself succeeds; what fails once is a request to `user`. That must not
    // keep the form from returning to the profile.
    service.faults.add({ path: 'user', code: 500, times: 1 })
    await button(page, '确认修改').tap()
    await expect(page).toHaveURL(profile)

    await openAbove(page, form(7))
    await enterCode(page, '验证码')
    await button(page, '下一步').tap()
    await field(page, '新手机号').fill('13600136000')
    await enterCode(page, '验证码')
    await button(page, '完成').tap()
    await button(page, '确认').tap()
    await expect(page).toHaveURL(profile)

    await button(page, '退出登录').tap()
    await button(page, '确认').tap()
    await expect(page).toHaveURL(atHome)
    // Polled, because the stored answers may be cleared a little after the home page appears. The
    // new number must not stay behind in them once he is out.
    await expect.poll(() => page.evaluate(() => localStorage.getItem('devTools_cache_request'))).not.toContain('13600136000')
    await page.goto(loginAddress)
    await signIn(page, { account: '13600136000', password: 'secret1' })
    // The nickname shows that the new number and password lead to the same account as before, not
    // to a fresh one.
    expect(service.world.users.byToken(await storedToken(page))?.info.nickname).toBe('小岚')
  })

  test('changes his e-mail address with a code that can only go to his own phone', async ({ page, service }) => {
    const changes = callsOf(page, 'update/binding/verify/emailAndPhone')
    await page.goto(`/#${form(4)}`)
    await button(page, '手机验证').tap()
    await expect(field(page, '手机号')).toHaveValue(demoAccount.phone)
    await expect(field(page, '手机号')).not.toBeEditable()
    await enterCode(page, '验证码')
    await button(page, '下一步').tap()
    await field(page, '新邮箱').fill('new@example.com')
    await enterCode(page, '验证码')
    await button(page, '完成').tap()
    await button(page, '确认').tap()
    // Opened by its address and not above the profile, the form ends at the home page.
    await expect(page).toHaveURL(atHome)
    expect(changes[0].body).toMatchObject({ email: 'new@example.com', operationalBehavior: true })
    expect(service.world.users.list[0].info.email).toBe('new@example.com')
  })

  test('moves to another number on the older page, whose profile knows it at once', async ({ page, service }) => {
    await page.goto('/#/pages/users/user_phone/index')
    await enterCode(page, '填写验证码')
    await button(page, '下一步').tap()
    await expect(button(page, '保存')).toBeVisible()
    // Asked for with the number still empty, the code is refused with a hint.
    await button(page, '获取验证码').tap()
    await told(page, '请填写手机号码！')
    await field(page, '填写手机号码').fill('13600136000')
    await enterCode(page, '填写验证码')
    await button(page, '保存').tap()
    await button(page, '绑定').tap()
    await expect(page).toHaveURL(profile)

    await page.getByText('点击修改密码').tap()
    // 13600136000 is shown as 136****6000, which proves that the profile already has the new
    // number.
    await expect(page.getByText('当前手机号：136****6000')).toBeVisible()
    await enterCode(page, '填写验证码')
    await fill(page, { '6-18位字母加数字': 'secret1', '确认新密码': 'secret2' })
    await button(page, '确认修改').tap()
    await told(page, '两次输入的密码不一致！')
    // Two different entries must change nothing at the service. Only after the second one is
    // corrected does the same button save.
    expect(service.world.users.list[0].password).toBe(demoAccount.password)
    await field(page, '确认新密码').fill('secret1')
    await button(page, '确认修改').tap()
    await expect(page).toHaveURL(profile)
    expect(service.world.users.list[0].password).toBe('secret1')
  })

  test('changes his nickname only once it is known who he is, and keeps his picture', async ({ page, service }) => {
    const { info } = service.world.users.list[0]
    const { avatar } = info
    service.faults.add({ path: 'user', code: 500 })
    await page.goto('/')
    // With the stored record gone and requests for `user` failing, the app has no source left for
    // who he is. The load with "?anew" also empties what it held in memory.
    await page.evaluate(() => localStorage.removeItem('USER_INFO'))
    await page.goto(`/?anew${profile.slice(1)}`)
    // Waiting for this button first proves that the page has been drawn; otherwise the save button
    // would count as hidden on a page that is still blank.
    await expect(button(page, '退出登录')).toBeVisible()
    await expect(button(page, '保存修改')).toBeHidden()
    service.faults.clear()
    await field(page, '昵称').fill('岚岚')
    await button(page, '保存修改').tap()
    await expect(page.getByRole('dialog')).toContainText('保存成功')
    // The picture was read before the change, so saving the nickname alone must not have emptied
    // or replaced it.
    expect(info).toMatchObject({ nickname: '岚岚', avatar })
  })

  test('keeps what he typed when his nickname can\'t be saved', async ({ page, service }) => {
    service.faults.add({ path: 'user/edit', code: 500, message: '昵称含有敏感词', times: 1 })
    await page.goto(profile)
    await field(page, '昵称').fill('岚岚')
    await button(page, '保存修改').tap()
    await told(page, '昵称含有敏感词')
    // Nothing is typed again before this tap, so the nickname that arrives is the one the field
    // kept through the refusal.
    await button(page, '保存修改').tap()
    await expect(page.getByRole('dialog')).toContainText('保存成功')
    expect(service.world.users.list[0].info.nickname).toBe('岚岚')
  })

  test('has his data sent, and finds the request among the earlier ones', async ({ page }) => {
    await page.goto('/#/pages/users/app_update/informationDownload')
    await field(page, '请填写接收邮箱').fill('lan+data@example.com')
    await button(page, '提交').tap()
    await button(page, '确认').tap()
    await expect(page.getByRole('status')).toContainText('邮箱：lan+data@example.com')
    await button(page, '查看申请记录').tap()
    // The new request, still being worked on, has to come before the finished one, because the
    // patterns are matched in order. The plus sign in the address must survive the way there and
    // back.
    await expect(page.getByRole('group')).toContainText([/处理中.*lan\+data@example\.com/, /已完成/])
  })

  test('deletes his account once he has agreed and no order is open', async ({ page, service }) => {
    service.faults.add({ path: 'user/log/off', code: 500, message: '您有未完成的订单', times: 1 })
    const user = service.world.users.list[0]
    // With his orders completed, the one refusal left is the fault above, which strikes once; the
    // second attempt can go through.
    for (const order of service.world.orders.of(user))
      order.state = 'completed'
    await page.goto('/#/pages/users/app_update/cancelAccount')
    await button(page, '确定注销').tap()
    await expect(page.getByRole('alert')).toBeVisible()
    await page.getByText('我已阅读并同意以上规则').tap()
    await expect(page.getByRole('alert')).toBeHidden()
    await button(page, '确定注销').tap()
    await button(page, '确认').tap()
    await told(page, '您有未完成的订单')
    expect(await storedToken(page)).toBe(demoAccount.token)

    // The dialog of the refused attempt has to be gone first, or the next tap on its confirming
    // button could hit the old one.
    await expect(page.getByRole('dialog')).toBeHidden()
    await button(page, '确定注销').tap()
    await button(page, '确认').tap()
    await expect(page).toHaveURL(loginAddress)
    expect([await storedToken(page), user.info.logOff]).toEqual(['', false])
  })
})
