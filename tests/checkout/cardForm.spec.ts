/*
 * Pays by a card typed into the app's own form, and checks where its number goes, which amount it
 * may pay and what is left in the browser's storage. submitCard fills in the form and submits it;
 * the app then asks for a token with getCardPayToken, sends that token with pay/payment, and the
 * bank's page opens in a frame where bankButton confirms. The orders are read back from the
 * sandbox to see whether anything was ordered or charged.
 */
import type { Page } from '@playwright/test'
import { expect, test } from '../brisoma'
import { button as buttonIn, listAddress, makeOrder, rowOf } from '../orders/steps'
import { button, charges, expectSuccess, openConfirmation, payButton, payType, preOrderOn } from './steps'

test.use({ loggedIn: true })

const goodCard = '4111111111111111'
const refusedCard = '4000000000000002'
const bankButton = (page: Page) => page.frameLocator('#webviewId').getByRole('button', { name: '确认支付' })
/**
 * Both storages are read as one string, so a search finds a value under whatever key it was kept.
 */
const stored = (page: Page) => page.evaluate(() => JSON.stringify([{ ...localStorage }, { ...sessionStorage }]))

async function submitCard(page: Page, cardNo: string) {
  const form = page.getByRole('dialog', { name: '请填写信用卡信息' })
  const done = page.locator('.uni-picker-action-confirm:visible')
  await form.getByLabel('卡号').fill(cardNo)
  for (const name of ['年', '月', '请选择持卡人电话号码国家或地区']) {
    await form.getByRole('button', { name, exact: true }).tap()
    await done.tap()
    // Each picker must be gone before the next opens, or the locator could tap the confirm button
    // of the one that is closing.
    await expect(done).toHaveCount(0)
  }
  await form.getByLabel('安全码').fill('0737')
  await form.getByLabel('持卡人姓名').fill('LI MING')
  await form.getByRole('textbox', { name: '持卡人电话号码' }).fill('13800138000')
  await form.getByLabel('持卡人电子邮箱').fill('li@example.com')
  await button(page, '提交').tap()
}

test('a typed card pays once after a refused one, and neither is logged, kept or sent on', async ({ page, service }) => {
  const traces: string[] = []
  page.on('console', message => traces.push(message.text()))
  // The request for the token is left out because it has to carry the number, as checked below.
  // Every other address and body is kept, along with the console's messages.
  page.on('request', request => request.url().includes('getCardPayToken') || traces.push(request.url(), request.postData() ?? ''))
  const preOrder = preOrderOn(service, 'mercari')
  await openConfirmation(page, preOrder)
  await payType(page, '信用卡').tap()
  await payButton(page).tap()
  await submitCard(page, refusedCard)
  await expect(page.getByText('操作失败，请确认卡信息！')).toBeVisible()
  // A refused card must not leave an order behind; the second try starts from the same pre-order.
  expect(preOrder.orderNo).toBeUndefined()

  // Both waits start before the tap, since the payment follows the token without another step by
  // the user. The rest of the form is still filled in from the refused try, so just the number is
  // typed anew.
  const [asked, paid] = [page.waitForRequest(/getCardPayToken/), page.waitForRequest(/pay\/payment/)]
  await page.getByLabel('卡号').fill(goodCard)
  await button(page, '提交').tap()
  // The month is 01 because submitCard confirms the picker without turning it.
  expect((await asked).postDataJSON()).toMatchObject({ card_number: goodCard, card_expire: expect.stringMatching(/^01\/\d\d$/), security_code: '0737' })
  expect((await paid).postDataJSON()).toMatchObject({
    cardPayToken: expect.stringMatching(/.+/),
    cardholderName: 'LI MING',
    cardholderMobilePhoneNumber: '13800138000',
    cardholderEmail: 'li@example.com',
  })
  await bankButton(page).click()
  await expectSuccess(page)
  expect(charges(service, preOrder)).toEqual([10_390])
  expect(traces.join() + await stored(page)).not.toMatch(new RegExp(`${goodCard}|${refusedCard}`))
  expect(await stored(page)).not.toContain('cardPayData')
})

test('a card pays no more than was in sight when it was asked for', async ({ page, service }) => {
  const order = makeOrder(service, 'atWarehouse')
  const total = page.getByRole('status', { name: '合计' })
  service.world.ledger.adjust(order.user, 'points', 100)
  await page.goto(listAddress(6))
  await buttonIn(rowOf(page, order), '申请服务').tap()
  await button(page, '高级版').tap()
  await page.getByRole('radio', { name: '要拆包装' }).tap()
  await page.getByRole('checkbox', { name: '积分抵扣' }).tap()
  await payType(page, '信用卡').tap()
  // The figures fit 500 yen with the 3.9 per cent that makes 10,390 of 10,000: with 100 points
  // off, 400 × 1.039 is 415.6, shown as 415; without them, 519.5 is shown as 519.
  await expect(total).toContainText('415')
  await payButton(page).tap()
  // The points go after 415 came into sight and before the card is submitted. The page must then
  // show the new amount and order no photos.
  service.world.ledger.adjust(order.user, 'points', 0)
  await submitCard(page, goodCard)
  await expect(page.getByText('金额已更新')).toBeVisible()
  await expect(total).toContainText('519')
  expect(order.photo).toBeUndefined()
})

test('who is back from the bank has no token kept, and is led to the result when the service is away', async ({ page, service }) => {
  const order = makeOrder(service, 'unpaid')
  await page.goto(listAddress(0))
  await buttonIn(rowOf(page, order), '立即付款').tap()
  await page.getByText('信用卡+').tap()
  await submitCard(page, goodCard)
  await expect(bankButton(page)).toBeVisible()
  // One call for the order's details fails just as the user comes back, and the question whether
  // he has paid must appear all the same.
  service.faults.add({ path: /order\/detail/, code: 504, times: 1 })
  await page.goBack()
  await expect(page.getByText('您是否已完成支付？')).toBeVisible()
  expect(await stored(page)).not.toContain('cardPayData')
})
