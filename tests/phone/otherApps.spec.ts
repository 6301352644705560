/*
 * Covers what the client does when it turns to another app or a native service that answers little
 * or nothing. The tests read the phone's record of native calls, and some replace a native
 * function by phone.run before the page opens, so that the page meets the changed one. Each case
 * must still leave the user a way on: a password login, a binding or the customer service.
 */
import { homePage, loginPage } from '@/config/pages'
import { demoAccount } from '../../sandbox/world/users'
import { button, passGates } from '../signIn'
import { choose } from '../support/steps'
import { arriveAt, expect, fieldOf, test } from './phone'

test('who comes back from WeChat by hand can still log in by his password', async ({ phone }) => {
  await phone.open(loginPage)
  const login = await arriveAt(phone, loginPage)
  await button(login, '账号登录').tap()
  await button(login, '微信').tap()
  await passGates(login)
  // The pause below must not come before the client has turned to WeChat, or there would be no
  // login to give up.
  await expect.poll(() => phone.nativeCalls.join()).toContain('oauth.getServices')
  phone.fire('pause')
  // Nothing has answered in between, so the return alone has to end the waiting login.
  phone.fire('resume')
  await expect.poll(() => phone.toasts).toContain('登录失败')

  await fieldOf(login, '请输入手机号或邮箱').fill(demoAccount.phone)
  await fieldOf(login, '请填写密码').fill(demoAccount.password)
  await button(login, '登录').tap()
  await arriveAt(phone, homePage)
  expect(phone.storage.get('LOGIN_STATUS_TOKEN')).toContain(demoAccount.token)
})

test.describe('a user', () => {
  test.use({ loggedIn: true })

  test('hands his invitation to WeChat', async ({ phone }) => {
    await phone.open('/pages/activity/share/index')
    const page = await arriveAt(phone, '/pages/activity/share/index')
    await page.getByRole('button', { name: '分享给好友' }).tap()
    await expect.poll(() => phone.nativeCalls.join()).toContain('share.getServices')
  })

  test('binds his WeChat by a code where it tells no more of him', async ({ phone }) => {
    const settings = '/pages/users/app_update/app_update'
    // Login and the user's data both fail here, and only authorize succeeds. The binding can
    // therefore come about by the code alone, and a client that insisted on the data would never
    // show the success.
    phone.run(`plus.oauth.getServices = done => done([{
      id: 'weixin',
      logout: done => done(),
      login: (done, fail) => fail({ code: -100, message: '业务参数配置缺失' }),
      authorize: done => done({ code: 'one-time-code' }),
      getUserInfo: (done, fail) => fail({ code: -100, message: 'not logged in' }),
    }])`)
    await phone.open(settings)
    const page = await arriveAt(phone, settings)
    await page.getByText('微信绑定').tap()
    await expect.poll(() => phone.toasts).toContain('微信绑定成功')
  })

  test('is offered the customer service where the phone lets him choose no documents', async ({ phone }) => {
    const form = '/subPackages/service/sales-pages/chs'
    // Both native ways to a document are closed, the file chooser by an error and the Android call
    // by a bare 0.
    phone.run('plus.io.chooseFile = (options, done, fail) => fail({ message: "not supported" })')
    phone.run('plus.android.invoke = () => 0')
    await phone.open(form)
    const page = await arriveAt(phone, form)
    await choose(page, '售后问题', '收到包裹物品有损')
    await choose(page, '选择线路', '日本邮政')
    await page.getByRole('group', { name: 'CN24报告' }).getByRole('button').tap()
    await page.getByRole('dialog').getByText('联系客服').tap()
    await arriveAt(phone, '/public/webview')
  })
})
