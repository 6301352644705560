/*
 * Checks the wallet's rules without a page or a request: which recharge channels are offered,
 * which amounts pass, how yuan are rounded, what an order contains, how the sign-in cycle restarts
 * and why a withdrawal is refused.
 */
import { expect, it } from 'vitest'
import { afterSignIn, fourDigits } from './points/signIn'
import { withdrawalProblem } from './promotion/withdrawal'
import { amountProblem, rechargeOrderOf, rechargePayList, yuanOf } from './recharge/order'

// The list also holds channels that are switched off, so they are filtered out before comparing.
// In the second row `wechatPay: 0` removes WeChat although `weixinPay` is 1. In the third a sort
// of 9 comes before '2', and channels without a sort follow in their default order.
it.each([
  [{}, 'weixin paypal cardpay alipay jkopay internationalalipay antompay'],
  [{ wechatPay: 0, weixinPay: 1, aftee: 1, yuePay: 1, paypalPay: false, cardPay: 0, jkoPay: 0 }, 'alipay internationalalipay antompay'],
  [{ unionPay: 1, unionPaySort: '2', aliPaySort: 9, weixinPaySort: null, antomPay: 0, jkoPay: 0 }, 'alipay unionpay weixin paypal cardpay internationalalipay'],
])('with the switches %j a recharge offers %s', (switches, offered) => {
  expect(rechargePayList(switches).filter(item => item.payStatus).map(item => item.value).join(' ')).toBe(offered)
})

it.each([['', 'pleaseInteger'], ['1.5', 'pleaseInteger'], ['-5', 'pleaseInteger'], ['00', 'rechargeTips_2'], ['999999', undefined]])('an amount of "%s": %s', (text, problem) => {
  expect(amountProblem(text)).toBe(problem && `user_payment.${problem}`)
})

// In plain floating point 100 * 0.07 is slightly above 7 and would be rounded up to 8, so the
// expected '7' needs the decimal multiplication.
it('yuan are rounded up only when there is a fraction', () => {
  expect([yuanOf('100', 0.07, true), yuanOf('101', 0.07, true), yuanOf('101', 0.07, false), yuanOf('', 0.07, false)]).toEqual(['7', '8', '7.070', '0.000'])
})

/**
 * Passed in with each channel; as `toEqual` is exact about extra fields with values, it shows that
 * only cardpay sends them on.
 */
const noCard = { cardPayToken: '', cardholderName: '', cardholderEmail: '', cardholderMobilePhoneCountry: '', cardholderMobilePhoneNumber: '' }

it.each([
  ['weixin', { from: 'pc', type: 0, currency: 'JPY' }],
  ['internationalalipay', { from: 'appAliPay', payType: 'internationalalipay', currency: 'JPY' }],
  ['unionpay', { from: 'unionpay', payType: 'unionpay' }],
  ['paypal', { from: 'paypal', payType: 'paypal', currency: 'JPY' }],
  ['cardpay', { from: 'cardpay', payType: 'cardpay', currency: 'JPY', ...noCard }],
] as const)('on a PC, %s sends %j', (payType, fields) => {
  expect(rechargeOrderOf({ payType, payChannel: 'pc', ...noCard }, 500, 3)).toEqual({ price: 500, rechar_id: 3, ...fields })
})

// Day 7 of 7 is followed by 1, the 10.9 points are cut to 10 before 5 are added, and of 12345 days
// the last four digits remain.
it('a sign-in on the last day begins a new cycle', () => {
  const summary = afterSignIn({ integral: '10.9', sumSignDay: 12_344, signNum: 7, isDaySign: false }, 5, 7)
  expect([summary.signNum, summary.integral, fourDigits(summary.sumSignDay).join('')]).toEqual([1, 15, '2345'])
})

// Each row alters a valid WeChat withdrawal of 100. A lone '.' passes the format check but
// converts to NaN, which isn't above 0, so it gets the complaint about the minimum.
it.each([
  [{ extractType: 'bank', cardum: '6222' }, '请选择银行'],
  [{ name: '' }, '请填写您的微信账号'],
  [{ money: '100.123' }, '提现金额保留2位小数'],
  [{ money: '99.99' }, '提现金额不能低于100'],
  [{ money: '.' }, '提现金额不能低于100'],
  [{}, undefined],
] as const)('a withdrawal with %j: %s', (change, problem) => {
  expect(withdrawalProblem({ extractType: 'weixin', name: 'lan', money: '100', ...change }, 100)).toBe(problem)
})
