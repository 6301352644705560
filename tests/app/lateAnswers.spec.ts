/*
 * Delays one answer per page and checks that what the user is about to tap stays in its place when
 * the answer comes. Each row names the slow call, the target to watch and the text that shows the
 * answer has been drawn.
 */
import { expect, test } from '../brisoma'
import { cartAddress } from '../cart/cart'

test.use({ loggedIn: true })

const me = '/#/pages/my/index'
const notice = '日本仓节假日作业安排通知'

for (const { name, address, isKnown, target, slow, late, change } of [
  { name: 'at the first visit to the fourth tab', address: me, target: '商品收藏', slow: 'article/listNotice', late: notice },
  { name: 'at a later one', address: me, isKnown: true, target: '工具与服务', slow: 'menu/user', late: notice },
  { name: 'in the cart', address: cartAddress, target: '×1', slow: 'coupons/V2', late: '去领券' },
  { name: 'in the cart of who has claimed all coupons', address: cartAddress, isKnown: true, target: '×1', slow: 'coupons/V2', late: '×1', change: () => [] },
  { name: 'on the way to a recharge', address: '/#/pages/users/user_payment/index', target: '立即充值', slow: 'recharge/index', late: '注意事项：' },
]) {
  test(`a late answer moves nothing that a user is about to tap ${name}`, async ({ page, service }) => {
    const visible = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).first()
    service.faults.add({ path: slow, delay: 2000, change })
    // A first visit lets the app learn what to expect, and the reload is then the visit that is
    // measured.
    if (isKnown) {
      await page.goto(address)
      await expect(visible(target)).toBeVisible()
      await page.waitForLoadState('networkidle')
    }
    const answered = page.waitForResponse(response => response.url().includes(slow))
    await (isKnown ? page.reload() : page.goto(address))
    // The handle points to a set living in the browser, which goes on collecting the target's
    // position at each frame while the test waits.
    const places = await visible(target).evaluateHandle((element) => {
      const places = new Set<number>()
      const note = () => {
        places.add(Math.round(element.getBoundingClientRect().top))
        requestAnimationFrame(note)
      }
      note()
      return places
    })
    await answered
    await expect(visible(late)).toBeVisible()
    await page.waitForLoadState('networkidle')
    // One position in the set means that the target never moved, not even for a single frame.
    expect(await places.evaluate(places => [...places])).toHaveLength(1)
  })
}
