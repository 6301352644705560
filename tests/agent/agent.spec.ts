/*
 * Takes purchases by link through their whole life: the form, the confirmation with its total,
 * payment, review, refusal, a new submission and refund. `fillForm` brings a test to a form for
 * one unit at 8000 with 500 postage, and the sums expected later build on these figures. The
 * reviewer's part is played by calls on `service.world.applications`.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { button, payFromBalance, total } from '../checkout/steps'
import { go } from '../go'
import { setInFront } from '../interruptions'

test.use({ loggedIn: true })

const home = '/#/subPackages/pages/purchasingAgent/index'
const formPage = '/subPackages/pages/purchasingAgent/fill_in_info/index'
/**
 * Orders under review are looked for in tab 0, accepted ones in tab 1.
 */
const centre = (tab: number) => `/#/subPackages/pages/purchasingAgent/order_center/index?type=${tab}`
/**
 * `%25` is an escaped percent sign. Decoding once too often would turn it into `50%`, and the
 * order would no longer hold the link as it was entered.
 */
const link = 'https://hoshizora.example/item?id=7&name=50%25'
const linkField = (page: Page) => page.getByLabel('请填写源站商品链接')
const agree = (page: Page) => page.getByRole('checkbox', { name: '我已阅读并同意以上事项' }).tap()
const cardWith = (page: Page, text: string) => page.getByRole('group').filter({ hasText: text })

async function fillForm(page: Page, url: string) {
  await page.goto(home)
  await linkField(page).fill(url)
  await button(page, '查询商品链接').tap()
  await page.getByLabel('规格型号').fill('红色 M')
  await page.getByLabel('商品价格').fill('8000')
  await page.getByLabel('商品邮费').fill('500')
}

test('a link is ordered and paid, refused, sent again as adjusted, and accepted', async ({ page, service }) => {
  const { applications, users: { list: [user] } } = service.world
  // The service proposes a price of 1200, but the 8000 that the user typed must stay.
  service.faults.add({ path: 'checkUrl', change: known => ({ ...known, price: 1200, payPostage: null }) })
  await fillForm(page, link)
  await expect(page.getByLabel('商品价格')).toHaveValue('8,000')
  await button(page, '增加').tap()
  await button(page, '去提交').tap()
  await expect(page.getByText('请先阅读并勾选同意下单须知')).toBeVisible()
  await agree(page)
  await button(page, '去提交').tap()
  // Two units at 8000 make 16,000, the postage adds 500, and a fee of 240 brings it to 16,740.
  await expect(total(page)).toContainText('16,740')
  await payFromBalance(page)
  await button(page, '查看待审核列表').tap()
  await expect(cardWith(page, '红色 M')).toContainText('16,740')

  const [order] = applications.of(user)
  expect(order.lines[0].url).toBe(link)
  // The reviewer sets the price to 9000, so the next total is 2 × 9000 + 500 + 240 = 18,740.
  applications.refuse(order, { message: '价格有误', price: 9000 })
  await page.getByRole('tab', { name: '审核失败' }).tap()
  await cardWith(page, '价格有误').getByRole('button', { name: '再次提交' }).tap()
  await expect(total(page)).toContainText('18,740')
  await payFromBalance(page)

  // The order is read from the world again, since `order` was taken before the new submission.
  applications.accept(applications.of(user)[0])
  await page.goto(centre(1))
  await cardWith(page, '红色 M').getByRole('button', { name: '再来一单' }).tap()
  await expect(total(page)).toContainText('18,740')
})

