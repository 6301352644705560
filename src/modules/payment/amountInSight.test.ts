/*
 * Checks the last look at an order before money moves: whether the amount the user saw still
 * holds, and whether the order is still unpaid. Order records, the provider's answer and the
 * earlier tries noted through `noteTry` are combined row by row, with each outcome checked at two
 * taps in a row. Fake timers let calls that never answer run out at once. The last tests cover an
 * amount the page never had, and the stricter rule for deleting an order.
 */
import type { PaidOrder } from '@/domain/orders/paidOrder'
import type { OrderType } from '@/domain/payment/resultAddress'
import { beforeEach, expect, it, vi } from 'vitest'
import { getSuctionsDetail } from '@/api/auctions'
import { getOrderDetail } from '@/api/orders'
import { wechatQueryPayResult } from '@/api/pay'
import { whileLoading } from '@/composables/loading/whileLoading'
import { tw } from '@/platform/toast'
import { RequestError } from '@/request/error'
import { isStillAsked, readUnpaidAmounts } from './amountInSight'
import { noteTry } from './known'
import { isSettled } from './verification'

vi.mock('@/api/auctions')
vi.mock('@/api/orders')
vi.mock('@/api/pay')
vi.mock('@/composables/loading/whileLoading')
vi.mock('@/platform/toast')

beforeEach(() => {
  vi.useFakeTimers()
  // The automatic mock would return undefined without running the work passed to it.
  vi.mocked(whileLoading).mockImplementation(work => work())
})

// Amounts are compared as numbers: "12,000" equals 12000 and "6000.00" equals 6000. A change is
// told in both directions, also when the order became cheaper, while a missing amount counts as
// unchanged.
it.each([
  [6000, '6000.00', undefined],
  [6000, 10_000, '金额已更新，请确认后再结算'],
  [10_000, 6000, '金额已更新，请确认后再结算'],
  ['12,000', 12_000, undefined],
  ['12,000', '12,500', '金额已更新，请确认后再结算'],
  [6000, null, undefined],
])('seen %j, asked %j: %s', async (seen, asked, told) => {
  // Clears the calls of earlier rows, so that `calls[0]` below belongs to this one.
  vi.mocked(tw).mockClear()
  expect(await isStillAsked(seen as number, async () => asked as number)).toBe(told === undefined)
  expect(vi.mocked(tw).mock.calls[0]?.[0]).toBe(told)
})

/**
 * A refusal is an answer and a lost connection is none: with a try still open, a refusing provider
 * lets the payment go on, an unreachable one holds it up.
 */
const refused = () => Promise.reject(new RequestError('refused'))
const offline = () => Promise.reject(new RequestError('offline'))
const silent = () => new Promise<never>(() => {})
/**
 * The order is spread last, so `payPrice: undefined` really removes the default amount.
 */
const record = (order: PaidOrder) => async () => ({ payPrice: 10_000, payType: 'weixin', ...order })

/**
 * An empty object means pay what was seen, `payFee` carries a higher amount, and undefined means
 * there is nothing left to pay. The text stands for a rejection, which `tap` catches.
 */
const [pays, isPaid, holds] = [{}, undefined, 'nobody can tell']

