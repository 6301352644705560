/*
 * Changes pages faster than the swipers can follow, by taps on tabs and by raw touches, and checks
 * where they come to rest.
 */
import { homePage } from '@/config/pages'
import { arriveAt, expect, test } from './phone'

// A page that took its own change for the user's would go back and forth, and never come to rest.
test.use({ loggedIn: true })

for (const address of ['/pages/users/user_coupon/index', '/subPackages/pagesB/memberEquity/index?level=3']) {
  test(`two quick taps on the tabs of ${address} end on the second`, async ({ phone }) => {
    await phone.open(address)
    const tabs = (await phone.view()).getByRole('tab')
    await tabs.nth(1).tap()
    // Sent without waiting for the first change to end, so both are under way together.
    await tabs.nth(2).tap()
    await phone.settle()
    await expect(tabs.nth(2)).toHaveAttribute('aria-selected', 'true')
  })
}

test('a swipe over the tools and one straight back end on the first page', async ({ phone }) => {
  const home = await arriveAt(phone, homePage)
  const pager = home.locator('.pager')
  const { x, y, height } = (await pager.boundingBox())!
  const finger = await home.context().newCDPSession(home)
  // Positions count from the pager's left edge. With none given the list of points is empty, as
  // the end of a touch requires.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: at.map(at => ({ x: x + at, y: y + 40 })) })
  for (const way of [[300, 250, 200, 150, 100, 50], [50, 100, 150, 200, 250, 300]]) {
    // Nothing waits until the page has followed.
    const sent = [touch('touchStart', way[0])]
    // Each step waits about one frame, but not for the page to answer.
    for (const at of way) {
      sent.push(touch('touchMove', at))
      await home.waitForTimeout(16)
    }
    await Promise.all([...sent, touch('touchEnd')])
  }
  await phone.settle()
  // The pager's height, measured before the swipes, tells whether the first page is back.
  expect((await pager.boundingBox())!.height).toBe(height)
})
