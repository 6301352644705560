/*
 * Works the page of all tools, where tools are arranged for the home page or opened, and the
 * freight calculator. The arrangement and the calculator's tab are both expected to survive a
 * reload, so the tests reload and look again.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { button } from '../checkout/steps'
import { dragTile } from '../touch'

test.use({ loggedIn: true })

const tile = (page: Page, name: string) => page.locator('.tile').filter({ hasText: name })
const onHome = (page: Page) => page.locator('.toolbar .page').first().locator('.name')

test('arranged tools show on the home page, also after a restart', async ({ page }) => {
  await page.goto('/#/subPackages/pages/more_tools/index')
  await button(page, '管理').tap()
  await button(page, '添加邀请有礼').tap()
  // The list is full, so the first attempt adds nothing. Removing 日本拍卖 makes the room that the
  // second attempt needs.
  await expect(page.getByText('添加数量已达上限')).toBeVisible()
  await expect(button(page, '移除煤炉')).toHaveAccessibleName('移除煤炉折扣')
  await tile(page, '日本拍卖').getByRole('button').tap()
  await button(page, '添加邀请有礼').tap()
  await dragTile(page, tile(page, '邀请有礼'), tile(page, 'RAKUMA'), 'finger')
  await button(page, '保存').tap()
  await expect(page).toHaveURL(/more_tools\/index/)

  await page.goto('/#/pages/index/index')
  // Going to an address that differs only after the `#` does not load the document again, so the
  // restart has to be made explicitly.
  await page.reload()
  await expect(onHome(page)).toHaveText(['煤炉', '邀请有礼', 'RAKUMA', '跳蚤市场', '乐天市场'])
})

test('a tool and a site open from the page of all tools', async ({ page }) => {
  await page.goto('/#/subPackages/pages/more_tools/index')
  await button(page, '竞拍专区').tap()
  await expect(page).toHaveURL(/auction\/index/)
  await page.goBack()
  await button(page, '展开').tap()
  await page.getByRole('group', { name: '我的工具' }).getByText('骏河屋').tap()
  await expect(page).toHaveURL(/siteValue=SURUGA/)
})

test('freight is worked out from Japan and from Korea, and the tab is remembered', async ({ page }) => {
  await page.goto('/#/subPackages/pages/calculate/calculate')
  await expect(page.getByText('中华人民共和国（不含港澳台地区）')).toBeVisible()
  await page.getByLabel('货物重量').fill('1200')
  await button(page, '确定').tap()
  await expect(page.locator('.quote')).toHaveCount(4)
  await expect(page.locator('.quote').first()).toContainText('合计：2,000日元')

  // This route holds for the rest of the test, also after the reload, so the Korean quote at the
  // end has to come by another call. The four quotes already shown must outlast the failure.
  await page.route(/getTransFee/, route => route.abort())
  await button(page, '确定').tap()
  await page.getByRole('dialog', { name: '查询失败' }).getByRole('button').tap()
  await expect(page.locator('.quote')).toHaveCount(4)

  await page.getByRole('tab', { name: '韩淘' }).tap()
  await expect(page.locator('.quote')).toHaveCount(0)
  await page.reload()
  await expect(page.getByText('中华人民共和国（不含港澳台地区）')).toBeVisible()
  await page.getByLabel('货物重量').fill('500')
  await button(page, '确定').tap()
  // The tab was not tapped again after the reload, so a Korean carrier here proves that it was
  // remembered.
  await expect(page.locator('.quote').first()).toContainText('韩国EMS')
})
