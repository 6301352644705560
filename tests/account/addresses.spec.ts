/*
 * Drives the address list in a browser and compares what it shows with what the simulated service
 * holds. One test takes a single address through its whole life while faults disturb the requests;
 * the other opens the list for a checkout and follows the tapped address back there.
 */
import { expect, test } from '../brisoma'
import { button } from '../signIn'
import { field, fill, told } from './steps'

const list = '/#/pages/users/user_address_list/index'

test.use({ loggedIn: true })

test('an address is added, made the default, edited and deleted, though the answers get lost', async ({ page, service }) => {
  const user = service.world.users.list[0]
  const card = page.getByRole('group').filter({ hasText: '周舟' })
  // Without `times` the fault stays until `clear`, so the first load of the regions fails and the
  // reload succeeds.
  service.faults.add({ path: 'city/list', code: 500, message: '系统繁忙' })
  await page.goto(list)
  await button(page, '添加新地址').tap()
  await fill(page, { 姓名: '周舟', 联系电话: '13600136000' })
  await button(page, '立即保存').tap()
  await told(page, '请选择所在地区')

  await page.getByText('省，市，区').tap()
  await expect(page.getByRole('dialog')).toContainText('系统繁忙')
  service.faults.clear()
  await button(page, '重新加载').tap()
  await page.getByRole('dialog').getByText('上海市').hover()
  await page.mouse.wheel(0, 100)
  await expect(page.getByRole('dialog')).toContainText('黄浦区')
  await button(page, '确定').tap()
  await button(page, '在地图上选择').tap()
  // Left in place to the end, this also covers the later edit and deletion: the service carries
  // them out, but the page gets no answer.
  service.faults.add({ path: /^address\/(?:edit|del)$/, loseAnswer: true })
  await button(page, '立即保存').tap()
  await expect(card).toContainText('上海市上海市黄浦区徐家汇公园')
  expect(user.addresses[2].cityId).toBe(310101)

  await card.getByRole('radio').tap()
  await expect(card.getByRole('radio')).toBeChecked()
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1)

  await card.getByRole('button', { name: '编辑' }).tap()
  await field(page, '详细地址').fill('南京东路1500弄3幢502室楼下菜鸟驿站')
  await button(page, '立即保存').tap()
  await expect(card).toContainText('黄浦区南京东路1500弄3幢502室楼下菜鸟驿站')
  expect(user.addresses[2]).toMatchObject({ cityId: 310101, isDefault: true })

  await card.getByRole('button', { name: '删除' }).tap()
  await button(page, '确定').tap()
  await expect(card).toBeHidden()
  expect(user.addresses).toHaveLength(2)
})

test('opened from the checkout, the list hands over the address that is tapped', async ({ page }) => {
  await page.goto(`${list}?preOrderNo=P7`)
  // The wait begins before the tap, so a quick change of page can't be missed.
  const checkout = page.waitForURL(/order_confirm\/index\?is_address=1&preOrderNo=P7&addressId=2/)
  await page.getByText('林建国').tap()
  await checkout
})
