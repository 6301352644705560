import type { Page } from '@playwright/test'
import { told } from '../account/steps'
import { expect, test } from '../brisoma'
import { tab } from '../controls'
import { button, signIn } from '../signIn'
import { stroke } from '../touch'

const centre = '/#/pages/users/user_get_coupon/index'
const card = (page: Page, name: string) => page.getByRole('group', { name, exact: true })

test('a guest logs in, and finds the offers of the site that the link names', async ({ page }) => {
  await page.goto(`${centre}?site=SURUGA`)
  await page.locator('uni-modal').getByText('确定').tap()
  await signIn(page)
  await expect(card(page, '骏河屋无门槛券')).toBeVisible()
  await expect(card(page, '煤炉9折券')).toHaveCount(0)
})

test.describe('a user', () => {
  test.use({ loggedIn: true })

  test('claims one coupon and then all, finds them among his own, and goes to use one', async ({ page }) => {
    await page.goto(centre)
    await tab(page, '通用券').tap()
    await card(page, '煤炉9折券').getByRole('button', { name: '领取', exact: true }).tap()
    await expect(card(page, '煤炉9折券')).toContainText('去使用')
    await tab(page, '全部').tap()
    await expect(card(page, '煤炉9折券')).toContainText('可领取：1/1')

    await button(page, '一键领取').tap()
    await expect(card(page, '全站满减券')).toContainText('继续领取')
    await button(page, '券包').tap()
    await expect(page).toHaveURL(/user_coupon/)
    await expect(card(page, '新人专享券')).toBeAttached()
    await stroke(page, { x: 330, y: 420 }, -280)
    await expect(tab(page, '通用券')).toHaveAttribute('aria-selected', 'true')

    await button(page, '筛选').tap()
    await page.getByRole('dialog').getByText(/^骏河屋 \(/).tap()
    await button(page, '确定').tap()
    await tab(page, '全部').tap()
    await expect(card(page, '手办专享券')).toBeAttached()
    await expect(card(page, '煤炉9折券')).toHaveCount(0)
    await card(page, '骏河屋无门槛券').getByRole('button', { name: '去使用' }).tap()
    await expect(page).toHaveURL(/(?:goods_cate|template_based).*sourcePage/)
    expect(await page.evaluate(() => localStorage.getItem('SiteValue'))).toBe('SURUGA')
  })

  test('claims several by a long press, and never more than he has seen', async ({ page, service }) => {
    await page.goto(centre)
    const claim = card(page, '全站满减券').getByRole('button', { name: '领取', exact: true })
    await claim.hover()
    const { x, y } = (await claim.boundingBox())!
    const finger = await page.context().newCDPSession(page)
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 20, y: y + 10 }] })
    const count = page.getByRole('dialog').getByRole('spinbutton')
    await count.waitFor()
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })

    await count.fill('9')
    await button(page, '确认').tap()
    await told(page, '最多领取3张优惠券')
    await expect(count).toHaveValue('3')
    await button(page, '确认').tap()
    await expect(card(page, '全站满减券')).toContainText('可领取：3/3')
    expect(service.world.users.list[0].coupons.filter(({ couponId }) => couponId === 601)).toHaveLength(3)
  })

  test('is told so when others were quicker', async ({ page, service }) => {
    await page.goto(`${centre}?type=3`)
    await expect(button(page, '一键领取')).toBeEnabled()
    service.world.coupons.claim(service.world.users.list[0], 604)
    await button(page, '一键领取').tap()
    await told(page, '没有领到优惠券')
    await expect(button(page, '一键领取')).toBeDisabled()

    await tab(page, '全部').tap()
    await expect(card(page, '乐天满减券')).toContainText('可领取：0/1')
    for (const other of [service.world.users.list[1], service.world.users.register('13600136000')])
      service.world.coupons.claim(other, 603)
    await card(page, '乐天满减券').getByRole('button', { name: '领取', exact: true }).tap()
    await told(page, '优惠券已被领完')
    await expect(card(page, '乐天满减券')).toContainText('已抢完')
  })

  test('finds what he has spent and what has lapsed in the history', async ({ page, service }) => {
    const [user] = service.world.users.list
    user.coupons[0].status = 1
    await page.goto('/#/pages/users/user_coupon/index')
    await expect(card(page, '周末狂欢券')).toContainText('未开始')
    await expect(card(page, '新人专享券')).toHaveCount(0)
    await button(page, '查看历史优惠券').tap()
    await expect(card(page, '新人专享券')).toContainText('已使用')
    await tab(page, '已过期').tap()
    await expect(card(page, '支付宝立减券')).toContainText('已失效')
  })
})
