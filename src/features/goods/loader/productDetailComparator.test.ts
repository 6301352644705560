/*
 * Plays a page that shows the service's copy of a product and then refreshes it. The service call
 * is a mock whose promises are kept in the order of the calls, so a test settles them when and in
 * what order it likes. What the page was given, prices and errors alike, is read from `heard`;
 * toasts and renewals of the copy are read from their mocks. The last table checks apart from this
 * how an error becomes a load failure.
 */
import type { ProductDetail } from '@/domain/product/product'
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { getProductDetailV2, updateProductDetailCache } from '@/api/productDetails'
import { retryAll } from '@/composables/loading/retry'
import { tw } from '@/platform/toast'
import { RequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { sleep } from '@/utils/sleep'
import { restart } from '../../../../tests/stores'
import { failureOf } from './failure'
import { productDetailComparator } from './productDetailComparator'

vi.mock('@/api/productDetails')
vi.mock('@/platform/toast')

const priced = (price: number, more = {}): ProductDetail => ({ productInfo: { price }, ...more })
const gone = new RequestError('refused', '商品已下架')
const blocked = { code: 500, message: 'hideContactBtn |禁运商品', errorCode: 'PRODUCT_CANNOT_VIEW', data: null }
const query = { id: 'm1', type: 'normal', originSite: 'MERCARI', url: '', itemType: 'mercari' }

beforeEach(() => {
  vi.resetAllMocks()
  restart()
  // Copies are renewed for logged-in users only, so as a guest the tests would count no renewals.
  useApp().UPDATE_LOGIN('abc')
  // The loader calls `.catch` on the result, so the mock has to give a promise, and the reset
  // above takes it away each time.
  vi.mocked(updateProductDetailCache).mockResolvedValue(null)
})

/** A page that has shown the service's copy; its refresh is the second call, and still open. */
async function showCopy(isBusy = () => false) {
  // Call 0 asks for the copy and call 1 is its refresh; a further load or a retry gets the next
  // number.
  const calls: { done: (answer: { fromCache: boolean, detail?: ProductDetail }) => void, fail: (error: unknown) => void }[] = []
  vi.mocked(getProductDetailV2).mockImplementation(() => new Promise((done, fail) => calls.push({ done, fail })))
  const heard: unknown[] = []
  const take = (record: unknown) => heard.push((record as ProductDetail).productInfo.price)
  const page = { fieldGroups: { price: { fields: ['productInfo.price'] } }, show: take, update: take, handleError: (error: unknown) => heard.push(error), isBusy }
  const loader = effectScope().run(() => productDetailComparator(page))!
  const load = () => loader.getProductDetails({ query: { ...query, enableCache: true }, askSite: async () => priced(0) })
  const answer = (call: number, detail: ProductDetail | RequestError, fromCache = false) => {
    if (detail instanceof RequestError)
      calls[call].fail(detail)
    else
      calls[call].done({ fromCache, detail })
    // Lets the loader's steps after the answer run before the test looks.
    return sleep(0)
  }
  load()
  await answer(0, priced(100), true)
  return { loader, load, answer, heard, calls }
}

// The price of 90 is shown, told and renews the copy. The second row differs only in fields that
// the comparison ignores, so nothing follows. A refusal goes to the page's error handler without a
// toast, yet renews the copy as well.
it.each<[ProductDetail | RequestError, unknown[], string | undefined, number]>([
  [priced(90), [100, 90], '商品价格已更新，请注意', 1],
  [priced(100, { localTime: 'later', userCollect: true }), [100], undefined, 0],
  [gone, [100, gone], undefined, 1],
])('a refresh answers %j', async (fresh, expected, toast, renewals) => {
  const { answer, heard } = await showCopy()
  await answer(1, fresh)
  expect(heard).toEqual(expected)
  expect(vi.mocked(tw).mock.lastCall?.[0]).toBe(toast)
  expect(vi.mocked(updateProductDetailCache).mock.calls).toEqual(Array.from({ length: renewals }).fill([query]))
})

it('a refresh that got no answer says nothing, and is made again when the service is back', async () => {
  const { answer, heard } = await showCopy()
  await answer(1, new RequestError('offline'))
  expect(tw).not.toHaveBeenCalled()
  // The retry belongs to the same load, so its answer, call 2, is again compared with the copy at
  // 100.
  retryAll()
  await answer(2, priced(90))
  expect(heard).toEqual([100, 90])
})

it('an older refresh does not overwrite a newer load, and a fresh record needs none', async () => {
  const { load, answer, heard, calls } = await showCopy()
  // This load is call 2 and takes the turn, so the refresh that answers 90 after it is dropped.
  load()
  await answer(2, priced(300))
  await answer(1, priced(90))
  expect(heard).toEqual([100, 300])
  // The 300 didn't come from the cache, so no fourth call is made to refresh it.
  expect(calls).toHaveLength(3)
})

it.each([priced(90), gone])('a page that was left hears nothing of %j', async (fresh) => {
  const { loader, answer, heard } = await showCopy()
  // Stopping moves the turn on, so the refresh returns before it can update, report or renew
  // anything.
  loader.stop()
  await answer(1, fresh)
  expect(heard).toEqual([100])
  expect(updateProductDetailCache).not.toHaveBeenCalled()
})

it('a notice waits while the page is busy, and is shown once', async () => {
  const { loader, answer } = await showCopy(() => true)
  await answer(1, priced(90))
  expect(tw).not.toHaveBeenCalled()
  loader.showPendingNotice()
  // The first call has used up the notice, so this one finds none.
  loader.showPendingNotice()
  expect(tw).toHaveBeenCalledOnce()
})

it('a notice stays with its page: it waits while another is in front, and ends when one comes', async () => {
  const hideToast = vi.fn()
  vi.stubGlobal('uni', { ...uni, hideToast })
  const { loader, answer } = await showCopy()
  loader.hide()
  await answer(1, priced(90))
  expect([vi.mocked(tw).mock.calls, hideToast.mock.calls]).toEqual([[], []])
  loader.show()
  expect(tw).toHaveBeenCalledOnce()
  // A price notice lasts 3000 ms from when it was shown, so this `hide` falls within that time and
  // takes the toast away. The first `hide` came before any notice and left toasts alone.
  loader.hide()
  expect(hideToast).toHaveBeenCalledOnce()
})

// The first message loses its leading mark, which also turns `showContact` off, and the id gains
// the address prefix. An error that isn't a request's counts as offline, so the `TypeError` may be
// retried too.
it.each<[unknown, object]>([
  [new RequestError('refused', blocked.message, blocked), { id: 'https://rakuten.example/shop/1', message: '禁运商品', showContact: false, errorCode: 'PRODUCT_CANNOT_VIEW' }],
  [new RequestError('offline'), { showContact: true, errorCode: undefined, canRetry: true }],
  [new TypeError('broken'), { message: '', canRetry: true }],
])('what the page makes of %s', (error, expected) => {
  expect(failureOf(error, { id: 'shop/1', site: 'RAKUTEN' })).toMatchObject(expected)
})
