/*
 * Walks through the making of support tickets, from choosing a kind to finding the ticket in the
 * list, and compares the form the service received with what was typed. `begin` opens a form from
 * the index page, the shared steps fill it in and submit it, and `expectListed` goes on from the
 * screen shown after submitting. Further tests cover failures, tickets that are still open, the
 * list with its filters, pages inside another app, and the pages beside the chat. Objects of the
 * service's world are read and changed directly where the page alone would not show the effect.
 */
import type { Page } from '@playwright/test'
import { parcelNumber } from '../../sandbox/world/tickets'
import { callsOf, told } from '../account/steps'
import { expect, test } from '../brisoma'
import { go } from '../go'
import { button } from '../signIn'
import { cards, choose, chooseFile, memberLine, orderIn, row, submit, support, ticketsIn, upload } from './steps'

test.use({ loggedIn: true })

async function begin(page: Page, kind: string, query = '') {
  await page.goto(`${support}/index${query}`)
  await button(page, '创建工单').tap()
  await page.getByRole('dialog').getByText(kind, { exact: true }).tap()
  await expect(button(page, '提交')).toBeDisabled()
}

/**
 * Has to follow `submit`, or a way back to the screen it leaves, because it begins with the button
 * shown there. The new ticket is expected first in the list.
 */
async function expectListed(page: Page, title: string) {
  await button(page, '咨询其他问题').tap()
  await expect(cards(page).first()).toContainText(title)
  await expect(cards(page).first()).toContainText('待处理')
}

test('a ticket about an order arrives with its picture, opens by its whole link and is listed', async ({ page, service }) => {
  const { orderNo } = orderIn(service, 'sellerShipped')
  await begin(page, '订单查询')
  await choose(page, '订单咨询', '闪电市场 - 售后申请')
  await row(page, '订单ID').tap()
  await page.getByLabel('请输入订单号进行查询').fill(orderNo)
  await page.keyboard.press('Enter')
  // Before the search has taken effect several orders may be listed. Waiting for a single one
  // makes sure that the tap picks the right order.
  await expect(page.getByRole('radio')).toHaveCount(1)
  await page.getByRole('radio').tap()
  await page.getByLabel('问题具体描述').fill(' 少了一张卡 ')
  await upload(page, '问题截图')
  await button(page, '删除a.png').tap()
  // Tapped directly, as `submit` would wait for a success that must not come: the only picture was
  // deleted again, and a deleted file may not satisfy the rule that one is required.
  await button(page, '提交').tap()
  await told(page, '请上传问题截图')
  await upload(page, '问题截图')
  await submit(page)

  const [{ id, form }] = ticketsIn(service)
  // Compares the whole form, so an extra field with a value fails too. The description numbers the
  // answers in order, counts files instead of naming them, and ends with the member's line.
  expect(form).toEqual({
    echatTag: 'job_order',
    consultType: 13,
    productId: orderNo,
    questionDetail: '少了一张卡',
    attachments: [expect.any(String)],
    description: `1.订单ID:${orderNo}\n2.问题描述:少了一张卡\n3.问题截图:文件1\n${memberLine(service)}`,
  })
  await button(page, '查看工单').tap()
  await expect(page.frameLocator('#webviewId').getByText('少了一张卡')).toBeVisible()
  // The ticket's link has an `&` of its own. Had it not been encoded inside the frame's address,
  // `searchParams` would give it without `&id=`.
  expect(new URL(page.frames()[1].url()).searchParams.get('url')).toBe(`${service.address}/web/ticket?from=app&id=${id}`)
  await page.goBack()
  await expectListed(page, `关联订单号：${orderNo}`)
  await expect(cards(page).first().getByLabel('图片1')).toBeVisible()
})

