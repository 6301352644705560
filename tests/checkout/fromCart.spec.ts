/*
 * Walks from the shopping cart to payment in a browser and compares what the page shows with what
 * the sandbox service recorded. Both tests leave one offer in the cart, confirm the order and pay
 * from there; the reports are polled from the service's statistics log, since they may arrive
 * after the page has moved on.
 */
import { expect, test } from '../brisoma'
import { boxOf, cartAddress, emptyCart } from '../cart/cart'
import { button, expectSuccess, payButton, payType, reportsOf, total } from './steps'

test.use({ loggedIn: true })

test('from the cart to a paid order: the funnel goes along, and what was bought has left the cart', async ({ page, service }) => {
  const item = emptyCart(service).put('RAKUTEN')
  // The same sum is expected in two forms: a price of 2,000 gives 2550, which the page shows
  // grouped as 2,550 and the reports carry as the plain string 2550.
  const withFreight = item.price + 550
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await button(page, '立即下单').tap()
  await expect(payType(page, '微信支付')).toBeChecked()
  await expect(total(page)).toContainText(withFreight.toLocaleString('en'))
  await payButton(page).tap()
  await page.getByText('确认支付').tap()
  await expectSuccess(page)
  await expect(page).toHaveURL(/gsChain=cart_base/)
  for (const step of ['order_confirm_view', 'order_submit_click', 'payment_initiate'])
    await expect.poll(() => reportsOf(service, new RegExp(`@@${step}@@.*购物车基础链路`))).toMatchObject([{ 最终支付金额: String(withFreight) }])
  await button(page, '返回').tap()
  await expect(page.getByText('购物车暂无商品')).toBeVisible()
})

test('who gives up at the pay password has begun to pay all the same, once', async ({ page, service }) => {
  const item = emptyCart(service).put('RAKUTEN')
  await page.goto(cartAddress)
  await boxOf(page, item).tap()
  await button(page, '立即下单').tap()
  await payType(page, '余额支付').click()
  await payButton(page).tap()
  await page.getByRole('dialog').filter({ hasText: '支付金额' }).getByRole('button', { name: '关闭' }).tap()
  await expect(page).toHaveURL(/order_list/)
  await expect.poll(() => reportsOf(service, /@@payment_initiate@@.*购物车基础链路/)).toHaveLength(1)
})
