/*
 * Drives `usePayment` from the tap to the outcome against a sandbox service that is asked over
 * HTTP, while the payment app, the system browser and the `uni` calls are replaced. `openPage`
 * makes an unpaid order and a page whose `tap` pays it; faults at the service and the scripted app
 * decide how that goes. Outcomes are held against the ledger, so what the page says and what was
 * really taken are checked apart. The service is reset before each test, but the tries noted in
 * known.ts live on.
 */
import type { Service } from '../../../sandbox/service'
import type { PayType } from '@/domain/payment/payment'
import type { SdkOrder } from '@/domain/payment/payStep'
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { orderPay } from '@/api/pay'
import { PayStatus } from '@/domain/payment/payTypes'
import { requestPayment } from '@/platform/payment'
import { startService } from '../../../sandbox/service'
import { demoAccount } from '../../../sandbox/world/users'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { noteResult } from './known'
import { isUnanswered, toApiParams } from './paymentManager'
import { usePayment } from './usePayment'

// `onShow` never fires here, so `lookBack` runs only where a test calls it or a tap does.
vi.mock('@dcloudio/uni-app', () => ({ onShow: () => {}, onHide: () => {}, onUnload: () => {} }))
vi.mock('@/platform/payment')
// Noted as a navigation, so that `opened` lists these pages too; the prefix tells them from pages
// within the client.
vi.mock('@/platform/systemBrowser', () => ({ openInSystemBrowser: (url: string) => uni.navigateTo({ url: `outside:${url}` }) }))

let service: Service
let calls: ReturnType<typeof watchNavigation>

/**
 * Keeps the path and query that the client asked for, but sends them to the sandbox's address.
 */
async function request({ url, method, header, data }: UniApp.RequestOptions) {
  const { pathname, search } = new URL(url)
  const answer = await fetch(service.address + pathname + search, { method, headers: header, body: method === 'POST' ? JSON.stringify(data) : undefined })
  return { statusCode: answer.status, data: await answer.json() }
}

beforeAll(async () => service = await startService())
beforeEach(() => {
  service.reset()
  calls = watchNavigation()
  Object.assign(uni, { request, getNetworkType: async () => ({ networkType: 'wifi' }), getSystemInfoSync: () => ({ platform: 'android' }), $on: () => {}, $off: () => {} })
  uni.setStorageSync('LOGIN_STATUS_TOKEN', demoAccount.token)
  restart()
})
afterAll(() => service.close())

/** A page with an unpaid order. At the provider's app the user `does` something, and the app `says` something. */
function openPage(payType: PayType, { does = 'pay', says = 'success' }: Trouble = {}) {
  const { users, orders, payments, ledger } = service.world
  const { orderNo, user } = orders.make(users.list[0], 'unpaid')
  // The service begins anew for each test, and gives the same numbers.
  noteResult(orderNo, false)
  // The trade is settled at the service before the app says anything, and independently of it, so
  // the two can contradict each other.
  vi.mocked(requestPayment).mockImplementation(async (order) => {
    const { provider, orderInfo } = order as SdkOrder
    const trade = provider === 'wxpay' ? orderInfo.prepayid : new URLSearchParams(orderInfo).get('out_trade_no')!
    payments.finish(payments.findAttempt(trade)!, does)
    return says
  })
  // Stopping this scope stands for leaving the page.
  const page = effectScope()
  const payment = page.run(usePayment)!
  return {
    orderNo,
    page,
    payment,
    tap: () => payment.pay({ orderNo, orderType: 'normal', payType, payAuthorizationToken: payments.authorize(user), send: params => orderPay({ ...params, orderNo }) }),
    timesPaid: () => ledger.paymentsFor(orderNo).length,
    opened: () => calls.filter(([operation]) => operation === 'navigateTo').map(([, url]) => String(url)),
  }
}

interface Trouble {
  faults?: Parameters<Service['faults']['add']>[0][]
  does?: 'pay' | 'cancel' | 'fail'
  says?: Awaited<ReturnType<typeof requestPayment>>
}

const answerLost = { path: 'pay/payment', loseAnswer: true, times: 1 }
/**
 * Without the order's detail `ask` gives neither yes nor no, which must not be read as "not paid".
 */
const nobodyAnswers = { path: /detail/, drop: true }

