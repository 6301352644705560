/*
 * Tests the home page's goods, coupon texts and background. Both goods services are mocked so that
 * the path or keyword asked for decides the outcome, which lets one table row mix successes,
 * failures and calls that never end. Time is faked, so `load` can run out the timeouts without
 * waiting.
 */
import type { SiteRecord } from '@/domain/sites/site'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { getUnifiedProductList } from '@/api/search'
import { getVerticalProducts } from '@/api/templateSites'
import { RequestError, unsentError } from '@/request/error'
import { pageBackground } from './config'
import { normalizeCoupon } from './couponFace'
import { loadTabs } from './homeGoods'

vi.mock('@/api/search')
vi.mock('@/api/templateSites')

/** Each path and keyword behaves as it is named. */
function answerTo(name = '') {
  // Never settles, so only the timeout around the call can end it.
  if (name === 'slow')
    return new Promise<never>(() => {})
  // An unsent request makes `loadTabs` reject, while 'down' below is an offline error that still
  // lets the keywords be tried.
  if (name === 'offline')
    return Promise.reject(unsentError())
  if (name === 'down')
    return Promise.reject(new RequestError('offline'))
  // A plain `Error` is no request error: it marks a failure but never makes `gather` throw.
  return name === 'broken' ? Promise.reject(new Error(name)) : Promise.resolve({ list: name === 'empty' ? [] : [{ id: name }], totalPage: 2 })
}

beforeEach(() => {
  vi.useFakeTimers()
  // Halves its argument and keeps the rest of `uni`; `pageBackground` needs it for the picture's
  // height.
  vi.stubGlobal('uni', { ...uni, upx2px: (rpx: number) => rpx / 2 })
  vi.mocked(getVerticalProducts).mockImplementation(({ path }) => answerTo(path))
  vi.mocked(getUnifiedProductList).mockImplementation(({ keyword }) => answerTo(keyword))
})
afterEach(() => void vi.useRealTimers())

async function load(paths: string[], keywords: string[] = [], hasPages = true) {
  const site: SiteRecord = {
    value: 'SHOP',
    verticalProductModule: paths.map(path => ({ name: path, fetch_path: path, has_page: hasPages })),
    displayKeywordModule: keywords.map(value => ({ value })),
  }
  // Both must run side by side: awaiting `loadTabs` alone would hang on 'slow', as nothing would
  // move the faked clock.
  const [loaded] = await Promise.all([loadTabs(site), vi.runAllTimersAsync()])
  return loaded
}

// In the first row a and b have goods, so keyword c is left alone; 'broken' and 'slow' set the
// failure, and the empty path is filtered out before any call. An empty answer is no failure,
// hence the false in the fourth row.
it.each([
  [['empty', 'broken', 'slow', '', 'a', 'b'], ['c'], 'a:a b:b', true],
  [['empty'], ['c', 'slow', 'd', 'broken'], '推荐:c,d', true],
  [['down', 'down'], ['c'], '推荐:c', true],
  [['empty', ''], ['empty'], '', false],
  [['broken'], [], '', true],
])('the tabs %j with the keywords %j show "%s"', async (paths, keywords, shown, hasFailed) => {
  const { tabs, hasFailed: tellsFailure } = await load(paths, keywords)
  // Sorted because the goods found by keywords come shuffled.
  expect(tabs.map(({ name, first }) => `${name}:${first.list.map(({ id }) => id).sort()}`).join(' ')).toBe(shown)
  expect(tellsFailure).toBe(hasFailed)
})

it('without a network it fails, and no keywords are asked for', async () => {
  await expect(load(['offline', 'offline'], ['c'])).rejects.toThrow()
  expect(getUnifiedProductList).not.toHaveBeenCalled()
})

// The answer tells of 2 pages: page 1 leads to 2, page 2 to none. With `has_page` false even page
// 1 leads nowhere.
it('a tab has further pages only as far as both its entry and the answer say so', async () => {
  const [[paged], [single]] = [(await load(['a'])).tabs, (await load(['a'], [], false)).tabs]
  expect([paged.first.cursor, (await paged.getPage(2)).cursor, single.first.cursor]).toEqual([2, undefined, undefined])
})

// The second coupon is marked as a percentage but names neither a discount nor yen, so its figure
// is unknown. The fourth is marked too, yet names 1500 yen and no discount, so it reads as an
// amount.
it.each([
  [{ deductionType: 1, discount: 15, minPrice: 0 }, '8.5折 无门槛'],
  [{ couponType: '2' }, '?折 无门槛'],
  [{ name: '满3000减300' }, '300日元 满3,000日元可用'],
  [{ deductionType: 2, money: 1500, minPrice: 8000 }, '1,500日元 满8,000日元可用'],
])('the coupon %j reads "%s"', (coupon, text) => {
  const { figure, unit, condition } = normalizeCoupon({ id: 1, name: '券', deductionType: 0, ...coupon })
  expect(`${figure}${unit} ${condition}`).toBe(text)
})

// The short form doubles each digit, so #abc is aa, bb, cc: 170, 187, 204. A colour name can't be
// read and gives way to the default #f1f1f1, 241 in each channel.
it.each([['#abc', '170, 187, 204'], ['rgb(1,2,3)', '1, 2, 3'], ['red', '241, 241, 241']])('a picture on %s has its veil', (backgroundColor, channels) => {
  expect(pageBackground({ backgroundColor, bgImage: 'a.png' }, String)).toContain(`linear-gradient(rgba(${channels}, 0.15)`)
})
