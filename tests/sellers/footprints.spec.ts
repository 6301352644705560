/*
 * Checks the history of visited goods and sellers: deleting several at once, swiping one away and
 * opening one. Both tests arrange the first user's footprints in the sandbox before the page is
 * opened, so the counts on the tabs can be worked out beforehand.
 */
import { expect, test } from '../brisoma'
import { offerOf } from '../goods'
import { stroke } from '../touch'

test.use({ loggedIn: true })

const address = '/#/pages/users/user_footprint/index'

test('deleting across the end of a page leaves no gap, and a failed deletion deletes nothing', async ({ page, service }) => {
  const { footprints, users: { list: [user] } } = service.world
  // Footprints already there would upset the counts, so the user starts with none.
  footprints.remove(user, footprints.of(user).map(({ id }) => id))
  // Counting down adds No.1 last, and the newest stands on top. The page therefore reads No.1 to
  // No.40 downwards.
  for (let number = 40; number > 0; number--)
    footprints.add(user, { footprintId: `m${number}`, type: 0, originSite: 'mercari', name: `No.${number}.`, picture: '', price: 1500, convertPrice: 5, currency: 'JPY', status: 'ITEM_STATUS_ON_SALE' })
  const cards = page.locator('.visited')
  const remove = page.getByRole('button', { name: '删除' })
  await page.goto(address)
  await expect(cards.first()).toContainText('1,500 日元')
  await page.getByRole('button', { name: '管理' }).click()
  for (let place = 0; place < 11; place++)
    await cards.nth(place).click()
  await expect(cards.getByRole('checkbox', { checked: true })).toHaveCount(11)
  await expect(cards.first().locator('.qo-checkbox')).toHaveCSS('opacity', '1')

  service.faults.add({ path: /delete\/footprint/, code: 500, message: '请稍后再试', times: 1 })
  await remove.click()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  // The dot after the number keeps No.1 from matching No.10 or No.11.
  await expect(cards.first()).toContainText('No.1.')

  // Nothing is selected anew, so this works only if the failure kept the selection. It leaves 40 -
  // 11 = 29.
  await remove.click()
  await expect(page.getByRole('tab', { name: '商品(29)' })).toBeVisible()
  // The framework tells of the bottom only while the list moves, and at most every 200 ms.
  await expect(async () => {
    // Going to the first card before the last makes the list move at each try, even when it
    // already rests at the bottom.
    await cards.first().scrollIntoViewIfNeeded()
    await cards.last().scrollIntoViewIfNeeded()
    expect(await cards.count()).toBe(29)
  }).toPass()
  // The array demands this order and number of cards, from No.12 (place 0) to No.40 (place 28). A
  // next page counted from before the deletion would skip some of them.
  await expect(cards).toContainText(Array.from({ length: 29 }, (_, place) => `No.${place + 12}.`))
})

test('a seller is swiped away, or opened on their own site, however that is spelled', async ({ page, service }) => {
  const [first, second, ...rest] = service.world.footprints.of(service.world.users.list[0]).filter(({ type }) => type === '1')
  const { seller } = offerOf(service, 'AMAZON')
  // The second footprint becomes a real seller whose site is written in lower case, while the
  // sandbox looks it up as AMAZON.
  Object.assign(second, { footprintId: seller.id, name: seller.name, originSite: 'amazon' })
  await page.goto(address)
  // The 2 stands for first and second, taken out of rest. With 5 sellers, rest holds 3, and the
  // tab goes from 5 to 4 after the swipe.
  await page.getByRole('tab', { name: `卖家(${rest.length + 2})` }).click()
  const { y } = (await page.getByText(first.name).first().boundingBox())!
  await stroke(page, { x: 300, y }, -150)
  await page.getByRole('button', { name: '删除' }).click()
  await expect(page.getByRole('tab', { name: `卖家(${rest.length + 1})` })).toBeVisible()
  await page.getByText(second.name).first().click()
  await expect(page).toHaveURL(new RegExp(`id=${second.footprintId}&originSite=${second.originSite}`))
  await expect(page.getByRole('heading', { name: second.name })).toBeVisible()
  await expect(page.getByRole('button', { name: '评价' })).toBeVisible()
})
