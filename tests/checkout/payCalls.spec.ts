/*
 * Checks the exact body that each place of payment sends, for each way to pay that the table lists
 * for it. A road prepares the order or opens the form, chooses the way and sets the payment going;
 * the test then types the pay password where the balance is used and compares the request caught
 * meanwhile. The expected body is put together from the fields of the place and those of the way.
 * A new place needs a road and a row in the table.
 */
import type { Page } from '@playwright/test'
import type { Service } from '../../sandbox/service'
import type { PreOrder } from '../../sandbox/world/buying/preOrders'
import { expect, test } from '../brisoma'
import { demoUser, plainOffer } from '../buying/steps'
import { press } from '../controls'
import { goodsAddress } from '../goods'
import { listAddress, makeOrder, rowOf } from '../orders/steps'
import { typePayPassword } from '../payPassword'
import { button, openConfirmation, payButton, payType, preOrderOn } from './steps'

test.use({ loggedIn: true })

/** Opens what is to be paid, and goes as far as the pay password. */
type Road = (page: Page, service: Service, way: string) => Promise<unknown>

/**
 * Builds a road for one kind of pre-order. The extra fields go into the creation and are then
 * assigned once more onto the created object, so that they hold whatever the creation made of
 * them. Just the kind message also needs its order type in the address.
 */
const confirmation = (site: Parameters<typeof preOrderOn>[1], more?: Partial<PreOrder>): Road => async (page, service, way) => {
  await openConfirmation(page, Object.assign(preOrderOn(service, site, more), more), more?.kind === 'message' ? '&orderType=message' : '')
  await payType(page, way).click()
  await payButton(page).click()
}

/**
 * The name of a way may occur more than once in the sheet, and the tap needs a single element,
 * hence the first.
 */
const chooseInSheet = (page: Page, way: string) => page.getByRole('dialog').getByText(way).first().tap()

const orderList: Road = async (page, service, way) => {
  const order = makeOrder(service, 'unpaid')
  await page.goto(listAddress(0))
  await rowOf(page, order).getByRole('button', { name: '立即付款' }).tap()
  await chooseInSheet(page, way)
}

/**
 * Creates no order of its own: it depends on the sandbox having an auction that waits for payment,
 * for each way in turn.
 */
const auctionCentre: Road = async (page, _, way) => {
  await page.goto('/#/subPackages/pages/auction/index?statusId=4')
  await button(page, /立即付款/).tap()
  await chooseInSheet(page, way)
}

async function payPhotographs(page: Page, way: string) {
  await button(page, '高级版').tap()
  await page.getByRole('radio', { name: '要拆包装' }).tap()
  await payType(page, way).tap()
  await payButton(page).tap()
}

const photographs: Road = async (page, service, way) => {
  const order = makeOrder(service, 'atWarehouse')
  await page.goto(listAddress(6))
  await rowOf(page, order).getByRole('button', { name: '申请服务' }).tap()
  await payPhotographs(page, way)
}

/**
 * The upgrade starts from photographs that exist already, so the order is made with a photo
 * status, and the number of its photo record goes into the address as oldId.
 */
