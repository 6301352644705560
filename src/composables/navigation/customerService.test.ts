/*
 * Checks where `serviceTransfer` and `goEchatPage` lead, with the chat link's request mocked and
 * the navigation calls recorded in `calls`. Chats and single tickets open in a web view whose
 * address carries a further address as Base64, which `openedAddress` unwraps by one layer.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { getChatLink } from '@/api/customerService'
import { configs } from '@/config/configs'
import { CHAT_TICKETS_WEB, CHAT_WEB } from '@/config/hosts'
import { RequestError } from '@/request/error'
import { useApp } from '@/store/app'
import { useSetting } from '@/store/setting'
import { Base64 } from '@/utils/base64'
import { watchNavigation } from '../../../tests/navigation'
import { restart } from '../../../tests/stores'
import { goEchatPage, serviceTransfer } from './customerService'

vi.mock('@/api/customerService')

let calls: ReturnType<typeof watchNavigation>

/** The address that the client's own browser was opened with. */
function openedAddress() {
  // The loading layer's calls are recorded too, so the first navigation has to be picked out.
  const [[operation, page]] = calls.filter(([operation]) => operation === 'navigateTo')
  expect(operation).toBe('navigateTo')
  return new URL(new URL(String(page), 'http://client').searchParams.get('url')!)
}

beforeEach(() => {
  restart()
  calls = watchNavigation()
  vi.mocked(getChatLink).mockResolvedValue({ chatUrlLink: 'https://chat.example/?a=客服' })
})

describe('the customer service', () => {
  it('chats with guests, also when they ask for tickets', async () => {
    await serviceTransfer(2, { msg: '来源_订单详情_1', path: '/tickets/1' })
    expect(getChatLink).toHaveBeenCalledWith({ clientId: '', memo: '未登录|安卓大陆版|未知版本|来源_订单详情_1' })
    const address = openedAddress()
    expect(address.origin + address.pathname).toBe(`${configs.HTTP_H5_URL}/public/openFun`)
    // The link is turned into UTF-8 before it is encoded, so decoding gives one character per
    // byte: 客 comes back as E5 AE A2.
    expect(Base64.base64decode(address.searchParams.get('url')!)).toBe('https://chat.example/?a=\xE5\xAE\xA2\xE6\x9C\x8D')
  })

  it('has tickets for users', async () => {
    useApp().UPDATE_LOGIN('a+b')
    useSetting().setData({ workOrderEnv: ['chs'] })
    serviceTransfer(2, { data: { type: 1 } })
    expect(calls).toEqual([['navigateTo', '/subPackages/service/index?type=1']])
    // Emptied in place, since the recorder goes on filling this same array.
    calls.length = 0
    serviceTransfer(2, { path: '/tickets/1', data: { type: 2 } })
    expect(calls).toEqual([['navigateTo', '/tickets/1?type=2']])
  })

  it('says why no chat opens', async () => {
    vi.mocked(getChatLink).mockRejectedValue(new RequestError('refused', '客服休息中'))
    await serviceTransfer()
    expect(calls.slice(1)).toEqual([['hideLoading', undefined], ['showToast', expect.objectContaining({ title: '客服休息中' })]])
  })
})

it('tickets are read at the host that shows them, and their links reach the mall as plain Base64', () => {
  // Three "?" encode to "Pz8/" and three "~" to "fn5+". A run of five holds such an aligned group
  // wherever it starts, so both special characters of Base64 are sure to occur.
  goEchatPage(`${CHAT_WEB}/ticket/1?????~~~~~`)
  const { search, searchParams } = openedAddress()
  expect(Base64.base64decode(searchParams.get('url')!)).toBe(`${CHAT_TICKETS_WEB}/ticket/1?????~~~~~`)
  // Looks at the raw query, because `searchParams` would already have turned "%2B" back into "+".
  // The slash has to stay unescaped.
  expect(search).toMatch(/&url=\w+\/\S*%2B\w*=*$/)
})
