/*
 * Checks the pop-ups over the home page: which come, in what order, one at a time, and what
 * closing or answering them leaves behind. Each test first prepares the service's world, its
 * greetings, users and faults, and then opens the page, because the client asks for its pop-ups as
 * it starts or returns. The order is followed by waiting for a single dialog with a known text,
 * dismissing it and waiting for the next. The request for notices comes last and so marks the end
 * of the queue.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import { greet } from '../../sandbox/world/greetings'
import { chinaTime, day } from '../../sandbox/world/time'
import { iPhone } from '../account/steps'
import { expect, test } from '../brisoma'
import { expectGuideTo } from '../guide'
import { button } from '../signIn'

const dialogs = (page: Page) => page.getByRole('dialog')
const tip = (page: Page) => page.locator('.corner-tip')
const atUpdate = /public\/appUpdate/

/** Waits until this is the only pop-up. */
const expectAlone = (page: Page, text: string) => expect(dialogs(page)).toHaveText([new RegExp(text)])

/**
 * Changes only the hash, so the client keeps running and its state survives, unlike with a reload.
 */
async function leaveAndReturn(page: Page) {
  await page.evaluate(() => location.hash = '/pages/site/index')
  await expect(page.locator('.header .search')).toBeHidden()
  await page.goBack()
  await expect(page.locator('.header .search')).toBeVisible()
}

/** The last in the order shows that all before it have had their turn. */
const askForNotices = (page: Page) => page.addInitScript(() => localStorage.setItem('Zorvik_vuex_notice', '{"isShowAuthDialog":true}'))

/**
 * The minimum decides whether the offer can be refused: 40_000 leaves a button to cancel, while
 * 40_032, the new version itself, forces the update.
 */
const offerUpdate = ({ world }: Service, minVersion: number) =>
  Object.assign(world.greetings.version, { version: 40_032, versionName: '4.0.32', minVersion, updateMsg: '图片搜索更快了\n修复已知问题' })

