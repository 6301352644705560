/*
 * Checks how the browser judges addresses, titles and payment pages: who gets the bridge, what an
 * address is turned into before it loads, which title shows and how a provider's way back is
 * noticed. The stores, the platform and the translations are mocked, while the hosts come from the
 * real configuration. The last test runs scripts against a page made of plain objects.
 */
import type { ChildWebview } from '@/platform/childWebview'
import { runInNewContext } from 'node:vm'
import { afterEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { CN_WEB, COM_WEB, PAY_HISTORY_BACK_ORIGIN, TRANSFER_SITE, TRANSFER_WEB_A } from '@/config/hosts'
import { patternOf } from '@/domain/payment/returnRoute'
import { addressIn, bridgeOrigins, isBridgeAllowed, leadsOut, withNextPageEncoded } from './addresses'
import { setupHistoryBackListener } from './historyBack'
import { isPayStatusPage, returnMoments } from './paymentReturns'
import { handleTitle, useTitle } from './title'

/**
 * Hoisted because `vi.mock` is lifted above the imports, and its factory needs this object. Tests
 * change the domain on it, and `bridgeOrigins` reads it anew at each call.
 */
const setting = vi.hoisted(() => ({ transferDomain: '' }))

vi.mock('@/composables/navigation/uigo', () => ({}))
vi.mock('@/config/configs', () => ({}))
vi.mock('@/store/setting', () => ({ useSetting: () => setting }))
vi.mock('@/platform/native', () => ({}))
vi.mock('@/locale', () => ({ $t: () => 'Brisoma' }))

// The last test waits on a real `setTimeout`, which would never fire if fake timers were left on.
afterEach(() => void vi.useRealTimers())

const host = CN_WEB.split('//')[1]

// What stands before an "@" is a user's name and not the host, and a port or another scheme makes
// another origin. Browsers read a backslash in a web address as a slash.
it.each([
  `https://${host}.evil.example/`,
  `https://evil-${host}/`,
  `https://${host}@evil.example/`,
  `https://${host}:x@evil.example/`,
  `https://evil.example\\@${host}/`,
  `https://${host}:8443/`,
  `http://${host}/`,
  `https://evil.example/?back=${CN_WEB}/`,
  `https://evil.example#${CN_WEB}/`,
  `javascript://${host}/%0Aalert(1)`,
  'about:blank',
  '',
])('%j gets no bridge, and its navigation is left alone', (address) => {
  expect(isBridgeAllowed(address)).toBe(false)
  expect(address).not.toMatch(new RegExp(patternOf([CN_WEB])))
})

it('the web mall and the forwarding service get the bridge', () => {
  // The filter keeps the addresses that are refused, so a failure names them. The one in capitals
  // passes because `originOf` lowers the case.
  expect([CN_WEB, `${CN_WEB.toUpperCase()}/a?b`, `${TRANSFER_WEB_A}/#/a`, TRANSFER_SITE].filter(address => !isBridgeAllowed(address))).toEqual([])
  expect(`${CN_WEB}/result?a=1`).toMatch(new RegExp(patternOf([COM_WEB, CN_WEB])))
})

// The setting may have capitals and a path, as just its origin counts. One without a scheme has no
// origin and is dropped; otherwise it would match `about:blank`, which has none either.
it.each([
  ['https://Moved.example/', 'https://moved.example/h5/#/pages/package', true],
  ['https://moved.example', 'https://moved.example.evil.example/', false],
  ['https://moved.example', 'https://moved.example:8443/', false],
  ['http://moved.example', 'http://moved.example/', false],
  ['moved.example', 'about:blank', false],
  ['', '', false],
])('with the forwarding pages at %j, %j gets the bridge: %s', (transferDomain, address, isAllowed) => {
  setting.transferDomain = transferDomain
  expect(isBridgeAllowed(address)).toBe(isAllowed)
  expect(bridgeOrigins().every(origin => origin.startsWith('https://'))).toBe(true)
})

it.each([
  ['/public/openFun?setToken=a&nextGoPage=/b?url=c', {}, false],
  ['/public/openFun?setToken=a&url=aHR0cHM6Ly9jaGF0', {}, true],
  ['/card', { action: 'cardpay' }, true],
  ['/pay', { isPc: 'true' }, true],
])('%s with %j goes on to a stranger by itself: %s', (path, query, isSo) => {
  // The encoding matters in the first case: `nextGoPage=/b?url=c` becomes
  // `nextGoPage=%2Fb%3Furl%3Dc`, so the `url` of the inner page isn't taken for one of the door.
  expect(leadsOut(withNextPageEncoded(CN_WEB + path), query)).toBe(isSo)
})

// An address that already shows `://` isn't decoded again, or the `%26` in its query would become
// a separator. In the same way a `nextGoPage` that is encoded already stays as it is.
it.each([
  [{ url: 'https%3A%2F%2Fa.example%2F' }, 'https://a.example/'],
  [{ url: 'https://a.example/?q=%26' }, 'https://a.example/?q=%26'],
  [{ url: 'https%3A%2F%2Fa.example', isEncode: 'false' }, 'https%3A%2F%2Fa.example'],
  [{ url: 'https://a.example/?nextGoPage=/b?c=1&d=2' }, 'https://a.example/?nextGoPage=%2Fb%3Fc%3D1%26d%3D2'],
  [{ url: 'https://a.example/?nextGoPage=%2Fb%3Fc%3D1' }, 'https://a.example/?nextGoPage=%2Fb%3Fc%3D1'],
])('%j loads %s', (query, address) => {
  expect(withNextPageEncoded(addressIn(query))).toBe(address)
})

it.each([
  ['活动', '活动'],
  [' Loading... ', undefined],
  ['首页 - 专业日本代购商城', undefined],
  ['https://a.example/', 'default'],
  [`${host}/pages/a`, 'default'],
  ['/pages/a', 'default'],
])('the title %j shows as %j', (title, shown) => {
  expect(handleTitle(title, 'default')).toBe(shown)
})

it('of a burst of titles the first and the last are shown, and none over a locked one', () => {
  vi.useFakeTimers()
  const [free, locked] = effectScope().run(() => [useTitle({}), useTitle({ lockTitle: '锁定' })])!
  for (const title of ['一', '二', '三']) {
    free.setTitle(title)
    locked.setTitle(title)
    // The titles are set at 0, 240 and 480 ms. At 720 the first still shows; by 980, which is 500
    // ms after the last call, the third has replaced it.
    vi.advanceTimersByTime(240)
    expect(free.title.value).toBe('一')
  }
  vi.advanceTimersByTime(260)
  expect([free.title.value, locked.title.value]).toEqual(['三', '锁定'])
})

it.each([
  ['goPayPal', false, true, ['loading']],
  ['goPayPal', true, true, ['title']],
  ['goPay', true, false, ['interception']],
  ['cardpay', true, false, ['title']],
  ['cardpay', false, true, ['loading', 'title']],
  ['', false, true, []],
])('the way back from %j (iOS %s, usePayType2 %s) is looked for at %j', (action, isIos, usePayType2, moments) => {
  expect(returnMoments(action, { isIos, usePayType2 })).toEqual(moments)
})

it('the status pages of both Chinese malls count for the simplified one only', () => {
  const page = '/pages/order_pay_status/index?a=1'
  expect([isPayStatusPage(COM_WEB + page, CN_WEB), isPayStatusPage(CN_WEB + page, COM_WEB)]).toEqual([true, false])
})

it.each([
  ['history.back()', false, 1],
  ['history.go(-1); history.back()', false, 1],
  ['history.go(-2)', false, 0],
  ['history.back()', true, 0],
])('a provider\'s %s (with history: %s) closes the browser %i times', async (script, hasHistory, times) => {
  // Stands for the web view's navigation: setting `href` ends up here, and `intercept` replaces it
  // with one that tells the listener about addresses that match its pattern.
  let navigate = (_address: string) => {}
  const location = {
    origin: PAY_HISTORY_BACK_ORIGIN,
    get href() { return this.origin },
    set href(address: string) { navigate(address) },
  }
  const page = { window: {}, location, history: { back() {}, go() {} } }
  const child: Partial<ChildWebview> = {
    address: () => `${PAY_HISTORY_BACK_ORIGIN}/pay`,
    canGoBack: async () => hasHistory,
    evaluate: script => runInNewContext(script, page),
    intercept: (pattern, listener) => navigate = address => new RegExp(pattern).test(address) && listener(address),
  }
  const close = vi.fn()
  setupHistoryBackListener(child as ChildWebview, { url: '', isAndroid: true, isOnTop: () => true, close })()
  // Runs in the same page object as the scripts given to `evaluate`, so it meets whatever they
  // have changed on `history`.
  runInNewContext(script, page)
  // `canGoBack` answers through a promise, so the decision to close falls after the script has
  // ended. A timer fires once such waiting steps are done.
  await new Promise(resolve => setTimeout(resolve))
  expect(close).toHaveBeenCalledTimes(times)
})
