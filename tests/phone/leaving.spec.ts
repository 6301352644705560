/*
 * Leaves the checkout at awkward moments: while the order is being made, while the payment is
 * open, and while the checkout page is still sliding in. The delays set in the service's faults
 * hold requests open long enough for the back key or further taps to come between. What counts
 * afterwards is the page in front, the goods in the cart and the payments in the ledger.
 */
import type { Locator } from '@playwright/test'
import type { Phone } from './device'
import { detailsPage } from '@/domain/links/goodsPage'
import { payResultPage } from '@/domain/payment/resultAddress'
import { plainOffer } from '../buying/steps'
import { boxOf, emptyCart } from '../cart/cart'
import { button, expectSuccess, payButton, payType } from '../checkout/steps'
import { arriveAt, expect, test } from './phone'

test.use({ loggedIn: true })

test('who goes back while his order is being made finds the goods gone from the cart, and while he pays it is told how that ends', async ({ phone, service }) => {
  const { put, user } = emptyCart(service)
  const items = [put('mercari'), put('mercari')]
  // Goes the whole way from the cart to the pay button and gives back the cart's view, in which
  // the caller can watch the goods.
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
  // Only the first order is held for three seconds; the second goes through without delay and
  // reaches the payment.
  service.faults.add({ path: 'order/create', delay: 3000, times: 1 })
  const cart = await order(items[0])
  await expect.poll(() => phone.toasts).toContain('订单支付中')
  phone.pressBack()
  await arriveAt(phone, '/subPackages/order_addcart/secondaryCart/index')
  // The order of these two checks matters: the goods are still there on the way back, and go only
  // when the delayed order has been made.
  await expect(boxOf(cart, items[0])).toBeVisible()
  await expect(boxOf(cart, items[0])).toBeHidden()

  await order(items[1])
  await expect.poll(() => phone.dialogs).toHaveLength(1)
  phone.pressBack()
  const result = await arriveAt(phone, payResultPage)
  // The payment is confirmed only after its page was left, so the result page must learn of it
  // while it is already in front.
  phone.dialogs[0].press('确认支付')
  await expectSuccess(result)
  expect(service.world.ledger.paymentsFor(service.world.orders.of(user)[0].orderNo)).toHaveLength(1)
})

test.describe('who taps again while the checkout slides in gets a single one', () => {
  // Abroad nobody is asked for photographs.
  test.beforeEach(({ service }) => {
    service.world.users.list[0].info.areaCode = 'TW'
  })

  async function expectOneCheckout(phone: Phone, from: string, order: Locator) {
    // Taps count down only once the checkout's address is seen. If that is after the second tap,
    // tapsLeft goes 3, 3, 2, 1, 0: four taps in all, two of them after the change.
    for (let tapsLeft = 3; tapsLeft > 0; tapsLeft -= Number(phone.address().includes('/order_confirm/')))
      await order.tap()
    await phone.settle()
    // One press must be enough to return; a second checkout beneath the first would still be in
    // front.
    phone.pressBack()
    await arriveAt(phone, from)
  }

  test('from the cart', async ({ phone, service }) => {
    const item = emptyCart(service).put('mercari')
    service.faults.add({ path: 'cart/pre/order/check', delay: 250 })
    await phone.open('/subPackages/order_addcart/secondaryCart/index')
    const cart = await phone.view()
    await boxOf(cart, item).tap()
    await expectOneCheckout(phone, '/secondaryCart/', button(cart, '立即下单'))
  })

  test('from a product that asks for nothing more', async ({ phone, service }) => {
    const offer = plainOffer(service, 'mercari', ({ byShop }) => !byShop)
    service.faults.add({ path: /pre.?order/i, delay: 250 })
    await phone.open(`${detailsPage}?id=${offer.id}&siteValue=MERCARI`)
    const product = await phone.view()
    await button(product, '立即购买').tap()
    await button(product, '继续购买').tap()
    await expectOneCheckout(phone, detailsPage, button(product, '立即购买'))
  })
})
