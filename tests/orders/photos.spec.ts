/*
 * Buys, upgrades and disputes the photo service for goods in the warehouse. An order made with a
 * photoStatus already has a service, whose page is opened through serviceAddress; one without
 * starts from the list. The tests choose a level, answer its questions and pay with the password,
 * then check `order.photo` in the simulated world or the order's row.
 */
import type { Order } from '../../sandbox/world/buying/orders'
import { hour } from '../../sandbox/world/time'
import { expect, test } from '../brisoma'
import { typePayPassword } from '../payPassword'
import { answer, button, heading, listAddress, makeOrder, rowOf, uploadPicture } from './steps'

test.use({ loggedIn: true, timezoneId: 'Asia/Tokyo' })

/**
 * Needs an order that already has a photo record; without one the address would end in
 * "undefined".
 */
const serviceAddress = ({ photo }: Order) => `/#/subPackages/pagesOther/inspectionSample/serviceDetails?orderId=${photo?.no}`

test('a service is bought for stored goods with points and the balance', async ({ page, service }) => {
  const order = makeOrder(service, 'atWarehouse')
  service.world.ledger.adjust(order.user, 'points', 150)
  await page.goto(listAddress(6))
  await button(rowOf(page, order), '申请服务').tap()
  await button(page, '高级版').tap()
  await expect(button(page, '基础版')).toBeHidden()
  await page.getByRole('radio', { name: '余额支付' }).tap()
  // The first attempt leaves the question about unpacking open and must be turned down before any
  // password is asked for.
  await button(page, '立即结算').tap()
  await expect(page.getByText('请选择是否拆包装')).toBeVisible()
  await page.getByRole('radio', { name: '要拆包装' }).tap()
  await page.getByRole('checkbox', { name: '积分抵扣' }).tap()
  await expect(page.getByRole('status', { name: '合计' })).toContainText('350')
  await button(page, '立即结算').tap()
  await typePayPassword(page)
  await expect(heading(page, '支付成功')).toBeVisible()
  // The invoice has to hold the same 350 that the page showed once the points were deducted.
  expect(order.photo).toMatchObject({ serviceType: 1, isUnpack: true, status: 1, invoice: { amount: 350 } })
  await page.goBack()
  await expect(rowOf(page, order)).toContainText('待管理员上传服务照片')
})

test('a payment whose answer is lost is not called failed, and shows at the order', async ({ page, service }) => {
  const order = makeOrder(service, 'atWarehouse')
  // The request is passed on before it is aborted, so the service takes the payment while the page
  // sees a failed call.
  await page.route(/photo\/samples\/payment/, route => route.fetch().then(() => route.abort()))
  await page.goto(listAddress(6))
  await button(rowOf(page, order), '申请服务').tap()
  await button(page, '高级版').tap()
  await page.getByRole('radio', { name: '要拆包装' }).tap()
  await page.getByRole('radio', { name: '余额支付' }).tap()
  await button(page, '立即结算').tap()
  await typePayPassword(page)
  await page.getByRole('dialog', { name: '暂未收到结果' }).getByRole('button').tap()
  await expect(rowOf(page, order)).toContainText('待管理员上传服务照片')
})

test('an upgrade offers nothing below the recommendation, and gives the old fee back', async ({ page, service }) => {
  const order = makeOrder(service, 'atWarehouse', { photoStatus: 12 })
  // Kept before the upgrade, which puts a new record in `order.photo`. At the end the old one must
  // have status 14 and the new one serviceType 4.
  const old = order.photo
  await page.goto(serviceAddress(order))
  await button(page, '升级服务').tap()
  await button(page, '豪华版').tap()
  await expect(button(page, '标准版')).toBeHidden()
  await page.getByRole('radio', { name: '不拆包装' }).tap()
  await page.getByRole('radio', { name: '余额支付' }).tap()
  await button(page, '立即结算').tap()
  await typePayPassword(page)
  await expect(heading(page, '支付成功')).toBeVisible()
  expect([old?.status, order.photo?.serviceType]).toEqual([14, 4])
})

test('outside the mainland a level opens with its questions, unless it is too small', async ({ page, service }) => {
  const order = makeOrder(service, 'atWarehouse', { photoStatus: 12 })
  Object.assign(order.user.info, { areaCode: 'HK' })
  // The browser gets the same user info as the service. It is passed as an argument because the
  // script runs in the page and can't see variables of the test, and it is turned into text after
  // areaCode was set.
  await page.addInitScript(info => window === top && location.host && localStorage.setItem('USER_INFO', info), JSON.stringify(order.user.info))
  await page.goto(serviceAddress(order))
  await button(page, '升级服务').tap()
  // Here a level that is too small stays in sight but disabled, whereas the upgrade in the test
  // before hides it.
  await expect(page.getByRole('radio', { name: /标准版/ })).toBeDisabled()
  await page.getByRole('radio', { name: /高级版/ }).tap()
  await page.getByRole('radio', { name: '不拆包装' }).tap()
  await page.getByRole('textbox').fill('拍背面')
  await page.getByRole('radio', { name: '余额支付' }).tap()
  await button(page, '立即结算').tap()
  await typePayPassword(page)
  await expect(heading(page, '支付成功')).toBeVisible()
  expect(order.photo).toMatchObject({ serviceType: 1, isUnpack: false, mark: '拍背面' })
})

test('a complaint is made and withdrawn, a retake too, and the photographs are confirmed', async ({ page, service }) => {
  const order = makeOrder(service, 'atWarehouse', { photoStatus: 2 })
  // Puts the time noted at index 2 eleven and a half hours back. Complaint, retake and
  // confirmation must all still be on offer then.
  order.photo!.times[2] = Date.now() - 11.5 * hour
  await page.goto(serviceAddress(order))
  await button(page, '申请售后').tap()
  await page.getByRole('radio', { name: '发错商品' }).tap()
  await page.getByRole('textbox').fill('颜色不对')
  // Sent without a picture first: the refusal must keep the reason and the text, which are not
  // entered again.
  await button(page, '确定提交申诉').tap()
  await expect(page.getByText('请上传商品不符图片')).toBeVisible()
  await uploadPicture(page)
  await page.getByRole('radio', { name: '申请退货并取消订单' }).tap()
  await button(page, '确定提交申诉').tap()
  await answer(page)
  await expect(page.getByRole('group', { name: '售后信息' })).toContainText(/发错商品.*颜色不对.*申请退货并取消订单/)
  // Withdrawing must bring the earlier choices back, or the retake below could not be asked for.
  await button(page, '撤回申请').tap()
  await answer(page)

  await button(page, '重新拍照').tap()
  await page.getByRole('radio', { name: '图片模糊不清楚' }).tap()
  await answer(page)
  await button(page.getByRole('dialog', { name: '重新拍照申请' }), '确定').tap()
  await expect(page.getByText('类型：图片模糊不清楚')).toBeVisible()
  await button(page, '撤回申请').tap()
  // The question is checked beforehand, because `answer` confirms whatever dialog comes last.
  await expect(page.getByRole('dialog')).toContainText('是否撤回重新拍照申请？')
  await answer(page)

  await button(page, '确认无误').tap()
  await answer(page)
  await expect(heading(page, '已确认无误')).toBeVisible()
  await expect(button(page, '申请售后')).toBeHidden()
})