// The last two columns are the first tap's status and the payments in the ledger. They may
// disagree: a lost answer and then a lost network give `unknown` with 1 payment. A lost answer is
// `refused` for weixin, whose pay call takes no money yet, but `paid` for yue, whose call does.
it.each<[string, PayType, Trouble, string, number]>([
  ['all goes well', 'yue', {}, 'paid', 1],
  ['all goes well', 'alipay', {}, 'paid', 1],
  ['the service is slow', 'yue', { faults: [{ path: 'pay/payment', delay: 300 }] }, 'paid', 1],
  ['the service refuses', 'yue', { faults: [{ path: 'pay/payment', code: 500 }] }, 'refused', 0],
  ['the answer is lost', 'yue', { faults: [answerLost] }, 'paid', 1],
  ['the answer is lost', 'weixin', { faults: [answerLost] }, 'refused', 0],
  ['the gateway gives up, and the money leaves later', 'yue', { faults: [{ path: 'pay/payment', doneLate: 300, times: 1 }] }, 'unknown', 0],
  ['the money is booked late', 'yue', { faults: [{ path: /detail/, change: order => ({ ...order, paid: false }) }] }, 'paid', 1],
  ['the answer is lost, and then the network', 'yue', { faults: [answerLost, nobodyAnswers] }, 'unknown', 1],
  ['the answer is of no use', 'weixin', { faults: [{ path: 'pay/payment', change: ({ jsConfig: _, ...answer }) => answer }] }, 'failed', 0],
  ['the user cancels', 'weixin', { does: 'cancel', says: 'cancelled' }, 'cancelled', 0],
  ['the provider fails', 'alipay', { does: 'fail', says: 'failed' }, 'failed', 0],
  ['the app says cancelled of what was paid', 'weixin', { says: 'cancelled' }, 'paid', 1],
  ['the app says paid of what was not', 'weixin', { does: 'fail' }, 'unknown', 0],
  ['the user switches back by himself', 'weixin', { says: 'silent' }, 'paid', 1],
  ['the user switches back before he has paid', 'weixin', { does: 'cancel', says: 'silent' }, 'unknown', 0],
  ['the app says failed, and the service is away', 'weixin', { says: 'failed', faults: [nobodyAnswers] }, 'unknown', 1],
  ['the user cancels, and the service is away', 'weixin', { does: 'cancel', says: 'cancelled', faults: [nobodyAnswers] }, 'cancelled', 0],
])('%s (%s), with a double tap', async (_, payType, trouble, status, paid) => {
  const { tap, timesPaid } = openPage(payType, trouble)
  trouble.faults?.forEach(fault => service.faults.add(fault))
  // The first tap sets `isPaying` before it waits for anything, so the second finds it set and
  // gives undefined.
  const [first, second] = await Promise.all([tap(), tap()])
  expect([first?.status, second, timesPaid()]).toEqual([status, undefined, paid])
})

it('a payment that the provider has not yet told of is found, and not taken again', async () => {
  service.world.payments.settings.providersNotify = false
  const { tap, timesPaid } = openPage('weixin', { says: 'cancelled' })
  // The page has already heard the first result, so the second tap does send another pay call; the
  // ledger must still hold one payment.
  expect([(await tap())?.status, (await tap())?.status, timesPaid()]).toEqual(['paid', 'paid', 1])
})

it('a balance payment that the answer leaves open is not called failed while the service is away', async () => {
  const { payment } = openPage('yue')
  service.faults.add(nobodyAnswers)
  // A false `status` keeps the balance's answer from counting as paid, so `ask` has to decide, and
  // it can't.
  const outcome = await payment.pay({ orderNo: 'order1', orderType: 'normal', payType: 'yue', send: async () => ({ payType: 'yue', status: false }) })
  expect(outcome?.status).toBe('unknown')
})

it('an answer that is no answer is not taken for a refusal, as it may have ordered and paid', async () => {
  const { payment } = openPage('yue')
  // Without an order number nothing is noted or asked, and the status is `refused`. `isUnanswered`
  // then rests on the error that the outcome carries.
  const outcome = await payment.pay({ orderType: 'recharge', payType: 'yue', send: () => Promise.reject(new TypeError('null has no orderNo')) })
  expect(isUnanswered(outcome!)).toBe(true)
})

