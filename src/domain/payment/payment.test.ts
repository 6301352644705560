/*
 * Tables of inputs and expected results pin down the payment rules: what is charged on top, which
 * ways to pay are listed and in what order, where the result page is, what follows a pay answer,
 * and which address leads back. The functions are called directly with literal data, so no request
 * is sent. The list cases share one default list and one set of weights, so a function that sorted
 * its argument in place could disturb later cases.
 */
import type { PayAnswer } from './payment'
import { describe, expect, it } from 'vitest'
import { cardFormProblem, emptyCardForm } from './card'
import { chosenWay, getDefaultPayList, panelPayList, sheetPayList } from './payList'
import { nextPayStep } from './payStep'
import { buildPayResultUrl } from './resultAddress'
import { returnRouteOf } from './returnRoute'
import { calculateServiceCharge, calculateServiceChargePrice } from './surcharge'

// 12,345 × 0.039 is 481.455, which rounds up to 482, and even 1 yen costs a whole yen more.
// "offline" has no facts, so its rate falls back to 0.
it.each([
  [12_345, 'cardpay', 482],
  [1, 'cardpay', 1],
  [1000, 'paypal', 50],
  // As bare fractions these come out a yen too high.
  [1900, 'internationalalipay', 57],
  [60, 'aftee', 3],
  [1000, 'offline', 0],
])('%i yen by %s cost %i more', (amount, payType, surcharge) => {
  // The two functions round separately, one the charge and one the sum, so this also checks that
  // they agree.
  expect([calculateServiceCharge(amount, payType), calculateServiceChargePrice(amount, payType)]).toEqual([surcharge, amount + surcharge])
})

describe('pay lists', () => {
  const all = getDefaultPayList(String)
  // Numbers, text and null are mixed on purpose: '30' must outrank 20, and a null weight comes
  // last.
  const weights = { weixinPaySort: 10, yuePaySort: '30', aliPaySort: 20, afteeSort: null }
  const values = (list: typeof all) => list.map(({ value }) => value).join()

  // The last used type moves to the front and the rest keep their order. PayPal is switched off
  // here, so neither having used it last nor filtering by it brings it in.
  it.each([
    [{}, 'yue,alipay,weixin,aftee'],
    [{ lastPayType: 'weixin' }, 'weixin,yue,alipay,aftee'],
    [{ lastPayType: 'paypal', hidePay: { aftee: true } }, 'yue,alipay,weixin'],
    [{ filterPayType: 'alipay' }, 'alipay'],
    [{ filterPayType: 'paypal' }, ''],
  ])('the sheet with %j shows %s', (choice, shown) => {
    // WeChat goes by `payWeixinOpen`; its own `weixinPayStatus` of 0 must not hide it.
    const config = { ...weights, payWeixinOpen: '1', weixinPayStatus: 0, yuePayStatus: 1, aliPayStatus: '1', afteeStatus: 1, paypalPayStatus: 0 }
    expect(values(sheetPayList(all, config, choice))).toBe(shown)
  })

  it('the panel swaps the last used type with the first, and never offers AFTEE', () => {
    const switches = { ...weights, weixinPay: true, yuePay: 1, aliPay: 1, aftee: 1 }
    // By weight the order is yue, alipay, weixin. A swap gives weixin, alipay, yue, where a move
    // to the front would leave yue second.
    expect(values(panelPayList(all, switches, { lastPayType: 'weixin' }))).toBe('weixin,alipay,yue')
  })

  it.each([['alipay', 'alipay'], ['yue', 'weixin'], [undefined, 'weixin']] as const)('who wants %s of WeChat and Alipay has chosen %s', (wanted, chosen) => {
    expect(chosenWay([{ value: 'weixin' }, { value: 'alipay' }], wanted)?.value).toBe(chosen)
  })

  it('a promotion replaces the line below the name, but not that of PayPal', () => {
    const switches = { unionPay: 1, unionPayActivityStatus: true, unionPayActivityContent: 'X', paypalPay: 1, paypalPayActivityStatus: true, paypalPayActivityContent: 'Y' }
    expect(panelPayList(all, switches).map(({ title }) => title)).toEqual(['common.paypalPayText', 'X'])
  })
})

