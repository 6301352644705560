/*
 * Checks how goTransport asks for an entry link, turns it into an address for the client's
 * browser, and reports a refusal. The request is stubbed in each test, while the navigation is
 * recorded from a fresh, logged-in state.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { TRANSFER_API, TRANSFER_WEB_B } from '@/config/hosts'
import { setTransferLineMode } from '@/config/lines'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { goTransport } from './transfer'

let calls: ReturnType<typeof watchNavigation>

beforeEach(() => {
  restart()
  // Without a login goTransport ends before it sends anything.
  useApp().UPDATE_LOGIN('abc')
  calls = watchNavigation()
})

it('the forwarding service opens at the user\'s line', async () => {
  // The host in this answer is a different one on purpose: the opened link must have that of line
  // b.
  uni.request = vi.fn().mockResolvedValue({ statusCode: 200, data: { code: 200, data: 'HTTPS://parcels.example/enter?tabIndex=14' } })
  setTransferLineMode('b')
  useSetting().setData({ useNewTransferParams: true })
  await goTransport(14, 'KOREA_01')
  expect(uni.request).toHaveBeenCalledWith(expect.objectContaining({
    url: `${TRANSFER_API}/admin-api/crms/user/shop/system`,
    data: expect.objectContaining({ token: 'abc', lang: 'cht', tabIndex: 14, warehouseCode: 'KOREA_01' }),
  }))
  // The link is encoded as it travels inside another address; isShowNavbar belongs to it,
  // showNavbar to the client.
  const link = encodeURIComponent(`${TRANSFER_WEB_B}/enter?tabIndex=14&isShowNavbar=false`)
  expect(calls.at(-1)).toEqual(['navigateTo', `/public/webview?url=${link}&isAppUseSafeAreaBottom=true&showNavbar=false`])
})

// The second answer has no message to show, so the general text takes its place.
it.each([
  [{ statusCode: 200, data: { code: 500, msg: '包裹系统维护中' } }, '包裹系统维护中'],
  [{ statusCode: 502, data: '<html>' }, '加载出错'],
])('%j is told as "%s"', async (answer, title) => {
  uni.request = vi.fn().mockResolvedValue(answer)
  await goTransport()
  expect(calls.slice(1)).toEqual([['hideLoading', undefined], ['showToast', expect.objectContaining({ title })]])
})
