/*
 * Runs the payment manager on fake time against a stubbed order service and provider. Each case
 * sets what they answer and how late, moves the clock, and reads the state that a page would show.
 * The first table covers verdicts with prompt answers; the later tests cover timeouts, overlapping
 * tries and payments still at work. Tries noted through noteTry are read by the manager under the
 * order number, so these cases use numbers of their own.
 */
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { PayResultQuery } from '@/domain/payment/resultAddress'
import type { PayOutcome } from '@/modules/payment/paymentManager'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { noteTry } from '@/modules/payment/known'
import { RequestError } from '@/request/error'
import { sleep } from '@/utils/sleep'
import { createPaymentResultManager } from './manager'

// The fake clock must be in place before a manager starts, or its pauses and time limits would run
// in real time.
beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

type Answer<T> = T | Error

/**
 * An Error as answer becomes a rejection after its delay. The query is spread last, so a case can
 * replace "order1". The run isn't awaited, which leaves the test free to move the clock while it
 * is under way.
 */
function start(query: PayResultQuery, order: Answer<PaidOrder>, success: Answer<boolean>, { loading = 0, verifying = 0 } = {}) {
  const after = <T>(delay: number, answer: Answer<T>) => sleep(delay).then(() => answer instanceof Error ? Promise.reject(answer) : answer)
  const verifyPayment = vi.fn(async () => ({ success: await after(verifying, success) }))
  const manager = createPaymentResultManager({ orderNo: 'order1', ...query }, { fetchOrderDetail: () => after(loading, order), verifyPayment, sleep })
  manager.run()
  return { manager, verifyPayment }
}

const unpaid = { paid: false, payType: 'weixin' }
const offline = new RequestError('offline')
const refusal = new RequestError('refused')

// The last column is what the provider must have been asked with: an empty object means asked once
// with no closer look, and a missing one means never asked.
it.each<[string, PayResultQuery, Answer<PaidOrder>, Answer<boolean>, string, object?]>([
  ['a paid order', {}, { paid: true }, false, 'success'],
  ['a paid order whose address says cancelled', { status: '2' }, { payStatus: 1, paid: null }, false, 'success'],
  ['an unpaid order whose address says paid', { status: '1' }, unpaid, false, 'failed', {}],
  ['a cancelled one', { paypal: 'cancel' }, unpaid, true, 'cancelled'],
  ['an unpaid balance order', {}, { payStatus: 1, paid: false, payType: 'yue' }, true, 'failed'],
  ['an unpaid subscription', { type: 'subscribe' }, { payStatus: 0, paid: true, payType: 'yue' }, true, 'failed'],
  ['one that the provider confirms', { payType: 'appAliPay' }, { payType: 'yue' }, true, 'success', { payType: 'alipay' }],
  ['a photo service', { photo: '1' }, { ...unpaid, photoSamplesOrderNo: 'photo1' }, true, 'success', { orderNo: 'photo1', orderType: 'photoSamples' }],
  ['an agent\'s order', { type: 'agent' }, { ...unpaid, outTradeNo: 'T1' }, refusal, 'failed', { orderType: 'sgdg', outTradeNo: 'T1' }],
  ['one whose provider can\'t be asked', {}, unpaid, offline, 'error', {}],
  ['a record that the service refuses to give', {}, refusal, true, 'error'],
  ['a balance payment that nobody knows of', { status: '4' }, { ...unpaid, payType: 'yue' }, true, 'error'],
  ['a balance payment that was refused in the end', { orderNo: 'refused1', status: '4' }, { ...unpaid, payType: 'yue' }, true, 'failed'],
  ['an order that doesn\'t load', { status: '2' }, offline, true, 'error'],
])('%s', async (_, query, order, success, state, asked) => {
  // Noted before every row, but only the row with the number "refused1" is affected: there the
  // refusal outweighs status "4", so the end is "failed" and not "error".
  noteTry({ orderNo: 'refused1', status: 'refused' } as PayOutcome)
  const { manager, verifyPayment } = start(query, order, success)
  await vi.runAllTimersAsync()
  expect(manager.state).toBe(state)
  // Array lengths must match too, so a second question to the provider fails the row.
  expect(verifyPayment.mock.calls).toMatchObject(asked ? [[asked]] : [])
})

it.each([
  ['verification', unpaid, { verifying: 20_000 }],
  ['order', { paid: true }, { loading: 20_000 }],
])('a late %s still counts', async (_, order, delays) => {
  const { manager } = start({}, order, true, delays)
  // Both limits have passed by now: the order's at 15 seconds, the verification's at 17, as it
  // begins after a pause of 2. The answers come only at 20 and 22 seconds.
  await vi.advanceTimersByTimeAsync(18_000)
  expect(manager.state).toBe('error')
  await vi.runAllTimersAsync()
  expect(manager.state).toBe('success')
})

it('after a lost answer another try finds the money, and a late failure of the first changes nothing', async () => {
  // The first answer fails at 30 seconds, long after the second try has found the money, and must
  // not overwrite "success".
  const answers = [() => sleep(30_000).then(() => Promise.reject(offline)), async () => ({ paid: true })]
  const manager = createPaymentResultManager({ orderNo: 'order1' }, { fetchOrderDetail: () => answers.shift()!(), verifyPayment: vi.fn(), sleep })
  manager.run()
  await vi.advanceTimersByTimeAsync(16_000)
  expect(manager.state).toBe('error')
  manager.run()
  await vi.runAllTimersAsync()
  expect(manager.state).toBe('success')
})

it('money that a first try finds late is not asked for once more by the next', async () => {
  // The question goes out at 2 seconds, times out at 17 and is answered at 18. The second try
  // starts at 17.5 and pauses until 19.5, so it sees the success before it would ask again.
  const { manager, verifyPayment } = start({}, unpaid, true, { verifying: 16_000 })
  await vi.advanceTimersByTimeAsync(17_500)
  expect(manager.state).toBe('error')
  manager.run()
  await vi.runAllTimersAsync()
  expect([manager.state, verifyPayment.mock.calls.length]).toEqual(['success', 1])
})

// The numbers are when the record turns paid and when the state is read. While the manager is
// patient it rereads about every 2 seconds, so money at 6000 shows by 8100; after 15 seconds
// patience ends and "error" is shown.
it.each([
  ['that may still be at work is found as soon as it has come in', { status: '4' }, 6000, 8100, 'success'],
  ['that may still be at work is not called failed, and found at a later return', { status: '4' }, 20_000, 15_100, 'error'],
  ['that was seen to succeed is not called failed by a record that is late', { orderNo: 'paid1' }, 20_000, 15_100, 'error'],
])('a payment %s', async (_, query, paidAfter, shownAfter, shown) => {
  noteTry({ orderNo: 'paid1', status: 'paid' } as PayOutcome)
  const order = { paid: false, payType: 'yue' }
  const { manager } = start(query, order, true)
  // Changes the very object that the stub hands out, so later loads see it as paid.
  sleep(paidAfter).then(() => order.paid = true)
  // Stops at 14,900 at the latest, just before patience ends, to prove that no verdict came early.
  await vi.advanceTimersByTimeAsync(Math.min(paidAfter, 14_900))
  expect(manager.isLoading).toBe(true)
  await vi.advanceTimersByTimeAsync(shownAfter - Math.min(paidAfter, 14_900))
  expect(manager.state).toBe(shown)
  await vi.runAllTimersAsync()
  manager.lookAgain()
  // Looking again keeps the shown state until an answer is in, without going back to loading.
  expect(manager.state).toBe(shown)
  await vi.runAllTimersAsync()
  expect(manager.state).toBe('success')
})