test.describe('a member', () => {
  test.use({ loggedIn: true })

  test('meets everything singly and in its order, also when leaving in between, and at the next start only what is still due', async ({ page, service }) => {
    const { greetings, settings, users: { list: [user] } } = service.world
    // Reaches from yesterday to tomorrow, so the pop-up is due whenever the test runs.
    const showTime: [string, string] = [chinaTime(Date.now() - day), chinaTime(Date.now() + day)]
    offerUpdate(service, 40_000)
    settings.index.popUpsConfig = [{ id: 5, name: '夏日祭', checked: true, tokenStr: 'summer', src: '/pictures/blocks/2.svg', showTime, setUp: { loginStatus: 0, popUpNumber: { type: 0 } } }]
    greetings.guides.add('index')
    greetings.isAnniversary = true
    // The prizes were drawn a day ago, so the result can already be announced.
    service.world.campaigns.ranking.activity.prizeStartTime = showTime[0]
    user.birthdayGreetings = ['birthday']
    user.rankPrize = { hitPrize: true, pushCompleted: false }
    await askForNotices(page)
    await page.goto('/')

    await expectAlone(page, '发现新版本.*v4.0.32.*图片搜索更快了')
    await button(page, '取消').tap()
    await expect(dialogs(page)).toHaveAccessibleName('夏日祭')
    await button(page, '关闭').tap()
    await expectAlone(page, '欢迎新人')
    // The guide was left without an answer, so it has to be there again on return, and still
    // alone.
    await leaveAndReturn(page)
    await expectAlone(page, '欢迎新人')
    await button(page, '跳过当前引导>').tap()
    // Each text is awaited before its dialog is closed, so a wrong order or two dialogs at once
    // fail here.
    for (const text of ['周年庆', '活动已开奖', '开启消息通知']) {
      await expectAlone(page, text)
      await dialogs(page).getByLabel('关闭').tap()
    }
    // The closed anniversary lives on as the tip in the corner.
    await expect(tip(page)).toHaveText('周年庆')

    await page.reload()
    // The update, the summer picture, the guide and the anniversary have had their turn and must
    // not come again; the birthday now leads.
    await expectAlone(page, '生日快乐')
    await dialogs(page).getByLabel('关闭').tap()
    await expectAlone(page, '活动已开奖')
    // The service has struck the greeting off the user's list, so it isn't due another time.
    expect(user.birthdayGreetings).toEqual([])
  })

  test('answers changed agreements, however long that takes, and is then congratulated on a new grade', async ({ page, service }) => {
    const [user] = service.world.users.list
    service.world.greetings.changedAgreements = { noticeType: 2, forceCreateAgreement: [{ key: 'a', agreementName: '用户协议', articleId: 1 }, { key: 'b', agreementName: '隐私政策', articleId: 2 }] }
    // Fails the first save only. Its message has to reach the user, and the second answer then
    // goes through.
    service.faults.add({ path: 'mandatory/agreement/save', code: 500, message: '请稍后再试', times: 1 })
    await page.goto('/')
    await expectAlone(page, '近期我们《用户协议》、《隐私政策》协议发生调整')
    // The grade rises while the agreements are still open, so two pop-ups are due and the second
    // has to wait.
    user.info.grade = 6
    await leaveAndReturn(page)
    // Closing also sends an answer, which is the one that fails. The dialog must stay, because the
    // button in it is needed next.
    await dialogs(page).getByLabel('关闭').tap()
    await expect(page.locator('uni-toast')).toContainText('请稍后再试')
    await button(page, '我已阅读并同意').tap()

    // Appears only after the agreement was saved, with the gifts of the new grade in the order of
    // the pattern.
    await expectAlone(page, '恭喜升级LV6.*专属客服.*1,800日元 x2.*9.5折 x1')
    expect(user.agreesToChanges).toBe(true)
    await button(page, '领取礼包').tap()
    await expect(page).toHaveURL(/newVip\?giftNo=G61&giftId=61&from=upgrade/)
  })

  test('is congratulated on a new grade at the next visit, when the service fails at this one', async ({ page, service }) => {
    // The client must have received the old grade before it is raised, or it would have no rise to
    // notice.
    await Promise.all([page.waitForResponse(/front\/user(?:\?|$)/), page.goto('/')])
    service.world.users.list[0].info.grade = 4
    service.faults.add({ path: 'user/gift/coupon/list', code: 500, message: '系统繁忙', times: 1 })
    // Waits for the failing call itself, so the single fault is used up before the next visit.
    await Promise.all([page.waitForResponse(/gift\/coupon\/list/), leaveAndReturn(page)])
    // Nobody asked for this call, so its failure isn't shown to the user.
    await expect(page.locator('uni-toast')).toHaveCount(0)
    await leaveAndReturn(page)
    await expectAlone(page, '恭喜升级LV4')
  })

  for (const width of [320, 430]) {
    test(`is shown the search box and the bell at ${width} px, however late the guides come`, async ({ page, service }) => {
      service.world.greetings.guides.add('index')
      // The guides arrive a second and a half late, when the page may already have taken shape,
      // and must still point at the right places.
      service.faults.add({ path: 'newGuide', delay: 1500 })
      await page.setViewportSize({ width, height: 700 })
      await page.goto('/')
      // The second guide comes only after the first was acknowledged, so the order of the pairs
      // matters.
      for (const [text, target] of [['欢迎新人', '.header .search'], ['公告速递', '.header .bell']]) {
        await expectGuideTo(page, text, page.locator(target))
        await button(page, '知道了').tap()
      }
      await expect(dialogs(page)).toHaveCount(0)
    })
  }

  test('who has not activated the membership does so from the tip in the corner', async ({ page, service }) => {
    const [{ info }] = service.world.users.list
    // Changes the service's own record in place, so the page finds a member without an active
    // membership when it loads.
    Object.assign(info, { isActiveVIP: false, grade: 0 })
    service.faults.add({ path: 'user/level/active/vip', code: 500, message: '暂时无法开通', times: 1 })
    await page.goto('/')
    await button(page, 'VIP开通').tap()
    await button(page, '同意并开通').tap()
    await expect(page.locator('uni-toast')).toContainText('暂时无法开通')
    // A failed activation must leave no consent on record.
    expect(service.world.consents).toEqual([])
    // The same button is tapped again without reopening anything, so the dialog has to outlast the
    // failure.
    await button(page, '同意并开通').tap()
    await expect(page).toHaveURL(/newVip\?from=rule/)
    await expect.poll(() => service.world.consents).toMatchObject([{ sceneCode: 'MEMBERSHIP_AGREEMENT' }])
  })
})

