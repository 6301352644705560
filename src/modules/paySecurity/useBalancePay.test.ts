/*
 * Runs `useBalancePay` against a mocked service and phone plugin, while the sheets, the stores and
 * the locally kept biometric flags are real. `agreeTo` plays the user: it starts a payment,
 * answers whichever sheets come up, and returns both what was asked and how the payment ended. The
 * tables use it to tie a password status and a kind of order to the expected questions and token.
 * The other tests cover an unreadable status, an answer without a token, a double tap and a page
 * that is left.
 */
import type { BalancePayOptions } from './useBalancePay'
import type { PaySecurityStatus } from '@/domain/paySecurity/protocol'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { authorizeLegacyConfirmPay, getPaySecurityStatus } from '@/api/paySecurity'
import { getUserInfo } from '@/api/user'
import { askSecureHardware } from '@/platform/paySecurity'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { watchNavigation } from '../../../tests/navigation'
import { setLocalBio } from './biometric'
import { useBalancePay } from './useBalancePay'

vi.mock('@/api/paySecurity')
vi.mock('@/api/user')
vi.mock('@/platform/paySecurity')
vi.mock('@/tracking/pointReport')

const order: BalancePayOptions = { amount: 500, orderNo: 'auctions1', scene: 'order' }
/**
 * A timer fires after the waiting promise callbacks, so the chain of mocked answers has got as far
 * as the next sheet by then.
 */
const nextTurn = () => new Promise(resolve => setTimeout(resolve))

// The reset drops what an earlier test made the mocks answer, so the defaults have to be given
// after it. The stores need the new Pinia to be active before they are used.
beforeEach(() => {
  vi.resetAllMocks()
  watchNavigation()
  setActivePinia(createPinia())
  useApp().SETUID(7)
  useSetting().showBalancePaySetting = true
  vi.mocked(getUserInfo).mockRejectedValue(new Error('offline'))
  // Every plugin question gets this answer, so the device counts as supported and the rows decide
  // by status and stored credential alone.
  vi.mocked(askSecureHardware).mockResolvedValue({ code: 200, isAvailable: true })
  vi.mocked(authorizeLegacyConfirmPay).mockResolvedValue({ payAuthorizationToken: 'legacy' })
  vi.mocked(getPaySecurityStatus).mockResolvedValue({ passwordSet: false })
})

function openPage() {
  // `useSheet` registers its clean-up with the current scope; stopping this one dismisses the
  // sheets as leaving a page would.
  const scope = effectScope()
  return { ...scope.run(useBalancePay)!, leave: () => scope.stop() }
}

/** Agrees to all that is asked, and tells what that was. */
async function agreeTo(options: BalancePayOptions) {
  const { verifyBalancePay, confirmSheet, verifySheet } = openPage()
  const result = verifyBalancePay(options)
  await nextTurn()
  confirmSheet.opening?.answer('pay')
  await nextTurn()
  verifySheet.opening?.answer({ status: 'authorized', token: 'verified' })
  // An opening stays on its sheet after the answer, so its presence still tells that the sheet
  // came up.
  const confirmed = confirmSheet.opening && (confirmSheet.opening.request.showWarning ? 'warning' : 'confirm')
  const verified = verifySheet.opening && (verifySheet.opening.request.allowBio ? 'bio' : 'password')
  return { asked: [confirmed, verified].filter(Boolean).join(), result: await result }
}

// An amount of 0 wins over a price of 500, because only null or undefined falls through to the
// price, so that payment is free. An empty amount parses to NaN, which is not <= 0, so the
// password is still asked.
it.each([
  [{ passwordSet: true }, false, order, 'password', 'verified'],
  [{ passwordSet: true }, true, order, 'confirm,bio', 'verified'],
  [{ passwordSet: true }, true, { ...order, skipConfirm: true }, 'bio', 'verified'],
  [{ passwordSet: true }, true, { amount: 500, scene: 'cash' }, 'bio', 'verified'],
  [{ passwordSet: true, biometricAvailable: false }, true, order, 'password', 'verified'],
  [{ passwordSet: true }, false, { ...order, amount: '' }, 'password', 'verified'],
  [{ passwordSet: true }, false, { ...order, amount: 0, price: 500 }, '', ''],
  [{ passwordSet: false }, false, order, 'warning', 'legacy'],
  [{}, false, order, 'warning', 'legacy'],
  [{ passwordSet: 1 }, false, order, 'password', 'verified'],
  [{ passwordSet: false }, false, { ...order, skipConfirm: true }, '', 'legacy'],
  [{ passwordSet: false }, false, { amount: 500, scene: 'cash' }, '', ''],
] as const)('%j, biometrics %s, for %j asks "%s"', async (status, isEnrolled, options, asked, token) => {
  vi.mocked(getPaySecurityStatus).mockResolvedValue(status as PaySecurityStatus)
  setLocalBio('7', isEnrolled ? 'credential' : '')
  expect(await agreeTo(options)).toEqual({ asked, result: { status: 'authorized', token } })
})

it.each([
  ['fails', () => Promise.reject(new Error('offline'))],
  ['is null', async () => null],
])('nothing is authorised when the status %s', async (_, answer) => {
  vi.mocked(getPaySecurityStatus).mockImplementation(answer)
  const confirmed = await openPage().confirmBeforeOrder(order)
  // Whatever `confirmBeforeOrder` returned carries no status, so `verifyBalancePay` reads it again
  // and stops. An unread status must not pass for "no password", which would let the cash payment
  // through with an empty token.
  for (const options of [{ ...order, ...confirmed }, { amount: 500, scene: 'cash' } as const])
    expect(await agreeTo(options)).toEqual({ asked: '', result: { status: 'stopped' } })
})

it('an authorisation without a token stops the payment', async () => {
  vi.mocked(authorizeLegacyConfirmPay).mockResolvedValue({ msg: '风控拦截' })
  expect((await agreeTo(order)).result).toEqual({ status: 'stopped' })
  expect(authorizeLegacyConfirmPay).toHaveBeenCalledWith({ orderNo: 'auctions1', orderType: 'auctions' })
})

it('a double tap shares one sheet, and a page that is left pays nothing', async () => {
  const page = openPage()
  const both = Promise.all([page.verifyBalancePay(order), page.verifyBalancePay(order)])
  await nextTurn()
  page.confirmSheet.dismiss()
  expect(await both).toEqual([{ status: 'cancelled' }, { status: 'cancelled' }])
  expect(getPaySecurityStatus).toHaveBeenCalledTimes(1)

  // With no sheet to dismiss, only the `isHere` check after the wait can turn the authorised
  // result into `stopped`.
  const late = page.verifyBalancePay({ ...order, skipConfirm: true })
  page.leave()
  expect(await late).toEqual({ status: 'stopped' })
})
