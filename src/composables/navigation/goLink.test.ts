/*
 * Follows configured links through `goLink` and compares the recorded navigation, from plain pages
 * to the web mall and other apps. The last block covers the detour of a guest: `goLink` keeps the
 * link and asks for a login, and `resumePendingJump` follows it later if the time and page still
 * fit. The area check and the login are mocked, so neither holds a test up unless it is told to.
 */
import type { LinkEntry } from '@/domain/links/link'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { checkUserArea } from '@/api/user'
import { configs } from '@/config/configs'
import { useApp } from '@/store/app'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { goLink, resumePendingJump } from './goLink'

vi.mock('@/api/user')
vi.mock('@/request/login')
vi.mock('@/config/configs', async original => ({ ...await original(), isOwnHost: () => true }))

/**
 * Stands for the browser's `window.open`: an object means that the address was opened, null that
 * it was refused.
 */
const opened = vi.fn<(url: string) => object | null>(() => ({}))
let calls: ReturnType<typeof watchNavigation>

beforeEach(() => {
  restart()
  calls = watchNavigation()
  vi.stubGlobal('window', { open: opened.mockClear() })
  useApp().setRawSiteData([{ value: 'mercari' }, { value: 'PAYPAY' }])
})

/**
 * The address is encoded twice, first as `nextGoPage` and then as part of the door's own address,
 * so the "/" of '/sale' arrives as "%252F".
 */
const mallPage = (url: string, showNavbar: 0 | 1) => {
  const door = `${configs.HTTP_H5_URL}/public/openFun?setToken=&setLang=chs&inApp=1&clientId=&appVersion=&nextGoPage=${encodeURIComponent(url)}`
  return `/public/webview?url=${encodeURIComponent(door)}&showNavbar=${showNavbar}&showProBar=0`
}

// An empty or absent `jumpType` counts as 'platform'. Tab pages are switched to and lose their
// query, and `showAppNavBar: true` turns `showNavbar` to 0.
it.each<[LinkEntry, string, string]>([
  [{ url: '/a/b?id=1' }, 'navigateTo', '/a/b?id=1'],
  [{ url: '/pages/my/index', jumpType: '' }, 'switchTab', '/pages/my/index'],
  [{ url: '/pages/site/index?id=1', jumpType: 'platform' }, 'switchTab', '/pages/site/index'],
  [{ url: '/subPackages/pagesOther/discountZone/list' }, 'navigateTo', `/subPackages/pagesOther/discountZone/list?gsChain=home_mercari&sourcePage=${encodeURIComponent('首页banner')}`],
  [{ url: '/sale?a=1', jumpType: 'embed' }, 'navigateTo', mallPage('/sale?a=1&isInner=app', 1)],
  [{ url: '/sale', jumpType: 'embed', showAppNavBar: true }, 'navigateTo', mallPage('/sale?isInner=app', 0)],
])('%j: %s %s', async (entry, ...call) => {
  await goLink(entry, undefined, 'HOME_BANNER')
  expect(calls).toEqual([call])
})

it('an address for other apps is opened by the phone, or copied when it can\'t', async () => {
  const url = 'shop://offer/1'
  await goLink({ url, jumpType: 'external' })
  expect(opened).toHaveBeenCalledWith(url)
  expect(calls).toEqual([])
  opened.mockReturnValueOnce(null)
  await goLink({ url, jumpType: 'external' })
  expect(calls).toEqual([['setClipboardData', expect.objectContaining({ data: url })]])
})

it('a link that names a site makes it the current one, even when nothing can be opened', async () => {
  // The cast lets in a `jumpType` that has no way to open. The site is set before the way is
  // looked up, so it changes all the same.
  await goLink({ url: '/a?siteValue=paypay', jumpType: 'elsewhere' } as unknown as LinkEntry)
  expect(useApp().currentSiteValue).toBe('PAYPAY')
  expect(calls).toEqual([])
})

it('nothing opens where the client may not be used', async () => {
  vi.mocked(checkUserArea).mockRejectedValueOnce('closed')
  await expect(goLink({ url: '/a' })).rejects.toBe('closed')
  expect(calls).toEqual([])
})

describe('a link that needs a login', () => {
  const entry = { url: '/a', loginRequired: '1' }

  // The wait is in milliseconds: 180,001 is just past three minutes.
  it.each([
    ['at once', 'pages/index/index', 0, true],
    ['three minutes later', 'pages/index/index', 180_001, false],
    ['from another page', 'pages/my/index', 0, false],
  ])('is followed after it, %s: %4$s', async (_, route, wait, isFollowed) => {
    // Just the clock is faked, so that the link can age while the polling of `waitFor` runs in
    // real time.
    vi.useFakeTimers({ toFake: ['Date'] })
    await goLink(entry)
    // Still a guest, so nothing is followed, and the kept link has to survive this call.
    expect(resumePendingJump()).toBe(false)
    expect(calls).toEqual([])
    useApp().UPDATE_LOGIN('abc')
    vi.setSystemTime(Date.now() + wait)
    const callsThere = watchNavigation(route)
    expect(resumePendingJump()).toBe(isFollowed)
    // `resumePendingJump` answers before `goLink` has got past its area check, so the navigation
    // comes a little later.
    await vi.waitFor(() => expect(callsThere).toEqual(isFollowed ? [['navigateTo', '/a']] : []))
    // The link is cleared before it is followed, so a second call finds none.
    if (isFollowed)
      expect(resumePendingJump()).toBe(false)
    vi.useRealTimers()
  })
})