test('a forced update can\'t be passed, and needs no landing page', async ({ page, context, service }) => {
  offerUpdate(service, 40_032)
  // The address of the download must not depend on this call.
  service.faults.add({ path: 'getLandPageId', code: 500 })
  // Set on the context because the download opens in a page of its own, which a route on this page
  // wouldn't reach.
  await context.route(/download\.brisoma/, route => route.fulfill({ body: '' }))
  await page.goto('/')
  await expect(dialogs(page).getByRole('button')).toHaveText(['立即更新'])
  // Neither going back nor reloading may lead past the update.
  await page.goBack()
  await expect(page).toHaveURL(atUpdate)
  await expectAlone(page, '发现新版本')
  await page.reload()
  // Listens before the tap, since the new page can open at once.
  const opened = context.waitForEvent('page')
  await button(page, '立即更新').tap()
  await expect(await opened).toHaveURL('https://download.brisoma.example/app')
  await expect(page).toHaveURL(atUpdate)
})

test('the picture after an update counts down, and comes once', async ({ page, service }) => {
  // Two seconds are enough to see the countdown and keep the test short.
  Object.assign(service.world.greetings.version, { upYesDialogStatus: true, upYesDialogTime: 2, upYesDialogImage: '/pictures/posters/2.svg' })
  service.world.splashes.length = 0
  await askForNotices(page)
  // It may be over before all has loaded.
  await page.goto('/', { waitUntil: 'commit' })
  await expect(page.getByText(/关闭\(\ds\)/)).toBeVisible()
  // The notice can be alone only when the picture has gone by itself; nothing here closes it.
  await expectAlone(page, '开启消息通知')
  // The mark carries a version number in its key, so it stands for that version alone.
  expect(await page.evaluate(() => localStorage.appVersion_update_40031)).toBe('yes')
})

test('a guest is invited to sign up, and the float gives way while the page scrolls', async ({ page, service }) => {
  greet(service.world)
  await page.goto('/')
  await expect(page.locator('.new-user')).toContainText('新人专享礼包')
  await expect(button(page, '邀请有礼')).toBeVisible()
  // Counts from zero, so this is the seventh card, far enough down to make the page scroll.
  await page.locator('.product-card').nth(6).scrollIntoViewIfNeeded()
  // Both checks wait: the tip first folds away with the scrolling, then unfolds by itself once the
  // page is at rest.
  await expect(tip(page)).toHaveClass(/collapsed/)
  await expect(tip(page)).not.toHaveClass(/collapsed/)
  await tip(page).getByLabel('关闭').tap()
  await page.locator('.new-user').getByLabel('关闭').tap()
  await expect(page.locator('.new-user, .corner-tip')).toHaveCount(0)
})

test.describe('an iPhone from the mainland store', () => {
  test.use({ userAgent: iPhone })

  test('asks the service nothing before the consent; then its click is matched, and told of once', async ({ page, service }) => {
    const { clicks, conversions } = service.world.advertising
    clicks.set('A1B2-C3', { channel: 'xhs', clickId: 'click-1' })
    service.world.splashes.length = 0
    // Runs before the page's own scripts at each load, so the client finds its platform and
    // identifier from the first line on.
    await page.addInitScript(() => Object.assign(localStorage, { Zorvik_appPlatform: 'ios_cn', Zorvik_appPlatform_r: '1', ios_idfa: 'A1B2-C3' }))
    const calls: string[] = []
    page.on('request', request => /api\/(?:front|open)/.test(request.url()) && calls.push(request.url()))
    await page.goto('/')
    await expectAlone(page, '服务协议和隐私政策')
    // The requests are recorded from before the start, and the dialog is already up, so an early
    // call would be in the list.
    expect(calls).toEqual([])
    await button(page, '同意').tap()
    await expect.poll(() => conversions).toMatchObject([{ event_type: 411, click_id: 'click-1', os: 1 }])

    await askForNotices(page)
    // The consent is kept over the reload. Once the notice shows, the earlier steps are through,
    // and a second conversion would have had its chance to be sent.
    await page.reload()
    await expectAlone(page, '开启消息通知')
    expect(conversions).toHaveLength(1)
  })
})
