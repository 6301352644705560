/*
 * Draws in two lotteries, one of nine cells and one with a carousel. `nextPrize` fixes what the
 * service will give, so the page must stop on that prize and not on one of its own choosing. Two
 * further addresses are only checked for leading home.
 */
import type { Page } from '@playwright/test'
import { atHome, told } from '../account/steps'
import { expect, test } from '../brisoma'
import { button } from '../signIn'

test.use({ loggedIn: true })
test.slow()
const afterRun = { timeout: 40_000 }
const drawButton = (page: Page) => page.getByRole('button', { name: /^立即抽奖/ })

test('the nine cells survive a refusal and a lost answer, stop on the prize of the service, and give a draw back for a thing', async ({ page, service }) => {
  service.world.campaigns.lotteries.nextPrize = 1
  await page.goto('/#/subPackages/Lottery/Lottery')
  await expect(drawButton(page)).toContainText('剩余3次')
  service.faults.add({ path: 'activity/lotteryDraw', code: 500, message: '系统繁忙', times: 1 })
  await drawButton(page).tap()
  await told(page, '系统繁忙')
  // The draw reaches the service and only its answer is thrown away, unlike the refusal before it,
  // which cost nothing. So 3 draws become 2 although no prize was shown.
  await page.route('**/lotteryDraw', route => route.fetch().then(() => route.abort()), { times: 1 })
  await drawButton(page).tap()
  await expect(drawButton(page)).toContainText('剩余2次')

  await drawButton(page).tap()
  await expect(page.getByRole('dialog')).toContainText('毛绒玩偶', afterRun)
  await expect(page.getByRole('option', { selected: true })).toHaveText('毛绒玩偶')
  // The second draw leaves 1, and giving the toy up returns one, which makes 2 again. The page
  // must get there although the answer to the exchange is lost.
  service.faults.add({ path: 'activity/refreshLottery', loseAnswer: true, times: 1 })
  await button(page, '放弃').tap()
  await told(page, '返还1次抽奖机会')
  await expect(drawButton(page)).toContainText('剩余2次')
  await button(page, '中奖记录').tap()
  await expect(page.getByRole('dialog', { name: '中奖记录' })).toContainText('二等奖')
})

test('the carousel survives a lost answer, names the prize of the service, and then unlocks the page', async ({ page, service }) => {
  const { lotteries } = service.world.campaigns
  lotteries.nextPrize = 2
  await page.goto('/#/subPackages/pagesB/springFestivalActivities/index')
  await page.route('**/lottery/draw?*', route => route.fetch().then(() => route.abort()), { times: 1 })
  await drawButton(page).tap()
  await expect(page.getByText('目前可抽:')).toContainText('2')

  await drawButton(page).tap()
  // While the carousel runs, the rest of the page is locked.
  await expect(button(page, '我的奖品')).toBeDisabled()
  await expect(page.getByRole('dialog', { name: '恭喜您获得' })).toContainText('500满减券', afterRun)
  await button(page, '确定').tap()
  await button(page, '我的奖品').tap()
  await expect(page.getByRole('listitem')).toHaveCount(2)
  // The draw whose answer was lost counts as well, so the list of prizes and the service both have
  // two.
  expect(lotteries.draws).toHaveLength(2)
})

for (const address of ['pagesB/christmasActivities/index', 'pagesOther/luckyDraw/index']) {
  test(`${address} passes its visitor on to the home page`, async ({ page }) => {
    await page.goto(`/#/subPackages/${address}`)
    await expect(page).toHaveURL(atHome)
  })
}
