/*
 * Plays through membership in its two forms, the member centre and the classic one, with levels,
 * tasks, gifts, vouchers and birthday rewards. A test usually shapes the first user and the growth
 * record through member(), then claims something on the page and checks both the page and the
 * world. Growth decides the level, so starting values are chosen to lie just below a threshold or
 * well beyond it. Faults cover refusals, failed loads and lost answers, and held routes or a
 * driven clock settle questions of timing.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { LevelGift } from '@/domain/membership/membership'
import { memberOf } from '../../sandbox/world/members'
import { chinaTime, minute } from '../../sandbox/world/time'
import { told } from '../account/steps'
import { expect, test } from '../brisoma'
import { answer } from '../orders/steps'
import { button } from '../signIn'
import { stroke } from '../touch'

const centre = '/#/subPackages/pagesB/membershipLevel/newVip'
const classic = '/#/subPackages/pagesB/membershipLevel/index'
const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true })
/**
 * Several rows carry buttons of the same name, so the row is found first. The exact match keeps a
 * claim button apart from one that claims everything.
 */
const press = (page: Page, row: string, name: string) => group(page, row).getByRole('button', { name, exact: true }).tap()
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name })

/**
 * Writes the facts into the first user before the growth record is fetched, so that the record is
 * made with them in place. Both objects belong to the running world: a test that changes
 * growth.experience afterwards changes what the service answers.
 */
function member(service: Service, facts: { isVipV2?: boolean, birthday?: string, grade?: number } = {}) {
  const [user] = service.world.users.list
  Object.assign(user.info, facts)
  return { user, growth: memberOf(user, Date.now()) }
}

test.use({ loggedIn: true })

test('a new member completes the profile, rises a level, claims its gift and finds growth and coupons', async ({ page, service }) => {
  const { user, growth } = member(service, { birthday: '', grade: 1 })
  Object.assign(user.info, { isActiveVIP: false, vipIntroduce: { vipIntroduceEnum: 'INACTIVE' } })
  // The reward for the profile is 100, which takes 60 to 160 and past the 150 that V1 ends at.
  growth.experience = 60
  await page.goto('/#/pages/my/index')
  await page.getByText(/开通/).first().tap()
  await button(page, '同意并开通').tap()
  await expect(group(page, 'V1')).toContainText('60 / 150')

  await press(page, '完善资料', '去完成')
  // Confirming the empty form first shows that it is refused and stays open to be filled in.
  await button(page, '确定').tap()
  await told(page, '请先完善资料哦')
  await page.getByRole('radio', { name: '保密' }).tap()
  await button(page, '请选择').tap()
  await button(page, '确认').tap()
  await button(page, '确定').tap()
  await press(page, '完善资料', '领取')
  expect(user.info.sex).toBe(3)

  await dialog(page, '恭喜升级LV2').getByRole('button', { name: /领取/ }).tap()
  await button(page, '一键领取').tap()
  await expect(group(page, 'V2升级礼包')).toContainText('查看礼包')
  // A finished task leaves the list altogether once its reward has been claimed.
  await expect(group(page, '完善资料')).toHaveCount(0)
  await button(page, '明细').tap()
  await expect(page.getByRole('listitem')).toContainText(/完善资料.*\+100/)
  await page.goto('/#/pages/users/user_coupon/index')
  await expect(group(page, '升级满减券')).toHaveCount(2)
})

test('a level that another page has congratulated on is no news in the member centre', async ({ page, service }) => {
  const { user, growth } = member(service)
  await page.goto(centre)
  await press(page, '完善资料', '领取')
  await told(page, '领取成功')

  // The user rises while the centre is closed, with experience and grade set together so that they
  // agree. The reported task is one whose reward can be claimed later.
  growth.experience = 6000
  growth.reported.add('FAVORABLE_COMMENT')
  user.info.grade = 4
  await page.goto('/#/pages/my/index')
  await dialog(page, '恭喜升级LV4').getByRole('button', { name: '关闭' }).tap()
  await page.goto(centre)
  await page.reload()
  // Recording starts after the level has been congratulated on elsewhere and the centre has loaded
  // again. Claiming a reward makes the centre look at the level once more, and a request for gift
  // coupons would mean that it took the level for news.
  const gifts: string[] = []
  page.on('request', request => request.url().includes('gift/coupon/list') && gifts.push(request.url()))
  await press(page, 'APP好评', '领取')
  await told(page, '领取成功')
  await button(page, '明细').tap()
  await expect(page.getByRole('listitem').first()).toContainText('APP好评')
  expect(gifts).toEqual([])
})

