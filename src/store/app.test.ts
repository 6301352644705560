/*
 * Tests the app store together with the stores it clears, while the user, guide and quick-buy
 * services are mocked. One part follows the current site as the list of sites and the user's
 * record change. The rest hands the phone from one user to another and checks what remains in the
 * stores, in storage, and of answers that arrive late. The order of logins, logouts and answers
 * decides each result there.
 */
import type { UserInfo } from '@/domain/account/user'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { newGuide } from '@/api/guide'
import { getUserQuickBuyConfig } from '@/api/quickBuy'
import { getUserInfo } from '@/api/user'
import { getStorageSync, safeSetStorageSync } from '@/config/storage'
import { logReport } from '@/tracking/records/reports'
import { restart } from '../../tests/stores'
import { useApp } from './app'
import { useBrowseTask } from './browseTask'
import { useGuide } from './guide'
import { useQuickBuy } from './quickBuy'
import { useVipTasks } from './vipTasks'

vi.mock('@/api/user')
vi.mock('@/api/guide')
vi.mock('@/api/quickBuy')

const sites = [{ value: 'mercari' }, { value: 'RAKUMA' }, { value: 'BUNJANG' }]
const user = (facts: Partial<UserInfo>) => facts as UserInfo

beforeEach(restart)

describe('the current site', () => {
  it('is taken before the list is known, and becomes one of it', () => {
    // With fewer than two sites known, checkCurrentSite does nothing, so the key stays as typed.
    // The full list then replaces it with its own spelling, 'RAKUMA'.
    useApp().setSiteValue('rakuma')
    expect(useApp().currentSiteValue).toBe('rakuma')
    useApp().setRawSiteData(sites)
    expect(useApp().currentSiteValue).toBe('RAKUMA')
    useApp().setSiteValue('')
    expect(useApp().currentSiteValue).toBe('RAKUMA')
    // Unlike the empty key, an unknown one is taken first, and the check then falls back to the
    // first site of the list.
    useApp().setSiteValue('gone')
    expect(useApp().currentSiteValue).toBe('mercari')
  })

  it('is never the purchasing agent, which can\'t be searched, not even one that is still stored', () => {
    const sites = ['purchaseAgent', 'mercari', 'RAKUMA'].map(value => ({ value }))
    // Written straight to the state, because setSiteValue would refuse it; this is how a persisted
    // value gets in.
    useApp().currentSiteValue = 'purchaseAgent'
    useApp().setRawSiteData(sites)
    expect(useApp().currentSiteValue).toBe('mercari')
    useApp().setSiteValue('RAKUMA')
    // The other case of letters shows that the agent is recognised however its key is spelled.
    useApp().setSiteValue('PURCHASEAGENT')
    expect(useApp().currentSiteValue).toBe('RAKUMA')
  })

  it('leaves the Korean market with a user who may not buy there, and the market comes back for others', () => {
    useApp().UPDATE_LOGIN('abc')
    useApp().setRawSiteData(sites)
    useApp().setSiteValue('BUNJANG')
    // UPDATE_USERINFO stores the record before it reads siteData, so the first site is picked from
    // a list that already lacks BUNJANG.
    useApp().UPDATE_USERINFO(user({ transferType: 1 }))
    expect(useApp()).toMatchObject({ currentSiteValue: 'mercari', siteData: sites.slice(0, 2) })
    // Only the getter filters; rawSiteData keeps all three sites, so the market returns without
    // another request.
    useApp().UPDATE_USERINFO(user({ transferType: 0 }))
    expect(useApp().siteData).toEqual(sites)
  })
})