test('a link that the service can’t check goes on the list, and is changed there', async ({ page, service }) => {
  const [user] = service.world.users.list
  // With no `times`, the check keeps failing for both links of this test.
  service.faults.add({ path: 'checkUrl', code: 500 })
  await fillForm(page, 'https://unknown.example/1')
  await agree(page)
  await button(page, '加入提交清单').tap()
  // As the service knows nothing of the product, the user has to name it himself.
  await expect(page.getByText('请填写完整商品信息')).toBeVisible()
  await page.getByLabel('商品名称').fill('手作茶碗')
  await button(page, '加入提交清单').tap()
  await button(page, '继续添加').tap()
  await expect(linkField(page)).toHaveValue('')
  expect(user.agentList![0]).toMatchObject({ externalProductUrl: 'https://unknown.example/1', price: 8000, linkedFee: 240 })

  // The next link waits for a correction.
  await linkField(page).fill('https://unknown.example/2')
  await button(page, '查询商品链接').tap()
  await expect(page).toHaveURL(/fill_in_info/)
  // Going back closes the form but keeps the link, so that it can be corrected.
  await button(page, '返回').tap()
  await expect(page.getByLabel('规格型号')).toHaveCount(0)
  await expect(linkField(page)).toHaveValue('https://unknown.example/2')

  await page.goto(`/#${formPage}?id=${user.agentList![0].id}`)
  await expect(page.getByLabel('商品邮费')).toHaveValue('500')
  // The point is dropped, which makes the price 125. The fee then comes to 200, not the 240
  // charged at 8000.
  await page.getByLabel('商品价格').fill('12.5')
  await agree(page)
  await button(page, '保存').tap()
  await expect(page).toHaveURL(/order_addcart/)
  await expect(page.getByText('手作茶碗')).toBeVisible()
  expect(user.agentList![0]).toMatchObject({ price: 125, linkedFee: 200 })
})

test('who leaves the form while his order is being checked stays where he went, and finds the next form empty', async ({ page, service }) => {
  await fillForm(page, link)
  await agree(page)
  service.faults.add({ path: 'purchase/agent/checkOrder', delay: 1000 })
  // The delay keeps the check open while the user leaves, and waiting for the request together
  // with the tap makes sure that it has gone out before he does.
  const [checked] = await Promise.all([page.waitForRequest(/checkOrder/), button(page, '去提交').tap()])
  await page.goBack()
  // Only once the answer is there could it wrongly carry the user on to the confirmation, so the
  // test goes on from here.
  await checked.response()
  await linkField(page).fill('https://hoshizora.example/item?id=8')
  await button(page, '查询商品链接').tap()
  await expect(page.getByLabel('规格型号')).toHaveValue('')
  await expect(page).toHaveURL(/fill_in_info/)
})

test('what is corrected after a look at the confirmation stays, and a new form begins as the last one was submitted', async ({ page }) => {
  const price = page.getByLabel('商品价格')
  await fillForm(page, link)
  await agree(page)
  await button(page, '去提交').tap()
  await expect(total(page)).toBeVisible()
  await page.goBack()
  await price.fill('9500')
  await expect(price).toHaveValue('9,500')
  await setInFront(page, false)
  await setInFront(page, true)
  // A second form is opened above the first. It starts from the submitted price of 8,000, while
  // the one below must keep its correction to 9,500, also after a spell in the background.
  await go(page, formPage)
  await expect(price).toHaveValue('8,000')
  await page.goBack()
  await expect(price).toHaveValue('9,500')
})

test('an order under review is refunded, also when the answer got lost, and stays when that fails', async ({ page, service }) => {
  // The first request is refused and the order stays, so its button can be tapped again. The
  // second goes through, though its answer is lost.
  service.faults.add({ path: 'purchase/agent/cancel', code: 500, message: '请稍后再试', times: 1 })
  await page.goto(centre(0))
  await button(page, '申请退款').tap()
  await button(page, '确定').tap()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  service.faults.add({ path: 'purchase/agent/cancel', loseAnswer: true, times: 1 })
  await button(page, '申请退款').tap()
  await button(page, '确定').tap()
  await expect(button(page, '去提交代购商品')).toBeVisible()
  await page.getByRole('tab', { name: '已退款' }).tap()
  await expect(cardWith(page, '实付款')).toHaveCount(2)
})
