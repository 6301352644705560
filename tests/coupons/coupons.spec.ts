/*
 * Plays a user of the coupon centre, who claims one coupon, several or all, and finds them again
 * among his own. The pages are driven by touch, while service.world supplies the offers and is
 * changed or read directly where others claim or a result is counted; the first user in its list
 * is the one logged in. Faults are set before the tap whose call they are to hit. On a card, 1/3
 * means one claimed of three that he may have.
 */
import type { Page } from '@playwright/test'
import { told } from '../account/steps'
import { expect, test } from '../brisoma'
import { reportsOf } from '../checkout/steps'
import { tab } from '../controls'
import { button, signIn } from '../signIn'
import { stroke } from '../touch'

const centre = '/#/pages/users/user_get_coupon/index'
/**
 * Serves the centre as well as the user's own coupons. The locator is looked up anew at each use,
 * so after a change of page it finds the card there.
 */
const card = (page: Page, name: string) => page.getByRole('group', { name, exact: true })

/** Holds the button of an offer until the question for a number of copies is there. */
async function claimSeveral(page: Page, name: string) {
  // The button is named differently once a copy has been claimed and more are left. The anchors
  // keep out the button that claims everything, whose name ends the same way.
  const claim = card(page, name).getByRole('button', { name: /^(?:继续)?领取$/ })
  // Hovering scrolls the button into view first. The box is measured from the edge of the
  // viewport, so the touch would miss a button that still lay outside.
  await claim.hover()
  const { x, y } = (await claim.boundingBox())!
  const finger = await page.context().newCDPSession(page)
  // A touch is sent without its end, so the finger stays down until the number field has appeared.
  // Playwright's tap would lift it at once and claim a single copy.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 20, y: y + 10 }] })
  const count = page.getByRole('dialog').getByRole('spinbutton')
  await count.waitFor()
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  return count
}

test('a guest logs in, and finds the offers of the site that the link names', async ({ page }) => {
  await page.goto(`${centre}?site=SURUGA`)
  // A guest is asked to log in first. The site named in the address has to survive the login,
  // which the two cards below show: one of that site is there, one of another is not.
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
    // Going to use a coupon also makes its site the current one in the client's storage.
    expect(await page.evaluate(() => localStorage.getItem('SiteValue'))).toBe('SURUGA')
  })

  test('claims several by a long press, and never more than he has seen', async ({ page, service }) => {
    await page.goto(centre)
    const count = await claimSeveral(page, '全站满减券')
    // The first confirmation claims nothing: 9 is lowered to the 3 that are allowed, and the user
    // is told. Only the second one, with 3 in view, claims them.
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
    // Claims the coupon for the same user behind the page's back, after its button was found
    // enabled. The page still offers what can no longer be had.
    service.world.coupons.claim(service.world.users.list[0], 604)
    await button(page, '一键领取').tap()
    await told(page, '没有领到优惠券')
    await expect(button(page, '一键领取')).toBeDisabled()

    await tab(page, '全部').tap()
    await expect(card(page, '乐天满减券')).toContainText('可领取：0/1')
    // Two others claim after the card was drawn with 0/1, so the tap below meets an offer that has
    // run out.
    for (const other of [service.world.users.list[1], service.world.users.register('13600136000')])
      service.world.coupons.claim(other, 603)
    await card(page, '乐天满减券').getByRole('button', { name: '领取', exact: true }).tap()
    await told(page, '优惠券已被领完')
    await expect(card(page, '乐天满减券')).toContainText('已抢完')
  })

  test('is congratulated for what he was given, though an answer got lost', async ({ page, service }) => {
    const offer = card(page, '全站满减券')
    const claim = offer.getByRole('button', { name: /^(?:继续)?领取$/ })
    await page.goto(centre)
    await expect(offer).toContainText('可领取：0/3')
    // The service carries out the claim, but the client gets no answer. Going from 0/3 to exactly
    // 1/3 shows that the claim is neither missed nor made twice.
    service.faults.add({ path: 'coupon/receive', loseAnswer: true, times: 1 })
    await claim.tap()
    await told(page, '领取成功')
    await expect(offer).toContainText('可领取：1/3')

    service.faults.add({ path: 'coupon/receive', loseAnswer: true, times: 1 })
    // The number is left as the dialog proposes it, which adds one copy: 1/3 becomes 2/3.
    await claimSeveral(page, '全站满减券')
    await button(page, '确认').tap()
    await expect(offer).toContainText('可领取：2/3')

    // Here the claim is answered, and only how the offer stands since can't be read.
    service.faults.add({ path: 'coupons', code: 500, message: '系统繁忙', times: 1 })
    await claim.tap()
    // The page has to arrive at three without reading the offers anew. With 3/3 nothing is left to
    // claim, so the card offers to use the coupon instead.
    await expect(offer).toContainText('可领取：3/3')
    await expect(offer.getByRole('button', { name: '去使用' })).toBeVisible()

    service.faults.add({ path: 'coupon/receive/all', loseAnswer: true, times: 1 })
    await button(page, '一键领取').tap()
    await told(page, '领取成功')
    await expect(button(page, '一键领取')).toBeDisabled()
  })

  test('claims all that one site has, and no failures are reported', async ({ page, service }) => {
    await page.goto(`${centre}?site=SURUGA`)
    await button(page, '一键领取').tap()
    await told(page, '领取成功')
    // The report may arrive later than the message on the screen, hence the polling. The number of
    // failures is sent as text.
    await expect.poll(() => reportsOf(service, 'coupon_center_batch_claim_result')).toMatchObject([{ 领取失败数量: '0', 结果: 'success' }])
  })

  test('finds what he has spent and what has lapsed in the history', async ({ page, service }) => {
    const [user] = service.world.users.list
    // Set before the page is opened: a coupon with status 1 is missing from the current ones and
    // stands in the history as used.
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
