/*
 * Opens pages that need a login as a guest, declines the login dialog on each, and signs in at the
 * end.
 */
import { expect, test } from '../brisoma'
import { signIn } from '../signIn'
import { button, makeOrder } from './steps'

test('a guest who waves the login away can still log in, and is then shown what he came for', async ({ page, service }) => {
  const { orderNo } = makeOrder(service, 'purchaseFailed')
  const addresses = [
    '/pages/users/order_list/index?status=1',
    '/pages/users/user_return_list/index',
    `/subPackages/pagesOther/order_details/index?order_id=${orderNo}`,
    `/pages/users/goods_logistics/index?orderId=${orderNo}`,
    `/pages/users/goods_return/index?orderId=${orderNo}`,
  ]
  // The last address matters: the login after the loop happens there, and the refund reason looked
  // for belongs to that page. The blank page forces a reload each time.
  for (const address of addresses) {
    await page.goto('about:blank')
    await page.goto(`/#${address}`)
    await page.locator('uni-modal').getByText('取消').tap()
    await expect(button(page, '登录'), address).toBeVisible()
  }
  await button(page, '登录').tap()
  await signIn(page)
  await expect(page.getByRole('radio', { name: '不想要了' })).toBeVisible()
})