test('in the classic centre a reward lifts the level, lights a medal and unlocks its gift', async ({ page, service }) => {
  const { user, growth } = member(service, { isVipV2: false })
  user.info.isActiveVIP = false
  // V4 begins at 5,001, hence the 51 still missing. The reward of 100 leads to 5,050 and so over
  // the line.
  growth.experience = 4950
  await page.goto('/#/pages/my/index')
  await button(page, '开通会员').tap()
  await button(page, '同意并开通').tap()
  await expect(group(page, '潜力买手')).toContainText('距离升级还差51成长值')
  await page.getByRole('tab', { name: 'V4' }).tap()
  await expect(button(page, 'V4可领')).toBeVisible()

  await press(page, '完善资料', '领取')
  await dialog(page, '升级成功').getByRole('button', { name: '确定' }).tap()
  await button(page, '立即领取').tap()
  await expect(dialog(page, '升级福利').getByRole('group')).toHaveCount(3)
  await button(page, '收下啦!').tap()
  await expect(group(page, '优惠券特权').first()).toContainText('已领取')
  // The three gifts in the dialog must also have reached the user's account, where their names
  // share a beginning.
  expect(user.coupons.filter(({ name }) => name.startsWith('升级'))).toHaveLength(3)

  await page.getByRole('button', { name: /勋章数/ }).tap()
  await expect(dialog(page, '我的勋章').getByText('未获得')).toHaveCount(3)
  await button(page, '去点亮吧').tap()
  await button(page, '成长值明细').tap()
  await expect(page.getByRole('listitem').first()).toContainText(/完善资料.*\+100/)
  await page.getByRole('tab', { name: '减少' }).tap()
  await expect(page.getByRole('listitem')).toHaveCount(9)

  await button(page, '规则说明').tap()
  await button(page, '加速升级').tap()
  await expect(page).toHaveURL(/membershipLevel\/index/)
  // The way back from the rules has to end at the tasks, so being on the right page is not enough:
  // the row must be in view.
  await expect(group(page, '手动收货')).toBeInViewport()
})

test('the classic centre stands without the gifts of its level, and V6 reaches a customer service that knows of it', async ({ page, service }) => {
  member(service, { isVipV2: false, grade: 6 })
  // The fault is used up by the first request for level 6. The tasks have to appear in spite of
  // it, and other levels can still be looked at before returning to V6.
  service.faults.add({ path: /level\/info\/6/, code: 500, message: '稍后再试', times: 1 })
  await page.goto(classic)
  await told(page, '稍后再试')
  await expect(group(page, '手动收货')).toBeVisible()
  await page.getByRole('tab', { name: 'V7' }).tap()
  await expect(button(page, 'V7可领')).toBeVisible()
  await page.getByRole('tab', { name: 'V6' }).tap()
  await button(page, '去联系').tap()
  // The last part of the memo, behind an encoded "|".
  await expect(page).toHaveURL(/chatlink.*7Cv3%/)
})

test('an order brings growth when it is paid, and more when its receipt is confirmed by hand', async ({ page, service }) => {
  const { user, growth } = member(service)
  const { price } = service.world.orders.make(user, 'shipped', { site: 'RAKUTEN' })
  await page.goto('/#/pages/users/order_list/index?status=2')
  await button(page, '确认收货').first().tap()
  await answer(page)
  // The receipt is booked after the tap, so the world is polled before the page of details is
  // opened; it would otherwise load without the new entry.
  await expect.poll(() => growth.log[0].title).toBe('手动收货')
  await page.goto('/#/subPackages/pagesB/growthDetails/index')
  await expect(page.getByRole('listitem').first()).toContainText('+50')
  // The newest entry comes first, so the one for the payment is second. It is two percent of the
  // fee rounded down: 2,630 would give 52.6 and so 52.
  await expect(page.getByRole('listitem').nth(1)).toContainText(`+${Math.floor(price.payFee * 0.02)}`)
})