it('what a user asked for doesn\'t reach who comes after them', async () => {
  const config = (eligible: boolean) => ({ enabled: true, configured: true, eligible })
  vi.mocked(getUserInfo).mockResolvedValue(user({ nickname: '小岚' }))
  vi.mocked(getUserQuickBuyConfig).mockResolvedValueOnce(config(true)).mockResolvedValueOnce(config(false))
  vi.mocked(newGuide).mockResolvedValue({ 2: false })
  // UPDATE_LOGIN is mapped to the token alone, whereas LOGIN would also call preloadConfig and
  // disturb the two queued answers.
  useApp().UPDATE_LOGIN('abc')
  const record = useApp().USERINFO()
  const quickBuy = useQuickBuy().getConfig()
  const guides = useGuide().getAllGuideConfig()
  // All three requests are still open here. The token changes from 'abc' to 'def' before any
  // answer is handled, so USERINFO finds another token and returns without storing the record.
  useApp().LOGOUT()
  useApp().UPDATE_LOGIN('def')
  await Promise.all([record, quickBuy, guides])
  expect(useApp().userInfo).toEqual({})
  expect(useGuide().guideConfig.search.completed).toBe(true)
  expect(useQuickBuy().loaded).toBe(false)
  // The late answer was not kept, so this asks again and gets the second queued one, with eligible
  // false.
  expect(await useQuickBuy().getConfig()).toEqual(config(false))
})

// Each row holds a name, whether the data is kept, and the change. In the third, the record brings
// uid 2 while 1 is logged in, so USERINFO itself goes through SETUID. In the last, '1' and 1 are
// the same user, since uids are compared as strings.
it.each<[string, boolean, () => unknown]>([
  ['a logout', false, () => useApp().LOGOUT()],
  ['a login as somebody else', false, () => useApp().SETUID(2)],
  ['a login that turns out to be somebody else\'s', false, () => useApp().USERINFO()],
  ['a new login of the same user', true, () => useApp().SETUID('1')],
])('after %s, what the user left is still there: %s', async (_, isKept, change) => {
  vi.mocked(getUserInfo).mockResolvedValue(user({ uid: 2 }))
  // SETUID preloads the config for the new user; an answer that never comes keeps it from counting
  // as loaded again.
  vi.mocked(getUserQuickBuyConfig).mockReturnValue(new Promise(() => {}))
  useApp().$patch({ token: 'abc', uid: 1, userInfo: { phone: '13800138000' }, newsUnreadNum: 3 })
  useQuickBuy().config = { enabled: true, configured: true, eligible: true }
  useBrowseTask().setTask({ userTaskId: 7, previewProductNum: 3 })
  useVipTasks().VIEW_PRODUCT.value.push('m1')
  safeSetStorageSync('PA_ListInfo', { remarks: '生日礼物' })

  await change()
  const { userInfo, newsUnreadNum } = useApp()
  const left = [userInfo.phone, newsUnreadNum, useQuickBuy().loaded, useBrowseTask().hasTask, useVipTasks().VIEW_PRODUCT.value[0], getStorageSync('PA_ListInfo')]
  // Compares six booleans at once, so a failure shows by its position which leftover is wrong.
  expect(left.map(Boolean)).toEqual(left.map(() => isKept))
})

it('whoever logs in after another user finds no records of his calls, also after a restart', () => {
  const emit = vi.spyOn(uni, '$emit')
  function logIn(uid: number) {
    restart()
    useApp().SETUID(uid)
    useApp().LOGOUT()
    return emit.mock.calls.length
  }
  // The spy is never reset, so these are running totals: user 7 causes no event, the change to 8
  // causes three, and 8 again adds none. The former user must therefore be remembered across both
  // the logout and the restart.
  expect([logIn(7), logIn(7), logIn(8), logIn(8)]).toEqual([0, 0, 3, 3])
})

it('nor does he find which pages the other one opened', () => {
  vi.useFakeTimers()
  logReport('onLoad>order_details>{"order_id":"A1"}')
  safeSetStorageSync('webview_logs_loaded', [{ time: 1, data: 'https://m.brisoma.example/order/A1', title: '订单' }])
  // Gives logReport time to store its entry before the first login looks for it.
  vi.advanceTimersByTime(5000)
  vi.useRealTimers()
  function told(uid: number) {
    useApp().SETUID(uid)
    useApp().LOGOUT()
    return [getStorageSync('devTools_cache_logReport'), getStorageSync('webview_logs_loaded')].map(log => JSON.stringify(log).includes('A1'))
  }
  // The elements run in order. Logs from before any login stay with the first user, 7, and survive
  // his logouts; only the login of 8 drops them.
  expect([told(7), told(7), told(8)]).toEqual([[true, true], [true, true], [false, false]])
})
