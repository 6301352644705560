/*
 * Sends the report form of one product three times in a logged-in browser: empty, then filled
 * while the service refuses, then unchanged once more. The service's own record shows in the end
 * what arrived.
 */
import { expect, test } from '../brisoma'
import { goodsAddress, offerOf } from '../goods'

test.use({ loggedIn: true })

test('a seller is reported with a reason and a remark, also after a refusal', async ({ page, service }) => {
  const offer = offerOf(service, 'mercari')
  const submit = page.getByRole('button', { name: '提交' })
  await page.goto(goodsAddress(offer))
  await page.getByRole('button', { name: '举报' }).tap()
  await submit.tap()
  await expect(page.getByRole('alert')).toHaveText(['请选择举报对象', '请选择举报类型', '请填写举报内容'])

  await page.getByText('商家', { exact: true }).tap()
  await page.getByText('诈骗').tap()
  await page.getByRole('textbox').fill('图片与实物不符')
  // The fault is spent by one call, so the next tap gets through with the fields as they stand. A
  // list in toMatchObject must also match in length, so a second stored report would fail the
  // test.
  service.faults.add({ path: 'report/userReport', code: 500, message: '请稍后再试', times: 1 })
  await submit.tap()
  await expect(page.getByText('请稍后再试')).toBeVisible()
  await submit.tap()
  await page.getByRole('dialog').getByRole('button').tap()
  await expect(submit).toHaveCount(0)
  expect(service.world.reports).toMatchObject([{ reportTarget: 1, reportType: 4, reportDescription: '图片与实物不符', originSite: 'MERCARI', sellerId: offer.seller.id }])
})