const morePhotographs: Road = async (page, service, way) => {
  const { orderNo, photo } = makeOrder(service, 'atWarehouse', { photoStatus: 12 })
  await page.goto(`/#/subPackages/pagesOther/testPicture/index?oldId=${photo?.no}&orderId=${orderNo}&recommend=1`)
  await payPhotographs(page, way)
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

/**
 * Ignores the way it is given, because it taps the balance itself; its row in the table
 * accordingly lists 余额支付 alone. The user's preferences must be set before the goods page opens, as
 * they supply the photo service and skip the risk warning.
 */
const quickBuy: Road = async (page, service) => {
  const jpPhotoServiceConfig = { photoServiceType: 3, isUnpack: true, mark: '', photoSamplesServiceName: '标准版', photoSamplesServicePrice: 300 }
  demoUser(service).quickBuy = { enabled: true, preferences: { skipRiskWarning: true, jpPhotoServiceConfig } }
  await page.goto(goodsAddress(plainOffer(service, 'RAKUTEN')))
  await button(page, '立即购买').tap()
  await button(page, /余额支付/).tap()
}

const recharge: Road = async (page, _, way) => {
  await page.goto('/#/pages/users/user_payment/index')
  await button(page, '支付方式').tap()
  await payType(page, way).tap()
  await page.getByLabel('请输入金额').fill('3000')
  await page.getByText('已阅读并同意').click({ position: { x: 4, y: 8 } })
  await press(page, '立即充值')
}

/**
 * Bodies carry these fields even when no card is used, and then they are empty. They are part of
 * the comparison, so leaving one out of a body fails the test.
 */
const cardFields = { cardPayToken: '', cardholderName: '', cardholderEmail: '', cardholderMobilePhoneCountry: '', cardholderMobilePhoneNumber: '' }
/**
 * Matches any string that isn't empty, for numbers and tokens that differ from run to run.
 */
const some = expect.stringMatching(/.+/)

// The cards are entered at their provider; cardForm.spec.ts types one.
const ofAgent = {
  微信支付: { payType: 'weixin', payChannel: 'weixinAppAndroid' },
  信用卡: { payType: 'cardpay', payChannel: 'cardpay', ...cardFields },
  余额支付: { payType: 'yue', payChannel: 'weixinAppAndroid', payAuthorizationToken: some, payPassword: '' },
}
/**
 * Takes payPassword out of the balance fields: the purchasing agent's confirmation sends it,
 * empty, next to the token, and the other places don't send it at all.
 */
const { payPassword: _, ...balance } = ofAgent.余额支付
const usual = { ...ofAgent, 余额支付: balance }
const ofRecharge = { 微信支付: { from: 'weixinAppAndroid', type: 0 }, 信用卡: { from: 'cardpay', payType: 'cardpay', ...cardFields } }

const order = { ...cardFields, orderNo: some, scene: 0 }
/**
 * The sheet sends an empty authorization token for WeChat and cards. For the balance, the fields
 * of the way are spread later and replace it with a token that must not be empty.
 */
const ofSheet = { ...cardFields, orderNo: some, payAuthorizationToken: '' }
const photos = { ...cardFields, orderNo: some, serviceType: 1, isUnpack: true, mark: '', useIntegral: false }

/** What is the same for all ways to pay comes first. */
for (const [name, path, road, fields, ways] of [
  ['the confirmation', 'pay/payment', confirmation('mercari'), order, usual],
  ['the confirmation of a message order', 'pay/payment', confirmation('mercari', { kind: 'message' }), order, usual],
  ['the confirmation of a bid', 'yahoo/auctions/payment', confirmation('YAHOO-AUCTIONS', { kind: 'yahoo_auctions' }), order, usual],
  ['the purchasing agent\'s confirmation', 'purchase/agent/payment', confirmation('mercari', { kind: 'sgdg', site: 'purchaseAgent' }), { orderNo: some, scene: 0 }, ofAgent],
  ['quick buy', 'pay/payment', quickBuy, order, { 余额支付: { ...balance, payChannel: 'yue' } }],
  ['the order list', 'pay/payment', orderList, ofSheet, usual],
  ['the auction centre', 'yahoo/auctions/payment', auctionCentre, ofSheet, usual],
  ['the page of photo services', 'photo/samples/payment', photographs, photos, usual],
  ['the upgrade of a photo service', 'photo/samples/upgrade/payment', morePhotographs, { ...photos, rejectPhotoSamplesOrderNo: some }, usual],
  ['a recharge', 'recharge/all', recharge, { price: 3000, rechar_id: expect.any(Number), currency: 'JPY' }, ofRecharge],
  ['a subscription to keywords', 'keywordUpNewSubscribe', subscription, {
    ...cardFields,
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
  }, usual],
] as const) {
  test(`what ${name} sends to pay`, async ({ page, service }) => {
    // One balance has to last for all ways and places that draw on it within the test.
    service.world.ledger.adjust(service.world.users.list[0], 'balance', 1_000_000)
    // Storage can't be used on about:blank, which has no host, and frames inside the page are left
    // alone; without these conditions the script would throw there.
    await page.addInitScript(() => window === top && location.host && localStorage.setItem('creditCardShow', 'true'))
    for (const [way, body] of Object.entries(ways)) {
      // The app's addresses differ only after the #, so going straight from one to the next would
      // keep the running app and its state. The blank page in between forces a fresh start for
      // each way.
      await page.goto('about:blank')
      // The wait begins before the road is taken and is awaited after it, since the request may
      // leave while the road is still tapping. The ending of the address tells the places'
      // endpoints apart.
      const call = page.waitForRequest(request => request.url().endsWith(path))
      await road(page, service, way)
      if (way === '余额支付')
        await typePayPassword(page)
      // Missing and additional fields both fail. For WeChat at the agent's confirmation the whole
      // body is orderNo, scene 0, payType weixin and payChannel weixinAppAndroid, without any card
      // fields.
      expect((await call).postDataJSON()).toEqual({ ...fields, ...body })
    }
  })
}