test('a ticket about a parcel sends its line by name, and asks for the parcel again after the question', async ({ page, service }) => {
  const packageId = parcelNumber(orderIn(service, 'atWarehouse'))
  await page.goto(`${support}/package-pages/chs?packageId=${packageId}`)
  await row(page, '包裹问题').tap()
  await expect(page.getByRole('radio', { name: '海关清关问题' })).toBeDisabled()
  await expect(page.getByRole('radio', { name: '申请包裹废弃' })).toHaveCount(0)
  await page.getByRole('radio', { name: '申报驳回原因咨询' }).tap()
  // The parcel came with the address, but choosing the question leaves its row empty, so it has to
  // be picked again.
  await expect(row(page, '包裹号')).toContainText('请选择')
  await choose(page, '包裹号', packageId)
  await choose(page, '选择线路', 'DHL')
  await page.getByLabel('问题具体描述').fill('为什么')
  await upload(page, '审核不通过截图')
  await submit(page)

  const description = `1.包裹号或物流单号:${packageId}\n2.问题描述:为什么\n3.审核不通过截图:文件1\n${memberLine(service)}`
  // The line travels in its own field, by name, and does not appear in the description.
  expect(ticketsIn(service)[0].form).toMatchObject({ echatTag: 'job_parcel', consultType: 9, packageId, line: 'DHL', description })
  await expectListed(page, '申报驳回原因咨询')
})

test('an after-sales ticket about an earlier parcel keeps its files while they are hidden', async ({ page, service }) => {
  const packageId = parcelNumber(orderIn(service, 'completed'))
  await begin(page, '售后处理')
  await choose(page, '售后问题', '物流商丢件')
  await upload(page, '购物图片')
  // Changing the question hides the field with the picture. The picture is not uploaded again
  // after the change back below, so the form has to keep it meanwhile.
  await choose(page, '售后问题', '增值服务操作异议')
  await upload(page, '开箱视频', 'box.mp4', 'video/mp4')
  await row(page, '哪项增值服务有异议').tap()
  await page.getByLabel('请输入关键词搜索').fill('鞋')
  await row(page, '去除鞋盒').tap()
  await button(page, '确定').tap()
  await expect(row(page, '哪项增值服务有异议')).toContainText('去除鞋盒')

  await choose(page, '售后问题', '物流商丢件')
  await page.getByLabel('包裹总价值（人民币）').fill('128.5')
  await page.getByLabel('问题具体描述').fill('没收到')
  await row(page, '包裹号或物流单号').tap()
  await page.getByRole('tab', { name: '历史包裹' }).tap()
  await page.getByRole('radio', { name: packageId }).tap()
  await choose(page, '选择线路', 'DHL')
  await expect(page.getByText('此工单仅受理DHL包裹丢失')).toBeVisible()
  await submit(page)

  // The video and the chosen service belong to the other question and must stay out: one
  // attachment is sent, and the description counts one file.
  expect(ticketsIn(service)[0].form).toEqual({
    echatTag: 'job_after',
    consultType: 4,
    packageId,
    line: 'DHL',
    packageTotalPrice: '128.5',
    questionDetail: '没收到',
    attachments: [expect.any(String)],
    description: `1.包裹号或物流单号:${packageId}\n2.问题描述:没收到\n3.购物图片:文件1\n${memberLine(service)}`,
  })
  await expectListed(page, '物流商丢件')
})

for (const [kind, echatTag, prompt] of [['优化建议', 'job_suggest', '收到您的建议'], ['投诉反馈', 'job_feedback', '收到您的反馈']]) {
  test(`${echatTag} goes to the list of feedback, and leaves the other list as it is`, async ({ page, service }) => {
    // Listens before the form is opened, so that a call made too early would be counted as well.
    const calls = callsOf(page, 'echat/tickets/feedback')
    await begin(page, kind, '?type=feedback')
    await choose(page, '工单内容', '其他')
    await page.getByLabel('反馈具体描述').fill('字太小')
    await upload(page, '相关截图')
    await submit(page)
    await expect(page.getByText(prompt)).toBeVisible()
    const description = `1.反馈具体描述:字太小\n2.相关截图:文件1\n${memberLine(service)}`
    expect(calls.map(({ body }) => body)).toMatchObject([{ echatTag, consultType: 4, description }])
    await expectListed(page, '其他')

    // The blank page forces a full load. The index must then open on the tickets, although the
    // list of feedback was the last one shown.
    await page.goto('about:blank')
    await page.goto(`${support}/index`)
    await expect(page.getByText('工单服务')).toBeVisible()
  })
}

