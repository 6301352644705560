import { expect, it } from 'vitest'
import { isCancelled } from './otherApp'

it.each([
  ['requestPayment:fail [payment微信:-2]User canceled', true],
  ['requestPayment:fail [payment支付宝:62001]用户中途取消支付操作', true],
  ['requestPayment:fail [payment支付宝:4000]订单支付失败', false],
])('who reads "%s" has cancelled: %s', (errMsg, expected) => {
  expect(isCancelled({ errMsg, code: -100 })).toBe(expected)
})
