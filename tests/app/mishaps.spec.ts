/*
 * Puts the app through lost networks, lost pictures, a wrong clock, a stay in the background and a
 * double tap. Most tests break something, restore it, and then expect the page to recover without
 * the user's help. Where a picture or a page is to come back by itself, the network is switched
 * off and on to set that going.
 */
import { expect, test } from '../brisoma'
import { button, press, sees } from '../controls'
import { go } from '../go'
import { goodsAddress, offerOf } from '../goods'
import { setInFront, setNetwork } from '../interruptions'

test.use({ loggedIn: true })

test('without a network a confirmed dialog says so and lets the user go; what he gave up isn\'t done later, and a page comes by itself', async ({ page, service }) => {
  const { subscriptions, users: { list: [user] } } = service.world
  // Counted before the attempt, to show at the end that nothing was cancelled.
  const count = subscriptions.of(user).length
  await page.goto('/#/subPackages/pagesB/subscribe/index')
  await press(page, '管理')
  await page.getByText('全选').click()
  await press(page, '取消订阅')
  await setNetwork(page, false)
  await press(page, '确定')
  await sees(page, '网络异常，请检查网络后重试')
  await press(page, '取消')
  await expect(page.getByRole('dialog')).toBeHidden()

  await go(page, '/pages/users/user_address_list/index')
  await expect(button(page, '重新加载')).toBeVisible()
  await setNetwork(page, true)
  // The address list has loaded by itself, so the network is in use again. A cancellation kept for
  // later would have had its chance before the count.
  await sees(page, '林建国')
  expect(subscriptions.of(user)).toHaveLength(count)
})

test('cart, product, the result of a payment and lost pictures come by themselves, too, once the network is back', async ({ page, service }) => {
  const { orders, users: { list: [user] } } = service.world
  const offer = offerOf(service, 'RAKUTEN')
  const { orderNo } = orders.make(user, 'buying')
  const avatar = page.locator('.user-avatar img')
  await page.route(/\/pictures\/people\//, route => route.abort())
  // Waiting for the failure makes sure that the picture was really lost before the block is
  // lifted.
  const lost = page.waitForEvent('requestfailed', request => request.url().includes('/pictures/people/'))
  await page.goto('/#/pages/my/index')
  await sees(page, user.info.nickname)
  await lost
  await expect(avatar).toHaveCount(0)
  await page.unrouteAll()
  await setNetwork(page, false)
  await setNetwork(page, true)
  await expect(avatar).toBeVisible()
  // `go` takes the path inside the app, so `slice(2)` cuts the leading `/#` off the goods address.
  for (const [address, text] of [
    ['/subPackages/order_addcart/secondaryCart/index', '全部站点(7)'],
    [goodsAddress(offer).slice(2), offer.title],
    [`/subPackages/pagesOther/payResult/index?orderNo=${orderNo}`, '支付成功'],
  ]) {
    await setNetwork(page, false)
    await go(page, address)
    await expect(button(page, /重新加载|重新查询/).last()).toBeVisible()
    await setNetwork(page, true)
    await sees(page, text)
  }
})

test('the pictures of the home page that got lost come once the network is back', async ({ page }) => {
  // Addresses that failed and have not been fetched since. A picture leaves the set only when a
  // request for it finishes, so an empty set means that all have come.
  const lost = new Set<string>()
  page.on('requestfailed', request => /banners|tiles|blocks|goods/.test(request.url()) && lost.add(request.url()))
  page.on('requestfinished', request => lost.delete(request.url()))
  await page.route(/\/pictures\//, route => route.abort())
  await page.goto('/')
  // Enough pictures must have failed first, or the empty set at the end would prove nothing.
  await expect.poll(() => lost.size).toBeGreaterThan(20)
  await page.unrouteAll()
  await setNetwork(page, false)
  await setNetwork(page, true)
  await expect.poll(() => [...lost]).toEqual([])
})

test('who comes back to a long list finds his row where it was, though others have come before it', async ({ page, service }) => {
  const { users: { list: [user] } } = service.world
  const [address] = user.addresses
  const named = (number: number) => ({ ...address, id: 1000 + number, realName: `收件人${number}` })
  const row = (number: number) => page.getByLabel(`收件人${number}`, { exact: true })
  user.addresses = Array.from({ length: 100 }, (_, number) => named(number))
  await page.goto('/#/pages/users/user_address_list/index')
  // Scrolling down in steps of twenty lets the list load on until row 55 is there.
  for (const last of [19, 39, 59])
    await row(last).scrollIntoViewIfNeeded()
  const top = () => row(55).evaluate(card => Math.round(card.getBoundingClientRect().top))
  await row(55).scrollIntoViewIfNeeded()
  const before = await top()
  service.faults.add({ path: 'address/list', delay: 300 })
  // One more address at the head pushes every row down by one, so the page has to adjust its
  // scrolling to keep row 55 at the same height.
  user.addresses.unshift(named(100))
  await setInFront(page, false)
  await setInFront(page, true)
  await expect(row(100)).toBeAttached()
  expect(await top()).toBe(before)
})

test('a phone whose clock is wrong is told so, and offered no other line', async ({ page }) => {
  // The phone's clock stands ten minutes ahead.
  await page.clock.setFixedTime(Date.now() + 600_000)
  await page.goto('/')
  await sees(page, '手机时间不准确')
  await page.locator('uni-modal').getByText('确定').tap()
  await expect(page.locator('uni-modal')).toBeHidden()
})

test('a double tap opens its page once, and is no error', async ({ page }) => {
  await page.goto('/#/pages/my/index')
  // Both clicks happen in one go, before the app can leave the page. Had the coupons been opened
  // twice, going back once would not reach the page below.
  await page.getByText('优惠券').first().evaluate((entry: HTMLElement) => [entry.click(), entry.click()])
  await expect(page).toHaveURL(/user_coupon/)
  await page.goBack()
  await expect(page).toHaveURL(/pages\/my\/index$/)
})
