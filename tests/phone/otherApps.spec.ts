import { homePage, loginPage } from '@/config/pages'
import { demoAccount } from '../../sandbox/world/users'
import { button, passGates } from '../signIn'
import { arriveAt, expect, fieldOf, test } from './phone'

test('who comes back from WeChat by hand can still log in by his password', async ({ phone }) => {
  await phone.open(loginPage)
  const login = await arriveAt(phone, loginPage)
  await button(login, '账号登录').tap()
  await button(login, '微信').tap()
  await passGates(login)
  await expect.poll(() => phone.nativeCalls.join()).toContain('oauth.getServices')
  phone.fire('pause')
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
})
