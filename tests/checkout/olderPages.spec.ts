/*
 * Opens older payment pages by their addresses, with orders and recharges prepared directly in the
 * sandbox world. What the world knows about a payment decides what must be shown, not what the
 * address claims. Where a page depends on stored data or on a special answer, that is put in place
 * before the page is opened.
 */
import type { Service } from '../../sandbox/service'
import { expect, test } from '../brisoma'

test.use({ loggedIn: true })

const resultPage = '/#/subPackages/pages/paymentResult/index'

const unpaidOrder = ({ world }: Service) => world.orders.make(world.users.list[0], 'unpaid', {})

for (const payType of ['weixin', 'alipay', 'cardpay', 'paypal'] as const) {
  test(`an order that ${payType} hasn't paid isn't shown as paid, whatever the address says`, async ({ page, service }) => {
    const { orderNo, invoice } = unpaidOrder(service)
    service.world.payments.begin(invoice, payType)
    // The query claims success in several ways at once, while the payment has been begun but not
    // paid; the page has to side with the service.
    await page.goto(`${resultPage}?order_id=${orderNo}&status=1&paypal=success&paymentId=1&PayerID=2&token=3`)
    await expect(page.getByRole('heading', { name: '订单支付异常' })).toBeVisible()
    await expect(page.getByText('未支付金额')).toBeVisible()
  })
}

test('a paid recharge leads to the bills', async ({ page, service }) => {
  const { payments, users } = service.world
  const recharge = payments.recharge(users.list[0], 3000)
  payments.pay(recharge)
  await page.goto(`${resultPage}?out_trade_no=${recharge.orderNo}&type=recharge`)
  await expect(page.getByRole('heading', { name: '充值成功' })).toBeVisible()
  await page.getByRole('button', { name: '查看订单' }).click()
  await expect(page).toHaveURL(/user_bill/)
})

test('the code of JKO Pay counts down until its order is paid', async ({ page, service }) => {
  const { orderNo, invoice } = unpaidOrder(service)
  service.world.payments.begin(invoice, 'jkopay')
  // The timeout is in seconds since 1970. 7200 seconds ahead is 120 minutes, so the timer soon
  // reads something like 119:58, and the pattern still fits down to 100:00, which leaves a slow
  // machine twenty minutes.
  const data = { orderNo, qrImg: '/pictures/banners/3.svg', paymentAmount: 1500, qrTimeout: Math.floor(Date.now() / 1000) + 7200 }
  // Runs before the page's own scripts, in every document that loads. A full reload on the way to
  // the result would therefore store the entry again, and the check for null below relies on there
  // being none.
  await page.addInitScript(data => localStorage.setItem('streetPayment', JSON.stringify({ type: 'object', data })), data)
  await page.goto('/#/subPackages/pages/streetPayment/index')
  await expect(page.getByRole('timer')).toHaveText(/1\d\d:\d\d后失效/)
  service.world.payments.pay(invoice)
  await expect(page).toHaveURL(/payResult.*payType=jkopay/)
  await expect.poll(() => page.evaluate(() => localStorage.getItem('streetPayment'))).toBeNull()
})

test('a forwarding fee that is paid during the anniversary wins a prize, also at the second asking', async ({ page, service }) => {
  service.world.greetings.isAnniversary = true
  // Answers the first request alone; later ones go through to the service. The dialog must name 20
  // points, which this answer lacks, so the page has to ask twice.
  await page.route(/payPrize/, route => route.fulfill({ json: { code: 200, data: { prize: { fragmentIden: 'A', score: '' } } } }), { times: 1 })
  await page.goto(`/#/subPackages/pagesOther/mould/transPay?data=${encodeURIComponent(JSON.stringify({ transNo: 'T1', package: 'prepay_id=1' }))}`)
  await page.getByText('确认支付').click()
  await expect(page.getByRole('dialog', { name: '惊喜奖励' })).toContainText(/碎片B\s*转运20积分/)
})
