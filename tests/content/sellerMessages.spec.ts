/*
 * Follows what a buyer writes to a seller: a question, a bargain, a request to be allowed to buy,
 * and the list where such messages are found again. The tests change offers in the service's world
 * before opening a page, and the bargain also moves its order and the clock there between two
 * visits. Faults are added just before the tap whose call they are meant for.
 */
import type { Service } from '../../sandbox/service'
import { hour } from '../../sandbox/world/time'
import { expect, test } from '../brisoma'
import { button } from '../buying/steps'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true })

const myMessages = '/#/subPackages/pages/myMessage/newIndex'

/**
 * Changes the service's own offer, so it must run before the page is opened. The amounts in the
 * bargain test rest on the price of 8000: the page proposes 7,600, which is 5 percent less.
 */
function bargainable(service: Service) {
  const offer = offerOf(service, 'mercari')
  return Object.assign(offer, { price: 8000, updated: Date.now() })
}

test('a question to a seller shows among my messages, leads to its product and can be cancelled, though the answer got lost', async ({ page, service }) => {
  const offer = bargainable(service)
  await page.goto(goodsAddress(offer))
  await button(page, '我要留言').tap()
  await page.getByRole('tab', { name: '商品咨询' }).tap()
  await page.getByLabel('留言内容').fill('请问有划痕吗？')
  await button(page, '提交').tap()
  await expect(page.getByText('提交成功')).toBeVisible()

  // With another product opened in between, the title found later shows that the card's link led
  // back to the right one.
  await page.goto(goodsAddress(offerOf(service, 'RAKUMA')))
  await page.goto(myMessages)
  const card = page.locator('.message-card', { hasText: '请问有划痕吗？' })
  // The call to userRead fails, and the link must lead to the product all the same.
  service.faults.add({ path: 'user/message/userRead', code: 500 })
  await card.getByRole('link').tap()
  await expect(page.locator('.summary .title')).toHaveText(offer.title)
  await page.goBack()

  // One message stands here before anything is cancelled, so the end of the test looks for the
  // card itself instead of a count.
  await page.getByRole('tab', { name: '取消/退款' }).tap()
  await expect(page.getByText('共1条留言')).toBeVisible()
  await page.getByRole('tab', { name: '审核中' }).tap()
  service.faults.add({ path: 'user/message/cancel', loseAnswer: true, times: 1 })
  await card.getByRole('button', { name: '取消留言' }).tap()
  await button(page, '确定').tap()
  await expect(page.getByText('取消成功')).toBeVisible()
  await expect(card).toHaveCount(0)
  await page.getByRole('tab', { name: '取消/退款' }).tap()
  await expect(card).toContainText('已取消')
})

test('a bargain goes to the checkout at the highest price that the user accepts, and is then bought once, though the answer got lost', async ({ page, service }) => {
  const { users: { list: [user] }, preOrders, orders, clock } = service.world
  const offer = bargainable(service)
  await page.goto(goodsAddress(offer))
  await button(page, '我要留言').tap()
  await expect(page.getByLabel('议价金额')).toHaveValue('7,600')
  // A limit equal to the bargain of 7600 is refused, since it has to lie above it. 7800 passes.
  await page.getByLabel('可接受最高心理价位').fill('7600')
  await button(page, '确认购买并留言').tap()
  await expect(page.getByText('最高心理价位不能低于或等于议价金额')).toBeVisible()
  await page.getByLabel('可接受最高心理价位').fill('7800')
  await button(page, '确认购买并留言').tap()
  await page.waitForURL(/order_confirm.*orderType=message&orderCartType=1&messageType=1/)

  // Places the order directly in the service's world, with the number taken from the checkout's
  // address. What is to be paid is the accepted limit of 7800, not the 7600 asked for.
  const order = orders.place(preOrders.get(user, page.url().match(/preOrderNo=(\w+)/)![1]), { kind: 'message' })
  expect(order.price.payFee).toBe(7800)
  orders.move(order, 'buying')
  clock.advance(hour)
  await page.goto(`${myMessages}?current=1`)
  await page.locator('.message-card', { hasText: offer.title }).getByRole('button', { name: '立即购买' }).tap()
  service.faults.add({ path: 'user/messageInfo/buyNow', loseAnswer: true, times: 1 })
  const purchases: string[] = []
  page.on('request', request => request.url().includes('buyNow') && purchases.push(request.url()))
  // Both clicks run in one script, so neither an answer nor a redraw can come between them. Two
  // taps from outside would give the dialog time to close. One request is expected although its
  // answer is lost.
  await button(page, '确定').evaluate((confirm: HTMLElement) => [confirm.click(), confirm.click()])
  await page.waitForURL(/order_list\/index\?status=1/)
  expect(purchases).toHaveLength(1)
})

test('what only the seller\'s consent can buy is applied for, after a last question', async ({ page, service }) => {
  // The wish takes the place of the usual test in offerOf, which passes over offers that have
  // purchase set.
  await page.goto(goodsAddress(offerOf(service, 'mercari', ({ purchase }) => purchase === 'manual')))
  await page.getByText('申请购买').tap()
  await expect(page.getByRole('dialog').getByRole('tab')).toHaveText(['能否购买', '商品咨询'])
  await button(page, '确认购买并留言').tap()
  await button(page, '确定').tap()
  await page.waitForURL(/order_confirm.*messageType=2/)
})

test('the filter narrows every tab, but answers only where there can be any', async ({ page }) => {
  await page.goto(`${myMessages}?current=1`)
  await expect(page.locator('.message-card')).toHaveCount(2)
  await button(page, '筛选').tap()
  await page.getByText('有新消息').tap()
  await button(page, '确定').tap()
  // A list in toHaveText fixes the number of cards too: of the two before, one is left. The filter
  // isn't touched again before the next tab is opened.
  await expect(page.locator('.message-card')).toHaveText([/卖家有新的回复/])
  await page.getByRole('tab', { name: '审核中' }).tap()
  await expect(page.locator('.message-card')).toHaveText([/商品议价/])
})
