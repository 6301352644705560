/*
 * Checks the pages around the balance: its overview, the bill, the daily sign-in with its points,
 * and the commission records. Faults and ledger entries are put into the sandbox service before
 * the page that reads them is opened. Expected sums rest on the data the service starts with, and
 * where money or points could be counted twice the service's own figures are compared too.
 */
import { expect, test } from '../brisoma'

test.use({ loggedIn: true })

test('a balance that can\'t be loaded isn\'t shown as 0; its hot goods open', async ({ page, service }) => {
  // Without `times` the fault lasts until `clear`, which therefore has to come before the retry.
  service.faults.add({ path: 'user/balance', code: 500 })
  await page.goto('/#/pages/users/user_money/index')
  // The text must end in a dash after the currency, so a 0 in its place fails.
  await expect(page.getByRole('group', { name: '总资产' })).toHaveText(/日元\)\s*-$/)
  await expect(page.getByRole('button', { name: '充值', exact: true })).toBeVisible()
  service.faults.clear()
  await page.getByText('点击重试').click()
  await expect(page.getByRole('group', { name: '总资产' })).toContainText('52,800')

  // The expected product is worked out from the service's own data: the one with the most likes
  // among those on sale at this site.
  const [{ title }] = service.world.products.search({ site: 'SELFSTORE', onSale: true }).sort((one, other) => other.likes - one.likes)
  await page.getByRole('link', { name: title }).first().click()
  await expect(page).toHaveURL(/goods_details/)
  await expect(page.getByText('加入购物车').first()).toBeVisible()
})

test('a day of the bill that spans two pages has one heading, and each tab its own records', async ({ page, service }) => {
  const { ledger, users, clock } = service.world
  // All fourteen entries are booked at one moment. 04:00 UTC is the same calendar day from UTC-4
  // to UTC+14, so the heading doesn't depend on the usual time zones.
  clock.during(Date.parse('2099-01-02T04:00Z'), () => {
    for (let amount = 1; amount <= 14; amount++)
      ledger.book({ user: users.list[0], account: 'balance', amount: -amount, category: 'payment', title: '拍照服务' })
  })
  await page.goto('/#/pages/users/user_bill/index?type=expenditure')
  await page.getByText('-3日元').scrollIntoViewIfNeeded()
  // All 14 are there only when the second page has been added to the first; a heading made per
  // page would then show the date twice.
  await expect(page.getByText('拍照服务（余额支付）')).toHaveCount(14)
  await expect(page.getByText('2099-01-02', { exact: true })).toHaveCount(1)
  await page.getByRole('tab', { name: '充值' }).click()
  await expect(page.getByText('余额充值').first()).toBeVisible()
  // Checked after a record of the new tab has appeared, since a list that is still empty would
  // pass as well.
  await expect(page.getByText('拍照服务')).toHaveCount(0)
})

test('the daily sign-in earns its points once, though its rewards are unknown and the answer got lost, and is among the records', async ({ page, service }) => {
  service.faults.add({ path: 'user/sign/config', code: 500 })
  // The answer is lost once, after which the client must still report success without earning the
  // points again.
  service.faults.add({ path: 'user/sign/integral', loseAnswer: true, times: 1 })
  await page.goto('/#/pages/users/user_sgin/index')
  await page.getByRole('button', { name: '立即签到' }).click()
  await expect(page.getByRole('dialog', { name: '签到成功' })).toContainText('获得10积分')
  await page.getByRole('button', { name: '好的' }).click()
  // 1,360 + 10 = 1,370; a second sign-in would make it 1,380.
  await expect(page.getByText('积分: 1,370')).toBeVisible()
  // The count is shown digit by digit, so six days read 0 0 0 6. The six visible records further
  // down agree with it.
  await expect(page.getByRole('group', { name: '已累计签到' })).toHaveText(/0\s*0\s*0\s*6/)
  await page.getByRole('button', { name: '已签到' }).click()
  await expect(page.getByText('您今日已签到!')).toBeVisible()
  expect(service.world.users.list[0].info.integral).toBe(1370)

  await page.getByRole('button', { name: '点击查看更多' }).click()
  await expect(page.getByText('签到奖励').filter({ visible: true })).toHaveCount(6)
  await page.goto('/#/pages/users/user_integral/index')
  await expect(page.getByRole('group', { name: '当前积分' })).toContainText('1370')
})

test('the commission records take their title and their call from the address, and leave without one', async ({ page }) => {
  await Promise.all([page.waitForResponse(/extract\/record/), page.goto('/#/pages/users/user_spread_money/index?type=1')])
  await expect(page.locator('uni-page-head')).toContainText('提现记录')
  // A change after the `#` alone wouldn't load the document again; the different query makes it a
  // fresh start.
  await page.goto('/?anew#/pages/users/user_spread_money/index?type=3')
  await expect(page.getByText('参数错误')).toBeVisible()
  await expect(page).not.toHaveURL(/type=3/)
})
