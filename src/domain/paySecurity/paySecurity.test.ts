/*
 * Tables of cases pin down four functions of pay security: the type an order resolves to, the
 * refusal of a new password, the route after a forgotten one, and the recognition of a lockout.
 * Each row runs as its own test.
 */
import { expect, it } from 'vitest'
import { isLockedOut } from './lockout'
import { forgotPasswordRoute, newPinProblem } from './password'
import { resolvePaySecurityOrderType } from './protocol'

// A named type wins over the number, so NORMAL with "photo1" is an order, and an unlisted name
// like "yahoo" passes through unchanged. The flag "0" counts as unset.
it.each([
  [{}, 'sgdg1', 'sgdg'],
  [{}, 'Photo1', 'order'],
  [{}, 'auctions1', 'auctions'],
  [{}, 'subscribe1', 'subscribeOrder'],
  [{ photo: '1' }, 'recharge1', 'photoSamples'],
  [{ photo: '0' }, 'recharge1', 'recharge'],
  [{ messageType: 2 }, 'order1', 'message'],
  [{ orderType: 'NORMAL' }, 'photo1', 'order'],
  [{ type: 'yahoo_auctions' }, '', 'auctions'],
  [{ orderType: 'yahoo' }, '', 'yahoo'],
])('%j with the number "%s" is of the type %s', (kind, orderNo, type) => {
  expect(resolvePaySecurityOrderType(kind, orderNo)).toBe(type)
})

// "123456" is weak too, but equality with the old password is tested first. "567890" passes
// because neither digit run contains it.
it.each([
  ['12345', undefined, 'needSixDigit'],
  ['777777', undefined, 'weakPwd'],
  ['456789', undefined, 'weakPwd'],
  ['543210', undefined, 'weakPwd'],
  ['123456', '123456', 'sameAsOld'],
  ['567890', undefined, undefined],
  ['112233', '135790', undefined],
])('a new password %s after %s: %s', (pin, old, problem) => {
  // Without a problem the expectation stays undefined instead of becoming a key.
  expect(newPinProblem(pin, old)).toBe(problem && `user_pay_pwd.${problem}`)
})

it.each([
  [{ scene: 'order' }, 'closePageGo', '忘记密码支付'],
  [{ scene: 'order', source: 'photo' }, 'goto', '忘记密码'],
  [{ source: 'message' }, 'closePageGo', '忘记密码支付&return_mode=back'],
  [{ source: 'auction' }, 'closePageGo', '忘记密码支付&return_path=/subPackages/pages/auction/index?statusId=4'],
] as const)('a password forgotten at %j', (origin, type, rest) => {
  const route = forgotPasswordRoute(origin)
  // Decoding keeps the rows readable; the order of the parameters still counts.
  expect([route.type, decodeURIComponent(route.path)]).toEqual([type, `/pages/users/user_pay_pwd/index?type=reset&entry_source=${rest}`])
})

it.each([
  [{ errCode: '9' }, true],
  [{ laErrorCode: -8 }, true],
  [{ message: 'Biometry is Locked out' }, true],
  [{ errorMessage: '尝试次数过多' }, true],
  [{ errorCode: 10, message: 'User cancelled' }, false],
  [null, false],
])('%j is a lockout: %s', (result, isLocked) => {
  expect(isLockedOut(result)).toBe(isLocked)
})
