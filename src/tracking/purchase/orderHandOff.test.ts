/*
 * Checks what the user sees and where they are taken while a pre-order is prepared, refused or
 * outlived by its page. The service is mocked, and the `uni` functions write their calls into one
 * list, so the tests can compare the order in which loading, toast and navigation happen.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { mercariPreOrderApi, preOrderApi } from '@/api/preOrders'
import { RequestError } from '@/request/error'
import { Order } from './orderHandOff'

vi.mock('@/api/preOrders')

const calls: unknown[][] = []
const log = (name: string) => (...args: unknown[]) => calls.push([name, ...args])
const refusalWith = (message: string, errorCode: string) => new RequestError('refused', message, { code: 500, message, errorCode, data: null })

// With an empty page stack there is no context to inherit, so the address in the first test holds
// only what was passed in. `uni` has just these four functions here; a call to another one would
// throw.
beforeEach(() => {
  calls.length = 0
  vi.stubGlobal('getCurrentPages', () => [])
  vi.stubGlobal('uni', Object.fromEntries(['showLoading', 'hideLoading', 'showToast', 'navigateTo'].map(name => [name, log(name)])))
})

it('a purchase that is prepared waits for the user to confirm it', async () => {
  vi.mocked(preOrderApi).mockResolvedValue({ preOrderNo: 'P1' })
  await expect(Order.getPreOrder('again', [{ orderNo: 'N1' }], undefined, 'cart_base')).resolves.toEqual({ preOrderNo: 'P1' })
  expect(preOrderApi).toHaveBeenCalledWith({ preOrderType: 'again', orderDetails: [{ orderNo: 'N1' }], originSite: 'default' })
  // The first entry, dropped here, is the `showLoading` call.
  expect(calls.slice(1)).toEqual([['hideLoading'], ['navigateTo', { url: '/pages/users/order_confirm/index?preOrderNo=P1&orderCartType=1&gsChain=cart_base' }]])
})

it('who has left meanwhile is not fetched back', async () => {
  const pages = [{ route: 'auctions' }]
  vi.stubGlobal('getCurrentPages', () => pages)
  // The page is popped before the promise that `handOff` awaits settles, so the user is already
  // gone when it looks.
  vi.mocked(preOrderApi).mockReturnValue(Promise.resolve({ preOrderNo: 'P1' }).finally(() => pages.pop()))
  await Order.getPreOrder('again', [])
  expect(calls.slice(1)).toEqual([['hideLoading']])
})

// The service's message is shown where there is one, the general text otherwise.
it.each([
  [refusalWith('出价已结束', 'AUCTION_OVER'), '出价已结束'],
  [new RequestError('offline'), '系统繁忙，请重试'],
])('a refusal with %s tells the user "%s"', async (refusal, title) => {
  vi.mocked(mercariPreOrderApi).mockRejectedValue(refusal)
  await expect(Order.getMercariPreOrder('buyNow', [])).rejects.toBe(refusal)
  expect(calls.slice(1)).toEqual([['hideLoading'], ['showToast', expect.objectContaining({ title })]])
})

// No toast appears, yet the same error object reaches the caller, who needs its code to react.
it('an auction whose price has changed is left to the auction\'s page', async () => {
  const refusal = refusalWith('', 'AUCTIONS_PRICE_CHECK')
  vi.mocked(mercariPreOrderApi).mockRejectedValue(refusal)
  await expect(Order.getMercariPreOrder('buyNow', [])).rejects.toBe(refusal)
  expect(calls.slice(1)).toEqual([['hideLoading']])
})
