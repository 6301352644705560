import { payResultPage } from '@/domain/payment/resultAddress'
import { boxOf, emptyCart } from '../cart/cart'
import { button, expectSuccess, payButton, payType } from '../checkout/steps'
import { arriveAt, expect, test } from './phone'

test.use({ loggedIn: true })

test('who goes back while his order is being made finds the goods gone from the cart, and while he pays it is told how that ends', async ({ phone, service }) => {
  const { put, user } = emptyCart(service)
  const items = [put('mercari'), put('mercari')]
  const order = async (item: typeof items[number]) => {
    const cart = await arriveAt(phone, '/subPackages/order_addcart/secondaryCart/index')
    await boxOf(cart, item).tap()
    await button(cart, '立即下单').tap()
    const checkout = await arriveAt(phone, '/order_confirm/')
    await payType(checkout, '微信支付').tap()
    await payButton(checkout).tap()
    return cart
  }
  await phone.open('/subPackages/order_addcart/secondaryCart/index')
  service.faults.add({ path: 'order/create', delay: 3000, times: 1 })
  const cart = await order(items[0])
  await expect.poll(() => phone.toasts).toContain('订单支付中')
  phone.pressBack()
  await arriveAt(phone, '/subPackages/order_addcart/secondaryCart/index')
  await expect(boxOf(cart, items[0])).toBeVisible()
  await expect(boxOf(cart, items[0])).toBeHidden()

  await order(items[1])
  await expect.poll(() => phone.dialogs).toHaveLength(1)
  phone.pressBack()
  const result = await arriveAt(phone, payResultPage)
  phone.dialogs[0].press('确认支付')
  await expectSuccess(result)
  expect(service.world.ledger.paymentsFor(service.world.orders.of(user)[0].orderNo)).toHaveLength(1)
})
