/*
 * Reads notices and messages as a logged-in user and follows the unread marks, both as dots in the
 * lists and as the total that the app keeps in local storage. The first test goes through the
 * information centre and counts down from 3; the second makes marking fail and then marks a whole
 * list; the third opens an old address. Totals are mostly polled, because they change after the
 * page has.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { button } from '../signIn'

test.use({ loggedIn: true })

const list = '/#/subPackages/pagesB/orderInformation/index'
const row = (page: Page, name: string) => page.getByRole('button', { name })
const dots = (page: Page) => page.getByRole('img', { name: '未读' })
/**
 * The app wraps stored values in an object with a data field. A missing entry is read as an empty
 * object and counts as 0.
 */
const unreadCount = (page: Page) => page.evaluate(() => Number(JSON.parse(localStorage.getItem('newsUnreadNum') ?? '{}').data ?? 0))

test('notices and messages lead to their pages, and the counts follow', async ({ page }) => {
  await page.goto('/')
  await expect.poll(() => unreadCount(page)).toBe(3)
  await page.goto('/#/subPackages/pagesOther/informationCenter/index')
  await expect(row(page, '公告信息')).toContainText(/1$/)

  await row(page, '公告信息').tap()
  await expect(dots(page)).toHaveCount(1)
  await row(page, '节假日').tap()
  await expect.poll(() => unreadCount(page)).toBe(2)
  await page.goBack()
  await expect(row(page, '禁运')).toBeVisible()
  await expect(dots(page)).toHaveCount(0)

  // This notice was read before, so the total must stay at 2. A poll would be content with the old
  // value at once; waiting for the count's answer first makes sure that a wrong decrease could
  // show.
  const counted = page.waitForResponse(/unReadMessage/)
  await row(page, '禁运').tap()
  await counted
  await page.goBack()
  expect(await unreadCount(page)).toBe(2)
  await page.goBack()

  await row(page, '服务消息').tap()
  await row(page, '收藏的商品降价了').tap()
  await expect(page).toHaveURL(/goods_details/)
  await expect(page.getByText('立即购买').first()).toBeVisible()
  // 3 at the start, 2 after the holiday notice, still 2 after the one already read, and 1 after
  // this message.
  await expect.poll(() => unreadCount(page)).toBe(1)
  await page.goBack()
  await expect(row(page, '积分已到账')).toBeVisible()
  await page.goBack()
  await expect(row(page, '服务消息')).toContainText(/降价了$/)

  await row(page, '工单消息').tap()
  await row(page, '客服已回复').tap()
  await expect(page.frameLocator('#webviewId').getByText('/web/ticket', { exact: true })).toBeVisible()
})

test('a slow and failing read mark keeps nobody from the order, and all can be marked at once', async ({ page, service }) => {
  await page.goto(`${list}?type=message`)
  await expect(dots(page)).toHaveCount(1)
  // The mark would take 30 seconds and then fail. The order has to open without waiting for it,
  // and the dot must be back when the list is loaded anew.
  service.faults.add({ path: 'msg/record', delay: 30_000, code: 500 })
  await row(page, '订单状态已更新').first().tap()
  await expect(page).toHaveURL(/order_details.*order_id=\w+/)
  service.faults.clear()
  await page.goto('about:blank')
  await page.goto(`${list}?type=message`)
  await expect(dots(page)).toHaveCount(1)

  await button(page, '全部已读').tap()
  await button(page, '确定').tap()
  await expect(page.getByText('全部已读成功')).toBeVisible()
  await expect(dots(page)).toHaveCount(0)
  // Marking all concerns this list, which had one unread message: of 3 in total, 2 remain.
  await expect.poll(() => unreadCount(page)).toBe(2)
})

test('the old address of the lists opens the notices, whatever its query says', async ({ page }) => {
  await page.goto('/#/subPackages/pagesOther/orderInformation/index?type=message&msgType=2')
  await expect(row(page, '节假日')).toBeVisible()
  // Compared as a whole address, so the old query must have been dropped and not passed on.
  await expect(page).toHaveURL(list)
})