/** Of 10,000 yen, which is now to be paid by PayPal. */
it.each<[string, [status: 'cancelled' | 'away' | 'paid', orderType: OrderType] | undefined, OrderType, () => Promise<object>, () => Promise<boolean>, unknown]>([
  ['costs what was seen', undefined, 'normal', record({}), refused, pays],
  ['costs less', undefined, 'normal', record({ payPrice: 9000 }), refused, pays],
  ['tells no amount', undefined, 'normal', record({ payPrice: undefined }), refused, pays],
  ['has the surcharge in it', undefined, 'normal', record({ payPrice: 10_500 }), refused, pays],
  ['has become dearer', undefined, 'normal', record({ payPrice: 10_501 }), refused, { payFee: 10_501 }],
  ['has become dearer while its provider is silent', undefined, 'normal', record({ payPrice: 20_000 }), silent, { payFee: 20_000 }],
  ['was paid elsewhere', undefined, 'normal', record({ paid: true }), refused, isPaid],
  ['was paid before a restart', undefined, 'normal', record({}), async () => true, isPaid],
  ['has a record that is refused', undefined, 'normal', refused, refused, pays],
  ['has a record that never comes', undefined, 'normal', silent, refused, pays],
  ['has a provider who is away after a cancelled try', ['cancelled', 'normal'], 'normal', record({}), offline, pays],
  ['has a provider who is away while a try is open', ['away', 'normal'], 'normal', record({}), offline, holds],
  ['has a provider who is silent while a try is open', ['away', 'normal'], 'normal', record({}), silent, holds],
  ['has no record before it is paid, as its provider knows', ['away', 'normal'], 'normal', refused, refused, pays],
  ['has no record yet, and a provider who has the money', ['away', 'normal'], 'normal', refused, async () => true, isPaid],
  ['was not paid by the try that was open', ['away', 'normal'], 'normal', record({}), refused, pays],
  ['was paid a moment ago', ['paid', 'normal'], 'normal', record({}), refused, isPaid],
  ['was paid as a bid, and is due once more', ['paid', 'yahoo_auctions'], 'normal', record({}), async () => true, pays],
  ['is a raised bid, whose record tells of the last one', ['paid', 'yahoo_auctions'], 'yahoo_auctions', record({ paid: true, payPrice: 20_000 }), async () => true, pays],
])('an order that %s', async (...[name, tried, orderType, fetchRecord, askProvider, outcome]) => {
  vi.mocked(orderType === 'normal' ? getOrderDetail : getSuctionsDetail).mockImplementation(fetchRecord as () => Promise<any>)
  vi.mocked(wechatQueryPayResult).mockImplementation(askProvider)
  // The row's name serves as order number, so a try noted here belongs to this row alone.
  if (tried)
    noteTry({ status: tried[0], orderType: tried[1], orderNo: name, payType: 'weixin', resultUrl: '', message: '' })
  const tap = async () => {
    // The catch is attached before the clock moves, so a rejection during the advance is already
    // handled.
    const answer = readUnpaidAmounts(name, orderType, 10_000, 'paypal').catch(() => holds)
    await vi.advanceTimersByTimeAsync(10_000)
    return answer
  }
  expect(await tap()).toEqual(outcome)
  // A hold lasts for one tap: the same order with an open try and a silent provider is held first
  // and may be paid next. The other outcomes repeat, so an order at 10,501 yields that `payFee`
  // again.
  expect(await tap(), 'at the next tap').toEqual(outcome === holds ? pays : outcome)
})

it('an order whose amount the page lacks is not paid before the user has seen it', async () => {
  vi.mocked(getOrderDetail).mockImplementation(record({}) as () => Promise<any>)
  vi.mocked(wechatQueryPayResult).mockImplementation(refused)
  // The same record gives an empty object when 10,000 was seen; here the amount comes back so that
  // it can be shown first.
  expect(await readUnpaidAmounts('unseen', 'normal', undefined as unknown as number)).toEqual({ payFee: 10_000 })
})

it('an order is never deleted while nobody can tell of an open try, also when another payment was held up by it', async () => {
  vi.mocked(getOrderDetail).mockImplementation(record({}) as () => Promise<any>)
  vi.mocked(wechatQueryPayResult).mockImplementation(offline)
  noteTry({ status: 'away', orderType: 'normal', orderNo: 'open', payType: 'weixin', resultUrl: '', message: '' })
  // This uses up the one hold that a payment gets. `isSettled` must still reject afterwards,
  // because a second tap may excuse a payment but not a deletion.
  await expect(readUnpaidAmounts('open', 'normal', 10_000)).rejects.toThrow('请再次点击')
  await expect(isSettled('open', 'normal')).rejects.toThrow('支付结果待确认')
})
