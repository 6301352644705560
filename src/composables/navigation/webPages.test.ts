/*
 * Checks which address the client's browser gets for a link, an agreement or a page of the web
 * mall, and who learns the login token. Timers are faked because goWebView ignores taps that
 * follow too soon.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { CN_WEB } from '@/config/hosts'
import { useApp } from '@/store/app'
import { pointReport } from '@/tracking/pointReport'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { goWebView, useHybridOpen } from './webPages'

let calls: ReturnType<typeof watchNavigation>

beforeEach(() => {
  restart()
  vi.useFakeTimers()
  calls = watchNavigation()
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers()
})

it('links open in the client\'s own browser and agreements on their page, one at a time', () => {
  const report = vi.spyOn(pointReport, 'event')
  goWebView('https://parcels.example/?myTOKEN=secret&a=1')
  vi.advanceTimersByTime(499)
  goWebView('https://other.example')
  // Now 500 ms have passed since the first tap. The ignored tap at 499 must not have prolonged the
  // wait, or the agreement would not open.
  vi.advanceTimersByTime(1)
  goWebView('userAgreement')
  vi.advanceTimersByTime(500)
  // Keys of agreements are case-sensitive, so this one is opened as an address.
  goWebView('UserAgreement')
  expect(calls).toEqual([
    ['navigateTo', '/public/webview?url=https%3A%2F%2Fparcels.example%2F%3FmyTOKEN%3Dsecret%26a%3D1'],
    ['navigateTo', '/subPackages/pagesB/agreement/index?key=userAgreement'],
    ['navigateTo', '/public/webview?url=UserAgreement'],
  ])
  // The report has the token blanked, while the browser above got it in full.
  expect(report).toHaveBeenNthCalledWith(1, 'public', { type: '跳转webview', webviewUrl: 'https://parcels.example/?myTOKEN=&a=1' })
})

// The last host merely begins like ours, so comparing beginnings would hand it the token.
it.each([
  ['chs', CN_WEB, 'abc'],
  [CN_WEB, CN_WEB, 'abc'],
  ['https://stranger.example', 'https://stranger.example', ''],
  [`${CN_WEB}.stranger.example`, `${CN_WEB}.stranger.example`, ''],
])('a page at %s hears who the user is only when it is ours', (domain, host, token) => {
  useApp().UPDATE_LOGIN('abc')
  useHybridOpen({ domain, path: '/a?b=1', lockTitle: '活动', isShowNavbar: false })
  const page = new URL(String(calls[0][1]), 'http://client').searchParams
  expect(Object.fromEntries(page)).toMatchObject({ showNavbar: '0', showProBar: '0', lockTitle: '活动' })
  const address = new URL(page.get('url')!)
  expect(address.origin).toBe(host)
  expect(Object.fromEntries(address.searchParams)).toMatchObject({ setToken: token, nextGoPage: '/a?b=1' })
})
