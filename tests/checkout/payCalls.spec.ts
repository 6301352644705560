import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { PreOrder } from '../../sandbox/world/buying/preOrders'
import { expect, test } from '../brisoma'
import { press } from '../controls'
import { listAddress, makeOrder, rowOf } from '../orders/steps'
import { typePayPassword } from '../payPassword'
import { button, openConfirmation, payButton, payType, preOrderOn } from './steps'

test.use({ loggedIn: true })

const ways = ['微信支付', '信用卡', '余额支付'] as const
type Way = typeof ways[number]

/** Opens what is to be paid, and goes as far as the pay password. */
type Road = (page: Page, service: Service, way: Way) => Promise<unknown>

const confirmation = (site: Parameters<typeof preOrderOn>[1], more?: Partial<PreOrder>): Road => async (page, service, way) => {
  await openConfirmation(page, Object.assign(preOrderOn(service, site, more), more), more?.kind === 'message' ? '&orderType=message' : '')
  await payType(page, way).click()
  await payButton(page).click()
}

const chooseInSheet = (page: Page, way: Way) => page.getByRole('dialog').getByText(way).first().tap()

const orderList: Road = async (page, service, way) => {
  const order = makeOrder(service, 'unpaid')
  await page.goto(listAddress(0))
  await rowOf(page, order).getByRole('button', { name: '立即付款' }).tap()
  await chooseInSheet(page, way)
}

const auctionCentre: Road = async (page, _, way) => {
  await page.goto('/#/subPackages/pages/auction/index?statusId=4')
  await button(page, /立即付款/).tap()
  await chooseInSheet(page, way)
}

const photographs: Road = async (page, service, way) => {
  const order = makeOrder(service, 'atWarehouse')
  await page.goto(listAddress(6))
  await rowOf(page, order).getByRole('button', { name: '申请服务' }).tap()
  await button(page, '高级版').tap()
  await page.getByRole('radio', { name: '要拆包装' }).tap()
  await payType(page, way).tap()
  await payButton(page).tap()
}

const subscription: Road = async (page, _, way) => {
  await page.goto('/#/subPackages/pagesB/subscribe_operation/index')
  await page.getByLabel('商品关键字').fill('ゼルダ')
  await button(page, '分类').tap()
  await press(page, '确定')
  await page.getByRole('radio', { name: '30天' }).tap()
  await payType(page, way).tap()
  await press(page, '购买服务')
}

const cardFields = { cardPayToken: '', cardholderName: '', cardholderEmail: '', cardholderMobilePhoneCountry: '', cardholderMobilePhoneNumber: '' }
const some = expect.stringMatching(/.+/)

// The cards are entered at their provider; cardForm.spec.ts types one.
const weixin = { payType: 'weixin', payChannel: 'weixinAppAndroid' }
const card = { payType: 'cardpay', payChannel: 'cardpay', ...cardFields }
const balance = { payType: 'yue', payChannel: 'weixinAppAndroid', payAuthorizationToken: some }

const usual = [{ ...weixin, ...cardFields }, card, { ...balance, ...cardFields }]
const ofSheets = usual.map(body => ({ payAuthorizationToken: '', ...body }))
const ofAgent = [weixin, card, { ...balance, payPassword: '' }]

for (const [name, path, road, bodies, more] of [
  ['the confirmation', 'pay/payment', confirmation('mercari'), usual, { orderNo: some, scene: 0 }],
  ['the confirmation of a message order', 'pay/payment', confirmation('mercari', { kind: 'message' }), usual, { orderNo: some, scene: 0 }],
  ['the confirmation of a bid', 'yahoo/auctions/payment', confirmation('YAHOO-AUCTIONS', { kind: 'yahoo_auctions' }), usual, { orderNo: some, scene: 0 }],
  ['the purchasing agent\'s confirmation', 'purchase/agent/payment', confirmation('mercari', { kind: 'sgdg', site: 'purchaseAgent' }), ofAgent, { orderNo: some, scene: 0 }],
  ['the order list', 'pay/payment', orderList, ofSheets, { orderNo: some }],
  ['the auction centre', 'yahoo/auctions/payment', auctionCentre, ofSheets, { orderNo: some }],
  ['the page of photo services', 'photo/samples/payment', photographs, usual, { orderNo: some, serviceType: 1, isUnpack: true, mark: '', useIntegral: false }],
  ['a subscription to keywords', 'keywordUpNewSubscribe', subscription, usual, {
    keywords: ['ゼルダ'],
    firstCateId: expect.any(Number),
    secondCateId: null,
    subscribeStartPrice: null,
    subscribeEndPrice: null,
    subscribeClass: 2,
    useIntegral: false,
    isRenewal: false,
    userBusinessSubscribeId: null,
    from: '',
    free: false,
  }],
] as const) {
  test(`what ${name} sends to pay by WeChat, card and balance`, async ({ page, service }) => {
    const sent: unknown[] = []
    service.world.ledger.adjust(service.world.users.list[0], 'balance', 1_000_000)
    await page.addInitScript(() => window === top && location.host && localStorage.setItem('creditCardShow', 'true'))
    for (const way of ways) {
      await page.goto('about:blank')
      const call = page.waitForRequest(request => request.url().endsWith(path))
      await road(page, service, way)
      if (way === '余额支付')
        await typePayPassword(page)
      sent.push((await call).postDataJSON())
    }
    expect(sent).toEqual(bodies.map(body => ({ ...body, ...more })))
  })
}
