/*
 * Follows bids through the auction centre, from payment to a win, a loss, a refund or the end of
 * the time to pay. Apart from the deposit tests, each takes a bid in a given state from the
 * service's world and finds its card by the offer's title. Rivals, closings and expiry are made
 * directly in that world between two steps on the page, which then has to catch up by being
 * reopened, by a change of tab or by itself. Bids are looked up by state, so a test must hold on
 * to one before a step changes it.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { BidState } from '../../sandbox/world/buying/bids'
import { lineOf } from '../../sandbox/world/buying/lines'
import { expect, test } from '../brisoma'
import { button, payFromBalance } from '../checkout/steps'
import { tab } from '../controls'
import { offerOf } from '../goods'
import { typePayPassword } from '../payPassword'

// The phone of somebody who has travelled: what the service writes is still China's time.
test.use({ loggedIn: true, timezoneId: 'Asia/Tokyo' })

/**
 * Gives the first match among the first user's bids. The `!` hides a missing one from the
 * compiler, and the test then breaks where the bid is used.
 */
const demoBid = ({ world }: Service, state: BidState, site = 'YAHOO-AUCTIONS') =>
  world.bids.of(world.users.list[0]).find(bid => bid.state === state && bid.offer.site === site)!
const cardOf = (page: Page, title: string) => page.getByRole('group', { name: title, exact: true })

/** Afresh: a browser would show the centre that lies below, on its old tab. */
async function openCentre(page: Page, statusId: number) {
  await page.goto('about:blank')
  await page.goto(`/#/subPackages/pages/auction/index?statusId=${statusId}`)
}

test.beforeEach(({ service }) => {
  const [user] = service.world.users.list
  // Tops up the balance, from which these tests pay, so that none stops for lack of money.
  service.world.ledger.adjust(user, 'balance', 2_000_000)
})

