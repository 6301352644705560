/*
 * Follows invitations from the link to the reward: guests who register or log in after one, users
 * who join the ranking, claim a prize or share a link, and a buyer who is invited after paying.
 * Contests, prizes and friends are set directly in `service.world` before the page is opened, and
 * the outcome is read from the page, the clipboard or that same world. The first tests run as a
 * guest, while the two groups at the end start logged in.
 */
import { chinaTime, hour } from '../../sandbox/world/time'
import { enterCode, fill, told } from '../account/steps'
import { expect, test } from '../brisoma'
import { reportsOf } from '../checkout/steps'
import { setInFront } from '../interruptions'
import { button, passGates, signIn } from '../signIn'

const ranking = '/#/pages/activity/rank_climbing/index'

test('a guest who follows an invitation and registers counts for the inviter', async ({ page, service }) => {
  const { campaigns, users: { list: [inviter] } } = service.world
  // The code is `INV` followed by the inviter's uid, and is the only thing that ties the guest to
  // him.
  await page.goto(`${ranking}?inviteCode=INV${inviter.info.uid}`)
  await button(page, '立即助力').tap()
  await page.locator('uni-modal .uni-modal__btn_primary').tap()
  await expect(page).toHaveURL(/newLogin/)
  // Only the part after the hash changes, so the app is not loaded again and has to keep the
  // invitation until the registration is done.
  await page.goto('/#/pages/users/newLogin/activeLogin?way=register')
  await fill(page, { 电子信箱: 'new@example.com', 设置密码: 'secret1', 确定密码: 'secret1' })
  await enterCode(page, '验证码')
  await button(page, '立即注册').tap()
  await passGates(page)
  await expect.poll(() => campaigns.friendsOf(inviter).map(({ info }) => info.email)).toEqual(['new@example.com'])
})

test('a guest who comes too late is asked for no login, and counts as invited once however often he looks', async ({ page, service }) => {
  const { activity } = service.world.campaigns.ranking
  // A contest that ends the moment it starts is over for whoever comes now.
  activity.activityEndTime = activity.activityStartTime
  await page.goto(`${ranking}?inviteCode=INV1`)
  await button(page, '去邀请').tap()
  await told(page, '当前所在地区不参与本次活动')
  await expect(page.locator('uni-modal')).toHaveCount(0)
  for (const isInFront of [false, true, false, true])
    await setInFront(page, isInFront)
  // The whole list is compared in order: one entry as an invited user, then three plain ones.
  // Counting the invitation again on a return would put a second invited entry into it.
  const entries = () => reportsOf(service, 'rankClimbing').map(({ type }) => type).filter(type => type.startsWith('冲榜单活动-页面进入'))
  await expect.poll(entries).toEqual(['冲榜单活动-页面进入-被邀请的用户', ...Array.from({ length: 3 }).fill('冲榜单活动-页面进入')])
})

// `as const` keeps each row a tuple, so that `own` is typed as a pattern and the other two as
// strings.
for (const [address, invitation, own] of [
  ['pages/activity/newcomer_giftPack/index', '登录查看我的礼包', /去使用/],
  ['subPackages/pagesB/springFestivalActivities/index', '立即抽奖', /目前可抽: ?3/],
] as const) {
  test(`a guest logs in from ${address} and finds there what is his`, async ({ page }) => {
    await page.goto(`/#/${address}`)
    await button(page, invitation).tap()
    await page.locator('uni-modal .uni-modal__btn_primary').tap()
    await signIn(page)
    await expect(page.getByText(own).first()).toBeVisible()
  })
}

