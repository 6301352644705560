/*
 * Follows the user's own page through changes that happen while another tab is open: new orders, a
 * higher level, a birthday, membership and signing out. Most of it works by altering the first
 * user in the sandbox world, leaving the tab and returning, because the page asks the service anew
 * on a visit. Answers that belong to the earlier state are awaited before that state is altered.
 * The end of a test often checks the world or the requests as well as the screen.
 */
import type { Page } from '@playwright/test'
import { atHome, callsOf } from '../account/steps'
import { expect, test } from '../brisoma'
import { button } from '../signIn'

const me = '/#/pages/my/index'
const entry = (page: Page, panel: string, name: string) => page.getByRole('group', { name: panel }).getByRole('button', { name, exact: true })
const goToTab = (page: Page, name: string) => page.locator('.tabbar:visible').getByText(name).tap()

/**
 * The wait for the other tab's address makes sure that the page was left, so that the return
 * counts as a new visit.
 */
async function comeBack(page: Page) {
  await goToTab(page, '分类')
  await expect(page).toHaveURL(/site\/index/)
  await goToTab(page, '我的')
}

test.use({ loggedIn: true })

test('the counters follow the orders and the chosen warehouse', async ({ page, service }) => {
  const { users, orders } = service.world
  await page.goto(me)
  // The pattern is anchored, so a counter of 11 or 21 would not pass for 1.
  await expect(entry(page, '订单中心', '待支付')).toHaveText(/^\s*1\s*待支付/)
  await expect(entry(page, '国际包裹', '待付款')).toContainText('1')
  await expect(button(page, '余额')).toContainText('52,800日元')

  orders.make(users.list[0], 'unpaid')
  orders.make(users.list[0], 'atWarehouse', { site: 'BUNJANG', parcelStatus: 45 })
  await comeBack(page)
  await expect(entry(page, '订单中心', '待支付')).toContainText('2')
  await page.getByRole('tab', { name: '韩国仓' }).tap()
  await expect(entry(page, '国际包裹', '处理中')).toContainText('1')
  await expect(entry(page, '国际包裹', '待付款')).not.toContainText('1')

  // The chosen warehouse has to outlive a reload: its counter shows again without another tap on
  // the tab.
  await page.reload()
  await expect(entry(page, '国际包裹', '处理中')).toContainText('1')
  const entering = page.waitForRequest(/shop\/system/)
  await entry(page, '国际包裹', '处理中').tap()
  expect((await entering).postDataJSON()).toMatchObject({ tabIndex: 15, warehouseCode: 'KOREA_01' })
})

test('a member is congratulated once on a higher level, and at the next visit on his birthday', async ({ page, service }) => {
  const [user] = service.world.users.list
  // The first check has to be answered while the user still has the old level and no greetings.
  // Otherwise the page could take the raised level for the one it started with and congratulate
  // nobody.
  const firstCheck = page.waitForResponse(/birthday\/dialog/)
  await page.goto(me)
  await firstCheck
  await goToTab(page, '分类')
  await expect(page).toHaveURL(/site\/index/)
  user.info.grade = 4
  user.birthdayGreetings = ['birthmonth']
  await goToTab(page, '我的')
  await expect(page.getByRole('dialog', { name: '恭喜升级LV4' })).toBeVisible()
  await button(page, '关闭').tap()

  // The greeting was already waiting during the visit before, which showed the level first. Once
  // it is put off the world holds no greeting and no dialog follows, so the level is not
  // congratulated on twice.
  await comeBack(page)
  await button(page, '晚点看看').tap()
  await expect.poll(() => user.birthdayGreetings).toEqual([])
  await expect(page.getByRole('dialog')).toHaveCount(0)
})

test('a higher level that brings no gift is asked about once', async ({ page, service }) => {
  const greeted = () => page.waitForResponse(/birthday\/dialog/)
  // The listener stands first in the array and is therefore in place before the navigation starts.
  await Promise.all([greeted(), page.goto(me)])
  service.world.users.list[0].info.grade = 4
  // The answer for level 4 is passed on with its gifts removed. Two more visits follow, and the
  // level may be asked about in only one of them.
  service.faults.add({ path: 'user/level/vip/level/info/4', change: level => ({ ...level, giftList: [] }) })
  const questions: string[] = []
  page.on('request', request => request.url().includes('level/info/4') && questions.push(request.url()))
  await Promise.all([greeted(), comeBack(page)])
  await Promise.all([greeted(), comeBack(page)])
  expect(questions).toHaveLength(1)
})

test('a user becomes a member by agreeing to the terms', async ({ page, service }) => {
  const { info } = service.world.users.list[0]
  Object.assign(info, { isActiveVIP: false, vipIntroduce: { vipIntroduceEnum: 'INACTIVE' } })
  await page.goto(me)
  await button(page, '开通会员').tap()
  await button(page, '同意并开通').tap()
  await expect(page).toHaveURL(/newVip\?from=rule/)
  await expect.poll(() => service.world.consents).toMatchObject([{ sceneCode: 'MEMBERSHIP_AGREEMENT' }])
})

test('after signing out nothing of the user is left on any tab', async ({ page, service }) => {
  await page.goto(me)
  await page.getByRole('tab', { name: '韩国仓' }).tap()
  await expect(button(page, '收货地址')).toBeAttached()
  await button(page, '设置').tap()
  service.faults.add({ path: 'logout', code: 500, times: 1 })
  // The first sign-out meets the fault and has to leave the user on the settings page; the second
  // one succeeds and leads home. As the first address already matches before the tap, the answer
  // is awaited before looking at it.
  for (const address of [/app_update/, atHome]) {
    await button(page, '退出登录').tap()
    const answered = page.waitForResponse(/logout/)
    await button(page, '确认').tap()
    await answered
    await expect(page).toHaveURL(address)
  }

  // Collected from here on, so that calls made while the user was signed in do not count. Walking
  // through the tabs as a guest must add none.
  const calls = callsOf(page, 'order/')
  for (const [tab, address] of [['分类', /site/], ['购物车', /order_addcart/], ['我的', /my/]] as const) {
    await expect(page.locator('.badge:visible')).toHaveCount(0)
    await goToTab(page, tab)
    await expect(page).toHaveURL(address)
  }
  await expect(button(page, '前往登录/注册')).toBeVisible()
  await expect(page.locator('body')).not.toContainText(/小岚|52,800|收货地址/)
  await expect(page.locator('.badge:visible')).toHaveCount(0)
  expect(calls).toEqual([])
  // Keys and values are turned into one text, so a leftover is found in either. Entries whose keys
  // begin with devTools or global_stat are left out of the search.
  const kept = await page.evaluate(() => JSON.stringify(Object.entries(localStorage).filter(([key]) => !/^(?:devTools|global_stat)/.test(key))))
  expect(kept).not.toMatch(/小岚|demo-token|user_menus|currentWarehouse/)
})
