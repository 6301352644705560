/*
 * Checks where a link in a seller's text or an article leads, by its address and the site the text
 * is from. The navigation calls are recorded afresh for each case and compared as a whole, so an
 * extra jump fails too.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { useProductLinkTap } from './productLinkTap'
import { goAnniversaryPage } from './webPages'

// Only this function is replaced; openWebview stays real, so its navigateTo reaches the recorded
// calls.
vi.mock('./webPages', async original => ({ ...await original(), goAnniversaryPage: vi.fn() }))

let calls: ReturnType<typeof watchNavigation>
beforeEach(() => {
  restart()
  calls = watchNavigation()
})

// The last address begins with neither /pages/ nor /subPackages/, so it opens nothing although
// links of SELFSTORE work.
it.each([
  ['https://a.example/?b=1&c=2', 'SELFSTORE', [['navigateTo', '/public/webview?url=https%3A%2F%2Fa.example%2F%3Fb%3D1%26c%3D2']]],
  ['https://a.example/', 'mercari', []],
  ['/pages/my/index?from=text', undefined, [['switchTab', '/pages/my/index']]],
  ['/subPackages/pages/invite/index?a=1', undefined, [['navigateTo', '/subPackages/pages/invite/index?a=1']]],
  ['/public/debug', 'SELFSTORE', []],
])('%s in a text of %s: %j', (href, site, expected) => {
  useProductLinkTap(href, { site })
  expect(calls).toEqual(expected)
})

it('activities open in the web mall', () => {
  const spring = '/subPackages/pagesB/springFestivalActivities/index?tab=2'
  useProductLinkTap('/subPackages/pagesB/anniversary/index', { source: 'ACTIVITY_NOTICE' })
  useProductLinkTap(spring)
  // The spring address is recognised despite its query and handed on whole.
  expect(vi.mocked(goAnniversaryPage).mock.calls).toEqual([[{ source: 'ACTIVITY_NOTICE' }], [{ url: spring, data: { isShowNavbar: false } }]])
  expect(calls).toEqual([])
})

it('a link to a page that is gone says so', () => {
  vi.stubGlobal('uni', { ...uni, navigateTo: ({ fail }: { fail: () => void }) => fail() })
  useProductLinkTap('/pages/gone')
  expect(calls).toEqual([['showToast', expect.objectContaining({ title: '抱歉，您访问的页面不存在或已被删除' })]])
})