it('a page hears once that its order was paid on another one, and nothing of what the same number was paid for before', async () => {
  const { orderNo, tap } = openPage('yue')
  await tap()
  const ordered = ref('')
  const onResult = vi.fn()
  const { lookBack } = effectScope().run(() => usePayment({ orderNo: () => ordered.value, onResult }))!
  // The watcher runs at once and takes the finished try as heard, so only a newer one is news.
  ordered.value = orderNo
  expect([lookBack(), onResult.mock.calls]).toEqual([false, []])
  await tap()
  expect([lookBack(), lookBack(), onResult.mock.calls]).toEqual([true, false, [[true]]])
})

it('who has been led to the result of a payment once isn\'t led there from the next page', async () => {
  const { orderNo, tap, payment } = openPage('unionpay')
  await tap()
  expect(payment.lookBack()).toBe(true)
  // Asking has turned the noted try from `away` to `unknown`, and a new page takes only an `away`
  // one for news.
  expect(effectScope().run(() => usePayment({ orderNo: () => orderNo }))!.lookBack()).toBe(false)
})

it('who finds his order unpaid while the balance is still at work is led to a result that waits for it', async () => {
  const { orderNo, page, tap } = openPage('yue')
  service.faults.add({ path: 'pay/payment', delay: 300 })
  // The try is noted as `away` before the call is sent, so the next page finds it while the answer
  // is still due.
  const outcome = tap()
  page.stop()
  const nextPage = effectScope().run(() => usePayment({ orderNo: () => orderNo }))!
  expect(nextPage.lookBack()).toBe(true)
  await outcome
  // Only a balance payment hands on `unknown` here; a provider's would go as `away`, which has no
  // status hint.
  expect(calls).toContainEqual(['redirectTo', expect.stringContaining(`status=${PayStatus.UNKNOWN}`)])
})

it('no provider opens for who has gone back meanwhile', async () => {
  const { tap, page, opened } = openPage('paypal')
  const outcome = tap()
  // The call is already out; its answer finds the page gone and ends as cancelled before a
  // provider is visited.
  page.stop()
  expect([await outcome, opened()]).toEqual([undefined, []])
})

// Within the client the provider's address is itself a query value, so its `&` shows as %26;
// outside it is opened as it stands.
it.each<[PayType, RegExp]>([
  ['paypal', /^\/public\/webview\?url=[^&]+%26trade%3DT\d+&action=goPayPal$/],
  ['aftee', /action=goPayPal$/],
  ['internationalalipay', /alipay_return\?appGoPay=true&paymentUrl=[^&]+%26trade%3DT\d+&out_trade_no=order\d+&type=normal/],
  ['unionpay', /^outside:http.+&trade=T\d+$/],
  ['jkopay', /^outside:/],
])('%s opens its page', async (payType, address) => {
  const { tap, opened } = openPage(payType)
  expect([(await tap())?.status, ...opened()]).toEqual(['away', expect.stringMatching(address)])
})

it.each<[PayType, string]>([['jkopay', 'weixinAppAndroid'], ['internationalalipay', 'appAliPay'], ['unionpay', 'unionpay']])('%s goes by the channel %s', (payType, channel) => {
  expect(toApiParams({ payType }).payChannel).toBe(channel)
})

it('a card is asked for at each try, and nothing is sent without one', async () => {
  const { tap, payment, opened } = openPage('cardpay')
  service.world.payments.cardTokens.add('once')
  const withCard = tap()
  // The form is already waiting, as `tap` runs up to `askCard` without a pause.
  payment.answerCard!({ cardPayToken: 'once' })
  expect((await withCard)?.status).toBe('away')
  expect(uni.getStorageSync('cardPayData')).toMatchObject({ cardPayToken: 'once', cardPayHtmlKey: expect.stringContaining('/provider/') })

  // With the provider's window still open beside the page, a tap asks how it went there.
  expect(await tap()).toBeUndefined()
  expect(calls.map(([operation]) => operation)).toContain('showModal')

  // The question has marked the try as heard, so this tap gets as far as the card form. An answer
  // without a card ends it before any pay call, and the count of opened pages stays at 1.
  const givenUp = tap()
  payment.answerCard!()
  expect([await givenUp, opened().length]).toEqual([undefined, 1])
})