test.describe('a user', () => {
  // The page reads and writes the clipboard here, which needs leave. The time zone is one hour
  // ahead of China's, so times of the service that are taken for local ones come out wrong.
  test.use({ loggedIn: true, permissions: ['clipboard-read', 'clipboard-write'], timezoneId: 'Asia/Tokyo' })

  test('joins the ranking, hears of a bonus once, and copies the invitation', async ({ page, service }) => {
    const { ranking: contest } = service.world.campaigns
    contest.bonuses = [{ recordType: 7, recordId: 'a' }, { recordType: 8, recordId: 'b' }]
    await page.goto(ranking)
    await button(page, '我要参与').tap()
    await expect(page.getByRole('dialog', { name: '冲榜活跃玩家福利' })).toContainText('800')
    await button(page, '确认').tap()
    await button(page, '去邀请').tap()
    await told(page, '复制成功')
    expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('rank_climbing/index?inviteCode=INV100861')
    // For arrays, `toMatchObject` compares the length too, so the bonus of type 7 that was
    // confirmed is gone and the other one still waits.
    expect(contest.bonuses).toMatchObject([{ recordType: 8 }])
  })

  test('who has won a thing says where to send it, once for each contest', async ({ page, service }) => {
    const { campaigns: { ranking: contest }, users: { list: [user] } } = service.world
    const { activityStartTime: past } = contest.activity
    // Half an hour from now on a Chinese clock. On a clock in Tokyo the same reading was half an
    // hour ago, so a page that took it for local time would find the claim closed.
    const prizeEndTime = chinaTime(Date.now() + hour / 2)
    // The contest is already over, and the time for claiming has begun and not yet ended.
    Object.assign(contest.activity, { activityEndTime: past, prizeStartTime: past, prizeEndTime })
    contest.joined.add(user.info.uid)
    user.rankPrize = { hitPrize: true, pushCompleted: true, prizeType: 2, prizeStatus: 3, prizeName: '复古相机', prizeEndTime }
    await page.goto(ranking)
    await expect(button(page, '确认领取')).toBeDisabled()
    await fill(page, { 姓名: '林小岚', 联系电话: '13800138000' })
    // Coming back to the page asks for the prize again, and this time the call fails. The name and
    // phone number typed before must survive it, as only the address is filled in afterwards.
    service.faults.add({ path: /user\/prize\/info/, code: 500, message: '系统繁忙', times: 1 })
    await setInFront(page, false)
    await setInFront(page, true)
    await told(page, '系统繁忙')
    await expect(button(page, '我的奖品')).toBeAttached()
    await fill(page, { 详细地址: '漕溪北路88号' })
    // The service takes the address, but the page never hears of it. It has to find out that the
    // prize is claimed, hence another toast than the one for a plain success below.
    service.faults.add({ path: 'ranking/activity/prize/mail/info', loseAnswer: true, times: 1 })
    await button(page, '确认领取').tap()
    await told(page, '已领取')
    await button(page, '我的奖品').tap()
    await expect(button(page, '已领取')).toBeVisible()
    expect(user.rankPrize).toMatchObject({ mailUser: '林小岚', mailAddress: '漕溪北路88号' })

    // A new id makes it another contest, and the status puts the prize back to unclaimed. Nothing
    // is typed this time, so the form must come filled in from the last claim.
    contest.activity.id++
    user.rankPrize.prizeStatus = 3
    await page.reload()
    await button(page, '确认领取').tap()
    await told(page, '领取成功')
  })

  test('sees all friends whom he has invited, also those of one name and time', async ({ page, service }) => {
    const { campaigns, users: { list: [inviter, user] } } = service.world
    // Two records alike in everything must still give two rows, which fails if rows are told apart
    // by name and time.
    campaigns.newcomers.push({ user, inviter }, { user, inviter })
    await page.goto('/#/pages/activity/share/index')
    await expect(page.getByRole('row', { name: user.info.nickname })).toHaveCount(2)
  })

  test('invites by link and by poster, after the code could not be had at first', async ({ page, service }) => {
    // The code is refused once, and both ways of sharing must work without the page being opened
    // again.
    service.faults.add({ path: 'inviteUserEvent/generate/inviteCode', code: 500, times: 1 })
    await page.goto('/#/subPackages/pages/invite/index')
    await expect(page.getByRole('row').first()).toContainText('抹茶**加糖')
    await button(page, '链接分享').tap()
    await told(page, '复制成功')
    // The parameter is `invite_code` here, but `inviteCode` in the link to the ranking.
    expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('pages/users/newLogin/index?invite_code=INV100861')
    await button(page, '图片分享').tap()
    await expect(page.getByRole('img', { name: '海报' })).toBeVisible()
  })

  test('finds each card of the venue leading to its own activity, whichever the service sends', async ({ page }) => {
    // The service names a single activity, yet the last card must still open its dialog and the
    // first one the ranking.
    await page.route('**/newyear/index/2026*', route => route.fulfill({ json: { code: 200, data: [{ activityId: 12, activityType: 2, activityStatus: 1 }] } }))
    await page.goto('/#/pages/activity/main_venue/index')
    await page.getByRole('link').last().tap()
    await expect(page.getByRole('dialog')).toContainText('扫码加官方企微')
    await button(page, '关闭').tap()
    await page.getByRole('link').first().tap()
    await expect(page).toHaveURL(/rank_climbing/)
  })
})

test.describe('after paying', () => {
  test.use({ loggedIn: true })

  test('a user is invited to the ranking, and joins it without another question', async ({ page, service }) => {
    const { campaigns: { ranking: contest }, orders, users: { list: [user] } } = service.world
    contest.activity.limitLang = 'CN,HK'
    // The order is made in the world, so that the result page has one to show.
    await page.goto(`/#/subPackages/pagesOther/payResult/index?orderNo=${orders.make(user, 'buying').orderNo}`)
    await button(page, '我要参与').tap()
    await told(page, '报名成功，快去冲榜吧')
    expect(contest.joined).toContain(user.info.uid)
  })
})