test('a bid is paid, outbid, raised, won, and its rest paid', async ({ page, service }) => {
  const { bids } = service.world
  const { offer, amount } = demoBid(service, 'unpaid')
  const card = cardOf(page, offer.title)
  await openCentre(page, 4)
  await card.getByRole('button', { name: /立即付款\(\d\d分\d\d秒\)/ }).tap()
  await page.getByRole('dialog').getByText('余额支付').tap()
  await typePayPassword(page)
  await expect(card).toBeHidden()
  await tab(page, '竞拍中').tap()
  await expect(card).toContainText('当前为最高价')

  // The rival bids behind the page's back, so the centre is opened again to show it.
  bids.rival(offer, amount + 1000)
  await openCentre(page, 0)
  await expect(card).toContainText('被超过')
  await card.getByRole('button', { name: '调整出价' }).tap()
  // The user's own earlier amount isn't enough: a raise has to be above it.
  await page.getByLabel('调整我的出价').fill(String(amount))
  await button(page, '去付款').tap()
  await expect(page.getByText('不得低于之前出价金额')).toBeVisible()
  // A fraction is cut off, not rounded: with an amount of 10,000 the field gets 15000.9 and the
  // request must say 15000.
  await page.getByLabel('调整我的出价').fill(`${amount + 5000}.9`)
  const [request] = await Promise.all([page.waitForRequest(/auctions\/preOrder/), button(page, '去付款').tap()])
  expect(request.postDataJSON()).toMatchObject({ originSite: 'YAHOO-AUCTIONS', orderDetails: [{ auctionsPrice: amount + 5000 }] })
  await payFromBalance(page)

  // The raise by 5000 beat the rival's 1000, so closing the auction now makes this bid the winner.
  bids.close(offer)
  await openCentre(page, 1)
  await card.getByRole('button', { name: /立即付款\(\d\d时/ }).tap()
  await payFromBalance(page)
  await openCentre(page, 1)
  await card.getByRole('button', { name: '查看订单' }).tap()
  await expect(page).toHaveURL(/order_details.*order_id=auctions/)
})

for (const site of ['mercari', 'YAHOO-AUCTIONS'] as const) {
  test(`the deposit on ${site} is paid as one, though its number doesn't tell`, async ({ page, service }) => {
    const { bids, ledger, orders, users } = service.world
    const line = lineOf(offerOf(service, site, ({ auction }) => auction && auction.bids > 0))
    const { order, offer } = bids.add(orders.make(users.list[0], 'unpaid', { kind: 'yahoo_auctions', lines: [{ ...line, price: 90_000 }] }))
    // The order opened at the end of the first test has `auctions` in its number. This one hasn't,
    // so the client can't tell by the number what is being paid. Order and invoice must both get
    // it, or they would no longer belong together.
    const orderNo = 'MA2026122701'
    Object.assign(order, { orderNo })
    Object.assign(order.invoice, { orderNo })
    // Only the auctions' own calls know it, and it has no record before it is paid.
    service.faults.add({ path: /^(order\/detail|pay\/payment|yahoo\/auctions\/detail)/, code: 500, message: '订单不存在' })
    const payFromCentre = async () => {
      await openCentre(page, 4)
      await cardOf(page, offer.title).getByRole('button', { name: /立即付款/ }).tap()
      await page.getByRole('dialog').getByText('余额支付').tap()
    }
    await payFromCentre()
    // The first attempt is left by way of the forgotten password, whose address must name the
    // auction page as the one to return to.
    await button(page, '忘记密码？').tap()
    await expect(page).toHaveURL(/user_pay_pwd.*return_path=.*auction/)
    await payFromCentre()
    await typePayPassword(page)
    await expect(page.getByText('支付成功')).toBeVisible()
    // Payment was begun twice, but must be booked once.
    expect(ledger.paymentsFor(orderNo)).toHaveLength(1)
  })
}

test('a bid whose time to pay is over leaves those that wait for it', async ({ page, service }) => {
  const bid = demoBid(service, 'unpaid')
  // The invoice is now 592 seconds old, which leaves eight of ten minutes' time. The button can
  // still be seen first, and the end falls within the 15 seconds waited below.
  Object.assign(bid.order.invoice, { created: Date.now() - 10 * 60_000 + 8000 })
  await openCentre(page, 4)
  const card = cardOf(page, bid.offer.title)
  await expect(card.getByRole('button', { name: /立即付款|去付款/ })).toBeVisible()
  // No tap or reload follows, so the page must notice the end by itself.
  bid.state = 'cancelled'
  await expect(card).toBeHidden({ timeout: 15_000 })
})

test('a scheduled bid is cancelled and refunded, and the question can be put off for the day', async ({ page, service }) => {
  // Both are fetched now, because a cancelled bid would no longer be found under its old state.
  const [scheduled, unpaid] = [demoBid(service, 'scheduled'), demoBid(service, 'unpaid')]
  await openCentre(page, 0)
  await cardOf(page, scheduled.offer.title).getByRole('button', { name: '取消订单' }).tap()
  await page.getByRole('checkbox', { name: '今日不再提示' }).tap()
  await button(page, '确认').tap()
  await expect(cardOf(page, scheduled.offer.title)).toBeHidden()
  // No confirmation follows this time: the box ticked above has put the question off.
  await cardOf(page, unpaid.offer.title).getByRole('button', { name: '取消订单' }).tap()
  await expect(cardOf(page, unpaid.offer.title)).toBeHidden()
  await tab(page, '取消/退款').tap()
  await expect(cardOf(page, scheduled.offer.title)).toContainText(/竞拍取消\s*已退款/)
})

test('a scheduled bid is placed at once, though the answer gets lost, and is lost to a higher one', async ({ page, service }) => {
  const { offer, amount } = demoBid(service, 'scheduled')
  await openCentre(page, 0)
  // The answer to the first attempt is lost, once. The client must still find out that the bid
  // stands.
  service.faults.add({ path: 'yahoo/auctions/delayToImmediate', loseAnswer: true, times: 1 })
  await button(page, '立即出价').tap()
  await button(page, '确认').tap()
  await expect(cardOf(page, offer.title)).toContainText('当前为最高价')
  // The rival has to come before the closing, or the user would win.
  service.world.bids.rival(offer, amount + 1000)
  service.world.bids.close(offer)
  await tab(page, '未得标').tap()
  await expect(cardOf(page, offer.title)).toContainText('未得标')
})

test('an outbid bid is raised above the highest one, also when that rises meanwhile', async ({ page, service }) => {
  const { offer, amount } = demoBid(service, 'outbid')
  const sheet = page.getByRole('dialog')
  const raiseTo = async (price: number) => {
    await sheet.getByLabel('调整我的出价').fill(String(price))
    await button(page, '去付款').tap()
  }
  service.world.bids.rival(offer, amount + 50_000)
  await openCentre(page, 0)
  await cardOf(page, offer.title).getByRole('button', { name: '调整出价' }).tap()
  // More than the user's own bid, but below the rival's, who is 50,000 above it.
  await raiseTo(amount + 5000)
  await expect(page.getByText('出价过低,提交失败')).toBeVisible()

  // The price rises while the sheet is open and still shows the old one. A raise by 60,000 beats
  // the 50,000 it knows but not the new 80,000, so it is refused and the sheet brought up to date.
  service.world.bids.rival(offer, amount + 80_000)
  await raiseTo(amount + 60_000)
  await expect(page.getByText('出价金额有变动，已更新，请重试')).toBeVisible()
  await expect(sheet).toContainText(`${amount + 80_000}日元`)
  await raiseTo(amount + 90_000)
  await expect(page).toHaveURL(/order_confirm/)
})

test('a filter outlasts the tab, and a new bid on Mercari follows a price that has risen', async ({ page, service }) => {
  const { offer } = demoBid(service, 'outbid', 'mercari')
  Object.assign(offer.auction!, { price: 2000 })
  await openCentre(page, 1)
  const [unsorted] = await Promise.all([page.waitForRequest(/biddingStatus=3/), tab(page, '取消/退款').tap()])
  // As long as no order is chosen, the request must not mention one.
  expect(unsorted.url()).not.toContain('sortType')
  await tab(page, '已得标').tap()
  await button(page, '筛选').tap()
  await page.getByRole('dialog').getByText('Mercari').tap()
  await button(page, '确定').tap()
  // The filter leaves nothing among the won bids. One card under the next tab then shows that it
  // still applies there.
  await expect(page.getByText('暂无数据')).toBeVisible()
  await tab(page, '竞拍中').tap()
  await expect(page.locator('.auction-card')).toHaveCount(1)

  await button(page, '再次出价').tap()
  // The price goes from 2000 to 3000 after the sheet was opened. The 2100 is above the old price,
  // but the least bid is now 3,100.
  service.world.bids.rival(offer, 3000)
  await page.getByRole('dialog').getByLabel('我的出价').fill('2100')
  await button(page, '出价竞拍').tap()
  await expect(page.getByRole('dialog')).toContainText('出价金额不可低于最低出价3,100日元')
  await page.getByRole('dialog').getByLabel('我的出价').fill('3100')
  await button(page, '出价竞拍').tap()
  await payFromBalance(page)
  // Looked up afresh, since the bid found at the start was the outbid one.
  expect(demoBid(service, 'highest', 'mercari').amount).toBe(3100)
})
