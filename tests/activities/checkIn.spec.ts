/*
 * Plays the check-in board game as a logged-in user against a sandboxed service. The tests reach
 * into `service.world` to set dice, the player's cell and his signed days, and use
 * `service.faults` to refuse a call or lose its answer. What the page shows is then compared with
 * what the service holds. A sign-in dialog opens with the page and has to be closed before the
 * wheel can be used.
 */
import { told } from '../account/steps'
import { expect, test } from '../brisoma'
import { setNetwork } from '../interruptions'
import { button } from '../signIn'

test.use({ loggedIn: true })
test.slow()
const address = '/#/pages/activity/check_in/index'
/**
 * For the first step after a spin, which has to outlast the run of the wheel.
 */
const afterSpin = { timeout: 30_000 }
const signedIn = /当日有效.*转盘次数\+2.*您已连续签到3天/

test('signs in, rolls, answers the question and finds the reward', async ({ page, service }) => {
  const { campaigns, users: { list: [user] } } = service.world
  // Read before the game starts, so that the reward can be checked as a difference of 20, whatever
  // the user had.
  const points = user.info.integral
  // The next roll is a 2, which is why the piece is expected on cell 2 at the end.
  campaigns.checkIn.dice.push(2)
  await page.goto(address)
  await expect(page.getByRole('dialog')).toContainText(signedIn)
  await button(page, '知道了').tap()
  await expect(button(page, '转动转盘')).toHaveText('x5')

  await button(page, '转动转盘').tap()
  await expect(button(page, '转动转盘')).toHaveText('x4')
  await button(page, '转动转盘').tap()
  await page.getByRole('checkbox', { name: 'C.合箱打包' }).tap(afterSpin)
  await page.getByRole('checkbox', { name: 'A.拍照验货' }).tap()
  // The answer is held back for a second and then lost, once. The dialog must still know that A
  // and C were chosen.
  service.faults.add({ path: 'sign/monopoly/task/answer', delay: 1000, loseAnswer: true, times: 1 })
  await page.getByRole('button', { name: /^确定/ }).tap()
  await button(page, '关闭').tap()
  await button(page, '查看解析').tap()
  await expect(page.getByRole('dialog')).toContainText('正确答案AC，你选择是AC')
  await button(page, '关闭').tap()

  await expect(page.getByRole('img', { name: '第2格' })).toBeVisible()
  await expect(button(page, '转动转盘')).toHaveText('x4')
  await button(page, '我的奖励').tap()
  await expect(page.getByRole('listitem').first()).toContainText('商城积分+20')
  expect(user.info.integral).toBe(points + 20)
})

test('who has signed in is congratulated, though the answer was lost', async ({ page, service }) => {
  service.faults.add({ path: 'sign/monopoly/sign', loseAnswer: true, times: 1 })
  await page.goto(address)
  await expect(page.getByRole('dialog')).toContainText(signedIn)
  await button(page, '知道了').tap()
  await expect(button(page, '转动转盘')).toHaveText('x5')
})

test('a sign-in that was refused is made when the user comes back, and that of the next day without his leaving', async ({ page, service }) => {
  const { campaigns: { checkIn }, users: { list: [user] } } = service.world
  // Only the first attempt is refused, so the one made on coming back from the rules gets through.
  service.faults.add({ path: 'sign/monopoly/sign', code: 500, message: '系统繁忙', times: 1 })
  await page.goto(address)
  await told(page, '系统繁忙')
  await button(page, '活动规则').tap()
  await expect(page.getByText('每天打开活动页即可签到')).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('dialog')).toContainText(signedIn)
  await button(page, '知道了').tap()

  // Without his last signed day the user counts as not signed in today, which is how the next day
  // begins while the page stays open.
  checkIn.playerOf(user, Date.now()).signedDays.pop()
  // A 3 leads to cell 3, whose dialog gives another turn. The sign-in dialog is expected only
  // after that one is confirmed.
  checkIn.dice.push(3)
  await button(page, '转动转盘').tap()
  await expect(page.getByRole('dialog')).toContainText('转盘次数+1', afterSpin)
  await button(page, '确认').tap()
  await expect(page.getByRole('dialog')).toContainText(signedIn)
  await expect(page.getByRole('img', { name: '第3格' })).toBeVisible()
})

test('once the pictures have come, the game no longer waits for them', async ({ page }) => {
  // Listening starts before the page is opened, or a quick answer would be missed.
  const last = page.waitForResponse('**/skin/rule-*')
  await page.goto(address)
  await last
  await expect(page.locator('.unseen')).toHaveCount(0)
  // Who asks again waits for ever.
  await page.route('**/skin/*', () => {})
  await page.goto('/#/pages/my/index')
  // The game has to be gone first, so that the next visit builds it anew.
  await expect(page.locator('.game')).toHaveCount(0)
  await page.goto(address)
  await expect(page.locator('.game')).toBeVisible()
  await expect(page.locator('.unseen')).toHaveCount(0)
})

test('a board whose pictures got lost is drawn once the network is back', async ({ page }) => {
  await page.route('**/skin/*', route => route.abort())
  await page.goto(address)
  await button(page, '知道了').tap()
  await page.unrouteAll()
  // Going offline and on again gives the page the return of the network, by which time the
  // pictures are no longer blocked.
  await setNetwork(page, false)
  await setNetwork(page, true)
  // In plain colours it takes less than half as many bytes.
  await expect.poll(async () => (await page.locator('.board').screenshot()).length).toBeGreaterThan(30_000)
})

test('a roll from another cell than the board shows moves the piece to where the service has it', async ({ page, service }) => {
  const { campaigns: { checkIn }, users: { list: [user] } } = service.world
  await page.goto(address)
  await button(page, '知道了').tap()
  // The service moves the piece behind the page's back. From 29 a roll of 2 passes the end of the
  // board and stops on cell 1, while the page still counts from the cell it drew.
  checkIn.playerOf(user, Date.now()).cell = 29
  checkIn.dice.push(2)
  await button(page, '转动转盘').tap()
  await button(page, '确认刷新').tap(afterSpin)
  await expect(page.getByRole('img', { name: '第1格' })).toBeVisible()
})

test('the calendar in a browser leaves the reminder of the phone on', async ({ page, service }) => {
  const { campaigns: { checkIn }, users: { list: [user] } } = service.world
  // This is the object of the world itself, so the poll at the end sees the change that the switch
  // makes.
  const { reminders } = checkIn.playerOf(user, Date.now())
  reminders.appReminderStatus = 'OPEN'
  await page.goto(`${address}?fromApp=true`)
  await button(page, '知道了').tap()
  await expect(page.getByRole('dialog', { name: '签到日历' })).toContainText('累计签到 4 天')
  await expect(page.getByRole('switch')).toBeChecked()
  await page.getByRole('switch').tap()
  await expect.poll(() => reminders.appReminderStatus).toBe('CLOSE')
})
