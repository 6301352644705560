import { expect, test } from '../brisoma'
import { button } from './steps'

test.use({ loggedIn: true })

test('a buyer who is no member is invited, and his consent is recorded with the order', async ({ page, service }) => {
  const { orders, users, consents } = service.world
  const [user] = users.list
  user.info.isActiveVIP = false
  const { orderNo } = orders.make(user, 'buying')
  await page.goto(`/#/subPackages/pagesOther/payResult/index?orderNo=${orderNo}`)
  await button(page, '立即免费开通').click()
  await expect(page).toHaveURL(/newVip\?from=vipDialog/)
  expect(user.info.isActiveVIP).toBe(true)
  await expect.poll(() => consents).toMatchObject([{ sceneCode: 'MEMBERSHIP_AGREEMENT', extraData: { orderId: orderNo } }])
})

test('the pickup stores tell how far they are from where the user last was', async ({ page }) => {
  await page.addInitScript(() => Object.assign(localStorage, { user_latitude: '31.2046', user_longitude: '121.4372' }))
  await page.goto('/#/pages/users/goods_details_store/index')
  await expect(button(page, '距离1.11千米')).toBeVisible()
})
