/*
 * Follows the user from the pay result page: to a recommended product that is bought in turn, to
 * the invitation to become a member, and, apart from any order, to the list of pickup stores.
 * Orders are made directly in the sandbox's world, so the tests start at the result without paying
 * first. What the page reported or agreed to is then read back from the service.
 */
import { lineOf } from '../../sandbox/world/buying/lines'
import { expect, test } from '../brisoma'
import { chooseBasicPhotos, picker, plainOffer } from '../buying/steps'
import { button, expectSuccess, payButton, reportsOf } from './steps'

test.use({ loggedIn: true })

test('a recommended product is bought, and its reports carry one chain from the tap to the next result', async ({ page, service }) => {
  const { orders, users, products } = service.world
  const recommended = plainOffer(service, 'RAKUMA', offer => products.like(offer).length > 0)
  // The order is for a product like the recommended one, so that the result page has a reason to
  // show the recommended one by its title.
  const bought = products.like(recommended)[0]
  const { orderNo } = orders.make(users.list[0], 'buying', { lines: [lineOf(bought)] })
  await page.goto(`/#/subPackages/pagesOther/payResult/index?orderNo=${orderNo}`)
  await page.getByRole('link', { name: recommended.title }).first().tap()
  await button(page, '立即购买').tap()
  await button(page, '继续购买').tap()
  await expect(picker(page)).toBeVisible()
  await button(page, '立即购买').tap()
  await chooseBasicPhotos(page)
  await expect(page.getByRole('radio', { name: '微信支付' })).toBeChecked()
  // Listening starts before the taps, or the request could be gone by the time it is awaited. It
  // is read after the success page shows.
  const payCall = page.waitForRequest(/pay\/payment/)
  await payButton(page).tap()
  await page.getByText('确认支付').tap()
  await expectSuccess(page)

  expect(JSON.stringify((await payCall).postDataJSON().statContext)).toContain('支付成功页推荐-结算链路漏斗')
  // The Set drops repeated steps but keeps the order of their first appearance, which the next
  // line checks.
  const steps = () => [...new Set(reportsOf(service, 'goods_funnel').map(({ step }) => step))]
  await expect.poll(steps).toEqual(['pay_result_click_goods', 'detail_view', 'detail_buy_now_click', 'pay_success'])
  // One chainId across the steps means that the whole way is told as a single chain.
  expect(new Set(reportsOf(service, 'goods_funnel').map(({ chainId }) => chainId)).size).toBe(1)
  const told = reportsOf(service, /^(?:gs_chain@@)?product_detail|^goods_funnel/)
  // Some reports name the product goodsId and others 商品ID, so whichever is there is taken.
  expect(new Set(told.map(({ goodsId, 商品ID }) => goodsId ?? 商品ID))).toEqual(new Set([recommended.id]))
  // The fourth part of a name split at @@ is its number in the chain; polling leaves time for
  // later reports.
  const chain = () => new Set(reportsOf(service, /支付成功页推荐/).map(({ name }) => name.split('@@')[3]))
  await expect.poll(chain).toEqual(new Set(['1', '2', '3', '4', '5', '6', '7']))
})

test('a buyer who is no member is invited, and his consent is recorded with the order', async ({ page, service }) => {
  const { orders, users, consents } = service.world
  const [user] = users.list
  // Changed before the page loads, as the invitation depends on it.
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