test('a swipe turns to the next level with its gifts, and stays when they fail', async ({ page, service }) => {
  service.faults.add({ path: 'user/level/vip/info', code: 500, times: 1 })
  await page.goto(centre)
  await button(page, '重新加载').tap()
  await expect(group(page, 'V3')).toContainText('2,300 / 5,000')
  // The card is measured at each swipe, as its position may change with what is loaded above it.
  // The stroke starts 50 pixels below its upper edge.
  const swipeLeft = async () => stroke(page, { x: 250, y: (await page.locator('.level-card').boundingBox())!.y + 50 }, -150)

  await swipeLeft()
  await expect(group(page, 'V4')).toContainText('成长值满5,001可升级')
  await expect(group(page, 'V4升级礼包')).toContainText('待解锁')
  // The shipping coupons belong to the user's own level, so the button is absent while V4 is
  // looked at and returns with V3.
  await expect(button(page, '我的运费券')).toHaveCount(0)

  // Only the gifts of level 5 fail, and for as long as the test runs. The page has to stay with V4
  // and its gifts rather than show a level without any.
  service.faults.add({ path: /level\/info\/5/, code: 500, message: '稍后再试' })
  await swipeLeft()
  await told(page, '稍后再试')
  await expect(group(page, 'V4升级礼包')).toBeVisible()
  await button(page, '返回当前等级').tap()
  await expect(button(page, '我的运费券')).toBeVisible()
})

test('a refused voucher stays open, and one that is won stays won though the level is not loaded again', async ({ page, service }) => {
  await page.goto(centre)
  await expect(group(page, '900日元')).toContainText('已抢66.5%')
  // The refusal happens once. The second press below works only if the voucher has stayed open to
  // be claimed.
  service.faults.add({ path: /gift\/receive/, code: 500, message: '太火爆了', times: 1 })
  await press(page, '900日元', '领取')
  await told(page, '太火爆了')

  // From here on no level can be loaded, so the mark of a claimed voucher has to come from the
  // claim itself and not from a fresh list.
  service.faults.add({ path: /level\/info/, code: 500 })
  await press(page, '900日元', '领取')
  await expect(dialog(page, '领取成功')).toContainText('满9,000日元可用')
  await button(page, '确认').tap()
  await expect(group(page, '900日元')).toContainText('已领取')
})

test('a voucher and a gift whose answers got lost are the user\'s all the same', async ({ page, service }) => {
  await page.goto(centre)
  // The claims take effect while their answers get lost, so an error at this point tells nothing
  // about the outcome. The page still has to arrive at success, for a voucher as well as for a
  // gift.
  service.faults.add({ path: /gift\/receive/, loseAnswer: true, times: 2 })
  await press(page, '900日元', '领取')
  await dialog(page, '领取成功').getByRole('button', { name: '确认' }).tap()
  await expect(group(page, '900日元')).toContainText('已领取')

  await press(page, 'V3升级礼包', '领取')
  await button(page, '一键领取').tap()
  await told(page, '领取成功')
  await expect(group(page, 'V3升级礼包')).toContainText('查看礼包')
})

test('a voucher opens in sight of who waits for it', async ({ page, service }) => {
  // Two minutes from now, written as time in China. The change below gives this start to every
  // gift in the answer and leaves the rest of it alone.
  const startTime = chinaTime(Date.now() + 2 * minute)
  service.faults.add({
    path: /level\/info\/\d/,
    change: level => ({ ...level, giftList: level.giftList.map((gift: LevelGift) => ({ ...gift, giftContext: { ...gift.giftContext, startTime } })) }),
  })
  // The page's clock starts no earlier than the moment from which the start was counted, so moving
  // it two minutes forward reaches the opening. Nothing is reloaded in between.
  await page.clock.install()
  await page.goto(centre)
  await expect(group(page, '900日元')).toContainText('未开始')
  await page.clock.fastForward(2 * minute)
  await expect(group(page, '900日元')).toContainText('领取')
})