// A `photo` of '0' is no flag, so the prefix SGDG decides the kind. A status of 0 and a false flag
// count as empty and are left out.
it.each([
  [{}, 'orderType=normal'],
  [{ order_id: 'recharge123', payType: 'alipay' }, 'orderNo=recharge123&orderType=recharge&payType=alipay'],
  [{ orderNo: 'abc', orderType: 'agent', status: 0, isReturnApp: false }, 'orderNo=abc&orderType=sgdg'],
  [{ orderNo: 'x1', photo: '1', status: 2 }, 'orderNo=x1&orderType=photoSamples&status=2'],
  [{ out_trade_no: 'SGDG9', photo: '0', token: 'a&b=c' }, 'orderNo=SGDG9&orderType=sgdg&outTradeNo=SGDG9&token=a%26b%3Dc'],
])('the result of %j is at ?%s', (input, query) => {
  expect(buildPayResultUrl(input).split('?')[1]).toBe(query)
})

const url = 'https://pay.example/?a=1&b=2'

// 'paymentUrl=' contains the word that marks a web page but is not JSON, so it must end as invalid
// and not go to the app. Without a card, `qrCodeUrl` wins over `cardPayHtmlKey`.
it.each<[PayAnswer, object]>([
  [{ payType: 'pc', qrCodeUrl: url }, { type: 'url', payType: 'weixin', url }],
  [{ payType: 'public' }, { type: 'invalid' }],
  [{ payType: 'appAliPay', alipayRequest: 'a=1' }, { type: 'sdk', order: { provider: 'alipay', orderInfo: 'a=1' } }],
  [{ payType: 'internationalalipay', alipayRequest: JSON.stringify({ paymentUrl: url }) }, { type: 'url', url }],
  [{ payType: 'alipay', alipayRequest: 'paymentUrl=' }, { error: 'Invalid alipayRequest format' }],
  [{ payType: 'cardpay', qrCodeUrl: url, cardPayHtmlKey: 'https://3d.example' }, { type: 'url', url }],
  [{ payType: 'antom', antomPayResultVo: { normalUrl: url } }, { type: 'url', payType: 'antompay' }],
  [{ payType: 'unionpay', qrCodeUrl: 'javascript:1' }, { type: 'invalid' }],
  [{ payType: 'offline' }, { error: 'Unknown payment type: offline' }],
])('the answer %j leads to %j', (answer, step) => {
  expect(nextPayStep(answer)).toMatchObject(step)
})

// Each row spoils one field of a valid form; the card numbers have 12 and 17 digits.
it.each([
  [{}, undefined],
  [{ cardNo: '4111 1111 1111' }, 'cardNoTips'],
  [{ cardNo: '41111111111111111' }, 'cardNoTips'],
  [{ year: '' }, 'monthTips'],
  [{ securityCode: '12' }, 'securityCodeTips'],
  [{ cardholderMobilePhoneCountry: '' }, 'pleaseSelectPhoneNumberAndCountryCode'],
  [{ cardholderEmail: 'a..b@c.cn' }, 'emailError'],
  [{ cardholderEmail: 'a@c.c' }, 'emailError'],
])('a card with %j has the problem %s', (change, problem) => {
  const holder = { cardholderMobilePhoneCountry: '86', cardholderMobilePhoneNumber: '138', cardholderEmail: 'a.b@c.cn' }
  const form = { ...emptyCardForm(), ...holder, cardNo: '4111111111111111', month: '05', year: '2030', securityCode: '1234', ...change }
  expect(cardFormProblem(form)?.split('.')[1]).toBe(problem)
})

// The whole origin must be equal, apart from letter case. The fragment is dropped, while %26 stays
// encoded.
it.each([
  ['https://M.shop.example/result?a=1&b=%26#top', '/result?a=1&b=%26'],
  ['https://m.shop.example/unknown', undefined],
  ['https://pay.example/go?return=https://m.shop.example/result', undefined],
  ['https://m.shop.example.evil.example/result', undefined],
  ['https://m.shop.example@evil.example/result', undefined],
  ['http://m.shop.example/result', undefined],
])('%s leads back to %s', (address, route) => {
  expect(returnRouteOf(address, ['https://m.shop.example'], path => path === '/result')).toBe(route)
})