test('failures keep what was typed, a file on its way holds the ticket back, and a double tap makes one', async ({ page, service }) => {
  await page.goto(`${support}/feedback-pages/index`)
  await choose(page, '工单内容', '其他')
  await page.getByLabel('反馈具体描述').fill('写了很久')

  let answer = () => {}
  // The promise's executor runs at once, so `answer` is the real resolver before the route can
  // need it. The upload hangs until the test calls it, which gives time to try submitting in
  // between.
  const held = new Promise<void>(resolve => answer = resolve)
  // Answers one upload only, so the next file reaches the service.
  await page.route('**/api/tickets/files', route => held.then(() => route.fulfill({ status: 403, body: '凭证已过期' })), { times: 1 })
  await chooseFile(page, '相关截图')
  await expect(page.getByRole('progressbar')).toBeVisible()
  await button(page, '提交').tap()
  await told(page, '文件上传中')
  answer()
  await told(page, '凭证已过期')
  // The failed file must not go on taking a place in the count.
  await expect(page.getByText('0/8')).toBeVisible()

  // The extension in capitals has to be accepted as a picture too.
  await upload(page, '相关截图', 'b.PNG')
  service.faults.add({ path: 'echat/tickets/feedback', code: 500, message: '工单系统繁忙', times: 1 })
  await button(page, '提交').tap()
  await told(page, '工单系统繁忙')

  // Set up after the failed attempt, so the single call expected below is the one from the double
  // tap.
  const calls = callsOf(page, 'echat/tickets/feedback')
  // Both clicks happen within one turn of the page, before it can redraw the button as disabled.
  // Two taps from outside would leave it time to do so.
  await button(page, '提交').evaluate((element: HTMLElement) => [1, 2].forEach(() => element.click()))
  await expect(button(page, '咨询其他问题')).toBeVisible()
  expect(calls.map(({ body }) => body)).toMatchObject([{ questionDetail: '写了很久', attachments: [expect.any(String)] }])
})

test('a question that is still open shows among the earlier tickets, and is opened in place of a second one', async ({ page, service }) => {
  const [open] = ticketsIn(service)
  // The options fail until the faults are cleared, and a tap on the note then loads them without a
  // new visit.
  service.faults.add({ path: 'echat/availableOptions', code: 500 })
  await page.goto(`${support}/order-pages/chs?orderId=${open.form.productId}`)
  await expect(page.getByRole('note')).toBeVisible()
  service.faults.clear()
  await page.getByRole('note').tap()
  await choose(page, '订单咨询', '长时间未入库')
  await page.getByLabel('问题具体描述').fill('还没到')
  await button(page, '查看历史工单').tap()
  // A list of one text also demands exactly one card.
  await expect(cards(page)).toContainText([open.id])
  await button(page, '关闭').tap()

  await button(page, '提交').tap()
  await expect(page.getByRole('dialog')).toContainText(`ID ${open.id}`)
  // This failure must not keep the ticket from opening.
  service.faults.add({ path: 'msg/record', code: 500 })
  await button(page, '查看').tap()
  await expect(page.frameLocator('#webviewId').getByText(`工单 ${open.id}`)).toBeVisible()
})

test('inside another app the pages name themselves for its bar, and a ticket that is still open is shown there', async ({ page, service }) => {
  // Runs before the page's own scripts, so they find the app's flag and its function when they
  // start. The calls are collected in `asked`, where the test reads them.
  await page.addInitScript(() => {
    const asked: unknown[] = []
    Object.assign(window, { __isH5InApp__: 1, asked, $callAppType: (...request: unknown[]) => asked.push(request) })
  })
  const [open] = ticketsIn(service)
  await page.goto(`${support}/index`)
  await expect(page).toHaveTitle('工单服务')
  await go(page, { path: '/subPackages/service/order-pages/chs', data: { orderId: open.form.productId } })
  await expect(page).toHaveTitle('代购商品/订单咨询')
  await choose(page, '订单咨询', '长时间未入库')
  await page.getByLabel('问题具体描述').fill('还没到')
  await button(page, '提交').tap()
  await button(page, '查看').tap()
  // The app gets the link to the open ticket as a parameter, with `view?id=` encoded inside it.
  // The page itself stays put, which is why the typed text is still there afterwards.
  await expect.poll(() => page.evaluate('asked')).toEqual([['callAppMethod', { function: 'navigateTo', params: { url: expect.stringContaining(`view%3Fid%3D${open.id}`) } }]])
  await expect(page.getByLabel('问题具体描述')).toHaveValue('还没到')
  await page.goBack()
  await expect(page).toHaveTitle('工单服务')
})

