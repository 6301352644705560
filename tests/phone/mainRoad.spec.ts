/*
 * Walks one purchase from the sign-in to the order's details, once for each system the phone model
 * knows. Each step waits for its page by arriveAt and works in the view it gives. The tab pages'
 * views are kept in home and centre and used again after other pages have come and gone. At the
 * end the ledger has to agree with what the pages showed.
 */
import type { Locator } from '@playwright/test'
import { homePage, loginPage, searchPage, siteResultsPage } from '@/config/pages'
import { detailsPage } from '@/domain/links/goodsPage'
import { payResultPage } from '@/domain/payment/resultAddress'
import { demoAccount } from '../../sandbox/world/users'
import { button, chooseBasicPhotos, picker, plainOffer } from '../buying/steps'
import { boxOf, emptyCart } from '../cart/cart'
import { expectSuccess, payButton, payType } from '../checkout/steps'
import { passGates } from '../signIn'
import { systems } from './device/model'
import { arriveAt, expect, fieldOf, test } from './phone'

/** The keyboard comes by itself, and each digit fills a cell. */
async function keyIn(dialog: Locator, digits: string) {
  // Nothing here taps the input, so this fails if the dialog does not take the focus by itself.
  await expect(dialog.locator('input')).toBeFocused()
  for (const [typed, digit] of [...digits].entries()) {
    // The index is also the number of digits already in: before the third digit two dots must
    // stand. Waiting for them keeps a digit from being typed before the last one is drawn.
    await expect(dialog.locator('.dot')).toHaveCount(typed)
    await dialog.locator('input').press(digit)
  }
}

for (const system of systems) {
  test.describe(system, () => {
    test.use({ system })

    test('the main road: sign in, search, product, cart, checkout, pay, order', async ({ phone, service }) => {
      test.slow()
      const { orders, ledger } = service.world
      const { user } = emptyCart(service)
      const offer = plainOffer(service, 'mercari', ({ byShop, kind }) => byShop && kind !== 'badge')

      const home = await arriveAt(phone, homePage)
      if (system === 'iOS') {
        await expect(home.getByRole('dialog', { name: '服务协议和隐私政策' })).toBeInViewport()
        // The count is taken at once, without waiting, while the consent is still open: no
        // products may have come before it.
        expect(await home.locator('.product-card').count()).toBe(0)
        await button(home, '同意').tap()
      }
      await home.locator('.tabbar').getByText('我的').tap()
      const centre = await arriveAt(phone, '/pages/my/index')
      await button(centre, '前往登录/注册').tap()
      const login = await arriveAt(phone, loginPage)
      await button(login, '账号登录').tap()
      await fieldOf(login, '请输入手机号或邮箱').fill(demoAccount.phone)
      await fieldOf(login, '请填写密码').fill(demoAccount.password)
      await button(login, '登录').tap()
      await passGates(login)
      // This view was opened before the login, so the name shows that a page already standing
      // takes up the new user.
      await expect(centre.getByText(user.info.nickname)).toBeVisible()
      // The name can appear while the login page is still in front, and the tab bar must not be
      // tapped before that has gone.
      await expect.poll(phone.address).not.toContain(loginPage)

      await centre.locator('.tabbar').getByText('首页').tap()
      await arriveAt(phone, homePage)
      await home.locator('.header .search').tap()
      const keywords = (await arriveAt(phone, searchPage)).locator('.search-box input')
      await keywords.fill(offer.title)
      await keywords.press('Enter')
      const results = await arriveAt(phone, siteResultsPage)
      await results.getByLabel(offer.title).first().tap()

      const product = await arriveAt(phone, `${detailsPage}?id=${offer.id}`)
      await button(product, '加入购物车').tap()
      await button(product, '继续购买').tap()
      await expect(picker(product)).toBeVisible()
      // Closes the picker by the back key, and it has to open again below for the purchase to go
      // on.
      phone.pressBack()
      await expect(picker(product)).toBeHidden()
      // A tap right after the picker has come counts as the second one of a double tap, and does nothing.
      await expect(async () => {
        await button(product, '加入购物车').tap()
        // The short limit ends the wait when a tap was swallowed, so that toPass can tap again;
        // after a tap that worked, the loop is over.
        await expect(picker(product)).toBeVisible({ timeout: 3000 })
      }).toPass()
      // From here the picker is known to be open, and this tap leads on to the choice of
      // photographs.
      await button(product, '加入购物车').tap()
      await chooseBasicPhotos(product)
      await expect.poll(() => phone.toasts).toContain('添加购物车成功')
      expect(phone.storage.get('devTools_cache_busCount'), 'events are recorded').toContain('goodsCartUpdate')
      await product.locator('.action-bar').getByText('购物车', { exact: true }).tap()

      const cart = await arriveAt(phone, '/secondaryCart/')
      await boxOf(cart, offer).tap()
      await button(cart, '立即下单').tap()

      const checkout = await arriveAt(phone, '/order_confirm/')
      await payType(checkout, '余额支付').tap()
      // The choice must have been taken before the pay button is tapped, as the password keyed in
      // next belongs to paying from the balance.
      await expect(payType(checkout, '余额支付')).toBeChecked()
      await payButton(checkout).tap()
      await keyIn(checkout.getByRole('dialog'), demoAccount.payPassword)

      const result = await arriveAt(phone, payResultPage)
      await expectSuccess(result)
      const [{ orderNo }] = orders.of(user)
      // Exactly one payment may stand for the order: none or a second one fails the test.
      expect(ledger.paymentsFor(orderNo)).toHaveLength(1)
      await button(result, '查看订单').tap()
      const order = await arriveAt(phone, '/order_details/')
      await expect(order.getByText(orderNo)).toBeVisible()
    })
  })
}