test('the late coupons of one gift are not shown for another', async ({ page }) => {
  // Empty until the route is hit, when it is replaced by the function that lets the request go on.
  // Calling it too early would do nothing and leave the request held for good.
  let release = () => {}
  await page.route(/coupon\/list.*G31/, async (route) => {
    await new Promise<void>(resolve => release = resolve)
    await route.continue()
  })
  await page.goto(centre)
  await press(page, 'V3升级礼包', '领取')
  await button(page, '知道了').tap()
  await press(page, '每月领券', '领取')
  await expect(group(page, '会员每月券')).toBeVisible()
  // The second gift is already on show when the coupons of the first one arrive. They must not be
  // mixed in, and claiming afterwards has to concern the monthly gift.
  const late = page.waitForResponse(/G31/)
  release()
  await late
  await expect(group(page, '升级折扣券')).toHaveCount(0)
  await button(page, '一键领取').tap()
  await press(page, '每月领券', '查看')
  await expect(group(page, '煤炉每月券')).toContainText('去使用')
})

test('with notices on their task is done by itself, and the rules lead back to the tasks', async ({ page }) => {
  await page.goto('/#/subPackages/pagesB/vipRule/newRule?id=1')
  // The storage belongs to the address of the app, so a page has to be open before it can be
  // written. The reload lets the app start with the new value.
  await page.evaluate(() => localStorage.setItem('Zorvik_vuex_notice', JSON.stringify({ status: true })))
  await page.reload()
  await button(page, '加速升级').tap()
  await expect(group(page, '开启消息通知').getByRole('button')).toHaveText('领取')
  await expect(group(page, '开启消息通知')).toBeInViewport()
})

test('the equity centre marks what waits, and follows a claim on the page above it', async ({ page }) => {
  await page.goto('/#/subPackages/pagesB/equityCenter/index?level=3')
  const upgrade = page.getByRole('button', { name: /每升一级/ })
  await expect(upgrade).toContainText('可领取')
  await upgrade.tap()
  await button(page, '领取礼包').tap()
  await button(page, '一键领取').tap()
  await expect(button(page, '查看礼包')).toBeVisible()
  await button(page, '返回').tap()
  // The claim was made on a page above this one, which is not reloaded, so the mark has to vanish
  // through what the pages share.
  await expect(upgrade).not.toContainText('可领取')

  // The privilege belongs to V6, so the address turns to level 6 although the page was opened with
  // level 3. Another tab at that level then shows the notice that it is locked.
  await page.getByRole('button', { name: /专属客服/ }).tap()
  await expect(page).toHaveURL(/level=6&tab=4/)
  await page.getByRole('tab', { name: '每月优惠' }).tap()
  await expect(group(page, '您未解锁该等级')).toContainText('V6解锁')
})

// The same steps run for both forms of membership, which differ in the page to visit, the wording
// of the reward and whether growth is doubled.
for (const [isVipV2, reward] of [[true, '恭喜获得300积分'], [false, '恭喜获得积分大礼包']] as const) {
  test(`on the birthday the card gives points, and doubles growth: ${isVipV2}`, async ({ page, service }) => {
    // Characters 4 to 9 of the time are the month and day with their separators, so a time
    // beginning 2031-06-09 gives 2000-06-09. As 2000 was a leap year, 29 February works too.
    const { user, growth } = member(service, { isVipV2, birthday: `2000${chinaTime(Date.now()).slice(4, 10)}` })
    const points = user.info.integral
    await page.goto(isVipV2 ? centre : classic)
    await expect(group(page, '完善资料')).toBeVisible()
    await page.goto('/#/subPackages/pagesB/memberEquity/index?level=3&tab=1')
    await press(page, '生日专享券', '领取')
    await expect(group(page, '生日专享券')).toContainText('去使用')
    await press(page, '生日礼包', '领取')
    await button(page, '立即领取').tap()
    await dialog(page, reward).getByRole('button', { name: /收下啦/ }).tap()
    await expect(button(page, '已领取')).toBeDisabled()
    expect(user.info.integral).toBe(points + 300)
    // Both forms give 300 points, but the day of doubled growth is set only in the newer one.
    expect(Boolean(growth.doubledOn)).toBe(isVipV2)
  })
}