test('a seller is reminded before his order is given up', async ({ page, service }) => {
  const { orders, users } = service.world
  const productId = orders.make(users.list[0], 'bought', { site: 'mercari' }).lines[0].source!.offer.code
  await page.goto(`${support}/order-page?externalProductId=m1`)
  await choose(page, '订单咨询', '长时间未发货申请取消')
  await choose(page, '是否已催过发货', '否')
  // Whoever has not reminded the seller is stopped by a window. Cancelling it leaves the form
  // unsent, and only the other answer lets it be submitted.
  await button(page, '取消').tap()
  await expect(button(page, '提交')).toBeDisabled()
  await choose(page, '是否已催过发货', '是')
  await submit(page)

  await page.goto(`${support}/order-pages/chs`)
  await choose(page, '订单咨询', '长时间未发货申请取消')
  await row(page, '订单ID').tap()
  await page.getByRole('radio', { name: productId }).first().tap()
  // The other way out of that window leads to the order list, narrowed to this product.
  await button(page, '前往').tap()
  await expect(page).toHaveURL(new RegExp(`order_list.*productId=${productId}&status=1`))
})

test('the list goes by status, filter and search, and stays as it is behind a related page', async ({ page, service }) => {
  await page.goto(`${support}/index?tab=3`)
  await expect(cards(page)).toContainText([/\+3.*收到包裹物品有损/])
  await page.getByRole('tab', { name: '全部' }).tap()
  await expect(cards(page)).toHaveCount(3)
  // The search field has the focus when the card is tapped, and the tap must still open the
  // ticket.
  await page.getByLabel('请输入工单编号').tap()
  await cards(page).last().tap()
  await expect(page.frameLocator('#webviewId').getByText('外箱有压痕')).toBeVisible()
  await page.goBack()

  await button(page, '筛选').tap()
  await page.getByRole('dialog').getByText('包裹查询').tap()
  await choose(page, '咨询内容', '海关清关问题')
  await button(page, '确认').tap()
  await expect(page.getByText('暂无数据')).toBeVisible()
  await button(page, '筛选').tap()
  await button(page, '重置').tap()
  await button(page, '确认').tap()
  await expect(cards(page)).toHaveCount(3)

  // The spaces around the number must not spoil the search.
  await page.getByLabel('请输入工单编号').fill(` ${parcelNumber(orderIn(service, 'shipped'))} `)
  await page.keyboard.press('Enter')
  await expect(cards(page)).toHaveText([/处理中/])

  // The tickets are closed in the service behind the page's back. Returning from the parcel keeps
  // the list as it was, still 处理中, while returning from the ticket itself brings the new status,
  // 已关闭.
  ticketsIn(service).forEach(ticket => ticket.status = 4)
  await button(page, '查看关联包裹').tap()
  await expect(page.frameLocator('#webviewId').getByText('日本仓')).toBeVisible()
  await page.goBack()
  await expect(cards(page)).toHaveText([/处理中/])
  await button(page, '工单详情').tap()
  await expect(page.frameLocator('#webviewId').getByText('五天没有更新')).toBeVisible()
  await page.goBack()
  await expect(cards(page)).toHaveText([/已关闭/])
})

test.describe('beside the chat', () => {
  test.use({ loggedIn: false })

  test('an order is sent as a card, by a script that has the signed query', async ({ page, service }) => {
    await page.addInitScript(() => {
      const heard: object[] = []
      const hear = (message: object) => heard.push(message)
      // Stands in for the chat's script. `ready` calls back at once, and the configuration and the
      // event go into one list, so their order is checked too: the signed query first, then the
      // card.
      Object.assign(window, { heard, echatSDK: { config: hear, pushVisitorEvent: hear, error() {}, ready: (done: () => void) => done() } })
    })
    const { orderNo } = orderIn(service, 'shipped')
    await page.goto(`${support}/customer-service-usage/order?signature=demo&nonce=n`)
    await cards(page).filter({ hasText: orderNo }).getByRole('button', { name: '发送订单' }).tap()
    expect(await page.evaluate('heard')).toEqual([{ signature: 'demo', nonce: 'n' }, expect.objectContaining({ eventId: orderNo, memo: '' })])
  })

  test('parcels are listed also when the script is missing', async ({ page }) => {
    await page.goto(`${support}/customer-service-usage/package?signature=demo`)
    await told(page, '初始化客服系统失败')
    // A failed start of the chat is reported, but the parcels do not wait for it.
    await expect(cards(page).first()).toContainText('转运单号：ZY')
  })
})
